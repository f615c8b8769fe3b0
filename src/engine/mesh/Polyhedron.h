#pragma once
#include "engine/mesh/Mesh.h"
#include "engine/mesh/Triangulator.h"

namespace Engine {

/// A closed body of flat polygons, made to be cut by planes many times a second.
///
/// Cutting triangles would produce ever smaller ones. Here a face stays one
/// face, and only faces that a plane crosses are triangulated again. A cut
/// adds one face per shell. Once its buffers have grown, it doesn't allocate.
class Polyhedron {
public:
    Color32 cutColor;  // of new faces

    /// Takes over a closed mesh, whose triangles become its faces. New faces go into `cutSubMesh`.
    void Load(const Mesh& mesh, size_t cutSubMesh);

    /// Removes what lies on the plane's positive side and closes the hole. Returns false and changes nothing if
    /// everything is on one side.
    bool Cut(const Plane& plane);

    /// Allocates ahead what cuts in every frame would need.
    void Reserve();

    /// Updates the mesh: vertices, triangles and sub-meshes.
    void Write(Mesh& mesh) const;

    /// The points around the faces of the last cut, loop by loop.
    const std::vector<Vector3>& Outline() const { return outline; }
    /// The outermost corners in 26 directions, without duplicates: enough for a collider.
    const std::vector<Vector3>& Extremes();
    size_t FaceCount() const;
    bool IsEmpty() const { return vertices.empty(); }

private:
    static constexpr uint32_t None = ~0u;

    /// A face with more than three corners, or with several outlines. All ranges refer to the shared lists.
    struct Face {
        uint32_t corner, cornerCount;      // its vertices, loop by loop
        uint32_t end, endCount;            // end of each loop, relative to the first corner
        uint32_t triangle, triangleCount;  // corner numbers, three per triangle
        Vector3 normal;
    };
    /// All faces of one sub-mesh.
    struct Part {
        std::vector<uint32_t> triangles;  // three-cornered faces
        std::vector<Face> faces;
        std::vector<uint32_t> corners, ends, faceTriangles;
        void Clear();
    };
    /// Vertices at the same position share a point. A shell is a connected part of the body.
    struct Point {
        uint32_t id, shell;
    };
    /// Where an edge crosses the plane; shared by both of its faces.
    struct Crossing {
        uint32_t kept, removed;  // the edge's points
        Vector3 position;
        float part;  // how far from the kept end, 0 to 1
        Point point;
        uint32_t next = None;                                         // the next crossing around the cut
        uint32_t fromKept = None, fromRemoved = None, vertex = None;  // the latest vertices created here
        bool isClosed = false;                                        // already part of a finished outline
    };
    /// A corner of the face being cut.
    struct Node {
        uint32_t vertex;  // number after the cut
        Vector3 position;
        uint32_t next = None;
        uint32_t crossing = None;  // None for corners that stay
        bool isExit = false;
        float along = 0;  // position along the cut
    };

    bool Classify(const Plane& plane);
    void CutFace(std::span<const uint32_t> corners, std::span<const uint32_t> ends, const Vector3& normal, Part& to);
    void FollowOutlines(std::span<const uint32_t> corners, std::span<const uint32_t> ends, const Vector3& normal);
    void JoinCrossings();
    void EndFace(Part& to, size_t firstCorner, size_t firstEnd, const Vector3& normal);
    void AddCutFaces(Part& to);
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
    std::vector<uint32_t> moved;  // new number of each vertex
    uint32_t keptCount = 0;
    std::vector<Vertex> newVertices;
    std::vector<Point> newPoints;
    std::vector<Crossing> crossings;
    std::vector<uint32_t> slots;  // hash table of crossings
    std::vector<Node> nodes;
    std::vector<uint32_t> order;  // nodes on the cut, sorted
    std::vector<Vector3> places;  // corner positions of the face being made
    std::vector<Vector2> flat;
    Triangulator triangulator;

    std::vector<Vector3> extremes;
    std::array<uint32_t, 26> extremeVertices;
    bool hasExtremes = false;
};

}  // namespace Engine
