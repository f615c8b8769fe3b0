#pragma once
#include "engine/ui/CanvasElement.h"
#include "engine/ui/CanvasGroup.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Covers everything for a moment, so that what lies behind can change unseen. Whoever made it destroys
/// it when it has faded out.
class FadePanel final : public Component {
public:
    Event<FadePanel*> FadeInFinished;  // it covers all now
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
