#pragma once
#include <memory>
#include <span>
#include <vector>

#include "engine/mesh/Mesh.h"

class btBvhTriangleMeshShape;
class btTriangleIndexVertexArray;

namespace Engine {

/// The form of a collider in the space of its object, shared by all that look alike: the corners of
/// a convex solid, or the triangles of a mesh. What only some need is worked out when they ask.
class ColliderShape {
public:
    enum class Kind { Box, Hull, Triangles };

    static std::shared_ptr<const ColliderShape> Box(const Vector3& center, const Vector3& size);
    /// Found again when the same mesh is asked for again.
    static std::shared_ptr<const ColliderShape> OfMesh(const Mesh& mesh, bool convex);

    ColliderShape();
    ~ColliderShape();

    /// Becomes the hull of these points.
    void SetHull(std::span<const Vector3> points);

    Kind GetKind() const { return kind; }
    const Engine::Bounds& Bounds() const { return bounds; }
    const std::vector<Vector3>& Corners() const { return corners; }  // of convex ones

    /// The sides of a convex solid: normal and distance, as in a Plane. None for one without volume.
    const std::vector<Vector4>& Sides() const;
    float Volume() const;
    Vector3 Centroid() const;
    btBvhTriangleMeshShape& Triangles() const;

private:
    void WorkOutSides() const;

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
