/*
 * Creates a trophy in advance, puts it on the shelf when the step runs, and completes when its
 * appearance has ended. Dispose uses the same placement but goes straight to the idle pose.
 */
#include "meta/TrophySequenceSteps.h"

namespace Modules::Meta {

PlaceTrophySequenceStep::PlaceTrophySequenceStep(SceneObject* prefab, Transform* parent, ParkEvents& events) : events(events) {
    trophyGo = Instantiate(prefab, parent);
    trophyAnimator = trophyGo->AddComponent<TrophyAnimator>();
    trophyGo->SetActive(false);
}

/// Returns false if the shelf no longer exists.
bool PlaceTrophySequenceStep::PlaceTrophy() {
    trophyGo->SetActive(true);
    if (!ReplaceTrophy(trophyGo)) return false;
    Transform& transform = trophyGo->GetTransform();
    // Reset after ReplaceTrophy, since these values are relative to the parent it sets.
    transform.SetLocalPosition({0, 0, 0});
    transform.SetLocalRotation({});
    transform.SetLocalScale(1);
    return true;
}

void PlaceTrophySequenceStep::Run() {
    // Saved before the animation, so the trophy counts as shown even if the show is aborted during
    // it.
    StoreShownLevel();
    PlaceTrophy();
    // Subscribed before the start, because without an animation the event is raised immediately.
    trophyAnimator->AppearanceExit.Add(this, &PlaceTrophySequenceStep::TrophyAnimator_OnAppearanceExit);
    trophyAnimator->RunAppearanceToIdle();
    events.AppearTrophy();
    PlaySpawnVfx();
}

void PlaceTrophySequenceStep::TrophyAnimator_OnAppearanceExit(TrophyAnimator* sender) {
    sender->AppearanceExit.Remove(this, &PlaceTrophySequenceStep::TrophyAnimator_OnAppearanceExit);
    FireCompletedEvent();
}

// If the show is aborted, the trophy stays in its place.
void PlaceTrophySequenceStep::Dispose() {
    if (!trophyGo) return;
    trophyAnimator->AppearanceExit.Remove(this, &PlaceTrophySequenceStep::TrophyAnimator_OnAppearanceExit);
    if (PlaceTrophy()) trophyAnimator->RunIdle();
}

}  // namespace Modules::Meta
