/*
 * Breaks meshes into 16 pieces and checks them in two ways. The first test measures the shards and
 * compares their total volume with that of the mesh they came from. The second draws the shards of
 * two meshes into a picture for a person to look at and has no expectations of its own.
 */
#include "engine/mesh/Shatter.h"

#include "engine/EngineTest.h"
#include "engine/mesh/MeshCheck.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"

using namespace Engine;

class ShatterTest : public EngineTest {};

TEST_F(ShatterTest, PiecesAreClosedAndFillOriginalVolume) {
    // Hollow and solid meshes, some with intersecting parts or sharp edges.
    for (const std::string path : {"Targets/Common_Vase_Red", "Targets/Common_PiggyBank", "Targets/Kitchen_Blackberry",
                                   "Targets/Pirates_Chest", "Targets/Surprise_Goal", "Grindables/Log"}) {
        const auto* mesh = Resources::Load<Mesh>("Meshes/" + path);
        // A missing mesh ends the test here, because the next lines dereference the pointer.
        ASSERT_TRUE(mesh) << path;
        const std::vector<Shard> shards = Shatter(*mesh, 16, White);
        EXPECT_EQ(shards.size(), 16u) << path;
        float volume = 0, largest = 0;
        for (const Shard& shard : shards) {
            EXPECT_EQ(FaultOf(*shard.mesh, true), "") << path;
            EXPECT_GE(shard.corners.size(), 4u) << path;
            volume += shard.volume;
            largest = std::max(largest, shard.volume);
        }
        // The pieces may gain or lose 0.1 % of the volume in total.
        EXPECT_NEAR(volume, mesh->Volume(), 0.001f * mesh->Volume()) << path;
        // An even split gives each of the 16 shards 0.0625 of the volume, so the largest may be up
        // to four times the average.
        EXPECT_LT(largest, 0.25f * mesh->Volume()) << path;
    }
}

TEST_F(ShatterTest, RendersPieces) {
    Screen::SetSize(1000, 500);
    auto* camera = SceneObject::Create("Camera")->AddComponent<Camera>();
    camera->fieldOfView = 30;
    camera->GetTransform().SetPositionAndRotation({0, 3, -10}, Euler(10, 0, 0));
    SceneObject::Create("Sun")->AddComponent<Light>()->GetTransform().SetEulerAngles({42, -62, 0});
    float x = -2.5f;
    for (const char* path : {"Meshes/Targets/Common_Vase_Red", "Meshes/Targets/Common_PiggyBank"}) {
        for (Shard& shard : Shatter(*Resources::Load<Mesh>(path), 16, Color::Hex(0xFFF3C4))) {
            auto* renderer = SceneObject::Create("Piece")->AddComponent<MeshRenderer>();
            renderer->SetMesh(shard.mesh);
            renderer->SetMaterial(0, Resources::Load<Material>("Materials/Paint"));
            // Scaling the shard's offset by 1.35, but not its mesh, pulls the pieces apart so that
            // the cuts show. The meshes stand at x = -2.5 and 2.5.
            renderer->GetTransform().SetPosition(Vector3(x, -0.6f, 0) + shard.position * 1.35f);
        }
        x += 5;
    }
    Graphics::SavePicture("build/pictures/mesh_pieces.png");
}
