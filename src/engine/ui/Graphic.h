#pragma once
#include "engine/mesh/Mesh.h"
#include "engine/render/Material.h"
#include "engine/ui/CanvasElement.h"

namespace Engine {

/// The corners and colours of one graphic.
struct GraphicMesh {
    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;

    void Clear() { vertices.clear(), indices.clear(); }
    void AddQuad(const Rect& area, const Rect& uv, const Color32& color, const Vector3& letter = Vector3(0));
    /// Cuts away everything with dot(normal, place) below the distance.
    void Clip(const Vector2& normal, float distance);
};

/// The base of what a canvas shows: a coloured thing in a rectangle.
///
/// Fields are plain: the canvas notices by itself what has changed, before it draws.
class Graphic : public CanvasElement {
public:
    Engine::Color color;
    bool touches = true;     // is hit by the pointer, and keeps it from what lies behind
    Ref<Material> material;  // in place of the usual one

    Rect Area() const;
    /// The size it would like to have; labels break their lines at the width.
    virtual Vector2 PreferredSize([[maybe_unused]] float width) const { return {0, 0}; }

protected:
    friend class Canvas;

    /// Changes with everything that shows.
    virtual uint64_t Look() const;
    /// Writes its corners, about its pivot. Gives the texture they are drawn with.
    virtual Texture* Build(GraphicMesh& mesh, float pixelsPerUnit) = 0;

private:
    /// What its vertices were made from.
    struct Made {
        uint64_t look = 0;
        float pixelsPerUnit = 0;
        unsigned atlas = 0;
        unsigned moves = 0;  // change count of the transform
        Matrix4 place;
        float alpha = 0;
        uint64_t mask = 0;
    };
    Made made;
    GraphicMesh local;     // as built
    GraphicMesh onCanvas;  // in its place, faded and clipped
    Ref<Texture> texture;

    REFLECT(Graphic, CanvasElement, color, touches, material)
};

}  // namespace Engine
