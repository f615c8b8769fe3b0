#include "game/grinding/InvisibleStickInput.h"

#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "game/DataHub.h"
#include "game/grinding/GrindablesData.h"

namespace Mirovane {

void InvisibleStickInput::OnEnable() {
    touchZoneEventTrigger->Add(PointerEventKind::Down, this, [this](const PointerEvent&) { BeginTouch(); });
    touchZoneEventTrigger->Add(PointerEventKind::Up, this, [this](const PointerEvent&) { EndTouch(); });
    // Also accept a finger that was down before the stick existed.
    if (Input::PointerIsDown()) BeginTouch();
}

void InvisibleStickInput::BeginTouch() {
    if (!IsTouching()) startMousePosition = Input::PointerPosition();
    StickInputBase::BeginTouch();
}

void InvisibleStickInput::OnUpdate() {
    if (Input::PointerWentUp()) EndTouch();
    // Also accept a finger that pressed something in front of the stick that has disappeared since, like the loading screen or
    // the boss's introduction.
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
