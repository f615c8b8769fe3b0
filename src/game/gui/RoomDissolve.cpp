#include "game/gui/RoomDissolve.h"

#include "engine/render/Graphics.h"
#include "engine/ui/UiTweens.h"
#include "game/gui/ScreenService.h"

namespace Mirovane {

static bool IsInLevel(ScreenType type) {
    return type == ScreenType::ShootingGallery || type == ScreenType::ShootingGalleryMinigun || type == ScreenType::Result ||
           type == ScreenType::Result_bonus;
}

void RoomDissolve::OnEnable() { Listen(ScreenBase::OnShowScreen(), &RoomDissolve::ScreenBase_OnShowScreen); }

void RoomDissolve::ScreenBase_OnShowScreen(ScreenType type) {
    const ScreenType before = std::exchange(last, type);
    const bool isNextBody = type == ScreenType::Grinding && before == ScreenType::ShootingGallery;
    if (before == ScreenType::None || IsInLevel(type) || isNextBody) return;  // at first the loader fades
    Tweens::Kill(this);
    picture = Graphics::Snapshot();
    if (!picture) return;
    image->texture = picture.get();
    image->color = White;
    image->Owner().SetActive(true);
    Tweens::Fade(image, 0, duration).SetId(this).SetClock(TweenClock::Unscaled).OnComplete(this, [this] {
        image->Owner().SetActive(false);
        picture = nullptr;
    });
}

void RoomDissolve::OnDestroy() { Tweens::Kill(this); }

}  // namespace Mirovane
