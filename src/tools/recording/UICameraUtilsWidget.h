#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Slider.h"
#include "tools/recording/StaticCameraPresets.h"

/// Moves any camera of the scene along its view, changes how much it sees, and puts it where one was before. It lies on the
/// control of either menu.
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
    /// None when it has gone: those of a level end with it.
    Engine::Camera* SelectedCamera() const;

    Engine::Ref<Engine::Dropdown> cameraDropdown, presetsDropdown;
    Engine::Ref<Engine::Button> enumerateCamerasButton, applyPresetButton;
    Engine::Ref<Engine::Slider> cameraSizeSlider, cameraDistanceSlider;
    Engine::Ref<Engine::Label> cameraSizeLabel, cameraDistanceLabel;
    std::vector<Engine::Ref<Engine::SceneObject>> cameraRows, presetRows;  // what is seen once there is a camera, or a preset
    std::vector<Engine::Ref<Engine::Camera>> cameras;
    std::vector<Engine::LifeToken> heard;  // presets of cameras that it listens to
    int selectedCamera = -1;
    Engine::Vector3 originalPosition{0, 0, 0};  // of the camera, when it was chosen

    REFLECT(UICameraUtilsWidget, Engine::Component, cameraDropdown, presetsDropdown, enumerateCamerasButton, applyPresetButton,
            cameraSizeSlider, cameraDistanceSlider, cameraSizeLabel, cameraDistanceLabel, cameraRows, presetRows)
};
