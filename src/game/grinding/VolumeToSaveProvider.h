/*
 * Looks up the volume to save for one grindable type, with a separate class for each of two
 * control modes. The shared base keeps the type and the settings table, and the derived classes
 * choose which setting to return.
 */
#pragma once
#include "game/DataHub.h"
#include "game/grinding/GrindableAssetData.h"
#include "game/grinding/GrindablesData.h"

namespace Mirovane {

/// Provides the volume whose loss counts as complete failure.
class IVolumeToSaveProvider {
public:
    // Lets a provider be deleted through the interface.
    virtual ~IVolumeToSaveProvider() = default;
    virtual float Get() const = 0;
};

/// Reads it from one object type's settings on every call.
class GrindableAssetVolumeToSaveProvider : public IVolumeToSaveProvider {
public:
    // The data hub is asked here, once, so the grindables must be available before a provider is
    // created.
    explicit GrindableAssetVolumeToSaveProvider(GrindableType grindableType)
        : grindableType(grindableType), grindablesData(Data::DataHub::Instance().Grindables()) {}

protected:
    // The entry is dereferenced without a check, so the type must have settings.
    const Data::GrindableAssetData& GetGrindableAssetData() const { return *grindablesData->Get(grindableType); }

private:
    GrindableType grindableType;
    // Not owned; it must outlive the provider.
    Data::GrindablesData* grindablesData;
};

// The setting for manual control.
class ManualControlVolumeToSaveProvider final : public GrindableAssetVolumeToSaveProvider {
public:
    using GrindableAssetVolumeToSaveProvider::GrindableAssetVolumeToSaveProvider;
    float Get() const override { return GetGrindableAssetData().ManualVolumeToSave(); }
};

// The setting for automatic rotation and tilt.
class AutoRotateAndTiltVolumeToSaveProvider final : public GrindableAssetVolumeToSaveProvider {
public:
    using GrindableAssetVolumeToSaveProvider::GrindableAssetVolumeToSaveProvider;
    float Get() const override { return GetGrindableAssetData().AutoRotateAndTiltVolumeToSave(); }
};

}  // namespace Mirovane
