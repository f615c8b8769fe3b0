#pragma once
#include "engine/base/Curve.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// The base of what draws a band along a way, turned towards the camera. Its soft edges come from the
/// material: each point of the band has the texture coordinate (0 to 1 across, 0.5).
class Ribbon : public Renderer {
public:
    float width = 0.2f;
    Curve widthAlong;     // times the width, from the head (0) to the tail (1)
    Gradient colorAlong;  // white without keys

    Engine::Bounds Bounds() const override;
    void Draw(DrawList& list) override;

protected:
    struct Point {
        Vector3 position;  // in the world
        float along;       // 0 at the head, 1 at the tail
    };
    /// The way as it is now, head first.
    virtual void GetWay(std::vector<Point>& way) const = 0;

private:
    mutable std::vector<Point> way;
    std::shared_ptr<Mesh> band;

    REFLECT(Ribbon, Renderer, width, widthAlong, colorAlong)
};

}  // namespace Engine
