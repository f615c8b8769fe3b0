/*
 * Defines two steps for presenting an earned trophy, one that places it on the shelf and one that
 * announces it in a panel. Both keep only the trophy's type and look up its levels when needed.
 */
#pragma once
#include "meta/TrophySequenceSteps.h"
#include "uikit/templates/builder/NewTrophyUnlockPanel.h"
#include "uikit/templates/builder/TrophyRoots.h"

namespace Modules::UiKit::Builder {

/// Drops the new trophy onto its place.
class PlaceNewTrophySequenceStep final : public Meta::PlaceTrophySequenceStep {
public:
    PlaceNewTrophySequenceStep(TrophyRoots& trophyRoots, std::string trophyType);

protected:
    void StoreShownLevel() override;
    // Returns false if the shelf reference is empty, in which case the trophy isn't handed over.
    bool ReplaceTrophy(SceneObject* trophy) override;
    void PlaySpawnVfx() override { trophyRoots->PlaySpawnVfx(trophyType); }

private:
    Ref<TrophyRoots> trophyRoots;
    std::string trophyType;
};

/// Announces the trophy on the builder's screen until the player continues.
class TrophyUnlockPanelSequenceStep final : public Meta::PanelSequenceStep<NewTrophyUnlockPanel> {
public:
    explicit TrophyUnlockPanelSequenceStep(std::string trophyType) : trophyType(std::move(trophyType)) {}

protected:
    // Null if the builder screen isn't active.
    NewTrophyUnlockPanel* MakePanel() override { return NewTrophyUnlockPanel::Create(trophyType); }

private:
    std::string trophyType;
};

}  // namespace Modules::UiKit::Builder
