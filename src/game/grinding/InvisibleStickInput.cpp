#include "game/grinding/InvisibleStickInput.h"

#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "game/DataHub.h"
#include "game/grinding/GrindablesData.h"

namespace Mirovane {

void InvisibleStickInput::OnEnable() {
    touchZoneEventTrigger->Add(PointerEventKind::Down, this, [this](const PointerEvent&) { BeginTouch(); });
    touchZoneEventTrigger->Add(PointerEventKind::Up, this, [this](const PointerEvent&) { EndTouch(); });
    // A finger that went down before the stick was there counts as well.
    if (Input::PointerIsDown()) BeginTouch();
}

void InvisibleStickInput::BeginTouch() {
    if (!IsTouching()) startMousePosition = Input::PointerPosition();
    StickInputBase::BeginTouch();
}

void InvisibleStickInput::OnUpdate() {
    if (Input::PointerWentUp()) EndTouch();
    // So does one that has waited on what covered the stick: the loader, or a boss that introduced itself.
    const SceneObject* pressed = PointerEvents::Pressed();
    if (Input::PointerIsDown() && !(pressed && pressed->IsActiveInHierarchy())) BeginTouch();
    const Vector2 offset = (Input::PointerPosition() - startMousePosition) / static_cast<float>(Screen::Width());
    const float length = glm::length(offset);
    direction = length > 0 ? offset / length : Vector2(0);
    sidePower = Clamp01(length * Data::DataHub::Instance().Grindables()->ControlSensitivity());
}

void InvisibleStickInput::OnDisable() {
    if (touchZoneEventTrigger) touchZoneEventTrigger->Clear();
    EndTouch();
}

}  // namespace Mirovane
