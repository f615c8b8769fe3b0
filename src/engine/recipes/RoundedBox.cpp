#include "engine/recipes/RoundedBox.h"

#include <map>

namespace Engine {

void RoundedBox::BuildShell(MeshBuilder& builder) const {
    const Vector3 half = size / 2.0f;
    const float radius = std::min({bevel, half.x * 0.9f, half.y * 0.9f, half.z * 0.9f});
    // A rounded box consists of all points at distance `radius` from a smaller box. The surface is a grid with
    // lines across each axis: a bevel, the flat part (subdivided for ambient occlusion), the other bevel. Each
    // line has a coordinate on the inner box and one of the direction from there.
    struct Line {
        float inner, direction;
    };
    std::array<std::vector<Line>, 3> lines;
    for (size_t axis = 0; axis < 3; ++axis) {
        const float end = half[static_cast<int>(axis)] - radius;
        for (int k = MeshBuilder::BevelSteps; k >= 0; --k)
            lines[axis].push_back({-end, -std::tan(Pi / 4 * static_cast<float>(k) / static_cast<float>(MeshBuilder::BevelSteps))});
        const int pieces = std::clamp(static_cast<int>(end * 2 / 0.4f), 1, 8);
        for (int i = 1; i < pieces; ++i) lines[axis].push_back({end * (2 * static_cast<float>(i) / static_cast<float>(pieces) - 1), 0});
        for (int k = 0; k <= MeshBuilder::BevelSteps; ++k)
            lines[axis].push_back({end, std::tan(Pi / 4 * static_cast<float>(k) / static_cast<float>(MeshBuilder::BevelSteps))});
    }
    std::map<std::array<size_t, 3>, uint32_t> points;
    const auto corner = [&](const std::array<size_t, 3>& at) {
        const auto [found, isNew] = points.try_emplace(at);
        if (!isNew) return found->second;
        Vector3 inner, direction;
        for (size_t axis = 0; axis < 3; ++axis) {
            const Line& line = lines[axis][at[axis]];
            inner[static_cast<int>(axis)] = line.inner;
            direction[static_cast<int>(axis)] = line.direction;
        }
        return found->second = builder.AddPoint(inner + Normalized(direction) * radius);
    };
    for (size_t axis = 0; axis < 3; ++axis)
        for (const bool isFirst : {true, false})
            for (size_t a = 0; a + 1 < lines[(axis + 1) % 3].size(); ++a)
                for (size_t b = 0; b + 1 < lines[(axis + 2) % 3].size(); ++b) {
                    const auto at = [&](size_t u, size_t v) {
                        std::array<size_t, 3> index{};
                        index[axis] = isFirst ? 0 : lines[axis].size() - 1;
                        index[(axis + 1) % 3] = a + u;
                        index[(axis + 2) % 3] = b + v;
                        return corner(index);
                    };
                    if (isFirst) builder.AddFace({at(0, 0), at(0, 1), at(1, 1), at(1, 0)});
                    else builder.AddFace({at(0, 0), at(1, 0), at(1, 1), at(0, 1)});
                }
}

}  // namespace Engine
