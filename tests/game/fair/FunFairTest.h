/*
 * Base for tests that play in the fun fair: it boots the game, removes the level and offers short
 * access to the fair's services, events and park. BuildAllBefore and GiveHammers prepare the
 * progress that makes a show due, and Touch stands in for the player's finger while the show runs.
 * The accessors go through Hub(), so they are for use after the game has booted.
 */
#pragma once
#include "engine/animation/Animator.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "game/BootedGameTest.h"
#include "game/DataHub.h"
#include "game/base/CurrencyService.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/fair/FunFairController.h"
#include "game/fair/FunFairDecorService.h"
#include "game/fair/FunFairUnlockService.h"
#include "game/fair/FunFairVisualService.h"
#include "game/fair/TrophiesService.h"
#include "meta/ItemGroup.h"

/// Opens the fun fair after a level.
class FunFairTest : public BootedGameTest {
protected:
    /// Boots the game and disposes of the level, as if it had just been completed.
    void BootAtLevelEnd(int level = 1) {
        // Chosen before the boot, so that the game starts in this level.
        SetLevel(level);
        Boot();
        Hub().LevelService().DisposeActiveLevel();
        RunFrames(1);
    }
    static Hc::Services::IFunFairVisualService& Fair() { return Hub().FunFairVisualService(); }
    static Hc::Services::IFunFairUnlockService& Unlocks() { return Hub().FunFairUnlockService(); }
    static Mirovane::Services::Events::FunFairEvents& Events() { return Hub().GameEventService().FunFairEvents(); }
    // Returns null until the park has been created. Inactive parks are found too, because hiding
    // the fair only deactivates it.
    static Mirovane::FunFair::FunFairController* Park() {
        const auto parks = Engine::Scene::FindComponents<Mirovane::FunFair::FunFairController>(true);
        return parks.empty() ? nullptr : parks.front();
    }

    static void GiveHammers(int amount) { Hub().CurrencyService().EarnHammers(amount); }
    // Unlocks items in their fixed order, with variant 01 and without needing hammers, and stops
    // in front of the given one. An id that is not in the order unlocks the whole list.
    static void BuildAllBefore(const std::string& itemId) {
        for (const auto& item : Mirovane::Data::DataHub::Instance().FunFair()->ItemsUnlockOrder()) {
            if (item.Id() == itemId) return;
            Unlocks().UnlockItem(item.Id(), "01");
        }
    }
    /// Presses the continue button, or selects and then builds the item on offer.
    static void Touch() {
        // May be called at any moment of a show: a panel that is missing, hidden or still without
        // cards is passed over.
        for (const char* path : {"Gui_Common_NewTrophyUnlockPanel", "Gui_Screens_FunFair"}) {
            Engine::SceneObject* panel = Engine::Scene::Find(path);
            if (!panel) continue;
            if (auto* next = panel->GetTransform().Find("Continue"); next && next->Owner().IsActiveInHierarchy())
                next->GetComponent<Engine::Button>()->Press();
            auto* cells = panel->GetTransform().Find("UnlockPanel/Cells");
            if (!cells || !cells->Owner().IsActiveInHierarchy() || cells->ChildCount() == 0) continue;
            // Child 1 is the second card, so items built through Touch get variant 02. The first
            // touch finds it unselected and presses the card; the next one finds it selected and
            // presses its button.
            const bool isChosen = cells->Child(1)->GetComponent<Engine::Animator>()->GetBool("IsSelected");
            cells->Child(1)->Find(isChosen ? "Action/Button" : "Card")->GetComponent<Engine::Button>()->Press();
        }
    }
};
