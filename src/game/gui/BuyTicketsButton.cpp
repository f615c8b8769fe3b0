/*
 * Writes one count to all the counter labels, and shows exactly one of the active and inactive
 * visuals.
 */
#include "game/gui/BuyTicketsButton.h"

namespace Mirovane {

void BuyTicketsButton::SetCounter(const std::string& count) {
    for (const Ref<Label>& label : counterLabels) label->text = count;
}

void BuyTicketsButton::SetVisual(bool isActive) {
    activeVisual->SetActive(isActive);
    inactiveVisual->SetActive(!isActive);
}

}  // namespace Mirovane
