/*
 * Resets transforms, and sets their scale in world space by cancelling out that of their parents.
 */
#include "framework/extensions/MotorClassesExtension.h"

#include <limits>

namespace Modules::General {

using namespace Engine;

void MotorClassesExtension::LocalReset(Transform& transform, float z) {
    transform.SetLocalPosition({0, 0, z});
    transform.SetLocalRotation({});
    transform.SetLocalScale(1);
}

void MotorClassesExtension::GlobalReset(Transform& transform, float z) {
    transform.SetPositionAndRotation({0, 0, z}, {});
    SetGlobalScale(transform, Vector3(1));
}

void MotorClassesExtension::SetGlobalScale(Transform& transform, const Vector3& scale) {
    // With a local scale of 1, the world scale read next is that of the parents alone. If it is 2
    // and 3 is wanted, the local scale becomes 1.5.
    transform.SetLocalScale(1);
    Vector3 world = transform.WorldScale();
    // Avoids dividing by zero on flattened axes.
    for (int axis = 0; axis < 3; ++axis)
        if (Approximately(world[axis], 0)) world[axis] = std::numeric_limits<float>::min();
    transform.SetLocalScale(scale / world);
}

void MotorClassesExtension::FillParent(Transform& transform) {
    auto* rect = dynamic_cast<RectTransform*>(&transform);
    // Other transforms are left as they are.
    if (!rect) return;
    rect->FillParent();
    rect->SetLocalScale(1);
}

}  // namespace Modules::General
