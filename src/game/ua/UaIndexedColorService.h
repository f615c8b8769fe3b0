/*
 * Keeps a list of colour overrides, set up by the constructor and addressed by a zero-based index,
 * with a label for each.
 */
#pragma once
#include "game/ua/UaService.h"

namespace Mirovane {

/// Numbered colours that can be overridden.
class UaIndexedColorService final : public Object {
public:
    UaIndexedColorService(const std::string& settingsPrefix, int colorsCount);
    // Writes the colour even if it returns false. A bad index throws std::out_of_range, a negative
    // one too, as the cast makes it huge.
    bool TryGetCustomColor(int index, Color& color) const { return combos.at(static_cast<size_t>(index))->TryGetUaValue(color); }
    int Count() const { return static_cast<int>(combos.size()); }
    const std::string& Label(int index) const { return labels.at(static_cast<size_t>(index)); }
    TumblerCombo<Color>& Combo(int index) { return *combos.at(static_cast<size_t>(index)); }

    Event<UaIndexedColorService&> OnSettingsUpdated;

private:
    std::vector<std::unique_ptr<TumblerCombo<Color>>> combos;
    std::vector<std::string> labels;
};

}  // namespace Mirovane
