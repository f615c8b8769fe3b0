/*
 * Makes the camera follow a finger and glide on after release. Touch events only set a flag;
 * OnUpdate does the work once per frame, calling Drag, which also measures the speed, or Glide,
 * which uses up that speed. The result is clamped to the scroll zone, so Initialize must have
 * supplied the zone before the first update.
 */
#include "meta/CameraScrollController.h"

#include <cmath>

#include "engine/base/Time.h"
#include "meta/ScrollZone.h"
#include "meta/ViewportTouch.h"

namespace Modules::Meta {

void CameraScrollController::OnWake() {
    park = &IPark::Of(*this);
    ListenToTouches();  // even while disabled, in order to know whether a finger is already down
}

void CameraScrollController::ListenToTouches() {
    Listen(park->Events().TouchBegan, this, [this] { isTouchingNow = true; });
    Listen(park->Events().TouchEnded, this, [this] { isTouchingNow = false; });
}

void CameraScrollController::OnEnable() {
    // A finger that is still down counts as a new touch, so the view doesn't jump by the distance
    // moved while disabled.
    isUnderTouch = false;
    viewportVelocity = {0, 0};
}

void CameraScrollController::OnUpdate() {
    Vector2 move{0, 0};
    if (isTouchingNow) move = Drag(ViewportTouch(park->ParkCamera()));
    else if (isUnderTouch) isUnderTouch = false;  // it continues to glide in the next frame
    else move = Glide();
    Transform& root = park->CameraRoot();
    root.SetPosition(scrollZone->ClampInside(root.Position() + WorldMove(move)));
}

Vector2 CameraScrollController::Drag(const Vector2& touch) {
    // Samples at 0, 0.02, 0.04, 0.06 and 0.08 leave 0.02 as the oldest: dropping it too would
    // shorten the span to 0.04.
    static constexpr float SampledTime = 0.05f;
    if (!isUnderTouch) samples.clear();
    const Vector2 move = isUnderTouch ? touch - samples.back().position : Vector2(0, 0);
    isUnderTouch = true;
    samples.push_back({Time::UnscaledNow(), touch});
    // Measured over several frames, since a mouse may report its position less often than once per frame.
    while (samples.size() > 2 && samples.back().time - samples[1].time >= SampledTime) samples.erase(samples.begin());
    viewportVelocity = DragVelocity();
    return move;
}

Vector2 CameraScrollController::DragVelocity() const {
    const float time = samples.back().time - samples.front().time;
    return time > 0 ? (samples.back().position - samples.front().position) / time : Vector2(0, 0);
}

Vector2 CameraScrollController::Glide() {
    const ScrollData& data = park->Scrolling();
    const float seconds = Time::UnscaledDelta();
    // The power makes the decay independent of the frame rate: with an inertia of 0.25, half the
    // speed is left after 0.5 s.
    viewportVelocity *= std::pow(data.Inertia(), seconds);
    if (glm::length(viewportVelocity) <= data.InertiaStopSpeed()) viewportVelocity = {0, 0};
    return viewportVelocity * seconds;
}

Vector3 CameraScrollController::WorldMove(const Vector2& viewportMove) const {
    const float width = park->Scrolling().WidthSensitivity();
    // The camera moves against the finger. At aspect 2 and width 20, (0.1, 0.1) gives (-2, 0, -1),
    // as the view is half as high as wide.
    return {-viewportMove.x * width, 0, -viewportMove.y / park->ParkCamera().Aspect() * width};
}

}  // namespace Modules::Meta
