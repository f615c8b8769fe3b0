#include "engine/mesh/MeshBuilder.h"

namespace Engine {

static constexpr size_t MaxPoints = 1'000'000;  // per part, since recipes may contain wild numbers

uint32_t MeshBuilder::AddPoint(const Vector3& point) {
    if (points.size() == MaxPoints) throw FormatError("A part has too many points");
    points.push_back(point);
    return static_cast<uint32_t>(points.size() - 1);
}

void MeshBuilder::AddFace(std::span<const uint32_t> around) {
    faces.push_back({static_cast<uint32_t>(corners.size()), static_cast<uint32_t>(around.size()), color, material});
    corners.insert(corners.end(), around.begin(), around.end());
}

void MeshBuilder::AddBand(std::span<const uint32_t> upper, std::span<const uint32_t> lower) {
    for (size_t i = 0; i < upper.size(); ++i) {
        const size_t next = (i + 1) % upper.size();
        AddFace({upper[i], upper[next], lower[next], lower[i]});
    }
}

void MeshBuilder::AddLid(std::span<const uint32_t> ring, const Vector3& middle) {
    const uint32_t center = AddPoint(middle);
    for (size_t i = 0; i < ring.size(); ++i) AddFace({center, ring[(i + 1) % ring.size()], ring[i]});
}

void MeshBuilder::ComputeVertices(float creaseDegrees) {
    struct Corner {
        Vector3 direction;  // of its face
        Vector3 weighted;   // weighted by the face's area and its angle at the corner
    };
    std::vector<Corner> each(corners.size());
    std::vector<uint32_t> countAt(points.size() + 1), cornersAt(corners.size());
    for (const Face& face : faces) {
        const auto at = [&](uint32_t i) { return points[corners[face.first + i % face.count]]; };
        Vector3 normal(0);
        for (uint32_t i = 0; i < face.count; ++i) normal += glm::cross(at(i) - at(0), at(i + 1) - at(0));
        for (uint32_t i = 0; i < face.count; ++i) {
            const float angle = Radians(Angle(at(i + 1) - at(i), at(i + face.count - 1) - at(i)));
            each[face.first + i] = {Normalized(normal), normal * angle};
            ++countAt[corners[face.first + i] + 1];
        }
    }
    for (size_t i = 1; i < countAt.size(); ++i) countAt[i] += countAt[i - 1];
    std::vector<uint32_t> filled(countAt);
    for (uint32_t i = 0; i < corners.size(); ++i) cornersAt[filled[corners[i]]++] = i;

    vertices.clear();
    vertexOf.assign(corners.size(), 0);
    std::vector<uint32_t> made;  // at this point
    std::vector<const Face*> faceOf(corners.size());
    for (const Face& face : faces) std::fill_n(faceOf.begin() + face.first, face.count, &face);
    const float crease = std::cos(Radians(creaseDegrees));
    for (uint32_t point = 0; point < points.size(); ++point) {
        const std::span around(cornersAt.begin() + countAt[point], cornersAt.begin() + countAt[point + 1]);
        made.clear();
        for (const uint32_t corner : around) {
            Vector3 normal(0);
            for (const uint32_t other : around)
                if (glm::dot(each[corner].direction, each[other].direction) >= crease) normal += each[other].weighted;
            normal = Normalized(normal);
            const auto same = std::find_if(made.begin(), made.end(), [&](uint32_t one) {
                return glm::dot(vertices[one].normal, normal) > 0.9999f && vertices[one].color == faceOf[corner]->color;
            });
            if (same != made.end()) {
                vertexOf[corner] = *same;
                continue;
            }
            vertexOf[corner] = static_cast<uint32_t>(vertices.size());
            made.push_back(vertexOf[corner]);
            vertices.push_back({points[point], normal, {points[point].x, points[point].z}, faceOf[corner]->color});
        }
    }
}

void MeshBuilder::Finish(Mesh& mesh, std::span<const Matrix4> places, float creaseDegrees) {
    ComputeVertices(creaseDegrees);
    size_t materials = mesh.subMeshes.size();
    for (const Face& face : faces) materials = std::max(materials, static_cast<size_t>(face.material) + 1);
    std::vector<std::vector<uint32_t>> parts(materials);
    for (size_t i = 0; i < mesh.subMeshes.size(); ++i) {
        const auto begin = mesh.indices.begin() + mesh.subMeshes[i].first;
        parts[i].assign(begin, begin + mesh.subMeshes[i].count);
    }

    for (const Matrix4& place : places) {
        const auto first = static_cast<uint32_t>(mesh.vertices.size());
        const Matrix4 turned = glm::transpose(glm::inverse(place));
        const bool isMirrored = glm::determinant(place) < 0;
        for (Vertex vertex : vertices) {
            vertex.position = TransformPoint(place, vertex.position);
            vertex.normal = Normalized(TransformVector(turned, vertex.normal));
            mesh.vertices.push_back(vertex);
        }
        for (const Face& face : faces) {
            const auto corner = [&](uint32_t i) { return first + vertexOf[face.first + i]; };
            const auto position = [&](uint32_t i) { return points[corners[face.first + i]]; };
            // For quads, the shorter diagonal keeps round bodies smooth.
            const uint32_t start =
                face.count == 4 && glm::distance(position(1), position(3)) < glm::distance(position(0), position(2)) ? 1 : 0;
            for (uint32_t i = 1; i + 1 < face.count; ++i) {
                const uint32_t a = corner(start), b = corner((start + i) % face.count), c = corner((start + i + 1) % face.count);
                std::vector<uint32_t>& part = parts[static_cast<size_t>(face.material)];
                if (isMirrored) part.insert(part.end(), {a, c, b});
                else part.insert(part.end(), {a, b, c});
            }
        }
    }

    mesh.indices.clear();
    mesh.subMeshes.clear();
    for (const std::vector<uint32_t>& part : parts) {
        mesh.subMeshes.push_back({static_cast<uint32_t>(mesh.indices.size()), static_cast<uint32_t>(part.size())});
        mesh.indices.insert(mesh.indices.end(), part.begin(), part.end());
    }
    mesh.Touch();
    points.clear();
    corners.clear();
    faces.clear();
}

}  // namespace Engine
