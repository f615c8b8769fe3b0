#pragma once
#include "game/base/Game.h"
#include "uikit/ProgressBar.h"

namespace Hc::Services {
class ILevelService;
}

namespace Mirovane {

/// Correct progress grows from the left, mistakes from the right.
class GrindingProgressBar final : public Component {
public:
    static constexpr float Duration = 0.1f;

protected:
    void OnWake() override;
    void OnLateUpdate() override;
    void OnDestroy() override;

private:
    static void Update(Modules::UiKit::ProgressBar& bar, float& shown, float progress);
    void SetLetGoSignEnlarged(bool value);

    Ref<Modules::UiKit::ProgressBar> positiveProgressBar, negativeProgressBar;
    Ref<Transform> letGoSign;  // enlarged when enough was removed
    ILevelService* levelService = nullptr;
    float progressPositive = 0, progressNegative = 0;  // the bars' target values
    bool isLetGoSignEnlarged = false;

    REFLECT(GrindingProgressBar, Component, positiveProgressBar, negativeProgressBar, letGoSign)
};

}  // namespace Mirovane
