#pragma once
#include "game/ServicesHub.h"
#include "game/base/Game.h"

namespace Mirovane {

class TargetDef;
class TargetsInfo;

namespace Data {
class MinigunLevelAssetData;
}

/// The conveyor belt of a minigun level: moves the targets past the cannon on their sticks; those that leave at
/// one end return at the other.
class MinigunTargetsMoveController final : public Component {
public:
    struct LiveTarget {
        Ref<TargetDef> targetDef;
        Ref<Transform> targetStick;
        Vector3 Position{0, 0, 0};

        /// Broken targets stay behind; only their sticks move on.
        void SetPosition(const Vector3& position);
    };

    void SetTargets(const TargetsInfo& targetsInfo, const Data::MinigunLevelAssetData& levelData);
    float GetSpeed() const;
    /// True if a target there has left the belt at the end that it moves to.
    bool CheckTargetsOnCorner(float x, float speed) const { return speed < 0 ? x < minPositionX : x > maxPositionX; }

protected:
    void OnWake() override;
    void OnUpdate() override;

private:
    ITimeService* timeService = nullptr;
    IUaService* uaService = nullptr;
    const Data::MinigunLevelAssetData* levelData = nullptr;
    float minPositionX = 0, maxPositionX = 0;
    std::vector<LiveTarget> liveTargets;  // sorted by index

    REFLECT(MinigunTargetsMoveController, Component)
};

}  // namespace Mirovane
