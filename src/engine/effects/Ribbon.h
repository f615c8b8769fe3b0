#pragma once
#include "engine/base/Curve.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// Base class for strips along a path that face the camera. The material makes their edges soft: texture
/// coordinates run from 0 to 1 across, with v at 0.5.
class Ribbon : public Renderer {
public:
    float width = 0.2f;
    Curve widthAlong;     // factor on the width, from head (0) to tail (1)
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
    mutable std::vector<Point> path;
    std::shared_ptr<Mesh> band;

    REFLECT(Ribbon, Renderer, width, widthAlong, colorAlong)
};

}  // namespace Engine
