#pragma once
#include "game/fair/DecorCell.h"

namespace Mirovane {

/// All decorations of the fun fair in a row, during free look. What can be completed stands first.
class FunFairDecorations final : public Component {
public:
    void SetActive(bool isActive) { decorRoot->SetActive(isActive); }

protected:
    void OnWake() override { SetActive(false); }
    void OnEnable() override;
    void OnStart() override;

private:
    static RewardedVideoShowingAdsState ShowingAdsState();
    static bool IsAbTestEnabled() { return ShowingAdsState() != RewardedVideoShowingAdsState::None; }
    void UpdateCells(const std::vector<Ref<DecorObject>>& objects);

    Ref<SceneObject> decorRoot;
    Ref<Transform> contentRoot;
    std::vector<Ref<DecorObject>> decorObjects;

    REFLECT(FunFairDecorations, Component, decorRoot, contentRoot)
};

}  // namespace Mirovane
