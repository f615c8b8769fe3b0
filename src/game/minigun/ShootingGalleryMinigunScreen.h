#pragma once
#include "engine/tween/Tweens.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/EventTrigger.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pointer.h"
#include "game/base/GameEventService.h"
#include "game/gui/ScreenService.h"

namespace Mirovane {

class MinigunShotModeController;

/// Fires while the finger is down, and counts the hits.
class ShootingGalleryMinigunScreen final : public ScreenBase {
public:
    static constexpr float TapToShotCanvasGroupShowDuration = 1;
    static constexpr float TapToShotCanvasGroupShowInterval = 3;

    /// Fades the hint in or out, after an interval in seconds. It no longer appears once enough targets are hit.
    void SetVisibleTapToShot(bool visible, float duration, float interval);
    void UpdateCounters();

protected:
    void OnWake() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override { Tweens::Kill(this); }

private:
    void EventTriggerEntryDown_CallBack(const PointerEvent&);
    void EventTriggerEntryUp_CallBack(const PointerEvent&);

    Ref<EventTrigger> cannonEventTrigger;
    Ref<Label> targetsCounter;
    Ref<CanvasGroup> tapToShotCanvasGroup;
    IGameEventService* gameEventService = nullptr;
    Ref<MinigunShotModeController> minigunShotModeController;
    EventTrigger::Entry eventTriggerEntryDown, eventTriggerEntryUp;
    bool isHeldEarly = false;  // by a finger that was down before the screen appeared
    int targetsNow = 0;
    int targetsNeed = 0;
    TweenSequence tapToShotCanvasGroupSequence;

    REFLECT(ShootingGalleryMinigunScreen, ScreenBase, cannonEventTrigger, targetsCounter, tapToShotCanvasGroup)
};

}  // namespace Mirovane
