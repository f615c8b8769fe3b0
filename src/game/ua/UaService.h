/*
 * Stores the settings that can replace the game's own ones while footage is recorded, with one
 * class for each topic. Game code reads them through the interfaces, often with a Try method whose
 * false result means that nothing is selected and the caller should go on with its own value. The
 * menu writes to the concrete classes, through setters, public fields or combos. UaServiceImpl
 * owns one object of each class and hands out references to them. Components such as
 * UaSquareCamera listen to the OnUpdated event of a group and then read that group again.
 */
#pragma once
#include <array>

#include "engine/base/Color.h"
#include "game/base/AbTestData.h"
#include "game/base/CurrencyService.h"
#include "game/base/TimeService.h"
#include "game/levels/LevelInfo.h"
#include "game/ua/IUaService.h"
#include "game/ua/TumblerCombo.h"

namespace Mirovane {

// The overrides. Their fields are set by the recording menu's widgets.

class CameraImpl final : public ICamera {
public:
    CameraImpl();
    bool IsSquare() const override { return isSquareCamera; }
    bool IsShakeEnabled() const override { return isShakeEnabled; }
    bool TryGetGrinderCameraMoveOffset(Vector3& offset) const override { return grinderMoveOffsetCombo.TryGetUaValue(offset); }
    // The rotation is selected as a Vector3 but requested as a Quaternion, so this getter can't
    // pass the combo's value straight through as the one for the movement does.
    bool TryGetGrinderCameraRotateOffset(Quaternion& offset) const override;
    void SetSquareCamera(bool value);
    void SetShakeEnabled(bool value);

    TumblerCombo<Vector3> grinderMoveOffsetCombo, grinderRotateOffsetCombo;

private:
    // The initial values change nothing: UaSquareCamera leaves the full height visible while this
    // is false, and shaking stays on.
    bool isSquareCamera = false;
    bool isShakeEnabled = true;
};

class ColorsImpl final : public IColors {
public:
    ColorsImpl();
    bool TryGetUaGraphicColor(Color& color) const override { return graphic.TryGetUaValue(color); }
    bool TryGetUaWallsColor(Color& color) const override { return colorWalls.TryGetUaValue(color); }

    TumblerCombo<Color> graphic{Black};
    TumblerCombo<Color> colorWalls{Color(0, 0.69f, 0.25f)};
};

class GuiImpl final : public IGui {
public:
    // The delegate is tested before it is called, so without a developer menu the panel counts as
    // inactive.
    bool IsUaPanelActive() const override { return isPanelActive && isPanelActive(); }
    bool IsGuiEnabled() const override { return isGuiEnabled; }
    bool AreAnnouncersEnabled() const override { return areAnnouncersEnabled; }
    void HideUaPanel() override { hidePanel.Call(); }
    void SetGuiEnabled(bool value);
    void SetAnnouncersEnabled(bool value);

    // Set by the developer menu, if there is one.
    Delegate<bool()> isPanelActive;
    Action hidePanel;

private:
    bool isGuiEnabled = true;
    bool areAnnouncersEnabled = true;
};

class InputImpl final : public IInput {
public:
    // The argument is overwritten even if nothing is selected: it becomes None and the result is
    // false. A caller must therefore check the result before it uses the argument, and must not
    // expect an earlier value to survive.
    bool TryGetControlMode(ControlMode& controlMode) const override {
        controlMode = customControlMode;
        return customControlMode != ControlMode::None;
    }
    float GetAutoRotateSpeedMultiplier() const override { return autoRotateSpeedMultiplier; }
    float GetAutoAttackAngleSpeedMultiplier() const override { return autoAttackAngleSpeedMultiplier; }
    void SetControlMode(ControlMode value);

    // Both are factors, so 1 leaves a speed as it is and 2 would double it. There is no unselected
    // state, and readers can apply them unconditionally.
    float autoRotateSpeedMultiplier = 1;
    float autoAttackAngleSpeedMultiplier = 1;

private:
    ControlMode customControlMode = ControlMode::None;
};

class LevelsImpl final : public ILevels {
public:
    /// Collects the names and cameras of all level assets.
    LevelsImpl();
    // Works like TryGetControlMode: None stands for no selection, and is also written to the
    // argument in that case.
    bool TryGetUaGrindableType(GrindableType& grindableType) const override {
        grindableType = uaGrindableType;
        return uaGrindableType != GrindableType::None;
    }
    std::optional<LevelInfo> GetUaLevelInfo() const override;
    bool TryGetUpgradeMode(RewardedVideoShowingAdsState& mode) const override { return rewardModeUpgrade.TryGetUaValue(mode); }
    bool TrySpeedMinigunTargets(float& speed) const override { return speedMinigunTargetsSlider.TryGetUaValue(speed); }
    void SetGrindableType(GrindableType value);

    std::vector<std::pair<LevelInfo, std::string>> levels;  // the available levels with their names
    TumblerCombo<int> levelInfoTumblerCombo;                // the selected one
    TumblerCombo<RewardedVideoShowingAdsState> rewardModeUpgrade;
    TumblerCombo<float> speedMinigunTargetsSlider;

private:
    GrindableType uaGrindableType = GrindableType::None;
};

class ShootingGalleryImpl final : public IShootingGallery {
public:
    // This is also the size of targetValues, so valid indices run from 0 to 11.
    static constexpr int OptionsCount = 12;
    bool TryGetUaTarget(int index, TargetType& targetType) const override;
    float GetUaAimOffset() const override { return aimOffset; }
    void SetTarget(int index, TargetType value);
    void SetAimOffset(float value);

private:
    // The braces set all entries to the enumerator with the value zero. Without them the array
    // would start with indeterminate values, since the constructor of UaServiceImpl doesn't set it
    // either.
    std::array<TargetType, OptionsCount> targetValues{};
    float aimOffset = 0;
};

class JudgesImpl final : public IJudges {
public:
    // A negative number means no selection, so 0 is a valid id. With the initial -1 the result is
    // false and the argument becomes -1; with 0 the result is true.
    bool TryGetSillyItemId(int& id) const override {
        id = customSillyItemId;
        return id >= 0;
    }
    // A plain field without a setter: assigning it notifies nobody, and readers see the new value
    // when they next ask. The same holds for the fields of AdImpl and VibrationsImpl.
    int customSillyItemId = -1;
};

class AdImpl final : public IAd {
public:
    bool IsInterstitialEnabled() const override { return isInterstitialEnabled; }
    bool isInterstitialEnabled = true;
};

class VibrationsImpl final : public IVibrations {
public:
    // These getters can't report that nothing is selected. The game gets a type from here in any
    // case, so the initial values below act as the defaults and changing them changes what it gets
    // without any selection.
    HapticType GrindSliceMadeVibrationType() const override { return grindSliceMadeVibrationType; }
    HapticType GrindIncorrectVibrationType() const override { return grindIncorrectVibrationType; }
    HapticType TargetDamageVibrationType() const override { return targetDamageVibrationType; }
    HapticType TargetDestroyVibrationType() const override { return targetDestroyVibrationType; }
    HapticType BossVibrationType() const override { return bossVibrationType; }

    HapticType grindSliceMadeVibrationType = HapticType::LightImpact;
    HapticType grindIncorrectVibrationType = HapticType::MediumImpact;
    HapticType targetDamageVibrationType = HapticType::LightImpact;
    HapticType targetDestroyVibrationType = HapticType::LightImpact;
    HapticType bossVibrationType = HapticType::HeavyImpact;
};

class UaServiceImpl final : public Object, public IUaService {
public:
    UaServiceImpl(std::shared_ptr<ITimeService> timeService, std::shared_ptr<ICurrencyService> currencyService)
        : timeService(std::move(timeService)), currencyService(std::move(currencyService)) {}

    // The return types are covariant: through IUaService a caller sees the interface of a group,
    // while code that holds a UaServiceImpl gets the concrete class with its setters and combos,
    // without a cast.
    CameraImpl& Camera() override { return camera; }
    ColorsImpl& Colors() override { return colors; }
    GuiImpl& Gui() override { return gui; }
    InputImpl& Input() override { return input; }
    LevelsImpl& Levels() override { return levels; }
    ShootingGalleryImpl& ShootingGallery() override { return shootingGallery; }
    JudgesImpl& Judges() override { return judges; }
    AdImpl& Ad() override { return ad; }
    VibrationsImpl& Vibrations() override { return vibrations; }

private:
    std::shared_ptr<ITimeService> timeService;          // currently unused
    std::shared_ptr<ICurrencyService> currencyService;  // currently unused
    // The groups are held by value, so the references returned above stay valid exactly as long as
    // the service does.
    CameraImpl camera;
    ColorsImpl colors;
    GuiImpl gui;
    InputImpl input;
    LevelsImpl levels;
    ShootingGalleryImpl shootingGallery;
    JudgesImpl judges;
    AdImpl ad;
    VibrationsImpl vibrations;
};

namespace GrindingModeExtension {
/// The label in the recording menu.
std::string GetRussian(GrindingMode grindingMode);
}  // namespace GrindingModeExtension

}  // namespace Mirovane
