#pragma once
#include "engine/render/Renderer.h"
#include "engine/ui/TextBlock.h"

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

}  // namespace Engine
