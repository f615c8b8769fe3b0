#include "uikit/CrossFadeTransitions.h"

#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/Renderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiTweens.h"
#include "uikit/ScreenWorld.h"

namespace Modules::UiKit {

namespace Tweens = Engine::Tweens;

void CrossFadeTransitions::PlayShowTransition() {
    RestoreModels();
    FadeTo(1, &CrossFadeTransitions::OnShown);
}
void CrossFadeTransitions::PlayHideTransition() {
    HideModels();
    FadeTo(0, &CrossFadeTransitions::OnHidden);
}

// They are shown again once the item is deactivated.
void CrossFadeTransitions::OnHidden() {
    UiItemTransition::OnHidden();
    RestoreModels();
}

template <class... Kinds>
static bool IsAny(Engine::Component* part) {
    return (dynamic_cast<Kinds*>(part) || ...);
}

void CrossFadeTransitions::HideModels() {
    for (Engine::Component* part : GetComponentsInChildren<Engine::Component>()) {
        if (!part->IsEnabled() || IsAny<Engine::Canvas>(part)) continue;  // canvases fade instead
        if (!IsAny<Engine::Renderer, Engine::Camera, Engine::Light, ScreenWorld>(part)) continue;
        part->SetEnabled(false);
        hidden.emplace_back(part);
    }
}

void CrossFadeTransitions::RestoreModels() {
    for (const Engine::Ref<Engine::Component>& part : std::exchange(hidden, {}))
        if (part) part->SetEnabled(true);
}

/// A new fade replaces the current one, and also works while the game is paused. The old item is almost
/// invisible before the new one appears, so that the titles of two screens don't overlap.
void CrossFadeTransitions::FadeTo(float alpha, void (CrossFadeTransitions::*end)()) {
    auto* group = GetComponent<Engine::CanvasGroup>();
    if (!group) return;
    Tweens::Kill(group);
    Tweens::Fade(group, alpha, fadeTime)
        .SetEase(alpha > 0 ? Engine::Ease::InQuart : Engine::Ease::OutQuart)
        .SetClock(Engine::TweenClock::Unscaled)
        .OnComplete(this, end);
}

}  // namespace Modules::UiKit
