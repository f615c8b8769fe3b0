/*
 * Builds tweens for common interface values by handing To the animated object, access to its
 * value, the final value and the duration.
 */
#include "engine/ui/UiTweens.h"

namespace Engine::Tweens {

Tween Fade(CanvasGroup* group, float alpha, float duration) { return To(group, &CanvasGroup::alpha, alpha, duration); }

// Alpha lies inside the colour, out of reach for a single member pointer, so two lambdas read and
// write it.
Tween Fade(Graphic* graphic, float alpha, float duration) {
    return To(
        graphic, [](const Graphic& target) { return target.color.a; }, [](Graphic& target, float value) { target.color.a = value; }, alpha,
        duration);
}

Tween Recolor(Graphic* graphic, const Color& color, float duration) { return To(graphic, &Graphic::color, color, duration); }
Tween Fill(Image* image, float amount, float duration) { return To(image, &Image::fillAmount, amount, duration); }
Tween Resize(RectTransform* rect, const Vector2& size, float duration) {
    return To(rect, &RectTransform::Size, &RectTransform::SetSize, size, duration);
}

}  // namespace Engine::Tweens
