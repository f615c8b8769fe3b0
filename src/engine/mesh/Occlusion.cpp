#include "engine/mesh/Occlusion.h"

#include "engine/base/Task.h"

namespace Engine {

namespace {

constexpr int RayCount = 64;

/// Directions over the half space around z, dense where light counts most.
const std::array<Vector3, RayCount>& Rays() {
    static const std::array<Vector3, RayCount> rays = [] {
        std::array<Vector3, RayCount> result;
        for (int i = 0; i < RayCount; ++i) {
            const float out = std::sqrt((static_cast<float>(i) + 0.5f) / RayCount), angle = 2.39996f * static_cast<float>(i);
            result[static_cast<size_t>(i)] = {out * std::cos(angle), out * std::sin(angle), std::sqrt(1 - out * out)};
        }
        return result;
    }();
    return rays;
}

struct Triangle {
    Vector3 a, ab, ac;
    Vector3 min, max;
};

/// How far along the ray the triangle lies, from either side; the reach when it is not hit.
float Distance(const Triangle& triangle, const Vector3& from, const Vector3& way, float reach) {
    const Vector3 p = glm::cross(way, triangle.ac);
    const float determinant = glm::dot(triangle.ab, p);
    if (std::abs(determinant) < 1e-12f) return reach;
    const float inverse = 1 / determinant;
    const Vector3 offset = from - triangle.a;
    const float u = glm::dot(offset, p) * inverse;
    if (u < 0 || u > 1) return reach;
    const Vector3 q = glm::cross(offset, triangle.ab);
    const float v = glm::dot(way, q) * inverse;
    if (v < 0 || u + v > 1) return reach;
    const float t = glm::dot(triangle.ac, q) * inverse;
    return t > 0 && t < reach ? t : reach;
}

}  // namespace

void BakeOcclusion(Mesh& mesh, float reach) {
    // Triangles sorted into cells as wide as the reach: a vertex asks those around its own.
    const Vector3 min = mesh.Bounds().Min() - 0.01f;
    const glm::ivec3 size = glm::ivec3((mesh.Bounds().Max() - min) / reach) + 1;
    std::vector<Triangle> triangles;
    for (size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
        const auto at = [&](size_t k) { return mesh.vertices[mesh.indices[i + k]].position; };
        triangles.push_back(
            {at(0), at(1) - at(0), at(2) - at(0), glm::min(glm::min(at(0), at(1)), at(2)), glm::max(glm::max(at(0), at(1)), at(2))});
    }
    std::vector<std::vector<uint32_t>> cells(static_cast<size_t>(size.x * size.y * size.z));
    const auto forCells = [&](const Vector3& from, const Vector3& to, auto&& visit) {
        const glm::ivec3 first = glm::max(glm::ivec3(glm::floor((from - min) / reach)), glm::ivec3(0));
        const glm::ivec3 last = glm::min(glm::ivec3((to - min) / reach), size - 1);
        for (int z = first.z; z <= last.z; ++z)
            for (int y = first.y; y <= last.y; ++y)
                for (int x = first.x; x <= last.x; ++x) visit(cells[static_cast<size_t>((z * size.y + y) * size.x + x)]);
    };
    for (uint32_t i = 0; i < triangles.size(); ++i)
        forCells(triangles[i].min, triangles[i].max, [&](std::vector<uint32_t>& cell) { cell.push_back(i); });

    constexpr size_t batch = 64;
    Workers::ForEach((mesh.vertices.size() + batch - 1) / batch, [&](size_t part) {
        std::vector<uint32_t> near;
        for (size_t i = part * batch; i < std::min(mesh.vertices.size(), (part + 1) * batch); ++i) {
            Vertex& vertex = mesh.vertices[i];
            const Vector3 normal = vertex.normal, from = vertex.position + normal * 0.004f;
            near.clear();
            forCells(from - reach, from + reach, [&](const std::vector<uint32_t>& cell) {
                for (const uint32_t each : cell) {
                    // What does not rise above the surface here takes no light: nearly all of a round body.
                    const Triangle& triangle = triangles[each];
                    const float height = glm::dot(normal, triangle.a - from);
                    const float top = height + std::max({0.0f, glm::dot(normal, triangle.ab), glm::dot(normal, triangle.ac)});
                    if (top < 0.01f) continue;
                    const Vector3 gap = glm::max(glm::max(triangle.min - from, from - triangle.max), Vector3(0));
                    if (glm::dot(gap, gap) < reach * reach) near.push_back(each);
                }
            });
            std::sort(near.begin(), near.end());
            near.erase(std::unique(near.begin(), near.end()), near.end());
            if (near.empty()) continue;
            const Quaternion turn = FromToRotation(Forward, normal);
            float taken = 0;
            for (const Vector3& ray : Rays()) {
                const Vector3 way = turn * ray;
                float nearest = reach;
                for (const uint32_t each : near) nearest = std::min(nearest, Distance(triangles[each], from, way, nearest));
                taken += 1 - nearest / reach;
            }
            vertex.color.a = static_cast<uint8_t>(std::lround(255 * (1 - taken / RayCount)));
        }
    });
    mesh.Touch();
}

}  // namespace Engine
