#pragma once
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/EventTrigger.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pointer.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelTypes.h"
#include "game/gui/ScreenService.h"

namespace Mirovane {

class LevelController;
class ShootingGalleryController;

/// Fires the cannon on a tap.
class ShootingGalleryScreen final : public ScreenBase {
public:
    /// Prepares the camera movement for the next shot.
    void SetCamera(ShootingGalleryCameraMode mode);
    /// Shows the power bar and lets a tap fire, or ends both.
    void SetBeforeShotControlsActive(bool isActive, bool instant);

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    void CannonEventTriggerEntry_Callback(const PointerEvent&);
    void CameraButton_Click();
    void ShootEvents_OnCannonLoaded();
    void ShootEvents_IntroStarted() { SetBeforeShotControlsActive(false, false); }
    void ShootEvents_IntroFinished() { SetBeforeShotControlsActive(true, false); }

    Ref<EventTrigger> cannonEventTrigger;
    Ref<Button> cameraButton;  // never visible to players
    Ref<CanvasGroup> powerBarCanvasGroup;
    Ref<CanvasGroup> tapPanel;  // fades together with the power bar
    Ref<SceneObject> bossExtraTryPanel;
    IGameEventService* gameEventService = nullptr;
    Ref<LevelController> activeLevel;
    Ref<Label> cameraButtonLabel;
    Ref<ShootingGalleryController> shootingGalleryController;
    ShootingGalleryCameraMode cameraMode = ShootingGalleryCameraMode::None;

    REFLECT(ShootingGalleryScreen, ScreenBase, cannonEventTrigger, cameraButton, powerBarCanvasGroup, tapPanel, bossExtraTryPanel)
};

}  // namespace Mirovane
