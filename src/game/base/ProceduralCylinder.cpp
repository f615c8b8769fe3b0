/*
 * Builds the vertices first and then joins them by index, so the triangle loops depend on the
 * order in which vertices are added. With n sides, 0 to n are the bottom cap, n + 1 to 2n + 1 the
 * top cap, and 2n + 2 to 4n + 3 the sides. Caps and sides have separate vertices at the same
 * positions because their normals differ.
 */
#include "game/base/ProceduralCylinder.h"

#include <cmath>

namespace Hc::HelperClasses {

using namespace Engine;

std::shared_ptr<Mesh> ProceduralCylinder::Create(float height, float radius, int nbSides) {
    if (nbSides < 1) throw ArgumentError("A cylinder needs at least one side", "nbSides");
    const auto n = static_cast<uint32_t>(nbSides);
    const auto turn = [&](uint32_t index) {
        const float angle = static_cast<float>(index) / static_cast<float>(n) * 6.2831855f;
        return Vector2(std::cos(angle), std::sin(angle));
    };
    const auto ring = [&](uint32_t index, float y) { return Vector3(turn(index).x * radius, y, turn(index).y * radius); };

    auto mesh = std::make_shared<Mesh>();
    const auto add = [&](const Vector3& position, const Vector3& normal, const Vector2& uv) {
        Vertex vertex;
        vertex.position = position;
        vertex.normal = normal;
        vertex.uv = uv;
        mesh->vertices.push_back(vertex);
    };
    // Caps: a centre and a ring. Texture coordinates follow the vertex index, shifted by one at the top.
    for (const float y : {0.0f, height}) {
        // Testing for an empty mesh marks the first pass, so with a height of 0 the second cap
        // still faces up. It must be evaluated before the centre is added.
        const Vector3 normal = y == 0 && mesh->vertices.empty() ? -Up : Up;
        add({0, y, 0}, normal, Vector2(0.5f));
        for (uint32_t i = 1; i <= n; ++i)
            add(ring(i, y), normal, turn(static_cast<uint32_t>(mesh->vertices.size())) * 0.5f + Vector2(0.5f));
    }
    // Sides: pairs of an upper and a lower vertex; the first pair is repeated at the texture's end.
    for (uint32_t k = 0; k <= n; ++k) {
        // Wrapping the index puts the repeated pair at exactly the position of the first one,
        // where the angle of a full turn could be off by a rounding error.
        const uint32_t at = k % n;
        const float u = static_cast<float>(k) / static_cast<float>(n);
        const Vector3 normal(turn(at).x, 0, turn(at).y);
        add(ring(at, height), normal, {u, 1});
        add(ring(at, 0), normal, {u, 0});
    }

    mesh->BeginSubMesh();
    // A fan around vertex 0. For n = 4 the loop adds (0, 1, 2), (0, 2, 3) and (0, 3, 4), and the
    // next line closes it with (0, 4, 1).
    for (uint32_t t = 0; t + 2 <= n; ++t) mesh->AddTriangle(0, t + 1, t + 2);
    mesh->AddTriangle(0, n, 1);
    // The top fan around n + 1 runs in the opposite order to the bottom one, so that this cap
    // faces the other way.
    for (uint32_t t = n; t < 2 * n; ++t) mesh->AddTriangle(t + 2, t + 1, n + 1);
    mesh->AddTriangle(n + 2, 2 * n + 1, n + 1);
    // s is an upper vertex, s + 1 the one below it, and s + 2 and s + 3 the next pair. For n = 4,
    // s takes 10, 12, 14 and 16, and the last quad ends at vertex 19, the last one added.
    for (uint32_t s = 2 * n + 2; s <= 4 * n; s += 2) {
        mesh->AddTriangle(s + 2, s + 1, s);
        mesh->AddTriangle(s + 2, s + 3, s + 1);
    }
    mesh->Touch();
    return mesh;
}

}  // namespace Hc::HelperClasses
