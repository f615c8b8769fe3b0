/*
 * Turns a path into a flat strip of triangles that faces the camera. Bounds and Draw each fetch
 * the path anew from the derived class through GetPath, into one shared buffer, so neither needs
 * the other to have run first. Draw rebuilds the mesh on each call, because the direction across
 * the strip depends on where the camera is.
 */
#include "engine/effects/Ribbon.h"

#include "engine/base/Time.h"
#include "engine/render/Camera.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {

Bounds Ribbon::Bounds() const {
    GetPath(path);
    if (path.empty()) return {GetTransform().Position(), Vector3(0)};
    Engine::Bounds bounds{path.front().position, Vector3(0)};
    for (const Point& point : path) bounds.Encapsulate(point.position);
    // The strip can turn to any side, so the bounds grow by half the width along all three axes:
    // by 0.1 for a width of 0.2.
    bounds.extents += Vector3(width * 0.5f);
    return bounds;
}

void Ribbon::Draw(DrawList& list) {
    GetPath(path);
    if (path.size() < 2 || !SharedMaterial()) return;
    if (!strip) strip = std::make_shared<Mesh>();
    strip->vertices.clear();
    strip->indices.clear();
    const Vector3 eye = list.Camera().GetTransform().Position();
    Vector3 side(0);
    for (size_t i = 0; i < path.size(); ++i) {
        // The first and the last point lack a neighbour and use their own position instead.
        const Vector3 tangent = path[i == 0 ? 0 : i - 1].position - path[std::min(i + 1, path.size() - 1)].position;
        const Vector3 across = glm::cross(tangent, eye - path[i].position);
        if (glm::dot(across, across) > 1e-10f) side = Normalized(across);  // otherwise keep the previous direction
        const float half = 0.5f * width * (widthAlong.keys.empty() ? 1 : widthAlong.Evaluate(path[i].along));
        const Color32 color(colorAlong.keys.empty() ? White : colorAlong.Evaluate(path[i].along));
        const Vector3 facing = Normalized(eye - path[i].position);
        strip->vertices.push_back({path[i].position - side * half, facing, {0, 0.5f}, color});
        strip->vertices.push_back({path[i].position + side * half, facing, {1, 0.5f}, color});
        if (i == 0) continue;
        const auto first = static_cast<uint32_t>(i * 2);
        // Each point has two vertices, so point 1 starts at vertex 2 and is joined to the pair
        // before it by the triangles 0, 3, 1 and 0, 2, 3.
        for (const uint32_t index : {first - 2, first + 1, first - 1, first - 2, first, first + 1}) strip->indices.push_back(index);
    }
    strip->Touch();

    DrawList::Item item;
    item.mesh = strip.get();
    item.subMesh = -1;
    item.material = SharedMaterial();
    item.matrix = Matrix4(1);
    item.sortingLayer = sortingLayer;
    item.sortingOrder = sortingOrder;
    item.castsShadow = false;
    item.receivesShadow = receivesShadows;
    list.Add(item);
}

}  // namespace Engine
