#pragma once
#include "engine/render/Texture.h"
#include "engine/ui/RawImage.h"
#include "game/base/Game.h"
#include "game/base/ScreenTypes.h"

namespace Mirovane {

/// Lets the last picture of a room fade over the first ones of the next. Inside a level, where the camera
/// flies from one thing to the other, it keeps out of the way.
///
/// Until a moment after the fade it takes every touch, and so it does when a popup comes or goes: who clicks twice
/// has meant what was there, not what came in its place.
class RoomDissolve final : public Component {
public:
    /// For what covers a room and goes at once.
    static void Begin();

protected:
    void OnEnable() override;
    void OnDestroy() override;

private:
    void ScreenBase_OnShowScreen(ScreenType type);
    void FadeLastPicture();
    void FadeAndTakeTouches();

    Ref<RawImage> image;
    float duration = 0.25f;
    float touchesAfterwards = 0.2f;  // seconds
    std::shared_ptr<Texture> picture;
    ScreenType last = ScreenType::None;

    REFLECT(RoomDissolve, Component, image, duration, touchesAfterwards)
};

}  // namespace Mirovane
