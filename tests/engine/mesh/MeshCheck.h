/*
 * Decides whether a mesh is a set of closed shells, and names the first fault found. Corners at
 * the same position are joined first, because vertices are split where normals or materials
 * differ. Edges are then counted per direction, and at last volumes and normals are checked, since
 * a volume means something only once the mesh is known to be closed.
 */
#pragma once
#include <map>

#include "engine/mesh/Mesh.h"

/// Returns what is wrong with a mesh that is to be cut or broken; empty if it is sound: closed shells in which every
/// edge joins two faces, with all normals pointing outwards. After many cuts, neighbouring corners may coincide, so
/// that faces touch: `mayTouch` permits that.
inline std::string FaultOf(const Engine::Mesh& mesh, bool mayTouch = false) {
    using namespace Engine;
    const auto text = [](const Vector3& p) { return fmt::format("({:.3f}, {:.3f}, {:.3f})", p.x, p.y, p.z); };
    if (mesh.indices.empty()) return "It has no triangles";
    std::map<std::array<float, 3>, uint32_t> points;
    std::vector<uint32_t> point(mesh.vertices.size()), shell;
    for (size_t i = 0; i < point.size(); ++i) {
        const Vector3 p = mesh.vertices[i].position + 0.0f;  // no negative zeros
        point[i] = points.try_emplace({p.x, p.y, p.z}, static_cast<uint32_t>(points.size())).first->second;
    }
    shell.resize(points.size());
    for (uint32_t i = 0; i < shell.size(); ++i) shell[i] = i;
    // Finds the shell's representative, and shortens the chain on the way. Joining corners along
    // edges gives connected corners the same one.
    const auto shellOf = [&](uint32_t p) {
        while (shell[p] != p) p = shell[p] = shell[shell[p]];
        return p;
    };
    struct Edge {
        uint32_t low, high;
        bool isUp;
        uint32_t vertex;
    };
    std::vector<Edge> edges;
    for (size_t i = 0; i < mesh.indices.size(); ++i) {
        // The third corner leads back to the first: after position 5 comes position 3.
        const uint32_t from = mesh.indices[i], a = point[from], b = point[mesh.indices[i % 3 == 2 ? i - 2 : i + 1]];
        if (a == b) continue;  // a triangle without area
        edges.push_back({std::min(a, b), std::max(a, b), a < b, from});
        shell[shellOf(a)] = shellOf(b);
    }
    std::sort(edges.begin(), edges.end(), [](const Edge& a, const Edge& b) { return std::pair(a.low, a.high) < std::pair(b.low, b.high); });
    for (size_t i = 0, next; i < edges.size(); i = next) {
        int up = 0, down = 0;
        for (next = i; next < edges.size() && edges[next].low == edges[i].low && edges[next].high == edges[i].high; ++next)
            ++(edges[next].isUp ? up : down);
        const Vector3& position = mesh.vertices[edges[i].vertex].position;
        // Neighbouring faces pass their common edge in opposite directions, so both counts are
        // equal in a closed mesh with consistent winding.
        if (up != down) return "There is a hole at " + text(position);
        if (up > 1 && !mayTouch) return "More than two faces meet at an edge near " + text(position);
    }
    std::map<uint32_t, double> volumes;
    for (size_t i = 0; i < mesh.indices.size(); i += 3) {
        const Vertex &a = mesh.vertices[mesh.indices[i]], &b = mesh.vertices[mesh.indices[i + 1]], &c = mesh.vertices[mesh.indices[i + 2]];
        // Signed volume of the tetrahedron between the face and the origin. Over a closed shell
        // the sum is positive if its faces point outwards, wherever the origin lies.
        volumes[shellOf(point[mesh.indices[i]])] += static_cast<double>(glm::dot(a.position, glm::cross(b.position, c.position))) / 6;
        const Vector3 face = glm::cross(b.position - a.position, c.position - a.position);
        if (glm::length(face) > 1e-4f && glm::dot(face, a.normal + b.normal + c.normal) < 0)
            return "A normal points inwards at " + text(a.position);
    }
    // An enclosed cavity counts as inside out too, since its faces point into it.
    for (const auto& [first, volume] : volumes)
        if (volume <= (mayTouch ? -1e-6 : 0)) return "A shell is inside out";
    return {};
}
