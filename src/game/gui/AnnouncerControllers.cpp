/*
 * Connects game events to announcers. The grinding controller has one announcer for mistakes and
 * one for the result, while the shooting gallery shares one among its panels. In both, OnWake
 * creates what the handlers need, OnEnable subscribes, and OnDestroy cleans up the announcers.
 */
#include "game/gui/AnnouncerControllers.h"

#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/ua/UaService.h"

namespace Mirovane {

static std::unique_ptr<Announcer> MakeAnnouncer(const std::vector<AnnouncerPanel*>& panels) {
    ServicesHub& hub = ServicesHub::Instance();
    return std::make_unique<Announcer>(hub.AssetServices().Announcer(), hub.UaService(), panels);
}

// ---- GrindAnnouncerController

void GrindAnnouncerController::OnWake() {
    gameEvents = &ServicesHub::Instance().GameEventService();
    // Each announcer gets a single panel, so the random choice of a place can't mix up mistakes
    // and results.
    grindIncorrectAnnouncer = MakeAnnouncer({GrindIncorrectPanel});
    grindFinishAnnouncer = MakeAnnouncer({GrindFinishPanel});
}

void GrindAnnouncerController::OnEnable() {
    Listen(gameEvents->GrindEvents().IncorrectProgressChanged, &GrindAnnouncerController::GrindEvents_OnIncorrectProgressChanged);
    Listen(gameEvents->GrindEvents().GrindFinished, &GrindAnnouncerController::GrindEvents_OnGrindFinished);
}

void GrindAnnouncerController::OnDestroy() {
    reaction.Kill();
    grindIncorrectAnnouncer->Clean();
    grindFinishAnnouncer->Clean();
}

// Progress can change many times during one mistake, so changes within ReactionSeconds of a
// reaction are ignored. With changes at 0, 1 and 2.5 seconds, the first and the last are answered.
void GrindAnnouncerController::GrindEvents_OnIncorrectProgressChanged(float) {
    if (reaction.IsAlive()) return;
    ShowReaction();
    // An empty sequence that serves as a timer: while it is alive, no new reaction starts.
    reaction = Tweens::Sequence(this).Wait(ReactionSeconds);
}

void GrindAnnouncerController::ShowReaction() {
    // Words come with every third face only.
    grindIncorrectAnnouncer->ShowEmotion(Announcer::NegativeEmotions()[emotionIndex],
                                         emotionIndex == 0 ? ToastType::GrindIncorrectNegative : ToastType::None);
    // Steps through the faces in order: 0, 1, 2 and then 0 again, which is the one with words.
    emotionIndex = (emotionIndex + 1) % Announcer::NegativeEmotions().size();
}

void GrindAnnouncerController::GrindEvents_OnGrindFinished(const GrindFinishEventInfo& info) {
    // Takes away a remaining wince, so that it doesn't stand beside the verdict.
    grindIncorrectAnnouncer->RemoveEmotion();
    reaction.Kill();
    const float progress = info.CorrectProgress;
    // Tested from the highest limit down, and a limit belongs to the better result: 0.85 gives
    // Smile, 0.8 gives Joy, 0.6 gives Fail and 0.59 gives Anger. The first two come with positive
    // faces.
    if (progress >= 0.85f) grindFinishAnnouncer->ShowRandomEmotion(true, ToastType::Smile);
    else if (progress >= 0.75f) grindFinishAnnouncer->ShowRandomEmotion(true, ToastType::Joy);
    else if (progress >= 0.6f) grindFinishAnnouncer->ShowRandomEmotion(false, ToastType::Fail);
    else grindFinishAnnouncer->ShowRandomEmotion(false, ToastType::Anger);
}

// ---- ShootingGalleryAnnouncerController

void ShootingGalleryAnnouncerController::OnWake() {
    gameEvents = &ServicesHub::Instance().GameEventService();
    // With several panels in one announcer, the place can vary from shot to shot.
    announcer = MakeAnnouncer({panels.begin(), panels.end()});
}

void ShootingGalleryAnnouncerController::OnEnable() {
    Listen(gameEvents->ShootEvents().AimFinished, &ShootingGalleryAnnouncerController::ShootEvents_OnAimFinished);
    Listen(gameEvents->ShootEvents().IntroTargetShown, &ShootingGalleryAnnouncerController::ShootEvents_OnIntroTargetShown);
}

void ShootingGalleryAnnouncerController::OnDestroy() { announcer->Clean(); }

void ShootingGalleryAnnouncerController::ShootEvents_OnAimFinished(const AimFinishEventInfo& info) {
    // Only the listed zones have a comment. A new zone must be added here, or finishing an aim in
    // it throws.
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
