/*
 * Records where an object has been and gives this to the ribbon as a path. Once per RunAll, Update
 * drops expired points from the front of the history and appends the current position; GetPath
 * then reads the history backwards, from the newest point. The list of running trails holds plain
 * pointers, so a trail has to be disabled before it is destroyed.
 */
#include "engine/effects/TrailRenderer.h"

#include "engine/base/Time.h"

namespace Engine {

static std::vector<TrailRenderer*>& Running() {
    static auto* running = new std::vector<TrailRenderer*>();
    return *running;
}

void TrailRenderer::RunAll() {
    for (TrailRenderer* trail : Running()) trail->Update(Time::Delta());
}

void TrailRenderer::OnEnable() {
    Clear();
    Running().push_back(this);
}

void TrailRenderer::OnDisable() { std::erase(Running(), this); }

void TrailRenderer::Clear() {
    history.clear();
    now = 0;
}

void TrailRenderer::Update(float delta) {
    now += delta;
    const auto firstRecent =
        std::find_if(history.begin(), history.end(), [&](const PastPosition& past) { return now - past.time < seconds; });
    // Keep one expired point, so that the tail shrinks smoothly instead of in steps.
    if (firstRecent - history.begin() > 1) history.erase(history.begin(), firstRecent - 1);
    const Vector3 current = GetTransform().Position();
    if (history.empty() || glm::distance(history.back().position, current) >= step) history.push_back({current, now});
}

void TrailRenderer::GetPath(std::vector<Point>& path) const {
    path.clear();
    if (history.empty()) return;
    // The head is where the object is now, since the newest recorded point can lag behind by
    // almost `step`.
    path.push_back({GetTransform().Position(), 0});
    for (size_t i = history.size(); i-- > 0;) {
        const float along = static_cast<float>(now - history[i].time) / seconds;
        if (along <= 1) {
            path.push_back({history[i].position, along});
            continue;
        }
        if (i + 1 < history.size()) {  // the trail ends between two points
            // If the points are 0.3 and 0.5 seconds old and 0.4 remain visible, `along` is 0.75
            // and 1.25, so the tail lies halfway between them.
            const Point newer = path.back();
            path.push_back({Lerp(newer.position, history[i].position, InverseLerp(newer.along, along, 1)), 1});
        }
        break;
    }
}

}  // namespace Engine
