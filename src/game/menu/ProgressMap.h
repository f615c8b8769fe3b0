#pragma once
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "game/base/AssetServices.h"
#include "game/menu/ProgressMapItem.h"

namespace Hc::Services {
class IPlayerDataService;
}

namespace Mirovane {
class LevelGroups;
}

namespace Mirovane::Gui {

/// The ten levels among which the player is, one icon for each.
class ProgressMap final : public Component {
public:
    static constexpr float ItemAppearDelay = 0.025f;  // from one icon to the next
    static constexpr int VisibleItemsCount = 10;

    TweenSequence PlayAppearAnimation();
    void AddItems();
    ProgressMapItem* AddItemByLevelIndex(int levelIndex, int currentLevelIndex, float animationDelay);
    ProgressMapItem* AddBonusItem(ProgressMapItemState state, EnvironmentType environmentType, float animationDelay);
    ProgressMapItem* AddBossItem(ProgressMapItemState state, TargetType target, float animationDelay);
    ProgressMapItem* AddDefaultItem(ProgressMapItemState state, float animationDelay);
    /// At the next place on the way.
    ProgressMapItem* AddItem(LevelType levelType, ProgressMapItemState state);

protected:
    void OnWake() override;
    void OnStart() override;
    void OnDestroy() override;

private:
    Ref<SceneObject> background;
    Ref<Transform> container;  // its children are the places
    Assets::ProgressMapAssetService* assets = nullptr;
    LevelGroups* levelGroups = nullptr;
    std::vector<Ref<ProgressMapItem>> items;
    REFLECT(ProgressMap, Component, background, container)
};

}  // namespace Mirovane::Gui
