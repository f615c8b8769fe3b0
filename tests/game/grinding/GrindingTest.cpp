/*
 * Grinds objects in the small stage and checks what is left of them, which events are raised and
 * which components are in control. Many tests repeat one cycle for several types, modes or frame
 * rates: clear finishes, create, press, grind, release, run two frames, compare, remove. The
 * results come from two sources, the recorded finish event and the object's own progress, which
 * can be read before it is removed. Further tests cover copying, object counts over many rounds,
 * and the interpolation of a limit section.
 */
#include "engine/recipes/MeshRecipe.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Scene.h"
#include "game/base/GameEventService.h"
#include "game/grinding/AutoAttackAngle.h"
#include "game/grinding/AutoRotation.h"
#include "game/grinding/GrindLimit.h"
#include "game/grinding/GrindingStage.h"
#include "game/grinding/StickGrindableMover.h"
#include "game/grinding/StickRoller.h"

using namespace Mirovane;

class GrindingTest : public GrindingStage {
protected:
    /// The components that control the object, one word each.
    std::string Controls() const {
        std::string names;
        // The spin component is searched for in the children too, while the others are expected on
        // the root. The fixed order of these checks makes the string comparable, for example "spin
        // tilt ", with a space after the last word.
        if (Active().GetComponentInChildren<AutoRotation>()) names += "spin ";
        if (Active().GetComponent<AutoAttackAngle>()) names += "tilt ";
        if (Active().GetComponent<StickGrindableMover>()) names += "mover ";
        if (Active().GetComponent<StickRoller>()) names += "roller ";
        return names;
    }
    /// Angle between the object's long axis and its direction at rest, in degrees.
    float TiltFromRest() const { return Angle(Active().GetTransform().Up(), Forward); }
    void Remove() {
        // The controller gives up the object before it is destroyed, so it isn't left holding a
        // destroyed one. The extra frame lets the removal take effect before the next Create.
        Destroy(&controller->ReleaseActiveGrindable()->Owner());
        RunFrames(1);
    }
};

TEST_F(GrindingTest, ResultDependsOnTiltAtAnyFrameRate) {
    // Replaces the log's mesh with a plain cylinder, which its settings were made for.
    WriteContent("Meshes/Grindables/Log.json", R"({ "class": "Engine.MeshRecipe", "parts": [
        { "class": "Engine.Lathe", "sides": 24, "smooth": false, "profile": [[0.5, 0], [0.5, -3]], "lidMaterial": 1 }] })");
    // The score peaks between 44 and 48 degrees. Stopping at 40 leaves material that should have
    // gone, and going on to 60 cuts into what should stay, so both sides of the peak are sampled.
    const struct { float tilt, correct; } cases[] = {{40, 0.89f}, {44, 1}, {48, 1}, {52, 0.96f}, {56, 0.83f}, {60, 0.59f}};
    for (const double framesPerSecond : {60.0, 144.0, 20.0}) {
        for (const auto& [degrees, correct] : cases) {
            finishes.clear();
            Create(GrindableType::DarkBark, 1 / framesPerSecond);
            GrindTo(degrees, 1 / framesPerSecond);
            Release();
            // The finish is reported after the release, so frames have to pass before finishes is
            // checked.
            RunFrames(2, 1 / framesPerSecond);
            ASSERT_EQ(finishes.size(), 1u) << degrees;
            // At 20 frames per second a frame lasts 50 ms, three times as long as at 60, so
            // GrindTo can stop further past the requested angle. That is why the tolerance grows
            // from 0.03 to 0.1.
            EXPECT_NEAR(finishes[0].CorrectProgress, correct, framesPerSecond < 30 ? 0.1f : 0.03f) << degrees << " at " << framesPerSecond;
            Remove();
        }
    }
}

/// Each type's settings must match its mesh.
static const std::string Hint = ". After changing a mesh or its limit, run build/release/bake grindables.";

TEST_F(GrindingTest, StoppingAtLimitCompletesEveryType) {
    for (const double framesPerSecond : {60.0, 144.0}) {
        for (const GrindableType type : AllTypes()) {
            finishes.clear();
            Create(type, 1 / framesPerSecond);
            Press();
            // Holds until the first bit of wrong material is removed, which marks the limit
            // without knowing its angle. A finish or 800 frames also end the loop, so a type that
            // never reaches its limit fails below instead of hanging.
            for (int i = 0; i < 800 && Progress().IncorrectProgress() == 0 && finishes.empty(); ++i) RunFrames(1, 1 / framesPerSecond);
            // Kept for the failure message, as it shows at which tilt this type crossed its limit.
            const float line = tilt;
            Release();
            RunFrames(2, 1 / framesPerSecond);
            ASSERT_EQ(finishes.size(), 1u) << EnumName(type);
            EXPECT_GT(finishes[0].CorrectProgress, 0.98f) << EnumName(type) << " at " << framesPerSecond << ", line at " << line << Hint;
            Remove();
        }
    }
}

TEST_F(GrindingTest, HoldingTooLongCostsAboutHalfForEveryType) {
    for (const GrindableType type : AllTypes()) {
        finishes.clear();
        Create(type);
        // No type is meant to get to 90 degrees. Grinding ends by itself first, and that ends the
        // loop while the finger is still down.
        GrindTo(90);
        ASSERT_EQ(finishes.size(), 1u) << EnumName(type);
        // Accepts 0.35 to 0.75, so the cost may vary between meshes but can be neither trivial nor
        // total.
        EXPECT_NEAR(Progress().IncorrectProgress(), 0.55f, 0.2f) << EnumName(type) << Hint;
        Release();
        Remove();
    }
}

TEST_F(GrindingTest, StickCompletesEveryTypeInAnyDirection) {
    const struct {
        ControlMode mode;
        int framesPerSecond;
        float reach = 0.27f;  // of the finger, as a fraction of the screen's width
    } cases[] = {{ControlMode::AutoRotate, 60},
                 {ControlMode::InvisibleStick, 60},
                 {ControlMode::InvisibleStick, 12},
                 {ControlMode::InvisibleStick, 60, 0.065f}};  // half the stick
    for (const auto& [mode, framesPerSecond, reach] : cases) {
        const double frame = 1.0 / framesPerSecond;
        // If the object doesn't spin by itself, the stick has to turn it.
        const int degreesPerFrame = mode == ControlMode::AutoRotate ? 0 : 240 / framesPerSecond;
        SetControlMode(mode);
        for (const GrindableType type : AllTypes()) {
            for (const int direction : {0, 90, 200, 315}) {
                finishes.clear();
                Create(type, frame);
                Press();
                // Allows four seconds of simulated time at any frame rate, and ends early once the
                // object is finished.
                for (int i = 0; i < 4 * framesPerSecond && finishes.empty(); ++i) {
                    const float angle = Radians(static_cast<float>(direction + i * degreesPerFrame));
                    // The factor 540 / 960 makes the path a circle in pixels, because x is a
                    // fraction of the width and y of the height. A reach of 0.27 gives 0.27 * 540
                    // = 145.8 pixels sideways and 0.27 * 540 / 960 * 960 = 145.8 upwards.
                    Move(Vector2(0.5f, 0.3f) + Vector2(std::cos(angle), std::sin(angle) * 540 / 960) * reach);
                    RunFrames(1, frame);
                }
                // Read before the release, so a failure shows how far the object had got while it
                // was held.
                const float correct = Progress().CorrectProgress(), incorrect = Progress().IncorrectProgress();
                Release();
                RunFrames(2, frame);
                EXPECT_EQ(finishes.size(), 1u) << EnumName(mode) << " " << EnumName(type) << " " << direction << " at " << framesPerSecond
                                               << ", " << reach << ": " << correct << ", " << incorrect << Hint;
                Remove();
            }
        }
    }
}

TEST_F(GrindingTest, RemovesVolumeAndEmitsChipsAtCut) {
    Create(GrindableType::DarkBark);
    // Sums over the renderers below the object, since it can consist of several meshes. Each call
    // looks them up again, so it sees the meshes as they are after cutting.
    const auto volume = [&] {
        float sum = 0;
        for (const auto* part : Active().GetComponentsInChildren<MeshRenderer>()) sum += part->SharedMesh()->Volume();
        return sum;
    };
    const float whole = volume();
    const Vector3 bottom = Active().GetBottomMeshWorldPosition();
    EXPECT_NEAR(glm::distance(bottom, Active().GetTransform().Position()), 3, 0.01f);
    // No finger is down here, so slices must stay empty although the object is already in front of
    // the grinder.
    Run(0.3);
    EXPECT_TRUE(slices.empty()) << "it is out of reach";

    GrindTo(35);
    EXPECT_LT(volume(), whole - 0.1f);
    ASSERT_GT(slices.size(), 60u);
    const Vector3 cutPoint = controller->Grinder()->CutPointRoot()->Position();
    // Chips have to come from near the cut point, so each recorded position must lie within 0.8 of
    // it.
    for (const Vector3& position : slices) EXPECT_LT(glm::distance(position, cutPoint), 0.8f);
    const auto* chips = controller->Grinder()->GetComponentInChildren<ParticleSystem>();
    EXPECT_TRUE(chips->IsPlaying());
    // The particle system is moved to where the chips arise, so it must end up at the latest
    // recorded slice.
    EXPECT_NEAR(glm::distance(chips->GetTransform().Position(), slices.back()), 0, 0.001f);
    // Everything that remains is in front of the plane.
    for (const auto* part : Active().GetComponentsInChildren<MeshRenderer>())
        for (const Vertex& vertex : part->SharedMesh()->vertices)
            ASSERT_LT(part->GetTransform().TransformPoint(vertex.position).z, cutPoint.z + 0.001f);

    // After an early release the object moves back, and the next touch continues with a tilt of 0.
    const float progress = Progress().CorrectProgress();
    Release();
    Run(0.5);
    EXPECT_TRUE(finishes.empty());
    EXPECT_FALSE(chips->IsPlaying());
    EXPECT_NEAR(TiltFromRest(), 0, 0.1f);
    // The field still holds the last reported angle. Without the reset, a value of 10 or more
    // would make the next GrindTo(10) return without running a frame.
    tilt = 0;
    GrindTo(10);
    Release();
    RunFrames(2);
    tilt = 0;
    GrindTo(10);
    // Two frames are too short for the object to move back fully, so this touch begins while it
    // may still be tilted. The real angle must nevertheless match the one reported.
    EXPECT_NEAR(TiltFromRest(), tilt, 0.1f) << "it keeps the tilt of a touch that ended just before";
    // Both short touches stay far below the 35 degrees ground before, so they pass through space
    // that is already empty.
    EXPECT_NEAR(Progress().CorrectProgress(), progress, 0.02f) << "nothing can be removed twice";

    // If the finger stays down, grinding ends by itself.
    GrindTo(90);
    ASSERT_EQ(finishes.size(), 1u);
    // The loop asks for 90 degrees but ends near 62, where the object finishes without a release.
    EXPECT_NEAR(tilt, 62, 0.5f);
    EXPECT_GT(finishes[0].IncorrectProgress, 0.3f);
    // Past the limit the two values are tied together: with 0.4 removed wrongly, the correct part
    // would be 0.6.
    EXPECT_FLOAT_EQ(finishes[0].CorrectProgress, 1 - finishes[0].IncorrectProgress);
    const float remaining = volume();
    Run(0.5);
    // Compared exactly, as not a single triangle may be cut once grinding has finished, even with
    // the finger still down.
    EXPECT_EQ(volume(), remaining);
    EXPECT_TRUE(controller->Grinder()->Owner().IsActive());
    // Loading the object into the cannon is what hides the grinder. The finish alone leaves it
    // active, as the line before checks.
    Events().LoadGrindableInCannon();
    EXPECT_FALSE(controller->Grinder()->Owner().IsActive());

    // For an extra object it appears again, with that object's chips.
    Remove();
    Create(GrindableType::KitchenBanana);
    chips = controller->Grinder()->GetComponentInChildren<ParticleSystem>();
    ASSERT_TRUE(chips);
    EXPECT_EQ(chips->Owner().Name(), "VFX_Grinder_Parts_Banana");
}

TEST_F(GrindingTest, ControlModeCanChangeWhileGrinding) {
    Create(GrindableType::DarkBark);
    // No mode has been set yet, so this is the default set of controls. It matches the one
    // expected for AutoRotateAndTilt below.
    EXPECT_EQ(Controls(), "spin tilt ");
    GrindTo(20);
    SetControlMode(ControlMode::InvisibleStick);
    EXPECT_EQ(Controls(), "mover roller ");
    SetControlMode(ControlMode::AutoRotate);
    // AutoRotate mixes both sets: the object spins by itself while the stick still moves and tilts
    // it.
    EXPECT_EQ(Controls(), "spin mover roller ");
    SetControlMode(ControlMode::AutoRotateAndTilt);
    EXPECT_EQ(Controls(), "spin tilt ");
    GrindTo(50);
    Release();
    RunFrames(2);
    ASSERT_EQ(finishes.size(), 1u);
    // The change must leave the finished object alone, though it is still the active one. It takes
    // effect with the next Create.
    SetControlMode(ControlMode::InvisibleStick);
    EXPECT_EQ(Controls(), "spin tilt ") << "grinding is over";
    Remove();

    // A new object uses the current mode.
    Create(GrindableType::Pencil);
    EXPECT_EQ(Controls(), "mover roller ");
}

TEST_F(GrindingTest, CopyKeepsTypeAndProgress) {
    Create(GrindableType::DarkBark);
    GrindTo(50);
    Release();
    RunFrames(2);
    // Releasing first takes the object out of the controller's hands, so the test has to destroy
    // it. The copy is made while the original still exists and must go on working after it is
    // gone.
    GrindableRoot* original = controller->ReleaseActiveGrindable();
    GrindableRoot* copy = Instantiate(original);
    Destroy(&original->Owner());
    Run(0.2);
    EXPECT_EQ(copy->Type(), GrindableType::DarkBark);
    // Exact equality is intended, since a copy should carry the stored progress over and not
    // measure it again.
    EXPECT_EQ(GrindableRootExtension::GetProgress(*copy)->CorrectProgress(), finishes[0].CorrectProgress);
    copy->SetTrailActive(true);
    Run(0.2);
    ASSERT_TRUE(GrindableRoot::FindTrail(copy->Owner()));
    for (const auto* part : copy->GetComponentsInChildren<MeshRenderer>())
        for (const Material* material : part->materials) {
            ASSERT_TRUE(material);
            // The limit marking belongs to the grinding phase, so no material of the copy may
            // still show it once its trail is on.
            EXPECT_FALSE(material->IsKeywordEnabled("F_LIMIT_ZONE"));
        }
}

TEST_F(GrindingTest, StickTiltsUpToLimit) {
    SetControlMode(ControlMode::InvisibleStick);
    Create(GrindableType::DarkBark);
    Press();
    Run(0.3);
    // A press without a move gives the stick no deflection, so the object must not tilt at all.
    EXPECT_EQ(TiltFromRest(), 0);
    // Turning the stick at its maximum sharpens the tip like a pencil, and removes nothing else.
    for (int i = 0; i <= 300; ++i) {
        // The 300 steps cover two full turns, which is 2.4 degrees per step.
        const float angle = 4 * Pi * static_cast<float>(i) / 300;
        Move(Vector2(0.5f, 0.3f) + Vector2(std::cos(angle), std::sin(angle) * 540 / 960) * 0.27f);
        RunFrames(1);
    }
    const GrindLimit& limit = *GrindableRootExtension::GetGrindLimit(Active());
    // The safe zone reaches from y = -3 up to -0.6 in local space. The object points down, so Max
    // is the end nearer to its mount.
    EXPECT_NEAR(limit.SafeLocalZone().Max().y, -0.6f, 0.01f);
    EXPECT_NEAR(limit.SafeLocalZone().Min().y, -3, 0.01f);
    EXPECT_GT(TiltFromRest(), 35);
    EXPECT_GT(Progress().CorrectProgress(), 0.8f);
    EXPECT_LT(Progress().IncorrectProgress(), 0.1f);
    Release();
    RunFrames(2);
    EXPECT_EQ(finishes.size(), 1u);
}

TEST_F(GrindingTest, DoesNotLeakOverHundredObjects) {
    size_t objects = 0, handlers = 0;
    for (int i = 0; i < 100; ++i) {
        finishes.clear();
        // Alternates between two types, so even rounds use one and odd rounds the other. The
        // coarse step of 0.05 seconds keeps a hundred rounds short.
        Create(i % 2 == 0 ? GrindableType::DarkBark : GrindableType::Bolt, 0.05);
        GrindTo(48, 0.05);
        Release();
        RunFrames(2);
        ASSERT_EQ(finishes.size(), 1u);
        Remove();
        // Gives chips and other short-lived effects a second to disappear before objects are
        // counted.
        Run(1, 0.05);
        // The reference counts are taken after the second round, when both types have been through
        // once. Whatever is created on first use is then included, so any later growth is a leak.
        if (i == 1) objects = Scene::ObjectCount(), handlers = Events().GrindFinished.Count();
    }
    EXPECT_EQ(Scene::ObjectCount(), objects);
    EXPECT_EQ(Events().GrindFinished.Count(), handlers);
}

TEST_F(GrindingTest, SectionInterpolatesItsRadius) {
    Transform& head = SceneObject::Create("Head")->GetTransform();
    const auto at = [](float degrees, float radius) {
        // Angles run from the x axis towards negative z, so at(90, 1) is (0, -1, -1).
        return Vector3(radius * std::cos(Radians(degrees)), -1, -radius * std::sin(Radians(degrees)));
    };
    // The points are out of order on purpose: the section has to sort them by angle, giving 10,
    // 90, 200, 350.
    const Vector3 outline[] = {at(350, 2), at(90, 1), at(10, 1), at(200, 3)};
    const GrindLimitSection section(head, head, outline);
    const auto between = [&](const Vector3& a, const Vector3& b, float t) { return GrindLimitSection::GetExtent(Lerp(a, b, t)); };
    EXPECT_NEAR(section.GetExtent(90), 1, 0.001f);
    // 145 lies halfway between 90 and 200. The expected value is the extent of the midpoint of the
    // straight edge, not the average of the radii 1 and 3.
    EXPECT_NEAR(section.GetExtent(145), between(at(90, 1), at(200, 3), 0.5f), 0.001f);
    // Interpolates across 0 degrees.
    EXPECT_NEAR(section.GetExtent(355), between(at(350, 2), at(10, 1), 0.25f), 0.001f);
    // The gap from 350 to 10 is 20 degrees wide. 355 is 5 degrees into it, a quarter, and 5 is 15
    // degrees into it, three quarters.
    EXPECT_NEAR(section.GetExtent(5), between(at(350, 2), at(10, 1), 0.75f), 0.001f);
    // Valid angles start at 0 and end just before 360, so 360 itself is refused and not wrapped to
    // 0.
    EXPECT_THROW(section.GetExtent(360), ArgumentOutOfRangeError);
    EXPECT_THROW(section.GetExtent(-0.1f), ArgumentOutOfRangeError);
}
