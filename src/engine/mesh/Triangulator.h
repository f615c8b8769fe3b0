#pragma once
#include <span>

#include "engine/base/Math.h"

namespace Engine {

/// Triangulates polygons with holes by ear clipping. Every point is used, even on a straight edge, so that there
/// are no gaps between neighbouring faces. A slightly self-intersecting polygon still yields the right number of
/// triangles. Reuses its buffers.
class Triangulator {
public:
    /// Outlines are anticlockwise, holes clockwise; there may be several of each. `ends` holds the end of each
    /// contour in `points`. Appends three point indices per triangle, anticlockwise.
    void Run(std::span<const Vector2> points, std::span<const uint32_t> ends, std::vector<uint32_t>& triangles);

    /// Reserves memory for polygons with that many corners.
    void Reserve(size_t corners) {
        nodes.reserve(2 * corners);
        for (auto* list : {&outlines, &holes, &reflex}) list->reserve(2 * corners);
    }

private:
    /// A corner in a linked list. Bridges between outlines and holes use their end points twice.
    struct Node {
        Vector2 position;
        uint32_t point;
        uint32_t previous, next;
        bool isReflex;
        bool isInHole;  // in a hole that isn't merged into its outline yet
    };
    float Orientation(uint32_t a, uint32_t b, uint32_t c) const;  // positive for a left turn
    bool IsConvex(std::span<const Vector2> points) const;
    void MergeHole(uint32_t hole);
    void ClipEars(uint32_t start, uint32_t count, std::vector<uint32_t>& triangles);
    bool IsEar(uint32_t node) const;

    std::vector<Node> nodes;
    std::vector<uint32_t> outlines, holes, reflex;
};

}  // namespace Engine
