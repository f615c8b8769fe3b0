#pragma once
#include "engine/ui/Graphic.h"
#include "engine/ui/Sprite.h"

namespace Engine {

/// A sprite in a rectangle, or a plain colour. Can be filled partially, for bars and clocks.
class Image : public Graphic {
public:
    enum class Fill { Whole, Horizontal, Vertical, Round };

    Ref<Sprite> sprite;
    bool keepsAspectRatio = false;  // fits the sprite into the rectangle instead of stretching it
    Fill fill = Fill::Whole;
    float fillAmount = 1;
    bool fillsBackwards = false;  // from the right, from the top, or counter-clockwise

    /// Shows a texture as a sprite.
    void SetTexture(Texture* texture) { sprite = Sprite::Of(texture); }
    void SetNativeSize();

    Vector2 PreferredSize(float width) const override;
    uint64_t SizeHash() const override;

protected:
    uint64_t AppearanceHash() const override;
    Texture* Build(GraphicMesh& mesh, float pixelsPerUnit) override;

private:
    float BorderScale() const;
    void BuildSliced(GraphicMesh& mesh, const Rect& area, const Sprite::PaintedImage& image) const;
    void CutToFill(GraphicMesh& mesh) const;

    REFLECT(Image, Graphic, sprite, keepsAspectRatio, fill, fillAmount, fillsBackwards)
};
REFLECT_ENUM(Image::Fill, Whole, Horizontal, Vertical, Round)

}  // namespace Engine
