/*
 * Moves an object so that it keeps its distance from a screen edge when the aspect ratio changes.
 * SaveFields turns the current position into an offset from the edge, and Refresh turns that
 * offset back into a position. Refresh runs on enabling and whenever the lobby camera is set, with
 * the camera fetched on waking.
 */
#include "game/lobby/CameraSideAnchor.h"

#include "framework/log/CustomDebug.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"

namespace Mirovane::Lobby {

static Vector2 ScreenSize(const Camera& camera) { return {camera.PixelWidth(), camera.PixelHeight()}; }

void CameraSideAnchor::OnWake() { gameCamera = GameManager::Instance()->GameCamera(); }

void CameraSideAnchor::OnEnable() {
    Listen(ServicesHub::Instance().GameEventService().LobbyEvents().LobbyCameraSet, &CameraSideAnchor::Refresh);
    Refresh();
}

// In viewport units: the middle of the left or right edge. Throws for None, so callers need a real
// side.
Vector2 CameraSideAnchor::GetAnchorPoint(AnchorType type) {
    switch (type) {
        case AnchorType::Left:
            return {0, 0.5f};
        case AnchorType::Right:
            return {1, 0.5f};
        default:
            throw ArgumentOutOfRangeError("type");
    }
}

void CameraSideAnchor::Refresh() {
    if (anchorType == AnchorType::None) return;
    if (anchorType != AnchorType::Left && anchorType != AnchorType::Right) throw InvalidOperationError("There is no such side");
    // Keeps the sideways distance constant relative to the screen's height: an offset of 0.1 saved
    // at aspect 2 becomes 0.1 * 2 / 1 = 0.2 at aspect 1.
    const Vector2 target =
        GetAnchorPoint(anchorType) + Vector2(viewportOffset.x * referenceAspect / gameCamera->Aspect(), viewportOffset.y);
    const Transform& eye = gameCamera->GetTransform();
    // Distance along the view direction, not straight to the object, so that the point is found at
    // the object's own depth.
    const float depth = glm::dot(GetTransform().Position() - eye.Position(), eye.Forward());
    const Vector3 offset =
        gameCamera->ScreenToWorld(Vector3(target * ScreenSize(*gameCamera), std::abs(depth))) - GetTransform().Position();
    // Removes the part of the move along the object's own forward axis, so that it slides within
    // its plane: with forward (0, 0, 1), an offset of (3, 1, 2) moves it by (3, 1, 0).
    const Vector3 forward = GetTransform().Forward();
    GetTransform().SetPosition(GetTransform().Position() + offset - forward * glm::dot(offset, forward));
}

// Needs the camera from OnWake and a side other than None.
void CameraSideAnchor::SaveFields() {
    viewportOffset = Vector2(gameCamera->WorldToScreen(GetTransform().Position())) / ScreenSize(*gameCamera) - GetAnchorPoint(anchorType);
    referenceAspect = gameCamera->Aspect();
    Modules::General::CustomDebug::LogFormat("{0} viewport offset = ({1}, {2}). Aspect = {3}", Owner().Name(), viewportOffset.x,
                                             viewportOffset.y, referenceAspect);
}

}  // namespace Mirovane::Lobby
