#pragma once
#include "engine/tween/Tweens.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"

/// Tweens for user interface. The animated object is the tween's target.
namespace Engine::Tweens {

Tween Fade(CanvasGroup* group, float alpha, float duration);
Tween Fade(Graphic* graphic, float alpha, float duration);
Tween Recolor(Graphic* graphic, const Color& color, float duration);
Tween Fill(Image* image, float amount, float duration);
Tween Resize(RectTransform* rect, const Vector2& size, float duration);

}  // namespace Engine::Tweens
