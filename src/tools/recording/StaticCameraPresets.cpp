#include "tools/recording/StaticCameraPresets.h"

#include "engine/base/Statics.h"
#include "engine/base/Text.h"
#include "engine/resources/Resources.h"

using namespace Engine;

StaticCameraPresetsStorage& StaticCameraPresetsStorage::Instance() {
    static const char* const path = "StaticCameraPresetsStorage";
    static std::unique_ptr<StaticCameraPresetsStorage>* const made = new std::unique_ptr<StaticCameraPresetsStorage>();
    static const Statics::Reset reset{[] { *made = nullptr; }};
    if (*made) return **made;
    if (Resources::Exists(path)) {
        if (auto* loaded = Resources::Load<StaticCameraPresetsStorage>(path)) return *loaded;
        throw InvalidCastError("StaticCameraPresetsStorage has another class");
    }
    *made = std::make_unique<StaticCameraPresetsStorage>();
    return **made;
}

void StaticCameraPresets::Save() {
    const Camera& camera = *GetComponent<Camera>();
    const Transform& transform = GetTransform();
    StaticCameraPresetsStorage::Instance().cameraPresets.push_back(
        {transform.Position(), EulerAngles(transform.Rotation()), camera.orthographic,
         camera.orthographic ? camera.orthographicSize : camera.fieldOfView, MakeUniqueNonEmptyAlias(aliasEditor)});
    OnPresetSaved.Raise();
}

std::string StaticCameraPresets::MakeUniqueNonEmptyAlias(const std::string& alias) {
    std::string result = alias;
    if (alias.empty()) return result;
    for (const CameraPreset& preset : StaticCameraPresetsStorage::Instance().cameraPresets) {
        if (preset.alias != result) continue;
        const auto number = ParseInt(preset.alias.substr(preset.alias.size() - 1));
        result = fmt::format("{} {}", alias, number ? *number + 1 : 1);
    }
    return result;
}
