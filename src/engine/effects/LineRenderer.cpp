#include "engine/effects/LineRenderer.h"

namespace Engine {

void LineRenderer::GetWay(std::vector<Point>& way) const {
    way.clear();
    const float last = std::max(static_cast<float>(points.size()) - 1, 1.0f);
    for (const Vector3& point : points)
        way.push_back({inWorld ? point : GetTransform().TransformPoint(point), static_cast<float>(way.size()) / last});
}

}  // namespace Engine
