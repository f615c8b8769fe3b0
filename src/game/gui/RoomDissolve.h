#pragma once
#include "engine/render/Texture.h"
#include "engine/ui/RawImage.h"
#include "game/base/Game.h"
#include "game/base/ScreenTypes.h"

namespace Mirovane {

/// Cross-fades from the last frame of a room to the next room. Does nothing within a level or the fun fair, where
/// the camera moves instead.
class RoomDissolve final : public Component {
public:
    /// Call this when a panel that covers a room disappears without an animation. Unlike a new room, which the player
    /// can't see yet, this one accepts touches immediately.
    static void Begin();

protected:
    void OnEnable() override;
    void OnDestroy() override;

private:
    void ScreenBase_OnShowScreen(ScreenType type);
    void FadeLastFrame(bool blocksTouches);

    Ref<RawImage> image;
    float duration = 0.25f;
    std::shared_ptr<Texture> lastFrame;
    ScreenType lastScreen = ScreenType::None;

    REFLECT(RoomDissolve, Component, image, duration)
};

}  // namespace Mirovane
