/*
 * Publishes the limit line's look as global shader values, and shows or hides the line by
 * switching two keywords on materials. Since the values are global, setting up another type
 * replaces those of the previous one.
 */
#include "game/grinding/GrindLimitLineHelper.h"

#include "engine/render/Renderer.h"
#include "engine/render/ShaderGlobals.h"
#include "game/DataHub.h"
#include "game/grinding/GrindableAssetData.h"
#include "game/grinding/GrindablesData.h"

namespace Mirovane {

void GrindLimitLineHelper::SetupGlobalData(GrindableType type) {
    const Data::GrindablesData& data = *Data::DataHub::Instance().Grindables();
    const Data::GrindableAssetData& asset = *data.Get(type);
    Color lineColor;
    // The getter overwrites lineColor even when it returns false, so the default has to be
    // assigned afterwards, not before the call.
    if (!asset.TryGetCustomLimitLineColor(lineColor)) lineColor = data.LimitLineColor();
    ShaderGlobals::SetColor("_LimitZoneColor", lineColor);
    ShaderGlobals::SetFloat("_LimitZoneWidth", data.LimitLineWidth());
    ShaderGlobals::SetColor("_LimitZoneUpperBlinkColor", asset.LimitLineUpperBlinkColor());
    ShaderGlobals::SetFloat("_LimitZoneUpperBlinkSpeed", data.LimitLineUpperBlinkSpeed());
}

Material& GrindLimitLineHelper::SetActive(Material& material, bool isActive) {
    for (const char* keyword : {"F_LIMIT_ZONE", "F_LIMIT_ZONE_UPPER_BLINK"}) {
        if (isActive) material.EnableKeyword(keyword);
        else material.DisableKeyword(keyword);
    }
    return material;
}

void GrindLimitLineHelper::SetActive(const SceneObject& object, bool isActive) {
    // Empty material slots are skipped. A material used by several renderers is switched
    // repeatedly, with the same result.
    for (const Renderer* renderer : object.GetComponentsInChildren<Renderer>())
        for (Material* material : renderer->materials)
            if (material) SetActive(*material, isActive);
}

}  // namespace Mirovane
