/*
 * Walks through the ready-made screens as a player would and checks what they pay, which events
 * they report and whether they clean up. The template fixtures own a running game; Start()
 * subscribes to the showcase's events and waits for the first level, so it must run before a test
 * changes rooms. Tests then set a state in the flow sequencer, let game time pass and compare
 * logs, counters and scene objects. The fixtures for the result screen and the builder add
 * settings or an event log of their own. The last tests run the ordinary game without the
 * templates.
 */
#include <nlohmann/json.hpp>
#include <unordered_set>

#include "ads/contract/EventAdsImplementor.h"
#include "ads/mediation/MoPubAdvertisingServiceImplementor.h"
#include "engine/base/Json.h"
#include "engine/base/Program.h"
#include "engine/haptics/Haptics.h"
#include "engine/render/Camera.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/store/Files.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Button.h"
#include "framework/Services.h"
#include "framework/abstraction/ISoundManager.h"
#include "framework/abstraction/IStatisticsManager.h"
#include "meta/DecorObject.h"
#include "platform/desktop/PhoneSettings.h"
#include "platform/desktop/TestAds.h"
#include "play/Play.h"
#include "uikit/RateUsSettings.h"
#include "uikit/UiManager.h"
#include "uikit/flow/FlowKitBuilder.h"
#include "uikit/flow/FlowSequencer.h"
#include "uikit/showcase/TemplatesShowcase.h"
#include "uikit/templates/ChestItem.h"
#include "uikit/templates/ChestRoomSettings.h"
#include "uikit/templates/PrizePoolManager.h"
#include "uikit/templates/RouletteService.h"
#include "uikit/templates/RouletteSettings.h"
#include "uikit/templates/ShowReward.h"
#include "uikit/templates/builder/BuilderScreen.h"
#include "uikit/templates/builder/BuilderService.h"
#include "uikit/templates/builder/BuilderUnlockService.h"
#include "uikit/templates/builder/CameraShakesContainer.h"
#include "uikit/templates/builder/TrophiesService.h"
#include "uikit/templates/builder/TrophyRoots.h"
#include "uikit/widgets/MoneyWidget.h"

using namespace Engine;
using namespace Modules::UiKit;
namespace General = Modules::General;
using FlowKit::FlowSequencer;
using FlowKit::State;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;
using testing::Not;
using testing::StartsWith;

/// The ready-made screens: ./play --scene Templates.
class TemplatesTest : public EngineTest {
protected:
    // Returns an empty string while no state has been entered, so callers can compare the result
    // without a check for null.
    static std::string Current() {
        const auto* state = FlowSequencer::Instance().CurrentState();
        return state ? state->StateAlias : "";
    }
    static General::IStatisticsManager& Statistics() { return *General::Services::StatisticsManager(); }

    void Start() {
        // Subscribes before waiting for the level, so that events on the way there are recorded as
        // well. The handler stays registered until the game ends.
        Scene::FindComponents<Showcase::TemplatesShowcase>().front()->Happened.Add(
            [this](const std::string& what) { events.push_back(what); });
        ASSERT_TRUE(game.RunUntil([] { return Current() == State::Game; })) << Current();
        game.Run(1);
    }

    /// Presses the next button that continues the flow, in popups first. False if there is none.
    bool PressNext() {
        // The first button that accepts a tap wins, so the order decides the path through the
        // flow. For example, the video for the coins comes before Next and is therefore watched
        // whenever both are offered.
        static const char* buttons[] = {"Templates_Tickets/Front/Get/ButtonGet",
                                        "Templates_NewItem/Close/CloseButton",
                                        "Templates_Unlock/Continue",
                                        "Templates_RateUs/Panel/Close",
                                        "Templates_Level/Target",
                                        "Templates_Result/Builder",
                                        "Templates_Result/Coins/Video/Button",
                                        "Templates_Result/Coins/Video/Next",
                                        "Templates_Result/Coins/Video/Free",
                                        "Templates_Result/StarButtons/Continue",
                                        "Templates_Result/StarButtons/Video/Button",
                                        "Templates_Result/StarButtons/Video/Next",
                                        "Templates_SingleChest/GuiSingleChest/Buttons/Claim",
                                        "Templates_SingleChest/GuiSingleChest/Buttons/Reward/Free",
                                        "Templates_SingleChest/GuiSingleChest/Buttons/Reward/Button",
                                        "Templates_SingleChest/GuiSingleChest/Buttons/Reward/Next",
                                        "Templates_Chests/Reward/Get",
                                        "Templates_PowerMeter/FreeHit",
                                        "Templates_PowerMeter/SuperHit/Button",
                                        "Templates_PowerMeter/MegaHit/Button",
                                        "Templates_Roulette/FreeSpinButton",
                                        "Templates_Shop/Continue/ContinueButton",
                                        "Templates_Builder/Continue",
                                        "Gui_Common_NewTrophyUnlockPanel/Continue",
                                        "TrophyPanel/Continue"};
        // A missing or hidden object and a tap that fails both just lead on to the next path. Only
        // a tap that succeeds ends the search.
        for (const char* button : buttons)
            if (const SceneObject* object = Play::Find(button); object && object->IsActiveInHierarchy() && game.TapObject(object))
                return true;
        return PressCards();
    }
    /// Presses chests, offers and variants, which are created at run time.
    bool PressCards() {
        for (Button* button : Scene::FindComponents<Button>()) {
            const std::string& name = button->Owner().Name();
            // Without a key a chest isn't pressed here; the search then gets as far as NoThanks at
            // the end.
            const bool isChest = name == "Chest" && Statistics().CurrentKeysCount() > 0;
            const bool isOffer = name == "CommonButton" || (name == "Card" && Play::Find("Templates_Builder/UnlockPanel"));
            // Each button is pressed once, or an offer that stays on the screen would be pressed
            // again and again and the flow would never move on. The insertion comes last in the
            // condition, so a button that can't be tapped yet isn't marked and gets another
            // chance.
            if ((isChest || isOffer) && button->IsInteractable() && Play::TapPositionOf(button->Owner()) &&
                pressed.insert(button->Life()).second)
                return game.TapObject(&button->Owner());
        }
        // Second choice: any other active button with the plain name Button, except those that
        // belong to the showcase.
        for (Button* button : Scene::FindComponents<Button>())
            if (button->GetComponentInParent<Showcase::TemplatesShowcase>() == nullptr && button->Owner().Name() == "Button" &&
                button->Owner().IsActiveInHierarchy() && button->IsInteractable() && game.TapObject(&button->Owner()))
                return true;
        // Closing a room is the last resort, so that whatever it still offers is taken first.
        for (const char* close :
             {"Templates_Roulette/Close", "Templates_Chests/AskPanel/RewardVideoButton/NoThanks", "Templates_Shop/ButtonClose"})
            if (game.TapObject(close)) return true;
        return false;
    }

    // Empties the list as well, so that the next check sees only what has happened since.
    std::vector<std::string> TakeEvents() { return std::exchange(events, {}); }
    /// On the counter of the current screen.
    static int ShownMoney() {
        // This may lag behind the saved SoftCurrency() while a prize is being presented. Several
        // tests rely on that difference.
        return UiManager::Instance()->ScreenManager().GetActiveScreen()->GetComponentInChildren<MoneyWidget>()->MoneyCount();
    }

    std::vector<std::string> events;  // outlives the game, which adds to it while it quits
    Play game{{.scene = "Scenes/Templates"}};
    // The buttons that PressCards() has tapped, kept for all levels of a test.
    std::unordered_set<LifeToken> pressed;
};

TEST_F(TemplatesTest, ShowsEveryRoom) {
    Start();
    game.SavePicture("templates_level");
    Statistics().SetSoftCurrency(200);
    Statistics().SetCurrentKeysCount(3);
    for (const char* room : {State::Main, State::ResultWin, State::SingleChest, State::NineChest, State::Roulette, State::PowerMeter,
                             State::ItemStore, State::Collection, State::BuilderFreeLook}) {
        FlowSequencer::Instance().SetState(room);
        game.Run(3);
        EXPECT_EQ(Current(), room);
        EXPECT_NE(UiManager::Instance()->ScreenManager().GetActiveScreen()->ItemId(), "") << "its events wouldn't name it";
        game.SavePicture(std::string("templates_") + room);
    }
    ShowReward(Resources::Load<SceneObject>("Prefabs/Cannons/Cannons_Golden"), nullptr, 0, {});
    game.Run(2);
    game.SavePicture("templates_new_item");
    EXPECT_TRUE(game.TapObject("Templates_NewItem/Close/CloseButton"));
    game.Run(1);
    // Without an object and with an amount, the same call shows the tickets popup instead of the
    // one for a new item.
    ShowReward(nullptr, nullptr, 50, {});
    game.Run(2);
    game.SavePicture("templates_tickets");
    EXPECT_TRUE(game.TapObject("Templates_Tickets/Front/Get/ButtonGet"));
}

TEST_F(TemplatesTest, RendersOneRoomAtATime) {
    Start();
    // Counts the cameras that are rendering now, in all rooms together.
    const auto cameras = [] {
        const std::vector<Camera*> all = Scene::FindComponents<Camera>();
        return std::count_if(all.begin(), all.end(), [](const Camera* camera) { return camera->IsRunning(); });
    };
    game.StartFilmstrip(0.06);
    for (const char* room :
         {State::SingleChest, State::Roulette, State::PowerMeter, State::ItemStore, State::Main, State::BuilderFreeLook}) {
        FlowSequencer::Instance().SetState(room);
        game.Run(0.05);
        // Taken 0.05 s after the change, while the transition is still going on, and compared with
        // the count at 0.6 s, when it is over. A larger first number would mean that the old room
        // is still drawn beside the new one.
        const auto inTransition = cameras();
        game.Run(0.55);
        EXPECT_EQ(inTransition, cameras()) << room;
    }
    game.SaveFilmstrip("templates_transitions");
    EXPECT_TRUE((General::Services::GetService<IPrizePool<std::string, SimplePrizeInfo>>())) << "the prize pool is available in all rooms";
}

TEST_F(TemplatesTest, PlaysSeveralLevelsInARow) {
    Start();
    std::vector<std::vector<std::string>> rounds;
    game.StartFilmstrip(1.5);
    for (int level = 0; level < 4; ++level) {
        // The first round begins in the level in which Start() ended. The later ones begin in the
        // menu and have to start their level.
        if (Current() == State::Main) {
            EXPECT_TRUE(game.TapObject("Templates_Menu/Start"));
            game.Run(0.5);
        }
        int idle = 0;
        // Gives up after 120 rounds of 0.4 s, which is 48 s, or after 60 rounds in a row without
        // anything to press, which is 24 s. Any successful press sets `idle` back to zero.
        for (int press = 0; press < 120 && Current() != State::Main && idle < 60; ++press) {
            idle = PressNext() ? 0 : idle + 1;
            game.Run(0.4);
        }
        ASSERT_EQ(Current(), State::Main) << ::testing::PrintToString(events);
        rounds.push_back(TakeEvents());

        game.Run(1);
    }
    game.SaveFilmstrip("templates_levels");
    // A level, its coins including the video's, its stars and three extra ones, and the item built for them.
    const std::vector<std::string> first = {"gameplay",
                                            "win",
                                            "coins 120",
                                            "stars 1",
                                            "stars 1",
                                            "stars 1",
                                            "stars 1",
                                            "stars 1",
                                            "stars 1",
                                            "result hidden",
                                            "builder_unlock",
                                            "built for 6",
                                            "single_chest",
                                            "gift opens",
                                            "gift claimed",
                                            "roulette",
                                            "chest hidden with gift"};
    // Only the first 17 events are fixed. What follows them in this round is left open.
    EXPECT_EQ(std::vector(rounds[0].begin(), rounds[0].begin() + static_cast<std::ptrdiff_t>(first.size())), first);
    const auto happened = [&](const char* what) {
        return std::any_of(rounds.begin(), rounds.end(),
                           [&](const auto& round) { return std::count(round.begin(), round.end(), what) > 0; });
    };
    // It doesn't matter in which of the four rounds these occur, but each must occur at least
    // once, with exactly this text.
    EXPECT_TRUE(happened("hit Golden") && happened("chest 0") && happened("wheel hidden") && happened("built for 9"));
}

TEST_F(TemplatesTest, LevelCountsRapidTaps) {
    Start();
    // Eight taps at intervals of 0.13 s take about one second. All of them have to count, for
    // nothing else is pressed before the result is expected.
    for (int i = 0; i < 8; ++i) {
        EXPECT_TRUE(game.TapObject("Templates_Level/Target"));
        game.Run(0.13);
    }
    EXPECT_TRUE(game.RunUntil([] { return Current() == State::ResultWin; }, 2));
}

TEST_F(TemplatesTest, RoomsDoNotLeak) {
    struct Counts {
        size_t objects, components;
        int tweens;
        size_t handlers;
    };
    Start();
    std::vector<Counts> counts;
    for (int round = 1; round <= 4; ++round) {
        Statistics().SetSoftCurrency(100 * round);
        // The keys go 2, 3, 1, 2 over the four rounds and the money grows, so equal counts at the
        // end don't come from equal saves.
        Statistics().SetCurrentKeysCount(round % 3 + 1);
        for (const char* room : {State::Game, State::ResultWin, State::SingleChest, State::NineChest, State::Roulette, State::PowerMeter,
                                 State::ItemStore, State::Collection, State::Main}) {
            FlowSequencer::Instance().SetState(room);
            game.Run(2.5);
        }
        // Reaches the builder through the menu and leaves it through its own button, as a player
        // does, instead of setting the state.
        EXPECT_TRUE(game.TapObject("Templates_Menu/Fair"));
        game.Run(1);
        EXPECT_TRUE(game.TapObject("Templates_Builder/Close"));
        game.Run(2);
        auto& builder = Builder::IBuilderService::Get().Events();
        // Counted back in the menu, after the builder's screen has closed. The four handler counts
        // are summed up, so a subscription left behind by each visit makes the sum grow.
        counts.push_back(
            {Scene::ObjectCount(), Scene::ComponentCount(), TweenList::Count(),
             builder.ContinueClicked.Count() + builder.ItemUnlocked.Count() + builder.TouchBegan.Count() + builder.BuilderShowed.Count()});
    }
    // Compares the second round with the fourth. The first one is left out, since things that are
    // created once and then kept may still be added in it.
    EXPECT_EQ(counts[1].objects, counts[3].objects);
    EXPECT_EQ(counts[1].components, counts[3].components);
    EXPECT_EQ(counts[1].tweens, counts[3].tweens);
    EXPECT_EQ(counts[1].handlers, counts[3].handlers);
}

TEST_F(TemplatesTest, SettingsCanBeReopened) {
    Start();
    FlowSequencer::Instance().SetState(State::Main);
    game.Run(1);
    for (int i = 0; i < 3; ++i) {
        EXPECT_TRUE(game.TapObject("Templates_Menu/Settings"));
        game.Run(1);
        EXPECT_TRUE(game.TapObject("Templates_Settings/Panel/Close"));
        game.Run(1);
    }
    // A popup that was closed but still covered the menu would swallow this tap.
    EXPECT_TRUE(game.TapObject("Templates_Menu/Start"));
    EXPECT_EQ(Current(), State::Game);
}

TEST_F(TemplatesTest, ButtonsKeepSavedSettings) {
    Start();
    Statistics().SetIsSoundEnabled(false);
    Statistics().SetIsVibrationEnabled(false);
    General::Services::SoundManager()->SetIsSoundEnabled(false);  // as when the program starts with these settings
    FlowSequencer::Instance().SetState(State::Main);
    game.Run(1);
    EXPECT_TRUE(game.TapObject("Templates_Menu/Settings"));
    // Opening the popup must only display the settings. If its buttons were set up as though the
    // player had pressed them, the sound would be on again or a vibration would have been played.
    EXPECT_FALSE(General::Services::SoundManager()->IsSoundEnabled());
    EXPECT_THAT(Haptics::Played(), IsEmpty());
}

TEST_F(TemplatesTest, SkipsSingleChestWithoutVideo) {
    Start();
    Statistics().SetCurrentLevelNumber(6);  // this level offers no video for it
    // A transition from the result to the single chest may exist, but its predicates must not
    // allow it on this level.
    for (const auto& transition : FlowSequencer::Instance().GetState(State::ResultWin)->Transitions())
        EXPECT_FALSE(transition->To->StateAlias == State::SingleChest && transition->CheckPredicates());
}

// ---- screens whose rules differ from the game's own

TEST_F(TemplatesTest, ChestsTakeOneSecondToOpenAndToLeave) {
    Start();
    Statistics().SetCurrentKeysCount(3);
    FlowSequencer::Instance().SetState(State::NineChest);
    game.Run(0.7);
    EXPECT_FALSE(Play::Find("Templates_Chests/KeysPanel")) << "the chests appear first";
    game.Run(2.3);
    EXPECT_TRUE(Play::Find("Templates_Chests/KeysPanel"));
    TakeEvents();
    for (ChestItem* chest : Scene::FindComponents<ChestItem>()) {
        const int money = Statistics().SoftCurrency();
        // Each chest uses up keys, so they are refilled to let every chest in the room be opened.
        Statistics().SetCurrentKeysCount(3);
        // Press() calls the button directly, without a tap and without running a frame, so the
        // prize must be drawn and reported before it returns.
        chest->Button().Press();
        EXPECT_THAT(TakeEvents(), ElementsAre(StartsWith("chest "))) << "the player may leave before it is open";
        game.Run(0.5);
        // `money` was read before the press, so it contains the prize of the previous chest but
        // not that of this one. By now the counter must have caught up with the former and must
        // not yet give away the latter.
        EXPECT_EQ(ShownMoney(), money) << "the previous chest is open, this one isn't";
        game.Run(0.1);
        // Not every prize needs to bring up this button, so the result of the tap isn't checked.
        game.TapObject("Templates_Chests/Reward/Get");
    }
    game.Run(0.5);
    EXPECT_EQ(ShownMoney(), Statistics().SoftCurrency());
    const Transform& lid = *Scene::FindComponents<ChestItem>().back()->GetTransform().Find("Safe/Body/Lid");
    EXPECT_GT(lid.LocalEulerAngles().x, 30) << "the prize appears in an open chest";
    // Counted from the last press, 0.5 + 0.1 + 0.5 = 1.1 s have passed here. The next check comes
    // at 1.8 s and the last at 2.2 s. Opening and leaving take one second each, so the room is
    // hidden between these two.
    game.Run(0.7);
    EXPECT_THAT(events, IsEmpty());
    game.Run(0.4);
    EXPECT_THAT(events, Contains("chests hidden"));
}

TEST_F(TemplatesTest, AdForChestMayEndInFrameInWhichPlayerLeaves) {
    Ostrakit::PhoneSettings::Instance().hasInterstitials = true;
    // Keeps the ad on the screen until the test ends it by hand further down.
    Ostrakit::TestAds::Current().waits = true;
    Start();
    // Without keys, pressing a chest leads to an ad.
    Statistics().SetCurrentKeysCount(0);
    FlowSequencer::Instance().SetState(State::NineChest);
    game.Run(3);
    Scene::FindComponents<ChestItem>().front()->Button().Press();
    EXPECT_TRUE(General::Services::AdvertisingManager()->IsFullScreenAdShowing());
    // Pressed directly, since the full-screen ad lies over the button and both actions have to
    // happen in the same frame. No game time passes until the ad has been hidden as well.
    Play::Find("Templates_Chests/AskPanel/RewardVideoButton/NoThanks")->GetComponent<Button>()->Press();
    const auto network = General::Services::AdvertisingManager()->GetService<Modules::Advertising::MoPubAdvertisingServiceImplementor>();
    // Ends the ad in every module of the network, so the test needn't know which one is showing
    // it. The cast to a reference throws if a module is of another type.
    for (const auto& ad : network->SupportedAdsModules())
        dynamic_cast<Modules::Advertising::EventAdsImplementor&>(*ad).Invoke_OnAdHide(General::AdActionResultType::Success, "", "");
    game.Run(1);
    // The end of the ad and the button both want to go on with the flow; the room must still be
    // left properly.
    EXPECT_THAT(events, Contains("chests hidden"));
}

TEST_F(TemplatesTest, WheelPaysWhenItStartsToTurn) {
    Start();
    FlowSequencer::Instance().SetState(State::Roulette);
    game.Run(2);
    TakeEvents();
    const int money = ShownMoney();
    EXPECT_TRUE(game.TapObject("Templates_Roulette/FreeSpinButton"));
    EXPECT_THAT(events, ElementsAre(StartsWith("wheel "))) << "the player may leave before it is presented";
    // The free spin is used up from the moment the wheel starts, not when the prize is shown.
    EXPECT_FALSE(RouletteService::IsRouletteUpdated());
    const std::string ticketsButton = "Templates_Tickets/Front/Get/ButtonGet", prizeButton = "Templates_NewItem/Close/CloseButton";
    // Chance decides between money and an item, and each has a popup of its own, so either will
    // do.
    ASSERT_TRUE(game.RunUntil([&] { return Play::Find(ticketsButton) || Play::Find(prizeButton); }));
    game.Run(2);
    // Two seconds after the popup came the counter still shows the old amount. It may only change
    // once the popup has been closed.
    EXPECT_EQ(ShownMoney(), money);
    EXPECT_TRUE(game.TapObject(ticketsButton) || game.TapObject(prizeButton));
    game.Run(2);
    EXPECT_EQ(ShownMoney(), Statistics().SoftCurrency());
    // Still the one event from the start of the spin: presenting the prize and taking it must not
    // report it a second time.
    EXPECT_EQ(events.size(), 1u);

    EXPECT_TRUE(Play::IsPlaying("IdleRewardEffect"));
    // Moves the wall clock on by 13 hours, or 46800 s, without playing them. By then the wheel has
    // new prizes, so the effect on the one that was won must go.
    Time::SkipWallClock(TimeSpan::FromSeconds(13 * 3600));
    game.Run(1);
    EXPECT_FALSE(Play::IsPlaying("IdleRewardEffect")) << "among new prizes";
}

TEST_F(TemplatesTest, WheelCanBeLeftWhileItTurns) {
    Start();
    FlowSequencer::Instance().SetState(State::Roulette);
    game.Run(2);
    TakeEvents();
    EXPECT_TRUE(game.TapObject("Templates_Roulette/FreeSpinButton"));
    game.Run(1);  // while the wheel turns
    EXPECT_TRUE(game.TapObject("Templates_Roulette/Close"));
    game.Run(6);
    // The prize is reported first, then the room closes and the menu follows. There is no second
    // report of the prize on leaving.
    EXPECT_THAT(TakeEvents(), ElementsAre(StartsWith("wheel "), "wheel hidden", State::Main))
        << "the prize is paid out, since the spin may have cost a video";

    FlowSequencer::Instance().SetState(State::Roulette);
    game.Run(2);
    // The spin that was left early still counts as the free one, also on the next visit.
    EXPECT_FALSE(Play::Find("Templates_Roulette/FreeSpinButton"));
    Time::SkipWallClock(TimeSpan::FromSeconds(13 * 3600));
    game.Run(1);
    EXPECT_TRUE(Play::Find("Templates_Roulette/FreeSpinButton"));
    EXPECT_TRUE(game.TapObject("Templates_Roulette/Close"));
    EXPECT_EQ(Current(), State::Main) << "even though the next free spin is due";
}

TEST_F(TemplatesTest, IgnoresRewardsWithoutPlace) {
    Start();
    // Enters a room with settings of the test. The handler is added after those that the state
    // already has, so its settings are the last to be assigned. It stays registered for the rest
    // of the test.
    const auto enter = [this](const char* room, const ScreenSettings& settings) {
        FlowKit::ISequencerState* state = FlowSequencer::Instance().GetState(room);
        state->OnEnterEvent.Add([state, settings] { state->Settings = settings; });
        FlowSequencer::Instance().SetState(*state);
        game.Run(2);
    };
    RouletteRewardList segments;
    // These are more rewards than the wheel has places for, so the heavy last one can't be shown.
    // If it took part in the draw, it would win and the wheel would have nowhere to stop.
    for (int i = 0; i < 20; ++i) segments.push_back(std::make_shared<RouletteReward>());
    segments.back()->weight = 1000;  // it would almost always win
    const auto wheel = std::make_shared<RouletteSettings>();
    wheel->SetRouletteRewards(segments);
    wheel->SetOnRewardClaimed([](RouletteReward&) {});
    enter(State::Roulette, wheel);
    EXPECT_TRUE(game.TapObject("Templates_Roulette/FreeSpinButton"));
    EXPECT_TRUE(game.RunUntil([] { return Play::Find("Templates_Tickets"); }));

    const auto chests = std::make_shared<ChestRoomSettings>();
    chests->SetChestPrizes(ChestPrizeList(9, {.prizeSprite = Resources::Load<Sprite>("Textures/UI/Ticket")}));
    // The index lies beyond the nine chests, so no chest can hold the best prize by that rule. The
    // room must still be built with all nine.
    chests->SetBestPrizeOpenIndex(20);
    enter(State::NineChest, chests);
    EXPECT_EQ(Scene::FindComponents<ChestItem>().size(), 9u);
}

TEST_F(TemplatesTest, LeavingDuringHitKeepsPrize) {
    Start();
    FlowSequencer::Instance().SetState(State::PowerMeter);
    game.Run(2);
    TakeEvents();
    EXPECT_TRUE(game.TapObject("Templates_PowerMeter/FreeHit"));
    // The prize is reported within the tap itself; no game time has been run since.
    EXPECT_THAT(TakeEvents(), ElementsAre("hit money20")) << "the game may be closed before it is presented";
    game.Run(0.5);
    EXPECT_TRUE(game.TapObject("Templates_PowerMeter/Close"));
    game.Run(4);
    // The hit was taken from the list above, so finding one here would mean that leaving has paid
    // the prize again.
    EXPECT_THAT(events, Not(Contains(StartsWith("hit"))));
    EXPECT_FALSE(Play::Find("Templates_Tickets")) << "it must not cover the next room";
}

TEST_F(TemplatesTest, SingleChestGivesGiftWhenItOpens) {
    Start();
    FlowSequencer::Instance().SetState(State::SingleChest);
    game.Run(1);
    TakeEvents();
    EXPECT_TRUE(game.TapObject("Templates_SingleChest/GuiSingleChest/Buttons/Reward/Free"));
    // Both events must be there right after the tap, before the chest has had any time to open.
    EXPECT_THAT(events, ElementsAre("gift opens", "gift claimed")) << "the player may leave before it appears";
}

TEST_F(TemplatesTest, OfferVideoStartsOnlyFromItsButton) {
    Start();
    FlowSequencer::Instance().SetState(State::ItemStore);
    game.Run(2);
    TakeEvents();
    EXPECT_TRUE(game.TapObject("Templates_Shop/Slots/Slot1/CommonButton"));
    game.Run(3);
    // The tap on the offer itself must neither buy anything nor start the video, and three seconds
    // are given for it to show.
    EXPECT_THAT(events, IsEmpty());
    EXPECT_TRUE(game.TapObject("Templates_Shop/Slots/Slot1/AdsButtonRoot/RewardVideoButton/Button"));
    game.Run(3);
    EXPECT_THAT(events, ElementsAre("bought Star"));
}

// ---- the result screen

namespace {

/// Allows any order and type of reward. Records the callbacks.
class AnyResult final : public ResultUnlockSettings {
public:
    AnyResult(bool isStarsFirst, Modules::UiKit::StarsRewardType type, int stars) : isStarsFirst(isStarsFirst), type(type) {
        // With the usual 8 stars, the reward of 2 reaches the price of 10 exactly.
        SetCurrentStarsCount(stars);
        SetStarsReward(2);
        SetCurrentShapeStarsCount(10);
        SetNextShapeStarsCount([] { return 20; });
        SetCoinsReward(50);
        // The log is a row of words in the order of the calls: "s1 " is one star received, "s-10 "
        // the price paid, "c50 " the coins. Only "hidden" has no space after it, so a log that
        // ends with it tells that the screen has closed and that nothing was called afterwards.
        SetOnGetStars([this](int amount) { calls += "s" + std::to_string(amount) + " "; });
        SetOnGetCoins([this](int amount) { calls += "c" + std::to_string(amount) + " "; });
        SetOnRewardComplete([this] { calls += "unlocked "; });
        SetOnHide([this] { calls += "hidden"; });
    }
    const bool& FirstShowStarsReward() const override { return isStarsFirst; }
    const Modules::UiKit::StarsRewardType& StarsRewardType() const override { return type; }
    const bool& FillBuilderRewardSettings() const override { return isFilledByBuilder; }
    std::string calls;

private:
    const bool isStarsFirst, isFilledByBuilder = false;
    const Modules::UiKit::StarsRewardType type;
};

}  // namespace

// Runs the result screen again and again in one game, each time with new settings. Result() fills
// in `settings` and enters the state, and the handler from the constructor hands them to the
// screen.
class ResultTemplateTest : public TemplatesTest {
protected:
    ResultTemplateTest() {
        Start();
        // Pretends that the player has been asked for a rating before, so that this popup doesn't
        // interrupt the flow.
        RateUsSettings::Instance().SetWasGameRateShown(true);
        win = FlowSequencer::Instance().GetState(State::ResultWin);
        // Reads `settings` anew on each entry, so Result() has to assign them before it sets the
        // state. It is added after the existing handlers and so replaces what they have assigned.
        win->OnEnterEvent.Add([this] { win->Settings = settings; });
    }
    /// Presses the next button every `pause` seconds until the screen closes or `duration` is over. Returns the callbacks.
    std::string Result(bool isStarsFirst, StarsRewardType type, bool watchesVideos, int stars = 8, double pause = 0.5,
                       int coinsMultiplier = 3) {
        settings = std::make_shared<AnyResult>(isStarsFirst, type, stars);
        settings->SetCoinsRewardMultiplier(coinsMultiplier);
        FlowSequencer::Instance().SetState(*win);
        // Decides for the whole run whether videos are watched or refused, for the coins and for
        // the stars alike.
        const std::string video = watchesVideos ? "/Video/Button" : "/Video/NoThanks";
        // Stops at the time limit too, without an error. The returned text then simply lacks
        // "hidden" at its end.
        for (double time = 0; time < duration && !settings->calls.ends_with("hidden"); time += pause) {
            game.Run(pause);
            // If the popup is up while the log still ends with the payment, the stars are gone but
            // the reward hasn't been given. "unlocked " has to be logged before the popup shows.
            EXPECT_FALSE(Play::Find("Templates_Unlock") && settings->calls.ends_with("s-10 "))
                << "the program may be closed before the reward is received";
            // At most one button is pressed per pause. The unlock popup comes first, since it
            // appears over the result.
            if (game.TapObject("Templates_Unlock/Continue") || game.TapObject("Templates_Result/Builder")) continue;
            if (game.TapObject("Templates_Result/Coins" + video)) continue;
            // The video's buttons are tried only if there is no Continue to press.
            if (!game.TapObject("Templates_Result/StarButtons/Continue")) game.TapObject("Templates_Result/StarButtons" + video);
        }
        return settings->calls;
    }

    double duration = 30;
    std::shared_ptr<AnyResult> settings;

private:
    FlowKit::ISequencerState* win = nullptr;
};

TEST_F(ResultTemplateTest, PaysEveryRewardTypeInBothOrders) {
    using enum StarsRewardType;
    EXPECT_EQ(Result(false, None, false), "c50 hidden");
    // The video triples the coins: 50 * 3 = 150.
    EXPECT_EQ(Result(false, None, true), "c150 hidden");
    // The stars come one by one and none are spent here, as the builder is where they are used.
    EXPECT_EQ(Result(false, Builder, false), "c50 s1 s1 hidden");
    EXPECT_EQ(Result(false, Builder, true), "c150 s1 s1 hidden");
    // 8 + 2 = 10 stars meet the price, so it is paid and the reward unlocked.
    EXPECT_EQ(Result(false, Content, false), "c50 s1 s1 s-10 unlocked s0 hidden");
    // The level's 2 stars and 3 for the video come one by one, 8 + 5 = 13 in all, and only then
    // are 10 of them paid.
    EXPECT_EQ(Result(false, Content, true), "c150 s1 s1 s1 s1 s1 s-10 unlocked s0 hidden") << "three more before the unlock is shown";
    // 25 + 2 = 27 stars leave 17 after the price of 10. That is less than the next price of 20,
    // and there is a single unlock.
    EXPECT_EQ(Result(false, Content, false, 25), "c50 s1 s1 s-10 unlocked s0 hidden") << "left over from a more expensive reward";
    // A multiplier of 0 would turn the 50 coins into 50 * 0 = 0, so the plain reward is paid
    // instead.
    EXPECT_EQ(Result(false, None, true, 8, 0.5, 0), "c50 hidden") << "a video never costs coins";
    EXPECT_EQ(Result(true, None, false), "s1 s1 c50 hidden");
    EXPECT_EQ(Result(true, None, true), "s1 s1 s1 s1 s1 c150 hidden");
    EXPECT_EQ(Result(true, Builder, false), "s2 c50 hidden") << "leaves for the builder before anything is counted";
    EXPECT_EQ(Result(true, Content, false), "s1 s1 s-10 unlocked s0 c50 hidden");
}

TEST_F(ResultTemplateTest, PaysRestIfItEndsEarly) {
    struct Case {
        bool isStarsFirst, quits;
        double seconds;
        const char* calls;
    };
    // The screen is left at the given time, and whatever hasn't been paid by then must come in one
    // sum. In this first case nothing has been counted after one second, so both stars arrive as
    // "s2" and the coins without their video.
    const Case cases[] = {{false, false, 1, "s2 c50 "},
                          {false, false, 2.5, "c150 s2 "},
                          {true, false, 1.5, "s1 s1 c50 "},
                          {true, false, 2.2, "s1 s1 s1 s2 c50 "},  // while the video's stars take off
                          {true, true, 2.2, "s1 s1 s1 s2 c50 "}};
    for (const Case& each : cases) {
        duration = each.seconds;
        // Pressing every 0.1 s gets through the screen quickly, so the interruption hits the
        // intended step. The result is ignored, because the rest is paid only after this call.
        Result(each.isStarsFirst, StarsRewardType::Builder, true, 4, 0.1);
        // Quitting and changing the state must both pay the rest. The case that quits is the last
        // in the table, so no other has to be played after it.
        if (each.quits) Program::Quit();
        else FlowSequencer::Instance().SetState(State::Main);
        game.Run(1);
        // None of the expected texts contains "hidden": a screen that is cut short pays the rest
        // but doesn't call that handler.
        EXPECT_EQ(settings->calls, each.calls) << each.seconds << (each.quits ? ", quits" : "");
    }
}

TEST_F(ResultTemplateTest, ContinuesForSlowPlayers) {
    using enum StarsRewardType;
    // These are 2 * 3 * 2 * 3 = 36 runs. With the 2 stars of the level, or 5 with the video, a
    // start of 5 gives 7 or 10, 8 gives 10 or 13, and 12 gives 14 or 17, so the price is missed,
    // met and exceeded. Presses come 3.5 s apart, which leaves nine of them within the 30 s.
    for (const bool isStarsFirst : {false, true})
        for (const StarsRewardType type : {None, Builder, Content})
            for (const bool watchesVideos : {false, true})
                for (const int stars : {5, 8, 12})  // the price is 10
                    EXPECT_TRUE(Result(isStarsFirst, type, watchesVideos, stars, 3.5).ends_with("hidden"))
                        << (isStarsFirst ? "stars" : "coins") << " first, " << EnumName(type) << ", " << watchesVideos << ", with "
                        << stars;
}

// ---- the builder

class BuilderTemplateTest : public TemplatesTest {
protected:
    BuilderTemplateTest() {
        Start();
        // Writes the builder's events into one text in the order in which they happen, each
        // followed by a space. Previewing variant 02 adds "try02 ", and buying it for the Balloons
        // adds "Balloons02 ". A handler that is called twice therefore shows up as a repeated
        // word.
        Builder::BuilderEvents& builderEvents = builder().Events();
        const auto record = [this](Event<>& event, const char* name) { event.Add([this, name] { calls += std::string(name) + " "; }); };
        record(builderEvents.BuilderShowed, "showed");
        record(builderEvents.TrophyAppeared, "trophy");
        record(builderEvents.ContinueButtonRequested, "continue");
        record(builderEvents.NewUnlockShowFinished, "finished");
        record(builderEvents.OnExit, "exit");
        builderEvents.LocationVisualUnlockStarted.Add([this](const std::string& id) { calls += id + " "; });
        builderEvents.ItemVariantPreviewed.Add(
            [this](const Builder::BuilderEvents::ItemVariantPreviewInfo& info) { calls += "try" + info.variantId + " "; });
        builderEvents.ItemUnlocked.Add(
            [this](const Builder::BuilderEvents::ItemUnlockInfo& info) { calls += info.itemId + info.variantId + " "; });
    }
    static Builder::IBuilderService& builder() { return Builder::IBuilderService::Get(); }
    // Like TakeEvents(), but for the builder's log. FinishShows() depends on it if the builder has
    // been closed before.
    std::string TakeCalls() { return std::exchange(calls, {}); }
    void OpenFreeLook() {
        // The transition leads from the menu to the builder, so the menu has to be the current
        // state first. This opens the free look, while State::BuilderUnlock starts the shows.
        FlowSequencer::Instance().SetState(State::Main);
        FlowSequencer::Instance().ExecuteTransition(FlowKit::Transition::ToBuilder);
        game.Run(1);
    }
    /// Presses buttons until the builder is closed.
    void FinishShows() {
        // Runs for at most 80 * 0.5 = 40 s. It stops at the first "exit" in the log, so an older
        // one has to be removed with TakeCalls() beforehand, or nothing is pressed at all.
        for (int i = 0; i < 80 && calls.find("exit") == std::string::npos; ++i) {
            game.Run(0.5);
            if (game.TapObject("Templates_Builder/Continue") || game.TapObject("TrophyPanel/Continue")) continue;
            const auto cells = Scene::FindComponents<Builder::BuilderVariantCell>();
            // Cells may be on the screen when there is nothing left to buy; they are left alone
            // then.
            if (cells.empty() || !builder().UnlockService().GetNextUnlockItemData()) continue;
            // Takes the second cell, which is why the logs expect variant 02. An item offered here
            // needs at least two variants.
            cells[1]->GetHammersButton()->Press();  // selects the variant and buys it
        }
    }
    std::string calls;
};

TEST_F(BuilderTemplateTest, OneVisitPlaysAllDueShows) {
    builder().TrophiesService().IncrementLevelTrophy("Boss_Phone");
    builder().UnlockService().QueueLocationUnlock("KitchenBonus");
    Statistics().SetCurrentStarsCount(7);  // enough for the first item only
    FlowSequencer::Instance().SetState(State::BuilderUnlock);
    // The screen opens within the change of state. The shows begin only when game time passes.
    EXPECT_EQ(TakeCalls(), "showed ");
    game.StartFilmstrip(0.6);
    FinishShows();
    game.SaveFilmstrip("templates_builder_shows");
    // The trophy comes first, then the queued location and last the item that the stars can pay
    // for. Each show waits for Continue before the next one begins, and there is one exit for all
    // of them.
    EXPECT_EQ(calls, "trophy continue KitchenBonus continue try02 Balloons02 continue finished exit ");
    // The first item costs 6, so 7 - 6 = 1 star remains, too few for the next price of 9.
    EXPECT_EQ(Statistics().CurrentStarsCount(), 1);
    EXPECT_FALSE(builder().UnlockService().IsLocationQueued("KitchenBonus"));
    EXPECT_FALSE(builder().TryShowUnlock()) << "the next item is too expensive";
    EXPECT_EQ(builder().UnlockService().GetNextUnlockPrice(), 9);
}

TEST_F(BuilderTemplateTest, DisposedCellCanBeUsedAgain) {
    auto* cell = Instantiate(Resources::Load<Builder::BuilderVariantCell>("Prefabs/Templates/Builder/HammersCell"));
    const Builder::ItemVariant& variant = Builder::BuilderData::Instance().ItemsUnlockOrder().front().Variants().front();
    int purchases = 0;
    // Both calls register a callback on the same counter. If Dispose() left the first one
    // attached, a single press would count two purchases.
    const auto initialize = [&] { cell->Initialize("", variant, "", [&] { ++purchases; }, {}); };
    initialize();
    cell->Dispose();
    initialize();
    cell->GetHammersButton()->Press();
    EXPECT_EQ(purchases, 1);
}

TEST_F(BuilderTemplateTest, DataMatchesPark) {
    OpenFreeLook();
    const Builder::BuilderData& data = Builder::BuilderData::Instance();
    const Builder::BuilderController& world = *Builder::BuilderController::Instance();
    // Every id in the data needs its counterpart in the scene, for the shows look their objects up
    // by these ids.
    for (const std::string& id : data.LocationIds()) EXPECT_TRUE(world.FindLocationController(id)) << id;
    EXPECT_THAT(data.LocationIds(), IsSupersetOf(data.LocationIdsUnlockedByDefault()));
    EXPECT_THAT(data.LocationIds(), Contains(data.TrophiesLocationId()));
    // True is the good result: the order passes the check for duplicates.
    EXPECT_TRUE(data.CheckItemsOrderDuplicates(data.ItemsUnlockOrder()));
    for (const Builder::ItemData& item : data.ItemsUnlockOrder()) {
        EXPECT_TRUE(world.QueryItem(item.Id())) << item.Id();
        // Has no expectation of its own, but makes the park look up and show every variant of
        // every item.
        for (const Builder::ItemVariant& variant : item.Variants()) builder().Events().PreviewItemVariant({item.Id(), variant.VariantId()});
    }
    for (const std::string& type : data.TrophyTypes()) {
        EXPECT_TRUE(Builder::TrophyRoots::Instance()->GetTrophyRoot(type)) << type;
        // Trophy levels start at 1, and the highest one needs a prefab too.
        for (int level = 1; level <= builder().TrophiesService().GetMaxLevel(type); ++level)
            EXPECT_TRUE(builder().TrophiesService().GetPrefabTrophy(type, level)) << type << level;
    }
}

TEST_F(BuilderTemplateTest, ShowReplacesFreeLook) {
    OpenFreeLook();
    // With the Balloons bought, the Carousel is next. Its price of 9 is met exactly by the 9 stars
    // set below.
    builder().UnlockService().UnlockItem("Balloons", "01");
    builder().HideBuilder();
    TakeCalls();
    OpenFreeLook();  // with the tutorial finger
    // Starting the free look while it is open is an error of the caller and is reported by an
    // exception.
    EXPECT_THROW(builder().StartFreeLook(), InvalidOperationError);
    builder().UnlockService().QueueLocationUnlock("Horror");
    Statistics().SetCurrentStarsCount(9);
    const auto isVisible = [](const char* part) { return Play::Find(std::string("Templates_Builder/") + part) != nullptr; };
    builder().Events().StartCameraMove(Builder::BuilderController::Instance()->StartAnchor());  // by the program
    // A camera move that doesn't come from the player must leave the buttons of the free look in
    // place. They go only when the show starts.
    EXPECT_TRUE(isVisible("Close") && isVisible("Decorations/Panel"));
    EXPECT_TRUE(builder().TryShowUnlock());
    EXPECT_FALSE(isVisible("Close") || isVisible("Decorations/Panel"));
    FinishShows();
    // "showed" occurs once, for the show takes over the screen that the free look has opened
    // instead of opening it again.
    EXPECT_EQ(calls, "showed Horror continue try02 Carousel02 continue finished exit ") << "each press counts once";
}

TEST_F(BuilderTemplateTest, CanBeLeftIfThereIsNothingToShow) {
    OpenFreeLook();
    // With nothing due, the call returns false and changes nothing, so the free look can still be
    // closed with its own button.
    EXPECT_FALSE(builder().TryShowUnlock());
    EXPECT_TRUE(game.TapObject("Templates_Builder/Close"));
    EXPECT_EQ(TakeCalls(), "showed exit ");

    builder().UnlockService().QueueLocationUnlock("Horror");
    FlowSequencer::Instance().SetState(State::BuilderUnlock);
    game.Run(1);
    EXPECT_FALSE(builder().TryShowUnlock()) << "it is open already";
    FinishShows();
    // Horror is missing in the log, so its unlock hadn't begun to show when TryShowUnlock() was
    // called again. What counts is that Continue still appears and leads out of the builder.
    EXPECT_EQ(calls, "showed continue finished exit ");
}

TEST_F(BuilderTemplateTest, ShowsParkAgainAfterAnotherScreen) {
    for (const bool isSuspended : {false, true}) {
        OpenFreeLook();
        // Opens the wheel on top of the builder. With Rollback, closing the wheel leads back to
        // the builder instead of the menu, whether or not the builder was suspended meanwhile.
        FlowSequencer::Instance().SetState(State::Roulette, isSuspended, FlowKit::StateExitType::Rollback);
        game.Run(1);
        EXPECT_TRUE(game.TapObject("Templates_Roulette/Close"));
        game.Run(1);
        EXPECT_TRUE(game.TapObject("Templates_Builder/Close"));
        game.Run(1);
        EXPECT_EQ(Current(), State::Main);
    }
}

TEST_F(BuilderTemplateTest, FreeLookClosesAbortedChoice) {
    Statistics().SetCurrentStarsCount(7);
    FlowSequencer::Instance().SetState(State::BuilderUnlock);
    ASSERT_TRUE(game.RunUntil([] { return Play::Find("Templates_Builder/UnlockPanel"); }));
    // Takes the stars away while the choice is on the screen, so that no unlock is due any more
    // when the builder is opened again. A panel that is found then can only be the old one.
    Statistics().SetCurrentStarsCount(0);
    builder().HideBuilder();
    OpenFreeLook();
    EXPECT_FALSE(Play::Find("Templates_Builder/UnlockPanel"));
}

TEST_F(BuilderTemplateTest, ShowReplacesAnotherAtAnyTime) {
    Statistics().SetCurrentStarsCount(7);
    FlowSequencer::Instance().SetState(State::BuilderUnlock);
    ASSERT_TRUE(game.RunUntil([] { return Play::Find("Templates_Builder/UnlockPanel"); }));
    // The choice is already open, so this starts the same show over. The log must contain one
    // purchase and no second "showed".
    EXPECT_TRUE(builder().TryShowUnlock());
    FinishShows();
    EXPECT_EQ(calls, "showed try02 Balloons02 continue finished exit ");
    EXPECT_EQ(Statistics().CurrentStarsCount(), 1);
    // While the lock is flying in, while the location is still empty, and while its objects drop in.
    const auto cases = {std::pair("Horror", 0.5), std::pair("PiratesBonus", 1.2), std::pair("KitchenBonus", 2.2)};
    for (const auto& [id, seconds] : cases) {
        builder().UnlockService().QueueLocationUnlock(id);
        EXPECT_TRUE(builder().TryShowUnlock());
        game.Run(seconds);
        // Hides the builder in the middle of the show. The location must then look as it should
        // when the show is over, not as it did at that moment.
        builder().HideBuilder();
        const Transform& location = Builder::BuilderController::Instance()->FindLocationController(id)->GetTransform();
        // The Ground and Pieces_initial must be active, and the Terrain and the Icon must not be.
        // The first letter tells them apart.
        for (const char* part : {"Terrain", "Icon", "Ground", "Pieces_initial"})
            EXPECT_EQ(location.Find(part)->Owner().IsActive(), part[0] == 'G' || part[0] == 'P') << part << " of " << id;
        // Looks at inactive objects as well. The location is open, but none of its decorations has
        // been built yet.
        for (const auto* object : location.GetComponentsInChildren<Modules::Meta::DecorObject>(true))
            EXPECT_EQ(object->Status(), Modules::Meta::DecorObjectStatus::Incomplete) << object->Owner().Name() << " of " << id;
    }
}

TEST_F(EngineTest, BuilderSkipsWhatDoesNotFitPark) {
    // Changes the shipped data before the game reads it. That is why the test builds on the plain
    // EngineTest: the fixture for templates would have started the game already.
    Json data = ParseJson(*Files::ReadText(*Resources::FindFile("BuilderData")));
    Json& items = data["itemsUnlockOrder"];
    // An item without variants can't be offered, so the second one with its price of 9 becomes the
    // next.
    items[0]["variants"].clear();
    // Removes the Castle from the data while the park still contains it.
    items.erase(items.end() - 1);
    data["locationIds"].push_back("Mars");
    // Borrows the valid levels of another trophy, so that the missing place in the park is all
    // that is wrong with this one.
    data["trophiesTypes"]["Moon"]["levels"] = data["trophiesTypes"]["Boss_Phone"]["levels"];
    WriteContent("BuilderData.json", data.dump());
    Play game({.scene = "Scenes/Templates"});
    FlowSequencer& flow = FlowSequencer::Instance();
    ASSERT_TRUE(game.RunUntil([&] { return flow.CurrentState() && flow.CurrentState()->StateAlias == State::Game; }));
    Builder::IBuilderService::Get().TrophiesService().IncrementLevelTrophy("Moon");
    Builder::IBuilderService::Get().UnlockService().QueueLocationUnlock("Mars");
    EXPECT_EQ(Builder::IBuilderService::Get().UnlockService().GetNextUnlockPrice(), 9) << "the first item has no variants";
    // The messages have to be announced before the change of state that logs them.
    ExpectLog("not exactly one item with the id Castle");
    ExpectLog("no place for the trophy Moon");
    ExpectLog("no location Mars");
    flow.SetState(State::BuilderUnlock);
    // Neither the trophy nor the location can be shown, so no show is left and the state must not
    // remain the current one.
    EXPECT_NE(flow.CurrentState()->StateAlias, State::BuilderUnlock);
    EXPECT_FALSE(Builder::BuilderController::Instance()->Owner().IsActive()) << "the next show would miss the builder's screen";
}

TEST_F(BuilderTemplateTest, PiecesGrowToTheirOwnSize) {
    OpenFreeLook();
    const Transform& entrance = Builder::BuilderController::Instance()->FirstLocation().GetTransform();
    Transform &item = *entrance.Find("Items/Balloons/02"), &lamp = *entrance.Find("Decor/Lamps/Lamp1/Piece");
    // Half the size, so that an animation which always ends at a scale of 1, and not at the
    // object's own, is noticed.
    item.SetLocalScale(0.5f);
    lamp.SetLocalScale(0.5f);
    entrance.Find("Decor/Lamps")->GetComponent<Modules::Meta::DecorObject>()->OpenItem("");
    // Each preview interrupts the one before after 0.1 s. If the size reached by then were taken
    // for the item's own, the last preview would end too small.
    for (const char* variant : {"02", "01", "02"}) {  // the first one is still growing when it is replaced
        builder().Events().PreviewItemVariant({"Balloons", variant});
        game.Run(0.1);
    }
    game.Run(1);
    EXPECT_EQ(item.LocalScale(), Vector3(0.5f));
    EXPECT_EQ(lamp.LocalScale(), Vector3(0.5f));
}

TEST_F(BuilderTemplateTest, PiecesAreInPlaceAfterInterruptedDrop) {
    OpenFreeLook();
    Builder::BuilderController& park = *Builder::BuilderController::Instance();
    // The place from before the drop is kept as the target. The first piece stands for all the
    // others.
    const Transform& piece = *park.FindLocationController("Horror")->GetTransform().Find("Pieces_initial")->Child(0);
    const Vector3 position = piece.LocalPosition();
    builder().Events().StartUnlockLocationVisual("Horror");
    game.Run(0.1);
    EXPECT_NE(piece.LocalPosition(), position);
    // Switching the park off stops the drop. The piece must be back in its place at once, since no
    // frame runs before the check.
    park.Owner().SetActive(false);
    EXPECT_EQ(piece.LocalPosition(), position);
}

TEST_F(BuilderTemplateTest, DragsAlongCameraAxes) {
    OpenFreeLook();
    Transform& root = Builder::BuilderController::Instance()->CameraRoot();
    const auto drag = [&] {
        const Vector3 before = root.Position();
        game.Press({0.5f, 0.6f});
        // Lowers y from 0.6 to 0.5 in ten steps and keeps x, so the whole drag goes along one axis
        // of the screen.
        for (int i = 1; i <= 10; ++i) game.DragTo({0.5f, 0.6f - 0.01f * static_cast<float>(i)});
        // Measured while the finger is still down, so any gliding after the release doesn't count.
        // The two seconds that follow let the camera come to rest before the next drag.
        const Vector3 movement = root.Position() - before;
        game.Release();
        game.Run(2);
        return movement;
    };
    const Vector3 straight = drag();
    EXPECT_GT(straight.z, 1);
    EXPECT_NEAR(straight.x, 0, 0.05f);
    // Turning the camera by 90 degrees around the vertical axis makes its forward direction the
    // world's x. The same drag must now move it along x and leave z alone.
    root.SetEulerAngles({root.EulerAngles().x, 90, 0});
    const Vector3 turned = drag();
    EXPECT_GT(turned.x, 1) << "along the camera's axes, not the world's";
    EXPECT_NEAR(turned.z, 0, 0.05f);
}

TEST_F(BuilderTemplateTest, TrophyPanelHasTrophyName) {
    OpenFreeLook();
    // The first increment wins the trophy and the second raises its level, so the same call must
    // choose another header each time.
    for (const char* header : {"PHONE TROPHY", "TROPHY UPGRADE"}) {
        builder().TrophiesService().IncrementLevelTrophy("Boss_Phone");
        const Builder::NewTrophyUnlockPanel* panel = Builder::NewTrophyUnlockPanel::Create("Boss_Phone");
        EXPECT_EQ(panel->GetTransform().Find("Head/Label")->GetComponent<Label>()->text, header);
        // The panel belongs to the builder's screen and isn't left over when that goes away.
        EXPECT_TRUE(panel->GetComponentInParent<Builder::BuilderScreen>());
    }
}

TEST_F(BuilderTemplateTest, CameraShakesWhileGameIsPaused) {
    Transform& arm = SceneObject::Create("Arm")->GetTransform();
    Camera& camera = *SceneObject::Create("Camera", &arm)->AddComponent<Camera>();
    Builder::CameraShakesContainer& shakes = *Builder::CameraExtension::GetOrAddShakesContainer(camera);
    // The root of the shakes hangs on the arm itself, so moving the arm still moves the camera.
    EXPECT_EQ(shakes.ShakesRoot()->Parent(), &arm);
    // Stops the scaled time. A shake that depended on it would stay at zero and fail the next
    // check.
    Time::SetScale(0);
    shakes.Punch(0.3f, Up, 1, 1);
    game.Run(0.1);
    EXPECT_GT(camera.GetTransform().LocalPosition().y, 0.1f);
    game.Run(0.3);
    // 0.4 s after the punch the camera must be back exactly, or repeated shakes would add up to a
    // drift.
    EXPECT_EQ(camera.GetTransform().LocalPosition(), Vector3(0));
    // The scale is global and would stop the time for whatever runs next.
    Time::SetScale(1);
}

// ---- the game without the templates

class GameWithoutTemplatesTest : public EngineTest {};

TEST_F(GameWithoutTemplatesTest, LoadsNoTemplatesAndHasNoBuilder) {
    std::vector<std::string> files = Resources::List("Prefabs/Templates");
    // With an empty list no prefab would be replaced and the test would prove nothing about them.
    ASSERT_FALSE(files.empty());
    files.insert(files.end(), {"BuilderData", "BuilderVfxData", "ShowcaseData"});
    // The text isn't valid JSON, so the game fails as soon as it reads one of these files. Playing
    // a level and going on to the next one gives it the occasion.
    for (const std::string& file : files) WriteContent(file + ".json", "loading this file fails the test");
    Play game;
    game.PlayLevel();
    game.NextLevel();
    EXPECT_FALSE(Builder::IBuilderService::Find());
}

TEST_F(GameWithoutTemplatesTest, KeepsBuilderScreenClosed) {
    Play game({.developer = true});
    game.Run(1);
    // Expected twice, once for creating the screen and once for SetActive(true). Each time the
    // screen finds no builder service and switches itself off again.
    ExpectLog("requires an IBuilderService");
    ExpectLog("requires an IBuilderService");
    SceneObject* screen = Instantiate(Resources::Load<SceneObject>("Prefabs/Templates/Builder/Screen"));
    EXPECT_FALSE(screen->IsActive());
    screen->SetActive(true);
    EXPECT_FALSE(screen->IsActive());
}
