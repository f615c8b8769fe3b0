#include "game/gui/RoomDissolve.h"

#include "engine/render/Graphics.h"
#include "engine/ui/UiTweens.h"
#include "framework/events/EventDispatcher.h"
#include "game/gui/ScreenService.h"
#include "uikit/UiBaseManager.h"
#include "uikit/UiPopup.h"

namespace Mirovane {

using Modules::General::EventDispatcher;
using Modules::UiKit::UiBaseItemHideStarted;
using Modules::UiKit::UiBaseItemShowStarted;
using Modules::UiKit::UiPopup;

static Ref<RoomDissolve> current;

void RoomDissolve::Begin() {
    if (current) current->FadeLastPicture();
}

void RoomDissolve::OnEnable() {
    current = this;
    Listen(ScreenBase::OnShowScreen(), &RoomDissolve::ScreenBase_OnShowScreen);
    const auto takeTouches = [this](const auto&) { FadeAndTakeTouches(); };
    Listen(PopupBase::OnShowPopup(), this, takeTouches);
    Listen(PopupBase::OnClosePopup(), this, takeTouches);
    EventDispatcher::Subscribe<UiBaseItemShowStarted<UiPopup>>({this, takeTouches});
    EventDispatcher::Subscribe<UiBaseItemHideStarted<UiPopup>>({this, takeTouches});
}

void RoomDissolve::ScreenBase_OnShowScreen(ScreenType type) {
    const ScreenType before = std::exchange(last, type);
    const bool isFlight = type == ScreenType::ShootingGallery || type == ScreenType::ShootingGalleryMinigun ||
                          (type == ScreenType::Grinding && before == ScreenType::ShootingGallery);
    if (before != ScreenType::None && !isFlight) FadeLastPicture();  // at first the loader fades
}

void RoomDissolve::FadeLastPicture() {
    picture = Graphics::Snapshot();
    image->texture = picture.get();
    image->color = picture ? White : Clear;
    FadeAndTakeTouches();
}

void RoomDissolve::FadeAndTakeTouches() {
    Tweens::Kill(this);
    image->Owner().SetActive(true);
    Tweens::Sequence(this)
        .Append(Tweens::Fade(image, 0, duration))
        .Wait(touchesAfterwards)
        .Then([this] {
            image->Owner().SetActive(false);
            picture = nullptr;
        })
        .SetClock(TweenClock::Unscaled);
}

void RoomDissolve::OnDestroy() { Tweens::Kill(this); }

}  // namespace Mirovane
