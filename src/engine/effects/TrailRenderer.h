#pragma once
#include "engine/effects/Ribbon.h"

namespace Engine {

/// A trail along the recent path of its object. Starts empty whenever it is activated.
class TrailRenderer final : public Ribbon {
public:
    float seconds = 0.4f;  // how long each point remains
    float step = 0.1f;     // minimum distance between two points

    void Clear();

    /// Called by the frame loop.
    static void RunAll();

protected:
    void OnEnable() override;
    void OnDisable() override;
    void GetPath(std::vector<Point>& path) const override;

private:
    struct PastPosition {
        Vector3 position;
        double time;
    };
    void Update(float delta);

    std::vector<PastPosition> history;  // oldest first
    double now = 0;

    REFLECT(TrailRenderer, Ribbon, seconds, step)
};

}  // namespace Engine
