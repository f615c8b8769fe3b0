#pragma once
#include "uikit/templates/builder/DecorCell.h"

namespace Modules::UiKit::Builder {

/// All decorations of the world in a row, during free look. What can be completed stands first.
class BuilderDecorations final : public Component {
public:
    void UpdateCells(const std::vector<Ref<DecorObject>>& objects);
    /// Seen only when there are any, and while their placement is open.
    void SetActive(bool isActive);
    void Sorting() { DecorCell::Sort(*contentRoot); }

protected:
    void OnEnable() override;

private:
    static RewardedVideoShowingAdsState ShowingAdsState();
    static bool IsAbTestEnabled() { return ShowingAdsState() != RewardedVideoShowingAdsState::None; }

    Ref<DecorCell> decorCell;
    Ref<SceneObject> decorRoot;
    Ref<Transform> contentRoot;
    std::vector<Ref<DecorObject>> decorObjects;
    REFLECT(BuilderDecorations, Component, decorCell, decorRoot, contentRoot)
};

}  // namespace Modules::UiKit::Builder
