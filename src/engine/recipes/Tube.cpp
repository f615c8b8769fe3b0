#include "engine/recipes/Tube.h"

#include "engine/recipes/SmoothLine.h"

namespace Engine {

void Tube::Make(MeshBuilder& builder) const {
    std::vector<Vector3> line = path;
    if (coil.turns > 0) {
        line.clear();
        const int count = SegmentCount(coil.turns * 16) + 1;
        for (int i = 0; i < count; ++i) {
            const float t = static_cast<float>(i) / static_cast<float>(count - 1), angle = 2 * Pi * coil.turns * t;
            const float wide = coil.endRadius < 0 ? coil.radius : Lerp(coil.radius, coil.endRadius, t);
            line.emplace_back(wide * std::cos(angle), -coil.height * t, wide * std::sin(angle));
        }
    } else if (smooth) {
        if (line.size() < 2) throw FormatError("A tube needs a path");
        line = SmoothLine(line, step, closed);
    }

    // Transport the ring's x axis along the path without twist; what a closed path has twisted in the end is
    // distributed over its length.
    const size_t count = line.size();
    const auto direction = [&](size_t i) {
        if (closed) return Normalized(line[(i + 1) % count] - line[(i + count - 1) % count]);
        return Normalized(line[std::min(i + 1, count - 1)] - line[i > 0 ? i - 1 : 0]);
    };
    std::vector<Vector3> across(count);
    Vector3 side = Normalized(glm::cross(direction(0), std::abs(direction(0).y) < 0.9f ? Up : Right));
    for (size_t i = 0; i < count; ++i) across[i] = side = Normalized(ProjectOnPlane(side, direction(i)));
    const float turned = closed ? SignedAngle(Normalized(ProjectOnPlane(side, direction(0))), across[0], direction(0)) : 0;

    std::vector<uint32_t> before, first, ring;
    const auto add = [&](const Vector3& middle, size_t i, float wide) {
        ring.clear();
        const float extra = turned * static_cast<float>(i) / static_cast<float>(count);
        for (int k = 0; k < sides; ++k) {
            const float angle = 360.0f * static_cast<float>(k) / static_cast<float>(sides) + extra;
            ring.push_back(builder.AddPoint(middle + AngleAxis(angle, direction(i)) * across[i] * wide));
        }
        if (before.empty()) first = ring;
        else builder.AddBand(before, ring);
        before = ring;
    };
    const auto radiusAt = [&](size_t i) {
        const float t = static_cast<float>(i) / static_cast<float>(count - 1);
        return Lerp(radius, endRadius < 0 ? radius : endRadius, t) + swell * 4 * t * (1 - t);
    };
    const int roundSteps = std::max(sides / 4, 3);
    const auto end = [&](size_t i, float way) {  // half a sphere without its pole
        for (int k = 1; k < roundSteps; ++k) {
            const float angle = Pi / 2 * static_cast<float>(way < 0 ? k : roundSteps - k) / static_cast<float>(roundSteps);
            add(line[i] + direction(i) * (way * radiusAt(i) * std::cos(angle)), i, radiusAt(i) * std::sin(angle));
        }
    };
    if (!closed) end(0, -1);
    for (size_t i = 0; i < count; ++i) add(line[i], i, radiusAt(i));
    if (closed) return builder.AddBand(before, first);
    end(count - 1, 1);
    std::reverse(before.begin(), before.end());
    builder.AddLid(before, line.back() + direction(count - 1) * radiusAt(count - 1));
    builder.AddLid(first, line.front() - direction(0) * radiusAt(0));
}

}  // namespace Engine
