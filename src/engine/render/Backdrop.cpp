#include "engine/render/Backdrop.h"

#include "engine/render/Camera.h"

namespace Engine {

DrawList::Item Backdrop(const Camera& camera, const Material& material) {
    static const std::shared_ptr<Mesh> fullScreenTriangle = [] {
        auto mesh = std::make_shared<Mesh>();  // one triangle covering the screen, at the far plane
        mesh->vertices = {{{-1, -1, 1}}, {{-1, 3, 1}}, {{3, -1, 1}}};
        mesh->AddTriangle(0, 1, 2);
        return mesh;
    }();
    DrawList::Item item;
    item.mesh = fullScreenTriangle.get();
    item.material = &material;
    // The shader ignores the transform; this one only prevents culling.
    const Transform& eye = camera.GetTransform();
    item.matrix = ComposeMatrix(eye.Position() + eye.Forward() * camera.nearPlane * 2.0f, {}, Vector3(camera.nearPlane * 0.01f));
    item.distance = 1e9f;  // drawn after all other opaque items
    item.castsShadow = item.receivesShadow = false;
    return item;
}

}  // namespace Engine
