/*
 * Assembles a mesh in a fixed order: copy and recolour the base, add the parts, rotate, stretch,
 * check, bake occlusion. Recolouring thus leaves the recipe's own parts alone, and `length` is
 * measured along y after the rotation.
 */
#include "engine/recipes/MeshRecipe.h"

#include "engine/mesh/Occlusion.h"

namespace Engine {

void MeshRecipe::Build() {
    Clear();
    if (const Mesh* other = base) {
        vertices = other->vertices;
        indices = other->indices;
        subMeshes = other->subMeshes;
        // Collected first and applied in a single pass, so that two colours can be swapped without
        // the second change undoing the first.
        std::vector<std::pair<Color32, Color32>> colors;
        for (const auto& [text, to] : recolor) {
            const std::optional<Color> from = Color::Parse(text);
            if (!from) throw FormatError("\"" + text + "\" is not a colour");
            const Color32 color(*from);
            const auto hasColor = [&](const Vertex& vertex) {
                return vertex.color.r == color.r && vertex.color.g == color.g && vertex.color.b == color.b;
            };
            if (std::ranges::none_of(vertices, hasColor)) throw FormatError("recolor: nothing in the base has the colour " + text);
            colors.emplace_back(color, to);
        }
        for (Vertex& vertex : vertices) {
            // Alpha holds the occlusion, not opacity. It is set aside so that whole colours can be
            // compared, then put back.
            const uint8_t occlusion = std::exchange(vertex.color.a, 255);
            const auto found = std::ranges::find(colors, vertex.color, &std::pair<Color32, Color32>::first);
            if (found != colors.end()) vertex.color = found->second;
            vertex.color.a = occlusion;
        }
        Touch();
    }
    for (size_t i = 0; i < parts.size(); ++i) {
        if (!parts[i]) continue;
        try {
            parts[i]->Build(*this);
        } catch (const Error& error) {
            throw FormatError(fmt::format("parts[{}]: {}", i, error.Message()));
        }
    }
    if (vertices.empty()) throw FormatError("The mesh has no parts");
    if (rotation != Vector3(0)) {
        const Quaternion turn = Euler(rotation);
        for (Vertex& vertex : vertices) vertex.position = turn * vertex.position, vertex.normal = turn * vertex.normal;
        Touch();
    }
    if (length > 0) {
        // The top goes to 0 and the bottom to -length: for heights from 1 to 3 and a length of 4,
        // the stretch is 2, so 3 becomes 0 and 1 becomes -4.
        const float top = Bounds().Max().y, stretch = length / Bounds().Size().y;
        for (Vertex& vertex : vertices) {
            vertex.position.y = (vertex.position.y - top) * stretch;
            // Normals scale inversely to positions, or they would no longer be perpendicular to
            // the stretched surface.
            vertex.normal = Normalized(vertex.normal / Vector3(1, stretch, 1));
        }
        Touch();
    }
    constexpr float limit = 10'000;
    for (const Vertex& vertex : vertices)
        if (const Vector3 at = glm::abs(vertex.position); !(at.x < limit && at.y < limit && at.z < limit))  // also true for NaN
            throw FormatError("The mesh has an invalid position or size");
    if (!base || !parts.empty()) BakeOcclusion(*this);  // otherwise it keeps that of the base
}

}  // namespace Engine
