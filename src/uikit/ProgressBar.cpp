/*
 * Turns a progress from 0 to 1 into the position of a fill and an optional number. The setters
 * store a value and call Rebuild, which derives the whole display from the fields.
 */
#include "uikit/ProgressBar.h"

#include <fmt/format.h>

namespace Modules::UiKit {

using Engine::InvalidOperationError;

void ProgressBar::SetProgress(float value) {
    progress = std::clamp(value, 0.0f, 1.0f);
    Rebuild();
}

// The number range has a meaning only with a label, so this accessor and the three below throw
// without one.
float ProgressBar::MinProgressValue() const {
    if (!progressValueLabel) throw InvalidOperationError("Can't get min progress value without value label");
    return minProgressValue;
}

void ProgressBar::SetMinProgressValue(float value) {
    if (!progressValueLabel) throw InvalidOperationError("Can't set min progress value without value label");
    minProgressValue = value;
    Rebuild();
}

float ProgressBar::MaxProgressValue() const {
    if (!progressValueLabel) throw InvalidOperationError("Can't get max progress value without value label");
    return maxProgressValue;
}

void ProgressBar::SetMaxProgressValue(float value) {
    if (!progressValueLabel) throw InvalidOperationError("Can't set max progress value without value label");
    maxProgressValue = value;
    Rebuild();
}

// Moves just the horizontal anchor: with anchors 0.2 and 0.8, a progress of 0.25 gives 0.35. The
// label and the fill image are optional, the fill transform is not.
void ProgressBar::Rebuild() {
    fillTransform->SetAnchorMax({std::lerp(minAnchor, maxAnchor, progress), fillTransform->AnchorMax().y});
    if (progressValueLabel) progressValueLabel->text = ValueText();
    if (fillImage) fillImage->SetEnabled(!shouldDisableFillOnZeroProgress || progress > 0);
}

std::string ProgressBar::ValueText() const {
    const float value = std::lerp(minProgressValue, maxProgressValue, progress);
    // The cast truncates, so 99.9 is displayed as 99 and a range up to 100 reaches 100 only when
    // full.
    if (isWholeProgressValue) return fmt::format("{}", static_cast<int>(value));
    const std::string& format = progressValueFloatFormat;
    if (format.empty()) return fmt::format("{}", value);
    const size_t point = format.find('.');
    // "F2" gives 2 decimals from its digits, "0.00" gives 4 - 1 - 1 = 2, and "0" has no point and
    // gives none.
    const int decimals = format[0] == 'F'             ? std::atoi(format.c_str() + 1)
                         : point == std::string::npos ? 0
                                                      : static_cast<int>(format.size() - point - 1);
    return fmt::format("{:.{}f}", value, decimals);
}

}  // namespace Modules::UiKit
