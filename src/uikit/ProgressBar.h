#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace Modules::UiKit {

/// A bar for a value from 0 to 1: the right end of its fill moves between two anchors. It can also display a number.
class ProgressBar final : public Engine::Component {
public:
    float Progress() const { return progress; }
    void SetProgress(float value);
    float MinAnchor() const { return minAnchor; }
    float MaxAnchor() const { return maxAnchor; }
    // The numbers displayed for 0 and 1. These throw an invalid-operation error if there is no label.
    float MinProgressValue() const;
    void SetMinProgressValue(float value);
    float MaxProgressValue() const;
    void SetMaxProgressValue(float value);
    void Rebuild();

protected:
    void OnWake() override { Rebuild(); }

private:
    std::string ValueText() const;

    Engine::Ref<Engine::RectTransform> fillTransform;
    float minAnchor = 0;
    float maxAnchor = 1;
    Engine::Ref<Engine::Label> progressValueLabel;
    float minProgressValue = 0;
    float maxProgressValue = 100;
    bool isWholeProgressValue = false;
    std::string progressValueFloatFormat;  // like "0.0" or "F1"
    bool shouldDisableFillOnZeroProgress = true;
    Engine::Ref<Engine::Image> fillImage;
    float progress = 0;

    REFLECT(ProgressBar, Engine::Component, fillTransform, minAnchor, maxAnchor, progressValueLabel, minProgressValue, maxProgressValue,
            isWholeProgressValue, progressValueFloatFormat, shouldDisableFillOnZeroProgress, fillImage, progress)
};

}  // namespace Modules::UiKit
