#pragma once
#include <span>

#include "engine/mesh/Mesh.h"

namespace Engine {

/// Builds a closed shell from polygons that share their points, and adds it to a mesh as triangles.
///
/// Faces are wound clockwise, or all of them the other way round. Edges sharper than the crease angle are hard, all others are shaded
/// smoothly. Vertex normals are weighted by face area, so that large flat faces look flat beside their bevels.
class MeshBuilder {
public:
    static constexpr int BevelSteps = 3;  // resolution of rounded edges

    // Used for the faces added next.
    Color32 color;
    int material = 0;

    uint32_t AddPoint(const Vector3& point);
    void AddFace(std::span<const uint32_t> corners);
    void AddFace(std::initializer_list<uint32_t> corners) { AddFace(std::span(corners.begin(), corners.size())); }
    /// Joins two rings of equally many points by quads. On a surface of revolution around the y axis, `upper` is
    /// the ring with the greater y. One of them may be a pole, a single point.
    void AddBand(std::span<const uint32_t> upper, std::span<const uint32_t> lower);
    /// Adds only the face between points `index` and `index` + 1 of the rings.
    void AddBandFace(std::span<const uint32_t> upper, std::span<const uint32_t> lower, size_t index);
    /// Closes a ring with a triangle fan around `center`.
    void AddLid(std::span<const uint32_t> ring, const Vector3& center);

    /// Adds one copy of the shell per transform to the mesh, then clears the builder.
    void Finish(Mesh& mesh, std::span<const Matrix4> transforms, float creaseDegrees);

private:
    struct Face {
        uint32_t first, count;  // range in `corners`
        Color32 color;
        int material;
    };
    Vector3 AreaOf(const Face& face) const;  // the face's normal, as long as its area
    /// Reverses the faces if the shell is inside out. Throws if they have no area.
    void TurnOutwards();
    void ComputeVertices(float creaseDegrees);

    std::vector<Vector3> points;
    std::vector<uint32_t> corners;  // point indices of all faces
    std::vector<Face> faces;
    std::vector<Vertex> vertices;
    std::vector<uint32_t> vertexOf;  // vertex index of each corner
};

}  // namespace Engine
