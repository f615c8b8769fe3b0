#pragma once
#include <span>

#include "engine/mesh/Mesh.h"

namespace Engine {

/// Collects the faces of one shell, which share their points, and turns them into triangles.
///
/// Faces are clockwise when seen from outside. Below the crease angle two faces are shaded smoothly, above it
/// they get a hard edge; large faces keep their own normal, so that flat parts look flat.
class MeshBuilder {
public:
    static constexpr int BevelSteps = 3;  // number of faces across a rounded edge

    Color32 color;  // of the faces added next
    int material = 0;

    uint32_t AddPoint(const Vector3& point);
    void AddFace(std::span<const uint32_t> corners);
    void AddFace(std::initializer_list<uint32_t> corners) { AddFace(std::span(corners.begin(), corners.size())); }
    /// Joins two rings of points side by side; `upper` is
    /// the upper one on a body turned around the y axis.
    void AddBand(std::span<const uint32_t> upper, std::span<const uint32_t> lower);
    /// Closes a ring with a triangle fan around `middle`.
    void AddLid(std::span<const uint32_t> ring, const Vector3& middle);

    /// Adds the shell to the mesh, once per matrix, and starts over. Sub-meshes are created as needed.
    void Finish(Mesh& mesh, std::span<const Matrix4> places, float creaseDegrees);

private:
    struct Face {
        uint32_t first, count;  // into `corners`
        Color32 color;
        int material;
    };
    void ComputeVertices(float creaseDegrees);

    std::vector<Vector3> points;
    std::vector<uint32_t> corners;
    std::vector<Face> faces;
    std::vector<Vertex> vertices;
    std::vector<uint32_t> vertexOf;  // of each corner
};

}  // namespace Engine
