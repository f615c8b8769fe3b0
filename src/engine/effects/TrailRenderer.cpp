#include "engine/effects/TrailRenderer.h"

#include "engine/base/Time.h"

namespace Engine {

static std::vector<TrailRenderer*>& Running() {
    static auto* running = new std::vector<TrailRenderer*>();
    return *running;
}

void TrailRenderer::RunAll() {
    for (TrailRenderer* trail : Running()) trail->Follow(Time::Delta());
}

void TrailRenderer::OnEnable() {
    Clear();
    Running().push_back(this);
}

void TrailRenderer::OnDisable() { std::erase(Running(), this); }

void TrailRenderer::Clear() {
    marks.clear();
    now = 0;
}

void TrailRenderer::Follow(float delta) {
    now += delta;
    const size_t gone = static_cast<size_t>(
        std::find_if(marks.begin(), marks.end(), [&](const Mark& mark) { return now - mark.time < seconds; }) - marks.begin());
    // Keep one expired point, so that the tail shrinks smoothly instead of in steps.
    if (gone > 1) marks.erase(marks.begin(), marks.begin() + static_cast<std::ptrdiff_t>(gone - 1));
    const Vector3 here = GetTransform().Position();
    if (marks.empty() || glm::distance(marks.back().position, here) >= step) marks.push_back({here, now});
}

void TrailRenderer::GetPath(std::vector<Point>& path) const {
    path.clear();
    if (marks.empty()) return;
    path.push_back({GetTransform().Position(), 0});
    const float end = now - seconds;
    for (size_t i = marks.size(); i-- > 0;) {
        const float along = (now - marks[i].time) / seconds;
        if (along <= 1) {
            path.push_back({marks[i].position, along});
            continue;
        }
        if (i + 1 < marks.size()) {  // the tail is between two points
            const Mark &old = marks[i], &young = marks[i + 1];
            path.push_back({Lerp(old.position, young.position, InverseLerp(old.time, young.time, end)), 1});
        }
        break;
    }
}

}  // namespace Engine
