/*
 * Checks the flow sequencer, which decides what state follows another, first with bare states and
 * then with the ready-made flow and its screens. FlowTest builds states in a sequencer of its own
 * and records enters and exits as +name and -name. MirovaneFlowTest loads the flow scene, presses
 * buttons by their text and records only the states entered in the shared FlowSequencer. In both,
 * TakePath empties the record, so a comparison covers what happened since the last call. A
 * separate test takes the data state service through a simulated restart.
 */
#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "engine/base/Program.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Scene.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Label.h"
#include "framework/abstraction/IStatisticsManager.h"
#include "uikit/KitServices.h"
#include "uikit/RateUsPopup.h"
#include "uikit/RateUsSettings.h"
#include "uikit/UiKitTest.h"
#include "uikit/flow/DataStateService.h"
#include "uikit/flow/FlowKitBuilder.h"
#include "uikit/flow/FlowSequencer.h"
#include "uikit/flow/MirovaneFlowAbTestData.h"
#include "uikit/templates/PowerMeterSettings.h"

using namespace Engine;
using namespace Modules::UiKit;
using namespace Modules::UiKit::FlowKit;
using testing::ElementsAre;

namespace {

struct Step : ISequencerState {};

/// Records which states a flow enters and leaves.
class FlowTest : public EngineTest {
protected:
    FlowSequencer flow;
    std::vector<std::string> path;

    FlowTest() {
        flow.OnEnterState().Add([this](ISequencerState& state) { path.push_back("+" + state.StateAlias); });
        flow.OnExitState().Add([this](ISequencerState& state) { path.push_back("-" + state.StateAlias); });
    }
    Step& Add(const std::string& name) { return flow.CreateState<Step>(name); }
    std::vector<std::string> TakePath() { return std::exchange(path, {}); }
    std::string Current() { return flow.CurrentState()->StateAlias; }
};

}  // namespace

TEST_F(FlowTest, TakesFirstAvailableTransition) {
    Step &a = Add("a"), &b = Add("b"), &c = Add("c"), &d = Add("d");
    bool isOpen = false;
    // All three transitions leave a. While isOpen is false, b is passed over although it comes
    // first, and c is taken. Once it is true, all three are possible and d wins by its priority
    // although it was added last.
    a.GoesTo(b, {[&] { return isOpen; }}).GoesTo(c).GoesTo(d, TransitionPriority::High, {[&] { return isOpen; }});
    flow.SetState("a");
    flow.CloseCurrentState();
    EXPECT_THAT(TakePath(), ElementsAre("+a", "-a", "+c"));
    isOpen = true;
    flow.SetState(a);
    flow.CloseCurrentState();
    EXPECT_EQ(Current(), "d");

    ExpectLog("No suitable state found while exiting from 3");
    flow.CloseCurrentState();
    EXPECT_EQ(Current(), "d");
    // A default transition is the last resort: its predicate returns false, yet it is taken
    // because nothing else leads out of d.
    d.MakeTransition(b).SetIsDefault(true).AddPredicates([] { return false; });
    ExpectLog("Performing default transition");
    flow.CloseCurrentState();
    EXPECT_EQ(Current(), "b");
    EXPECT_THROW(flow.SetState("e"), ArgumentError);
}

TEST_F(FlowTest, TransitionsCanHaveAClassOfTheirOwn) {
    struct NeverPossible final : ISequencerTransition {
        bool CheckPredicates() const override { return false; }
    };
    Step &a = Add("a"), &b = Add("b"), &c = Add("c");
    a.GoesTo(c);
    TransitionList transitions = a.Transitions();
    // Inserted in front so that it is asked first: its refusal must lead on to c instead of ending
    // the search. The list is a copy, so the change needs SetTransitions to take effect.
    transitions.insert(transitions.begin(), std::make_shared<NeverPossible>());
    transitions.front()->SetTargetState(b);
    a.SetTransitions(transitions);
    flow.SetState(a);
    flow.CloseCurrentState();
    EXPECT_EQ(Current(), "c");
}

TEST_F(FlowTest, AddedStateCanCloseItself) {
    const auto first = std::make_shared<Step>(), next = std::make_shared<Step>();
    flow.AddStates({first, next});
    first->GoesTo(*next);
    flow.SetState(*first);
    first->CloseState();
    EXPECT_EQ(flow.CurrentState(), next.get());
}

TEST_F(FlowTest, EntersStateCompletelyBeforeTheNext) {
    Step &start = Add("start"), &menu = Add("menu"), &gift = Add("gift");
    gift.GoesAfterAnyState("gift", StateExitType::Rollback);
    flow.GetTransitionsWithAlias("gift").front()->SetShouldSuspendState(true);
    std::string calls;
    menu.OnEnterEvent.Add([&] { calls += "menu "; });
    gift.OnEnterEvent.Add([&] { calls += "gift "; });
    bool isRequested = true;  // by the notification that started the game
    // Requests the next state in the middle of entering menu. The request has to wait until menu's
    // own OnEnterEvent has run, or gift would come first in calls. The exchange lets it happen
    // only once, so menu can be entered again later without it.
    flow.OnEnterState().Add([&](ISequencerState& state) {
        if (&state == &menu && std::exchange(isRequested, false)) flow.ExecuteTransition("gift");
    });
    flow.SetState(start);
    flow.SetState(menu);
    EXPECT_EQ(calls, "menu gift ");
    EXPECT_EQ(Current(), "gift");
    EXPECT_TRUE(menu.IsSuspended);

    // From here on entering gift fails. The exception must reach the caller and still leave the
    // sequencer able to enter another state.
    gift.OnEnterEvent.Add([] { throw InvalidOperationError("its screen can't be shown"); });
    flow.CloseCurrentState();
    EXPECT_THROW(flow.SetState(gift), InvalidOperationError);
    flow.SetState(menu);
    EXPECT_EQ(Current(), "menu") << "the flow still works";
}

TEST_F(FlowTest, RollsBackToPreviousState) {
    Step &a = Add("a"), &b = Add("b"), &c = Add("c");
    a.GoesTo(b, "aside", StateExitType::Rollback);
    c.GoesAfterAnyState("aside", StateExitType::Rollback);
    flow.SetState(a);
    flow.RollbackState();             // no-op: there is no previous state
    flow.ExecuteTransition("aside");  // the state's own transition takes precedence
    // b has no "aside" of its own, so this time the transition from any state applies and leads to
    // c.
    flow.ExecuteTransition("aside");
    EXPECT_EQ(Current(), "c");
    flow.SetState(c);  // already current: doesn't change the history
    flow.CloseCurrentState();
    flow.CloseCurrentState();
    EXPECT_THAT(TakePath(), ElementsAre("+a", "-a", "+b", "-b", "+c", "-c", "+b", "-b", "+a"));

    for (int i = 0; i < 60; ++i) flow.SetState(i % 2 == 0 ? b : a);
    for (int i = 0; i < 60; ++i) flow.RollbackState();  // the history has a limited length
    EXPECT_NE(flow.CurrentState(), nullptr);
}

TEST_F(FlowTest, SkipsAndSuspendsStates) {
    Step &a = Add("a"), &skipped = Add("skipped"), &b = Add("b");
    skipped.StateSkip = StateSkipType::Exit;
    skipped.GoesTo(b);
    int suspended = 0;
    a.OnSuspendEvent.Add([&] { ++suspended; });
    a.MakeTransition(skipped).SetAlias("on").SetShouldSuspendState(true);
    flow.SetState(a);
    flow.ExecuteTransition("on");
    // The skipped state leaves no trace, and there is no "-a" because a is suspended rather than
    // left.
    EXPECT_THAT(TakePath(), ElementsAre("+a", "+b"));
    EXPECT_EQ(suspended, 1);

    const auto replacement = std::make_shared<Step>();
    flow.ReplaceState(b, replacement);
    EXPECT_EQ(replacement->StateAlias, "b");
    EXPECT_EQ(flow.GetTransitionsToState(*replacement).size(), 1u);
    EXPECT_EQ(flow.GetState("b"), replacement.get());
}

TEST_F(FlowTest, GoesBackPastSkippedStates) {
    Step &menu = Add("menu"), &skipped = Add("skipped"), &shop = Add("shop");
    skipped.StateSkip = StateSkipType::Exit;
    menu.GoesTo(skipped);
    // Rolling back to skipped would lead straight on to the shop again, so going back has to pass
    // over it and end at menu.
    skipped.GoesTo(shop, StateExitType::Rollback);
    flow.SetState(menu);
    flow.CloseCurrentState();
    EXPECT_EQ(Current(), "shop");
    flow.CloseCurrentState();
    EXPECT_EQ(Current(), "menu") << "the player could never leave the shop";
}

TEST_F(FlowTest, SkipsVideoOffersWithoutAdvertising) {
    Step &level = Add("level"), &offer = Add("offer"), &menu = Add("menu");
    // The transition itself has no condition. It is the offer in these settings that makes the
    // state unavailable while there is no advertising, so closing level moves on to menu.
    offer.Settings = std::make_shared<PowerMeterSettings>();
    level.GoesTo(offer).GoesTo(menu);
    flow.SetState(level);
    flow.CloseCurrentState();
    EXPECT_EQ(Current(), "menu");
}

TEST(DataStateService, StoresValuesByPath) {
    Statics::ResetAll();
    // The process id keeps test runs that happen at the same time out of each other's folder.
    Program::SetDataFolder(std::filesystem::temp_directory_path() / fmt::format("mirovane_state_{}", ::getpid()));
    {
        IDataStateService& data = DataStateService::Instance();
        EXPECT_EQ(&data, Modules::General::Services::GetService<IDataStateService>().get());
        EXPECT_EQ(data.TryGet<int>("app.runs"), std::nullopt);
        EXPECT_EQ(data.Get("app.runs", -1), -1);
        EXPECT_TRUE(data.Get("app.tips", true));
        EXPECT_FALSE(Preferences::Has("app.runs"));

        std::vector<std::pair<int, int>> changes;
        data.State().Listen("group");
        data.State().AddListener("app.runs",
                                 [&](const Any& before, const Any& after) { changes.emplace_back(*before.As<int>(), *after.As<int>()); });
        data.Set("app.runs", 5);
        data.Set("app.runs.best", std::string("x"));
        data.State().Stop("group");
        data.Set("app.runs", 6, false);
        // One pair only: setting the child app.runs.best is not reported for app.runs, and the
        // listener was gone with its group before 6 was set. The old value is -1 because the
        // default passed to Get above is remembered, although it wasn't saved.
        EXPECT_EQ(changes, (std::vector<std::pair<int, int>>{{-1, 5}}));
        EXPECT_THROW(data.Get<float>("app.runs"), InvalidCastError);
        data.Set("list", std::vector<int>{1, 2});
        data.Remove("app");  // no-op: it has no value itself
        EXPECT_EQ(data.Get<std::string>("app.runs.best"), "x");
        data.Remove("app.runs");
        EXPECT_EQ(data.TryGet<std::string>("app.runs.best"), std::nullopt);
        data.Set("app.runs", 7);
        Preferences::Flush();
    }
    Statics::ResetAll();  // simulates a restart
    EXPECT_EQ(DataStateService::Instance().Get("app.runs", -1), 7);
    EXPECT_EQ(DataStateService::Instance().Get<std::vector<int>>("list"), (std::vector<int>{1, 2}));
    Statics::ResetAll();
    std::filesystem::remove_all(Program::DataFolder());
}

TEST_F(FlowTest, ReadyMadeFlowNeedsNoStatisticsManager) {
    FlowKitBuilder::BuildMirovane(flow);
    const auto& transitions = flow.GetState(State::BuilderUnlock)->Transitions();
    EXPECT_EQ(transitions.front()->To->StateAlias, State::NineChest);
    // The predicate depends on keys while no statistics manager is registered, and has to answer
    // false instead of failing.
    EXPECT_FALSE(transitions.front()->CheckPredicates()) << "there are no keys";
}

TEST_F(FlowTest, OffersCanBeChangedRemotely) {
    MirovaneFlowAbTestData data;
    ReadJsonLeniently(ParseJson(R"({ "mirovaneFlowRewardSettings": [
        { "PlacementName": "PowerMeterReward", "RvSettings": { "RewardedMain": [], "RewardedLoop": ["FreeReward"], "RewardValue": 2 } }] })"),
                      data);
    const auto offers = data.GetRewardsSettings();
    // Six offers come out although the text lists one: it replaces the preset of the same
    // placement and leaves the other five.
    ASSERT_EQ(offers.size(), 6u) << "the others keep their presets";
    EXPECT_EQ(offers[0].PlacementName, "PowerMeterReward");
    EXPECT_THAT(offers[0].RvSettings.RewardedLoop, ElementsAre(Modules::General::RewardedVideoShowingAdsState::FreeReward));
}

/// The ready-made flow with its sample screens.
class MirovaneFlowTest : public UiKitTest {
protected:
    MirovaneFlowTest() {
        // Marked as shown so that the rating popup doesn't turn up in the recorded paths; its own
        // test switches this back.
        RateUsSettings::Instance().SetWasGameRateShown(true);
        FlowSequencer::Instance().OnEnterState().Add([this](ISequencerState& state) { path += state.StateAlias + " "; });
    }
    void Start() {
        Instantiate(Resources::Load<SceneObject>("Scenes/Flow"));
        Run(0.5);
    }
    static std::string Current() { return FlowSequencer::Instance().CurrentState()->StateAlias; }
    // Several open screens can have a button with the same text, such as "close" on a popup and on
    // the screen below it. The one whose UiBaseItem has the highest sorting order wins, and on a
    // tie the first found stays. Each button in the scene needs a label, since its text is read.
    void Press(const std::string& text) {
        Button* topmost = nullptr;
        const auto order = [](Button* button) { return button->GetComponentInParent<UiBaseItem>()->SortingOrder(); };
        for (Button* each : Scene::FindComponents<Button>())
            if (each->GetComponentInChildren<Label>()->text == text && (!topmost || order(each) > order(topmost))) topmost = each;
        ASSERT_TRUE(topmost) << "There is no button " << text << " in " << Current();
        topmost->Press();
        Run(0.5);
    }
    /// Starts a level from the menu and closes all screens after it. Returns the states entered.
    std::string PlayLevel(int level, int keys) {
        auto* statistics = Modules::General::Services::StatisticsManager();
        statistics->SetCurrentLevelNumber(level);
        statistics->SetCurrentKeysCount(keys);
        TakePath();
        Press("to_gameplay");
        Press("to_result");
        // At most ten screens are closed, so a flow that never returns to the menu fails the
        // comparison instead of looping for ever.
        for (int i = 0; i < 10 && Current() != State::Main; ++i) Press("close");
        return TakePath();
    }
    std::string TakePath() { return std::exchange(path, {}); }

    std::string path;
};

TEST_F(MirovaneFlowTest, FirstRunStartsWithLevel) {
    Start();
    EXPECT_EQ(TakePath(), "loader rc gameplay ");
    EXPECT_FALSE(Scene::Find("LoaderScreen"));
}

TEST_F(MirovaneFlowTest, VisitsAvailableRewardsAfterLevel) {
    // A stored run makes this a later start, which opens the menu; without it the flow goes
    // straight to gameplay, as in the test above.
    Preferences::SetInt("app.runs", 1);
    Start();
    EXPECT_EQ(TakePath(), "loader rc main ");
    // Three keys open nine_chest, while 0 or 2 lead to single_chest. Levels 3 and 13 stop at
    // powermeter and level 6 at item_store; builder_unlock and roulette come after all four
    // levels.
    EXPECT_EQ(PlayLevel(3, 0), "gameplay win builder_unlock single_chest powermeter roulette main ");
    EXPECT_EQ(PlayLevel(4, 3), "gameplay win builder_unlock nine_chest roulette main ");
    EXPECT_EQ(PlayLevel(6, 2), "gameplay win builder_unlock single_chest roulette item_store main ");
    EXPECT_EQ(PlayLevel(13, 2), "gameplay win builder_unlock single_chest powermeter roulette main ");
}

TEST_F(MirovaneFlowTest, ReturnsToMenuFromOtherScreens) {
    Preferences::SetInt("app.runs", 1);
    Start();
    TakePath();
    const auto shown = [&] { return Modules::UiKit::UiManager::Instance()->ScreenManager().IsAnyItemsShown(); };
    Graphics::SavePicture("build/pictures/flow_main.png");
    for (const char* transition : {"to_settings", "to_roulette", "to_shop"}) {
        Press(transition);
        Graphics::SavePicture(std::string("build/pictures/flow_") + transition + ".png");
        EXPECT_TRUE(shown());
        Press("close");
        EXPECT_EQ(Current(), "main");
        EXPECT_TRUE(shown());
    }
    Press("to_builder_free_look");  // there is no builder
    EXPECT_EQ(TakePath(), "settings main roulette main collection main builder_free_look main ");
    Press("to_gameplay");
    EXPECT_EQ(Current(), "gameplay");
}

TEST_F(MirovaneFlowTest, ResumesSuspendedState) {
    Preferences::SetInt("app.runs", 1);
    Start();
    // Adds a transition from the menu that suspends it instead of leaving it, then takes it. The
    // path is cleared in between, so it holds just what the visit caused.
    const auto visit = [&](const char* room) {
        FlowSequencer& flow = FlowSequencer::Instance();
        flow.GetState(State::Main)->MakeTransition(*flow.GetState(room)).SetAlias(room).SetShouldSuspendState(true);
        TakePath();
        flow.ExecuteTransition(room);
        Run(0.5);
    };
    visit(State::Settings);
    // Settings is a popup, so closing it resumes the menu without entering it again. Roulette
    // takes the menu's place, which is why main appears in the path there.
    Press("close");
    EXPECT_EQ(TakePath(), "settings ") << "the menu stayed open below the popup";
    EXPECT_EQ(Current(), State::Main);
    visit(State::Roulette);
    Press("close");
    EXPECT_EQ(TakePath(), "roulette main ") << "the menu is shown again";

    visit(State::Settings);
    // Going on to main by a transition differs from closing: the suspended menu is entered anew
    // rather than resumed.
    FlowSequencer::Instance().GetState(State::Settings)->GoesTo(*FlowSequencer::Instance().GetState(State::Main), "restart");
    FlowSequencer::Instance().ExecuteTransition("restart");
    EXPECT_EQ(TakePath(), "settings main ") << "starts again";
    EXPECT_EQ(Current(), State::Main);
}

TEST_F(MirovaneFlowTest, RatingPopupEndsOnlyItsOwnState) {
    Preferences::SetInt("app.runs", 1);
    Start();
    RateUsSettings::Instance().SetWasGameRateShown(false);
    for (const char* state : {State::RateUs, State::Roulette}) FlowSequencer::Instance().SetState(state, true, StateExitType::Rollback);
    UiManager::Instance()->PopupManager().HideCurrent();
    // The exit event arrives while roulette is current, so rate_us must not react to it, or
    // roulette would be closed in its place.
    RateUsPopup::OnExit().Raise();
    Run(0.5);
    EXPECT_EQ(Current(), State::Roulette);
    // One press goes back through rate_us to main, with no second button needed.
    Press("close");
    EXPECT_EQ(TakePath(), "loader rc main rate_us roulette rate_us main ");
    RateUsPopup::OnExit().Raise();
    EXPECT_EQ(Current(), State::Main) << "the state still listened";
}
