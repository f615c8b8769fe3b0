#pragma once
#include "engine/render/Texture.h"
#include "engine/ui/RawImage.h"
#include "game/base/Game.h"
#include "game/base/ScreenTypes.h"

namespace Mirovane {

/// Lets the last picture of a room fade over the first ones of the next. Inside a level, where the camera
/// flies from one thing to the other, it keeps out of the way.
class RoomDissolve final : public Component {
public:
    /// For what covers a room and goes at once. Who knows what is there may touch it at once; what is in a new room
    /// nobody can see yet.
    static void Begin();

protected:
    void OnEnable() override;
    void OnDestroy() override;

private:
    void ScreenBase_OnShowScreen(ScreenType type);
    void FadeLastPicture(bool takesTouches);

    Ref<RawImage> image;
    float duration = 0.25f;
    std::shared_ptr<Texture> picture;
    ScreenType last = ScreenType::None;

    REFLECT(RoomDissolve, Component, image, duration)
};

}  // namespace Mirovane
