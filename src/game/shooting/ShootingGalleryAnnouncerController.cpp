/*
 * Lets the announcer react to events of the shooting phase. It is built from shared services and
 * the panels on waking, and from then on the events drive it; the zone of a finished aim decides
 * which toast type is requested.
 */
#include "game/shooting/ShootingGalleryAnnouncerController.h"

#include "game/ServicesHub.h"
#include "game/base/LevelEvents.h"

namespace Mirovane {

void ShootingGalleryAnnouncerController::OnWake() {
    ServicesHub& hub = ServicesHub::Instance();
    gameEvents = &hub.GameEventService();
    announcer = std::make_unique<Announcer>(hub.AssetServices().Announcer(), hub.UaService(), panels);
}

// The handlers use the announcer without a check, so OnWake() must have run before.
void ShootingGalleryAnnouncerController::OnEnable() {
    Listen(gameEvents->ShootEvents().AimFinished, &ShootingGalleryAnnouncerController::ShootEvents_OnAimFinished);
    Listen(gameEvents->ShootEvents().IntroTargetShown, &ShootingGalleryAnnouncerController::ShootEvents_OnIntroTargetShown);
}

void ShootingGalleryAnnouncerController::OnDestroy() { announcer->Clean(); }

void ShootingGalleryAnnouncerController::ShootEvents_OnAimFinished(const AimFinishEventInfo& info) {
    // Both light green zones give the same reaction, as do the three yellow ones. A zone without a
    // case here throws as soon as an aim ends in it.
    switch (info.AimZone) {
        case AimZone::Green:
            return announcer->ShowRandomEmotion(true, ToastType::ShootPositive);
        case AimZone::LightGreen1:
        case AimZone::LightGreen2:
            return announcer->ShowRandomEmotion(true, ToastType::ShootNeutral);
        case AimZone::Yellow1:
        case AimZone::Yellow2:
        case AimZone::Yellow3:
            return announcer->ShowRandomEmotion(false, ToastType::ShootNegative);
        default:
            throw InvalidOperationError();
    }
}

}  // namespace Mirovane
