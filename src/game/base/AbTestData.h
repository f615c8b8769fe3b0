/*
 * Defines the values with which the game can be tuned remotely, and the means to reach and
 * interpret them. The initialisers are the built-in configuration; reflected fields can be
 * overridden by name, after which AfterRead has to run before the game uses them. The game then
 * reads the one shared object through GetAbTestData, and the control mode is split into an input
 * mode and a grinding mode.
 */
#pragma once
#include "framework/abstraction/AbTest.h"
#include "game/base/LevelTypes.h"

namespace Hc::Services {

/// The game's remote configuration: built-in values, which the server's configuration can override at the
/// start. Read-only for the game.
struct AbTestData final : Object, IAbTestData {
    // A multiplier, so 1 changes nothing. AfterRead accepts 0.01 to 100, which rules out zero and
    // a reversed control.
    float controlSensitivityMultiplier = 1;
    float autoRotateSpeedDegreesPerSecond = 1440;
    // Negative on purpose: AfterRead takes the required sign from this initialiser, so changing
    // the sign here also changes which remote values are accepted.
    float autoAttackAngleSpeedDegreesPerSecond = -20;
    // The default gives the invisible stick as input, with rotation and tilt both automatic.
    Mirovane::ControlMode controlMode = Mirovane::ControlMode::AutoRotateAndTilt;
    float incorrectProgressSpeedMultiplier = 1;
    float attackAngleExpandTime = 0;
    float attackAngleStart = 20;
    float attackAngleExpandStiffness = 4;
    float cannonAngleArrowSpeedMultiplier = 1;
    float cannonShotSpeedMultiplier = 1;
    float cannonShotDamageMultiplier = 1.1f;
    int minLevelForRateUsShowing = 2;
    // The two literals are joined by the compiler, so the comma at the end of the first one is
    // needed to keep "a18u" and "b5ab" apart.
    std::string levels =
        "a1s,a2aa,e1af,a3w,a4ab,d2,a5q,a6u,a7ac,c1j,a8z,a9ad,e2af,a10v,a11r,d3,a12z,a13s,a14t,c2j,a15aa,a16y,e3af,a17w,a18u,"
        "b5ab,a19v,a20ad,a21q,c3j";
    int levelRewardTickets = 45;
    // In this group of switches the ones named Before or After are off by default, and the other
    // four are on.
    bool isNeedShow9ChestInterstitialBefore = false;
    bool isNeedShow9ChestInterstitialAfter = false;
    bool isNeedShow9ChestInterstitialNoThanks = true;
    bool isNeedShowInterstitialChestOpen = true;
    bool isNeedShowFairAfterContinueInterstitial = true;
    bool isNeedShowGalleryTabSwitchInterstitials = true;
    bool isNeedShowRouletteInterstitialBefore = false;
    bool isNeedShowRouletteInterstitialAfter = false;
    bool isNeedShowPowerMeterInterstitialBefore = false;
    bool isNeedShowPowerMeterInterstitialAfter = false;
    // Repeated numbers are allowed, as the default shows. AfterRead insists on at least one entry.
    std::vector<int> bestPrizeOpenIndices{3, 5, 6, 7, 4, 6, 4, 7, 6};
    Mirovane::MainCharacterType mainCharacterType = Mirovane::MainCharacterType::Kresh;
    // 43200 seconds are 12 hours.
    float rouletteRefreshSeconds = 43200;  // a countdown that already runs isn't changed
    int rouletteUnlockLevel = 8;
    // Has to have at least eight entries, one for each segment of the wheel, or AfterRead restores
    // this list.
    std::vector<int> rouletteTicketRewards{10, 20, 30, 40, 50, 60, 70, 100};
    // Zero is accepted and leaves no tickets where this multiplier is applied.
    float rouletteNoSkinTicketsMultiplier = 1;
    int keyTargetIndex = -1;

    /// Replaces values from the server that would break the game with the built-in ones.
    void AfterRead();

    // A new field has to be named here as well, since reflection knows only the members in this
    // list.
    REFLECT(AbTestData, Object, controlSensitivityMultiplier, autoRotateSpeedDegreesPerSecond, autoAttackAngleSpeedDegreesPerSecond,
            controlMode, incorrectProgressSpeedMultiplier, attackAngleExpandTime, attackAngleStart, attackAngleExpandStiffness,
            cannonAngleArrowSpeedMultiplier, cannonShotSpeedMultiplier, cannonShotDamageMultiplier, minLevelForRateUsShowing, levels,
            levelRewardTickets, isNeedShow9ChestInterstitialBefore, isNeedShow9ChestInterstitialAfter, isNeedShow9ChestInterstitialNoThanks,
            isNeedShowInterstitialChestOpen, isNeedShowFairAfterContinueInterstitial, isNeedShowGalleryTabSwitchInterstitials,
            isNeedShowRouletteInterstitialBefore, isNeedShowRouletteInterstitialAfter, isNeedShowPowerMeterInterstitialBefore,
            isNeedShowPowerMeterInterstitialAfter, bestPrizeOpenIndices, mainCharacterType, rouletteRefreshSeconds, rouletteUnlockLevel,
            rouletteTicketRewards, rouletteNoSkinTicketsMultiplier, keyTargetIndex)
};

}  // namespace Hc::Services

namespace Mirovane {

/// The current values. Throws before the services have started.
AbTestData& GetAbTestData();

namespace AbTestServiceExtension {
// For callers that already hold the service. The version without arguments looks it up and checks
// that it exists.
AbTestData& GetAbTestData(const IAbTestService& service);
/// The values for rewarded videos. Currently unused.
IAbTestRewardSettingsData& GetRewardedVideoSettingsData(const IAbTestService& service);
}  // namespace AbTestServiceExtension

enum class InputMode { None, InvisibleStick, VisibleStick };
// Repeats the names from the declaration above, so the two have to be changed together.
REFLECT_ENUM(InputMode, None, InvisibleStick, VisibleStick)
enum class GrindingMode { None, Manual, AutoRotate, AutoRotateAndTilt };
REFLECT_ENUM(GrindingMode, None, Manual, AutoRotate, AutoRotateAndTilt)

namespace ControlModeExtension {
// A control mode combines two questions: which stick is used, answered here, and what moves by
// itself, answered by GetGrindingMode.
InputMode GetInputMode(ControlMode controlMode);
GrindingMode GetGrindingMode(ControlMode controlMode);
/// The label in the recording menu.
std::string GetRussian(ControlMode controlMode);
}  // namespace ControlModeExtension

}  // namespace Mirovane
