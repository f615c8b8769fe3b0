#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"

namespace Modules::UiKit::ProgressMap {

using namespace Engine;

enum class ProgressMapItemState { None, Incomplete, Current, Complete };
REFLECT_ENUM(ProgressMapItemState, None, Incomplete, Current, Complete)

/// How a type of level appears on the map: upcoming, current and completed.
struct ProgressMapData {
    std::string StateAlias = "New State";
    Ref<Sprite> StateIcon;
    Ref<SceneObject> IncompleteState, CurrentState, CompleteState;
    REFLECT_RECORD(ProgressMapData, StateAlias, StateIcon, IncompleteState, CurrentState, CompleteState)
};

/// The map's contents.
class IProgressMapDelegate {
public:
    virtual ~IProgressMapDelegate() = default;
    /// An index into LevelStates for each level.
    virtual std::vector<int> Levels() const = 0;
    virtual std::vector<ProgressMapData> LevelStates() const = 0;
    virtual int FirstLevelIndex() const = 0;
    virtual int CurrentLevelIndex() const = 0;
};

/// The map's contents as an asset.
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

}  // namespace Modules::UiKit::ProgressMap
