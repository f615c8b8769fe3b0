#include "engine/recipes/Ball.h"

namespace Engine {

void Ball::Make(MeshBuilder& builder) const {
    std::vector<uint32_t> upper{builder.AddPoint({0, radius, 0})}, lower;
    const int rings = sides / 2;
    for (int ring = 1; ring <= rings; ++ring) {
        const float down = Pi * static_cast<float>(ring) / static_cast<float>(rings);
        lower.clear();
        for (int side = 0; side < (ring < rings ? sides : 1); ++side) {
            const float angle = 2 * Pi * static_cast<float>(side) / static_cast<float>(sides);
            lower.push_back(builder.AddPoint(
                ring < rings ? Vector3(std::sin(down) * std::cos(angle), std::cos(down), std::sin(down) * std::sin(angle)) * radius
                             : Vector3(0, -radius, 0)));
        }
        if (ring == 1 || ring == rings) {
            const std::vector<uint32_t>& round = ring == 1 ? lower : upper;
            for (size_t i = 0; i < round.size(); ++i) {
                const size_t next = (i + 1) % round.size();
                if (ring == 1) builder.AddFace({upper[0], lower[next], lower[i]});
                else builder.AddFace({upper[i], upper[next], lower[0]});
            }
        } else {
            builder.AddBand(upper, lower);
        }
        upper = lower;
    }
}

}  // namespace Engine
