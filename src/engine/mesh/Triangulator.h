#pragma once
#include <span>

#include "engine/base/Math.h"

namespace Engine {

/// Triangulates flat outlines with holes by ear clipping. Every point becomes a corner, even on a straight
/// edge, so that neighbouring faces meet without gaps; a slightly self-intersecting outline still yields the
/// right number of triangles. Reuses its buffers.
class Triangulator {
public:
    /// Outlines are anticlockwise, holes clockwise; there may be several of each. `ends` holds the end of each
    /// loop in the list of points. Appends three point numbers per triangle, anticlockwise.
    void Run(std::span<const Vector2> points, std::span<const uint32_t> ends, std::vector<uint32_t>& triangles);

    /// Reserves memory for faces with that many corners.
    void Reserve(size_t corners) {
        nodes.reserve(2 * corners);
        for (auto* list : {&outlines, &holes, &reflex}) list->reserve(2 * corners);
    }

private:
    struct Node {
        Vector2 position;
        uint32_t point;
        uint32_t previous, next;
        bool isReflex, isInner;  // isInner: part of a hole not yet joined to its outline
    };
    float Turn(uint32_t a, uint32_t b, uint32_t c) const;
    bool IsConvex(std::span<const Vector2> points) const;
    void Join(uint32_t hole);
    void Clip(uint32_t start, uint32_t count, std::vector<uint32_t>& triangles);
    bool IsEar(uint32_t node) const;

    std::vector<Node> nodes;
    std::vector<uint32_t> outlines, holes, reflex;
};

}  // namespace Engine
