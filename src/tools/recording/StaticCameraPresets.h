#pragma once
#include "engine/render/Camera.h"

/// Views of the scene's cameras that can be taken up again.
struct CameraPreset {
    Engine::Vector3 position{0, 0, 0};
    Engine::Vector3 rotation{0, 0, 0};  // in degrees
    bool isOrthographic = false;
    float cameraSize = 60;  // half the height, or the angle from top to bottom
    std::string alias;
    REFLECT_RECORD(CameraPreset, position, rotation, isOrthographic, cameraSize, alias)
};

/// From content/StaticCameraPresetsStorage.json, if there is one. What is added lasts for the run.
class StaticCameraPresetsStorage final : public Engine::Asset {
public:
    static StaticCameraPresetsStorage& Instance();
    std::vector<CameraPreset> cameraPresets;
    REFLECT(StaticCameraPresetsStorage, Engine::Asset, cameraPresets)
};

/// On a camera whose view may be kept.
class StaticCameraPresets final : public Engine::Component {
public:
    Engine::Event<> OnPresetSaved;
    std::string aliasEditor;  // the name of the next one

    void Save();
    /// With a number behind it when there is one of that name. No name stays none.
    static std::string MakeUniqueNonEmptyAlias(const std::string& alias);

    REFLECT(StaticCameraPresets, Engine::Component, aliasEditor)
};
