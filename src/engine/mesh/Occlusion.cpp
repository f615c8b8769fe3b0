#include "engine/mesh/Occlusion.h"

namespace Engine {

namespace {

/// A voxel grid around a mesh that stores which cells are inside.
class Cells {
public:
    Cells(const Mesh& mesh, float reach) {
        const Engine::Bounds bounds = mesh.Bounds();
        const Vector3 full = bounds.Size() + 0.2f;
        // Fine enough for thin parts, unless the body is huge.
        step = std::max(0.045f, std::cbrt(full.x * full.y * full.z / 400'000));
        min = bounds.Min() - step * 1.53f;
        size = glm::ivec3(bounds.Size() / step) + 4;
        steps = static_cast<int>(reach / step);
        inside.resize(static_cast<size_t>(size.x) * static_cast<size_t>(size.y) * static_cast<size_t>(size.z));
        for (size_t i = 0; i + 2 < mesh.indices.size(); i += 3)
            Pass(mesh.vertices[mesh.indices[i]].position, mesh.vertices[mesh.indices[i + 1]].position,
                 mesh.vertices[mesh.indices[i + 2]].position);
        // Along each column, every face crossed leads into a shell or out of it.
        for (size_t column = 0; column < inside.size(); column += static_cast<size_t>(size.z))
            for (size_t z = 1; z < static_cast<size_t>(size.z); ++z)
                inside[column + z] = static_cast<int8_t>(inside[column + z] + inside[column + z - 1]);
    }

    /// How much light is blocked in this direction, from 0 to 1: fully if something is right in front.
    float Loss(const Vector3& from, const Vector3& direction) const {
        Vector3 place = (from - min) / step;
        for (int i = 0; i < steps; ++i) {
            place += direction;
            if (IsInside(place)) return 1 - static_cast<float>(i) / static_cast<float>(steps);
        }
        return 0;
    }
    float Step() const { return step; }

private:
    bool IsInside(const Vector3& place) const {
        const glm::ivec3 cell(place);
        if (place.x < 0 || place.y < 0 || place.z < 0 || cell.x >= size.x || cell.y >= size.y || cell.z >= size.z) return false;
        return inside[static_cast<size_t>((cell.x * size.y + cell.y) * size.z + cell.z)] > 0;
    }

    /// On which side of an edge a point lies, with exactly the opposite sign for the neighbouring face.
    static double Side(const Vector3& a, const Vector3& b, double x, double y) {
        if (b.x < a.x || (b.x == a.x && b.y < a.y)) return -Side(b, a, x, y);
        return (static_cast<double>(b.x) - a.x) * (y - a.y) - (static_cast<double>(b.y) - a.y) * (x - a.x);
    }

    void Pass(const Vector3& a, const Vector3& b, const Vector3& c) {
        const Vector3 normal = glm::cross(b - a, c - a);
        if (normal.z == 0) return;
        const Vector3 low = (glm::min(glm::min(a, b), c) - min) / step, high = (glm::max(glm::max(a, b), c) - min) / step;
        for (int x = std::max(static_cast<int>(low.x), 0); x <= static_cast<int>(high.x); ++x)
            for (int y = std::max(static_cast<int>(low.y), 0); y <= static_cast<int>(high.y); ++y) {
                const double px = min.x + (x + 0.5) * step, py = min.y + (y + 0.5) * step;
                const double ab = Side(a, b, px, py), bc = Side(b, c, px, py), ca = Side(c, a, px, py);
                if (!((ab > 0 && bc > 0 && ca > 0) || (ab < 0 && bc < 0 && ca < 0))) continue;
                const double z = a.z - ((px - a.x) * normal.x + (py - a.y) * normal.y) / normal.z;
                const auto cell = static_cast<size_t>(std::max((z - min.z) / step + 0.5, 0.0));
                inside[static_cast<size_t>((x * size.y + y) * size.z) + cell] += normal.z < 0 ? 1 : -1;
            }
    }

    Vector3 min;
    float step;
    glm::ivec3 size;
    int steps;
    std::vector<int8_t> inside;
};

/// Evenly distributed directions, about half of which point away from any surface.
const std::array<Vector3, 128>& SampleDirections() {
    static const std::array<Vector3, 128> directions = [] {
        std::array<Vector3, 128> result;
        for (size_t i = 0; i < result.size(); ++i) {
            const float z = 1 - (2 * static_cast<float>(i) + 1) / static_cast<float>(result.size()), out = std::sqrt(1 - z * z);
            const float angle = 2.39996f * static_cast<float>(i);
            result[i] = {out * std::cos(angle), out * std::sin(angle), z};
        }
        return result;
    }();
    return directions;
}

}  // namespace

void BakeOcclusion(Mesh& mesh, float reach) {
    const Cells cells(mesh, reach);
    for (Vertex& vertex : mesh.vertices) {
        const Vector3 from = vertex.position + vertex.normal * cells.Step();
        float lost = 0, all = 0;
        for (const Vector3& direction : SampleDirections()) {
            const float weight = glm::dot(direction, vertex.normal);  // light at grazing angles counts little
            if (weight < 0.05f) continue;
            all += weight;
            lost += weight * cells.Loss(from, direction);
        }
        vertex.color.a = static_cast<uint8_t>(std::lround(255 * (1 - lost / all)));
    }
    mesh.Touch();
}

}  // namespace Engine
