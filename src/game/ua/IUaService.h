/*
 * Declares the abstract interfaces through which game code reads overrides, one interface for each
 * area of the game. Areas that can change under a running scene derive from IUpdatable: a consumer
 * subscribes to OnUpdated and reads the getters again when it is raised. Judges, ads and
 * vibrations have no such event, so their values have to be asked for at the moment of use. A
 * TryGet method tells by its return value whether an override applies, and its output parameter
 * counts only in that case.
 */
#pragma once
#include "engine/haptics/Haptics.h"
#include "framework/abstraction/AdTypes.h"
#include "game/levels/LevelInfo.h"

namespace Mirovane {

// Overrides queried by the game. If an override isn't set, the game behaves normally.

template <class T>
class IUpdatable {
public:
    virtual ~IUpdatable() = default;
    // Passes the interface itself, so a handler can read the new values from its argument. It
    // doesn't say which value changed, so handlers have to re-read whatever they depend on.
    Event<T&> OnUpdated;
};

class ICamera : public IUpdatable<ICamera> {
public:
    virtual bool IsSquare() const = 0;
    virtual bool IsShakeEnabled() const = 0;
    virtual bool TryGetGrinderCameraMoveOffset(Vector3& offset) const = 0;
    // The offset may be written even if the result is false, so test the result before using it.
    virtual bool TryGetGrinderCameraRotateOffset(Quaternion& offset) const = 0;
};

class IColors : public IUpdatable<IColors> {
public:
    virtual bool TryGetUaGraphicColor(Color& color) const = 0;
    virtual bool TryGetUaWallsColor(Color& color) const = 0;
};

class IGui : public IUpdatable<IGui> {
public:
    virtual bool IsUaPanelActive() const = 0;
    virtual bool IsGuiEnabled() const = 0;
    virtual bool AreAnnouncersEnabled() const = 0;
    virtual void HideUaPanel() = 0;
};

class IInput : public IUpdatable<IInput> {
public:
    virtual bool TryGetControlMode(ControlMode& controlMode) const = 0;
    // A factor on the configured speed, so 1 leaves it as it is: 90 degrees per second with 1.5
    // gives 135.
    virtual float GetAutoRotateSpeedMultiplier() const = 0;
    virtual float GetAutoAttackAngleSpeedMultiplier() const = 0;
};

class ILevels : public IUpdatable<ILevels> {
public:
    virtual bool TryGetUaGrindableType(GrindableType& grindableType) const = 0;
    // Empty while no level is forced.
    virtual std::optional<LevelInfo> GetUaLevelInfo() const = 0;
    virtual bool TryGetUpgradeMode(RewardedVideoShowingAdsState& mode) const = 0;  // currently unused
    virtual bool TrySpeedMinigunTargets(float& speed) const = 0;
};

class IShootingGallery : public IUpdatable<IShootingGallery> {
public:
    // An index without an override slot gives false, so a caller may ask for each target of a
    // level, however many there are.
    virtual bool TryGetUaTarget(int index, TargetType& targetType) const = 0;
    // There is no separate on/off state: 0 stands for no shift.
    virtual float GetUaAimOffset() const = 0;
};

class IJudges {
public:
    virtual ~IJudges() = default;
    virtual bool TryGetSillyItemId(int& id) const = 0;
};

class IAd {
public:
    virtual ~IAd() = default;
    virtual bool IsInterstitialEnabled() const = 0;  // currently unused
};

class IVibrations {
public:
    virtual ~IVibrations() = default;
    virtual HapticType GrindSliceMadeVibrationType() const = 0;
    virtual HapticType GrindIncorrectVibrationType() const = 0;
    virtual HapticType TargetDamageVibrationType() const = 0;
    virtual HapticType TargetDestroyVibrationType() const = 0;
    virtual HapticType BossVibrationType() const = 0;
};

/// Changes the game's look and behaviour while it runs, for recording advertising videos ("user acquisition"). The
/// components named Ua... apply the overrides, and restore the original state afterwards.
class IUaService {
public:
    virtual ~IUaService() = default;
    virtual ICamera& Camera() = 0;
    virtual IColors& Colors() = 0;
    virtual IGui& Gui() = 0;
    virtual IInput& Input() = 0;
    virtual ILevels& Levels() = 0;
    virtual IShootingGallery& ShootingGallery() = 0;
    virtual IJudges& Judges() = 0;
    virtual IAd& Ad() = 0;
    virtual IVibrations& Vibrations() = 0;
};

}  // namespace Mirovane
