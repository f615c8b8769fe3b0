#include "engine/recipes/Lathe.h"

#include "engine/recipes/SmoothLine.h"

namespace Engine {

void Lathe::Make(MeshBuilder& builder) const {
    if (profile.size() < 2) throw FormatError("A lathe needs a profile");
    std::vector<Vector2> line;
    if (smooth) line = SmoothLine(profile, step);
    else {
        for (size_t i = 0; i + 1 < profile.size(); ++i) {
            const auto steps = static_cast<int>(std::ceil(glm::distance(profile[i], profile[i + 1]) / step));
            for (int k = 0; k < steps; ++k)
                line.push_back(Lerp(profile[i], profile[i + 1], static_cast<float>(k) / static_cast<float>(steps)));
        }
        line.push_back(profile.back());
    }
    // Colours change on a ring of their own.
    for (const Band& band : bands)
        for (size_t i = 0; i + 1 < line.size(); ++i) {
            const Vector2 a = line[i], b = line[i + 1];
            if ((a.y - band.to) * (b.y - band.to) >= 0) continue;
            const float t = (a.y - band.to) / (a.y - b.y);
            if (t * glm::distance(a, b) < 0.004f) line[i].y = band.to;
            else if ((1 - t) * glm::distance(a, b) < 0.004f) line[i + 1].y = band.to;
            else line.insert(line.begin() + static_cast<std::ptrdiff_t>(i) + 1, Vector2(Lerp(a.x, b.x, t), band.to));
        }

    const Color32 plain = builder.color;
    const int plainMaterial = builder.material;
    const auto colorAt = [&](float y, int side) {
        for (const Band& band : bands)
            if (y > band.to) return Color32(band.color);
        if (stripes.empty()) return plain;
        return Color32(stripes[static_cast<size_t>(side * static_cast<int>(stripes.size()) * stripeCount / sides) % stripes.size()]);
    };
    const auto radiusAt = [&](const Vector2& point, float angle) {
        float radius = point.x;
        if (ridges.count)
            radius += ridges.depth * std::cos(static_cast<float>(ridges.count) *
                                              (angle + Radians(ridges.lean * point.y + ridges.sway * std::sin(point.y * 2.6f))));
        if (thread.depth > 0 && point.y < thread.from && point.y > thread.to) {
            const float end = std::min(thread.from - point.y, point.y - thread.to) / thread.pitch;
            radius -= thread.depth * (1 + std::cos(angle + 2 * Pi * point.y / thread.pitch)) / 2 * std::min(end * 2, 1.0f);
        }
        return radius;
    };

    const bool isRing = profile.front() == profile.back();
    std::vector<uint32_t> upper, lower, first;
    const auto close = [&](const std::vector<uint32_t>& ring, float y) {
        if (lidColor) builder.color = Color32(*lidColor);
        if (lidMaterial) builder.material = *lidMaterial;
        builder.AddLid(ring, {0, y, 0});
        builder.color = plain;
        builder.material = plainMaterial;
    };
    for (size_t i = 0; i < line.size(); ++i) {
        lower.clear();
        if (isRing && i + 1 == line.size()) {
            lower = first;
        } else if (line[i].x <= 0.0001f) {
            lower.push_back(builder.AddPoint({0, line[i].y, 0}));
        } else {
            for (int side = 0; side < sides; ++side) {
                const float angle = 2 * Pi * static_cast<float>(side) / static_cast<float>(sides) + Radians(twist * line[i].y);
                const float radius = radiusAt(line[i], angle);
                lower.push_back(builder.AddPoint({radius * std::cos(angle), line[i].y, radius * std::sin(angle)}));
            }
        }
        if (i == 0) {
            if (isRing) first = lower;
            else if (lower.size() > 1) close(lower, line[i].y);
        } else if (upper.size() > 1 || lower.size() > 1) {
            const float middle = (line[i - 1].y + line[i].y) / 2;
            for (int side = 0; side < sides; ++side) {
                const auto k = static_cast<size_t>(side), next = static_cast<size_t>((side + 1) % sides);
                builder.color = colorAt(middle, side);
                if (upper.size() == 1) builder.AddFace({upper[0], lower[next], lower[k]});
                else if (lower.size() == 1) builder.AddFace({upper[k], upper[next], lower[0]});
                else builder.AddFace({upper[k], upper[next], lower[next], lower[k]});
            }
            builder.color = plain;
        }
        upper.swap(lower);
    }
    if (!isRing && upper.size() > 1) {
        std::reverse(upper.begin(), upper.end());
        close(upper, line.back().y);
    }
}

}  // namespace Engine
