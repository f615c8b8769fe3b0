/*
 * Flattens curves into line segments and turns these into a signed distance field. The drawing
 * calls append to a single list, each continuing from the current point. Measure first finds each
 * pixel's distance to the nearest segment, then goes through the rows and negates what lies
 * inside. That second pass counts crossings, so filled contours have to be closed. Contours splits
 * the list up again.
 */
#include "engine/ui/Outline.h"

#include <algorithm>

namespace Engine {

DistanceField::DistanceField(int width, int height, Vector2 origin, float step, float reach)
    : width(width), height(height), origin(origin), step(step), reach(reach), values(static_cast<size_t>(width) * height, reach) {}

void Outline::MoveTo(const Vector2& point) { start = at = point; }

void Outline::LineTo(const Vector2& point) {
    // Skips segments without length, so closing a contour that already ends at its start adds
    // nothing.
    if (point != at) segments.push_back({at, point});
    at = point;
}

void Outline::QuadTo(const Vector2& control, const Vector2& point) {
    // Copied, because each LineTo moves the current point.
    const Vector2 from = at;
    constexpr int Steps = 8;
    for (int i = 1; i <= Steps; ++i) {
        const float t = static_cast<float>(i) / Steps;
        LineTo(from * ((1 - t) * (1 - t)) + control * (2 * t * (1 - t)) + point * (t * t));
    }
}

void Outline::CubicTo(const Vector2& control1, const Vector2& control2, const Vector2& point) {
    const Vector2 from = at;
    constexpr int Steps = 12;
    for (int i = 1; i <= Steps; ++i) {
        const float t = static_cast<float>(i) / Steps, s = 1 - t;
        LineTo(from * (s * s * s) + control1 * (3 * t * s * s) + control2 * (3 * t * t * s) + point * (t * t * t));
    }
}

void Outline::Close() { LineTo(start); }

std::vector<std::vector<Vector2>> Outline::Contours() const {
    std::vector<std::vector<Vector2>> contours;
    for (size_t i = 0; i < segments.size(); ++i) {
        // A contour ends where the next segment doesn't continue it, or where it has returned to
        // its first corner. The latter separates two contours that meet in that point.
        if (i == 0 || segments[i].from != segments[i - 1].to || segments[i].from == contours.back().front()) contours.emplace_back();
        contours.back().push_back(segments[i].from);
    }
    return contours;
}

void Outline::Measure(DistanceField& field, bool isOpen) const {
    const int width = field.width;
    const auto column = [&](float x) { return std::clamp(static_cast<int>(std::floor(x)), 0, width); };
    // Starting at the limit caps the distances at reach. Squares are compared, so that each pixel
    // needs only one root at the end.
    std::vector<float> squares(field.values.size(), field.reach * field.reach);

    // Each segment only affects the pixels within reach.
    for (const Segment& segment : segments) {
        const Vector2 low = (glm::min(segment.from, segment.to) - field.reach - field.origin) / field.step;
        const Vector2 high = (glm::max(segment.from, segment.to) + field.reach - field.origin) / field.step;
        const int left = column(low.x), right = column(high.x + 1);
        const int bottom = std::clamp(static_cast<int>(std::floor(low.y)), 0, field.height);
        const int top = std::clamp(static_cast<int>(std::floor(high.y)) + 1, 0, field.height);
        const Vector2 along = segment.to - segment.from;
        // The lower limit avoids a division by zero for extremely short segments.
        const float scale = 1 / std::max(glm::dot(along, along), 1e-12f);
        for (int y = bottom; y < top; ++y) {
            float* row = &squares[static_cast<size_t>(y) * width];
            const Vector2 first = field.PointAt(0, y) - segment.from;
            for (int x = left; x < right; ++x) {
                const float px = first.x + static_cast<float>(x) * field.step, py = first.y;
                float t = (px * along.x + py * along.y) * scale;
                // Beyond either end of the segment, the end itself is the nearest point.
                t = t < 0 ? 0 : t > 1 ? 1 : t;
                const float dx = px - along.x * t, dy = py - along.y * t;
                const float square = dx * dx + dy * dy;
                row[x] = square < row[x] ? square : row[x];
            }
        }
    }
    for (size_t i = 0; i < squares.size(); ++i) field.values[i] = std::sqrt(squares[i]);
    if (isOpen) return;

    struct Crossing {
        float x;
        int winding;
    };
    std::vector<Crossing> crossings;
    for (int y = 0; y < field.height; ++y) {
        const float height = field.PointAt(0, y).y;
        crossings.clear();
        for (const Segment& segment : segments) {
            // An end exactly at this height counts as below, so a line passing through a corner is
            // counted once. This also skips horizontal segments, which would divide by zero.
            if ((segment.from.y <= height) == (segment.to.y <= height)) continue;
            const float t = (height - segment.from.y) / (segment.to.y - segment.from.y);
            crossings.push_back({segment.from.x + (segment.to.x - segment.from.x) * t, segment.to.y > segment.from.y ? 1 : -1});
        }
        std::sort(crossings.begin(), crossings.end(), [](const Crossing& a, const Crossing& b) { return a.x < b.x; });
        int winding = 0;
        for (size_t i = 0; i + 1 < crossings.size(); ++i) {
            winding += crossings[i].winding;
            // An inner contour in the opposite direction brings the sum back to 0 and leaves a
            // hole; in the same direction it reaches 2 and stays filled.
            if (winding == 0) continue;
            // Pixels whose centre lies between the two crossings.
            const int from = column((crossings[i].x - field.origin.x) / field.step + 0.5f);
            // Centres lie at x + 0.5: a crossing at 2.3 gives pixel 2, one at 2.7 gives pixel 3.
            // Neighbouring spans share this limit, so no pixel is negated twice.
            const int to = column((crossings[i + 1].x - field.origin.x) / field.step + 0.5f);
            for (int x = from; x < to; ++x) field.values[static_cast<size_t>(y) * width + x] *= -1;
        }
    }
}

}  // namespace Engine
