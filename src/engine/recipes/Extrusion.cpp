/*
 * Turns flat outlines with holes into closed solids with bevelled rims. BuildShell cleans the
 * contours and gives them the winding that Extrude relies on. Extrude sweeps each contour through
 * rings of points along z, joins the rings with bands in the side colour, and closes both ends
 * with one shared triangulation. Inset moves a contour to its left, so the winding alone makes a
 * bevel shrink the outline but widen the holes.
 */
#include "engine/recipes/Extrusion.h"

#include "engine/mesh/Triangulator.h"
#include "engine/recipes/SmoothLine.h"

namespace Engine {

namespace {

/// Positive for anticlockwise contours.
float SignedArea(const std::vector<Vector2>& contour) {
    // Shoelace formula: each edge adds twice the signed area of its triangle with the origin. The
    // square (0, 0), (1, 0), (1, 1), (0, 1) adds 0 + 1 + 1 + 0, halved to 1.
    float area = 0;
    for (size_t i = 0; i < contour.size(); ++i) {
        const Vector2 &a = contour[i], &b = contour[(i + 1) % contour.size()];
        area += a.x * b.y - a.y * b.x;
    }
    return area / 2;
}

/// Offsets the contour to its left, which is inwards for anticlockwise contours.
std::vector<Vector2> Inset(const std::vector<Vector2>& contour, float distance) {
    std::vector<Vector2> result(contour.size());
    for (size_t i = 0; i < contour.size(); ++i) {
        // Neighbouring points must differ, the last and first included: normalizing an edge of
        // length 0 gives NaN.
        const Vector2 before = glm::normalize(contour[i] - contour[(i + contour.size() - 1) % contour.size()]);
        const Vector2 after = glm::normalize(contour[(i + 1) % contour.size()] - contour[i]);
        // On a straight run the two unit normals add up to length 2, so the factor is 2 / 4 and
        // the point moves by exactly `distance`. At a right angle it moves by 1.41 times that. The
        // floor of 0.8 caps the shift at about 2.24 times.
        const Vector2 side = Vector2(-before.y, before.x) + Vector2(-after.y, after.x);
        // The offset edges meet in a mitre, farther away the sharper the corner. Its length is limited.
        result[i] = contour[i] + side * (distance * 2 / std::max(glm::dot(side, side), 0.8f));
    }
    return result;
}

}  // namespace

void Extrusion::Extrude(MeshBuilder& builder, const std::vector<std::vector<Vector2>>& contours, float depth, float bevel,
                        const Color32& sideColor) {
    const Color32 capColor = builder.color;
    float area = 0, length = 0;
    for (const std::vector<Vector2>& contour : contours) {
        // Clockwise holes count as negative, which leaves the area of the material.
        area += SignedArea(contour);
        for (size_t i = 0; i < contour.size(); ++i) length += glm::distance(contour[i], contour[(i + 1) % contour.size()]);
    }
    // Negated so that NaN is rejected too.
    if (!(area > 0)) throw FormatError("The outline has no area");
    // In a narrow shape, area / length is half its width. Larger bevels would meet and turn it inside out.
    const float radius = std::min({bevel, depth * 0.45f, area / length * 0.9f});
    // Without a bevel, two rings remain, one for each end.
    const int steps = radius > 0 ? MeshBuilder::BevelSteps : 0;
    std::vector<uint32_t> front, back, ends;  // of the flat caps
    std::vector<Vector2> cap;
    for (const std::vector<Vector2>& contour : contours) {
        // Rings from front to back: a bevel, the straight side, the other bevel.
        std::vector<uint32_t> previous, ring;
        for (int i = 0; i <= 2 * steps + 1; ++i) {
            // Counts up to `steps` and down again: 3 steps would give 0, 1, 2, 3, 3, 2, 1, 0, with
            // the straight side between the two 3s.
            const int fromCap = i <= steps ? i : 2 * steps + 1 - i;
            const float angle = steps ? Pi / 2 * static_cast<float>(fromCap) / static_cast<float>(steps) : 0;
            const std::vector<Vector2> inset = fromCap < steps ? Inset(contour, radius * (1 - std::sin(angle))) : contour;
            const float z = depth / 2 - radius * (1 - std::cos(angle));
            ring.clear();
            for (const Vector2& point : inset) ring.push_back(builder.AddPoint({point, i <= steps ? -z : z}));
            if (i == 0) {
                // `front` and `cap` grow in step, and `back` follows in the same order, so an
                // index from the triangulation fits all three.
                front.insert(front.end(), ring.begin(), ring.end());
                cap.insert(cap.end(), inset.begin(), inset.end());
            } else {
                builder.color = sideColor;
                builder.AddBand(previous, ring);
                builder.color = capColor;
            }
            previous = ring;
        }
        back.insert(back.end(), ring.begin(), ring.end());
        ends.push_back(static_cast<uint32_t>(cap.size()));
    }
    std::vector<uint32_t> triangles;
    Triangulator().Run(cap, ends, triangles);
    for (size_t i = 0; i < triangles.size(); i += 3) {
        // The front faces the other way, towards negative z, so its triangles swap two corners.
        builder.AddFace({front[triangles[i]], front[triangles[i + 2]], front[triangles[i + 1]]});
        builder.AddFace({back[triangles[i]], back[triangles[i + 1]], back[triangles[i + 2]]});
    }
}

void Extrusion::BuildShell(MeshBuilder& builder) const {
    std::vector<std::vector<Vector2>> contours{outline};
    contours.insert(contours.end(), holes.begin(), holes.end());
    for (size_t i = 0; i < contours.size(); ++i) {
        // Has to come before duplicates are erased, since a point given twice marks a corner of
        // the curve.
        if (smooth) contours[i] = SmoothLine(contours[i], step, true);
        contours[i].erase(std::unique(contours[i].begin(), contours[i].end()), contours[i].end());  // edges must have a length
        if (contours[i].size() > 1 && contours[i].front() == contours[i].back()) contours[i].pop_back();
        if (contours[i].size() < 3) throw FormatError("An outline needs three points");
        // Only the first contour is the outline and must be anticlockwise; the others are holes.
        if ((SignedArea(contours[i]) > 0) != (i == 0)) std::reverse(contours[i].begin(), contours[i].end());
    }
    Extrude(builder, contours, depth, bevel, Color32(sideColor.value_or(color)));
}

}  // namespace Engine
