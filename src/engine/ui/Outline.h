#pragma once
#include <vector>

#include "engine/base/Math.h"

namespace Engine {

/// A signed distance field on a pixel grid: negative inside, positive outside, bottom row first. Shapes can be
/// combined and enlarged by simple arithmetic on the distances.
struct DistanceField {
    int width = 0, height = 0;
    Vector2 origin{0, 0};  // position of the grid's lower left corner
    float step = 1;        // size of a pixel
    float reach = 1;       // distances are exact up to this value
    std::vector<float> values;

    DistanceField(int width, int height, Vector2 origin, float step, float reach);
    Vector2 PointAt(int x, int y) const { return origin + (Vector2(x, y) + 0.5f) * step; }
};

/// The contours of a glyph or a drawn shape, as short line segments.
class Outline {
public:
    void MoveTo(const Vector2& point);
    void LineTo(const Vector2& point);
    void QuadTo(const Vector2& control, const Vector2& point);
    void CubicTo(const Vector2& control1, const Vector2& control2, const Vector2& point);
    void Close();

    /// Calculates the distance field. Everything enclosed by any contour is inside. With isOpen nothing is:
    /// then all distances are positive.
    void Measure(DistanceField& field, bool isOpen = false) const;
    /// The corners of each contour.
    std::vector<std::vector<Vector2>> Contours() const;

private:
    struct Segment {
        Vector2 from, to;
    };
    std::vector<Segment> segments;
    Vector2 start{0, 0}, at{0, 0};
};

}  // namespace Engine
