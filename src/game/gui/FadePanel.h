#pragma once
#include "engine/ui/CanvasElement.h"
#include "engine/ui/CanvasGroup.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Briefly covers the screen, so that changes behind it aren't visible. Its creator destroys it after the fade-out.
class FadePanel final : public Component {
public:
    Event<FadePanel*> FadeInFinished;  // the screen is fully covered
    Event<FadePanel*> FadeOutFinished;

    static FadePanel* CreateAndRun(float fadeDuration);
    void Run(float fadeDuration);

protected:
    void OnWake() override { canvasGroup = GetComponent<CanvasGroup>(); }
    void OnDestroy() override;

private:
    Ref<CanvasGroup> canvasGroup;
    REFLECT(FadePanel, Component)
};

}  // namespace Mirovane
