/*
 * Checks the level template of every environment: its anchors, its enclosing walls and how it
 * changes and restores the global light. Two more tests only render pictures for looking at.
 * Nearly all of them get their levels from Build, which keeps one level alive at a time; the light
 * test also creates overlapping ones by hand, because the order of creation and destruction is
 * what it examines.
 */
#include <set>

#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/render/Environment.h"
#include "engine/render/Light.h"
#include "engine/resources/Resources.h"
#include "game/DataHub.h"
#include "game/GameTest.h"
#include "game/PictureSheet.h"
#include "game/base/Paths.h"
#include "game/levels/BossAnchors.h"
#include "game/levels/LevelAnchors.h"
#include "game/levels/LevelPalette.h"
#include "game/levels/LevelsData.h"
#include "game/shooting/LevelWall.h"

using namespace Mirovane;

/// Checks the scenery and anchors of every level's template.
class LevelTemplatesTest : public GameTest {
protected:
    // None has no template to load. The list is already filled here, as members are initialised
    // before the constructor's body.
    LevelTemplatesTest() { std::erase(types, EnvironmentType::None); }

    // Replaces the current level. The frame in between lets the old one be destroyed before the
    // new one is created, so the two don't mix. The returned anchors belong to the level and are
    // valid only until the next call.
    LevelAnchors& Build(EnvironmentType type, const std::string& lighting = {}) {
        if (level) Destroy(level);
        RunFrames(1);
        level = Instantiate(Resources::Load<SceneObject>(Paths::Levels::Get(type, lighting)));
        return *level->GetComponent<LevelAnchors>();
    }

    std::vector<EnvironmentType> types = EnumValues<EnvironmentType>();
    Ref<SceneObject> level;
};

TEST_F(LevelTemplatesTest, EveryLevelHasAllAnchors) {
    for (const EnvironmentType type : types) {
        SCOPED_TRACE(EnumName(type));
        const LevelAnchors& anchors = Build(type);
        for (const Transform* anchor :
             {anchors.GrindableDemoRoot(), anchors.GrindableBeforeShotRoot(), anchors.TargetsRoot(), anchors.CannonAngleBar(),
              anchors.CameraGrinderIdle(), anchors.CameraGrinderCut(), anchors.CameraGrinderSteer(), anchors.CameraDemo(),
              anchors.CameraBeforeShot(), anchors.CameraBeforeShotSide(), anchors.CameraJudgesFace()})
            EXPECT_TRUE(anchor);
        EXPECT_GE(anchors.JudgeAnchors().size(), 3u);
        EXPECT_GT(anchors.GetJudgesBounds().size.x, 0);
        // Only the isles have target anchors. The tests below rely on this when they recognise
        // mortar levels by a list that isn't empty.
        EXPECT_EQ(anchors.TargetsAnchors().size(), EnumName(type).starts_with("BonusIsles") ? 6u : 0u);
        const auto* boss = level->GetComponent<BossAnchors>();
        // Boss anchors must be there for boss environments and missing for the others, so both
        // directions are checked.
        ASSERT_EQ(boss != nullptr, EnumName(type).starts_with("Boss"));
        EXPECT_TRUE(!boss || (boss->TargetIntro() && boss->GrindablesRack()));
    }
}

/// A level's light must not affect the rooms and previews after it.
TEST_F(LevelTemplatesTest, DestroyedLevelRestoresLight) {
    auto* sun = SceneObject::Create("Sun")->AddComponent<Light>();
    // Reads the fog and the sun together, so that one comparison notices a change in any of the
    // four values.
    const auto light = [&] {
        return std::tuple(Environment::Current().fogColor, Environment::Current().fogEnd, sun->color, sun->strength);
    };
    const auto before = light();
    Build(types.front());
    const auto first = light();
    EXPECT_NE(first, before);
    const Ref<SceneObject> old = level;
    // Build would destroy the old level first. Here the new level changes the light while the old
    // one is still active, and the old one's later destruction must not bring back the light from
    // before it.
    level = Instantiate(Resources::Load<SceneObject>(Paths::Levels::Get(types.back())));  // created before the old one is destroyed
    const auto second = light();
    EXPECT_NE(second, first);
    Destroy(old);
    RunFrames(1);
    EXPECT_EQ(light(), second);
    SceneObject* room = SceneObject::Create("Room");
    // The room stays inactive until its palette has its value and its own light is there, so the
    // palette first becomes active with both in place.
    room->SetActive(false);
    room->AddComponent<LevelPalette>()->sunStrength = 2;
    room->AddComponent<Light>();
    room->SetActive(true);
    // Takes effect at once, so the light can be compared without running a frame.
    DestroyNow(room);
    EXPECT_EQ(light(), second) << "after a room with a light of its own";
    Destroy(level);
    RunFrames(1);
    EXPECT_EQ(light(), before);
}

/// A shot that hits no wall would never end, nor would its level.
TEST_F(LevelTemplatesTest, EveryLevelIsEnclosedByWalls) {
    for (const EnvironmentType type : types) {
        SCOPED_TRACE(EnumName(type));
        // Positive pitch points down. Mortar levels are therefore tested only from 3 degrees
        // downwards, the others from 30 degrees up to 30 degrees down.
        const bool isMortar = !Build(type).TargetsAnchors().empty();  // its shots come down by themselves
        // Covers 60 degrees to either side of yaw 180. That makes 31 yaws with 21 pitches each, or
        // 10 in mortar levels.
        for (float yaw = 120; yaw <= 240; yaw += 4)
            for (float pitch = isMortar ? 3 : -30; pitch <= 30; pitch += 3) {
                bool isClosed = false;
                // Takes all hits along the way and not just the nearest, so a wall also counts
                // when something else stands in front of it.
                for (const RaycastHit& hit : Physics::SphereCastAll({0, 1.6f, 0}, 0.2f, Euler(pitch, yaw, 0) * Forward))
                    isClosed = isClosed || hit.collider->GetComponent<LevelWall>();
                EXPECT_TRUE(isClosed) << "yaw " << yaw << ", pitch " << pitch;
            }
    }
}

/// Takes pictures from each camera position of a level: build/pictures/levels.png.
TEST_F(LevelTemplatesTest, RendersAllLevels) {
    // Every level adds six pictures: three with the grinder's sun, two from before the shot and
    // one of the shooting range. 18 is a multiple of that.
    PictureSheet sheet(18, 180, 320);
    Light* sun = SceneObject::Create("Sun")->AddComponent<Light>();
    Camera* camera = SceneObject::Create("Camera")->AddComponent<Camera>();
    for (const EnvironmentType type : types) {
        const LevelAnchors& anchors = Build(type);
        // The sun is turned for each view, and the frame has to run after the changes so that the
        // picture shows them.
        const auto takePicture = [&](const Vector3& position, const Quaternion& rotation, const Vector3& sunAngles) {
            sun->GetTransform().SetEulerAngles(sunAngles);
            camera->GetTransform().SetPositionAndRotation(position, rotation);
            RunFrames(1);
            sheet.Add();
        };
        for (const Transform* view : {anchors.CameraGrinderIdle(), anchors.CameraGrinderCut(), anchors.CameraDemo()})
            takePicture(view->Position(), view->Rotation(), {42, -62, 0});
        for (const Transform* view : {anchors.CameraBeforeShot(), anchors.CameraBeforeShotSide()})
            takePicture(view->Position(), view->Rotation(), {45, 130, 0});
        // From beside a shot; in mortar levels from behind it.
        if (anchors.TargetsAnchors().empty()) takePicture({9, 4.6f, -28}, Euler(8, 215, 0), {45, 130, 0});
        else takePicture(anchors.TargetsAnchors()[1]->Position() + Vector3(0, 12, 26), Euler(25, 180, 0), {45, 130, 0});
    }
    sheet.Save("levels");
}

/// The default levels' places in all their lights: build/pictures/levels_lighting.png.
TEST_F(LevelTemplatesTest, RendersDefaultLevelsInAllLights) {
    const Data::LevelsData& levels = *Data::DataHub::Instance().Levels();
    // Levels may share a place and its lighting. The set keeps each pair once, so none is rendered
    // twice.
    std::set<std::pair<EnvironmentType, std::string>> places;
    for (int i = 0; i < levels.GetCount(LevelType::Default); ++i) {
        const Data::CommonLevelData& settings = levels.Get(LevelType::Default, i)->CommonLevelData();
        places.emplace(settings.GetEnvironmentType(), settings.Lighting());
    }
    PictureSheet sheet(8, 270, 480);
    Light* sun = SceneObject::Create("Sun")->AddComponent<Light>();
    Camera* camera = SceneObject::Create("Camera")->AddComponent<Camera>();
    for (const auto& [type, lighting] : places) {
        const LevelAnchors& anchors = Build(type, lighting);
        // Each place is shown twice, from the grinder and from before the shot, each time with the
        // sun angle that RendersAllLevels uses for that view.
        for (const bool isGallery : {false, true}) {
            const Transform& view = isGallery ? *anchors.CameraBeforeShot() : *anchors.CameraGrinderIdle();
            sun->GetTransform().SetEulerAngles(isGallery ? Vector3(45, 130, 0) : Vector3(42, -62, 0));
            camera->GetTransform().SetPositionAndRotation(view.Position(), view.Rotation());
            RunFrames(1);
            sheet.Add();
        }
    }
    sheet.Save("levels_lighting");
}
