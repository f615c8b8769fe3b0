#pragma once
#include "engine/resources/Asset.h"
#include "engine/ui/Sprite.h"
#include "meta/LevelsMap.h"

namespace Modules::UiKit::ProgressMap {

using namespace Engine;
using Meta::ProgressMapItem;

enum class ProgressMapItemState { None, Incomplete, Current, Complete };
REFLECT_ENUM(ProgressMapItemState, None, Incomplete, Current, Complete)

/// How one kind of level looks on the map: ahead, just now, and done.
struct ProgressMapData {
    std::string StateAlias = "New State";
    Ref<Sprite> StateIcon;
    Ref<SceneObject> IncompleteState, CurrentState, CompleteState;
    REFLECT_RECORD(ProgressMapData, StateAlias, StateIcon, IncompleteState, CurrentState, CompleteState)
};

/// What the map shows.
class IProgressMapDelegate {
public:
    virtual ~IProgressMapDelegate() = default;
    /// For each level its place in LevelStates.
    virtual std::vector<int> Levels() const = 0;
    virtual std::vector<ProgressMapData> LevelStates() const = 0;
    virtual int FirstLevelIndex() const = 0;
    virtual int CurrentLevelIndex() const = 0;
};

/// The same as data.
class ProgressMapDataDelegate final : public Asset, public IProgressMapDelegate {
public:
    std::vector<int> LevelsData;
    std::vector<ProgressMapData> LevelStatesData;
    int FirstLevelIndexData = 0, CurrentLevelIndexData = 0;

    std::vector<int> Levels() const override { return LevelsData; }
    std::vector<ProgressMapData> LevelStates() const override { return LevelStatesData; }
    int FirstLevelIndex() const override { return FirstLevelIndexData; }
    int CurrentLevelIndex() const override { return CurrentLevelIndexData; }

    REFLECT(ProgressMapDataDelegate, Asset, LevelsData, LevelStatesData, FirstLevelIndexData, CurrentLevelIndexData)
};

/// The next levels, one icon for each. What its template names is shown rather than what it is given later.
class ProgressMap : public Meta::LevelsMap {
public:
    void Init(std::shared_ptr<IProgressMapDelegate> newDelegate) { dataDelegate = std::move(newDelegate); }
    IProgressMapDelegate* Delegate() const { return ProgressData ? ProgressData.Get() : dataDelegate.get(); }
    /// Anew, from the background on.
    void Play();
    void AddItems(int currentLevelIndex, int firstLevelIndex);
    void AddItemByLevelIndex(int levelIndex, int currentLevelIndex, float animationDelay);

protected:
    void OnStart() override;
    virtual void OnAnimationComplete();

private:
    int VisibleItemsCount = 10;
    float ItemAppearDelay = 0.025f;  // from one icon to the next
    Ref<ProgressMapDataDelegate> ProgressData;
    bool IsAutoplayOn = true;
    std::shared_ptr<IProgressMapDelegate> dataDelegate;

    REFLECT(ProgressMap, Meta::LevelsMap, VisibleItemsCount, ItemAppearDelay, ProgressData, IsAutoplayOn)
};

}  // namespace Modules::UiKit::ProgressMap
