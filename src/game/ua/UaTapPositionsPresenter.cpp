#include "game/ua/UaTapPositionsPresenter.h"

#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "engine/scene/RectTransform.h"
#include "game/base/Paths.h"

namespace Mirovane {

void UaTapPositionsPresenter::OnWake() { crossPrefab = Resources::Load<SceneObject>(Paths::Ua::Cross); }

void UaTapPositionsPresenter::OnUpdate() {
    if (!Input::PointerIsDown()) {
        RemoveCross();
        return;
    }
    if (!activeCross) activeCross = Instantiate(crossPrefab.Get());
    const Vector2 position = Input::PointerPosition() / Vector2(Screen::Width(), Screen::Height());
    static_cast<RectTransform&>(*activeCross->GetTransform().Find("Mark")).SetAnchors(position, position);
}

void UaTapPositionsPresenter::RemoveCross() {
    if (activeCross) Destroy(activeCross.Get());
    activeCross = nullptr;
}

}  // namespace Mirovane
