/*
 * Creates the numbered colour overrides and reports a change in one of them as a change of the
 * service.
 */
#include "game/ua/UaIndexedColorService.h"

namespace Mirovane {

UaIndexedColorService::UaIndexedColorService(const std::string& settingsPrefix, int colorsCount) {
    for (int i = 1; i <= colorsCount; ++i) {
        // Labels count from 1 but indices from 0: index 0 is labelled "<prefix> 1".
        labels.push_back(fmt::format("{} {}", settingsPrefix, i));
        combos.push_back(std::make_unique<TumblerCombo<Color>>(Black));
        combos.back()->Changed.Add([this] { OnSettingsUpdated.Raise(*this); });
    }
}

}  // namespace Mirovane
