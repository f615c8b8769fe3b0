#pragma once
#include "engine/effects/Ribbon.h"

namespace Engine {

/// The way that its object has come in the last moments. Begins empty each time it is switched on.
class TrailRenderer final : public Ribbon {
public:
    float seconds = 0.4f;
    float step = 0.1f;  // the least way between two points

    void Clear();

    /// For the frame loop.
    static void RunAll();

protected:
    void OnEnable() override;
    void OnDisable() override;
    void GetWay(std::vector<Point>& way) const override;

private:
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
