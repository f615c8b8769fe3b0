#include "engine/EngineTest.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"

using namespace Engine;

class PictureTest : public EngineTest {};

static std::shared_ptr<Mesh> Box(const Vector3& half) {
    auto mesh = std::make_shared<Mesh>();
    for (int axis = 0; axis < 3; ++axis)
        for (float side : {-1.0f, 1.0f}) {
            const auto first = static_cast<uint32_t>(mesh->vertices.size());
            Vector3 n(0), u(0);
            n[axis] = side;
            u[(axis + 1) % 3] = 1;
            const Vector3 v = glm::cross(n, u);
            for (auto [a, b] : {std::pair(-1, -1), {1, -1}, {1, 1}, {-1, 1}})
                mesh->vertices.push_back({(n + u * float(a) + v * float(b)) * half, n, {}, {}});
            mesh->AddTriangle(first, first + 1, first + 2);
            mesh->AddTriangle(first, first + 2, first + 3);
        }
    return mesh;
}

TEST_F(PictureTest, ShowsASmallScene) {
    auto* camera = SceneObject::Create("Camera")->AddComponent<Camera>();
    camera->GetTransform().SetPosition({0, 9.2f, -6.8f});
    camera->GetTransform().SetEulerAngles({50, 0, 0});
    SceneObject::Create("Sun")->AddComponent<Light>()->GetTransform().SetEulerAngles({42, -62, 0});
    const auto add = [](const Vector3& half, const Vector3& place, Color color) {
        auto* r = SceneObject::Create("Box")->AddComponent<MeshRenderer>();
        static auto material = std::make_shared<Material>();
        r->SetMaterial(0, material.get());
        r->SetMesh(Box(half));
        r->GetTransform().SetPosition(place);
        r->OwnMaterial().SetColor(color);
    };
    add({30, 0.0f, 30}, {0, 0, 0}, Color::Hex(0x55AEF2));
    add({.5, 1.5f, .5}, {0, 1.5f, 0}, Color::Hex(0x8A5434));
    add({.6, .6f, .6}, {-2, .6f, 2}, Color::Hex(0x9DCFF7));
    Graphics::SavePicture("build/pictures/first.png");
}
