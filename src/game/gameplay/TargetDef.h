#pragma once
#include <optional>

#include "engine/base/Color.h"
#include "game/core/TargetTypes.h"

namespace Mirovane {

/// What a shot can break. Sits on the root of every target.
class TargetDef final : public Component {
public:
    Event<TargetDef*, float> HealthChanged;  // with the health before

    void Initialize(int newIndex, Mirovane::TargetType type, float newHealth, bool finish, float distance,
                    const std::optional<Color>& color) {
        index = newIndex, targetType = type, health = newHealth, isFinish = finish, distanceFromStart = distance, levelColor = color;
    }
    bool IsFinish() const { return isFinish; }
    float DistanceFromStart() const { return distanceFromStart; }
    int Index() const { return index; }
    Mirovane::TargetType TargetType() const { return targetType; }
    float Health() const { return health; }
    const std::optional<Color>& LevelColor() const { return levelColor; }
    /// A key for each key or box of keys.
    int KeysReward() const {
        return targetType == Mirovane::TargetType::Surprise_KeyBox || targetType == Mirovane::TargetType::Surprise_Key ? 1 : 0;
    }

private:
    int index = 0;
    Mirovane::TargetType targetType = Mirovane::TargetType::None;
    float health = 0, distanceFromStart = 0;
    bool isFinish = false;
    std::optional<Color> levelColor;

    REFLECT(TargetDef, Component)
};

/// The targets of a level, in the order of their index.
class TargetsInfo final : public Object {
public:
    const std::vector<Ref<TargetDef>>& Targets() const { return targets; }

private:
    std::vector<Ref<TargetDef>> targets;
};

}  // namespace Mirovane
