#pragma once
#include "engine/tween/Tweens.h"
#include "engine/ui/Pointer.h"

namespace Modules::UiKit {

/// Shrinks its object while it is pressed, and springs back.
class ButtonScaleBehaviour final : public Engine::Component,
                                   public Engine::PointerDownHandler,
                                   public Engine::PointerUpHandler,
                                   public Engine::PointerExitHandler {
public:
    void OnPointerDown(const Engine::PointerEvent&) override { ScaleTo(pointerDownScale, pointerDownDuration, pointerDownEase); }
    void OnPointerUp(const Engine::PointerEvent&) override { ScaleTo(pointerUpScale, pointerUpDuration, pointerUpEase); }
    void OnPointerExit(const Engine::PointerEvent& event) override { OnPointerUp(event); }

protected:
    void OnDestroy() override { scaling.Kill(); }

private:
    void ScaleTo(const Engine::Vector2& scale, float duration, const Engine::Ease& ease) {
        scaling.Kill();
        scaling = Engine::Tweens::Scale(this, Engine::Vector3(scale, scale.x), duration).SetEase(ease);
    }

    Engine::Ease pointerDownEase = Engine::Ease::OutSine;
    float pointerDownDuration = 0.1f;
    Engine::Vector2 pointerDownScale{0.92f, 0.92f};
    Engine::Ease pointerUpEase = Engine::Ease::OutElastic;
    float pointerUpDuration = 0.4f;
    Engine::Vector2 pointerUpScale{1, 1};
    Engine::Tween scaling;

    REFLECT(ButtonScaleBehaviour, Engine::Component, pointerDownEase, pointerDownDuration, pointerDownScale, pointerUpEase,
            pointerUpDuration, pointerUpScale)
};

}  // namespace Modules::UiKit
