/*
 * Generates meshes in code, so that rendering tests need no model files. A lathe is made of rings
 * of vertices, two for each segment of its profile, and a box of six grids whose borders are bent
 * into rounded edges. Both calculate normals along with the positions and append to the end of the
 * vertex list, so indices are counted from the size the list had before.
 */
#pragma once
#include "engine/mesh/Mesh.h"

/// Simple meshes for rendering tests.
namespace Shapes {

using namespace Engine;

/// Rotates a profile of (radius, height), from top to bottom, around the y axis.
inline void AddLathe(Mesh& mesh, const std::vector<Vector2>& profile, int sides = 32, bool smooth = true) {
    // Adds sides + 1 vertices: the last one is at the place of the first but has u = 1 instead of
    // 0, so a texture does not run backwards across the seam.
    const auto ring = [&](const Vector2& point, const Vector2& normal) {
        for (int i = 0; i <= sides; ++i) {
            const float angle = 2 * Pi * static_cast<float>(i) / static_cast<float>(sides);
            const Vector3 out(std::cos(angle), 0, std::sin(angle));
            Vertex vertex;
            vertex.position = out * point.x + Up * point.y;
            vertex.normal = Normalized(out * normal.x + Up * normal.y);
            vertex.uv = {static_cast<float>(i) / static_cast<float>(sides), point.y};
            mesh.vertices.push_back(vertex);
        }
    };
    // Turns the direction of a segment by 90 degrees. Going down from (0.5, 1) to (0.5, 0) gives
    // (1, 0), which points outwards; a profile from bottom to top would be inside out.
    // Neighbouring points must differ, since a segment without length has no direction.
    const auto normalOf = [&](size_t from) {
        const Vector2 along = profile[from + 1] - profile[from];
        return glm::normalize(Vector2(-along.y, along.x));
    };
    const auto count = static_cast<uint32_t>(sides + 1);
    for (size_t i = 0; i + 1 < profile.size(); ++i) {
        const auto first = static_cast<uint32_t>(mesh.vertices.size());
        const Vector2 own = normalOf(i);
        // Segments do not share vertices. For a smooth surface both use the sum of their normals
        // at the common point, which the ring normalizes; otherwise each keeps its own and the
        // edge is sharp. The ends of the profile have just one segment.
        ring(profile[i], smooth && i > 0 ? own + normalOf(i - 1) : own);
        ring(profile[i + 1], smooth && i + 2 < profile.size() ? own + normalOf(i + 1) : own);
        for (uint32_t k = first; k + 1 < first + count; ++k) {
            // Vertex k + count lies below k on the second ring. With 32 sides a segment has 64
            // triangles; where the radius is 0, half of them have no area.
            mesh.AddTriangle(k, k + 1, k + count);
            mesh.AddTriangle(k + 1, k + count + 1, k + count);
        }
    }
}

inline std::shared_ptr<Mesh> Lathe(const std::vector<Vector2>& profile, int sides = 32, bool smooth = true) {
    auto mesh = std::make_shared<Mesh>();
    AddLathe(*mesh, profile, sides, smooth);
    return mesh;
}

/// A box with rounded edges.
inline std::shared_ptr<Mesh> Box(const Vector3& half, float bevel = 0.08f) {
    auto mesh = std::make_shared<Mesh>();
    for (int axis = 0; axis < 3; ++axis)
        for (const float side : {-1.0f, 1.0f}) {
            // The other two axes in cyclic order, which span this face.
            const int u = (axis + 1) % 3, v = (axis + 2) % 3;
            const auto first = static_cast<uint32_t>(mesh->vertices.size());
            // Places four of the eight grid lines in each border. For a size of 1 and a bevel of
            // 0.08 they are at -1, -0.973, -0.947 and -0.92, then mirrored from 0.92 to 1.
            const auto steps = [&](int i, float size) {
                const float step = bevel * static_cast<float>(i < 4 ? i : 7 - i) / 3;
                return i < 4 ? step - size : size - step;
            };
            for (int a = 0; a < 8; ++a)
                for (int b = 0; b < 8; ++b) {
                    Vector3 point;
                    point[axis] = side * half[axis];
                    point[u] = steps(a, half[u]);
                    point[v] = steps(b, half[v]);
                    // The nearest point of a box that is smaller by the bevel. The vertex is
                    // placed at the distance of the bevel from it, so flat parts stay where they
                    // are, while the corner (1, 1, 1) moves to about 0.966 on each axis. The bevel
                    // must be above 0 and at most the smallest half size.
                    const Vector3 inner = glm::clamp(point, bevel - half, half - bevel);
                    Vertex vertex;
                    vertex.normal = Normalized(point - inner);
                    vertex.position = inner + vertex.normal * bevel;
                    mesh->vertices.push_back(vertex);
                }
            for (uint32_t a = 0; a < 7; ++a)
                for (uint32_t b = 0; b < 7; ++b) {
                    // One step along v is the next vertex, one along u is 8 further, so corner + 9
                    // is diagonally opposite.
                    const uint32_t corner = first + a * 8 + b;
                    // Opposite faces use the same u and v, so the order of the vertices is
                    // reversed on one of them to make both face outwards.
                    if (side < 0) {
                        mesh->AddTriangle(corner, corner + 1, corner + 9);
                        mesh->AddTriangle(corner, corner + 9, corner + 8);
                    } else {
                        mesh->AddTriangle(corner, corner + 9, corner + 1);
                        mesh->AddTriangle(corner, corner + 8, corner + 9);
                    }
                }
        }
    return mesh;
}

}  // namespace Shapes
