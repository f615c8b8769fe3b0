/*
 * Keeps one cross under the pointer while it is down, creating it at the first such frame and
 * removing it on release.
 */
#include "game/ua/UaTapPositionsPresenter.h"

#include "engine/input/Input.h"
#include "engine/resources/Resources.h"
#include "game/GameManager.h"
#include "game/base/Paths.h"

namespace Mirovane {

void UaTapPositionsPresenter::OnWake() { crossPrefab = Resources::Load<SceneObject>(Paths::Ua::Cross); }

void UaTapPositionsPresenter::OnUpdate() {
    if (!Input::PointerIsDown()) {
        RemoveCross();
        return;
    }
    GameManager& manager = *GameManager::Instance();
    Canvas& gui = *manager.GuiRoot();
    if (!activeCross) activeCross = Instantiate(crossPrefab.Get(), &gui.GetTransform());
    Transform& cross = activeCross->GetTransform();
    // The canvas distance serves as the depth, so the point lies on the plane of the canvas and
    // not at the camera.
    cross.SetPosition(manager.GuiCamera()->ScreenToWorld(Vector3(Input::PointerPosition(), gui.distance)));
    Vector3 position = cross.LocalPosition();
    // Keeps the cross flat on its parent, whatever depth is left over from the conversion.
    position.z = 0;
    cross.SetLocalPosition(position);
}

void UaTapPositionsPresenter::RemoveCross() {
    if (activeCross) Destroy(activeCross.Get());
    // Cleared at once, so the next touch creates a new cross and a repeated call does nothing.
    activeCross = nullptr;
}

}  // namespace Mirovane
