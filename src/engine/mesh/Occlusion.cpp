#include "engine/mesh/Occlusion.h"

namespace Engine {

namespace {

/// A voxelised mesh: a grid that stores which cells are inside.
class VoxelGrid {
public:
    VoxelGrid(const Mesh& mesh, float maxDistance) {
        const Engine::Bounds bounds = mesh.Bounds();
        const Vector3 full = bounds.Size() + 0.2f;
        // Fine enough for thin parts, unless the mesh is huge.
        cellSize = std::max(0.045f, std::cbrt(full.x * full.y * full.z / 400'000));
        min = bounds.Min() - cellSize * 1.53f;
        size = glm::ivec3(bounds.Size() / cellSize) + 4;
        maxSteps = static_cast<int>(maxDistance / cellSize);
        winding.resize(static_cast<size_t>(size.x) * static_cast<size_t>(size.y) * static_cast<size_t>(size.z));
        for (size_t i = 0; i + 2 < mesh.indices.size(); i += 3)
            AddTriangle(mesh.vertices[mesh.indices[i]].position, mesh.vertices[mesh.indices[i + 1]].position,
                        mesh.vertices[mesh.indices[i + 2]].position);
        // So far, each cell holds the faces crossed there: +1 into a shell, -1 out of it.
        // Their running sum along z is the winding number.
        for (size_t column = 0; column < winding.size(); column += static_cast<size_t>(size.z))
            for (size_t z = 1; z < static_cast<size_t>(size.z); ++z)
                winding[column + z] = static_cast<int8_t>(winding[column + z] + winding[column + z - 1]);
    }

    /// How much light is blocked in this direction, from 0 to 1: the closer the obstacle, the more.
    float Occlusion(const Vector3& from, const Vector3& direction) const {
        Vector3 point = (from - min) / cellSize;
        for (int i = 0; i < maxSteps; ++i) {
            point += direction;
            if (IsInside(point)) return 1 - static_cast<float>(i) / static_cast<float>(maxSteps);
        }
        return 0;
    }
    float CellSize() const { return cellSize; }

private:
    /// For a point in units of cells.
    bool IsInside(const Vector3& point) const {
        const glm::ivec3 cell(point);
        if (point.x < 0 || point.y < 0 || point.z < 0 || cell.x >= size.x || cell.y >= size.y || cell.z >= size.z) return false;
        return winding[static_cast<size_t>((cell.x * size.y + cell.y) * size.z + cell.z)] > 0;
    }

    /// The edge function of a rasteriser: its sign is the side of the edge, and exactly the opposite for the
    /// neighbouring triangle, so that each column crosses only one of them.
    static double EdgeSide(const Vector3& a, const Vector3& b, double x, double y) {
        if (b.x < a.x || (b.x == a.x && b.y < a.y)) return -EdgeSide(b, a, x, y);
        return (static_cast<double>(b.x) - a.x) * (y - a.y) - (static_cast<double>(b.y) - a.y) * (x - a.x);
    }

    /// Marks the cells where columns along z cross the triangle.
    void AddTriangle(const Vector3& a, const Vector3& b, const Vector3& c) {
        const Vector3 normal = glm::cross(b - a, c - a);
        if (normal.z == 0) return;
        const Vector3 low = (glm::min(glm::min(a, b), c) - min) / cellSize, high = (glm::max(glm::max(a, b), c) - min) / cellSize;
        for (int x = std::max(static_cast<int>(low.x), 0); x <= static_cast<int>(high.x); ++x)
            for (int y = std::max(static_cast<int>(low.y), 0); y <= static_cast<int>(high.y); ++y) {
                const double px = min.x + (x + 0.5) * cellSize, py = min.y + (y + 0.5) * cellSize;
                const double ab = EdgeSide(a, b, px, py), bc = EdgeSide(b, c, px, py), ca = EdgeSide(c, a, px, py);
                if (!((ab > 0 && bc > 0 && ca > 0) || (ab < 0 && bc < 0 && ca < 0))) continue;
                const double z = a.z - ((px - a.x) * normal.x + (py - a.y) * normal.y) / normal.z;
                const auto cell = static_cast<size_t>(std::max((z - min.z) / cellSize + 0.5, 0.0));
                winding[static_cast<size_t>((x * size.y + y) * size.z) + cell] += normal.z < 0 ? 1 : -1;
            }
    }

    Vector3 min;
    float cellSize;
    glm::ivec3 size;  // in cells
    int maxSteps;
    std::vector<int8_t> winding;  // winding number of each cell, positive inside
};

/// Directions spread evenly over the sphere by golden-angle steps.
const std::array<Vector3, 128>& SampleDirections() {
    static const std::array<Vector3, 128> directions = [] {
        std::array<Vector3, 128> result;
        for (size_t i = 0; i < result.size(); ++i) {
            const float z = 1 - (2 * static_cast<float>(i) + 1) / static_cast<float>(result.size()), radius = std::sqrt(1 - z * z);
            const float angle = 2.39996f * static_cast<float>(i);
            result[i] = {radius * std::cos(angle), radius * std::sin(angle), z};
        }
        return result;
    }();
    return directions;
}

}  // namespace

void BakeOcclusion(Mesh& mesh, float maxDistance) {
    const VoxelGrid grid(mesh, maxDistance);
    for (Vertex& vertex : mesh.vertices) {
        const Vector3 from = vertex.position + vertex.normal * grid.CellSize();
        float occluded = 0, total = 0;
        for (const Vector3& direction : SampleDirections()) {
            const float weight = glm::dot(direction, vertex.normal);  // light at grazing angles counts little
            if (weight < 0.05f) continue;
            total += weight;
            occluded += weight * grid.Occlusion(from, direction);
        }
        vertex.color.a = static_cast<uint8_t>(std::lround(255 * (1 - occluded / total)));
    }
    mesh.Touch();
}

}  // namespace Engine
