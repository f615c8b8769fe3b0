/*
 * Fills the map with an item for each visible level, in the look for a completed, current or
 * upcoming one. Play removes the old items and starts the appear animation, and new items are
 * added only once it has ended. Without a delegate at that moment, none are added.
 */
#include "uikit/templates/ProgressMap.h"

#include <algorithm>

#include "engine/tween/Tweens.h"

namespace Modules::UiKit::ProgressMap {

void ProgressMap::OnStart() {
    // The caller may already have started it.
    if (IsAutoplayOn && Delegate() && !Tweens::IsAnyAlive(GetTransform())) Play();
}

void ProgressMap::Play() {
    // Otherwise a replay would put a second set beside the first.
    for (ProgressMapItem* item : container->GetComponentsInChildren<ProgressMapItem>(true)) Destroy(&item->Owner());
    PlayAppearAnimation().Then(this, &ProgressMap::OnAnimationComplete);
}

void ProgressMap::OnAnimationComplete() {
    if (const IProgressMapDelegate* data = Delegate()) AddItems(data->CurrentLevelIndex(), data->FirstLevelIndex());
}

void ProgressMap::AddItems(int currentLevelIndex, int firstLevelIndex) {
    // The end is exclusive and never passes the last level: from level 5, with 10 visible and 12
    // in all, it is 12, so 5 to 11 are added.
    const int end = std::min(firstLevelIndex + VisibleItemsCount, static_cast<int>(Delegate()->Levels().size()));
    for (int i = firstLevelIndex; i < end; ++i)
        AddItemByLevelIndex(i, currentLevelIndex, ItemAppearDelay * static_cast<float>(i - firstLevelIndex));
}

void ProgressMap::AddItemByLevelIndex(int levelIndex, int currentLevelIndex, float animationDelay) {
    const std::vector<int> levels = Delegate()->Levels();
    // Both getters return copies, and data and prefab below refer into this one, so it has to
    // outlive them.
    const std::vector<ProgressMapData> states = Delegate()->LevelStates();
    if (levelIndex < 0 || levelIndex >= static_cast<int>(levels.size())) return;
    const int type = levels[static_cast<size_t>(levelIndex)];
    // The level's value is an index into the states; one that doesn't fit leaves the level without
    // an item.
    if (type < 0 || type >= static_cast<int>(states.size())) return;
    const ProgressMapData& data = states[static_cast<size_t>(type)];
    // If level 4 is current, 3 counts as complete and 5 as incomplete.
    const Ref<SceneObject>& prefab = levelIndex == currentLevelIndex  ? data.CurrentState
                                     : levelIndex > currentLevelIndex ? data.IncompleteState
                                                                      : data.CompleteState;
    if (!prefab) return;
    // The parent depends on the position on the map: level 7 on a map starting at 5 has position
    // 2.
    Transform* parent = ItemParent(levelIndex - Delegate()->FirstLevelIndex());
    if (auto* item = Instantiate(prefab.Get(), parent)->GetComponentInChildren<ProgressMapItem>())
        item->Initialize(data.StateIcon, animationDelay);
}

}  // namespace Modules::UiKit::ProgressMap
