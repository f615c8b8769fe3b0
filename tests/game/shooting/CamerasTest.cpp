/*
 * Checks the camera's shakes, its travel between grinder, demo and cannon, and its pursuit of a
 * shot, as well as the sun's rotation and the extra camera for late geometry. Movements act on
 * root and shakes on the camera below it, so poses are read from root and shakes from the camera's
 * local position. Most tests raise an event on the hub, run some time and compare the pose
 * reached.
 */
#include "engine/tween/Tweens.h"
#include "game/DataHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/base/MetaEvents.h"
#include "game/base/PrefsService.h"
#include "game/camera/CameraData.h"
#include "game/camera/LateGeometryRenderer.h"
#include "game/camera/Utils.h"
#include "game/grinding/GrindingCameraController.h"
#include "game/gui/ScreensTest.h"
#include "game/levels/LightRotator.h"
#include "game/shooting/CameraCombinedFollowDistantly.h"
#include "game/shooting/CameraMortar.h"
#include "game/shooting/CameraStayCannon.h"
#include "game/ua/UaService.h"

class CamerasTest : public ScreensTest {
protected:
    // Runs after the members below are initialised, and gives the camera a frame to take its first
    // place.
    CamerasTest() { RunFrames(1); }

    // The order of these members matters: shakes is made from camera, and root comes from shakes.
    Camera& camera = *GameManager::Instance()->GameCamera();
    CameraShakesContainer& shakes = *CameraExtension::GetOrAddShakesContainer(camera);
    Transform& root = *shakes.ShakesRoot();
    GrindEvents& grind = hub.GameEventService().GrindEvents();
    CameraImpl& ua = static_cast<UaServiceImpl&>(hub.UaService()).Camera();

    /// The camera's largest offset during that time.
    float LargestShake(double seconds) {
        float largest = 0;
        // Looks at every frame, about six for 0.1 s, because a shake passes through its centre and
        // a single reading could miss it.
        for (double t = 0; t < seconds; t += 1.0 / 60) {
            RunFrames(1);
            largest = std::max(largest, glm::length(camera.GetTransform().LocalPosition()));
        }
        return largest;
    }
    // Compares rotations and not angles, so different angles for the same direction are equal.
    // Positions may differ by 0.01 and rotations by 0.1 degrees.
    static void ExpectAt(const Transform& actual, const Vector3& position, const Vector3& angles, const char* description) {
        EXPECT_LT(glm::distance(actual.Position(), position), 0.01f) << description;
        EXPECT_LT(Angle(actual.Rotation(), Euler(angles)), 0.1f) << description;
    }
};

TEST_F(CamerasTest, ShakesReturnCameraToItsPlace) {
    root.SetPosition({1, 2, 3});
    shakes.Shake(0.3f, Vector3(0.5f), 10, 90);
    EXPECT_GT(LargestShake(0.1), 0.05f);
    shakes.Punch(0.3f, {0, 0, 1}, 1, 1);
    // Starting a punch ends the running shake and puts the camera back at once, before the next
    // frame.
    EXPECT_EQ(camera.GetTransform().LocalPosition(), Vector3(0));
    EXPECT_GT(LargestShake(0.2), 0.5f);
    Tweens::Move(root, {5, 0, 0}, 0.2f);
    Run(0.4);
    // The shake has ended during the move and must leave no remainder, so the camera is exactly
    // where root is.
    EXPECT_EQ(camera.GetTransform().Position(), Vector3(5, 0, 0));

    // Endless shakes ignore the setting, and override other shakes.
    ua.SetShakeEnabled(false);
    // With the setting off, an ordinary shake doesn't move the camera at all.
    shakes.Shake(0.3f, Vector3(0.5f), 10, 90);
    EXPECT_EQ(LargestShake(0.1), 0);
    shakes.BeginInfiniteShake(0.2f, Vector3(0.1f), 20, 90);
    // Switched on again before the punch, so that the endless shake and not the setting is what
    // holds the punch back.
    ua.SetShakeEnabled(true);
    shakes.Punch(0.3f, {0, 0, 9}, 1, 1);
    EXPECT_GT(LargestShake(3), 0.01f);
    EXPECT_LT(LargestShake(1), 0.2f);
    shakes.EndInfiniteShake();
    EXPECT_EQ(LargestShake(0.2), 0);

    // Ending an endless shake that isn't running doesn't affect others.
    shakes.Shake(0.3f, Vector3(0.5f), 10, 90);
    // Lets the shake get going, so there is something that the unmatched end could stop by
    // mistake.
    RunFrames(3);
    shakes.EndInfiniteShake();
    EXPECT_GT(LargestShake(0.1), 0);
    shakes.StopAll();
    EXPECT_EQ(LargestShake(0.2), 0);
}

TEST_F(CamerasTest, MovesFromGrinderToCannon) {
    const Vector3 idle(0, 9.2f, 17.2f), cut(0, 6.7f, 20.9f), down(50, 0, 0);
    ExpectAt(root, idle, down, "initially");
    grind.MoveGrindableToGrinder(true, 0.2f);
    Run(0.1);
    // Halfway through the move the camera must be well away from both ends, which are about 4.5
    // apart, so it can't simply jump.
    EXPECT_GT(glm::distance(root.Position(), idle), 0.5f);
    EXPECT_GT(glm::distance(root.Position(), cut), 0.5f);
    Run(0.2);
    ExpectAt(root, cut, down, "near the cut");
    // With this control mode the same event leads to a higher and steeper view.
    static_cast<UaServiceImpl&>(hub.UaService()).Input().SetControlMode(ControlMode::InvisibleStick);
    grind.MoveGrindableToGrinder(true, 0.2f);
    Run(0.3);
    ExpectAt(root, {0, 8.9f, 21.5f}, {65, 0, 0}, "above an object that can be raised towards the camera");

    // The offset stays set, so the last check of this test expects it too.
    ua.grinderMoveOffsetCombo.Set(true, {1, 0, 0});
    grind.MoveGrindableToGrinder(false, 0.2f);
    Run(0.3);
    ExpectAt(root, idle + Vector3(1, 0, 0), down, "with the offset from the recording menu");
    grind.MoveGrindableToDemo(0.2f, Ease::InOutSine);
    // Raised while the camera is on its way to the demo. The shorter move to the grinder must not
    // take over.
    grind.MoveGrindableToGrinder(true, 0.1f);
    Run(0.3);
    ExpectAt(root, {0, 4, 7.5f}, {5, 0, 0}, "the demo is not disturbed");

    // The way to the cannon has two stages: a view from the side, checked after 0.6 s, then one
    // from behind, checked after 1.4 s.
    grind.BeginMovingGrindableToCannon(0.4f, Ease::OutQuad);
    Run(0.6);
    ExpectAt(root, {5.9f, 5.6f, 9}, {15, 221, 0}, "beside the cannon");
    Run(0.8);
    ExpectAt(root, {0, 8, 8.5f}, {19, 180, 0}, "behind the cannon");
    grind.CreateGrindable();
    Run(1.1);
    ExpectAt(root, idle + Vector3(1, 0, 0), down, "at the grinder for the next object");
}

TEST_F(CamerasTest, FliesStraightToCannonForLaterShotsAtBoss) {
    hub.LevelService().DisposeActiveLevel();
    // Set between disposing the old level and creating the new one, which reads it.
    hub.PrefsService().SetInt(Hc::PrefsKeys::CurrentLevel, 10);
    hub.LevelService().CreateLevel();
    RunFrames(1);
    // Read from the level's own anchor, as the place depends on the level.
    const Vector3 cannon = LevelControllerExtension::GetAnchors(*hub.LevelService().ActiveLevel())->CameraBeforeShot()->Position();
    const auto remaining = [&] { return glm::distance(root.Position(), cannon); };
    const float total = remaining();
    grind.BeginMovingGrindableToCannon(0.4f, Ease::Linear);
    Run(0.25);
    // A detour past the side view would not be this near after 0.25 s, nor arrive within 0.5 s.
    EXPECT_LT(remaining(), total * 0.6f);
    Run(0.25);
    EXPECT_LT(remaining(), 0.01f);
}

TEST_F(CamerasTest, ShakesWhileGrinderCuts) {
    const int delay = Data::DataHub::Instance().Camera()->GrindingShake().StopFramesDelay();
    // One burst has just three slices, the other goes on ten frames longer than the delay.
    for (const int slices : {3, delay + 10}) {
        for (int frame = 0; frame < std::max(slices, delay); ++frame) {
            if (frame < slices) grind.MakeGrindSlice({});
            RunFrames(1);
            // The first slice only starts the shake, so the camera is off its place from the
            // second frame on. The shake lasts until both the slices and the delay are over: with
            // a delay of 5 frames, 3 slices would shake until the fifth frame and 15 slices until
            // the fifteenth.
            EXPECT_EQ(camera.GetTransform().LocalPosition() != Vector3(0), frame > 0) << slices << ": " << frame;
        }
        RunFrames(1);
        EXPECT_EQ(LargestShake(0.2), 0) << slices;
    }
    grind.MakeGrindSlice({});
    RunFrames(3);
    hub.LevelService().DisposeActiveLevel();
    RunFrames(1);
    EXPECT_EQ(LargestShake(0.2), 0) << "shakes end with their level";
}

/// Follows a straight shot with each camera movement of the built-in levels.
TEST_F(CamerasTest, EveryMovementKeepsShotInView) {
    const Vector3 muzzle(0, 1.6f, -1.6f);
    Transform& shot = SceneObject::Create("Shot")->GetTransform();
    Transform& before = SceneObject::Create("Before")->GetTransform();
    before.SetPositionAndRotation({0, 8, 8.5f}, Euler(19, 180, 0));
    shot.SetPositionAndRotation(muzzle, Euler(0, 180, 0));
    // The camera's pose as seen from the shot, taken while the shot is still at the muzzle. Each
    // movement starts from this relation, so it must be computed before the shot moves.
    const Matrix4 reference = shot.WorldToLocal() * before.LocalToWorld();
    const Data::CameraData& data = *Data::DataHub::Instance().Camera();
    Screen::SetSize(540, 960);
    hub.GameEventService().ShootEvents().FinishAim({.AimZone = AimZone::Green});  // strong enough to reach the last target

    for (const ShootingGalleryCameraMode mode : EnumValues<ShootingGalleryCameraMode>(EnumOrder::DeclaredDistinct)) {
        if (mode == ShootingGalleryCameraMode::None || mode == ShootingGalleryCameraMode::StayNearCannon ||
            mode == ShootingGalleryCameraMode::Mortar)
            continue;
        // Runs each movement at 60 and at 20 frames per second, as following must not depend on
        // the frame length.
        for (const double frame : {1.0 / 60, 1.0 / 20}) {
            // The previous round has left both the shot and the camera far down the range.
            shot.SetPosition(muzzle);
            root.SetPositionAndRotation(before.Position(), before.Rotation());
            auto* motion = root.Owner().AddComponent<CameraCombinedFollowDistantly>();
            // Combined modes have a list of configurations; a simple mode is wrapped into a list
            // of one.
            motion->Initialize(reference, ShootingGalleryCameraModeExtension::IsCombined(mode)
                                              ? data.GetFollowDistantlyCombinedConfig(mode)
                                              : std::vector{data.GetFollowDistantlyConfig(mode)});
            motion->SetTarget(&shot);
            const auto expectVisible = [&](double time) {
                const Vector3 seen = camera.WorldToScreen(shot.TransformPoint({0, 0, -0.6f}));
                // On a screen of 540 x 960 this leaves out 5% at the left and right, and keeps the
                // height between 5% and 90%. A failed assertion only leaves this lambda, so later
                // frames are still checked.
                ASSERT_TRUE(seen.z > 2 && seen.x > 27 && seen.x < 513 && seen.y > 48 && seen.y < 864)
                    << EnumName(mode) << " at " << time << ": " << seen.x << ", " << seen.y << ", " << seen.z;
            };
            for (double time = 0; time < 2; time += frame) {
                // The shot flies at 45 units per second towards negative z, and is placed before
                // the frame so that the camera can react to it.
                shot.SetPosition(muzzle - Vector3(0, 0, 45 * static_cast<float>(time)));
                RunFrames(1, frame);
                expectVisible(time);
            }
            // The shot stands still from here on. The camera gets 1.2 s to settle, after which the
            // component must have removed itself.
            motion->Finish();
            for (double time = 2; time < 3.2; time += frame) {
                RunFrames(1, frame);
                expectVisible(time);
            }
            EXPECT_FALSE(root.GetComponent<CameraCombinedFollowDistantly>());
            ExpectAt(root, shot.Position() + Vector3(0, 3, 15), {0, 180, 0}, "behind what it hit");
        }
    }
}

TEST_F(CamerasTest, SunRotatesWithPhases) {
    auto& sun = *SceneObject::Create("Sun")->AddComponent<LightRotator>();
    const Data::LevelsData& levels = *Data::DataHub::Instance().Levels();
    grind.BeginMovingGrindableToCannon(0.4f, Ease::OutQuad);
    Run(0.5);
    EXPECT_LT(Angle(sun.GetTransform().Rotation(), Euler(levels.LightRotationOnCannon())), 0.1f);
    hub.GameEventService().MetaShopEvents().EnterScreen();
    // No time is run after the event, so entering the shop must turn the sun at once.
    EXPECT_LT(Angle(sun.GetTransform().Rotation(), Euler(levels.LightRotationOnMetaShop())), 0.1f);
}

TEST_F(CamerasTest, LateGeometryHasOwnCameraAndRestoresLayer) {
    SceneObject* object = SceneObject::Create("Object");
    SceneObject* part = SceneObject::Create("Part");
    part->GetTransform().SetParent(&object->GetTransform());
    const size_t cameras = Camera::All().size();
    LateGeometryRenderer* late = LateGeometryRenderer::Create(object);
    // The layer must reach children too, not just the object passed in.
    EXPECT_EQ(part->Layer(), Layers::LateGeometry);
    // Moves only the main camera's root; the second camera has to follow it within a frame.
    root.SetPosition({3, 4, 5});
    RunFrames(1);
    ASSERT_EQ(Camera::All().size(), cameras + 1);
    EXPECT_EQ(late->GetComponentInChildren<Camera>()->GetTransform().Position(), Vector3(3, 4, 5));
    Destroy(&late->Owner());
    // Destruction takes effect with later frames, and only then are the layer and the number of
    // cameras checked.
    RunFrames(2);
    EXPECT_EQ(part->Layer(), Layers::Default);
    EXPECT_EQ(Camera::All().size(), cameras);
}

TEST_F(CamerasTest, ComputesDistanceToFitWidth) {
    camera.fieldOfView = 60;
    Screen::SetSize(500, 500);
    // On a square screen the horizontal angle is 60 degrees too, so half the width of 2 needs a
    // distance of 1 / tan(30°), or 1.7320508.
    EXPECT_FLOAT_EQ(Utils::GetDistanceToIncludeBoundsWidth(camera, 2), 1.7320508f);
}
