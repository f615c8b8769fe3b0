#pragma once
#include "engine/ui/Graphic.h"

namespace Engine {

/// A texture, or a part of it, stretched over a rectangle.
class RawImage : public Graphic {
public:
    Ref<Texture> texture;
    Rect part{0, 0, 1, 1};

    Vector2 PreferredSize(float width) const override;
    uint64_t SizeHash() const override;

protected:
    uint64_t AppearanceHash() const override;
    Texture* Build(GraphicMesh& mesh, float pixelsPerUnit) override;

    REFLECT(RawImage, Graphic, texture, part)
};

}  // namespace Engine
