/*
 * Arranges text in the one shared TextBlock, which keeps only the latest arrangement, so both
 * measuring and drawing arrange the text again first.
 */
#include "engine/ui/Label.h"

#include "engine/base/Statics.h"
#include "engine/ui/Canvas.h"

namespace Engine {

Vector2 Label::PreferredSize(float width) const {
    TextBlock::Shared().Arrange(text, style, width);
    return TextBlock::Shared().Size();
}

uint64_t Label::SizeHash() const { return style.HashWith(text); }
uint64_t Label::AppearanceHash() const { return StateHash::Of(Graphic::AppearanceHash(), style.HashWith(text), minSize); }

Texture* Label::Build(GraphicMesh& mesh, float) {
    const Rect area = Area();
    TextBlock& block = TextBlock::Shared();
    TextStyle fitting = style;
    const auto fits = [&] {
        block.Arrange(text, fitting, area.width);
        return block.Size().x <= area.width * 1.001f && block.Size().y <= area.height * 1.001f;
    };
    if (!fits() && minSize > 0 && minSize < style.size) {
        float low = minSize, high = style.size;
        // Bisection: low is minSize or a size that fits, high never fits. Seven halvings narrow a
        // range of 16 to 40 to less than 0.2.
        for (int step = 0; step < 7; ++step) {
            fitting.size = (low + high) / 2;
            (fits() ? low : high) = fitting.size;
        }
        // The last size tried may not have fitted, so the block is arranged again with low.
        fitting.size = low;
        block.Arrange(text, fitting, area.width);
    }
    return block.Build(mesh, area, fitting, color);
}

}  // namespace Engine
