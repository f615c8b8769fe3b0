#pragma once
#include "engine/mesh/Mesh.h"
#include "engine/render/Material.h"
#include "engine/ui/CanvasElement.h"

namespace Engine {

/// The vertices of one graphic.
struct GraphicMesh {
    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;

    void Clear() { vertices.clear(), indices.clear(); }
    /// `glyph` is for glyphs only, see UI/Default.glsl.
    void AddQuad(const Rect& area, const Rect& uv, const Color32& color, const Vector3& glyph = Vector3(0));
    /// Cuts away everything with dot(normal, position) below the distance.
    void Clip(const Vector2& normal, float distance);
};

/// Base class of everything visible on a canvas: a coloured shape in a rectangle.
///
/// Fields can be set directly; the canvas notices changes before it draws.
class Graphic : public CanvasElement {
public:
    Engine::Color color;
    bool receivesTouches = true;  // and blocks them for everything behind it
    Ref<Material> material;       // replaces the default material

    Rect Area() const;
    /// Labels wrap at the given width; for 0 they don't.
    virtual Vector2 PreferredSize([[maybe_unused]] float width) const { return {0, 0}; }

protected:
    friend class Canvas;

    void OnEnable() override;

    /// A hash of everything that affects its appearance.
    virtual uint64_t AppearanceHash() const;
    /// Adds the vertices, relative to the pivot, and returns their texture.
    virtual Texture* Build(GraphicMesh& mesh, float pixelsPerUnit) = 0;

private:
    /// The state that the current vertices were built from.
    struct BuiltState {
        uint64_t appearance = 0;
        float pixelsPerUnit = 0;
        unsigned atlas = 0;  // its generation
        unsigned transformVersion = 0;
        Matrix4 matrix;
        float alpha = 0;
        uint64_t mask = 0;
    };
    BuiltState built;
    GraphicMesh local;     // as built
    GraphicMesh onCanvas;  // transformed, faded and clipped
    Ref<Texture> texture;

    REFLECT(Graphic, CanvasElement, color, receivesTouches, material)
};

}  // namespace Engine
