/*
 * Spins a profile of (radius, height) points around the y axis into a shell of rings joined by
 * bands. ProfileLine refines the profile and puts a point at each change of colour; AddRing places
 * the points of one height, with RadiusAt working ridges and thread into the radius. BuildShell
 * walks the line once, keeping the previous ring to join it to the next, and closes open ends with
 * lids, whose winding relies on a profile that runs from top to bottom.
 */
#include "engine/recipes/Lathe.h"

#include "engine/recipes/SmoothLine.h"

namespace Engine {

namespace {

/// The profile as short line segments.
std::vector<Vector2> ProfileLine(const Lathe& lathe) {
    const std::vector<Vector2>& profile = lathe.profile;
    std::vector<Vector2> line;
    if (lathe.smooth) {
        line = SmoothLine(profile, lathe.step);
    } else {
        for (size_t i = 0; i + 1 < profile.size(); ++i) {
            // A length of 0.6 with a step of 0.25 gives 2.4, rounded up to 3 pieces of 0.2. A
            // point given twice gives 0 pieces, so it adds nothing.
            const int steps = SegmentCount(glm::distance(profile[i], profile[i + 1]) / lathe.step);
            for (int k = 0; k < steps; ++k)
                line.push_back(Lerp(profile[i], profile[i + 1], static_cast<float>(k) / static_cast<float>(steps)));
        }
        line.push_back(profile.back());
    }
    // Each change of colour needs a ring of its own.
    for (const Lathe::Band& band : lathe.bands)
        for (size_t i = 0; i + 1 < line.size(); ++i) {
            const Vector2 a = line[i], b = line[i + 1];
            // Skips segments that stay on one side or already have an end at this height. That
            // includes the two halves made by an insertion below, so nothing is split twice.
            if ((a.y - band.to) * (b.y - band.to) >= 0) continue;
            const float t = (a.y - band.to) / (a.y - b.y);
            // A crossing this close to an end moves that end instead, which avoids a sliver of a
            // face.
            if (t * glm::distance(a, b) < 0.004f) line[i].y = band.to;
            else if ((1 - t) * glm::distance(a, b) < 0.004f) line[i + 1].y = band.to;
            else line.insert(line.begin() + static_cast<std::ptrdiff_t>(i) + 1, Vector2(Lerp(a.x, b.x, t), band.to));
        }
    return line;
}

float RadiusAt(const Lathe& lathe, const Vector2& point, float angle) {
    const Lathe::Ridges& ridges = lathe.ridges;
    const Lathe::Thread& thread = lathe.thread;
    float radius = point.x;
    if (ridges.count)
        radius += ridges.depth * std::cos(static_cast<float>(ridges.count) *
                                          (angle + Radians(ridges.lean * point.y + ridges.sway * std::sin(point.y * 2.6f))));
    if (thread.depth > 0 && point.y < thread.from && point.y > thread.to) {
        // The thread reaches its full depth half a turn from either end: 0.12 for a pitch of 0.24.
        const float turnsToEnd = std::min(thread.from - point.y, point.y - thread.to) / thread.pitch;
        radius -= thread.depth * (1 + std::cos(angle + 2 * Pi * point.y / thread.pitch)) / 2 * std::min(turnsToEnd * 2, 1.0f);
    }
    return radius;
}

/// Adds the points at one height: a ring, or a single point on the axis.
std::vector<uint32_t> AddRing(const Lathe& lathe, const Vector2& point, MeshBuilder& builder) {
    // A ring of size 1 tells BuildShell that the surface meets the axis here, so it needs no lid.
    if (point.x <= 0.0001f) return {builder.AddPoint({0, point.y, 0})};
    std::vector<uint32_t> ring;
    for (int side = 0; side < lathe.sides; ++side) {
        // RadiusAt gets the twisted angle, so the twist moves the points but leaves ridges and
        // thread where their own settings put them.
        const float angle = 2 * Pi * static_cast<float>(side) / static_cast<float>(lathe.sides) + Radians(lathe.twist * point.y);
        const float radius = RadiusAt(lathe, point, angle);
        ring.push_back(builder.AddPoint({radius * std::cos(angle), point.y, radius * std::sin(angle)}));
    }
    return ring;
}

}  // namespace

void Lathe::BuildShell(MeshBuilder& builder) const {
    if (profile.size() < 2) throw FormatError("A lathe needs a profile");
    const std::vector<Vector2> line = ProfileLine(*this);
    const Color32 ownColor = builder.color;
    const int ownMaterial = builder.material;
    const auto colorAt = [&](float y, int side) {
        // The first match wins, hence the order from top to bottom. Faces are looked up by their
        // middle height, because their rings can lie exactly on a band's limit.
        for (const Band& band : bands)
            if (y > band.to) return Color32(band.color);
        if (stripes.empty()) return ownColor;
        // Multiplies before the integer division. With 32 sides, 2 colours and a count of 4, each
        // stripe is 4 sides wide: side 5 gives 40 / 32 = 1, the second colour.
        return Color32(stripes[static_cast<size_t>(side * static_cast<int>(stripes.size()) * stripeCount / sides) % stripes.size()]);
    };
    const auto addLid = [&](const std::vector<uint32_t>& ring, float y) {
        if (lidColor) builder.color = Color32(*lidColor);
        if (lidMaterial) builder.material = *lidMaterial;
        builder.AddLid(ring, {0, y, 0});
        builder.color = ownColor;
        builder.material = ownMaterial;
    };
    const auto addBand = [&](const std::vector<uint32_t>& upper, const std::vector<uint32_t>& lower, float middle) {
        // Two points on the axis have no surface between them.
        if (upper.size() == 1 && lower.size() == 1) return;
        for (int side = 0; side < sides; ++side) {
            builder.color = colorAt(middle, side);
            builder.AddBandFace(upper, lower, static_cast<size_t>(side));
        }
        builder.color = ownColor;
    };

    const bool isRing = profile.front() == profile.back();
    const std::vector<uint32_t> first = AddRing(*this, line[0], builder);
    if (!isRing && first.size() > 1) addLid(first, line[0].y);
    std::vector<uint32_t> upper = first;
    for (size_t i = 1; i < line.size(); ++i) {
        // A closed profile ends on the very points it began with, so the surface joins up without
        // a second ring there.
        std::vector<uint32_t> lower = isRing && i + 1 == line.size() ? first : AddRing(*this, line[i], builder);
        addBand(upper, lower, (line[i - 1].y + line[i].y) / 2);
        upper.swap(lower);
    }
    if (!isRing && upper.size() > 1) {
        std::reverse(upper.begin(), upper.end());  // seen from below, it winds the other way
        addLid(upper, line.back().y);
    }
}

}  // namespace Engine
