#pragma once
#include "engine/render/Camera.h"
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// Keeps its object near the left or right edge of the screen for any aspect ratio. Currently unused.
class CameraSideAnchor final : public Component {
public:
    enum class AnchorType { None = 0, Left = 1, Right = 2 };

    /// Stores the current position as the one to keep; for editing the room.
    void SaveFields();

protected:
    void OnWake() override;
    void OnEnable() override;

private:
    static Vector2 GetAnchorPoint(AnchorType type);
    void Refresh();

    AnchorType anchorType = AnchorType::None;
    Vector2 viewportOffset{0, 0};  // from the edge, at the aspect ratio below
    float referenceAspect = 1;
    Ref<Camera> gameCamera;
    REFLECT(CameraSideAnchor, Component, anchorType, viewportOffset, referenceAspect)
};
REFLECT_ENUM(CameraSideAnchor::AnchorType, None, Left, Right)

}  // namespace Mirovane::Lobby
