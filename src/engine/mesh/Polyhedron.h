#pragma once
#include "engine/mesh/Mesh.h"
#include "engine/mesh/Triangulator.h"

namespace Engine {

/// A closed solid of planar polygons that can be cut by planes many times a second.
///
/// Cutting a triangle mesh would split its triangles into ever smaller ones. Here, a clipped face stays one
/// polygon, and only faces that the plane intersects are triangulated again. Each cut adds one face per shell.
/// Once the buffers have grown, cutting doesn't allocate.
class Polyhedron {
public:
    Color32 cutColor;  // of the faces that close the cuts

    /// Copies a closed mesh, whose triangles become faces. Faces that close cuts go into `cutSubMesh`.
    void Load(const Mesh& mesh, size_t cutSubMesh);

    /// Keeps the part in the plane's negative half-space, and closes it at the cut. Returns false and changes
    /// nothing if all vertices are on the same side.
    bool Cut(const Plane& plane);

    /// Allocates enough memory for a cut in every frame.
    void Reserve();

    /// Replaces the mesh's vertices, triangles and sub-meshes.
    void Write(Mesh& mesh) const;

    /// The contours of the faces that closed the last cut, one after the other.
    const std::vector<Vector3>& Outline() const { return outline; }
    /// The extreme points in 26 directions, without duplicates: a convex hull that is good enough for a collider.
    const std::vector<Vector3>& ExtremePoints();
    size_t FaceCount() const;
    bool IsEmpty() const { return vertices.empty(); }

private:
    static constexpr uint32_t None = ~0u;

    /// A polygon with more than three corners or several contours. Its ranges refer to the lists of the part.
    struct Face {
        uint32_t corner, cornerCount;      // vertex indices, contour by contour
        uint32_t end, endCount;            // end of each contour, relative to the first corner
        uint32_t triangle, triangleCount;  // triangulation: corners relative to the first one, three per triangle
        Vector3 normal;
    };
    /// All faces of one sub-mesh.
    struct Part {
        std::vector<uint32_t> triangles;  // vertex indices of faces with three corners
        std::vector<Face> faces;
        std::vector<uint32_t> corners, ends, faceTriangles;
        void Clear();
    };
    /// Vertices at the same position share a point. A shell is a connected component of the solid.
    struct Point {
        uint32_t id, shell;
    };
    /// The intersection of an edge with the plane, shared by the edge's two faces.
    struct Crossing {
        uint32_t kept, removed;  // the edge's points
        Vector3 position;
        float t;  // where on the edge: 0 at the kept point, 1 at the removed one
        Point point;
        uint32_t next = None;                          // the next crossing along the contour of the cut
        uint32_t vertex = None;                        // the vertex created last at this point
        uint32_t fromKept = None, fromRemoved = None;  // the two vertices that it is between
        bool isVisited = false;                        // already part of a contour
    };
    /// A corner of the face being clipped.
    struct Node {
        uint32_t vertex;  // index after the cut
        Vector3 position;
        uint32_t next = None;
        uint32_t crossing = None;  // None for original corners
        bool isExit = false;       // the contour leaves the kept half-space here
        float along = 0;           // position along the line where face and plane intersect
    };

    bool Classify(const Plane& plane);
    void ClipFace(std::span<const uint32_t> corners, std::span<const uint32_t> ends, const Vector3& normal, Part& to);
    void ClipContours(std::span<const uint32_t> corners, std::span<const uint32_t> ends, const Vector3& normal);
    void JoinCrossings();
    void FinishFace(Part& to, size_t firstCorner, size_t firstEnd, const Vector3& normal);
    void CloseCut(Part& to);
    uint32_t FindCrossing(uint32_t kept, uint32_t removed);
    uint32_t VertexAt(uint32_t crossing, uint32_t kept, uint32_t removed);

    std::vector<Vertex> vertices;
    std::vector<Point> points;  // one per vertex
    uint32_t pointCount = 0;
    std::vector<Part> parts, nextParts;
    size_t cutPart = 0;
    std::vector<Vector3> outline;

    // State of the current cut.
    Plane plane;
    std::vector<uint32_t> newIndices;  // by old index; removed vertices have the value None
    uint32_t keptCount = 0;
    std::vector<Vertex> newVertices;
    std::vector<Point> newPoints;
    std::vector<Crossing> crossings;
    std::vector<uint32_t> slots;  // hash table of crossings
    std::vector<Node> nodes;
    std::vector<uint32_t> order;     // nodes on the plane, sorted along the intersection
    std::vector<Vector3> positions;  // corners of the face being created
    std::vector<Vector2> projected;  // the same in two dimensions
    Triangulator triangulator;

    std::vector<Vector3> extremePoints;
    std::array<uint32_t, 26> extremeVertices;
    bool hasExtremes = false;
};

}  // namespace Engine
