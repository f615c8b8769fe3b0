/*
 * Collects polygons as ranges of corners, which refer to shared points, and converts them to
 * triangles in a mesh. The Add methods only store points and faces. Finish then turns the shell
 * the right way round, computes its vertices and appends a transformed copy for each matrix. This
 * order matters, because the normals follow from the winding. Neighbouring faces have to pass
 * their common edge in opposite directions, since the shell can only be reversed as a whole.
 */
#include "engine/mesh/MeshBuilder.h"

namespace Engine {

// These limit the memory that a mistake in a recipe can use.
static constexpr size_t MaxPoints = 1'000'000;  // per part
// Finish creates a submesh for each material number up to the highest one used, so a huge number
// would be costly even for a single face.
static constexpr int MaxMaterial = 100;

uint32_t MeshBuilder::AddPoint(const Vector3& point) {
    if (points.size() == MaxPoints) throw FormatError("A part has too many points");
    points.push_back(point);
    return static_cast<uint32_t>(points.size() - 1);
}

void MeshBuilder::AddFace(std::span<const uint32_t> polygon) {
    faces.push_back({static_cast<uint32_t>(corners.size()), static_cast<uint32_t>(polygon.size()), color, material});
    corners.insert(corners.end(), polygon.begin(), polygon.end());
}

void MeshBuilder::AddBand(std::span<const uint32_t> upper, std::span<const uint32_t> lower) {
    // The larger size counts, so that a pole gets one triangle per point of the other ring.
    for (size_t i = 0; i < std::max(upper.size(), lower.size()); ++i) AddBandFace(upper, lower, i);
}

void MeshBuilder::AddBandFace(std::span<const uint32_t> upper, std::span<const uint32_t> lower, size_t index) {
    const size_t next = (index + 1) % std::max(upper.size(), lower.size());
    // At a pole, a quad would contain the same point twice, so its two equal corners are merged.
    // The winding remains that of the quads.
    if (upper.size() == 1) AddFace({upper[0], lower[next], lower[index]});
    else if (lower.size() == 1) AddFace({upper[index], upper[next], lower[0]});
    else AddFace({upper[index], upper[next], lower[next], lower[index]});
}

void MeshBuilder::AddLid(std::span<const uint32_t> ring, const Vector3& center) {
    const uint32_t middle = AddPoint(center);
    // Passes the ring backwards, which fits the upper ring of a band. The lower ring of a band has
    // to be given in reverse order.
    for (size_t i = 0; i < ring.size(); ++i) AddFace({middle, ring[(i + 1) % ring.size()], ring[i]});
}

Vector3 MeshBuilder::AreaOf(const Face& face) const {
    const auto at = [&](uint32_t i) { return points[corners[face.first + i]]; };
    Vector3 area(0);
    // Sums a fan of triangles around corner 0. Parts of a concave polygon that the fan covers
    // wrongly cancel out, since their cross products point the other way. With fewer than three
    // corners, the area is 0.
    for (uint32_t i = 1; i + 1 < face.count; ++i) area += glm::cross(at(i) - at(0), at(i + 1) - at(0)) / 2.0f;
    return area;
}

void MeshBuilder::TurnOutwards() {
    float area = 0, volume = 0;
    for (const Face& face : faces) {
        area += glm::length(AreaOf(face));
        // The signed volume of the pyramid from the origin to the face. For a closed shell the sum
        // does not depend on where the origin is: a unit cube around it gets 0.5 * 1 / 3 from each
        // of its six faces, so 1 in total.
        volume += glm::dot(points[corners[face.first]], AreaOf(face)) / 3;
    }
    // Written this way, the test also catches an area that is not a number.
    if (!(area > 0)) throw FormatError("The part is invisible, since its size or number of sides is 0");
    if (volume >= 0) return;
    for (const Face& face : faces) {
        const auto first = corners.begin() + face.first;
        std::reverse(first, first + face.count);
    }
}

void MeshBuilder::ComputeVertices(float creaseDegrees) {
    struct CornerNormal {
        Vector3 unit;      // the face normal
        Vector3 weighted;  // by the face's area and its angle at the corner
    };
    std::vector<CornerNormal> normals(corners.size());
    std::vector<const Face*> faceOf(corners.size());
    for (const Face& face : faces) {
        const auto at = [&](uint32_t i) { return points[corners[face.first + i % face.count]]; };
        const Vector3 area = AreaOf(face);
        for (uint32_t i = 0; i < face.count; ++i) {
            // The angle between the edges to the next and the previous corner. Weighting by it
            // keeps a normal from changing when a flat side is split into several faces at the
            // point.
            const float angle = Radians(Angle(at(i + 1) - at(i), at(i + face.count - 1) - at(i)));
            normals[face.first + i] = {Normalized(area), area * angle};
            faceOf[face.first + i] = &face;
        }
    }

    // Sort the corners by point. Those of point p are at firstAt[p] to firstAt[p + 1].
    std::vector<uint32_t> firstAt(points.size() + 1), sorted(corners.size());
    // A counting sort: count, sum up, then distribute. For three points and the corners 0, 2, 0,
    // firstAt becomes 0, 2, 2, 3 and `sorted` becomes 0, 2, 1. The distribution advances a copy,
    // as firstAt is needed again below.
    for (const uint32_t point : corners) ++firstAt[point + 1];
    for (size_t i = 1; i < firstAt.size(); ++i) firstAt[i] += firstAt[i - 1];
    std::vector<uint32_t> next(firstAt);
    for (uint32_t corner = 0; corner < corners.size(); ++corner) sorted[next[corners[corner]]++] = corner;

    // The corners at a point share a vertex if their normals and colours are equal.
    vertices.clear();
    vertexOf.resize(corners.size());
    const float crease = std::cos(Radians(creaseDegrees));
    for (uint32_t point = 0; point < points.size(); ++point) {
        const std::span around(sorted.begin() + firstAt[point], sorted.begin() + firstAt[point + 1]);
        // An index, because an iterator would become invalid when the vector grows. Searching from
        // here on keeps vertices of different points apart.
        const auto firstVertex = static_cast<std::ptrdiff_t>(vertices.size());
        for (const uint32_t corner : around) {
            Vector3 normal(0);
            for (const uint32_t other : around)
                if (glm::dot(normals[corner].unit, normals[other].unit) >= crease) normal += normals[other].weighted;
            normal = Normalized(normal);
            const Color32& cornerColor = faceOf[corner]->color;
            const auto same = std::find_if(vertices.begin() + firstVertex, vertices.end(), [&](const Vertex& vertex) {
                return glm::dot(vertex.normal, normal) > 0.9999f && vertex.color == cornerColor;
            });
            // If none was found, this is already the index of the vertex that the next line
            // appends.
            vertexOf[corner] = static_cast<uint32_t>(same - vertices.begin());
            if (same == vertices.end()) vertices.push_back({points[point], normal, {points[point].x, points[point].z}, cornerColor});
        }
    }
}

void MeshBuilder::Finish(Mesh& mesh, std::span<const Matrix4> transforms, float creaseDegrees) {
    TurnOutwards();
    ComputeVertices(creaseDegrees);
    size_t materials = mesh.subMeshes.size();
    for (const Face& face : faces) {
        // Checked before the mesh is modified, so that an error leaves it as it was.
        if (face.material < 0 || face.material > MaxMaterial) throw FormatError(fmt::format("There is no material {}", face.material));
        materials = std::max(materials, static_cast<size_t>(face.material) + 1);
    }
    // Triangles of one material have to be contiguous, so the existing ranges are taken apart,
    // extended and joined again below. Indices of the mesh that belong to no range would be lost.
    std::vector<std::vector<uint32_t>> subMeshes(materials);
    for (size_t i = 0; i < mesh.subMeshes.size(); ++i) {
        const auto begin = mesh.indices.begin() + mesh.subMeshes[i].first;
        subMeshes[i].assign(begin, begin + mesh.subMeshes[i].count);
    }

    for (const Matrix4& transform : transforms) {
        const auto firstVertex = static_cast<uint32_t>(mesh.vertices.size());
        // Keeps normals perpendicular under uneven scaling. If x is doubled, the slope along (1,
        // -1, 0) becomes (2, -1, 0), and its normal (1, 1, 0) has to become (0.5, 1, 0) before it
        // is normalized. The transform must be invertible.
        const Matrix4 normalMatrix = glm::transpose(glm::inverse(transform));
        const bool isMirrored = glm::determinant(transform) < 0;  // reverses the winding
        for (Vertex vertex : vertices) {
            vertex.position = TransformPoint(transform, vertex.position);
            vertex.normal = Normalized(TransformVector(normalMatrix, vertex.normal));
            mesh.vertices.push_back(vertex);
        }
        for (const Face& face : faces) {
            const auto vertexAt = [&](uint32_t i) { return firstVertex + vertexOf[face.first + i % face.count]; };
            const auto position = [&](uint32_t i) { return points[corners[face.first + i]]; };
            // Split quads along the shorter diagonal, which keeps curved surfaces smooth.
            const uint32_t start =
                face.count == 4 && glm::distance(position(1), position(3)) < glm::distance(position(0), position(2)) ? 1 : 0;
            std::vector<uint32_t>& indices = subMeshes[static_cast<size_t>(face.material)];
            // A quad with start 1 gives the corners 1, 2, 3 and 1, 3, 0; vertexAt wraps the 4
            // around to 0.
            for (uint32_t i = start + 1; i + 1 < start + face.count; ++i) {
                const uint32_t a = vertexAt(start), b = vertexAt(i), c = vertexAt(i + 1);
                if (isMirrored) indices.insert(indices.end(), {a, c, b});
                else indices.insert(indices.end(), {a, b, c});
            }
        }
    }

    mesh.indices.clear();
    mesh.subMeshes.clear();
    for (const std::vector<uint32_t>& indices : subMeshes) {
        // Unused materials get an empty range, so that the position of a submesh remains its
        // material number.
        mesh.subMeshes.push_back({static_cast<uint32_t>(mesh.indices.size()), static_cast<uint32_t>(indices.size())});
        mesh.indices.insert(mesh.indices.end(), indices.begin(), indices.end());
    }
    mesh.Touch();
    // The vertices can stay, as ComputeVertices replaces them for the next part. The colour and
    // material also remain set.
    points.clear();
    corners.clear();
    faces.clear();
}

}  // namespace Engine
