/*
 * Places cannon prefabs for the listed skin types in the scene, then checks that they share one
 * layout and draws them to a picture sheet. Both tests go through Place, which loads the prefab by
 * its skin path and turns it to face the camera side. The geometry test compares world positions
 * and directions after that turn. The picture test poses the camera, spawns a cannon, optionally
 * starts its shot, advances time, captures and destroys it, one cannon at a time.
 */
#include "engine/mesh/MeshCheck.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"
#include "game/GameTest.h"
#include "game/PictureSheet.h"
#include "game/base/Paths.h"
#include "game/shooting/Cannon.h"

using namespace Mirovane;

class CannonsTest : public GameTest {
protected:
    static Cannon& Place(CannonSkinType type, const Vector3& position) {
        Cannon& cannon = *Instantiate(Resources::Load<SceneObject>(Paths::Skins::GetCannonSkin(type)))->GetComponent<Cannon>();
        cannon.GetTransform().SetPositionAndRotation(position, Euler(0, 180, 0));
        return cannon;
    }
    static std::vector<CannonSkinType> Types() {
        // The first enumerator is dropped, so callers get the remaining skin types in enum order.
        std::vector<CannonSkinType> types = EnumValues<CannonSkinType>();
        types.erase(types.begin());
        return types;
    }
};

TEST_F(CannonsTest, EveryCannonHasSameGeometry) {
    for (const CannonSkinType type : Types()) {
        SCOPED_TRACE(EnumName(type));
        Cannon& cannon = Place(type, {0, 0.8f, 0});
        // The half turn flips local z and leaves y alone: the root sits 0.8 above the placement
        // height of 0.8, and 1.6 ahead of the cannon, which becomes z = -1.6.
        EXPECT_LT(glm::distance(cannon.PhysicsRoot()->Position(), Vector3(0, 1.6f, -1.6f)), 0.001f);
        EXPECT_GT(glm::dot(cannon.PhysicsRoot()->Forward(), -Forward), 0.999f);
        EXPECT_GT(glm::dot(cannon.GrindableOnShotRoot()->Up(), -Forward), 0.999f) << "the tip must point forwards";
        cannon.RotatePitchRoot()->SetLocalRotation(Euler(0, 0, 30));
        // A pitch of 30 degrees raises the unit forward vector by sin 30 = 0.5.
        EXPECT_NEAR(cannon.PhysicsRoot()->Forward().y, 0.5f, 0.001f);
        for (const MeshRenderer* part : cannon.GetComponentsInChildren<MeshRenderer>())
            EXPECT_EQ(FaultOf(*part->SharedMesh()), "") << part->Owner().Name();
    }
}

/// Every cannon as the player sees it, from the front, charging and firing: build/pictures/cannons.png.
TEST_F(CannonsTest, RendersAllCannons) {
    SceneObject::Create("Sun")->AddComponent<Light>()->GetTransform().SetEulerAngles({45, 130, 0});
    auto* camera = SceneObject::Create("Camera")->AddComponent<Camera>();
    camera->backgroundColor = Color::Hex(0x55AEF2);
    camera->fieldOfView = 24;
    PictureSheet sheet(8, 300, 300);
    const struct {
        Vector3 angles;
        double time;  // since the trigger
    } views[] = {{{34, 180, 0}, 0}, {{16, 40, 0}, 0}, {{16, 240, 0}, 0.3}, {{16, 240, 0}, 0.42}};
    for (const auto& [angles, time] : views) {
        // Backing off 10.5 units along the view direction keeps the point (0, 1.1, 0) in the
        // centre for each set of angles.
        camera->GetTransform().SetPositionAndRotation(Vector3(0, 1.1f, 0) - Euler(angles) * Forward * 10.5f, Euler(angles));
        for (const CannonSkinType type : Types()) {
            Cannon& cannon = Place(type, {0, 0.8f, 0});
            if (time > 0) cannon.Animation()->PlayShotAnimations([] {});
            Run(time + 0.02);
            sheet.Add();
            // The cannon must be gone before the next one is placed on the same spot, or both
            // would be in the picture.
            DestroyNow(&cannon.Owner());
        }
    }
    sheet.Save("cannons");
}
