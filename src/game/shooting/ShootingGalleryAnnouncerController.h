/*
 * Declares a component that owns an announcer and feeds it from two shooting events.
 */
#pragma once
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/gui/Announcer.h"
#include "game/gui/AnnouncerPanel.h"
#include "game/gui/ToastPool.h"

namespace Mirovane {

/// Comments on how well the shot was aimed.
class ShootingGalleryAnnouncerController final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void ShootEvents_OnAimFinished(const AimFinishEventInfo& info);
    void ShootEvents_OnIntroTargetShown() { announcer->ShowRandomEmotion(false, ToastType::None); }

    // Set through reflection; must be filled before OnWake(), which passes it to the announcer.
    std::vector<Ref<AnnouncerPanel>> panels;
    IGameEventService* gameEvents = nullptr;
    // Exists from OnWake() on; OnDestroy() relies on it without a check.
    std::unique_ptr<Announcer> announcer;
    REFLECT(ShootingGalleryAnnouncerController, Component, panels)
};

}  // namespace Mirovane
