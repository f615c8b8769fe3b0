/*
 * Fits two generic steps of the trophy sequence to this shelf: one places the trophy, the other
 * shows the unlock panel. The overrides are hooks for the base classes and supply only what
 * depends on the trophy type.
 */
#pragma once
#include "game/fair/NewTrophyUnlockPanel.h"
#include "game/fair/TrophiesService.h"
#include "game/fair/TrophyRoots.h"
#include "meta/TrophySequenceSteps.h"

namespace Mirovane::FunFair {

/// Drops the new trophy onto its place.
class PlaceNewTrophySequenceStep final : public Modules::Meta::PlaceTrophySequenceStep {
public:
    PlaceNewTrophySequenceStep(ITrophiesService& trophiesService, Modules::Meta::ParkEvents& events, Trophies::TrophyRoots& trophyRoots,
                               TrophyType trophyType);

protected:
    // Until this runs, ShownTrophyPrefab still goes by the old level; afterwards it returns the
    // new trophy.
    void StoreShownLevel() override { trophiesService.EqualizeLevelTrophy(trophyType); }
    bool ReplaceTrophy(SceneObject* trophy) override;
    void PlaySpawnVfx() override { trophyRoots->PlaySpawnVfx(trophyType); }

private:
    // Held by reference, so the service must outlive the step.
    ITrophiesService& trophiesService;
    Ref<Trophies::TrophyRoots> trophyRoots;
    TrophyType trophyType;
};

/// Announces the trophy until the player continues.
class TrophyUnlockPanelSequenceStep final : public Modules::Meta::PanelSequenceStep<Gui::NewTrophyUnlockPanel> {
public:
    explicit TrophyUnlockPanelSequenceStep(TrophyType trophyType) : trophyType(trophyType) {}

protected:
    Gui::NewTrophyUnlockPanel* MakePanel() override { return Gui::NewTrophyUnlockPanel::Create(trophyType); }

private:
    TrophyType trophyType;
};

}  // namespace Mirovane::FunFair
