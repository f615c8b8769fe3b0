/*
 * Lets the user pick a camera in the scene, change its size, move it along its forward axis or
 * apply a saved preset. Init connects the controls and hides the camera rows until a camera is
 * chosen. The button to enumerate cameras fills the list and selects the first one;
 * OnCameraChanged then loads that camera's values into the controls. The handlers that change a
 * camera get it from SelectedCamera() and leave the scene alone if that is null.
 */
#include "tools/recording/UICameraUtilsWidget.h"

#include "engine/base/Text.h"
#include "engine/scene/Scene.h"

using namespace Engine;

void UICameraUtilsWidget::Init() {
    enumerateCamerasButton->Click.Add(this, &UICameraUtilsWidget::OnEnumerateCamerasClick);
    cameraDropdown->Changed.Add(this, &UICameraUtilsWidget::OnCameraChanged);
    cameraSizeSlider->Changed.Add(this, &UICameraUtilsWidget::OnCameraSizeChanged);
    cameraDistanceSlider->Changed.Add(this, &UICameraUtilsWidget::OnCameraDistanceChanged);
    applyPresetButton->Click.Add(this, &UICameraUtilsWidget::OnApplyPreset);
    EnumerateCameraPresets();
    SetCameraControlsVisibility(false);
}

// Null if the index is out of range, as an old index is once the list of cameras was emptied.
Camera* UICameraUtilsWidget::SelectedCamera() const {
    return selectedCamera >= 0 && selectedCamera < static_cast<int>(cameras.size()) ? cameras[static_cast<size_t>(selectedCamera)].Get()
                                                                                    : nullptr;
}

void UICameraUtilsWidget::SetCameraControlsVisibility(bool isVisible) {
    for (const auto& row : cameraRows) row->SetActive(isVisible);
    for (const auto& row : presetRows) row->SetActive(isVisible);
}

void UICameraUtilsWidget::UpdatePresetsVisibility() {
    const bool hasPresets = !StaticCameraPresetsStorage::Instance().CameraPresets().empty();
    for (const auto& row : presetRows) row->SetActive(hasPresets);
}

void UICameraUtilsWidget::EnumerateCameraPresets() {
    std::vector<std::string> names;
    // The list keeps the storage's order, because OnApplyPreset uses the dropdown's index there.
    // The number of an unnamed preset is its place in the whole list: after two named ones it is
    // "Preset #3".
    for (const CameraPreset& preset : StaticCameraPresetsStorage::Instance().CameraPresets())
        names.push_back(preset.alias.empty() ? fmt::format("Preset #{}", names.size() + 1) : preset.alias);
    if (names.empty()) return;
    presetsDropdown->SetOptions(std::move(names));
    if (presetsDropdown->Value() < 0) presetsDropdown->SetValue(0, true);
}

void UICameraUtilsWidget::OnPresetSaved() {
    EnumerateCameraPresets();
    UpdatePresetsVisibility();
}

void UICameraUtilsWidget::OnEnumerateCamerasClick() {
    cameras.clear();
    std::vector<std::string> names;
    for (Camera* camera : Scene::FindComponents<Camera>()) {
        cameras.emplace_back(camera);
        names.push_back(camera->Owner().Name());
        auto* presets = camera->GetComponent<StaticCameraPresets>();
        // Enumerating again can meet the same components, so those already subscribed are skipped;
        // otherwise one save would refresh the list several times.
        if (!presets || std::find(subscribedPresets.begin(), subscribedPresets.end(), presets->Life()) != subscribedPresets.end()) continue;
        presets->OnPresetSaved.Add(this, &UICameraUtilsWidget::OnPresetSaved);
        subscribedPresets.push_back(presets->Life());
    }
    cameraDropdown->Owner().SetActive(!cameras.empty());
    if (cameras.empty()) return;
    cameraDropdown->SetOptions(std::move(names));
    cameraDropdown->SetValue(0, true);
    // Called directly, so the first camera's values are loaded even if the dropdown was at 0
    // before.
    OnCameraChanged(0);
}

void UICameraUtilsWidget::OnCameraChanged(int index) {
    selectedCamera = index;
    const Camera* camera = SelectedCamera();
    if (!camera) return;
    // The distance slider measures from here, which is why it starts again at 0 for a newly chosen
    // camera.
    originalPosition = camera->GetTransform().Position();
    SetCameraControlsVisibility(true);
    EnumerateCameraPresets();
    const float size = camera->orthographic ? camera->orthographicSize : camera->fieldOfView;
    cameraSizeSlider->SetValue(size, true);
    cameraSizeLabel->text = FormatFixed(size, 1);
    cameraDistanceSlider->SetValue(0, true);
    cameraDistanceLabel->text = FormatFixed(0, 0);
    // Comes after SetCameraControlsVisibility(true), which shows the preset rows too; they are
    // hidden again if there are no presets.
    UpdatePresetsVisibility();
}

void UICameraUtilsWidget::OnCameraSizeChanged(float value) {
    cameraSizeLabel->text = FormatFixed(value, 1);
    // Sets half the height of an orthographic camera, or the angle of a perspective one.
    if (Camera* camera = SelectedCamera()) (camera->orthographic ? camera->orthographicSize : camera->fieldOfView) = value;
}

void UICameraUtilsWidget::OnCameraDistanceChanged(float value) {
    cameraDistanceLabel->text = FormatFixed(value, 1);
    if (Camera* camera = SelectedCamera()) {
        Transform& transform = camera->GetTransform();
        // The offset is added to the stored position, not the current one: moving the slider to 5
        // and then to 2 leaves the camera 2 units forward, not 7.
        transform.SetPosition(originalPosition + transform.Rotation() * Forward * value);
    }
}

void UICameraUtilsWidget::OnApplyPreset() {
    const std::vector<CameraPreset>& presets = StaticCameraPresetsStorage::Instance().CameraPresets();
    const int chosen = presetsDropdown->Value();
    Camera* camera = SelectedCamera();
    if (!camera || chosen < 0 || chosen >= static_cast<int>(presets.size())) return;
    const CameraPreset& preset = presets[static_cast<size_t>(chosen)];
    camera->orthographic = preset.isOrthographic;
    (preset.isOrthographic ? camera->orthographicSize : camera->fieldOfView) = preset.cameraSize;
    camera->GetTransform().SetPosition(preset.position);
    camera->GetTransform().SetRotation(Euler(preset.rotation));
}
