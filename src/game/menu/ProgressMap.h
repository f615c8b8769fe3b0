#pragma once
#include "game/base/AssetServices.h"
#include "meta/LevelsMap.h"

namespace Mirovane {
class LevelGroups;
}

namespace Mirovane::Gui {

using Modules::Meta::ProgressMapItem;

/// The current group of ten levels, with an icon each. The container's children define their positions.
class ProgressMap final : public Modules::Meta::LevelsMap {
public:
    static constexpr float ItemAppearDelay = 0.025f;  // between two icons
    static constexpr int VisibleItemsCount = 10;

    void AddItems();
    ProgressMapItem* AddItemByLevelIndex(int levelIndex, int currentLevelIndex, float animationDelay);
    ProgressMapItem* AddBonusItem(ProgressMapItemState state, EnvironmentType environmentType, float animationDelay);
    ProgressMapItem* AddBossItem(ProgressMapItemState state, TargetType target, float animationDelay);
    ProgressMapItem* AddDefaultItem(ProgressMapItemState state, float animationDelay);
    /// Uses the next position on the path.
    ProgressMapItem* AddItem(LevelType levelType, ProgressMapItemState state);

protected:
    void OnWake() override;
    void OnStart() override;

private:
    Assets::ProgressMapAssetService* assets = nullptr;
    LevelGroups* levelGroups = nullptr;
    std::vector<Ref<ProgressMapItem>> items;
    REFLECT(ProgressMap, Modules::Meta::LevelsMap)
};

}  // namespace Mirovane::Gui
