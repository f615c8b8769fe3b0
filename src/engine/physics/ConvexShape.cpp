#include "engine/physics/ConvexShape.h"

#include <algorithm>
#include <array>

namespace Engine {

namespace {

using Precise = glm::dvec3;  // nearly flat or touching shapes need the precision

constexpr double NoDistance = 1e-10;  // squared; anything below is a rounding error

struct Corner {
    Precise difference;  // first - second
    int first = 0, second = 0;
    double weight = 1;
};

/// Up to four corners of the Minkowski difference; the
/// point nearest to the origin is their weighted sum.
struct Simplex {
    std::array<Corner, 4> corners;
    int count = 0;

    Precise Point() const {
        Precise point(0);
        for (int i = 0; i < count; ++i) point += corners[static_cast<size_t>(i)].difference * corners[static_cast<size_t>(i)].weight;
        return point;
    }
};

Simplex Pick(const Corner& a, double u) {
    Simplex simplex{{a}, 1};
    simplex.corners[0].weight = u;
    return simplex;
}
Simplex Pick(const Corner& a, double u, const Corner& b, double v) {
    Simplex simplex{{a, b}, 2};
    simplex.corners[0].weight = u, simplex.corners[1].weight = v;
    return simplex;
}

Simplex NearestOnEdge(const Corner& a, const Corner& b) {
    const Precise edge = b.difference - a.difference;
    const double length = glm::dot(edge, edge);
    const double t = length > 0 ? -glm::dot(a.difference, edge) / length : 0;
    if (t <= 0) return Pick(a, 1);
    if (t >= 1) return Pick(b, 1);
    return Pick(a, 1 - t, b, t);
}

Simplex NearestOnTriangle(const Corner& a, const Corner& b, const Corner& c) {
    const Precise ab = b.difference - a.difference, ac = c.difference - a.difference;
    const double d1 = -glm::dot(ab, a.difference), d2 = -glm::dot(ac, a.difference);
    if (d1 <= 0 && d2 <= 0) return Pick(a, 1);
    const double d3 = -glm::dot(ab, b.difference), d4 = -glm::dot(ac, b.difference);
    if (d3 >= 0 && d4 <= d3) return Pick(b, 1);
    const double d5 = -glm::dot(ab, c.difference), d6 = -glm::dot(ac, c.difference);
    if (d6 >= 0 && d5 <= d6) return Pick(c, 1);
    const double wc = d1 * d4 - d3 * d2;
    if (wc <= 0 && d1 >= 0 && d3 <= 0) return NearestOnEdge(a, b);
    const double wb = d5 * d2 - d1 * d6;
    if (wb <= 0 && d2 >= 0 && d6 <= 0) return NearestOnEdge(a, c);
    const double wa = d3 * d6 - d5 * d4;
    if (wa <= 0 && d4 - d3 >= 0 && d5 - d6 >= 0) return NearestOnEdge(b, c);
    const double sum = wa + wb + wc;
    if (sum <= 0) return NearestOnEdge(a, b);  // no area
    Simplex simplex{{a, b, c}, 3};
    simplex.corners[0].weight = wa / sum, simplex.corners[1].weight = wb / sum, simplex.corners[2].weight = wc / sum;
    return simplex;
}

/// Keeps the relevant corners; four mean that the origin is inside.
Simplex Nearest(const Simplex& from) {
    const auto& c = from.corners;
    if (from.count == 1) return Pick(c[0], 1);
    if (from.count == 2) return NearestOnEdge(c[0], c[1]);
    if (from.count == 3) return NearestOnTriangle(c[0], c[1], c[2]);
    static constexpr size_t faces[4][4] = {{0, 1, 2, 3}, {0, 2, 3, 1}, {0, 3, 1, 2}, {1, 3, 2, 0}};
    Simplex best = from;
    double bestDistance = -1;
    for (const auto& face : faces) {
        const Precise &a = c[face[0]].difference, ab = c[face[1]].difference - a, ac = c[face[2]].difference - a;
        const Precise normal = glm::cross(ab, ac);
        const double origin = -glm::dot(a, normal), opposite = glm::dot(c[face[3]].difference - a, normal);
        const bool isFlat = opposite * opposite <= 1e-20 * glm::dot(normal, normal);
        if (!isFlat && origin * opposite > 0) continue;  // on the inner side
        const Simplex candidate = NearestOnTriangle(c[face[0]], c[face[1]], c[face[2]]);
        const Precise point = candidate.Point();
        const double distance = glm::dot(point, point);
        if (bestDistance >= 0 && distance >= bestDistance) continue;
        best = candidate;
        bestDistance = distance;
    }
    return best;
}

int Farthest(const ConvexShape& solid, const Vector3& direction) {
    int best = 0;
    float bestReach = glm::dot(solid.corners[0], direction);
    for (int i = 1; i < solid.count; ++i) {
        const float reach = glm::dot(solid.corners[i], direction);
        if (reach > bestReach) bestReach = reach, best = i;
    }
    return best;
}

}  // namespace

// The GJK distance algorithm (Gilbert, Johnson, Keerthi).
Gap Measure(const ConvexShape& first, const ConvexShape& second) {
    const Precise offset = Precise(first.position) - Precise(second.position);
    const auto corner = [&](int a, int b) { return Corner{Precise(first.corners[a]) - Precise(second.corners[b]) + offset, a, b}; };
    Simplex simplex{{corner(0, 0)}, 1};
    Precise point = simplex.Point();
    double squared = glm::dot(point, point);
    for (int i = 0; i < 48 && squared > NoDistance; ++i) {
        const Vector3 towards(point / std::sqrt(squared));
        const Corner next = corner(Farthest(first, -towards), Farthest(second, towards));
        const double lower = glm::dot(point, next.difference);
        if (squared - lower <= 1e-5 * std::sqrt(squared)) break;  // the result can't improve by more than that
        Simplex grown = simplex;
        grown.corners[static_cast<size_t>(grown.count++)] = next;
        grown = Nearest(grown);
        if (grown.count == 4) {
            squared = 0;
            break;
        }
        const Precise nearer = grown.Point();
        const double nearerSquared = glm::dot(nearer, nearer);
        if (nearerSquared >= squared) break;  // limit of the precision
        simplex = grown;
        point = nearer;
        squared = nearerSquared;
    }

    Gap gap;
    if (squared <= NoDistance) {
        gap.distance = -first.radius - second.radius;
        return gap;
    }
    const double distance = std::sqrt(squared);
    Precise onFirst(first.position), onSecond(second.position);
    for (int i = 0; i < simplex.count; ++i) {
        const Corner& each = simplex.corners[static_cast<size_t>(i)];
        onFirst += Precise(first.corners[each.first]) * each.weight;
        onSecond += Precise(second.corners[each.second]) * each.weight;
    }
    gap.normal = Vector3(point / distance);
    gap.distance = static_cast<float>(distance) - first.radius - second.radius;
    gap.onFirst = Vector3(onFirst) - gap.normal * first.radius;
    gap.onSecond = Vector3(onSecond) + gap.normal * second.radius;
    return gap;
}

std::optional<Contact> Sweep(const ConvexShape& mover, const Vector3& direction, float maxDistance, const ConvexShape& target) {
    ConvexShape moved = mover;
    Contact contact;
    contact.normal = -direction;
    for (int i = 0; i < 32; ++i) {
        const Gap gap = Measure(moved, target);
        const bool isTouching = gap.distance <= ContactDistance;
        if (isTouching && i == 0) {
            static constexpr Vector3 Center{0, 0, 0};
            const Gap toCenter = Measure({&Center, 1, 0, mover.position}, target);
            const bool isInside = toCenter.distance <= 0;
            return Contact{0, isInside ? mover.position : toCenter.onSecond, isInside ? -direction : toCenter.normal};
        }
        if (gap.normal != Vector3(0)) contact.point = gap.onSecond;
        // If sharp corners almost touch, the normal is mostly noise: use the previous one.
        if (gap.distance + moved.radius + target.radius > ContactDistance) contact.normal = gap.normal;
        if (isTouching) return contact;
        // The plane between the two can't be crossed before the gap is closed.
        const float closing = -glm::dot(gap.normal, direction);
        if (closing <= 1e-6f) return std::nullopt;
        contact.distance += gap.distance / closing;
        if (contact.distance > maxDistance + ContactDistance) return std::nullopt;
        moved.position = mover.position + direction * contact.distance;
    }
    return std::nullopt;  // slides past without touching
}

}  // namespace Engine
