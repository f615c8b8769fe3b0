/*
 * Fades the item in and out and switches its 3D parts. Hiding disables them at once, and OnHidden
 * enables them again after the fade; showing restores them first, since a hide that was cut short
 * leaves them disabled.
 */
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
    RestoreRoom();
    FadeTo(1, &CrossFadeTransitions::OnShown);
}
void CrossFadeTransitions::PlayHideTransition() {
    HideRoom();
    FadeTo(0, &CrossFadeTransitions::OnHidden);
}

void CrossFadeTransitions::OnHidden() {
    UiItemTransition::OnHidden();  // deactivates the item, so the restored room isn't visible
    RestoreRoom();
}

template <class... Types>
static bool IsAny(Engine::Component* part) {
    return (dynamic_cast<Types*>(part) || ...);
}

void CrossFadeTransitions::HideRoom() {
    for (Engine::Component* part : GetComponentsInChildren<Engine::Component>()) {
        // Parts that are already off are skipped, so RestoreRoom won't enable something that was
        // off before the hide.
        if (!part->IsEnabled() || IsAny<Engine::Canvas>(part)) continue;  // canvases fade instead
        if (!IsAny<Engine::Renderer, Engine::Camera, Engine::Light, ScreenWorld>(part)) continue;
        part->SetEnabled(false);
        hiddenRoomParts.emplace_back(part);
    }
}

void CrossFadeTransitions::RestoreRoom() {
    // The list is emptied first, so a second call does nothing. Parts destroyed in the meantime
    // are null and skipped.
    for (const Engine::Ref<Engine::Component>& part : std::exchange(hiddenRoomParts, {}))
        if (part) part->SetEnabled(true);
}

/// A new fade replaces the current one.
void CrossFadeTransitions::FadeTo(float alpha, void (CrossFadeTransitions::*onComplete)()) {
    auto* group = GetComponent<Engine::CanvasGroup>();
    if (!group) return;
    Tweens::Kill(group);
    Tweens::Fade(group, alpha, fadeTime).OnComplete(this, onComplete);
}

}  // namespace Modules::UiKit
