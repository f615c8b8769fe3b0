#pragma once
#include <memory>
#include <span>
#include <vector>

#include "engine/mesh/Mesh.h"

class btBvhTriangleMeshShape;
class btTriangleIndexVertexArray;

namespace Engine {

/// A collider's shape in object space, shared by identical colliders: the corners of a convex solid, or a
/// mesh's triangles. Derived data is computed on demand.
class ColliderShape {
public:
    enum class Kind { Box, Hull, Triangles };

    static std::shared_ptr<const ColliderShape> Box(const Vector3& center, const Vector3& size);
    /// Cached per mesh.
    static std::shared_ptr<const ColliderShape> OfMesh(const Mesh& mesh, bool convex);

    ColliderShape();
    ~ColliderShape();

    /// Turns this into the convex hull of the points.
    void SetHull(std::span<const Vector3> points);

    Kind GetKind() const { return kind; }
    const Engine::Bounds& Bounds() const { return bounds; }
    const std::vector<Vector3>& Corners() const { return corners; }  // of a mesh: all its vertices

    /// The faces of a convex solid: normal and distance, as in a Plane. Empty if it has no volume.
    const std::vector<Vector4>& Sides() const;
    float Volume() const;
    Vector3 Centroid() const;
    btBvhTriangleMeshShape& Triangles() const;

private:
    void ComputeSides() const;

    Kind kind = Kind::Hull;
    Engine::Bounds bounds;
    std::vector<Vector3> corners;
    std::vector<int> indices;

    mutable bool hasSides = false;
    mutable std::vector<Vector4> sides;
    mutable float volume = 0;
    mutable Vector3 centroid;
    mutable std::unique_ptr<btTriangleIndexVertexArray> triangles;
    mutable std::unique_ptr<btBvhTriangleMeshShape> tree;
};

}  // namespace Engine
