#include "engine/EngineTest.h"
#include "engine/render/BlobShadow.h"
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/render/Shapes.h"

using namespace Engine;

/// A scene like the one at the grinder.
class PictureTest : public EngineTest {
protected:
    PictureTest() {
        camera = SceneObject::Create("Camera")->AddComponent<Camera>();
        LookFrom({0, 9.2f, -6.8f});
        SceneObject::Create("Sun")->AddComponent<Light>()->GetTransform().SetEulerAngles({42, -62, 0});
        ShaderGlobals::SetVector("_LimitZoneNormal", {0, 1, 0, 0});
        ShaderGlobals::SetColor("_LimitZoneColor", White);
        ShaderGlobals::SetFloat("_LimitZoneWidth", 0.09f);
        ShaderGlobals::SetColor("_LimitZoneUpperBlinkColor", Color::Hex(0xB8733F));
        ShaderGlobals::SetFloat("_LimitZoneUpperBlinkSpeed", 1);
    }

    void LookFrom(const Vector3& place) {
        camera->GetTransform().SetPosition(place);
        camera->GetTransform().SetEulerAngles({50, 0, 0});
    }

    MeshRenderer& Add(std::shared_ptr<Mesh> mesh, const Vector3& place, uint32_t color, const Vector3& angles = {}) {
        auto* renderer = SceneObject::Create("Body")->AddComponent<MeshRenderer>();
        renderer->SetMesh(std::move(mesh));
        renderer->SetMaterial(0, plain.get());
        renderer->tint = Color::Hex(color);
        renderer->GetTransform().SetPositionAndRotation(place, Euler(angles));
        return *renderer;
    }

    void BuildStage() {
        Add(Shapes::Lathe({{0, 0}, {90, 0}}, 64), {}, 0x55AEF2);
        Add(Shapes::Lathe({{0, 0.01f}, {3.1f, 0.01f}}, 64), {0, 0, 1}, 0x94C5F2);
        Add(Shapes::Lathe({{3.04f, 0.02f}, {3.16f, 0.02f}}, 64), {0, 0, 1}, 0xFFFFFF);
        const auto crate = Shapes::Box(Vector3(0.75f), 0.1f);
        int i = 0;
        for (const Vector3& place : {Vector3(-3.3f, 0.75f, 5.2f), {3, 0.75f, 5.8f}, {-2.7f, 0.75f, 3.3f}, {2.9f, 0.75f, 3.4f}}) {
            MeshRenderer& box = Add(crate, place, i == 0 || i == 3 ? 0x93D5FE : 0x2E6FD0, {0, 25.0f + 40 * static_cast<float>(i), 0});
            box.Owner().AddComponent<BlobShadow>();
            ++i;
        }
        // The drum turns about its x axis, the log leans against it.
        Add(Shapes::Lathe({{1.1f, 0.75f}, {1.15f, 0.7f}, {1.15f, -0.7f}, {1.1f, -0.75f}}, 48), {0, 3.05f, 1.2f}, 0x9AA3B8, {0, 0, 90});
        for (const float side : {-1.0f, 1.0f}) {
            Add(Shapes::Lathe({{0, 0.06f}, {1.2f, 0.06f}, {1.24f, 0.0f}, {1.2f, -0.06f}, {0, -0.06f}}, 48), {side * 0.78f, 3.05f, 1.2f},
                0x8E3BE0, {0, 0, 90});
            Add(Shapes::Box({0.14f, 1.75f, 0.22f}), {side * 1.15f, 1.7f, 1.2f}, 0x4A3A8C).Owner().AddComponent<BlobShadow>();
        }
        log = &Add(Shapes::Lathe({{0.0f, 0},
                                  {0.45f, 0},
                                  {0.49f, -0.06f},
                                  {0.5f, -0.5f},
                                  {0.47f, -1.3f},
                                  {0.49f, -2.2f},
                                  {0.54f, -2.8f},
                                  {0.48f, -3},
                                  {0, -3}}),
                   {0, 3.3f, 0.1f}, 0xFFFFFF, {35, 0, 0});
        auto bark = plain->Copy();
        bark->SetColor(Color::Hex(0x8A5434));
        bark->SetFloat("_Gloss", 0.05f);
        bark->SetFloat("_Exponent", 12);
        bark->EnableKeyword("F_LIMIT_ZONE");
        bark->EnableKeyword("F_LIMIT_ZONE_UPPER_BLINK");
        log->SetMaterial(0, bark.get());
        kept.push_back(bark);
        ShaderGlobals::SetVector("_LimitZoneOrigin", Vector4(log->GetTransform().TransformPoint({0, -0.6f, 0}), 0));
        ShaderGlobals::SetVector("_LimitZoneNormal", Vector4(log->GetTransform().Up(), 0));
    }

    Camera* camera;
    MeshRenderer* log = nullptr;
    std::shared_ptr<Material> plain = std::make_shared<Material>();
    std::vector<std::shared_ptr<Material>> kept;
};

TEST_F(PictureTest, ShowsAStageLikeTheGrinder) {
    BuildStage();
    Graphics::SavePicture("build/pictures/render_grinder.png");
}
