/*
 * Stores named camera positions. Save reads the camera on the same object and appends a preset to
 * a shared storage, then raises OnPresetSaved so that listeners can refresh their lists.
 */
#include "tools/recording/StaticCameraPresets.h"

#include <algorithm>

#include "engine/base/Statics.h"
#include "engine/resources/Resources.h"

using namespace Engine;

StaticCameraPresetsStorage& StaticCameraPresetsStorage::Instance() {
    static const char* const path = "StaticCameraPresetsStorage";
    static std::unique_ptr<StaticCameraPresetsStorage>* const created = new std::unique_ptr<StaticCameraPresetsStorage>();
    static const Statics::Reset reset{[] { *created = nullptr; }};
    // A storage created earlier wins over the asset; without either, an empty one is created and
    // kept until the statics are reset.
    if (*created) return **created;
    if (Resources::Exists(path)) {
        if (auto* loaded = Resources::Load<StaticCameraPresetsStorage>(path)) return *loaded;
        throw InvalidCastError("StaticCameraPresetsStorage has another class");
    }
    *created = std::make_unique<StaticCameraPresetsStorage>();
    return **created;
}

void StaticCameraPresets::Save() {
    const Camera& camera = *GetComponent<Camera>();
    const Transform& transform = GetTransform();
    StaticCameraPresetsStorage::Instance().CameraPresets().push_back(
        {transform.Position(), EulerAngles(transform.Rotation()), camera.orthographic,
         camera.orthographic ? camera.orthographicSize : camera.fieldOfView, MakeUniqueNonEmptyAlias(aliasEditor)});
    OnPresetSaved.Raise();
}

std::string StaticCameraPresets::MakeUniqueNonEmptyAlias(const std::string& alias) {
    const auto& presets = StaticCameraPresetsStorage::Instance().CameraPresets();
    const auto isTaken = [&](const std::string& name) {
        return std::any_of(presets.begin(), presets.end(), [&](const CameraPreset& preset) { return preset.alias == name; });
    };
    // Must come before back(), which is undefined for an empty string.
    if (alias.empty()) return alias;
    const char last = alias.back();
    std::string result = alias;
    // Only the last digit counts: if "Cam 12" is taken, the search starts at 3 and tries "Cam 12
    // 3", then "Cam 12 4".
    for (int number = last >= '0' && last <= '9' ? last - '0' + 1 : 1; isTaken(result); ++number)
        result = fmt::format("{} {}", alias, number);
    return result;
}
