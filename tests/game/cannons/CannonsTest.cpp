/*
 * Instantiates the cannon of one skin type after another, checks how its parts are placed and
 * turned, and renders the cannons into one PNG. Both tests go through Types() and Place(), so they
 * see the same cannons in the same pose: half a turn around the vertical axis, aiming along
 * -Forward.
 */
#include "engine/animation/Animator.h"
#include "engine/mesh/MeshCheck.h"
#include "engine/render/BlobShadow.h"
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "game/GameTest.h"
#include "game/core/Paths.h"
#include "game/gameplay/Cannon.h"

using namespace Mirovane;

class CannonsTest : public GameTest {
protected:
    // The scene keeps the new object; the reference is valid until the caller or the scene
    // destroys it.
    static Cannon& Place(CannonSkinType type, const Vector3& position) {
        Cannon& cannon = *Instantiate(Resources::Load<SceneObject>(Paths::Skins::GetCannonSkin(type)))->GetComponent<Cannon>();
        cannon.GetTransform().SetPositionAndRotation(position, Euler(0, 180, 0));
        return cannon;
    }
    static std::vector<CannonSkinType> Types() {
        std::vector<CannonSkinType> types = EnumValues<CannonSkinType>();
        // The first enumerator is dropped by its position, not by its name, so it has to stay
        // first in the enum.
        types.erase(types.begin());
        return types;
    }
};

TEST_F(CannonsTest, EveryCannonAimsAndHoldsWhatItShootsAlike) {
    for (const CannonSkinType type : Types()) {
        SCOPED_TRACE(EnumName(type));
        Cannon& cannon = Place(type, {0, 0.8f, 0});
        // Relative to the cannon's origin at height 0.8, this is 0.8 up and 1.6 towards the
        // target.
        EXPECT_LT(glm::distance(cannon.PhysicsRoot()->Position(), Vector3(0, 1.6f, -1.6f)), 0.001f);
        EXPECT_GT(glm::dot(cannon.PhysicsRoot()->Forward(), -Forward), 0.999f);
        EXPECT_GT(glm::dot(cannon.GrindableOnShotRoot()->Up(), -Forward), 0.999f) << "The tip goes first";
        cannon.RotatePitchRoot()->SetLocalRotation(Euler(0, 0, 30));
        // Turning the pitch root by 30 degrees must raise the aim by the same angle, and sin 30°
        // is 0.5.
        EXPECT_NEAR(cannon.PhysicsRoot()->Forward().y, 0.5f, 0.001f);
        for (const MeshRenderer* part : cannon.GetComponentsInChildren<MeshRenderer>()) EXPECT_EQ(FaultOf(*part->SharedMesh()), "") << part->Owner().Name();
    }
}

/// For people to look at: every cannon from the player's place, from the front, and firing.
TEST_F(CannonsTest, Pictures) {
    auto* sun = SceneObject::Create("Sun")->AddComponent<Light>();
    sun->GetTransform().SetEulerAngles({45, 130, 0});
    auto* camera = SceneObject::Create("Camera")->AddComponent<Camera>();
    camera->backgroundColor = Color::Hex(0x55AEF2);
    camera->fieldOfView = 24;
    constexpr int Size = 300, Columns = 8, Rows = 4;
    // The screen must be exactly one cell large, because shoot copies Size lines of Size pixels.
    Screen::SetSize(Size, Size);
    std::vector<uint8_t> sheet(static_cast<size_t>(Size * Size * Columns * Rows) * 4);
    int column = 0;
    // Each type takes one column, so Columns must not be smaller than the number of types.
    for (const CannonSkinType type : Types()) {
        Cannon& cannon = Place(type, {0, 0.8f, 0});
        const auto shoot = [&](int row, const Vector3& from, const Vector3& angles) {
            camera->GetTransform().SetPositionAndRotation(from, Euler(angles));
            int width = 0, height = 0;
            const std::vector<uint8_t> picture = Graphics::Picture(width, height);
            for (int y = 0; y < Size; ++y)
                std::copy_n(&picture[static_cast<size_t>(y * Size) * 4], Size * 4,
                            &sheet[static_cast<size_t>(((Rows - 1 - row) * Size + y) * Columns * Size + column * Size) * 4]);
        };
        const Vector3 middle(0, 1.1f, 0);
        // Steps back 10.5 units against the view direction, which keeps the middle of the cannon
        // centred at whatever angles are given.
        const auto look = [&](int row, const Vector3& angles) { shoot(row, middle - Euler(angles) * Forward * 10.5f, angles); };
        RunFrames(1);
        look(0, {34, 180, 0});
        look(1, {16, 40, 0});
        cannon.GetComponent<Animator>()->SetTrigger("Shot");
        Run(0.3);
        look(2, {16, 240, 0});
        // The second firing picture is taken 0.42 seconds after the trigger.
        Run(0.12);
        look(3, {16, 240, 0});
        // The next cannon takes the same spot, so this one has to be gone before it is rendered.
        DestroyNow(&cannon.Owner());
        ++column;
    }
    WritePng("build/pictures/cannons.png", Size * Columns, Size * Rows, sheet.data());
}
