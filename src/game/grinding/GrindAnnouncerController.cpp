/*
 * Shows emotions in two panels: one while grinding, whenever the incorrect progress changes, and
 * one for the result. Reactions are spaced out by reactionPause, a tween that does nothing but
 * wait. The end of the grind clears the current reaction and the pause before the result appears.
 */
#include "game/grinding/GrindAnnouncerController.h"

#include "engine/tween/Tweens.h"
#include "game/ServicesHub.h"
#include "game/base/LevelEvents.h"
#include "game/gui/ToastPool.h"

namespace Mirovane {

void GrindAnnouncerController::OnWake() {
    ServicesHub& hub = ServicesHub::Instance();
    gameEvents = &hub.GameEventService();
    // Each announcer gets a single panel of its own, so removing a reaction doesn't touch the
    // result.
    const auto create = [&](const Ref<AnnouncerPanel>& panel) {
        return std::make_unique<Announcer>(hub.AssetServices().Announcer(), hub.UaService(), std::vector{panel});
    };
    grindIncorrectAnnouncer = create(GrindIncorrectPanel);
    grindFinishAnnouncer = create(GrindFinishPanel);
}

void GrindAnnouncerController::OnEnable() {
    Listen(gameEvents->GrindEvents().IncorrectProgressChanged, &GrindAnnouncerController::GrindEvents_OnIncorrectProgressChanged);
    Listen(gameEvents->GrindEvents().GrindFinished, &GrindAnnouncerController::GrindEvents_OnGrindFinished);
}

// Relies on OnWake having made both announcers, as neither is checked for null.
void GrindAnnouncerController::OnDestroy() {
    reactionPause.Kill();
    grindIncorrectAnnouncer->Clean();
    grindFinishAnnouncer->Clean();
}

void GrindAnnouncerController::GrindEvents_OnIncorrectProgressChanged(float) {
    // Changes during the pause are dropped, not queued: with a pause of 2 s, changes at 0, 0.5 and
    // 2.1 s give reactions at 0 and 2.1 s.
    if (reactionPause.IsAlive()) return;
    ShowReaction();
    reactionPause = Tweens::Sequence(this).Wait(ReactionSeconds);
}

void GrindAnnouncerController::ShowReaction() {
    // Only every third face comes with a text.
    grindIncorrectAnnouncer->ShowEmotion(Announcer::NegativeEmotions()[emotionIndex],
                                         emotionIndex == 0 ? ToastType::GrindIncorrectNegative : ToastType::None);
    // Steps through the emotions in order and starts over after the last. The list must not be
    // empty, or the remainder would divide by zero.
    emotionIndex = (emotionIndex + 1) % Announcer::NegativeEmotions().size();
}

void GrindAnnouncerController::GrindEvents_OnGrindFinished(const GrindFinishEventInfo& info) {
    // Goes first, so that a late reaction doesn't stay up beside the result.
    grindIncorrectAnnouncer->RemoveEmotion();
    reactionPause.Kill();
    const float progress = info.CorrectProgress;
    // The tests run from high to low and include their lower bound: 0.85 gives Smile, 0.8 gives
    // Joy, 0.6 gives Fail and 0.59 gives Anger.
    if (progress >= 0.85f) grindFinishAnnouncer->ShowRandomEmotion(true, ToastType::Smile);
    else if (progress >= 0.75f) grindFinishAnnouncer->ShowRandomEmotion(true, ToastType::Joy);
    else if (progress >= 0.6f) grindFinishAnnouncer->ShowRandomEmotion(false, ToastType::Fail);
    else grindFinishAnnouncer->ShowRandomEmotion(false, ToastType::Anger);
}

}  // namespace Mirovane
