/*
 * Softens the cut between rooms by laying a snapshot of the last frame over the new picture and
 * fading it out. A new screen triggers this through OnShowScreen and blocks touches meanwhile; a
 * closing panel triggers it through Begin. Begin uses the instance enabled last, and does nothing
 * if there is none.
 */
#include "game/gui/RoomDissolve.h"

#include "engine/render/Graphics.h"
#include "engine/ui/UiTweens.h"
#include "game/gui/ScreenService.h"

namespace Mirovane {

static Ref<RoomDissolve> current;

void RoomDissolve::Begin() {
    if (current) current->FadeLastFrame(false);
}

void RoomDissolve::OnEnable() {
    current = this;
    Listen(ScreenBase::OnShowScreen(), &RoomDissolve::ScreenBase_OnShowScreen);
}

void RoomDissolve::ScreenBase_OnShowScreen(ScreenType type) {
    // The previous screen matters too: Grinding after ShootingGallery has no fade, but Grinding
    // after FunFair has one.
    const ScreenType previous = std::exchange(lastScreen, type);
    const bool doesCameraMove = type == ScreenType::ShootingGallery || type == ScreenType::ShootingGalleryMinigun ||
                                (type == ScreenType::Grinding && previous == ScreenType::ShootingGallery) ||
                                (type == ScreenType::FunFair && previous == ScreenType::FunFair);
    if (previous != ScreenType::None && !doesCameraMove) FadeLastFrame(true);  // at the start the loading screen fades instead
}

void RoomDissolve::FadeLastFrame(bool blocksTouches) {
    Tweens::Kill(this);
    lastFrame = Graphics::Snapshot();
    if (!lastFrame) return;
    image->texture = lastFrame.get();
    image->color = White;
    image->receivesTouches = blocksTouches;
    image->Owner().SetActive(true);
    // The unscaled clock lets the fade finish even while game time is paused.
    Tweens::Fade(image, 0, duration).SetId(this).SetClock(TweenClock::Unscaled).OnComplete(this, [this] {
        image->Owner().SetActive(false);
        lastFrame = nullptr;
    });
}

void RoomDissolve::OnDestroy() { Tweens::Kill(this); }

}  // namespace Mirovane
