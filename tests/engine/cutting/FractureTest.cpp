/*
 * Breaks a vase into pieces and follows them through the physics simulation. The fixture builds a
 * floor and a target with mesh, material, collider and fracture component; each test calls
 * Fracture() and inspects the children of the resulting root, one per piece. The original object
 * stays in the scene, with its renderer switched off.
 */
#include "engine/EngineTest.h"
#include "engine/cutting/FractureGeometry.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/MeshRenderer.h"
#include "engine/resources/Resources.h"

using namespace Engine;

class FractureTest : public EngineTest {
protected:
    FractureTest() {
        SceneObject* floor = SceneObject::Create("Floor");
        // Centred at y = -1 and 2 high, so the top of the floor is at y = 0, just below the vase.
        floor->AddComponent<BoxCollider>()->SetBox({0, -1, 0}, {60, 2, 60});
        target = SceneObject::Create("Vase");
        target->GetTransform().SetPosition({3, 0.01f, 1});
        renderer = target->AddComponent<MeshRenderer>();
        renderer->SetMesh(Resources::Load<Mesh>("Meshes/Targets/Common_Vase_Red"));
        renderer->SetMaterial(0, Resources::Load<Material>("Materials/Paint"));
        collider = target->AddComponent<BoxCollider>();
        geometry = target->AddComponent<FractureGeometry>();
    }

    SceneObject* target;
    MeshRenderer* renderer;
    Collider* collider;
    FractureGeometry* geometry;
};

TEST_F(FractureTest, PiecesFlyFallAndComeToRest) {
    const std::shared_ptr<FractureResult> result = geometry->Fracture();
    ASSERT_TRUE(result);
    const Transform& root = result->root->GetTransform();
    EXPECT_GE(root.ChildCount(), 12);
    EXPECT_LE(root.ChildCount(), 20);
    EXPECT_FALSE(renderer->IsEnabled());
    EXPECT_TRUE(target->IsActiveInHierarchy() && collider->IsEnabled());
    // Together, the pieces have exactly the bounds of the original.
    Bounds together = root.Child(0)->GetComponent<MeshRenderer>()->Bounds();
    // Bounds only grow here, so a missing outer piece would leave the minimum too high, and a
    // misplaced one could push it too low.
    for (const Transform* piece : root.Children()) together.Encapsulate(piece->GetComponent<MeshRenderer>()->Bounds());
    EXPECT_TRUE(Approximately(together.Min(), renderer->Bounds().Min()));
    EXPECT_TRUE(Approximately(root.TransformPoint(result->bounds.center), renderer->Bounds().center));

    for (const Transform* piece : root.Children())
        piece->GetComponent<Rigidbody>()->AddExplosionForce(400, root.TransformPoint(result->bounds.center), 4);
    // A short run catches the pieces in flight; the 12 s below give them time to land and fall
    // asleep.
    Run(0.3);
    float spread = 0;
    for (const Transform* piece : root.Children()) spread = std::max(spread, glm::distance(piece->Position(), renderer->Bounds().center));
    EXPECT_GT(spread, 1.5f);
    Run(12);
    int resting = 0;
    for (const Transform* piece : root.Children()) {
        // Allows a little sinking into the floor, but fails if a piece has dropped through it.
        EXPECT_GT(piece->Position().y, -0.1f);
        EXPECT_LT(piece->Position().y, 1.5f);
        resting += piece->GetComponent<Rigidbody>()->IsSleeping();
    }
    EXPECT_EQ(resting, root.ChildCount());
}

TEST_F(FractureTest, SecondFractureReleasesKinematicPieces) {
    const auto cracked = geometry->Fracture();
    const Transform& root = cracked->root->GetTransform();
    // Freezes every other piece, so the second call meets both kinematic and moving ones.
    for (int i = 0; i < root.ChildCount(); i += 2) root.Child(i)->GetComponent<Rigidbody>()->SetIsKinematic(true);
    const auto again = geometry->Fracture();
    // Fracturing again reuses the existing pieces instead of creating a second set.
    EXPECT_EQ(again->root.Get(), cracked->root.Get());
    for (const Transform* piece : root.Children()) EXPECT_FALSE(piece->GetComponent<Rigidbody>()->IsKinematic());
}

TEST_F(FractureTest, UsesCurrentSettingsAndNeedsMesh) {
    // Set after the component was added, so this only works if Fracture() reads the settings when
    // called.
    geometry->keepsColliders = false;
    geometry->pieceCount = 40;
    EXPECT_GT(geometry->Fracture()->root->GetTransform().ChildCount(), 30);
    EXPECT_FALSE(collider->IsEnabled());
    // Without a mesh there is nothing to break, and the result is null rather than an exception.
    EXPECT_EQ(SceneObject::Create("Empty")->AddComponent<FractureGeometry>()->Fracture(), nullptr);
}
