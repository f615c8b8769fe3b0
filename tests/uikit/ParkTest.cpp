#include "engine/EngineTest.h"
#include "engine/scene/SceneObject.h"
#include "meta/HotAirBalloon.h"

using namespace Engine;

class ParkTest : public EngineTest {};

TEST_F(ParkTest, BalloonFloatsNearItsPlaceInRaisedPark) {
    SceneObject* park = SceneObject::Create("Park");
    park->GetTransform().SetPosition({0, 50, 0});
    SceneObject* balloon = SceneObject::Create("Balloon", &park->GetTransform());
    balloon->GetTransform().SetLocalPosition({0, 10, 0});
    balloon->AddComponent<Modules::Meta::HotAirBalloon>();
    for (int second = 0; second < 20; ++second) {
        Run(1);
        EXPECT_NEAR(balloon->GetTransform().LocalPosition().y, 10, 3.2f);
    }
}
