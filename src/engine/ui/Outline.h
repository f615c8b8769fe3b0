#pragma once
#include <vector>

#include "engine/base/Math.h"

namespace Engine {

/// Distances from a shape, one for each pixel of a grid: below 0 inside, above 0 outside. Rows run from
/// the bottom up. Shapes are joined, cut and grown by plain sums on these numbers.
struct DistanceField {
    int width = 0, height = 0;
    Vector2 origin{0, 0};  // where the lower left corner of the grid lies
    float step = 1;        // width of a pixel
    float reach = 1;       // distances are exact up to here
    std::vector<float> values;

    DistanceField(int width, int height, Vector2 origin, float step, float reach);
    Vector2 PointAt(int x, int y) const { return origin + (Vector2(x, y) + 0.5f) * step; }
};

/// Closed lines, kept as short straight pieces: the border of a letter or of a drawn shape.
class Outline {
public:
    void MoveTo(const Vector2& point);
    void LineTo(const Vector2& point);
    void QuadTo(const Vector2& control, const Vector2& point);
    void CubicTo(const Vector2& control1, const Vector2& control2, const Vector2& point);
    void Close();

    /// Writes the distances. What any of its lines go round counts as inside; with isOpen nothing does,
    /// and the distance is that from the lines themselves.
    void Measure(DistanceField& field, bool isOpen = false) const;
    /// The corners of each closed line.
    std::vector<std::vector<Vector2>> Loops() const;

private:
    struct Piece {
        Vector2 from, to;
    };
    std::vector<Piece> pieces;
    Vector2 start{0, 0}, at{0, 0};
};

}  // namespace Engine
