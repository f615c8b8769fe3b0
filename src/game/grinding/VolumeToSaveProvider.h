#pragma once
#include "game/DataHub.h"
#include "game/grinding/GrindableAssetData.h"
#include "game/grinding/GrindablesData.h"

namespace Mirovane {

/// Knows the volume whose loss is a complete failure.
class IVolumeToSaveProvider {
public:
    virtual ~IVolumeToSaveProvider() = default;
    virtual float Get() const = 0;
};

/// Reads it from the settings of one kind of thing, at every call.
class GrindableAssetVolumeToSaveProvider : public IVolumeToSaveProvider {
public:
    explicit GrindableAssetVolumeToSaveProvider(GrindableType grindableType)
        : grindableType(grindableType), grindablesData(Data::DataHub::Instance().Grindables()) {}

protected:
    const Data::GrindableAssetData& GetGrindableAssetData() const { return *grindablesData->Get(grindableType); }

private:
    GrindableType grindableType;
    Data::GrindablesData* grindablesData;
};

class ManualControlVolumeToSaveProvider final : public GrindableAssetVolumeToSaveProvider {
public:
    using GrindableAssetVolumeToSaveProvider::GrindableAssetVolumeToSaveProvider;
    float Get() const override { return GetGrindableAssetData().ManualVolumeToSave(); }
};

class AutoRotateAndTiltVolumeToSaveProvider final : public GrindableAssetVolumeToSaveProvider {
public:
    using GrindableAssetVolumeToSaveProvider::GrindableAssetVolumeToSaveProvider;
    float Get() const override { return GetGrindableAssetData().AutoRotateAndTiltVolumeToSave(); }
};

}  // namespace Mirovane
