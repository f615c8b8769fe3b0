/*
 * Projects a mark onto meshes. For each suitable renderer of the receiver, Cut copies the
 * triangles inside the decal's box into a new mesh, which goes to a copy of the template placed
 * under that renderer. Its vertices are in the renderer's local space, so it follows along. Draw
 * shows it only while that renderer is running.
 */
#include "engine/render/Decal.h"

#include "engine/base/Random.h"
#include "engine/render/MeshRenderer.h"

namespace Engine {

namespace {

Vertex Interpolate(const Vertex& a, const Vertex& b, float t) {
    // Colour is not blended; it stays that of `a`.
    Vertex result = a;
    result.position = Lerp(a.position, b.position, t);
    result.normal = Normalized(Lerp(a.normal, b.normal, t));
    result.uv = Lerp(a.uv, b.uv, t);
    return result;
}

}  // namespace

void Decal::Project(Decal& original, SceneObject& receiver, const Vector3& point, const Vector3& normal) {
    RandomSource random(Random::CosmeticSeed());
    // The local z axis points into the surface. The random turn about it varies the image without
    // tilting the box.
    const Quaternion rotation = LookRotation(-normal) * AngleAxis(random.Range(0.0f, 360.0f), Forward);
    const Matrix4 toDecal = glm::inverse(ComposeMatrix(point, rotation, Vector3(1)));
    for (MeshRenderer* renderer : receiver.GetComponentsInChildren<MeshRenderer>()) {
        // Existing decals are skipped, so marks aren't cut out of other marks.
        if (!renderer->IsRunning() || !renderer->SharedMesh() || dynamic_cast<Decal*>(renderer)) continue;
        std::shared_ptr<Mesh> mesh =
            Cut(*renderer->SharedMesh(), toDecal * renderer->GetTransform().LocalToWorld(), {original.size, original.depth * 2});
        if (mesh->indices.empty()) continue;
        auto* decal = Instantiate(&original, &renderer->GetTransform());
        decal->SetMesh(std::move(mesh));
        decal->surface = renderer;
    }
}

/// The triangles that face the decal, clipped to its box, with texture coordinates for its image.
std::shared_ptr<Mesh> Decal::Cut(const Mesh& mesh, const Matrix4& toDecal, const Vector3& size) {
    constexpr float Lift = 0.01f;  // offset from the surface, to avoid z-fighting
    const Matrix4 back = glm::inverse(toDecal);
    auto result = std::make_shared<Mesh>();
    result->BeginSubMesh();
    std::vector<Vertex> corners, rest;
    for (size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
        corners.clear();
        for (size_t k = 0; k < 3; ++k) {
            corners.push_back(mesh.vertices[mesh.indices[i + k]]);
            corners.back().position = TransformPoint(toDecal, corners.back().position);
        }
        const Vector3 face = glm::cross(corners[1].position - corners[0].position, corners[2].position - corners[0].position);
        // face.z divided by the length is the cosine of the angle to the z axis. Triangles more
        // than about 78 degrees away from facing the decal are dropped.
        if (face.z > -0.2f * glm::length(face)) continue;
        // Clips the polygon against the six sides of the box in turn; each pass works on the
        // result of the last.
        for (int axis = 0; axis < 3; ++axis) {
            for (const float side : {-1.0f, 1.0f}) {
                const auto inside = [&](const Vertex& v) { return size[axis] / 2 - side * v.position[axis]; };
                rest.clear();
                for (size_t k = 0; k < corners.size(); ++k) {
                    const Vertex& a = corners[k];
                    const Vertex& b = corners[(k + 1) % corners.size()];
                    const float fromA = inside(a), fromB = inside(b);
                    if (fromA >= 0) rest.push_back(a);
                    // The edge crosses the side here. Distances of 3 and -1 give t = 0.75.
                    if ((fromA < 0) != (fromB < 0)) rest.push_back(Interpolate(a, b, fromA / (fromA - fromB)));
                }
                corners.swap(rest);
            }
        }
        const auto first = static_cast<uint32_t>(result->vertices.size());
        for (Vertex& corner : corners) {
            corner.uv = Vector2(corner.position) / Vector2(size) + 0.5f;
            corner.color = Color32(255, 255, 255, corner.color.a);
            // Only positions were moved to decal space. The normal is still in the mesh's space,
            // so the lift is added after transforming back.
            corner.position = TransformPoint(back, corner.position) + corner.normal * Lift;
            result->vertices.push_back(corner);
        }
        // The clipped polygon is convex, so a fan covers it. Fewer than three corners add nothing.
        for (uint32_t k = 2; k < corners.size(); ++k) result->AddTriangle(first, first + k - 1, first + k);
    }
    result->Touch();
    return result;
}

void Decal::Draw(DrawList& list) {
    if (surface && surface->IsRunning()) MeshRenderer::Draw(list);
}

}  // namespace Engine
