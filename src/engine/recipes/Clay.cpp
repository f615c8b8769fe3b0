#include "engine/recipes/Clay.h"

namespace Engine {

float Clay::DistanceTo(const Vector3& point) const {
    float distance = 1e9f;
    for (const Lump& lump : lumps)
        for (const float side : {1.0f, -1.0f}) {
            if (side < 0 && !lump.mirrored) continue;
            const Vector3 local = (point * Vector3(side, 1, 1) - lump.from) / lump.scale;
            Vector3 offset = local;  // from the nearest point of the lump's axis
            float radius = lump.radius;
            if (lump.to) {
                const Vector3 axis = (*lump.to - lump.from) / lump.scale;
                const float t = Clamp01(glm::dot(local, axis) / glm::dot(axis, axis));
                offset -= axis * t;
                if (lump.endRadius >= 0) radius = Lerp(radius, lump.endRadius, t);
            }
            const float length = std::max(glm::length(offset), 1e-6f);
            const float lumpDistance = (length - radius) * length / std::max(glm::length(offset / lump.scale), 1e-6f);
            // A union is the minimum of two distances, a subtraction the maximum of one and the other negated.
            // Both are smoothed by a quadratic term where the two values are almost equal.
            const float overlap = std::max(blend - std::abs(lump.dent ? lumpDistance + distance : lumpDistance - distance), 0.0f);
            const float smoothing = overlap * overlap / (4 * std::max(blend, 1e-6f));
            distance = lump.dent ? std::max(distance, -lumpDistance) + smoothing : std::min(distance, lumpDistance) - smoothing;
        }
    return distance;
}

namespace {

constexpr size_t MaxCells = 16'000'000;

/// The signed distances at the points of a grid around the clay.
struct Grid {
    Vector3 min;
    float step = 0;
    glm::ivec3 size;
    std::vector<float> distances;

    size_t Index(int x, int y, int z) const { return static_cast<size_t>((z * size.y + y) * size.x + x); }
    float At(const glm::ivec3& p) const { return distances[Index(p.x, p.y, p.z)]; }

    void Sample(const Clay& clay, const Vector3& low, const Vector3& high) {
        min = low - step * 1.53f - clay.blend / 4;  // an odd offset, so that no surface lies exactly on the grid
        const Vector3 count = (high + step * 2.0f + clay.blend / 4 - min) / step + 1.0f;
        if (!(count.x * count.y * count.z <= static_cast<float>(MaxCells)))
            throw FormatError("The cells of the clay are too fine for its size");
        size = glm::ivec3(count);
        distances.resize(Index(0, 0, size.z));
        for (int z = 0; z < size.z; ++z)
            for (int y = 0; y < size.y; ++y)
                for (int x = 0; x < size.x;) {
                    // Far from the surface, the next points must be on the same side. Only their sign matters.
                    const float distance = clay.DistanceTo(min + Vector3(x, y, z) * step);
                    const int sameSide = std::max(static_cast<int>(std::abs(distance) / step * 0.6f), 1);
                    for (int end = std::min(x + sameSide, size.x); x < end; ++x) distances[Index(x, y, z)] = distance;
                }
    }

    /// False if a grid square has alternating signs at its corners: four faces would share an edge.
    bool IsManifold() const {
        const std::array<size_t, 3> next{1, static_cast<size_t>(size.x), static_cast<size_t>(size.x) * static_cast<size_t>(size.y)};
        for (size_t i = 0; i + next[1] + next[2] < distances.size(); ++i)
            for (size_t axis = 0; axis < 3; ++axis) {
                const size_t u = next[axis], v = next[(axis + 1) % 3];
                const bool isInside = distances[i] < 0;
                if (isInside == (distances[i + u + v] < 0) && isInside != (distances[i + u] < 0) && isInside != (distances[i + v] < 0))
                    return false;
            }
        return true;
    }

    /// The average of the points where the surface intersects the cell's edges; nullopt if it doesn't.
    std::optional<Vector3> PointIn(int x, int y, int z) const {
        Vector3 sum(0);
        int crossings = 0;
        for (int axis = 0; axis < 3; ++axis)
            for (int k = 0; k < 4; ++k) {
                glm::ivec3 from(x, y, z), to;
                from[(axis + 1) % 3] += k & 1;
                from[(axis + 2) % 3] += k >> 1;
                to = from;
                ++to[axis];
                const float a = At(from), b = At(to);
                if ((a < 0) == (b < 0)) continue;
                sum += Vector3(from) + Vector3(to - from) * (a / (a - b));
                ++crossings;
            }
        if (crossings == 0) return std::nullopt;
        return min + sum / static_cast<float>(crossings) * step;
    }
};

/// Moves a point along the gradient of the distance to the surface.
Vector3 ProjectToSurface(const Clay& clay, const Vector3& point) {
    constexpr float h = 0.004f;
    const float distance = clay.DistanceTo(point);
    const Vector3 gradient(clay.DistanceTo(point + Vector3(h, 0, 0)) - distance, clay.DistanceTo(point + Vector3(0, h, 0)) - distance,
                           clay.DistanceTo(point + Vector3(0, 0, h)) - distance);
    return point - Normalized(gradient) * distance;
}

/// For each grid edge that the surface intersects, a face joins the points of the four cells around it.
void AddFaces(const Grid& grid, const std::vector<uint32_t>& pointOf, MeshBuilder& builder) {
    const auto pointAt = [&](const glm::ivec3& p) { return pointOf[grid.Index(p.x, p.y, p.z)]; };
    for (int z = 1; z + 1 < grid.size.z; ++z)
        for (int y = 1; y + 1 < grid.size.y; ++y)
            for (int x = 1; x + 1 < grid.size.x; ++x)
                for (int axis = 0; axis < 3; ++axis) {
                    const glm::ivec3 at(x, y, z);
                    glm::ivec3 to = at, u(0), v(0);
                    ++to[axis];
                    u[(axis + 1) % 3] = 1;
                    v[(axis + 2) % 3] = 1;
                    const bool inside = grid.At(at) < 0;
                    if (inside == (grid.At(to) < 0)) continue;
                    if (inside) builder.AddFace({pointAt(at - u - v), pointAt(at - v), pointAt(at), pointAt(at - u)});
                    else builder.AddFace({pointAt(at - u), pointAt(at), pointAt(at - v), pointAt(at - u - v)});
                }
}

}  // namespace

// Naive surface nets: one point per grid cell that contains a piece of the surface, joined by quads.
void Clay::BuildShell(MeshBuilder& builder) const {
    Vector3 low(1e9f), high(-1e9f);
    for (const Lump& lump : lumps) {
        const Vector3 reach = lump.scale * std::max(lump.radius, lump.endRadius);
        for (const Vector3& at : {lump.from, lump.to.value_or(lump.from)})
            for (const float side : {1.0f, lump.mirrored ? -1.0f : 1.0f}) {
                low = glm::min(low, at * Vector3(side, 1, 1) - reach);
                high = glm::max(high, at * Vector3(side, 1, 1) + reach);
            }
    }
    if (glm::any(glm::greaterThanEqual(low, high))) throw FormatError("Clay needs lumps with a positive radius and scale");
    Grid grid;
    grid.step = cell;
    grid.Sample(*this, low, high);
    for (int attempt = 0; attempt < 12 && !grid.IsManifold(); ++attempt) {
        grid.step *= 0.97f;  // try a slightly finer grid
        grid.Sample(*this, low, high);
    }
    if (std::none_of(grid.distances.begin(), grid.distances.end(), [](float distance) { return distance < 0; }))
        throw FormatError("The cells of the clay are too coarse for its lumps");
    std::vector<uint32_t> pointOf(grid.distances.size());
    for (int z = 0; z + 1 < grid.size.z; ++z)
        for (int y = 0; y + 1 < grid.size.y; ++y)
            for (int x = 0; x + 1 < grid.size.x; ++x)
                if (const std::optional<Vector3> point = grid.PointIn(x, y, z))
                    pointOf[grid.Index(x, y, z)] = builder.AddPoint(ProjectToSurface(*this, ProjectToSurface(*this, *point)));
    AddFaces(grid, pointOf, builder);
}

}  // namespace Engine
