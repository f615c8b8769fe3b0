/*
 * Stores the chosen overrides and raises a group's OnUpdated whenever one is set. Values with an
 * on/off state sit in a TumblerCombo, whose Changed event the constructors here forward; plain
 * values have setters that store first and raise afterwards, so that handlers read the new state.
 * LevelsImpl also builds the list of levels to choose from while it is constructed.
 */
#include "game/ua/UaService.h"

#include "engine/base/Log.h"
#include "engine/resources/Asset.h"
#include "game/DataHub.h"

namespace Mirovane {

CameraImpl::CameraImpl() {
    // The handlers capture this, so the object must not move while the combos exist.
    for (TumblerCombo<Vector3>* combo : {&grinderMoveOffsetCombo, &grinderRotateOffsetCombo})
        combo->Changed.Add([this] { OnUpdated.Raise(*this); });
}

bool CameraImpl::TryGetGrinderCameraRotateOffset(Quaternion& offset) const {
    // The override is kept as Euler angles and converted on each call, even if it is off.
    offset = Euler(grinderRotateOffsetCombo.GetCustomValue());
    return grinderRotateOffsetCombo.IsOn();
}

void CameraImpl::SetSquareCamera(bool value) {
    // Raises the event even if the value is unchanged, as do the other setters.
    isSquareCamera = value;
    OnUpdated.Raise(*this);
}
void CameraImpl::SetShakeEnabled(bool value) {
    isShakeEnabled = value;
    OnUpdated.Raise(*this);
}

ColorsImpl::ColorsImpl() {
    for (TumblerCombo<Color>* combo : {&graphic, &colorWalls}) combo->Changed.Add([this] { OnUpdated.Raise(*this); });
}

void GuiImpl::SetGuiEnabled(bool value) {
    isGuiEnabled = value;
    OnUpdated.Raise(*this);
}
void GuiImpl::SetAnnouncersEnabled(bool value) {
    areAnnouncersEnabled = value;
    OnUpdated.Raise(*this);
}

void InputImpl::SetControlMode(ControlMode value) {
    customControlMode = value;
    OnUpdated.Raise(*this);
}

LevelsImpl::LevelsImpl() {
    // The hub's level data has to be available before this object is constructed.
    const Data::LevelsData* data = Data::DataHub::Instance().Levels();
    for (const auto& [type, paths] : data->LevelsAssetDataPaths()) {
        for (int i = 0; i < data->GetCount(type); ++i) {
            const Data::ILevelData* level = data->Get(type, i);
            if (!level) {  // errors in this list must not stop the game from starting
                Log::Warning("There is no level at {}", paths[static_cast<size_t>(i)]);
                continue;
            }
            // The number comes from the position in the data and not from the size of the list. If
            // the second of three levels is missing, the list holds the numbers 1 and 3, at
            // indices 0 and 1.
            const LevelInfo info(type, i + 1, level->CommonLevelData().GetShootingGalleryCameraMode());
            // Each level's data must also be an Asset, as the result of the cast is used directly.
            levels.emplace_back(info, dynamic_cast<const Asset*>(level)->Name());
        }
    }
    levelInfoTumblerCombo.Changed.Add([this] { OnUpdated.Raise(*this); });
    rewardModeUpgrade.Changed.Add([this] { OnUpdated.Raise(*this); });
}

std::optional<LevelInfo> LevelsImpl::GetUaLevelInfo() const {
    int index = 0;
    if (!levelInfoTumblerCombo.TryGetUaValue(index)) return std::nullopt;
    // The value is an index into the list built by the constructor, not a level number; one
    // outside the list throws std::out_of_range.
    return levels.at(static_cast<size_t>(index)).first;
}

void LevelsImpl::SetGrindableType(GrindableType value) {
    uaGrindableType = value;
    OnUpdated.Raise(*this);
}

bool ShootingGalleryImpl::TryGetUaTarget(int index, TargetType& targetType) const {
    // None doubles as "no override", and an index outside the slots is treated the same way
    // instead of failing.
    targetType = index >= 0 && index < OptionsCount ? targetValues[static_cast<size_t>(index)] : TargetType::None;
    return targetType != TargetType::None;
}
void ShootingGalleryImpl::SetTarget(int index, TargetType value) {
    // Unlike the getter, this throws on a bad index, and then no event is raised.
    targetValues.at(static_cast<size_t>(index)) = value;
    OnUpdated.Raise(*this);
}
void ShootingGalleryImpl::SetAimOffset(float value) {
    aimOffset = value;
    OnUpdated.Raise(*this);
}

std::string GrindingModeExtension::GetRussian(GrindingMode grindingMode) {
    switch (grindingMode) {
        case GrindingMode::None:
            return "Выключено";
        case GrindingMode::Manual:
            return "Ручной";
        case GrindingMode::AutoRotate:
            return "Автоматический";
        case GrindingMode::AutoRotateAndTilt:
            return "Автоматический с наклоном";
    }
    // Reached only by a value that none of the cases handles, such as an enumerator added without
    // a name here.
    throw ArgumentOutOfRangeError("grindingMode");
}

}  // namespace Mirovane
