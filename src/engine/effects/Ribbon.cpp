#include "engine/effects/Ribbon.h"

#include "engine/base/Time.h"
#include "engine/render/Camera.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {

Bounds Ribbon::Bounds() const {
    GetWay(way);
    if (way.empty()) return {GetTransform().Position(), Vector3(0)};
    Engine::Bounds bounds{way.front().position, Vector3(0)};
    for (const Point& point : way) bounds.Encapsulate(point.position);
    bounds.extents += Vector3(width * 0.5f);
    return bounds;
}

void Ribbon::Draw(DrawList& list) {
    GetWay(way);
    if (way.size() < 2 || !SharedMaterial()) return;
    if (!band) band = std::make_shared<Mesh>();
    band->vertices.clear();
    band->indices.clear();
    const Vector3 eye = list.Camera().GetTransform().Position();
    Vector3 side(0);
    for (size_t i = 0; i < way.size(); ++i) {
        const Vector3 ahead = way[i == 0 ? 0 : i - 1].position - way[std::min(i + 1, way.size() - 1)].position;
        const Vector3 across = glm::cross(ahead, eye - way[i].position);
        if (glm::dot(across, across) > 1e-10f) side = Normalized(across);  // else it goes on as before
        const float half = 0.5f * width * (widthAlong.keys.empty() ? 1 : widthAlong.Evaluate(way[i].along));
        const Color32 color(colorAlong.keys.empty() ? White : colorAlong.Evaluate(way[i].along));
        const Vector3 facing = Normalized(eye - way[i].position);
        band->vertices.push_back({way[i].position - side * half, facing, {0, 0.5f}, color});
        band->vertices.push_back({way[i].position + side * half, facing, {1, 0.5f}, color});
        if (i == 0) continue;
        const auto at = static_cast<uint32_t>(i * 2);
        for (const uint32_t corner : {at - 2, at - 1, at + 1, at - 2, at + 1, at}) band->indices.push_back(corner);
    }
    band->Touch();

    DrawList::Item item;
    item.mesh = band.get();
    item.subMesh = -1;
    item.material = SharedMaterial();
    item.matrix = Matrix4(1);
    item.sortingLayer = sortingLayer;
    item.sortingOrder = sortingOrder;
    item.castsShadow = false;
    item.receivesShadow = receivesShadows;
    list.Add(item);
}

void LineRenderer::GetWay(std::vector<Point>& way) const {
    way.clear();
    const float last = std::max(static_cast<float>(points.size()) - 1, 1.0f);
    for (const Vector3& point : points)
        way.push_back({inWorld ? point : GetTransform().TransformPoint(point), static_cast<float>(way.size()) / last});
}

struct Trails {
    static std::vector<TrailRenderer*>& Running() {
        static auto* running = new std::vector<TrailRenderer*>();
        return *running;
    }
    static void Run() {
        for (TrailRenderer* trail : Running()) trail->Follow(Time::Delta());
    }
};

static const FrameLoop::Part trails{FramePhase::Effects, &Trails::Run};

void TrailRenderer::OnEnable() {
    Clear();
    Trails::Running().push_back(this);
}

void TrailRenderer::OnDisable() { std::erase(Trails::Running(), this); }

void TrailRenderer::Clear() {
    marks.clear();
    now = 0;
}

void TrailRenderer::Follow(float delta) {
    now += delta;
    const size_t gone = static_cast<size_t>(
        std::find_if(marks.begin(), marks.end(), [&](const Mark& mark) { return now - mark.time < seconds; }) - marks.begin());
    // One that is too old stays, so that the tail shrinks smoothly instead of by whole steps.
    if (gone > 1) marks.erase(marks.begin(), marks.begin() + static_cast<std::ptrdiff_t>(gone - 1));
    const Vector3 here = GetTransform().Position();
    if (marks.empty() || glm::distance(marks.back().position, here) >= step) marks.push_back({here, now});
}

void TrailRenderer::GetWay(std::vector<Point>& way) const {
    way.clear();
    if (marks.empty()) return;
    way.push_back({GetTransform().Position(), 0});
    const float end = now - seconds;
    for (size_t i = marks.size(); i-- > 0;) {
        const float along = (now - marks[i].time) / seconds;
        if (along <= 1) {
            way.push_back({marks[i].position, along});
            continue;
        }
        if (i + 1 < marks.size()) {  // the tail lies between two marks
            const Mark &old = marks[i], &young = marks[i + 1];
            way.push_back({Lerp(old.position, young.position, InverseLerp(old.time, young.time, end)), 1});
        }
        break;
    }
}

}  // namespace Engine
