#pragma once
#include "engine/render/Renderer.h"
#include "engine/ui/TextBlock.h"

namespace Engine {

/// Text on a canvas: by default Comfortaa Bold, white with a dark outline.
class Label : public Graphic {
public:
    std::string text;
    TextStyle style;
    float minSize = 0;  // if above 0, text that doesn't fit is drawn smaller, down to this size

    Label() { receivesTouches = false; }

    void SetText(std::string_view value) { text = value; }

    Vector2 PreferredSize(float width) const override;
    uint64_t SizeHash() const override;

protected:
    uint64_t AppearanceHash() const override;
    Texture* Build(GraphicMesh& mesh, float pixelsPerUnit) override;

    REFLECT(Label, Graphic, text, style, minSize)
};

}  // namespace Engine
