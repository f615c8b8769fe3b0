/*
 * Checks two rules of park objects: a balloon stays close to its local place although its parent
 * is raised, and the name of an item's variant decides how it is unlocked.
 */
#include "engine/EngineTest.h"
#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"
#include "meta/HotAirBalloon.h"
#include "meta/ItemGroup.h"

using namespace Engine;

class ParkTest : public EngineTest {};

TEST_F(ParkTest, BalloonFloatsNearItsPlaceInRaisedPark) {
    SceneObject* park = SceneObject::Create("Park");
    // Makes local and world heights differ: the balloon's local 10 is 60 in the world, so mixing
    // up the two would leave the tolerated range.
    park->GetTransform().SetPosition({0, 50, 0});
    SceneObject* balloon = SceneObject::Create("Balloon", &park->GetTransform());
    balloon->GetTransform().SetLocalPosition({0, 10, 0});
    balloon->AddComponent<Modules::Meta::HotAirBalloon>();
    for (int second = 0; second < 20; ++second) {
        Run(1);
        // Sampled once a second, the local height has to stay between 6.8 and 13.2.
        EXPECT_NEAR(balloon->GetTransform().LocalPosition().y, 10, 3.2f);
    }
}

TEST_F(ParkTest, VariantsNamedAdsCostVideos) {
    WriteContent("Item.json", R"({
      "active": false,
      "components": [{ "class": "Modules.Meta.ItemGroup", "variants": [{ "sceneObject": "Red" }, { "sceneObject": "Gold_ADS" }] }],
      "children": [{ "name": "Red" }, { "name": "Gold_ADS" }]
    })");
    const auto* item = Instantiate(Resources::Load<Modules::Meta::ItemGroup>("Item"));
    ASSERT_EQ(item->GetCount(), 2);
    EXPECT_EQ(item->GetUnlockType(0), Modules::Meta::ItemUnlockType::Hammers);
    EXPECT_EQ(item->GetUnlockType(1), Modules::Meta::ItemUnlockType::RewardedVideo);
}
