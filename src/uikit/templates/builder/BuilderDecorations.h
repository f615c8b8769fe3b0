#pragma once
#include "uikit/templates/builder/DecorCell.h"
#include "uikit/video/RewardedVideoPlacements.h"

namespace Modules::UiKit::Builder {

/// The list of all decorations, shown during free look. Incomplete ones come first.
class BuilderDecorations final : public Component {
public:
    void UpdateCells(const std::vector<Ref<DecorObject>>& objects);
    /// Only becomes visible if there are decorations and their placement is available.
    void SetActive(bool isActive);
    void Sorting() { DecorCell::Sort(*contentRoot); }
    /// Whether the decorations' placement is available.
    static bool IsAbTestEnabled() { return ShowingAdsState() != RewardedVideoShowingAdsState::None; }

protected:
    void OnEnable() override;

private:
    static RewardedVideoShowingAdsState ShowingAdsState() {
        return RewardedVideoPlacements::SettingsOf(RewardedVideoPlacements::BuilderDecor).showAdsState;
    }

    Ref<DecorCell> decorCell;
    Ref<SceneObject> decorRoot;
    Ref<Transform> contentRoot;
    std::vector<Ref<DecorObject>> decorObjects;
    REFLECT(BuilderDecorations, Component, decorCell, decorRoot, contentRoot)
};

}  // namespace Modules::UiKit::Builder
