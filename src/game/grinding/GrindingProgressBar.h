#pragma once
#include "game/base/Game.h"
#include "uikit/ProgressBar.h"

namespace Hc::Services {
class ILevelService;
}

namespace Mirovane {

/// What is ground rightly grows from the left, what is spoiled from the right.
class GrindingProgressBar final : public Component {
public:
    static constexpr float Duration = 0.1f;

protected:
    void OnWake() override;
    void OnLateUpdate() override;
    void OnDestroy() override;

private:
    static void Update(Modules::UiKit::ProgressBar& bar, float& shown, float progress);

    Ref<Modules::UiKit::ProgressBar> positiveProgressBar, negativeProgressBar;
    ILevelService* levelService = nullptr;
    float progressPositive = 0, progressNegative = 0;  // where the bars are going

    REFLECT(GrindingProgressBar, Component, positiveProgressBar, negativeProgressBar)
};

}  // namespace Mirovane
