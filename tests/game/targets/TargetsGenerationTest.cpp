/*
 * Checks which targets the factories create for the level types, where they stand and how a row
 * depends on what the player has unlocked or earned. A typical test starts a level, creates a row
 * and compares its types, places or health. Choices that involve chance are tested by creating
 * dozens of rows and counting. Saved settings and replaced content are written before Start, while
 * unlocks and earned keys are recorded before the row they should affect.
 */
#include "engine/ui/Label.h"
#include "engine/ui/SceneLabel.h"
#include "game/DataHub.h"
#include "game/base/TargetTypeExtension.h"
#include "game/base/TimeService.h"
#include "game/boss/BossModeTargetsFactory.h"
#include "game/levels/MinigunLevelAssetData.h"
#include "game/minigun/MinigunShotModeController.h"
#include "game/minigun/MinigunTargetsFactory.h"
#include "game/minigun/MinigunTargetsMoveController.h"
#include "game/targets/MortarTargetsFactory.h"
#include "game/targets/StraightLineTargetsFactory.h"
#include "game/targets/TargetsData.h"
#include "game/targets/TargetsTest.h"

class TargetsGenerationTest : public TargetsTest {
protected:
    static size_t Count(const std::vector<TargetType>& types, TargetType type) {
        return static_cast<size_t>(std::ranges::count(types, type));
    }
};

TEST_F(TargetsGenerationTest, CreatesRowWithKeyBoxAtItsEnd) {
    const LevelController& level = Start(LevelType::Default);
    const auto info = Create<StraightLineTargetsFactory>();
    // Stops the test here, since the loop and the checks of the last target rely on all twelve.
    ASSERT_EQ(info->Targets().size(), 12u);
    LevelAnchors& anchors = *LevelControllerExtension::GetAnchors(level);
    const Vector3 start = anchors.StartCannonPhysicsRoot()->Position();
    float health = 0;
    for (int i = 0; i < 12; ++i) {
        const TargetDef& target = *info->GetTargetById(i);
        // The row runs away from the cannon in steps of 6: the first target is at z = -11, the
        // last at -5 - 72 = -77.
        EXPECT_TRUE(Approximately(target.GetTransform().Position(), {0, 0, -5 - 6 * (i + 1)})) << i;
        // Forward has a length of 1, so these two limits mean that the target faces along -z.
        EXPECT_GT(target.GetTransform().Forward().z, -1.01f);
        EXPECT_LT(target.GetTransform().Forward().z, -0.99f);
        // The last three of the twelve, 9 to 11, are finish targets.
        EXPECT_EQ(target.IsFinish(), i >= 9) << i;
        EXPECT_NEAR(target.DistanceFromStart(), glm::distance(start, target.GetTransform().Position()), 0.001f);
        // Labels run from 5 ft to 60 ft and don't follow the 6 units between targets.
        EXPECT_EQ(target.GetComponentInChildren<SceneLabel>()->text, std::to_string(5 * (i + 1)) + " ft");
        EXPECT_TRUE(target.GetTransform().IsChildOf(anchors.TargetsRoot()));
        health += target.Health();
    }
    // An index past the end gives null.
    EXPECT_FALSE(info->GetTargetById(12));
    // Health is shared out so that the whole row adds up to 1. The key box has none, which leaves
    // it all to the other eleven.
    EXPECT_NEAR(health, 1, 0.0001f);
    EXPECT_EQ(info->Targets().back()->TargetType(), TargetType::Surprise_KeyBox);
    EXPECT_EQ(info->Targets().back()->Health(), 0);

    // One key per level.
    hub.PlayerDataService().WriteKeyEarnLatestLevel();
    EXPECT_EQ(Count(TypesOf(*Create<StraightLineTargetsFactory>()), TargetType::Surprise_KeyBox), 0u);
}

TEST_F(TargetsGenerationTest, NewPlayersGetDefaultTargets) {
    Start(LevelType::Default);
    std::map<TargetType, int> first, later;
    // The targets are drawn at random; 60 rows are enough for each possible type to turn up.
    for (int i = 0; i < 60; ++i) {
        const std::vector<TargetType> types = TypesOf(*Create<StraightLineTargetsFactory>());
        ++first[types[0]];
        // Leaves out the first target, counted separately, and the last, which is the key box: of
        // twelve, k covers 1 to 10.
        for (size_t k = 1; k + 1 < types.size(); ++k) ++later[types[k]];
    }
    const std::vector<TargetType> pool = TargetTypesPoolFactory(hub.ShopService()).GetUnlockedTargetTypes();
    const size_t count = Data::DataHub::Instance().Targets()->TargetsUnlockedByDefault().size();
    EXPECT_EQ(pool.size(), count);
    EXPECT_FALSE(hub.ShopService().HasNewItems(InventoryItemType::Target));
    // The last type of the pool never opens a row, though it does appear further on.
    EXPECT_EQ(first.size(), count - 1);
    EXPECT_FALSE(first.contains(pool.back()));
    EXPECT_EQ(later.size(), count);
}

TEST_F(TargetsGenerationTest, DefaultTargetsOfNewVersionsAreUnlockedForAll) {
    // Stands for a save that lists only a few items. It has to be in place before the level
    // starts, and the defaults must be added to what it names.
    hub.PrefsService().SetString("inventory_items", R"(["1_1","2_8","3_1","4_12"])");
    Start(LevelType::Default);
    const std::vector<TargetType> pool = TargetTypesPoolFactory(hub.ShopService()).GetUnlockedTargetTypes();
    EXPECT_THAT(pool, testing::IsSupersetOf(Data::DataHub::Instance().Targets()->TargetsUnlockedByDefault()));
}

TEST_F(TargetsGenerationTest, WeightsDetermineNextTarget) {
    // A row of zeros repeats the source; a percentage is relative to the sum of the row's other weights.
    WriteContent("Data/Targets/Data_Targets.json", R"({ "class": "Mirovane.Data.TargetsData", "targetsGenerationWeightsText": "Table",
        "targetsUnlockedByDefault": ["Common_IceBox_M", "Common_Vase_Red", "Common_WC"] })");
    // After a vase, the ice box weighs 1 and the WC 100% of that, so both are equally likely.
    // After a WC only a vase can follow, and the ice box, with its row of zeros, is followed by
    // itself to the end of the row.
    WriteContent("Table.csv",
                 "s,Common_IceBox_M,Common_Vase_Red,Common_WC\nCommon_IceBox_M,0,0,0\nCommon_Vase_Red,1,0,100%\nCommon_WC,0,1,0\n");
    Start(LevelType::Default);
    // With the key already earned, no key box takes the last place, so the table applies to each
    // step of the row.
    hub.PlayerDataService().WriteKeyEarnLatestLevel();
    int toBox = 0, toWc = 0;
    for (int i = 0; i < 80; ++i) {
        const std::vector<TargetType> types = TypesOf(*Create<StraightLineTargetsFactory>());
        for (size_t k = 1; k < types.size(); ++k) {
            const TargetType source = types[k - 1];
            if (source == TargetType::Common_Vase_Red) {
                EXPECT_NE(types[k], source);
                ++(types[k] == TargetType::Common_WC ? toWc : toBox);
            } else {
                EXPECT_EQ(types[k], source == TargetType::Common_WC ? TargetType::Common_Vase_Red : source);
            }
        }
    }
    EXPECT_GT(toWc, 20);  // even odds
    // A row can enter the ice box only once, since it never leaves it again, so this count is at
    // most 80.
    EXPECT_GT(toBox, 20);
}

TEST_F(TargetsGenerationTest, PlacesKeyAtConfiguredIndexBehindEasyTarget) {
    Start(LevelType::Default);
    // An index beyond the row is limited to its last place: 99 becomes 11. The first pair is
    // spelled out to give the list its element type.
    for (const auto& [configured, index] : {std::pair(0, 0), {4, 4}, {99, 11}}) {
        abTestData->keyTargetIndex = configured;
        const auto info = Create<StraightLineTargetsFactory>();
        const std::vector<TargetType> types = TypesOf(*info);
        EXPECT_EQ(types[static_cast<size_t>(index)], TargetType::Surprise_Key) << configured;
        // The key takes the place of the key box, so a row never offers both.
        EXPECT_EQ(Count(types, TargetType::Surprise_Key) + Count(types, TargetType::Surprise_KeyBox), 1u);
        EXPECT_EQ(info->Targets()[static_cast<size_t>(index)]->KeysReward(), 1);
        // Nothing stands before the first target, and 0 - 1 would wrap round to a huge index.
        if (index == 0) continue;
        const TargetType before = types[static_cast<size_t>(index) - 1];
        EXPECT_TRUE(before == TargetType::Common_Vase_Red || before == TargetType::Common_Target_M) << EnumName(before);
    }
}

TEST_F(TargetsGenerationTest, NextRowContainsNewlyUnlockedTarget) {
    Start(LevelType::Default);
    Create<StraightLineTargetsFactory>();  // listens for unlocks from now on
    hub.ShopService().TryUnlockItem(TargetType::Common_Llama, false);

    Start(LevelType::Bonus);  // bonus levels only have their own targets
    // The bonus row must neither show the new target nor use up its turn: the default row below
    // still has to contain it.
    EXPECT_EQ(Count(TypesOf(*Create<StraightLineTargetsFactory>()), TargetType::Common_Llama), 0u);

    Start(LevelType::Default);
    const std::vector<TargetType> types = TypesOf(*Create<StraightLineTargetsFactory>());
    EXPECT_GE(Count(types, TargetType::Common_Llama), 1u);
    EXPECT_NE(types.back(), TargetType::Common_Llama);
}

TEST_F(TargetsGenerationTest, MortarLevelHasOneTargetPerAnchor) {
    const auto& anchors = LevelControllerExtension::GetAnchors(Start(LevelType::Mortar))->TargetsAnchors();
    const auto info = Create<MortarTargetsFactory>();
    // The comparison includes the order, so the targets follow the order of their set, and each
    // stands at the anchor with its own index.
    EXPECT_EQ(TypesOf(*info), TargetTypeExtension::GetTypesBySet(TargetTypeSet::Isles));
    for (const auto& target : info->Targets()) {
        EXPECT_EQ(target->Health(), 0);
        EXPECT_EQ(target->IsFinish(), target->Index() == 5);
        EXPECT_TRUE(Approximately(target->GetTransform().Position(), anchors[static_cast<size_t>(target->Index())]->Position()));
    }
}

TEST_F(TargetsGenerationTest, MinigunLevelNeedsNoMoreHitsThanTargets) {
    // Only two targets appear, so a level that asked for more hits could not be completed. The
    // file must exist before Start reads it.
    WriteContent("Data/Levels/Minigun/Data_Levels_Minigun_01.json", R"({ "class": "Mirovane.Data.MinigunLevelAssetData",
        "commonLevelData": { "environmentType": "MinigunKitchen" }, "grindableType": "KitchenSausage", "minigunTargetsSpawn": 2 })");
    EXPECT_EQ(Start(LevelType::Minigun).MinigunShotModeController()->TargetsNeedDestroy(), 2);
}

TEST_F(TargetsGenerationTest, MinigunTargetsMoveInLoop) {
    LevelController& level = Start(LevelType::Minigun);
    auto* belt = SceneObject::Create("Belt")->AddComponent<MinigunTargetsMoveController>();
    MinigunTargetsFactory factory(hub.LevelService(), hub.ShopService(), hub.AssetServices(), *belt, 20);
    const auto info = factory.CreateTargets();
    std::vector<float> positions;
    // Keeps the order of the target list, so positions[4] is the broken target until the list is
    // changed or sorted.
    const auto updatePositions = [&] {
        positions.clear();
        for (const auto& target : info->Targets()) positions.push_back(target->GetTransform().LocalPosition().x);
    };
    updatePositions();
    // A cast to a reference throws if the level has other data, so no null check is needed.
    const float step = dynamic_cast<Data::MinigunLevelAssetData&>(*level.LevelInfo().LevelData()).StepBetweenTargets();
    // From -10 to 9 steps makes 20 places, one step apart.
    EXPECT_FLOAT_EQ(positions.front(), -10 * step);
    EXPECT_FLOAT_EQ(positions.back(), 9 * step);
    for (const auto& target : info->Targets()) {
        EXPECT_EQ(target->Health(), 1);
        EXPECT_EQ(TargetTypeExtension::GetTypeSet(target->TargetType()), TargetTypeSet::Kitchen);
        EXPECT_EQ(target->GetTransform().LocalPosition().z, 20);
    }

    level.Owner().SetActive(false);  // only the belt keeps running
    TargetDef& broken = *info->Targets()[4];
    // Broken before the belt has moved, so the loop below can check that it stays behind while the
    // others travel on.
    broken.DecreaseHealth(1);
    // Tries both directions, the second much faster and starting from where the first one ended.
    for (const float speed : {7.0f, -30.0f}) {
        static_cast<UaServiceImpl&>(hub.UaService()).Levels().speedMinigunTargetsSlider.Set(true, speed);
        updatePositions();
        const std::vector<float> before = positions;
        Run(12);
        updatePositions();
        EXPECT_EQ(positions[4], before[4]);
        // Only after the broken target has been compared may it be removed. Target 0 keeps its
        // index, but sorting ends the link between index and target, so it comes after that check.
        positions.erase(positions.begin() + 4);
        EXPECT_NE(positions[0], before[0]);
        std::ranges::sort(positions);
        // After 12 seconds in one direction, targets must have come back in at the other end
        // instead of drifting out of this range.
        EXPECT_GE(positions.front(), -11.2f * step);
        EXPECT_LE(positions.back(), 11.2f * step);
        // Evenly spaced, except for the broken target's gap and the movement of one frame.
        int gaps = 0;
        for (size_t i = 1; i < positions.size(); ++i) {
            const float gap = positions[i] - positions[i - 1];
            // Without the broken target, its neighbours are about two steps apart; the 1 allows
            // for movement. Any other gap must be close to one step.
            if (gap > 2 * step - 1) ++gaps;
            else EXPECT_NEAR(gap, step, 0.6f) << i;
        }
        // There may be no wide gap at all, when the missing place is at an end of the sorted row.
        EXPECT_LE(gaps, 1);
    }
}

TEST_F(TargetsGenerationTest, BossIsOnlyTargetAtEndOfRange) {
    const LevelController& level = Start(LevelType::Default);
    auto* data = dynamic_cast<Data::IBossLevelData*>(Data::DataHub::Instance().Levels()->Get(LevelType::Boss, 0));
    // Combines boss data with the anchors of a default level, which put the boss at z = -45.
    BossModeTargetsFactory factory(hub.AssetServices().Target(), *data, *LevelControllerExtension::GetAnchors(level));
    const auto info = factory.CreateTargets();
    ASSERT_EQ(info->Targets().size(), 1u);
    const TargetDef& boss = *info->Targets()[0];
    EXPECT_EQ(boss.TargetType(), TargetType::Boss_Phone);
    EXPECT_EQ(boss.Health(), data->GetBossHealth());
    EXPECT_TRUE(boss.IsFinish());
    EXPECT_TRUE(Approximately(boss.GetTransform().Position(), {0, 0, -45}));
}
