#pragma once
#include "engine/render/Renderer.h"
#include "engine/text/TextBlock.h"

namespace Engine {

/// A text on a canvas: Comfortaa Bold, white with an ink outline, unless its style says otherwise.
class Label : public Graphic {
public:
    std::string text;
    TextStyle style;
    float smallest = 0;  // above 0: shrinks down to this size until it fits its rectangle

    Label() { touches = false; }

    void SetText(std::string_view value) { text = value; }

    Vector2 PreferredSize(float width) const override;
    uint64_t SizeState() const override;

protected:
    uint64_t Look() const override;
    Texture* Build(GraphicMesh& mesh, float pixelsPerUnit) override;

    REFLECT(Label, Graphic, text, style, smallest)
};

/// A text that stands in the scene, seen from its -z side. Its size is in units of the world.
class SceneLabel : public Renderer {
public:
    std::string text;
    TextStyle style{.size = 0.5f};
    Engine::Color color;
    float width = 0;  // breaks lines there; 0 for never

    Engine::Bounds Bounds() const override;
    void Draw(DrawList& list) override;

private:
    void Update();

    GraphicMesh corners;
    std::shared_ptr<Mesh> mesh;
    Texture* texture = nullptr;
    uint64_t look = 0;

    REFLECT(SceneLabel, Renderer, text, style, color, width)
};

}  // namespace Engine
