/*
 * Applies the fair's light while enabled and fits the fog to the camera's position. OnWake
 * collects a fog range for each close-up anchor; camera events look up their target among these,
 * and MoveFog sets or blends the range. Each Push on enabling has its Pop on disabling.
 */
#include "game/fair/FunFairLight.h"

#include "engine/render/Environment.h"
#include "engine/tween/Tweens.h"
#include "game/base/Daylight.h"
#include "game/base/GameEventService.h"
#include "game/base/TrophyTypeExtension.h"
#include "game/fair/TrophyRoots.h"
#include "meta/IPark.h"
#include "meta/ItemGroup.h"

namespace Mirovane {

using Modules::Meta::CameraAnchorInfo;
using Modules::Meta::ParkEvents;

void FunFairLight::OnWake() {
    // Scales both fog distances with the camera's height: if itemCameraHeight is 2 and the anchor
    // is at 4, a range of 3 to 8 becomes 6 to 16. itemCameraHeight must not be 0.
    for (const auto* group : GetComponentsInChildren<Modules::Meta::ItemGroup>(true))
        closeUps.push_back({group->CameraAnchor(), itemFogRange * (group->CameraAnchor()->LocalPosition().y / itemCameraHeight)});
    if (const auto* trophies = GetComponentInChildren<Trophies::TrophyRoots>(true))
        for (const TrophyType type : TrophyTypeExtension::AllTypesExceptNone())
            closeUps.push_back({trophies->GetCameraAnchor(type), trophyFogRange});
}

void FunFairLight::OnEnable() {
    Environment environment = Environment::Of(sky, horizon, floor);
    environment.ambientStrength = ambientStrength;
    environment.fogColor = fogColor;
    environment.fogStart = fogRange.x;
    environment.fogEnd = fogRange.y;
    Daylight::Push(*this, {environment, sun, sunStrength});
    ParkEvents& events = Modules::Meta::IPark::Of(*this).Events();
    Listen(events.CameraMovedImmediately, this, [this](const CameraAnchorInfo& anchor) { MoveFog(FogRangeAt(anchor.position), 0); });
    Listen(events.CameraMoveStarted, this,
           [this](const ParkEvents::CameraMoveStartInfo& info) { MoveFog(FogRangeAt(info.target.position), 1); });
}

void FunFairLight::OnDisable() {
    // Comes before Pop, or a running blend would go on writing to whatever environment is current
    // afterwards.
    Tweens::Kill(this);
    Daylight::Pop(*this);
}

Vector2 FunFairLight::FogRangeAt(const Vector3& cameraPosition) const {
    // The tolerance absorbs rounding in the positions. A camera that is at no anchor gets the
    // general range.
    for (const CloseUp& closeUp : closeUps)
        if (glm::distance(closeUp.anchor->Position(), cameraPosition) < 0.01f) return closeUp.fogRange;
    return fogRange;
}

void FunFairLight::MoveFog(const Vector2& to, float duration) {
    Tweens::Kill(this);
    const auto set = [](const Vector2& value) {
        Environment::Current().fogStart = value.x;
        Environment::Current().fogEnd = value.y;
    };
    if (duration <= 0) return set(to);
    // Starts from the current fog, not from the last target, so an interrupted blend goes on
    // without a jump. The id is what Kill finds it by.
    Tweens::Value(this, Vector2(Environment::Current().fogStart, Environment::Current().fogEnd), to, duration, set).SetId(this);
}

}  // namespace Mirovane
