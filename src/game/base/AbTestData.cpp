/*
 * Checks the remote configuration after it has been read, gives the game access to it and
 * translates the control mode into more specific settings. The check compares values with limits
 * and falls back to those of a freshly constructed AbTestData, so the built-in values are written
 * down just once, in the header. Game code goes through the accessor without arguments, which
 * refuses to work until the A/B test service exists.
 */
#include "game/base/AbTestData.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "framework/Services.h"

namespace Hc::Services {

/// The limits are for the absolute value. Its sign must be that of the built-in value.
template <class T>
static void Validate(AbTestData& data, T AbTestData::*value, const char* name, double min, double max) {
    // Multiplying by the sign of the built-in value turns a correct value positive. With a
    // built-in -20 and limits of 1 and 1000, -30 becomes 30 and passes, while 30 becomes -30 and
    // fails. A built-in zero counts as positive.
    const double size = data.*value * (AbTestData().*value < 0 ? -1.0 : 1.0);
    // Written as a test for good values, so a NaN, which fails both comparisons, is replaced too.
    if (size >= static_cast<T>(min) && size <= static_cast<T>(max)) return;  // 0.01f is less than 0.01
    Log::Warning("Invalid remote value {} for {}: the built-in one is used", data.*value, name);
    // Replaced and not moved to the nearest limit: a controlSensitivityMultiplier of 200 becomes
    // the built-in 1, not 100.
    data.*value = AbTestData().*value;
}

// Checks the length alone, and a longer list passes unchanged. A short list is replaced as a
// whole, since filling it up would mix remote and built-in entries.
static void Validate(AbTestData& data, std::vector<int> AbTestData::*list, const char* name, size_t min) {
    if ((data.*list).size() >= min) return;
    Log::Warning("The remote list {} is too short: the built-in one is used", name);
    data.*list = AbTestData().*list;
}

void AbTestData::AfterRead() {
    // Generic, because the members passed below are of type float or int. The lists need other
    // arguments and call Validate directly.
    const auto validate = [&](auto value, const char* name, double min, double max) { Validate(*this, value, name, min, max); };
    validate(&AbTestData::controlSensitivityMultiplier, "controlSensitivityMultiplier", 0.01, 100);
    // The negative minimum allows rotation in both directions, which the sign rule would otherwise
    // forbid.
    validate(&AbTestData::autoRotateSpeedDegreesPerSecond, "autoRotateSpeedDegreesPerSecond", -10'000, 10'000);
    // The built-in value is negative, so what passes is -1000 to -1.
    validate(&AbTestData::autoAttackAngleSpeedDegreesPerSecond, "autoAttackAngleSpeedDegreesPerSecond", 1, 1000);
    validate(&AbTestData::incorrectProgressSpeedMultiplier, "incorrectProgressSpeedMultiplier", 0, 100);
    validate(&AbTestData::attackAngleExpandTime, "attackAngleExpandTime", 0, 60);
    validate(&AbTestData::attackAngleStart, "attackAngleStart", 0, 90);
    validate(&AbTestData::attackAngleExpandStiffness, "attackAngleExpandStiffness", 0.01, 1000);
    validate(&AbTestData::cannonAngleArrowSpeedMultiplier, "cannonAngleArrowSpeedMultiplier", 0.01, 100);
    validate(&AbTestData::cannonShotSpeedMultiplier, "cannonShotSpeedMultiplier", 0.05, 20);
    validate(&AbTestData::cannonShotDamageMultiplier, "cannonShotDamageMultiplier", 0.01, 1000);
    validate(&AbTestData::levelRewardTickets, "levelRewardTickets", 0, 1'000'000);
    validate(&AbTestData::rouletteRefreshSeconds, "rouletteRefreshSeconds", 1, 1e10);
    validate(&AbTestData::rouletteNoSkinTicketsMultiplier, "rouletteNoSkinTicketsMultiplier", 0, 1000);
    // Single entries are clamped, so one bad number doesn't cost the rest of the list: -5 becomes
    // 0 and 2,000,000 becomes 1,000,000.
    for (int& tickets : rouletteTicketRewards) tickets = std::clamp(tickets, 0, 1'000'000);
    Validate(*this, &AbTestData::bestPrizeOpenIndices, "bestPrizeOpenIndices", 1);
    Validate(*this, &AbTestData::rouletteTicketRewards, "rouletteTicketRewards", 8);  // one for each segment of the wheel
}

}  // namespace Hc::Services

namespace Mirovane {

AbTestData& GetAbTestData() {
    const IAbTestService* service = Modules::General::Services::AbTestService();
    // The function returns a reference and so can't report a missing service by its result.
    if (!service) throw InvalidOperationError("The remote settings aren't available before the game's services have started");
    return AbTestServiceExtension::GetAbTestData(*service);
}

AbTestData& AbTestServiceExtension::GetAbTestData(const IAbTestService& service) { return *service.GetTestData<AbTestData>(); }
IAbTestRewardSettingsData& AbTestServiceExtension::GetRewardedVideoSettingsData(const IAbTestService& service) {
    return *service.GetTestData<IAbTestRewardSettingsData>();
}

// The automatic modes still take input from the invisible stick. None and values without a case
// give no input.
InputMode ControlModeExtension::GetInputMode(ControlMode controlMode) {
    switch (controlMode) {
        case ControlMode::InvisibleStick:
        case ControlMode::AutoRotate:
        case ControlMode::AutoRotateAndTilt:
            return InputMode::InvisibleStick;
        case ControlMode::VisibleStick:
            return InputMode::VisibleStick;
        default:
            return InputMode::None;
    }
}

// Here the visibility of the stick makes no difference, as both stick modes are manual.
// AutoRotate, for example, gives InvisibleStick above and AutoRotate here.
GrindingMode ControlModeExtension::GetGrindingMode(ControlMode controlMode) {
    switch (controlMode) {
        case ControlMode::InvisibleStick:
        case ControlMode::VisibleStick:
            return GrindingMode::Manual;
        case ControlMode::AutoRotate:
            return GrindingMode::AutoRotate;
        case ControlMode::AutoRotateAndTilt:
            return GrindingMode::AutoRotateAndTilt;
        default:
            return GrindingMode::None;
    }
}

std::string ControlModeExtension::GetRussian(ControlMode controlMode) {
    // Has no default branch, so compilers can warn when a new mode lacks a label.
    switch (controlMode) {
        case ControlMode::None:
            return "Выключено";
        case ControlMode::InvisibleStick:
            return "Невидимый джойстик";
        case ControlMode::VisibleStick:
            return "Видимый джойстик";
        case ControlMode::AutoRotate:
            return "Автовращение";
        case ControlMode::AutoRotateAndTilt:
            return "Автовращение и автонаклон";
    }
    // Reached only by a number that isn't one of the modes listed above.
    throw ArgumentOutOfRangeError("controlMode");
}

}  // namespace Mirovane
