#pragma once
#include "game/fair/TrophiesService.h"
#include "game/fair/TrophyAnimator.h"
#include "game/fair/TrophyRoots.h"
#include "game/gui/NewTrophyUnlockPanel.h"
#include "meta/SequenceSteps.h"

namespace Mirovane::FunFair {

/// The new trophy drops onto its place.
class PlaceNewTrophySequenceStep final : public Modules::Meta::SequenceStepBase {
public:
    PlaceNewTrophySequenceStep(ITrophiesService& trophiesService, Modules::Meta::ParkEvents& events, Trophies::TrophyRoots& trophyRoots,
                               TrophyType trophyType);
    void Run() override;
    void Dispose() override;

private:
    void PutInPlace();
    void TrophyAnimator_OnAppearanceExit(Trophies::TrophyAnimator*);

    ITrophiesService& trophiesService;
    Modules::Meta::ParkEvents& events;
    Ref<Trophies::TrophyRoots> trophyRoots;
    TrophyType trophyType;
    Ref<SceneObject> trophyGo;
    Ref<Trophies::TrophyAnimator> trophyAnimator;
};

/// Says what was won, until the player goes on.
class TrophyUnlockPanelSequenceStep final : public Modules::Meta::SequenceStepBase {
public:
    explicit TrophyUnlockPanelSequenceStep(TrophyType trophyType) : trophyType(trophyType) {}
    void Run() override;
    void Dispose() override;

private:
    void Panel_OnContinue(Gui::NewTrophyUnlockPanel* sender);
    void Panel_OnHidden(Gui::NewTrophyUnlockPanel*);

    TrophyType trophyType;
    Ref<Gui::NewTrophyUnlockPanel> panel;
};

}  // namespace Mirovane::FunFair
