#pragma once
#include <span>

#include "engine/mesh/Mesh.h"

namespace Engine {

/// Collects the faces of one shell, which share their points, and turns them into a mesh's triangles.
///
/// Faces run clockwise seen from outside. Where two meet at less than the crease angle the surface looks
/// round, elsewhere it shows an edge; large faces keep their own normal, so that flats look flat.
class MeshBuilder {
public:
    static constexpr int BevelSteps = 3;  // faces across a rounded edge

    Color32 color;  // of the faces that follow
    int material = 0;

    uint32_t AddPoint(const Vector3& point);
    void AddFace(std::span<const uint32_t> corners);
    void AddFace(std::initializer_list<uint32_t> corners) { AddFace(std::span(corners.begin(), corners.size())); }
    /// Joins two rings of points side by side; the first is the upper one of a body that is turned
    /// around the y axis.
    void AddBand(std::span<const uint32_t> upper, std::span<const uint32_t> lower);
    /// Closes a ring by a fan around its middle.
    void AddLid(std::span<const uint32_t> ring, const Vector3& middle);

    /// Adds everything to the mesh, once for each matrix, and starts over. The mesh gets the sub-meshes it needs.
    void Finish(Mesh& mesh, std::span<const Matrix4> places, float creaseDegrees);

private:
    struct Face {
        uint32_t first, count;  // among the corners
        Color32 color;
        int material;
    };
    void WorkOutVertices(float creaseDegrees);

    std::vector<Vector3> points;
    std::vector<uint32_t> corners;
    std::vector<Face> faces;
    std::vector<Vertex> vertices;
    std::vector<uint32_t> vertexOf;  // of each corner
};

}  // namespace Engine
