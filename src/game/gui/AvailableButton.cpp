/*
 * Switches between two button objects, one for each state, and keeps their labels the same.
 */
#include "game/gui/AvailableButton.h"

#include "engine/animation/Animator.h"

namespace Mirovane {

void AvailableButton::SetAvailable(bool value) {
    availableButton->Owner().SetActive(value);
    nonAvailableButton->Owner().SetActive(!value);
    // Restarts the animation whenever the available button is shown.
    if (auto* animator = value ? availableButton->GetComponent<Animator>() : nullptr) animator->Rebind();
}

void AvailableButton::SetText(const std::string& value) { availableLabel->text = nonAvailableLabel->text = value; }

}  // namespace Mirovane
