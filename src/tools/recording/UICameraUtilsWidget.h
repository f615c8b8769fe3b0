#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Slider.h"
#include "tools/recording/StaticCameraPresets.h"

/// Moves and zooms any camera of the scene, and applies saved positions. Used by both menus.
class UICameraUtilsWidget final : public Engine::Component {
public:
    void Init();

private:
    void OnEnumerateCamerasClick();
    void OnCameraChanged(int index);
    void OnCameraSizeChanged(float value);
    void OnCameraDistanceChanged(float value);
    void OnApplyPreset();
    void OnPresetSaved();
    void EnumerateCameraPresets();
    void UpdatePresetsVisibility();
    void SetCameraControlsVisibility(bool isVisible);
    /// Null once it is destroyed, as a level's cameras are at the end of the level.
    Engine::Camera* SelectedCamera() const;

    Engine::Ref<Engine::Dropdown> cameraDropdown, presetsDropdown;
    Engine::Ref<Engine::Button> enumerateCamerasButton, applyPresetButton;
    Engine::Ref<Engine::Slider> cameraSizeSlider, cameraDistanceSlider;
    Engine::Ref<Engine::Label> cameraSizeLabel, cameraDistanceLabel;
    std::vector<Engine::Ref<Engine::SceneObject>> cameraRows, presetRows;  // visible if there is a camera, or a preset
    std::vector<Engine::Ref<Engine::Camera>> cameras;
    std::vector<Engine::LifeToken> subscribedPresets;  // components whose OnPresetSaved is handled
    int selectedCamera = -1;
    Engine::Vector3 originalPosition{0, 0, 0};  // of the camera, when it was selected

    REFLECT(UICameraUtilsWidget, Engine::Component, cameraDropdown, presetsDropdown, enumerateCamerasButton, applyPresetButton,
            cameraSizeSlider, cameraDistanceSlider, cameraSizeLabel, cameraDistanceLabel, cameraRows, presetRows)
};
