#pragma once
#include "engine/mesh/Mesh.h"
#include "engine/mesh/Triangulator.h"

namespace Engine {

/// A closed body of flat faces that planes cut, many times a second and for as long as something is left.
///
/// Triangles would fall into ever smaller ones. Here a face stays one face whatever is cut off it; only
/// faces that a plane crosses are made into triangles again. A cut adds one face to each shell. It takes
/// no memory once the lists are as long as they need to be.
class Polyhedron {
public:
    Color32 cutColor;  // of new faces

    /// Takes over a closed mesh, whose triangles are its faces. New faces go into the sub-mesh given.
    void Load(const Mesh& mesh, size_t cutSubMesh);

    /// Takes away what lies on the plane's positive side and closes the body there. False when nothing or
    /// everything lies there: then it stays as it was.
    bool Cut(const Plane& plane);

    /// Takes the memory now that cuts in every frame would ask for one by one.
    void MakeRoom();

    /// Brings the mesh up to date: vertices, triangles and sub-meshes.
    void Write(Mesh& mesh) const;

    /// The line around the last cut, loop by loop, without a point inside it.
    const std::vector<Vector3>& Outline() const { return outline; }
    /// The corners furthest out in 26 directions, each once: enough for a collider.
    const std::vector<Vector3>& Extremes();
    size_t FaceCount() const;
    bool IsEmpty() const { return vertices.empty(); }

private:
    static constexpr uint32_t None = ~0u;

    /// A face with more than three corners, or with several outlines. Its lists lie in the shared ones.
    struct Face {
        uint32_t corner, cornerCount;      // vertices, loop after loop
        uint32_t end, endCount;            // where each loop ends, counted from the first corner
        uint32_t triangle, triangleCount;  // numbers of corners, three for a triangle
        Vector3 normal;
    };
    /// All faces of one sub-mesh.
    struct Part {
        std::vector<uint32_t> triangles;  // faces with three corners
        std::vector<Face> faces;
        std::vector<uint32_t> corners, ends, faceTriangles;
        void Clear();
    };
    /// Vertices at one place have one point. A shell is all that hangs together.
    struct Point {
        uint32_t id, shell;
    };
    /// Where an edge goes through the plane. Both of its faces share it.
    struct Crossing {
        uint32_t kept, removed;  // the edge's points
        Vector3 position;
        float part;  // of the way from the kept end
        Point point;
        uint32_t next = None;                                         // the next one around the cut
        uint32_t fromKept = None, fromRemoved = None, vertex = None;  // the newest vertex made here
        bool isClosed = false;                                        // stands in the line around the cut
    };
    /// A corner of the face that is being cut.
    struct Node {
        uint32_t vertex;  // as numbered after the cut
        Vector3 position;
        uint32_t next = None;
        uint32_t crossing = None;  // none for corners that stay
        bool isExit = false;
        float along = 0;  // its place on the cut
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
    std::vector<Point> points;  // of each vertex
    uint32_t pointCount = 0;
    std::vector<Part> parts, nextParts;
    size_t cutPart = 0;
    std::vector<Vector3> outline;

    // For the cut that is going on.
    Plane plane;
    std::vector<uint32_t> moved;  // of each vertex: its number after the cut
    uint32_t keptCount = 0;
    std::vector<Vertex> newVertices;
    std::vector<Point> newPoints;
    std::vector<Crossing> crossings;
    std::vector<uint32_t> slots;  // crossings by hash
    std::vector<Node> nodes;
    std::vector<uint32_t> order;  // nodes on the cut
    std::vector<Vector3> places;  // of the corners of the face that is being made
    std::vector<Vector2> flat;
    Triangulator triangulator;

    std::vector<Vector3> extremes;
    std::array<uint32_t, 26> extremeVertices;
    bool hasExtremes = false;
};

}  // namespace Engine
