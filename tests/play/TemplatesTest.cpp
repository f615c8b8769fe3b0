#include <map>

#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "framework/Services.h"
#include "framework/abstraction/IStatisticsManager.h"
#include "play/Play.h"
#include "uikit/UiManager.h"
#include "uikit/flow/FlowKitBuilder.h"
#include "uikit/flow/FlowSequencer.h"
#include "uikit/showcase/TemplatesShowcase.h"

using namespace Engine;
using namespace Modules::UiKit;
namespace General = Modules::General;
using FlowKit::FlowSequencer;
using FlowKit::State;
using testing::ElementsAre;

/// The ready-made meta game, as ./play --scene Templates opens it.
class TemplatesTest : public EngineTest {
protected:
    static std::string Current() {
        const auto* state = FlowSequencer::Instance().CurrentState();
        return state ? state->StateAlias : "";
    }
    static General::IStatisticsManager& Statistics() { return *General::Services::StatisticsManager(); }

    void Start() {
        Scene::FindComponents<Showcase::TemplatesShowcase>().front()->Happened.Add([this](const std::string& what) { log.push_back(what); });
        ASSERT_TRUE(game.RunUntil([] { return Current() == State::Game; })) << Current();
        game.Run(1);
    }

    /// Whatever a player would press in the room that is open, popups first; false when there is nothing.
    bool PressOn() {
        static const char* ways[] = {"Templates_Tickets/Front/Get/ButtonGet", "Templates_NewItem/Close/CloseButton", "Templates_Unlock/Continue",
                                     "Gui_Popups_RateUs/Panel/Close", "Templates_Level/Target", "Templates_Result/Builder",
                                     "Templates_Result/Coins/Video/Button", "Templates_Result/Coins/Video/Next", "Templates_Result/Coins/Video/Free",
                                     "Templates_Result/StarButtons/Continue", "Templates_Result/StarButtons/Video/Button",
                                     "Templates_Result/StarButtons/Video/Next", "Templates_SingleChest/GuiSingleChest/Buttons/Claim",
                                     "Templates_SingleChest/GuiSingleChest/Buttons/Reward/Free", "Templates_SingleChest/GuiSingleChest/Buttons/Reward/Button",
                                     "Templates_SingleChest/GuiSingleChest/Buttons/Reward/Next", "Templates_Chests/Reward/Get",
                                     "Templates_PowerMeter/FreeHit", "Templates_PowerMeter/SuperHit/Button", "Templates_PowerMeter/MegaHit/Button",
                                     "Templates_Roulette/FreeSpinButton", "Templates_Shop/Continue/ContinueButton", "Templates_Builder/Continue",
                                     "Gui_Common_NewTrophyUnlockPanel/Continue", "TrophyPanel/Continue"};
        for (const char* way : ways)
            if (const SceneObject* object = Play::Find(way); object && object->IsActiveInHierarchy() && game.TapObject(object)) return true;
        return PressCards();
    }
    /// Chests, offers and looks, which come as copies.
    bool PressCards() {
        for (Button* button : Scene::FindComponents<Button>()) {
            const std::string& name = button->Owner().Name();
            const bool isChest = name == "Chest" && Statistics().CurrentKeysCount() > 0;
            const bool isOffer = name == "CommonButton" || (name == "Card" && Play::Find("Templates_Builder/UnlockPanel"));
            if ((isChest || isOffer) && button->IsInteractable() && Play::PlaceOf(button->Owner()) && pressed.insert(button).second)
                return game.TapObject(&button->Owner());
        }
        for (Button* button : Scene::FindComponents<Button>())
            if (button->GetComponentInParent<Showcase::TemplatesShowcase>() == nullptr && button->Owner().Name() == "Button" &&
                button->Owner().IsActiveInHierarchy() && button->IsInteractable() && game.TapObject(&button->Owner()))
                return true;
        for (const char* close : {"Templates_Roulette/Close", "Templates_Chests/AskPanel/RewardVideoButton/NoThanks", "Templates_Shop/ButtonClose"})
            if (game.TapObject(close)) return true;
        return false;
    }

    std::vector<std::string> TakeLog() { return std::exchange(log, {}); }

    Play game{{.scene = "Scenes/Templates"}};
    std::vector<std::string> log;
    std::set<Button*> pressed;
};

TEST_F(TemplatesTest, EveryRoomIsSeen) {
    Start();
    game.SavePicture("templates_level");
    Statistics().SetSoftCurrency(200);
    Statistics().SetCurrentKeysCount(3);
    for (const char* room : {State::Main, State::ResultWin, State::SingleChest, State::NineChest, State::Roulette, State::PowerMeter,
                             State::ItemStore, State::Collection, State::BuilderFreeLook}) {
        FlowSequencer::Instance().SetState(room);
        game.Run(3);
        EXPECT_EQ(Current(), room);
        game.SavePicture(std::string("templates_") + room);
    }
}

TEST_F(TemplatesTest, OnePlaysAWholeEveningOfIt) {
    Start();
    for (int level = 0; level < 4; ++level) {
        if (Current() == State::Main) {
            EXPECT_TRUE(game.TapObject("Templates_Menu/Start"));
            game.Run(0.5);
        }
        int idle = 0;
        for (int press = 0; press < 120 && Current() != State::Main && idle < 60; ++press) {
            idle = PressOn() ? 0 : idle + 1;
            game.Run(0.4);
        }
        ASSERT_EQ(Current(), State::Main) << ::testing::PrintToString(TakeLog());

        game.Run(1);
    }
}
