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

/// A band through given points.
class LineRenderer final : public Ribbon {
public:
    std::vector<Vector3> points;
    bool inWorld = false;  // else they move with the object

protected:
    void GetWay(std::vector<Point>& way) const override;

    REFLECT(LineRenderer, Ribbon, points, inWorld)
};

/// The way that its object has come in the last moments. Begins empty each time it is switched on.
class TrailRenderer final : public Ribbon {
public:
    float seconds = 0.4f;
    float step = 0.1f;  // the least way between two points

    void Clear();

protected:
    void OnEnable() override;
    void OnDisable() override;
    void GetWay(std::vector<Point>& way) const override;

private:
    friend struct Trails;
    struct Mark {
        Vector3 position;
        float time;
    };
    void Follow(float delta);

    std::vector<Mark> marks;  // the oldest first
    float now = 0;

    REFLECT(TrailRenderer, Ribbon, seconds, step)
};

}  // namespace Engine
