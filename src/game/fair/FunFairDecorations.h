#pragma once
#include "game/fair/DecorCell.h"

namespace Mirovane {

/// The list of all decorations, shown during free look. Those that can be continued come first.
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
