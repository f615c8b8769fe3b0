#pragma once
#include "engine/render/Camera.h"

/// A saved camera position.
struct CameraPreset {
    Engine::Vector3 position{0, 0, 0};
    Engine::Vector3 rotation{0, 0, 0};  // in degrees
    bool isOrthographic = false;
    float cameraSize = 60;  // half the height (orthographic) or vertical angle (perspective)
    std::string alias;
    REFLECT_RECORD(CameraPreset, position, rotation, isOrthographic, cameraSize, alias)
};

/// Loaded from content/StaticCameraPresetsStorage.json, if it exists. Additions last until the game ends.
class StaticCameraPresetsStorage final : public Engine::Asset {
public:
    static StaticCameraPresetsStorage& Instance();
    std::vector<CameraPreset>& CameraPresets() { return cameraPresets; }

private:
    std::vector<CameraPreset> cameraPresets;
    REFLECT(StaticCameraPresetsStorage, Engine::Asset, cameraPresets)
};

/// Saves the position of the camera on the same object.
class StaticCameraPresets final : public Engine::Component {
public:
    Engine::Event<> OnPresetSaved;
    std::string aliasEditor;  // name for the next one

    void Save();
    /// Appends a number if the name is taken: "View 1" after "View", "View 2 3" after "View 2". An empty name stays empty.
    static std::string MakeUniqueNonEmptyAlias(const std::string& alias);

    REFLECT(StaticCameraPresets, Engine::Component, aliasEditor)
};
