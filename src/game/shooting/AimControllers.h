#pragma once
#include "engine/tween/Tween.h"
#include "game/base/Game.h"
#include "game/base/LevelTypes.h"

namespace Hc::Services {
class ILevelService;
}

namespace Mirovane {

namespace Data {
class MortarLevelAssetData;
}
class CurveShotPhysics;
class IShotPhysics;
class LevelAnchors;
class LevelController;

/// Turns the cannon while the player aims and before it fires. Each shot gets a new one.
class IAimController {
public:
    virtual ~IAimController() = default;
    /// Calls back when the cannon points in the right direction.
    virtual void FinishAim(const Action& onFinish) = 0;
    virtual void Dispose() = 0;
};

class CannonAimFactory {
public:
    /// Adds the right component for the level to the parent.
    static IAimController* Create(Transform& parent, const LevelController& level, IShotPhysics& shotPhysics);
};

/// Turns a cannon towards a point.
class LookRotationUtils {
public:
    explicit LookRotationUtils(LevelAnchors& levelAnchors) : levelAnchors(&levelAnchors) {}
    Vector3 GetLookRotationEulers(const Vector3& lookTarget) const;
    /// Empty if it already points there.
    TweenSequence CreateLookRotateSequence(const Vector3& lookTarget) const;
    void RotateWithLookRotationEulers(const Vector3& cannonRotationEulers) const;

private:
    LevelAnchors* levelAnchors;
};

/// Aims straight ahead.
class DefaultAimController final : public Component, public IAimController {
public:
    void FinishAim(const Action& onFinish) override { onFinish.Call(); }
    void Dispose() override { Destroy(this); }

private:
    REFLECT(DefaultAimController, Component)
};

/// Aims at the boss: at the ring for the aim's zone, in the next sector.
class BossAimController final : public Component, public IAimController {
public:
    void FinishAim(const Action& onFinish) override;
    void Dispose() override { Destroy(this); }

protected:
    void OnDestroy() override;

private:
    REFLECT(BossAimController, Component)
};

/// Moves the barrel with the power bar, to show how far the shot will go.
class MortarAimController final : public Component, public IAimController {
public:
    void FinishAim(const Action& onFinish) override;
    void Dispose() override { Destroy(this); }

protected:
    void OnWake() override;
    void OnUpdate() override;

private:
    void RotateZ(float angle);

    Ref<Transform> root;
    float raised = 0;  // share of the aim's angle, so that the barrel doesn't jump out of its rest pose
    bool isFinished = false;
    ILevelService* levelService = nullptr;
    Data::MortarLevelAssetData* levelData = nullptr;
    REFLECT(MortarAimController, Component)
};

/// Swings with the angle bar across the starts of the curves, and selects the curve for the shot.
class ShotCurveAimController final : public Component, public IAimController {
public:
    void Initialize(CurveShotPhysics* shotPhysics);
    void FinishAim(const Action& onFinish) override;
    void Dispose() override { Destroy(this); }

    static const std::string& GetCurvePath(const std::vector<std::string>& shotCurvePaths, float leftToRightRatio);

protected:
    void OnWake() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    static std::vector<std::string> GetShotCurvePaths(const LevelController& activeLevel);
    static Vector3 GetCurveEntryLookTarget(LevelAnchors& levelAnchors, const std::string& curvePath);

    ILevelService* levelService = nullptr;
    std::optional<LookRotationUtils> lookRotationUtils;
    Ref<CurveShotPhysics> shotPhysics;
    Vector3 leftRotationEulers, rightRotationEulers;  // towards the first and the last curve
    float turned = 0;                                 // share of the aim's angles, so that the barrel doesn't jump out of its rest pose
    bool isFinishing = false;
    REFLECT(ShotCurveAimController, Component)
};

}  // namespace Mirovane
