/*
 * Works out which part of a body must remain and tells the shaders where the limit line is.
 * Initialize slices the body once at the ratio set for its type, keeps the bounds and outline of
 * the lower piece and discards both pieces. From then on, OnLateUpdate publishes the line as the
 * object moves.
 */
#include "game/grinding/GrindLimit.h"

#include "engine/render/MeshRenderer.h"
#include "engine/render/ShaderGlobals.h"
#include "game/DataHub.h"
#include "game/grinding/GrindablesData.h"
#include "game/grinding/SplitHelper.h"

namespace Mirovane {

void GrindLimit::Initialize(const SceneObject& meshObject, GrindableType type) {
    const float ratio = Data::DataHub::Instance().Grindables()->Get(type)->GrindLimitHeightRatio();
    SplitHelper::CreateGrindableSplit(meshObject, ratio, [&](const SliceResult& result) {
        // Without a limit there is nothing to grind.
        if (!result.isSliced) throw InvalidOperationError("The limit does not cross " + meshObject.Name());
        const Bounds bounds = result.negative->GetComponentInChildren<MeshRenderer>()->SharedMesh()->Bounds();
        // The ratio is the share of the whole height above the cut, so it must be below 1. With a
        // ratio of 0.25 and a lower piece 3 high, the part above is 1.
        const float height = bounds.Size().y, heightAbove = height * ratio / (1 - ratio);
        safeLocalZone = bounds;
        // The top of the body counts as y = 0: in that example the center is at -2.5 and the zone
        // reaches from -1 down to -4.
        safeLocalZone.center.y = -heightAbove - height / 2;
        // Has to be built before the pieces are destroyed, since it is given the lower one's
        // transform.
        section = std::make_shared<GrindLimitSection>(GetTransform(), result.negative->GetTransform(), result.negativeOutline);
        DestroyNow(result.negative);
        DestroyNow(result.positive);
    });
}

void GrindLimit::OnLateUpdate() {
    const float width = Data::DataHub::Instance().Grindables()->LimitLineWidth();
    // Half a line width above the zone: with its top at -1 and a width of 0.1, the local y is
    // -0.95.
    const Vector3 origin = GetTransform().TransformPoint({0, safeLocalZone.Max().y + 0.5f * width, 0});
    // Shader globals are shared, so if several limits are active, the last one to update wins.
    ShaderGlobals::SetVector("_LimitZoneOrigin", Vector4(origin, 0));
    ShaderGlobals::SetVector("_LimitZoneNormal", Vector4(GetTransform().Up(), 0));
}

}  // namespace Mirovane
