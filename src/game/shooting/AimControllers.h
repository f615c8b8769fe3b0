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

/// Turns the cannon between the tap and the shot. A new one for every shot.
class IAimController {
public:
    virtual ~IAimController() = default;
    /// Calls back when the cannon points where it should.
    virtual void FinishAim(const Action& onFinish) = 0;
    virtual void Dispose() = 0;
};

class CannonAimFactory {
public:
    /// As a component of the parent, by the type of the level.
    static IAimController* Create(Transform& parent, const LevelController& level, IShotPhysics& shotPhysics);
};

/// Turns a cannon towards a point.
class LookRotationUtils {
public:
    explicit LookRotationUtils(LevelAnchors& levelAnchors) : levelAnchors(&levelAnchors) {}
    Vector3 GetLookRotationEulers(const Vector3& lookTarget) const;
    /// Empty when it points there already.
    TweenSequence CreateLookRotateSequence(const Vector3& lookTarget) const;
    void RotateWithLookRotationEulers(const Vector3& cannonRotationEulers) const;

private:
    LevelAnchors* levelAnchors;
};

/// Straight ahead.
class DefaultAimController final : public Component, public IAimController {
public:
    void FinishAim(const Action& onFinish) override { onFinish.Call(); }
    void Dispose() override { Destroy(this); }

private:
    REFLECT(DefaultAimController, Component)
};

/// At the ring of the boss that the aim has earned, in the sector that is next.
class BossAimController final : public Component, public IAimController {
public:
    void FinishAim(const Action& onFinish) override;
    void Dispose() override { Destroy(this); }

protected:
    void OnDestroy() override;

private:
    REFLECT(BossAimController, Component)
};

/// Nods with the power bar, so that one sees how far the shot will go.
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
    bool isFinished = false;
    ILevelService* levelService = nullptr;
    Data::MortarLevelAssetData* levelData = nullptr;
    REFLECT(MortarAimController, Component)
};

/// Swings with the angle bar over the curves' beginnings, and tells the shot which one to fly.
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
    bool isFinishing = false;
    REFLECT(ShotCurveAimController, Component)
};

}  // namespace Mirovane
