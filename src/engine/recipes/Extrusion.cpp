#include "engine/recipes/Extrusion.h"

#include "engine/mesh/Triangulator.h"
#include "engine/recipes/SmoothLine.h"

namespace Engine {

namespace {

/// Positive for anticlockwise loops.
float SignedArea(const std::vector<Vector2>& loop) {
    float area = 0;
    for (size_t i = 0; i < loop.size(); ++i) {
        const Vector2 &a = loop[i], &b = loop[(i + 1) % loop.size()];
        area += a.x * b.y - a.y * b.x;
    }
    return area / 2;
}

/// Offsets the loop to its left, which is inwards for anticlockwise loops.
std::vector<Vector2> Inset(const std::vector<Vector2>& loop, float distance) {
    std::vector<Vector2> result(loop.size());
    for (size_t i = 0; i < loop.size(); ++i) {
        const Vector2 before = glm::normalize(loop[i] - loop[(i + loop.size() - 1) % loop.size()]);
        const Vector2 after = glm::normalize(loop[(i + 1) % loop.size()] - loop[i]);
        const Vector2 side = Vector2(-before.y, before.x) + Vector2(-after.y, after.x);
        // The offset edges meet in a mitre, farther away the sharper the corner. Its length is limited.
        result[i] = loop[i] + side * (distance * 2 / std::max(glm::dot(side, side), 0.8f));
    }
    return result;
}

}  // namespace

void Extrusion::Extrude(MeshBuilder& builder, const std::vector<std::vector<Vector2>>& loops, float depth, float bevel,
                        const Color32& sideColor) {
    const Color32 capColor = builder.color;
    const float radius = std::min(bevel, depth * 0.45f);
    const int steps = radius > 0 ? MeshBuilder::BevelSteps : 0;
    std::vector<uint32_t> front, back, ends;  // of the flat caps
    std::vector<Vector2> cap;
    for (const std::vector<Vector2>& loop : loops) {
        // Rings from front to back: a bevel, the straight side, the other bevel.
        std::vector<uint32_t> previous, ring;
        for (int i = 0; i <= 2 * steps + 1; ++i) {
            const int fromCap = i <= steps ? i : 2 * steps + 1 - i;
            const float angle = steps ? Pi / 2 * static_cast<float>(fromCap) / static_cast<float>(steps) : 0;
            const std::vector<Vector2> contour = fromCap < steps ? Inset(loop, radius * (1 - std::sin(angle))) : loop;
            const float z = depth / 2 - radius * (1 - std::cos(angle));
            ring.clear();
            for (const Vector2& point : contour) ring.push_back(builder.AddPoint({point, i <= steps ? -z : z}));
            if (i == 0) {
                front.insert(front.end(), ring.begin(), ring.end());
                cap.insert(cap.end(), contour.begin(), contour.end());
            } else {
                builder.color = sideColor;
                builder.AddBand(previous, ring);
                builder.color = capColor;
            }
            previous = ring;
        }
        back.insert(back.end(), ring.begin(), ring.end());
        ends.push_back(static_cast<uint32_t>(cap.size()));
    }
    std::vector<uint32_t> triangles;
    Triangulator().Run(cap, ends, triangles);
    for (size_t i = 0; i < triangles.size(); i += 3) {
        builder.AddFace({front[triangles[i]], front[triangles[i + 2]], front[triangles[i + 1]]});
        builder.AddFace({back[triangles[i]], back[triangles[i + 1]], back[triangles[i + 2]]});
    }
}

void Extrusion::BuildShell(MeshBuilder& builder) const {
    std::vector<std::vector<Vector2>> loops{outline};
    loops.insert(loops.end(), holes.begin(), holes.end());
    for (size_t i = 0; i < loops.size(); ++i) {
        if (loops[i].size() < 3) throw FormatError("An outline needs three points");
        if (smooth) loops[i] = SmoothLine(loops[i], step, true);
        loops[i].erase(std::unique(loops[i].begin(), loops[i].end()), loops[i].end());  // edges must have a length
        if (loops[i].front() == loops[i].back()) loops[i].pop_back();
        if ((SignedArea(loops[i]) > 0) != (i == 0)) std::reverse(loops[i].begin(), loops[i].end());
    }
    Extrude(builder, loops, depth, bevel, Color32(sideColor.value_or(color)));
}

}  // namespace Engine
