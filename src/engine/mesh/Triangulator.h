#pragma once
#include <span>

#include "engine/base/Math.h"

namespace Engine {

/// Cuts flat outlines with holes into triangles by clipping ears. Every point becomes a corner, also
/// those in the middle of a straight edge, so that neighbours meet without gaps; an outline that crosses
/// itself a little still gives as many triangles as it should. Keeps its memory from call to call.
class Triangulator {
public:
    /// Outlines run anticlockwise, holes clockwise; there may be several of both. `ends` tells where each
    /// loop ends in the list of points. Adds three point numbers for each triangle, anticlockwise.
    void Run(std::span<const Vector2> points, std::span<const uint32_t> ends, std::vector<uint32_t>& triangles);

    /// For faces with so many corners.
    void MakeRoom(size_t corners) {
        nodes.reserve(2 * corners);
        for (auto* list : {&outlines, &holes, &reflex}) list->reserve(2 * corners);
    }

private:
    struct Node {
        Vector2 place;
        uint32_t point;
        uint32_t previous, next;
        bool isReflex, isInner;  // isInner: of a hole that nothing joins to its outline yet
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
