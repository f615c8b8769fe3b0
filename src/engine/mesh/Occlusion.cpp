#include "engine/mesh/Occlusion.h"

#include "engine/base/Task.h"

namespace Engine {

namespace {

constexpr int RayCount = 64;

/// Directions over the half space around z, dense where light counts most.
const std::array<Vector3, RayCount>& Rays() {
    static const std::array<Vector3, RayCount> rays = [] {
        std::array<Vector3, RayCount> result;
        for (int i = 0; i < RayCount; ++i) {
            const float out = std::sqrt((static_cast<float>(i) + 0.5f) / RayCount), angle = 2.39996f * static_cast<float>(i);
            result[static_cast<size_t>(i)] = {out * std::cos(angle), out * std::sin(angle), std::sqrt(1 - out * out)};
        }
        return result;
    }();
    return rays;
}

struct Triangle {
    Vector3 a, ab, ac;
};

/// Boxes in boxes around the triangles of a mesh, for short rays.
class Tree {
public:
    explicit Tree(const Mesh& mesh) {
        std::vector<Source> sources;
        for (size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
            const auto at = [&](size_t k) { return mesh.vertices[mesh.indices[i + k]].position; };
            sources.push_back(
                {{at(0), at(1) - at(0), at(2) - at(0)}, glm::min(glm::min(at(0), at(1)), at(2)), glm::max(glm::max(at(0), at(1)), at(2))});
        }
        Build(sources.data(), sources.data() + sources.size());
    }

    /// Whether anything near rises above the surface here: on a round body nothing does.
    bool IsFree(const Vector3& from, const Vector3& normal, float reach) const {
        for (size_t i = 0; i < nodes.size();) {
            const Node& node = nodes[i];
            const Vector3 gap = glm::max(glm::max(node.min - from, from - node.max), Vector3(0));
            const Vector3 furthest(normal.x > 0 ? node.max.x : node.min.x, normal.y > 0 ? node.max.y : node.min.y,
                                   normal.z > 0 ? node.max.z : node.min.z);
            if (glm::dot(gap, gap) >= reach * reach || glm::dot(furthest - from, normal) < Flat) {
                i = node.next;
                continue;
            }
            for (uint32_t k = node.first; k < node.first + node.count; ++k) {
                const Triangle& each = triangles[k];
                const float top = glm::dot(normal, each.a - from) + std::max({0.0f, glm::dot(normal, each.ab), glm::dot(normal, each.ac)});
                if (top >= Flat) return false;
            }
            ++i;
        }
        return true;
    }

    /// How far the ray gets, up to the reach. Faces stop it from either side.
    float Cast(const Vector3& from, const Vector3& way, float reach) const {
        const Vector3 inverse = 1.0f / way;
        for (size_t i = 0; i < nodes.size();) {
            const Node& node = nodes[i];
            const Vector3 a = (node.min - from) * inverse, b = (node.max - from) * inverse;
            const Vector3 low = glm::min(a, b), high = glm::max(a, b);
            if (std::max({low.x, low.y, low.z, 0.0f}) > std::min({high.x, high.y, high.z, reach})) {
                i = node.next;
                continue;
            }
            for (uint32_t k = node.first; k < node.first + node.count; ++k) reach = Distance(triangles[k], from, way, reach);
            ++i;
        }
        return reach;
    }

private:
    static constexpr float Flat = 0.01f;

    struct Source {
        Triangle triangle;
        Vector3 min, max;
    };
    /// What lies in a box follows it; next is where the walk goes on when the box is passed by.
    struct Node {
        Vector3 min, max;
        uint32_t next = 0, first = 0, count = 0;
    };

    static float Distance(const Triangle& triangle, const Vector3& from, const Vector3& way, float reach) {
        const Vector3 p = glm::cross(way, triangle.ac);
        const float determinant = glm::dot(triangle.ab, p);
        if (std::abs(determinant) < 1e-12f) return reach;
        const float inverse = 1 / determinant;
        const Vector3 offset = from - triangle.a;
        const float u = glm::dot(offset, p) * inverse;
        if (u < 0 || u > 1) return reach;
        const Vector3 q = glm::cross(offset, triangle.ab);
        const float v = glm::dot(way, q) * inverse;
        if (v < 0 || u + v > 1) return reach;
        const float t = glm::dot(triangle.ac, q) * inverse;
        return t > 0 && t < reach ? t : reach;
    }

    void Build(Source* begin, Source* end) {
        const size_t own = nodes.size();
        Node node;
        node.min = Vector3(1e9f), node.max = Vector3(-1e9f);
        for (const Source* each = begin; each < end; ++each)
            node.min = glm::min(node.min, each->min), node.max = glm::max(node.max, each->max);
        nodes.push_back(node);
        if (end - begin <= 4) {
            nodes[own].first = static_cast<uint32_t>(triangles.size());
            nodes[own].count = static_cast<uint32_t>(end - begin);
            for (const Source* each = begin; each < end; ++each) triangles.push_back(each->triangle);
        } else {
            const Vector3 size = node.max - node.min;
            const int axis = size.x > size.y && size.x > size.z ? 0 : size.y > size.z ? 1 : 2;
            Source* middle = begin + (end - begin) / 2;
            std::nth_element(begin, middle, end,
                             [&](const Source& a, const Source& b) { return a.min[axis] + a.max[axis] < b.min[axis] + b.max[axis]; });
            Build(begin, middle);
            Build(middle, end);
        }
        nodes[own].next = static_cast<uint32_t>(nodes.size());
    }

    std::vector<Node> nodes;
    std::vector<Triangle> triangles;
};

}  // namespace

void BakeOcclusion(Mesh& mesh, float reach) {
    const Tree tree(mesh);
    constexpr size_t batch = 64;
    Workers::ForEach((mesh.vertices.size() + batch - 1) / batch, [&](size_t part) {
        for (size_t i = part * batch; i < std::min(mesh.vertices.size(), (part + 1) * batch); ++i) {
            Vertex& vertex = mesh.vertices[i];
            const Vector3 from = vertex.position + vertex.normal * 0.004f;
            if (tree.IsFree(from, vertex.normal, reach)) continue;
            const Quaternion turn = FromToRotation(Forward, vertex.normal);
            float taken = 0;
            for (const Vector3& ray : Rays()) taken += 1 - tree.Cast(from, turn * ray, reach) / reach;
            vertex.color.a = static_cast<uint8_t>(std::lround(255 * (1 - taken / RayCount)));
        }
    });
    mesh.Touch();
}

}  // namespace Engine
