#include "engine/physics/ConvexShape.h"

#include <algorithm>
#include <array>

namespace Engine {

namespace {

using DVector3 = glm::dvec3;  // nearly flat or touching shapes need double precision

constexpr double NoDistance = 1e-10;  // squared; anything below is a rounding error

/// A vertex of the Minkowski difference of two shapes: a corner of the first minus one of the second.
struct Corner {
    DVector3 difference;
    int first = 0, second = 0;  // indices of the corners
    double weight = 1;          // barycentric coordinate of the simplex's point
};

/// Up to four vertices of the Minkowski difference, and their point nearest to the origin: the weighted sum.
struct Simplex {
    std::array<Corner, 4> corners;
    int count = 0;

    DVector3 Point() const {
        DVector3 point(0);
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

// These reduce a simplex to the vertices, edge or face that contain its point nearest to the origin.

Simplex NearestOnEdge(const Corner& a, const Corner& b) {
    const DVector3 edge = b.difference - a.difference;
    const double length = glm::dot(edge, edge);
    const double t = length > 0 ? -glm::dot(a.difference, edge) / length : 0;
    if (t <= 0) return Pick(a, 1);
    if (t >= 1) return Pick(b, 1);
    return Pick(a, 1 - t, b, t);
}

Simplex NearestOnTriangle(const Corner& a, const Corner& b, const Corner& c) {
    const DVector3 ab = b.difference - a.difference, ac = c.difference - a.difference;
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

/// If all four vertices of a tetrahedron remain, the origin is inside it.
Simplex Nearest(const Simplex& from) {
    const auto& c = from.corners;
    if (from.count == 1) return Pick(c[0], 1);
    if (from.count == 2) return NearestOnEdge(c[0], c[1]);
    if (from.count == 3) return NearestOnTriangle(c[0], c[1], c[2]);
    static constexpr size_t faces[4][4] = {{0, 1, 2, 3}, {0, 2, 3, 1}, {0, 3, 1, 2}, {1, 3, 2, 0}};
    Simplex best = from;
    double bestDistance = -1;
    for (const auto& face : faces) {
        const DVector3 &a = c[face[0]].difference, ab = c[face[1]].difference - a, ac = c[face[2]].difference - a;
        const DVector3 normal = glm::cross(ab, ac);
        const double origin = -glm::dot(a, normal), opposite = glm::dot(c[face[3]].difference - a, normal);
        const bool isFlat = opposite * opposite <= 1e-20 * glm::dot(normal, normal);
        if (!isFlat && origin * opposite > 0) continue;  // the origin is on the inner side of this face
        const Simplex candidate = NearestOnTriangle(c[face[0]], c[face[1]], c[face[2]]);
        const DVector3 point = candidate.Point();
        const double distance = glm::dot(point, point);
        if (bestDistance >= 0 && distance >= bestDistance) continue;
        best = candidate;
        bestDistance = distance;
    }
    return best;
}

/// The support function: index of the farthest corner in a direction.
int SupportCorner(const ConvexShape& shape, const Vector3& direction) {
    int farthest = 0;
    float greatest = glm::dot(shape.corners[0], direction);
    for (int i = 1; i < shape.count; ++i) {
        const float distance = glm::dot(shape.corners[i], direction);
        if (distance > greatest) greatest = distance, farthest = i;
    }
    return farthest;
}

}  // namespace

// The GJK distance algorithm (Gilbert, Johnson, Keerthi).
Gap MeasureGap(const ConvexShape& first, const ConvexShape& second) {
    const DVector3 offset = DVector3(first.position) - DVector3(second.position);
    const auto corner = [&](int a, int b) { return Corner{DVector3(first.corners[a]) - DVector3(second.corners[b]) + offset, a, b}; };
    Simplex simplex{{corner(0, 0)}, 1};
    DVector3 point = simplex.Point();
    double squared = glm::dot(point, point);
    for (int i = 0; i < 48 && squared > NoDistance; ++i) {
        const Vector3 towards(point / std::sqrt(squared));
        const Corner next = corner(SupportCorner(first, -towards), SupportCorner(second, towards));
        const double lowerBound = glm::dot(point, next.difference);
        if (squared - lowerBound <= 1e-5 * std::sqrt(squared)) break;  // the distance can't shrink by more than 0.00001
        Simplex grown = simplex;
        grown.corners[static_cast<size_t>(grown.count++)] = next;
        grown = Nearest(grown);
        if (grown.count == 4) {
            squared = 0;
            break;
        }
        const DVector3 nearer = grown.Point();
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
    DVector3 onFirst(first.position), onSecond(second.position);
    for (int i = 0; i < simplex.count; ++i) {
        const Corner& each = simplex.corners[static_cast<size_t>(i)];
        onFirst += DVector3(first.corners[each.first]) * each.weight;
        onSecond += DVector3(second.corners[each.second]) * each.weight;
    }
    gap.normal = Vector3(point / distance);
    gap.distance = static_cast<float>(distance) - first.radius - second.radius;
    gap.onFirst = Vector3(onFirst) - gap.normal * first.radius;
    gap.onSecond = Vector3(onSecond) + gap.normal * second.radius;
    return gap;
}

// Conservative advancement: moves by the current gap, which cannot skip a contact, until there is none.
std::optional<Contact> Sweep(const ConvexShape& mover, const Vector3& direction, float maxDistance, const ConvexShape& target) {
    ConvexShape moved = mover;
    Contact contact;
    contact.normal = -direction;
    for (int i = 0; i < 32; ++i) {
        const Gap gap = MeasureGap(moved, target);
        const bool isTouching = gap.distance <= ContactDistance;
        if (isTouching && i == 0) {
            static constexpr Vector3 Origin{0, 0, 0};
            const Gap toPosition = MeasureGap({&Origin, 1, 0, mover.position}, target);
            const bool isInside = toPosition.distance <= 0;
            return Contact{0, isInside ? mover.position : toPosition.onSecond, isInside ? -direction : toPosition.normal};
        }
        if (gap.normal != Vector3(0)) contact.point = gap.onSecond;
        // Between corners that almost touch, the normal is mostly rounding errors: keep the previous one.
        if (gap.distance + moved.radius + target.radius > ContactDistance) contact.normal = gap.normal;
        if (isTouching) return contact;
        // A plane separates the two until the mover has closed the gap along the normal.
        const float approach = -glm::dot(gap.normal, direction);
        if (approach <= 1e-6f) return std::nullopt;
        contact.distance += gap.distance / approach;
        if (contact.distance > maxDistance + ContactDistance) return std::nullopt;
        moved.position = mover.position + direction * contact.distance;
    }
    return std::nullopt;  // slides past without touching
}

}  // namespace Engine
