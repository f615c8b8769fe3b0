/*
 * Checks how renderers share and copy their materials and meshes, and how a camera calculates,
 * without rendering anything. The fixture offers one body with a red material loaded from content.
 * Renderers use shared resources until their own version is requested; that call makes a private
 * copy, which later instances share until they request one themselves. The camera tests cover
 * projection in both directions and temporary clear modes.
 */
#include "engine/EngineTest.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"
#include "engine/render/Screen.h"
#include "engine/render/Skybox.h"
#include "engine/resources/Resources.h"

using namespace Engine;

/// Everything that works without a GPU.
class RendererTest : public EngineTest {
protected:
    RendererTest() {
        // The content has to exist before it is loaded. The keyword is there to check that copies
        // keep it.
        WriteContent("Materials/Red.json",
                     R"({ "class": "Engine.Material", "colors": { "_Color": "#FF0000" }, "keywords": ["F_LIMIT_ZONE"] })");
        red = Resources::Load<Material>("Materials/Red");
        body = SceneObject::Create("Body")->AddComponent<MeshRenderer>();
        body->SetMaterial(0, red);
    }
    Material* red;
    MeshRenderer* body;
};

TEST_F(RendererTest, CopiesOwnMaterialOnceAndSharesItWithInstances) {
    // This instance is made before the body has a material of its own, so it shares the loaded
    // one.
    MeshRenderer* neighbour = Instantiate(body);
    EXPECT_EQ(neighbour->SharedMaterial(), red);
    Material& own = body->OwnMaterial();
    own.SetColor(Color::Hex(0x00FF00));
    // A second request returns the same copy; a new one each time would lose earlier changes and
    // invalidate references.
    EXPECT_EQ(&body->OwnMaterial(), &own);
    EXPECT_EQ(red->GetColor(), Color::Hex(0xFF0000));
    EXPECT_TRUE(own.IsKeywordEnabled("F_LIMIT_ZONE"));

    MeshRenderer* copy = Instantiate(body);
    // Instantiating does not copy the material. The instance must keep it alive by itself, since
    // the body that created it is destroyed next.
    EXPECT_EQ(copy->SharedMaterial(), &own);
    DestroyNow(&body->Owner());
    RunFrames(1);
    ASSERT_EQ(copy->SharedMaterial(), &own);  // still alive
    // The material was made for the other renderer, so this one still has to copy it before
    // changing it.
    EXPECT_NE(&copy->OwnMaterial(), &own);
    EXPECT_EQ(copy->OwnMaterial().GetColor(), Color::Hex(0x00FF00));
}

TEST_F(RendererTest, OwnMeshIsCopiedBeforeChanges) {
    auto shared = std::make_shared<Mesh>();
    // Three vertices at the origin form an empty triangle, so a maximum of 5 below can only come
    // from the change to the copy.
    shared->vertices.resize(3);
    shared->AddTriangle(0, 1, 2);
    body->SetMesh(shared.get());
    Mesh& own = body->OwnMesh();
    own.vertices[0].position = {5, 0, 0};
    // Direct changes to vertices have to be announced, so that values derived from them, like the
    // bounds, are up to date.
    own.Touch();
    EXPECT_EQ(shared->vertices[0].position, Vector3(0));
    EXPECT_EQ(body->Bounds().Max().x, 5);
    MeshRenderer* copy = Instantiate(body);
    EXPECT_EQ(copy->SharedMesh(), &own);
    // The instance copies the mesh on its first request, while the body keeps the one it already
    // has.
    EXPECT_NE(&copy->OwnMesh(), &own);
    EXPECT_EQ(&body->OwnMesh(), &own);
}

TEST_F(RendererTest, MaterialsHaveDefaultsOfTheirShader) {
    Material material;
    EXPECT_TRUE(material.HasProperty("_Gloss"));
    EXPECT_FALSE(material.HasProperty("_Nothing"));
    // These values are not set in the material; they come from the properties declared by the
    // shader it uses by default.
    EXPECT_FLOAT_EQ(material.GetFloat("_Exponent"), 30);
    EXPECT_EQ(material.GetColor("_RingColor"), Color::Hex(0xD9B67E));
    const unsigned version = material.Version();
    material.SetFloat("_Gloss", 0.5f);
    // A changed version is how others can tell that a material was modified.
    EXPECT_NE(material.Version(), version);
}

TEST_F(RendererTest, CameraConvertsBetweenWorldAndScreen) {
    auto* camera = SceneObject::Create("Camera")->AddComponent<Camera>();
    camera->GetTransform().SetPositionAndRotation({1, 2, 3}, Euler(0, 90, 0));  // looks along +x
    // The point is 10 units straight ahead, so it falls on the centre of the 540 x 960 screen, and
    // z holds its distance.
    const Vector3 middle = camera->WorldToScreen({11, 2, 3});
    EXPECT_NEAR(middle.x, 270, 1e-3);
    EXPECT_NEAR(middle.y, 480, 1e-3);
    EXPECT_NEAR(middle.z, 10, 1e-4);
    EXPECT_GT(camera->WorldToScreen({11, 3, 3}).y, 480);
    EXPECT_GT(camera->WorldToScreen({11, 2, 2}).x, 270);  // to its right
    // The upper edge is half the field of view above the centre.
    EXPECT_NEAR(camera->WorldToScreen({11, 2 + 10 * std::tan(Radians(30)), 3}).y, 960, 0.01);
    for (const bool orthographic : {false, true}) {
        camera->orthographic = orthographic;
        const Vector3 point(7, 1, 4);
        EXPECT_LT(glm::distance(camera->ScreenToWorld(camera->WorldToScreen(point)), point), 1e-3f);
        const Ray ray = camera->ScreenRay(camera->WorldToScreen(point));
        // The length of the cross product with a unit direction is the distance of the point from
        // the ray, so it must be close to zero.
        EXPECT_LT(glm::length(glm::cross(point - ray.origin, ray.direction)), 1e-3f);
    }
}

TEST_F(RendererTest, ClearModeOverrideEndsWithItsHolder) {
    auto* camera = SceneObject::Create("Camera")->AddComponent<Camera>();
    SceneObject *oldLevel = SceneObject::Create("Old"), *newLevel = SceneObject::Create("New");
    camera->PushClearMode(*oldLevel, ClearMode::Skybox);
    camera->PushClearMode(*newLevel, ClearMode::Nothing);
    // The older override is removed although it is not the latest, as when a new level starts
    // before the old one is gone. The newer one has to stay in effect.
    camera->PopClearMode(*oldLevel);
    EXPECT_EQ(camera->GetClearMode(), ClearMode::Nothing);
    DestroyNow(newLevel);
    // Destroying the holder ends its override without a call to PopClearMode, and the camera's own
    // mode returns.
    EXPECT_EQ(camera->GetClearMode(), ClearMode::Color);
}
