/*
 * Plays levels to check rules that span many systems: shots give the same outcome at different
 * frame rates, early presses aren't lost, the minigun's hint stays hidden after the win, and a
 * long sequence leaves nothing behind. The tests start a Play, steer it by its state, and read the
 * outcome from the services and events of the running game. Play resets the statics when it
 * starts, so whatever subscribes to those services must be created after it.
 */
#include "engine/audio/Audio.h"
#include "engine/scene/Scene.h"
#include "engine/tween/TweenNode.h"
#include "engine/ui/CanvasGroup.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/AbTestData.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/base/PlayerDataService.h"
#include "game/fair/FunFairController.h"
#include "game/grinding/GrindProgress.h"
#include "game/grinding/GrindingController.h"
#include "game/levels/LevelService.h"
#include "game/minigun/MinigunShotModeController.h"
#include "game/shop/ShopService.h"
#include "game/targets/TargetDef.h"
#include "game/ua/UaService.h"
#include "play/Play.h"

using namespace Mirovane;

/// Records which targets break.
class BrokenTargets final : public Object {
public:
    // Create it once a Play is running and before the shot, since earlier hits aren't reported
    // afterwards.
    BrokenTargets() {
        ServicesHub::Instance().GameEventService().ShootEvents().TargetDestroyed.Add(this, &BrokenTargets::OnTargetDestroyed);
    }
    std::vector<std::string> names;

private:
    void OnTargetDestroyed(const ShootGrindableHitInfo& info) { names.push_back(EnumName(info.TargetDef->TargetType())); }
};

class LevelsTest : public EngineTest {
protected:
    /// Otherwise, the next level would be played with newly won items.
    static void UnlockAllItems() {
        IShopService& shop = ServicesHub::Instance().ShopService();
        // The loop goes over a copy of the list, so unlocking can't disturb the iteration. Targets
        // are left out.
        for (const ShopItemPtr& item : std::vector<ShopItemPtr>(shop.AllItems()))
            if (item->InventoryItem.ItemType() != InventoryItemType::Target) shop.TryUnlockItem(item->InventoryItem, false);
        shop.ResetNewItems();
    }
};

TEST_F(LevelsTest, ShotsBreakSameTargetsAtAnyFrameRateAndSpeed) {
    std::vector<std::vector<std::string>> first;
    // The run at 60 frames must stay first, because it records the names that the other runs are
    // compared with. The last one changes the speed of the shot as well as the frame rate.
    for (const auto& [rate, speed] : {std::pair(60, 1.0f), {20, 1.0f}, {144, 1.0f}, {30, 20.0f}}) {
        Play game({.frame = 1.0 / rate});
        UnlockAllItems();
        if (rate == 60) game.StartFilmstrip();
        for (size_t level = 0; level < 5; ++level) {
            SCOPED_TRACE(fmt::format("level {} at {} frames a second", level + 1, rate));
            ASSERT_TRUE(game.WaitForGrinding());
            EXPECT_EQ(ServicesHub::Instance().PlayerDataService().CurrentLevel(), static_cast<int>(level + 1));
            GetAbTestData().cannonShotSpeedMultiplier = speed;
            // A new recorder for each level keeps the names of one level apart from those of the
            // next.
            BrokenTargets broken;
            game.GrindTo(46);
            game.Shoot();
            game.NextLevel();
            // Stored before the comparison, so that first[level] exists in this run too, where
            // it's compared with itself.
            if (rate == 60) first.push_back(broken.names);
            EXPECT_EQ(broken.names, first[level]);
            if (rate == 60 && level == 0) game.SaveFilmstrip("level");
        }
    }
}

/// Only remote level sequences contain such levels.
TEST_F(LevelsTest, ShotAlongTheRightCurveBreaksTheWholeRow) {
    Play game({.level = 6});
    ASSERT_TRUE(game.WaitForGrinding());
    LevelsImpl& levels = dynamic_cast<UaServiceImpl&>(ServicesHub::Instance().UaService()).Levels();
    const auto curve =
        std::ranges::find_if(levels.levels, [](const auto& each) { return each.first.LevelType() == LevelType::ShotCurves; });
    // The combo takes a position in the list: if the third level is the first of this type, the
    // value is 2.
    levels.levelInfoTumblerCombo.Set(true, static_cast<int>(curve - levels.levels.begin()));
    game.Run(1);
    ASSERT_EQ(ServicesHub::Instance().LevelService().ActiveLevel()->LevelInfo().LevelType(), LevelType::ShotCurves);
    BrokenTargets broken;
    game.PlayLevel();
    EXPECT_EQ(broken.names.size(), 12u);
}

TEST_F(LevelsTest, EarlyPressCountsOnceInputIsAccepted) {
    const auto isCutting = [] {
        const LevelController* level = ServicesHub::Instance().LevelService().ActiveLevel();
        // Both the level and its object may still be missing while the game loads, which counts as
        // not cutting yet.
        const GrindableRoot* grindable = level ? level->GrindingController()->ActiveGrindable() : nullptr;
        return grindable && GrindableRootExtension::GetProgress(*grindable)->CorrectProgress() > 0.2f;
    };
    for (const int level : {1, 10}) {  // behind the loading screen, and behind the boss's introduction
        SCOPED_TRACE(level);
        Play game({.level = level});
        game.WaitForGrinding();
        // The button is held from here on and not pressed again, so the game has to remember a
        // press that came too early.
        game.Press(Middle);
        EXPECT_TRUE(game.RunUntil(isCutting, 8));
    }
    Play minigun({.level = 6});
    minigun.GrindTo(46);
    minigun.RunUntil([] { return Play::State() == GameStateType::ShootingGallery; });
    minigun.Press(Middle);
    EXPECT_TRUE(minigun.RunUntil([] { return Play::State() == GameStateType::Result; }));
}

TEST_F(LevelsTest, MinigunHintStaysAwayAfterTheLastTarget) {
    Play game({.level = 6});
    game.Grind();
    ASSERT_TRUE(game.RunUntil([] { return Play::Find("Gui_Screens_ShootingGalleryMinigun/Hold"); }));
    const Ref<CanvasGroup> hint = Play::Find("Gui_Screens_ShootingGalleryMinigun/Hold")->GetComponent<CanvasGroup>();
    const MinigunShotModeController* mode = ServicesHub::Instance().LevelService().ActiveLevel()->MinigunShotModeController();
    // Counted by the mode itself, so the loop below ends with the shot that wins, or after 60
    // taps.
    const auto isWon = [&] { return mode->TargetsDestroyed() >= mode->TargetsNeedDestroy(); };
    for (int shot = 0; shot < 60 && !isWon(); ++shot) {
        game.Tap(Middle);  // the button is up again before the shot arrives
        game.RunUntil(isWon, 2);
    }
    ASSERT_TRUE(isWon());
    game.Run(0.1);
    // The hint may be gone by now, which also counts as staying away, so it's checked before its
    // alpha. The 0.1 seconds above let it disappear first.
    EXPECT_FALSE(game.RunUntil([&] { return hint && hint->alpha > 0; }, 5));
}

TEST_F(LevelsTest, WholeSequenceDoesNotLeak) {
    struct Counts {
        size_t objects, components;
        int tweens, sounds;
    };
    std::vector<Counts> counts;
    Play game({.frame = 1.0 / 30});
    for (int level = 1; level <= 32 && !HasFailure(); ++level) {
        SCOPED_TRACE(level);
        game.PlayLevel();
        game.NextLevel();
        // Of the 32 levels, two are measured, so counts[0] belongs to level 4 and counts[1] to
        // level 32. A failure ends the loop early and leaves fewer entries.
        if (level != 4 && level != 32) continue;  // after level 4, everything has been loaded once
        ServicesHub::Instance().LevelService().DisposeActiveLevel();
        for (const auto* fair : Scene::FindComponents<FunFair::FunFairController>(true)) Destroy(&fair->Owner());  // may grow
        // Objects, tweens and sounds that are about to end get two seconds to do so; counted at
        // once, they would look like leaks.
        game.Run(2);
        counts.push_back({Scene::ObjectCount(), Scene::ComponentCount(), TweenList::Count(), Audio::LiveCount()});
        // The active level was disposed of for the count, so the game has to begin one again
        // before the loop goes on.
        GameManager::Instance()->RequestGameState(GameStateType::Reset);
        game.Run(1);
    }
    ASSERT_EQ(counts.size(), 2u);
    EXPECT_EQ(counts[0].objects, counts[1].objects);
    EXPECT_EQ(counts[0].components, counts[1].components);
    EXPECT_EQ(counts[0].tweens, counts[1].tweens);
    EXPECT_EQ(counts[0].sounds, counts[1].sounds);
}
