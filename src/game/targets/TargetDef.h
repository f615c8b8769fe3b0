#pragma once
#include <optional>

#include "engine/base/Color.h"
#include "game/base/TargetTypes.h"

namespace Mirovane {

class LevelController;

/// What a shot can break. Sits on the root of every target in a level.
class TargetDef final : public Component {
public:
    Event<TargetDef*, float> HealthChanged;  // with the health before

    /// Tells the health bars below it as well.
    void Initialize(int index, Mirovane::TargetType targetType, float health, bool isFinish, float distanceFromStart,
                    const std::optional<Color>& levelColor);
    void DecreaseHealth(float amount);
    /// What rounding would leave over counts as nothing.
    bool WouldBreak(float damage) const { return health - damage <= 1e-5f; }

    int Index() const { return index; }  // along the level, from 0
    Mirovane::TargetType TargetType() const { return targetType; }
    float Health() const { return health; }
    bool IsFinish() const { return isFinish; }
    float DistanceFromStart() const { return distanceFromStart; }
    /// What the level turns to when this one is hit.
    const std::optional<Color>& LevelColor() const { return levelColor; }
    bool WasHealthDecreasedToZero() const { return wasHealthDecreasedToZero; }
    /// A key for each key or box of keys.
    int KeysReward() const;

private:
    int index = 0;
    Mirovane::TargetType targetType = Mirovane::TargetType::None;
    float health = 0, distanceFromStart = 0;
    bool isFinish = false;
    bool wasHealthDecreasedToZero = false;
    std::optional<Color> levelColor;

    REFLECT(TargetDef, Component)
};

/// The targets of a level, in the order of their index.
class TargetsInfo final : public Object {
public:
    explicit TargetsInfo(const std::vector<TargetDef*>& targets) : targets(targets.begin(), targets.end()) {}

    /// Builds the targets as the level's mode wants them.
    static std::unique_ptr<TargetsInfo> CreateFromLevel(const LevelController& level);

    const std::vector<Ref<TargetDef>>& Targets() const { return targets; }
    /// None when there is no such target.
    TargetDef* GetTargetById(int id) const;

private:
    std::vector<Ref<TargetDef>> targets;
};

}  // namespace Mirovane
