#pragma once
#include "engine/base/Curve.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"

namespace Modules::UiKit {

using Engine::Action;
using Engine::Ref;

/// Fades the whole screen to and from a colour. Blocks touches meanwhile.
class FadeComponent : public Engine::Component {
public:
    virtual void FadeIn(Action callback) { DoFade(1, fadeInCurve, std::move(callback)); }
    virtual void FadeOut(Action callback) { DoFade(0, fadeOutCurve, std::move(callback)); }

protected:
    void OnStart() override { image->receivesTouches = false; }
    virtual void DoFade(float value, const Engine::Curve& curve, Action callback);

private:
    Ref<Engine::Image> image;
    Engine::Curve fadeInCurve = Engine::Curve::Linear(0, 0, 1, 1);
    Engine::Curve fadeOutCurve = Engine::Curve::Linear(0, 0, 1, 1);
    float duration = 0.3f;
    Engine::Tween fade;  // the most recent one
    REFLECT(FadeComponent, Engine::Component, image, fadeInCurve, fadeOutCurve, duration)
};

}  // namespace Modules::UiKit
