#pragma once
#include <memory>
#include <span>
#include <vector>

#include "engine/mesh/Mesh.h"

class btBvhTriangleMeshShape;
class btTriangleIndexVertexArray;

namespace Engine {

/// A collider's shape in object space: a convex hull, or a mesh's triangles. Can be shared by colliders; derived
/// data is computed on demand.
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
    /// The points of a hull, or a mesh's vertices.
    const std::vector<Vector3>& Corners() const { return corners; }

    // Of convex shapes only.
    /// The planes of all faces: normal and distance, as in a Plane. Empty if the shape has no volume.
    const std::vector<Vector4>& FacePlanes() const;
    float Volume() const;
    Vector3 Centroid() const;

    // Of meshes only.
    btBvhTriangleMeshShape& Triangles() const;

private:
    void ComputeHull() const;

    Kind kind = Kind::Hull;
    Engine::Bounds bounds;
    std::vector<Vector3> corners;
    std::vector<int> indices;

    mutable bool isHullComputed = false;
    mutable std::vector<Vector4> facePlanes;
    mutable float volume = 0;
    mutable Vector3 centroid;
    mutable std::unique_ptr<btTriangleIndexVertexArray> triangles;
    mutable std::unique_ptr<btBvhTriangleMeshShape> tree;
};

}  // namespace Engine
