/*
 * Swings an arrow back and forth across a bar of zones and keeps the aim zone under it up to date.
 * OnWake rates each zone by its distance from the level's correct curve. Restart then shows the
 * bar and starts the swing, and Stop freezes the aim and hides the bar.
 */
#include "game/shooting/CannonAngle.h"

#include <algorithm>

#include "engine/tween/Tweens.h"
#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/levels/ILevelData.h"
#include "game/levels/LevelController.h"
#include "game/levels/LevelService.h"
#include "game/shooting/ShootingGalleryData.h"

namespace Mirovane {

void CannonAngle::OnWake() {
    // OnAngleUpdate needs the limits in descending order, and a zone's place in it must match the
    // index of its curve.
    std::ranges::sort(aimZoneRotateLimits, std::greater(), &CannonAngleBarAimZoneDef::rotateAngleMax);
    const auto& levelInfo = ServicesHub::Instance().LevelService().ActiveLevel()->LevelInfo();
    const auto* curves = dynamic_cast<Data::IShotCurvesProvider*>(levelInfo.LevelData());
    if (!curves) throw InvalidCastError("The angle bar needs a level with shot curves");

    const std::vector<Color>& colors = Data::DataHub::Instance().ShootingGallery()->AngleBarColors();
    const int correctIndex = curves->ShotCurveCorrectIndex();
    for (int i = 0; i < static_cast<int>(aimZoneRotateLimits.size()); ++i) {
        // The farther from the correct zone, the worse.
        const int distance = std::abs(correctIndex - i);
        // With a correct index of 2, zones 0 to 4 get the values 3, 2, 1, 2, 3, unless Last caps
        // them. The colour uses the uncapped distance, so each distance needs its own colour.
        aimZones.push_back(static_cast<Mirovane::AimZone>(std::min(distance + 1, static_cast<int>(Mirovane::AimZone::Last))));
        aimZoneRotateLimits[static_cast<size_t>(i)].zoneImage->color = colors.at(static_cast<size_t>(distance));
    }
    GetTransform().SetLocalScale(0);
}

void CannonAngle::Restart() {
    // Ends a hiding tween or an earlier swing, which would work against the new ones.
    Tweens::Kill(this);
    Tweens::Scale(this, 1, 0.3f).SetEase(Ease::OutBack).SetId(this);
    angle = -MaxAngleAbs;
    OnAngleUpdate();  // so that an immediate tap has a valid aim
    MoveToAngle(MaxAngleAbs);
}

// Each completed swing starts the opposite one, so this goes on until the tweens are killed.
void CannonAngle::MoveToAngle(float targetAngle) {
    Tweens::To(this, &CannonAngle::angle, targetAngle, 0.8f)
        .SetId(this)
        .OnUpdate(this, &CannonAngle::OnAngleUpdate)
        .OnComplete(this, [this, targetAngle] { MoveToAngle(-targetAngle); });
}

// Leaves angle and aimZone as they are, so the aim can still be read while the bar shrinks.
void CannonAngle::Stop() {
    Tweens::Kill(this);
    Tweens::Scale(this, 0, 0.3f).SetEase(Ease::InBack).SetId(this);
}

void CannonAngle::OnAngleUpdate() {
    if (aimZones.empty()) throw InvalidOperationError("The angle bar has no zones");
    const float rotation = Lerp(rotateAngleMin, aimZoneRotateLimits.back().rotateAngleMax, GetLeftToRightRatio());
    arrowRotateAnchor->SetLocalRotation(AngleAxis(rotation, Forward));
    // Everything below the last limit belongs to the last zone.
    size_t index = 0;
    while (index + 1 < aimZones.size() && aimZoneRotateLimits[index].rotateAngleMax > rotation) ++index;
    // With limits of 40, 10 and -20, a rotation of 20 passes 40 and stops at 10, which gives index
    // 1.
    aimZone = aimZones.at(index);
}

}  // namespace Mirovane
