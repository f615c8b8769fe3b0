#pragma once
#include <optional>

#include "engine/base/Color.h"
#include "game/base/TargetTypes.h"

namespace Mirovane {

class LevelController;

/// Something that a shot can break. On the root of every target in a level.
class TargetDef final : public Component {
public:
    Event<TargetDef*, float> HealthChanged;  // with the previous health

    /// Also initialises the health bars below it.
    void Initialize(int index, Mirovane::TargetType targetType, float health, bool isFinish, float distanceFromStart,
                    const std::optional<Color>& levelColor);
    void DecreaseHealth(float amount);
    /// Ignores rounding errors.
    bool WouldBreak(float damage) const { return health - damage <= 1e-5f; }

    int Index() const { return index; }  // along the level, starting at 0
    Mirovane::TargetType TargetType() const { return targetType; }
    float Health() const { return health; }
    bool IsFinish() const { return isFinish; }  // one of the last targets, which are celebrated
    float DistanceFromStart() const { return distanceFromStart; }
    /// The level's colour after this target was hit.
    const std::optional<Color>& LevelColor() const { return levelColor; }
    bool WasHealthDecreasedToZero() const { return wasHealthDecreasedToZero; }
    /// 1 for a key or a box with a key, otherwise 0.
    int KeysReward() const;

    // These only store the value: use DecreaseHealth for damage.
    void SetIndex(int value) { index = value; }
    void SetTargetType(Mirovane::TargetType value) { targetType = value; }
    void SetHealth(float value) { health = value; }
    void SetIsFinish(bool value) { isFinish = value; }
    void SetDistanceFromStart(float value) { distanceFromStart = value; }
    void SetLevelColor(const std::optional<Color>& value) { levelColor = value; }
    void SetWasHealthDecreasedToZero(bool value) { wasHealthDecreasedToZero = value; }

private:
    int index = 0;
    Mirovane::TargetType targetType = Mirovane::TargetType::None;
    float health = 0, distanceFromStart = 0;
    bool isFinish = false;
    bool wasHealthDecreasedToZero = false;
    std::optional<Color> levelColor;

    REFLECT(TargetDef, Component)
};

/// A level's targets, sorted by index.
class TargetsInfo final : public Object {
public:
    explicit TargetsInfo(const std::vector<TargetDef*>& targets) : targets(targets.begin(), targets.end()) {}

    /// Creates the targets for the level's mode.
    static std::unique_ptr<TargetsInfo> CreateFromLevel(const LevelController& level);

    const std::vector<Ref<TargetDef>>& Targets() const { return targets; }
    /// Null if there is no such target.
    TargetDef* GetTargetById(int id) const;

private:
    std::vector<Ref<TargetDef>> targets;
};

}  // namespace Mirovane
