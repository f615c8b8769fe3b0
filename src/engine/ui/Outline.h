#pragma once
#include <vector>

#include "engine/base/Math.h"

namespace Engine {

/// A signed distance field on a pixel grid: negative inside, positive outside, bottom row first. Shapes are
/// combined and grown by simple arithmetic on it.
struct DistanceField {
    int width = 0, height = 0;
    Vector2 origin{0, 0};  // position of the grid's lower left corner
    float step = 1;        // size of a pixel
    float reach = 1;       // distances are exact up to this value
    std::vector<float> values;

    DistanceField(int width, int height, Vector2 origin, float step, float reach);
    Vector2 PointAt(int x, int y) const { return origin + (Vector2(x, y) + 0.5f) * step; }
};

/// Closed contours as short line segments: a glyph or a drawn shape.
class Outline {
public:
    void MoveTo(const Vector2& point);
    void LineTo(const Vector2& point);
    void QuadTo(const Vector2& control, const Vector2& point);
    void CubicTo(const Vector2& control1, const Vector2& control2, const Vector2& point);
    void Close();

    /// Writes the distances. Everything enclosed by any contour counts as inside; with isOpen nothing does, and
    /// the distance is that to the lines themselves.
    void Measure(DistanceField& field, bool isOpen = false) const;
    /// The corners of each contour.
    std::vector<std::vector<Vector2>> Loops() const;

private:
    struct Piece {
        Vector2 from, to;
    };
    std::vector<Piece> pieces;
    Vector2 start{0, 0}, at{0, 0};
};

}  // namespace Engine
