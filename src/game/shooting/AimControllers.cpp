/*
 * Turns the cannon while the player aims, and settles its direction before the shot. The factory
 * picks a component by level type; some of them follow the power or angle bar every frame, while
 * others only act in FinishAim. FinishAim fixes the final direction from the bar's value and calls
 * back, either at once or after a turning tween. Such tweens carry the controller as their id, so
 * that OnDestroy can stop them. LookRotationUtils splits a direction between two transforms: yaw
 * on one root, pitch on the other.
 */
#include "game/shooting/AimControllers.h"

#include "engine/base/Time.h"
#include "engine/tween/Tweens.h"
#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/boss/BossModeController.h"
#include "game/boss/BossTargetAimZones.h"
#include "game/levels/LevelController.h"
#include "game/levels/LevelService.h"
#include "game/levels/MortarLevelAssetData.h"
#include "game/shooting/CurveShotPhysics.h"
#include "game/shooting/ShootingGalleryController.h"
#include "game/shooting/ShootingGalleryData.h"
#include "game/shooting/Spline.h"

namespace Mirovane {

static LevelController& ActiveLevel() { return *ServicesHub::Instance().LevelService().ActiveLevel(); }
static LevelAnchors& ActiveAnchors() { return *LevelControllerExtension::GetAnchors(ActiveLevel()); }

IAimController* CannonAimFactory::Create(Transform& parent, const LevelController& level, IShotPhysics& shotPhysics) {
    switch (level.LevelInfo().LevelData()->LevelType()) {
        case LevelType::Boss:
            return parent.Owner().AddComponent<BossAimController>();
        case LevelType::Mortar:
            return parent.Owner().AddComponent<MortarAimController>();
        case LevelType::ShotCurves: {
            auto* controller = parent.Owner().AddComponent<ShotCurveAimController>();
            // Initialize uses lookRotationUtils, which OnWake sets, so OnWake must have run by the
            // time AddComponent returns.
            controller->Initialize(dynamic_cast<CurveShotPhysics*>(&shotPhysics));
            return controller;
        }
        default:
            return parent.Owner().AddComponent<DefaultAimController>();
    }
}

// Measured from the pitch root, so the angles are those of a line from the barrel's pivot to the
// target.
Vector3 LookRotationUtils::GetLookRotationEulers(const Vector3& lookTarget) const {
    return EulerAngles(LookRotation(lookTarget - levelAnchors->CannonRotatePitchRoot()->Position()));
}

// The yaw is a world rotation about y, the pitch a local one about z with its sign reversed. Join
// lets both turns run together, so the whole takes 0.3 seconds rather than 0.6.
TweenSequence LookRotationUtils::CreateLookRotateSequence(const Vector3& lookTarget) const {
    const Vector3 eulers = GetLookRotationEulers(lookTarget);
    TweenSequence sequence = Tweens::Sequence();
    Transform* yawRoot = levelAnchors->CannonRotateYawRoot();
    // DeltaAngle compares around the circle: a yaw of 360 and one of 0 differ by 0, so no full
    // turn is made.
    if (!Approximately(DeltaAngle(yawRoot->EulerAngles().y, eulers.y), 0))
        sequence.Append(Tweens::Rotate(yawRoot, Vector3(0, eulers.y, 0), 0.3f));
    if (eulers.x != 0) sequence.Join(Tweens::RotateLocal(levelAnchors->CannonRotatePitchRoot(), Vector3(0, 0, -eulers.x), 0.3f));
    return sequence;
}

// Sets at once the pose that the sequence would reach. A pitch of 350 about -Forward is -350 about
// z, which is the same pose as +10.
void LookRotationUtils::RotateWithLookRotationEulers(const Vector3& eulers) const {
    levelAnchors->CannonRotateYawRoot()->SetRotation(AngleAxis(eulers.y, Up));
    levelAnchors->CannonRotatePitchRoot()->SetLocalRotation(AngleAxis(eulers.x, -Forward));
}

// The power selects the zone, and the launching sector's angle selects the place within it. The
// boss is expected as the target with id 0.
void BossAimController::FinishAim(const Action& onFinish) {
    const LevelController& level = ActiveLevel();
    const ShootingGalleryController& gallery = *level.ShootingGalleryController();
    const auto* aimZones = gallery.TargetsInfo()->GetTargetById(0)->GetComponentInChildren<BossTargetAimZones>();
    const AimZone zone = Data::DataHub::Instance().ShootingGallery()->GetAimZoneByPower(gallery.CannonPower()->Power());
    const Vector3 point = aimZones->GetPoint(zone, level.BossModeController()->GetLaunchingShootingSectorAngleDeg());
    LookRotationUtils(ActiveAnchors()).CreateLookRotateSequence(point).SetId(this).Then(onFinish);
}

// Stops a turn that is still running, so that it can't call back for a destroyed controller.
void BossAimController::OnDestroy() { Tweens::Kill(this); }

void MortarAimController::OnWake() {
    levelService = &ServicesHub::Instance().LevelService();
    root = ActiveAnchors().CannonRotatePitchRoot();
    levelData = dynamic_cast<Data::MortarLevelAssetData*>(ActiveLevel().LevelInfo().LevelData());
}

void MortarAimController::OnUpdate() {
    const LevelController* level = levelService->ActiveLevel();
    // After FinishAim the barrel must keep its final angle, and without a power bar there is
    // nothing to follow yet.
    if (isFinished || !level || !level->ShootingGalleryController()->CannonPower()) return;
    const float power = level->ShootingGalleryController()->CannonPower()->Power();
    const auto& rotations = levelData->MortarAimToRotation();
    // Grows from 0 to 1 within 0.2 seconds: a frame of 0.02 seconds adds 0.1.
    raised = std::min(raised + Time::Delta() / 0.2f, 1.0f);
    // No power gives the Yellow3 angle and full power the Green one, scaled by the share raised so
    // far. At full power and a share of 0.5 the barrel is at half the Green angle.
    RotateZ(raised * Lerp(rotations.at(AimZone::Yellow3), rotations.at(AimZone::Green), power));
}

void MortarAimController::RotateZ(float angle) {
    const Vector3 eulers = root->EulerAngles();
    root->SetEulerAngles({eulers.x, eulers.y, angle});
}

// Snaps to the fixed rotation of the reached zone, where OnUpdate shows a blend between two of
// them. Calls back before it returns, as no tween is involved.
void MortarAimController::FinishAim(const Action& onFinish) {
    // Use the latest value, which the player has seen.
    const float power = levelService->ActiveLevel()->ShootingGalleryController()->CannonPower()->Power();
    RotateZ(levelData->MortarAimToRotation().at(Data::DataHub::Instance().ShootingGallery()->GetAimZoneByPower(power)));
    isFinished = true;
    onFinish.Call();
}

void ShotCurveAimController::OnWake() {
    levelService = &ServicesHub::Instance().LevelService();
    lookRotationUtils.emplace(ActiveAnchors());
}

// Looks up the two outermost directions once, because each lookup instantiates a curve; OnUpdate
// then only blends between them. The paths must run from left to right, and there must be at least
// one.
void ShotCurveAimController::Initialize(CurveShotPhysics* shot) {
    shotPhysics = shot;
    const std::vector<std::string> paths = GetShotCurvePaths(ActiveLevel());
    leftRotationEulers = lookRotationUtils->GetLookRotationEulers(GetCurveEntryLookTarget(ActiveAnchors(), paths.front()));
    rightRotationEulers = lookRotationUtils->GetLookRotationEulers(GetCurveEntryLookTarget(ActiveAnchors(), paths.back()));
}

std::vector<std::string> ShotCurveAimController::GetShotCurvePaths(const LevelController& level) {
    const auto* curves = dynamic_cast<Data::IShotCurvesProvider*>(level.LevelInfo().LevelData());
    if (!curves) throw InvalidCastError("The level has no shot curves");
    return curves->ShotCurvePaths();
}

// The start of a curve is only known from an instance, so one is created under the root where
// shots start, read, and destroyed again.
Vector3 ShotCurveAimController::GetCurveEntryLookTarget(LevelAnchors& anchors, const std::string& curvePath) {
    Spline* curve = ServicesHub::Instance().AssetServices().Level().InstantiateShotCurve(curvePath, anchors.StartCannonPhysicsRoot());
    const Vector3 entry = curve->GetPoint(0);
    Destroy(&curve->Owner());
    return entry;
}

// Divides the ratio's range evenly among the paths. With 3 paths, 0.5 gives 1.5 and so index 1,
// while 1.0 gives 3 and is capped to 2. An empty list throws, as its index of -1 becomes a huge
// one. The result refers into the given list, which must outlive it.
const std::string& ShotCurveAimController::GetCurvePath(const std::vector<std::string>& paths, float leftToRightRatio) {
    const int count = static_cast<int>(paths.size());
    return paths.at(static_cast<size_t>(std::min(static_cast<int>(static_cast<float>(count) * leftToRightRatio), count - 1)));
}

void ShotCurveAimController::OnUpdate() {
    const LevelController* level = levelService->ActiveLevel();
    if (isFinishing || !level || !level->ShootingGalleryController()->CannonAngle()) return;
    turned = std::min(turned + Time::Delta() / 0.3f, 1.0f);
    // Starts in the middle and approaches the bar's value as the turn proceeds: with the bar at 0
    // and turned at 0.5, the ratio is 0.25.
    const float ratio = Lerp(0.5f, level->ShootingGalleryController()->CannonAngle()->GetLeftToRightRatio(), turned);
    // Angles just above 0 and just below 360 are close to each other.
    const float pitch = LerpAngle(leftRotationEulers.x, rightRotationEulers.x, ratio);
    // The pitch also grows from 0 with turned, while the yaw needs no such factor because its
    // ratio already starts in the middle.
    lookRotationUtils->RotateWithLookRotationEulers(
        {LerpAngle(0, pitch, turned), LerpAngle(leftRotationEulers.y, rightRotationEulers.y, ratio), 0});
}

void ShotCurveAimController::FinishAim(const Action& onFinish) {
    // Stops OnUpdate, which would otherwise overwrite the tween's rotation every frame.
    isFinishing = true;
    const LevelController& level = ActiveLevel();
    // Kept in a local variable because path refers into it.
    const std::vector<std::string> paths = GetShotCurvePaths(level);
    const std::string& path = GetCurvePath(paths, level.ShootingGalleryController()->CannonAngle()->GetLeftToRightRatio());
    // Set before the turn begins, so that the curve is known by the time onFinish is called.
    shotPhysics->SetCurvePath(path);
    lookRotationUtils->CreateLookRotateSequence(GetCurveEntryLookTarget(ActiveAnchors(), path)).SetId(this).Then(onFinish);
}

void ShotCurveAimController::OnDestroy() { Tweens::Kill(this); }

}  // namespace Mirovane
