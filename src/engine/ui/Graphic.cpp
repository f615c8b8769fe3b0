/*
 * Builds and cuts the triangles that graphics are drawn with, and supplies what graphics share:
 * their rectangle and a hash of their look. AddQuad appends rectangles, and Clip cuts the whole
 * mesh along a line. Several cuts can follow each other, as each one leaves a valid triangle list.
 */
#include "engine/ui/Graphic.h"

#include "engine/base/Log.h"

namespace Engine {

void GraphicMesh::AddQuad(const Rect& area, const Rect& uv, const Color32& color, const Vector3& glyph) {
    const auto first = static_cast<uint32_t>(vertices.size());
    const Vector2 low = area.Min(), high = area.Max(), from = uv.Min(), to = uv.Max();
    vertices.push_back({{low.x, low.y, 0}, glyph, from, color});
    vertices.push_back({{low.x, high.y, 0}, glyph, {from.x, to.y}, color});
    vertices.push_back({{high.x, high.y, 0}, glyph, to, color});
    vertices.push_back({{high.x, low.y, 0}, glyph, {to.x, from.y}, color});
    for (const uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) indices.push_back(first + corner);
}

void GraphicMesh::Clip(const Vector2& normal, float distance) {
    const auto depth = [&](const Vertex& vertex) { return glm::dot(normal, Vector2(vertex.position)) - distance; };
    size_t outside = 0;
    for (const Vertex& vertex : vertices) outside += depth(vertex) < 0;
    if (outside == 0) return;
    if (outside == vertices.size()) return Clear();

    // Colour and glyph are taken over from a, which suits quads with the same values at all
    // corners.
    const auto between = [](const Vertex& a, const Vertex& b, float t) {
        Vertex vertex = a;
        vertex.position += (b.position - a.position) * t;
        vertex.uv += (b.uv - a.uv) * t;
        return vertex;
    };
    GraphicMesh clipped;
    for (size_t i = 0; i < indices.size(); i += 3) {
        // One cut leaves a triangle with at most four corners.
        Vertex corners[4];
        uint32_t count = 0;
        for (size_t k = 0; k < 3; ++k) {
            const Vertex &a = vertices[indices[i + k]], &b = vertices[indices[i + (k + 1) % 3]];
            const float da = depth(a), db = depth(b);
            if (da >= 0) corners[count++] = a;
            // The share of the way from a to b at which the depth is 0: depths of 3 and -1 give
            // 0.75.
            if ((da >= 0) != (db >= 0)) corners[count++] = between(a, b, da / (da - db));
        }
        const auto first = static_cast<uint32_t>(clipped.vertices.size());
        clipped.vertices.insert(clipped.vertices.end(), corners, corners + count);
        // Splits the shape into triangles around its first corner: 0 1 2 and, for four corners, 0
        // 2 3.
        for (uint32_t k = 2; k < count; ++k)
            for (const uint32_t corner : {0u, k - 1, k}) clipped.indices.push_back(first + corner);
    }
    *this = std::move(clipped);
}

void Graphic::OnEnable() {
    CanvasElement::OnEnable();
    if (!Owner().GetRectTransform())
        Log::Error("{} on {} is invisible: its object has no \"rect\"", TypeOfObject(*this).FullName(), Owner().Name());
}

Rect Graphic::Area() const {
    const RectTransform* rect = Owner().GetRectTransform();
    return rect ? rect->Rect() : Rect{};
}

// Overrides should include this hash, or changes of colour and area go unnoticed.
uint64_t Graphic::AppearanceHash() const { return StateHash::Of(color, Area()); }

}  // namespace Engine
