/*
 * Gives the ribbon its path: the points in world space, each with its position in the sequence
 * from 0 to 1.
 */
#include "engine/effects/LineRenderer.h"

namespace Engine {

void LineRenderer::GetPath(std::vector<Point>& path) const {
    path.clear();
    // At least 1, so that a single point gets 0 instead of 0 / 0. Four points get 0, 1/3, 2/3 and
    // 1.
    const float last = std::max(static_cast<float>(points.size()) - 1, 1.0f);
    for (const Vector3& point : points)
        path.push_back({inWorld ? point : GetTransform().TransformPoint(point), static_cast<float>(path.size()) / last});
}

}  // namespace Engine
