/*
 * Breaks a mesh into Voronoi cells. SampleSurface first spreads points over the triangles, then
 * Shatter cuts a fresh copy of the whole polyhedron once for every other point, which leaves the
 * part closest to its own point. Each piece is finally moved so that the centre of its bounds is
 * the origin, and the shard keeps the offset.
 */
#include "engine/mesh/Shatter.h"

#include "engine/base/Random.h"
#include "engine/mesh/Polyhedron.h"

namespace Engine {

/// Random points on the surface, kept apart by always adding the candidate that is farthest from all others.
static std::vector<Vector3> SampleSurface(const Mesh& mesh, int count) {
    // The fixed seed yields the same points, and so the same pieces, on each run.
    RandomSource random(7);
    std::vector<float> areas;  // of all triangles up to each one, for choosing them in proportion to their area
    float total = 0;
    const auto at = [&](size_t i) { return mesh.vertices[mesh.indices[i]].position; };
    for (size_t i = 0; i + 2 < mesh.indices.size(); i += 3)
        areas.push_back(total += glm::length(glm::cross(at(i + 1) - at(i), at(i + 2) - at(i))));
    std::vector<Vector3> points;
    while (static_cast<int>(points.size()) < count) {
        Vector3 best;
        float farthest = -1;
        for (int candidate = 0; candidate < 12; ++candidate) {
            // With running totals of 1 and 4, a draw of 3 finds the second triangle, which is thus
            // hit three times as often as the first. The minimum keeps a draw beyond the last
            // total within the list.
            const auto found = std::lower_bound(areas.begin(), areas.end(), random.Range(0.0f, total));
            const auto triangle = static_cast<size_t>(std::min(found, areas.end() - 1) - areas.begin()) * 3;
            float u = random.Range(0.0f, 1.0f), v = random.Range(0.0f, 1.0f);
            // Folds the far half of the parallelogram back into the triangle: 0.9 and 0.6 become
            // 0.1 and 0.4.
            if (u + v > 1) u = 1 - u, v = 1 - v;
            const Vector3 point = at(triangle) + (at(triangle + 1) - at(triangle)) * u + (at(triangle + 2) - at(triangle)) * v;
            float nearest = 1e9f;
            for (const Vector3& other : points) nearest = std::min(nearest, glm::distance(point, other));
            if (nearest > farthest) farthest = nearest, best = point;
        }
        points.push_back(best);
    }
    return points;
}

std::vector<Shard> Shatter(const Mesh& mesh, int count, const Color& innerColor) {
    std::vector<Shard> shards;
    // SampleSurface needs at least one triangle to choose from.
    if (mesh.indices.empty() || count < 1) return shards;
    Polyhedron whole;
    whole.Load(mesh, mesh.subMeshes.size());
    whole.cutColor = Color32(innerColor);
    const std::vector<Vector3> centers = SampleSurface(mesh, count);
    Polyhedron cell;
    Mesh cellMesh;  // has spare capacity for further cuts, which the pieces don't need
    for (const Vector3& center : centers) {
        // Cut by the bisecting planes, nearest neighbours first, since they remove most.
        std::vector<Vector3> others;
        // An equal point has no bisecting plane, since the normal would be zero.
        for (const Vector3& other : centers)
            if (other != center) others.push_back(other);
        std::sort(others.begin(), others.end(),
                  [&](const Vector3& a, const Vector3& b) { return glm::distance(a, center) < glm::distance(b, center); });
        cell = whole;
        for (const Vector3& other : others) cell.Cut(Plane(other - center, (other + center) / 2.0f));

        Shard shard;
        shard.mesh = std::make_shared<Mesh>();
        cell.Write(cellMesh);
        shard.mesh->vertices = cellMesh.vertices;
        shard.mesh->indices = cellMesh.indices;
        shard.mesh->subMeshes = cellMesh.subMeshes;
        shard.volume = shard.mesh->Volume();
        shard.position = shard.mesh->Bounds().center;
        for (Vertex& vertex : shard.mesh->vertices) vertex.position -= shard.position;
        shard.mesh->Touch();
        // The cell still has the coordinates of the whole mesh, so its corners need the same shift
        // as the vertices.
        for (const Vector3& corner : cell.ExtremePoints()) shard.corners.push_back(corner - shard.position);
        shards.push_back(std::move(shard));
    }
    return shards;
}

}  // namespace Engine
