#pragma once
#include "engine/base/Curve.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// Base class for strips along a path that face the camera. Across the strip, the texture's u runs from 0 to 1,
/// so that a material can soften the edges; v is always 0.5.
class Ribbon : public Renderer {
public:
    float width = 0.2f;
    // Both run from head (0) to tail (1).
    Curve widthAlong;     // multiplied with the width, unless empty
    Gradient colorAlong;  // white if empty

    Engine::Bounds Bounds() const override;
    void Draw(DrawList& list) override;

protected:
    struct Point {
        Vector3 position;  // in world space
        float along;       // 0 at the head, 1 at the tail
    };
    /// The current path, head first.
    virtual void GetPath(std::vector<Point>& path) const = 0;

private:
    mutable std::vector<Point> path;  // reused to avoid allocations
    std::shared_ptr<Mesh> strip;

    REFLECT(Ribbon, Renderer, width, widthAlong, colorAlong)
};

}  // namespace Engine
