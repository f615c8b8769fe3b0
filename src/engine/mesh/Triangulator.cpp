#include "engine/mesh/Triangulator.h"

#include <algorithm>
#include <limits>

namespace Engine {

/// Twice the triangle's signed area: positive if it is anticlockwise.
static float SignedArea(const Vector2& a, const Vector2& b, const Vector2& c) {
    return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
}

float Triangulator::Orientation(uint32_t a, uint32_t b, uint32_t c) const {
    return SignedArea(nodes[a].position, nodes[b].position, nodes[c].position);
}

bool Triangulator::IsConvex(std::span<const Vector2> points) const {
    // Turning left at every corner isn't sufficient: a pentagram does so, too, but winds around twice.
    int changes = 0;  // of direction along x
    const size_t count = points.size();
    for (size_t i = 0; i < count; ++i) {
        const Vector2& a = points[i];
        const Vector2& b = points[i + 1 < count ? i + 1 : i + 1 - count];
        const Vector2& c = points[i + 2 < count ? i + 2 : i + 2 - count];
        if (SignedArea(a, b, c) < 0) return false;
        changes += (b.x < a.x) != (c.x < b.x);
    }
    return changes <= 2;
}

void Triangulator::Run(std::span<const Vector2> points, std::span<const uint32_t> ends, std::vector<uint32_t>& triangles) {
    if (ends.size() == 1 && IsConvex(points)) {
        for (uint32_t i = 2; i < points.size(); ++i) triangles.insert(triangles.end(), {0, i - 1, i});
        return;
    }
    nodes.clear();
    outlines.clear();
    holes.clear();
    uint32_t begin = 0;
    for (const uint32_t end : ends) {
        float area = 0;
        uint32_t rightmost = begin;
        for (uint32_t i = begin; i < end; ++i) {
            const uint32_t next = i + 1 < end ? i + 1 : begin;
            area += SignedArea(points[begin], points[i], points[next]);
            if (points[i].x > points[rightmost].x) rightmost = i;
            nodes.push_back({points[i], i, i > begin ? i - 1 : end - 1, next, false, false});
        }
        if (area >= 0 || ends.size() == 1) outlines.push_back(begin);
        else holes.push_back(rightmost);
        begin = end;
    }
    if (outlines.empty()) {
        outlines.push_back(holes.back());
        holes.pop_back();
    }
    for (const uint32_t hole : holes) {
        uint32_t node = hole;
        do {
            nodes[node].isInHole = true;
            node = nodes[node].next;
        } while (node != hole);
    }
    // From right to left, so that all holes between a hole and the outline on its right are already merged.
    std::sort(holes.begin(), holes.end(), [&](uint32_t a, uint32_t b) { return nodes[a].position.x > nodes[b].position.x; });
    for (const uint32_t hole : holes) MergeHole(hole);
    for (const uint32_t outline : outlines) {
        uint32_t count = 0, node = outline;
        do {
            ++count;
            node = nodes[node].next;
        } while (node != outline);
        ClipEars(outline, count, triangles);
    }
}

/// Merges a hole into the surrounding outline by a bridge: a pair of opposite edges between the hole's rightmost
/// corner and a corner that is visible from there.
void Triangulator::MergeHole(uint32_t hole) {
    const Vector2 from = nodes[hole].position;
    uint32_t best = ~0u;
    // Cast a ray to the right. The nearest edge it hits has a visible corner, unless others are in between.
    float nearest = std::numeric_limits<float>::max();
    for (uint32_t i = 0; i < nodes.size(); ++i) {
        if (nodes[i].isInHole) continue;
        const Vector2 a = nodes[i].position, b = nodes[nodes[i].next].position;
        if (a.y > from.y || b.y < from.y || a.y == b.y) continue;  // edges on the right of the interior go up
        const float x = a.x + (b.x - a.x) * (from.y - a.y) / (b.y - a.y);
        if (x >= from.x && x < nearest) {
            nearest = x;
            best = a.x > b.x ? i : nodes[i].next;
        }
    }
    if (best == ~0u) {  // rounding errors: use the nearest corner
        for (uint32_t i = 0; i < nodes.size(); ++i) {
            const float distance = glm::distance(nodes[i].position, from);
            if (!nodes[i].isInHole && distance < nearest) nearest = distance, best = i;
        }
    } else {
        // Reflex corners in the triangle (start, hit, target) block the view: use the one closest to the ray.
        const Vector2 hit(nearest, from.y), target = nodes[best].position;
        float flattest = std::numeric_limits<float>::max();
        for (uint32_t i = 0; i < nodes.size(); ++i) {
            const Vector2& p = nodes[i].position;
            if (nodes[i].isInHole || p == target || p.x < from.x || p.x > std::max(nearest, target.x)) continue;
            const float side = target.y < from.y ? -1.0f : 1.0f;
            if (side * SignedArea(from, hit, p) < 0 || side * SignedArea(hit, target, p) < 0 || side * SignedArea(target, from, p) < 0)
                continue;
            const float slope = std::abs(p.y - from.y) / std::max(p.x - from.x, 1e-12f);
            if (slope < flattest && Orientation(nodes[i].previous, i, nodes[i].next) <= 0) flattest = slope, best = i;
        }
    }
    uint32_t node = hole;
    do {
        nodes[node].isInHole = false;
        node = nodes[node].next;
    } while (node != hole);

    const auto holeTwin = static_cast<uint32_t>(nodes.size()), outerTwin = holeTwin + 1;
    nodes.push_back(nodes[hole]);
    nodes.push_back(nodes[best]);
    nodes[nodes[hole].previous].next = holeTwin;
    nodes[holeTwin].next = outerTwin;
    nodes[outerTwin].previous = holeTwin;
    nodes[nodes[best].next].previous = outerTwin;
    nodes[best].next = hole;
    nodes[hole].previous = best;
}

bool Triangulator::IsEar(uint32_t node) const {
    const uint32_t before = nodes[node].previous, after = nodes[node].next;
    const Vector2 &a = nodes[before].position, &b = nodes[node].position, &c = nodes[after].position;
    const Vector2 min = glm::min(glm::min(a, b), c), max = glm::max(glm::max(a, b), c);
    for (const uint32_t i : reflex) {
        const Vector2& p = nodes[i].position;
        if (p.x < min.x || p.x > max.x || p.y < min.y || p.y > max.y || !nodes[i].isReflex) continue;
        if (p == a || p == b || p == c) continue;
        if (SignedArea(a, b, p) >= 0 && SignedArea(b, c, p) >= 0 && SignedArea(c, a, p) >= 0) return false;
    }
    return true;
}

void Triangulator::ClipEars(uint32_t start, uint32_t count, std::vector<uint32_t>& triangles) {
    reflex.clear();
    uint32_t node = start;
    do {
        nodes[node].isReflex = Orientation(nodes[node].previous, node, nodes[node].next) <= 0;
        if (nodes[node].isReflex) reflex.push_back(node);
        node = nodes[node].next;
    } while (node != start);

    // Self-intersecting polygons may run out of ears. Then accept any convex corner, or else any corner at all.
    enum { OnlyEars, AnyConvex, AnyCorner };
    int accepted = OnlyEars;
    for (uint32_t skipped = 0; count > 3;) {
        if (skipped > count) ++accepted, skipped = 0;
        const uint32_t before = nodes[node].previous, after = nodes[node].next;
        if (accepted < AnyCorner && (nodes[node].isReflex || (accepted == OnlyEars && !IsEar(node)))) {
            node = after;
            ++skipped;
            continue;
        }
        triangles.insert(triangles.end(), {nodes[before].point, nodes[node].point, nodes[after].point});
        nodes[before].next = after;
        nodes[after].previous = before;
        nodes[node].isReflex = false;
        for (const uint32_t each : {before, after})
            if (nodes[each].isReflex) nodes[each].isReflex = Orientation(nodes[each].previous, each, nodes[each].next) <= 0;
        --count;
        skipped = 0;
        accepted = OnlyEars;
        node = nodes[after].next;  // not the next corner, which would produce a fan of thin triangles
    }
    if (count == 3)
        triangles.insert(triangles.end(), {nodes[nodes[node].previous].point, nodes[node].point, nodes[nodes[node].next].point});
}

}  // namespace Engine
