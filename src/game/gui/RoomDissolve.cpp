#include "game/gui/RoomDissolve.h"

#include "engine/render/Graphics.h"
#include "engine/ui/UiTweens.h"
#include "game/gui/ScreenService.h"

namespace Mirovane {

static Ref<RoomDissolve> current;

void RoomDissolve::Begin() {
    if (current) current->FadeLastPicture(false);
}

void RoomDissolve::OnEnable() {
    current = this;
    Listen(ScreenBase::OnShowScreen(), &RoomDissolve::ScreenBase_OnShowScreen);
}

void RoomDissolve::ScreenBase_OnShowScreen(ScreenType type) {
    const ScreenType before = std::exchange(last, type);
    const bool isFlight = type == ScreenType::ShootingGallery || type == ScreenType::ShootingGalleryMinigun ||
                          (type == ScreenType::Grinding && before == ScreenType::ShootingGallery);
    if (before != ScreenType::None && !isFlight) FadeLastPicture(true);  // at the start the loading screen fades instead
}

void RoomDissolve::FadeLastPicture(bool takesTouches) {
    Tweens::Kill(this);
    picture = Graphics::Snapshot();
    if (!picture) return;
    image->texture = picture.get();
    image->color = White;
    image->touches = takesTouches;
    image->Owner().SetActive(true);
    Tweens::Fade(image, 0, duration).SetId(this).SetClock(TweenClock::Unscaled).OnComplete(this, [this] {
        image->Owner().SetActive(false);
        picture = nullptr;
    });
}

void RoomDissolve::OnDestroy() { Tweens::Kill(this); }

}  // namespace Mirovane
