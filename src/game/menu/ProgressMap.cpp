/*
 * Fills the map with the icons of the current group of levels once its opening animation has
 * finished. AddItems picks the range, AddItemByLevelIndex derives each level's state and kind, and
 * the methods for each kind load the icon. All of them go through AddItem, which creates the
 * object at the next free position.
 */
#include "game/menu/ProgressMap.h"

#include "engine/ui/UiTweens.h"
#include "game/ServicesHub.h"
#include "game/base/LevelTypeExtension.h"
#include "game/base/PlayerDataService.h"
#include "game/levels/LevelService.h"

namespace Mirovane::Gui {

// Fetches both pointers before the callback set up in OnStart needs them.
void ProgressMap::OnWake() {
    assets = &ServicesHub::Instance().AssetServices().ProgressMap();
    levelGroups = &ServicesHub::Instance().LevelService().LevelGroups();
}

void ProgressMap::OnStart() { PlayAppearAnimation().Then(this, &ProgressMap::AddItems); }

void ProgressMap::AddItems() {
    const int current = levelGroups->GetLevelIndex(ServicesHub::Instance().PlayerDataService().CurrentLevel());
    // Integer division rounds down to the start of the group: index 23 gives 20, so levels 20 to
    // 29 are shown.
    const int first = current / VisibleItemsCount * VisibleItemsCount;
    // The last group may be short: with 27 levels, the range starting at 20 ends at 27, which is
    // excluded.
    const int end = std::min(first + VisibleItemsCount, levelGroups->GetLevelsCount());
    // Delays count from the start of the group: 0 for the first icon, 0.075 seconds for the
    // fourth.
    for (int i = first; i < end; ++i) AddItemByLevelIndex(i, current, static_cast<float>(i - first) * ItemAppearDelay);
}

ProgressMapItem* ProgressMap::AddItemByLevelIndex(int levelIndex, int currentLevelIndex, float animationDelay) {
    const LevelInfo& level = levelGroups->GetLevelInfoByIndex(levelIndex);
    const ProgressMapItemState state = levelIndex < currentLevelIndex    ? ProgressMapItemState::Complete
                                       : levelIndex == currentLevelIndex ? ProgressMapItemState::Current
                                                                         : ProgressMapItemState::Incomplete;
    // All bonus types are drawn as LevelType::Bonus, with an icon for the environment.
    if (LevelTypeExtension::IsBonus(level.LevelType()))
        return AddBonusItem(state, level.LevelData()->CommonLevelData().GetEnvironmentType(), animationDelay);
    // The cast is to a reference, so it throws if a boss level's data does not implement
    // IBossLevelData.
    if (level.LevelType() == LevelType::Boss)
        return AddBossItem(state, dynamic_cast<Data::IBossLevelData&>(*level.LevelData()).GetBossTargetType(), animationDelay);
    return AddDefaultItem(state, animationDelay);
}

ProgressMapItem* ProgressMap::AddBonusItem(ProgressMapItemState state, EnvironmentType environmentType, float animationDelay) {
    ProgressMapItem* item = AddItem(LevelType::Bonus, state);
    item->Initialize(assets->LoadBonusIcon(environmentType), animationDelay);
    return item;
}

ProgressMapItem* ProgressMap::AddBossItem(ProgressMapItemState state, TargetType target, float animationDelay) {
    ProgressMapItem* item = AddItem(LevelType::Boss, state);
    item->Initialize(assets->LoadBossIcon(target), animationDelay);
    return item;
}

ProgressMapItem* ProgressMap::AddDefaultItem(ProgressMapItemState state, float animationDelay) {
    ProgressMapItem* item = AddItem(LevelType::Default, state);
    // An ordinary level has no icon of its own, hence the null.
    item->Initialize(nullptr, animationDelay);
    return item;
}

ProgressMapItem* ProgressMap::AddItem(LevelType levelType, ProgressMapItemState state) {
    // The size is read before the new item is added, so the first item gets position 0. The list
    // is not cleared, so a second AddItems would continue after the existing items.
    items.emplace_back(Instantiate(assets->LoadItem(levelType, state), ItemParent(static_cast<int>(items.size()))));
    return items.back();
}

}  // namespace Mirovane::Gui
