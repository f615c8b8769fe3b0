/*
 * Builds a ball from the top pole down, joining each ring of points to the previous one by a band.
 */
#include "engine/recipes/Ball.h"

namespace Engine {

void Ball::BuildShell(MeshBuilder& builder) const {
    // 32 sides give 16 steps: 15 full rings, then the bottom pole as a single point.
    const int rings = sides / 2;
    std::vector<uint32_t> upper{builder.AddPoint({0, radius, 0})}, lower;
    for (int ring = 1; ring <= rings; ++ring) {
        const float polar = Pi * static_cast<float>(ring) / static_cast<float>(rings);
        lower.clear();
        if (ring == rings) lower.push_back(builder.AddPoint({0, -radius, 0}));
        for (int side = 0; side < sides && ring < rings; ++side) {
            const float angle = 2 * Pi * static_cast<float>(side) / static_cast<float>(sides);
            const Vector3 direction(std::sin(polar) * std::cos(angle), std::cos(polar), std::sin(polar) * std::sin(angle));
            lower.push_back(builder.AddPoint(direction * radius));
        }
        builder.AddBand(upper, lower);
        // The ring just added becomes the next band's upper edge.
        upper.swap(lower);
    }
}

}  // namespace Engine
