#include "engine/mesh/Triangulator.h"

#include <algorithm>
#include <limits>

namespace Engine {

/// Twice the triangle's area; positive if it turns left.
static float Cross(const Vector2& a, const Vector2& b, const Vector2& c) { return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x); }

float Triangulator::Turn(uint32_t a, uint32_t b, uint32_t c) const {
    return Cross(nodes[a].position, nodes[b].position, nodes[c].position);
}

bool Triangulator::IsConvex(std::span<const Vector2> points) const {
    // Turning left everywhere isn't sufficient: that is also true for a star, which winds more than once.
    int changes = 0;
    const size_t count = points.size();
    for (size_t i = 0; i < count; ++i) {
        const Vector2& a = points[i];
        const Vector2& b = points[i + 1 < count ? i + 1 : i + 1 - count];
        const Vector2& c = points[i + 2 < count ? i + 2 : i + 2 - count];
        if (Cross(a, b, c) < 0) return false;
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
            area += Cross(points[begin], points[i], points[next]);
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
            nodes[node].isInner = true;
            node = nodes[node].next;
        } while (node != hole);
    }
    // From right to left, so that anything between a hole and the outline is already joined.
    std::sort(holes.begin(), holes.end(), [&](uint32_t a, uint32_t b) { return nodes[a].position.x > nodes[b].position.x; });
    for (const uint32_t hole : holes) Join(hole);
    for (const uint32_t outline : outlines) {
        uint32_t count = 0, node = outline;
        do {
            ++count;
            node = nodes[node].next;
        } while (node != outline);
        Clip(outline, count, triangles);
    }
}

/// Merges a hole into the surrounding outline, through a cut from its rightmost point to a visible point.
void Triangulator::Join(uint32_t hole) {
    const Vector2 from = nodes[hole].position;
    uint32_t best = ~0u;
    float nearest = std::numeric_limits<float>::max();
    for (uint32_t i = 0; i < nodes.size(); ++i) {
        if (nodes[i].isInner) continue;
        const Vector2 a = nodes[i].position, b = nodes[nodes[i].next].position;
        if (a.y > from.y || b.y < from.y || a.y == b.y) continue;  // outlines go up on their right side
        const float x = a.x + (b.x - a.x) * (from.y - a.y) / (b.y - a.y);
        if (x >= from.x && x < nearest) {
            nearest = x;
            best = a.x > b.x ? i : nodes[i].next;
        }
    }
    if (best == ~0u) {  // rounding errors hide the way: use any near point
        for (uint32_t i = 0; i < nodes.size(); ++i) {
            const float distance = glm::distance(nodes[i].position, from);
            if (!nodes[i].isInner && distance < nearest) nearest = distance, best = i;
        }
    } else {
        // If corners are in the way, use the one closest to the straight line.
        const Vector2 hit(nearest, from.y), target = nodes[best].position;
        float flattest = std::numeric_limits<float>::max();
        for (uint32_t i = 0; i < nodes.size(); ++i) {
            const Vector2& p = nodes[i].position;
            if (nodes[i].isInner || p == target || p.x < from.x || p.x > std::max(nearest, target.x)) continue;
            const float side = target.y < from.y ? -1.0f : 1.0f;
            if (side * Cross(from, hit, p) < 0 || side * Cross(hit, target, p) < 0 || side * Cross(target, from, p) < 0) continue;
            const float slope = std::abs(p.y - from.y) / std::max(p.x - from.x, 1e-12f);
            if (slope < flattest && Turn(nodes[i].previous, i, nodes[i].next) <= 0) flattest = slope, best = i;
        }
    }
    uint32_t node = hole;
    do {
        nodes[node].isInner = false;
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
        if (Cross(a, b, p) >= 0 && Cross(b, c, p) >= 0 && Cross(c, a, p) >= 0) return false;
    }
    return true;
}

void Triangulator::Clip(uint32_t start, uint32_t count, std::vector<uint32_t>& triangles) {
    reflex.clear();
    uint32_t node = start;
    do {
        nodes[node].isReflex = Turn(nodes[node].previous, node, nodes[node].next) <= 0;
        if (nodes[node].isReflex) reflex.push_back(node);
        node = nodes[node].next;
    } while (node != start);

    // Prefer real ears; if there is none, accept anything that turns left, and finally anything.
    int mercy = 0;
    for (uint32_t passed = 0; count > 3;) {
        if (passed > count) ++mercy, passed = 0;
        const uint32_t before = nodes[node].previous, after = nodes[node].next;
        if (mercy < 2 && (nodes[node].isReflex || (mercy < 1 && !IsEar(node)))) {
            node = after;
            ++passed;
            continue;
        }
        triangles.insert(triangles.end(), {nodes[before].point, nodes[node].point, nodes[after].point});
        nodes[before].next = after;
        nodes[after].previous = before;
        nodes[node].isReflex = false;
        for (const uint32_t each : {before, after})
            if (nodes[each].isReflex) nodes[each].isReflex = Turn(nodes[each].previous, each, nodes[each].next) <= 0;
        --count;
        passed = mercy = 0;
        node = nodes[after].next;  // skipping one distributes the cuts, for fewer thin triangles
    }
    if (count == 3)
        triangles.insert(triangles.end(), {nodes[nodes[node].previous].point, nodes[node].point, nodes[nodes[node].next].point});
}

}  // namespace Engine
