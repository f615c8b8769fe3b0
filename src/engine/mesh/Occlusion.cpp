#include "engine/mesh/Occlusion.h"

#include <bit>

#include "engine/base/Task.h"

namespace Engine {

namespace {

/// Four numbers that are worked on at once: one for each ray of a bundle.
using Four = float __attribute__((vector_size(16)));
using FourFlags = int32_t __attribute__((vector_size(16)));

Four All(float value) { return Four{value, value, value, value}; }
Four Least(Four a, Four b) { return a < b ? a : b; }
Four Most(Four a, Four b) { return a > b ? a : b; }
bool IsAny(FourFlags flags) {
    const auto halves = std::bit_cast<std::array<uint64_t, 2>>(flags);
    return (halves[0] | halves[1]) != 0;
}

struct Bundle {
    Four x, y, z;
};

constexpr int BundleCount = 16;

/// Directions over the half space around z, dense where light counts most: four neighbours in each
/// bundle. The first four bundles look to all sides.
const std::array<Bundle, BundleCount>& Bundles() {
    static const std::array<Bundle, BundleCount> bundles = [] {
        std::array<Bundle, BundleCount> result;
        for (int i = 0; i < BundleCount; ++i) {
            const int round = i % 4, up = (i / 4 + i) % 4;
            for (int k = 0; k < 4; ++k) {
                const float out = std::sqrt((static_cast<float>(up * 2 + k / 2) + 0.5f) / 8);
                const float angle = 2 * Pi * (static_cast<float>(round * 2 + k % 2) + 0.13f * static_cast<float>(up * 2 + k / 2)) / 8;
                Bundle& bundle = result[static_cast<size_t>(i)];
                bundle.x[k] = out * std::cos(angle);
                bundle.y[k] = out * std::sin(angle);
                bundle.z[k] = std::sqrt(1 - out * out);
            }
        }
        return result;
    }();
    return bundles;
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

    /// How far the rays get, up to the reach. Faces stop them from either side.
    Four Cast(const Vector3& from, const Bundle& way, float reach) const {
        const Bundle inverse{1 / way.x, 1 / way.y, 1 / way.z};
        Four nearest = All(reach);
        for (size_t i = 0; i < nodes.size();) {
            const Node& node = nodes[i];
            Four enter = All(0), leave = nearest;
            const auto clip = [&](float min, float max, Four slope) {
                const Four a = min * slope, b = max * slope;
                enter = Most(enter, Least(a, b));
                leave = Least(leave, Most(a, b));
            };
            clip(node.min.x - from.x, node.max.x - from.x, inverse.x);
            clip(node.min.y - from.y, node.max.y - from.y, inverse.y);
            clip(node.min.z - from.z, node.max.z - from.z, inverse.z);
            if (!IsAny(enter <= leave)) {
                i = node.next;
                continue;
            }
            for (uint32_t k = node.first; k < node.first + node.count; ++k) nearest = Distance(triangles[k], from, way, nearest);
            ++i;
        }
        return nearest;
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

    static Four Distance(const Triangle& triangle, const Vector3& from, const Bundle& way, Four nearest) {
        const Vector3 &ab = triangle.ab, &ac = triangle.ac, offset = from - triangle.a, q = glm::cross(offset, ab);
        const Bundle p{way.y * ac.z - way.z * ac.y, way.z * ac.x - way.x * ac.z, way.x * ac.y - way.y * ac.x};
        const Four inverse = 1 / (p.x * ab.x + p.y * ab.y + p.z * ab.z);  // infinite along the face: no hit
        const Four u = (p.x * offset.x + p.y * offset.y + p.z * offset.z) * inverse;
        const Four v = (way.x * q.x + way.y * q.y + way.z * q.z) * inverse;
        const Four t = glm::dot(ac, q) * inverse;
        return ((u >= 0) & (v >= 0) & (u + v <= 1) & (t > 0) & (t < nearest)) ? t : nearest;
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
            const Vector3 x = turn * Right, y = turn * Up, z = vertex.normal;
            float taken = 0;
            for (int bundle = 0; bundle < BundleCount; ++bundle) {
                if (bundle == 4 && taken == 0) break;  // nothing to any side
                const Bundle& ray = Bundles()[static_cast<size_t>(bundle)];
                const Bundle way{ray.x * x.x + ray.y * y.x + ray.z * z.x, ray.x * x.y + ray.y * y.y + ray.z * z.y,
                                 ray.x * x.z + ray.y * y.z + ray.z * z.z};
                const Four light = tree.Cast(from, way, reach);
                taken += 4 - (light[0] + light[1] + light[2] + light[3]) / reach;
            }
            vertex.color.a = static_cast<uint8_t>(std::lround(255 * (1 - taken / (4 * BundleCount))));
        }
    });
    mesh.Touch();
}

}  // namespace Engine
