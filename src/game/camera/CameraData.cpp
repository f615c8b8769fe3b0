/*
 * Sorts the camera modes into combined and distantly following ones, and checks that a
 * configuration table has the right keys. The mode lists are filtered from the enum's own values,
 * so they stay in step with the two predicates.
 */
#include "game/camera/CameraData.h"

#include <algorithm>

namespace Mirovane {

namespace {

using Mode = ShootingGalleryCameraMode;

std::vector<Mode> ModesWhere(bool (*predicate)(Mode)) {
    std::vector<Mode> modes = EnumValues<Mode>(EnumOrder::DeclaredDistinct);
    std::erase_if(modes, [predicate](Mode mode) { return !predicate(mode); });
    return modes;
}

}  // namespace

bool ShootingGalleryCameraModeExtension::IsCombined(Mode mode) {
    // Depends on the enum's order: a mode declared with a value between these two counts as
    // combined.
    return mode >= Mode::FollowBackFarBack && mode <= Mode::FollowBackLeftFar;
}

bool ShootingGalleryCameraModeExtension::IsFollowDistantly(Mode mode) {
    return mode != Mode::None && mode != Mode::StayNearCannon && mode <= Mode::CameraModeMax && !IsCombined(mode);
}

const std::vector<Mode>& ShootingGalleryCameraModeExtension::CombinedModes() {
    // Filtered on the first call and then reused, so callers can keep the reference.
    static const std::vector<Mode> modes = ModesWhere(&IsCombined);
    return modes;
}

const std::vector<Mode>& ShootingGalleryCameraModeExtension::FollowDistantlyModes() {
    static const std::vector<Mode> modes = ModesWhere(&IsFollowDistantly);
    return modes;
}

bool Data::CameraData::ValidateConfigs(const Configs& newConfigs) {
    return std::all_of(EnumInfoOf<Mode>().entries.begin(), EnumInfoOf<Mode>().entries.end(), [&](const EnumInfo::Entry& entry) {
        const Mode mode = static_cast<Mode>(entry.value);
        const bool isExcluded = mode == Mode::None || ShootingGalleryCameraModeExtension::IsCombined(mode);
        // The two sides must differ: None and combined modes must be absent, others present.
        // StayNearCannon therefore needs an entry, although IsFollowDistantly rejects it.
        return newConfigs.Contains(mode) != isExcluded;
    });
}

}  // namespace Mirovane
