/*
 * Builds collision geometry in object space, and derives face planes, volume, centroid and
 * Bullet's triangle tree from it when they are first asked for. Shapes of meshes are shared
 * through a cache of weak references, so an entry is usable only while somebody holds the shape.
 * The const getters fill mutable members without a lock, so first calls on a shared shape must not
 * overlap between threads.
 */
#include "engine/physics/ColliderShape.h"

#include <LinearMath/btConvexHullComputer.h>
#include <btBulletCollisionCommon.h>

#include <unordered_map>

#include "engine/base/Statics.h"

namespace Engine {

namespace {

constexpr size_t MaxCorners = 96;  // for hulls of meshes: more would cost time without a visible difference

struct MeshKey {
    LifeToken mesh;
    // A changed version misses the cache, so a modified mesh gets a new shape while holders of the
    // old one keep theirs.
    unsigned version;
    bool convex;
    bool operator==(const MeshKey&) const = default;
};
struct MeshKeyHash {
    size_t operator()(const MeshKey& key) const { return key.mesh.Hash() * 31 + key.version * 2 + (key.convex ? 1 : 0); }
};
using MeshShapes = std::unordered_map<MeshKey, std::weak_ptr<const ColliderShape>, MeshKeyHash>;

MeshShapes& CachedShapes() {
    static auto* shapes = new MeshShapes();
    return *shapes;
}

const Statics::Reset reset{[] { CachedShapes().clear(); }};

Bounds BoundsOf(std::span<const Vector3> points) {
    if (points.empty()) return {};
    Vector3 min = points[0], max = points[0];
    for (const Vector3& point : points) min = glm::min(min, point), max = glm::max(max, point);
    return Bounds::Of(min, max);
}

/// The farthest points in up to `count` evenly distributed directions.
std::vector<Vector3> ExtremePoints(const std::vector<Vector3>& points, size_t count) {
    std::vector<char> isTaken(points.size());
    std::vector<Vector3> result;
    for (size_t i = 0; i < count; ++i) {
        // Equal steps in height cover equal areas of a sphere. For a count of 96, y runs from
        // 0.9896 to -0.9896; the half step keeps it off the poles.
        const float y = 1 - 2 * (static_cast<float>(i) + 0.5f) / static_cast<float>(count);
        const float radius = std::sqrt(1 - y * y), angle = 2.39996323f * static_cast<float>(i);  // the golden angle
        const Vector3 direction(std::cos(angle) * radius, y, std::sin(angle) * radius);
        const auto farthest = std::max_element(points.begin(), points.end(), [&](const Vector3& a, const Vector3& b) {
            return glm::dot(a, direction) < glm::dot(b, direction);
        });
        // One point can be the farthest in several directions but is added once, so the result may
        // be shorter than `count`. `points` must not be empty, or the index would be out of range.
        if (!std::exchange(isTaken[static_cast<size_t>(farthest - points.begin())], true)) result.push_back(*farthest);
    }
    return result;
}

}  // namespace

// Defined here, where Bullet's types are complete, as the unique_ptr members need that to delete
// them.
ColliderShape::ColliderShape() = default;
ColliderShape::~ColliderShape() = default;

std::shared_ptr<const ColliderShape> ColliderShape::Box(const Vector3& center, const Vector3& size) {
    auto shape = std::make_shared<ColliderShape>();
    shape->kind = Kind::Box;
    // Negative sizes are allowed: (2, -4, 6) gives the extents (1, 2, 3).
    shape->bounds = {center, glm::abs(size) * 0.5f};
    // The three bits of `i` select the signs: 5 is binary 101, the corner at +x, -y, +z.
    for (int i = 0; i < 8; ++i)
        shape->corners.push_back(center + shape->bounds.extents * Vector3(i & 1 ? 1 : -1, i & 2 ? 1 : -1, i & 4 ? 1 : -1));
    return shape;
}

std::shared_ptr<const ColliderShape> ColliderShape::OfMesh(const Mesh& mesh, bool convex) {
    const MeshKey key{mesh.Life(), mesh.Version(), convex};
    // An entry can be found and yet be expired; then the shape is built again and replaces it
    // below.
    if (const auto cached = CachedShapes().find(key); cached != CachedShapes().end())
        if (auto shape = cached->second.lock()) return shape;
    // Each miss sweeps out dead entries, so those of old versions don't pile up.
    std::erase_if(CachedShapes(), [](const auto& each) { return each.second.expired(); });
    std::vector<Vector3> points;
    points.reserve(mesh.vertices.size());
    for (const Vertex& vertex : mesh.vertices) points.push_back(vertex.position);

    auto shape = std::make_shared<ColliderShape>();
    if (convex) {
        // Remove duplicates, which are usual at hard edges.
        const auto isLess = [](const Vector3& a, const Vector3& b) { return std::tie(a.x, a.y, a.z) < std::tie(b.x, b.y, b.z); };
        // Sorting puts equal points next to each other, as std::unique only removes neighbors.
        std::sort(points.begin(), points.end(), isLess);
        points.erase(std::unique(points.begin(), points.end()), points.end());
        shape->SetHull(points.size() > MaxCorners ? ExtremePoints(points, MaxCorners) : points);
    } else {
        shape->kind = Kind::Triangles;
        shape->bounds = BoundsOf(points);
        shape->corners = std::move(points);
        shape->indices.assign(mesh.indices.begin(), mesh.indices.end());
    }
    CachedShapes()[key] = shape;
    return shape;
}

// Only copies the points, which may include inner ones; the costly hull waits until a getter needs
// it.
void ColliderShape::SetHull(std::span<const Vector3> points) {
    corners.assign(points.begin(), points.end());
    bounds = BoundsOf(points);
    isHullComputed = false;
}

const std::vector<Vector4>& ColliderShape::FacePlanes() const {
    if (!isHullComputed) ComputeHull();
    return facePlanes;
}

float ColliderShape::Volume() const {
    if (!isHullComputed) ComputeHull();
    return volume;
}

Vector3 ColliderShape::Centroid() const {
    if (kind == Kind::Box) return bounds.center;
    if (!isHullComputed) ComputeHull();
    return centroid;
}

void ColliderShape::ComputeHull() const {
    // Set first, so that the early return counts as computed too: no planes, no volume, and the
    // center of the bounds as centroid.
    isHullComputed = true;
    facePlanes.clear();
    volume = 0;
    centroid = bounds.center;
    if (kind == Kind::Triangles || corners.size() < 4) return;
    btConvexHullComputer hull;
    hull.compute(&corners[0].x, sizeof(Vector3), static_cast<int>(corners.size()), 0, 0);
    // The mean of the corners lies within the hull. Taken as the origin, it makes each face span
    // tetrahedra that simply add up, and it tells which side of a face is outside.
    Vector3 inside(0);
    for (const Vector3& corner : corners) inside += corner / static_cast<float>(corners.size());
    const auto at = [&](int vertex) {
        const btVector3& point = hull.vertices[vertex];
        return Vector3(point.x(), point.y(), point.z()) - inside;
    };
    Vector3 moment(0);
    for (int i = 0; i < hull.faces.size(); ++i) {
        // Sum up the area-weighted normals of a triangle fan, so that thin triangles don't distort the result.
        const btConvexHullComputer::Edge* const first = &hull.edges[hull.faces[i]];
        const Vector3 a = at(first->getSourceVertex());
        Vector3 areaNormal(0);  // its length is twice the area
        // The last edge leads back to `a`, so its triangle has no area and adds nothing.
        for (const auto* edge = first->getNextEdgeOfFace(); edge != first; edge = edge->getNextEdgeOfFace()) {
            const Vector3 b = at(edge->getSourceVertex()), c = at(edge->getTargetVertex());
            areaNormal += glm::cross(b - a, c - a);
            // The tetrahedron between the origin and the triangle; its centroid is (a + b + c) /
            // 4. For the three unit vectors, the volume is 1/6 and the centroid (0.25, 0.25,
            // 0.25).
            const float tetrahedron = std::abs(glm::dot(a, glm::cross(b, c))) / 6;
            volume += tetrahedron;
            moment += (a + b + c) * (tetrahedron / 4);
        }
        const float length = glm::length(areaNormal);
        if (length < 1e-9f) continue;
        Vector3 normal = areaNormal / length;
        // The origin is inside, so an outward normal points to the same side as `a`.
        if (glm::dot(normal, a) < 0) normal = -normal;
        float distance = glm::dot(normal, corners[0]);  // the greatest one, so that no plane cuts off a corner
        for (const Vector3& corner : corners) distance = std::max(distance, glm::dot(normal, corner));
        // Points inside give a negative value: the face at x = 1 becomes (1, 0, 0, -1).
        facePlanes.emplace_back(normal, -distance);
    }
    if (volume > 1e-9f) centroid = inside + moment / volume;
    else facePlanes.clear();
}

// Bullet keeps pointers into `indices` and `corners` instead of copies, so neither may change once
// the tree exists. At least one vertex is required, as the address of the first is taken.
btBvhTriangleMeshShape& ColliderShape::Triangles() const {
    if (!tree) {
        triangles = std::make_unique<btTriangleIndexVertexArray>(static_cast<int>(indices.size() / 3), const_cast<int*>(indices.data()),
                                                                 static_cast<int>(3 * sizeof(int)), static_cast<int>(corners.size()),
                                                                 const_cast<float*>(&corners[0].x), static_cast<int>(sizeof(Vector3)));
        tree = std::make_unique<btBvhTriangleMeshShape>(triangles.get(), true);
    }
    return *tree;
}

}  // namespace Engine
