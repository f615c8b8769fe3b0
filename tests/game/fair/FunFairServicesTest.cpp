/*
 * Tests the services behind the fun fair without playing its shows: the order and price of items,
 * locations, trophies, header texts, and decorations won piece by piece. They work on saved
 * progress, which the tests partly write themselves and then read back through the services. Tests
 * that need a level or the park boot the game first; the others use the services directly. One
 * test damages content files before booting to see that the mistakes are named.
 */
#include "engine/base/Text.h"
#include "engine/store/Files.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/base/TrophyTypeExtension.h"
#include "game/fair/FunFairTest.h"
#include "game/fair/NewTrophyScreen.h"

using namespace Mirovane;
using Modules::General::CustomPrefStore;
using Modules::Meta::DecorObjectStatus;

class FunFairServicesTest : public FunFairTest {};

TEST_F(FunFairServicesTest, UnlocksItemsInOrderForTheirPrice) {
    const auto& order = Data::DataHub::Instance().FunFair()->ItemsUnlockOrder();
    for (const Data::ItemData& item : order) {
        EXPECT_EQ(Unlocks().GetNextUnlockHammersPrice(), item.PriceHammers());
        // Writing the balance directly gives each round an exact start, whatever the last one
        // left. At one hammer less than the price nothing is offered, although the price itself is
        // still reported; at the exact price the item is.
        CustomPrefStore::SetInt("hammers_amount", item.PriceHammers() - 1);
        EXPECT_EQ(Unlocks().GetNextUnlockItemData(), nullptr);
        GiveHammers(1);
        EXPECT_EQ(Unlocks().GetNextUnlockItemData(), &item);
        // Both variants are stored. The query goes by the order of the variant list, not by the
        // order of unlocking, so 02 wins although 03 came first.
        Unlocks().UnlockItem(item.Id(), "03");
        Unlocks().UnlockItem(item.Id(), "02");
        EXPECT_EQ(Unlocks().GetUnlockedVariantId(item.Id()), "02") << "the first variant in the list counts";
    }
    // -1 stands for a price when nothing is left to unlock.
    EXPECT_EQ(Unlocks().GetNextUnlockHammersPrice(), -1);
    EXPECT_EQ(Unlocks().GetNextUnlockItemData(), nullptr);
    EXPECT_THROW(Unlocks().GetUnlockedVariantId("Nothing"), InvalidOperationError);
}

TEST_F(FunFairServicesTest, UnlocksOnlyKnownLocations) {
    EXPECT_TRUE(Unlocks().IsLocationUnlocked("Entrance"));
    for (const char* id : {"Horror", "KitchenBonus", "Nowhere"}) {
        EXPECT_FALSE(Unlocks().IsLocationUnlocked(id)) << id;
        Unlocks().UnlockLocation(id);
        // Unlocking an unknown id neither throws nor leaves a trace: Nowhere stays locked, while
        // the two real locations open.
        EXPECT_EQ(Unlocks().IsLocationUnlocked(id), std::string(id) != "Nowhere") << id;
    }
}

TEST_F(FunFairServicesTest, GivesTrophiesUntilBestOneIsOnShelf) {
    // Jumps to the first level with the given environment, restarts there and asks for its trophy.
    // The search has no upper bound, so some level must have that environment. It uses Hub(), so
    // it may only be called after Boot().
    const auto receivesTrophyAfter = [&](EnvironmentType environment) {
        int level = 1;
        while (Hub().LevelService().LevelGroups().GetLevelInfo(level).LevelData()->CommonLevelData().GetEnvironmentType() != environment)
            ++level;
        SetLevel(level);
        LevelServiceExtension::Restart(Hub().LevelService());
        return TrophiesServiceExtension::TryReceiveTrophy(Hub().Trophies(), *Level());
    };
    Boot();
    EXPECT_TRUE(receivesTrophyAfter(EnvironmentType::BonusIsles));
    EXPECT_TRUE(receivesTrophyAfter(EnvironmentType::BonusPirates));
    EXPECT_TRUE(receivesTrophyAfter(EnvironmentType::MinigunKitchen));
    EXPECT_EQ(Hub().Trophies().GetLevelTrophy(TrophyType::Bonus_Pirates), 2) << "the first two have the same trophy";
    // Two more raise the level from 2 to 3 and then leave it there. The last one still counts as
    // received, because level 3 is not on the shelf yet.
    for (int i = 0; i < 2; ++i) EXPECT_TRUE(receivesTrophyAfter(EnvironmentType::BonusIsles));
    EXPECT_EQ(Hub().Trophies().GetLevelTrophy(TrophyType::Bonus_Pirates), 3) << "the fair has no fourth one to show";
    // Once the shelf shows level 3 too, there is nothing more to receive.
    Hub().Trophies().EqualizeLevelTrophy(TrophyType::Bonus_Pirates);
    EXPECT_FALSE(receivesTrophyAfter(EnvironmentType::BonusIsles));
}

TEST_F(FunFairServicesTest, HeaderDistinguishesNewTrophiesFromUpgrades) {
    for (const TrophyType type : TrophyTypeExtension::AllTypesExceptNone()) {
        // Relies on the order of the enum: bonus types stand before Boss_Phone, boss types from
        // there on.
        const bool isBoss = static_cast<int>(type) >= static_cast<int>(TrophyType::Boss_Phone);
        EXPECT_EQ(NewTrophyScreen::GetHeaderText(type, 1), isBoss ? "BOSS TROPHY" : "BONUS TROPHY");
        // Only level 1 counts as new; even level 0 gets the upgrade text.
        for (const int level : {0, 2, 3}) EXPECT_EQ(NewTrophyScreen::GetHeaderText(type, level), "TROPHY UPGRADE");
    }
    EXPECT_THROW(NewTrophyScreen::GetHeaderText(TrophyType::None, 1), InvalidOperationError);
}

TEST_F(FunFairServicesTest, NamesMistakesInPark) {
    // Writes a changed copy of a content file, in which each occurrence of the name is replaced.
    // This has to happen before the boot, or the unchanged data may already be loaded.
    const auto replace = [this](const std::string& path, const char* name, const char* mistake) {
        WriteContent(path + ".json", ReplaceAll(Files::ReadText(*Resources::FindFile(path)).value(), name, mistake));
    };
    replace("Data/FunFair/Data_FunFair", "Balloons", "Ballons");
    // Names must differ by more than their case: the entrance also has a Lamp1, and decorations
    // are saved under lowercase keys such as entrance_decor_lamp1.
    replace("Prefabs/FunFair/FunFair_Main", "Bench1", "lamp1");
    BootAtLevelEnd();
    GiveHammers(6);
    ExpectLog("Entrance: Benches/lamp1 needs another name");
    // The misspelled id is reported from both sides: the park's item has no data, and the data's
    // item has no place in the park.
    ExpectLog("There is not exactly one item with the id Balloons");
    ExpectLog("The park has no item Ballons");
    // An item that the park lacks must not throw here; the show just does not start.
    EXPECT_FALSE(Fair().TryShowUnlock());
}

TEST_F(FunFairServicesTest, DecorationsUnlockPieceByPiece) {
    BootAtLevelEnd();
    IFunFairDecorService& decor = Hub().FunFairDecor();
    Fair().StartFreeLook();
    EXPECT_FALSE(decor.IsNewObjects()) << "the player is already looking at them";
    DecorObject& lamps = *Park()->GetTransform().Find("Entrance/Decor/Lamps")->GetComponent<DecorObject>();
    std::vector<std::string> rewards;
    Hub().GameEventService().FunFairDecorEvents().RewardedVideoSucceeded.Add(
        &lamps, [&](const FunFairDecorEvents::RewardedVideoSucceededInfo& info) { rewards.push_back(info.adPlacement + info.rewardName); });
    // There are three lamps, so the fourth call must not report another reward. The text passed in
    // comes back as the ad placement, in front of the reward's name.
    for (int i = 0; i < 4; ++i) lamps.OpenItem("video:");
    EXPECT_THAT(rewards, testing::ElementsAre("video:decor_Lamp1", "video:decor_Lamp2", "video:decor_Lamp3"));
    EXPECT_EQ(lamps.Status(), DecorObjectStatus::Complete);
    EXPECT_TRUE(CustomPrefStore::GetBool("entrance_decor_lamp1"));
    Run(0.2);
    // Hides the park while the third lamp may still be animating.
    Fair().HideFunFair();
    EXPECT_TRUE(lamps.GetTransform().Find("Lamp1/Piece")->Owner().IsActive()) << "it was won, even if its animation was interrupted";

    Unlocks().UnlockLocation("Horror");
    // A newly opened location brings decorations the player has not seen, so the flag returns
    // until the next free look.
    Events().FinishUnlockLocationVisual("Horror");
    EXPECT_TRUE(decor.IsNewObjects());
    Fair().StartFreeLook();
    EXPECT_FALSE(decor.IsNewObjects());
}
