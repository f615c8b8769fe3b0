#include "game/targets/ClearView.h"

#include "engine/render/MeshRenderer.h"
#include "game/GameManager.h"

namespace Mirovane {

/// As a multiple of the piece's radius; any closer, it would fill half of the screen.
static constexpr float NearestDistance = 3.2f;

void ClearView::OnLateUpdate() {
    const GameManager* game = GameManager::InstanceIfExist();
    if (!game) return;
    const Vector3 eye = game->GameCamera()->GetTransform().Position();
    for (int i = 0; i < GetTransform().ChildCount(); ++i) {
        auto* piece = GetTransform().Child(i)->GetComponent<MeshRenderer>();
        if (!piece) continue;
        const Bounds bounds = piece->Bounds();
        piece->SetEnabled(glm::distance(eye, bounds.center) > NearestDistance * glm::length(bounds.extents));
    }
}

}  // namespace Mirovane
