#include "game/fair/TrophySequenceSteps.h"

#include "game/GameManager.h"

namespace Mirovane::FunFair {

using Trophies::TrophyAnimator;

PlaceNewTrophySequenceStep::PlaceNewTrophySequenceStep(ITrophiesService& trophiesService, Modules::Meta::ParkEvents& events,
                                                       Trophies::TrophyRoots& trophyRoots, TrophyType trophyType)
    : trophiesService(trophiesService), events(events), trophyRoots(&trophyRoots), trophyType(trophyType) {
    SceneObject* prefab = trophiesService.GetPrefabTrophy(trophyType, trophiesService.GetLevelTrophy(trophyType));
    trophyGo = Instantiate(prefab, GameManager::Instance()->GameRoot());
    trophyAnimator = trophyGo->AddComponent<TrophyAnimator>();
    trophyGo->SetActive(false);
}

void PlaceNewTrophySequenceStep::PutInPlace() {
    trophyGo->SetActive(true);
    trophyRoots->ReplaceTrophy(trophyType, trophyGo);
    Transform& transform = trophyGo->GetTransform();
    transform.SetLocalPosition({0, 0, 0});
    transform.SetLocalRotation({});
    transform.SetLocalScale(1);
}

void PlaceNewTrophySequenceStep::Run() {
    trophiesService.EqualizeLevelTrophy(trophyType);
    PutInPlace();
    trophyAnimator->AppearanceExit.Add(this, &PlaceNewTrophySequenceStep::TrophyAnimator_OnAppearanceExit);
    trophyAnimator->RunAppearanceToIdle();
    events.AppearTrophy();
    trophyRoots->PlaySpawnVfx(trophyType);
}

void PlaceNewTrophySequenceStep::TrophyAnimator_OnAppearanceExit(TrophyAnimator* sender) {
    sender->AppearanceExit.Remove(this, &PlaceNewTrophySequenceStep::TrophyAnimator_OnAppearanceExit);
    FireCompletedEvent();
}

void PlaceNewTrophySequenceStep::Dispose() {
    if (!trophyGo || !trophyRoots) return;
    trophyAnimator->AppearanceExit.Remove(this, &PlaceNewTrophySequenceStep::TrophyAnimator_OnAppearanceExit);
    PutInPlace();
    trophyAnimator->RunIdle();
}

void TrophyUnlockPanelSequenceStep::Run() {
    panel = Gui::NewTrophyUnlockPanel::Create(trophyType);
    panel->Continue.Add(this, &TrophyUnlockPanelSequenceStep::Panel_OnContinue);
    panel->Show();
}

void TrophyUnlockPanelSequenceStep::Panel_OnContinue(Gui::NewTrophyUnlockPanel* sender) {
    sender->Continue.Remove(this, &TrophyUnlockPanelSequenceStep::Panel_OnContinue);
    sender->Hide({this, &TrophyUnlockPanelSequenceStep::Panel_OnHidden});
}

void TrophyUnlockPanelSequenceStep::Panel_OnHidden(Gui::NewTrophyUnlockPanel*) {
    Dispose();
    FireCompletedEvent();
}

void TrophyUnlockPanelSequenceStep::Dispose() {
    if (panel) Destroy(&panel->Owner());
    panel = nullptr;
}

}  // namespace Mirovane::FunFair
