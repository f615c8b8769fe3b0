/*
 * Draws targets into picture sheets for people to look at; nothing is compared here. The fixture
 * sets up a light, a solid floor and the game's camera. Each sheet.Add() takes the scene as it is
 * at that moment, so the time run beforehand decides which phase of a movement is seen. A sheet
 * fills up row by row, so the loops must add a picture for each column, even an empty one.
 */
#include "engine/base/Ease.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/recipes/MeshRecipe.h"
#include "engine/recipes/RoundedBox.h"
#include "engine/render/Camera.h"
#include "engine/render/Decal.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "game/PictureSheet.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/base/TargetTypeExtension.h"
#include "game/targets/TargetsTest.h"

/// Takes pictures of every target, whole and just after a hit: build/pictures/targets_*.png.
class TargetsPictureTest : public TargetsTest {
protected:
    TargetsPictureTest() {
        SceneObject::Create("Sun")->AddComponent<Light>()->GetTransform().SetEulerAngles({45, -50, 0});
        auto mesh = std::make_shared<MeshRecipe>();
        auto plate = std::make_shared<RoundedBox>();
        plate->size = {200, 0.2f, 200};
        // Half of the thickness of 0.2, so that the top of the plate lies at y = 0.
        plate->position = {0, -0.1f, 0};
        plate->color = Color::Hex(0x8EC9F6);
        mesh->parts = {plate};
        mesh->Build();
        auto* floor = SceneObject::Create("Floor")->AddComponent<MeshRenderer>();
        floor->SetMesh(mesh);
        floor->SetMaterial(0, Resources::Load<Material>("Materials/Floor"));
        // Gives the visible floor a collider, so that broken pieces can land on it.
        floor->Owner().AddComponent<BoxCollider>();
        Camera& camera = *GameManager::Instance()->GameCamera();
        camera.backgroundColor = Color::Hex(0xD3F0FF);
        camera.fieldOfView = 24;
        // Tilted down by 13 degrees over a distance of 13, the view drops by about 3 and is
        // centred 1.6 above the floor at z = 0.
        camera.GetTransform().SetPositionAndRotation({0, 4.6f, -13}, Euler(13, 0, 0));
    }

    TargetDef& Make(TargetType type) {
        SceneObject* object = hub.AssetServices().Target().InstantiateTarget(type, nullptr);
        auto* target = object->AddComponent<TargetDef>();
        target->Initialize(0, type, 1, false, 10, {});
        RunFrames(2);
        return *target;
    }

    /// Each target whole, and broken below that.
    void SaveSheet(const std::vector<TargetType>& types, const std::string& name, int columns) {
        PictureSheet sheet(columns, 220, 250);
        for (size_t first = 0; first < types.size(); first += static_cast<size_t>(columns)) {
            // Makes the targets of a row twice, since the broken row needs fresh ones.
            for (const bool isBroken : {false, true}) {
                for (size_t i = first; i < first + static_cast<size_t>(columns); ++i) {
                    // Past the last type, the picture is left empty to complete the row. With 13
                    // types in 10 columns, the second block has 3 targets and 7 empty pictures,
                    // and the broken ones still come out right below the whole ones.
                    TargetDef* target = i < types.size() ? &Make(types[i]) : nullptr;
                    if (target && isBroken) {
                        target->DecreaseHealth(1);
                        hub.GameEventService().ShootEvents().DestroyTarget({nullptr, target, nullptr});
                        // Short enough to catch the pieces in flight.
                        Run(0.22);
                    }
                    sheet.Add();
                    if (target) Destroy(&target->Owner());
                    // Lets the destroyed target disappear before the next takes its place.
                    RunFrames(1);
                }
            }
        }
        sheet.Save(name);
    }
};

TEST_F(TargetsPictureTest, RendersAllTargets) {
    for (const TargetTypeSet set : EnumValues<TargetTypeSet>()) {
        if (set == TargetTypeSet::None || set == TargetTypeSet::Boss) continue;
        SaveSheet(TargetTypeExtension::GetTypesBySet(set), "targets_" + EnumName(set), set == TargetTypeSet::Common ? 10 : 9);
    }
}

/// Each boss whole, leaping away, falling in, landing, marked by hits, laughing and in pieces.
TEST_F(TargetsPictureTest, RendersBosses) {
    // Seven columns for the seven pictures taken of each boss, which gives each its own row.
    // Another sheet.Add() in the loop needs another column.
    PictureSheet sheet(7, 280, 360);
    // Further back and higher than for other targets: the view is centred about 5.2 above the
    // floor at z = 0.
    GameManager::Instance()->GameCamera()->GetTransform().SetPositionAndRotation({0, 10.5f, -38}, Euler(8, 0, 0));
    IGameEventService& events = hub.GameEventService();
    for (const TargetType type : TargetTypeExtension::GetTypesBySet(TargetTypeSet::Boss)) {
        TargetDef& boss = Make(type);
        sheet.Add();
        events.GrindEvents().BeginMovingGrindableToCannon(0.5f, Ease::Linear);
        // About halfway through the leap of 0.5 seconds. The next wait lets it finish before the
        // fall begins.
        Run(0.28);
        sheet.Add();
        Run(0.5);
        events.BossEvents().BeginTargetFallDown();
        Run(0.5);
        sheet.Add();
        Run(0.16);
        sheet.Add();
        // The boss must have come to rest before the rays below look for its surface.
        Run(1);
        for (const auto& [size, position] : {std::pair(Paths::Vfx::Boss::DecalSize::Large, Vector3(1.4f, 4.9f, -20)),
                                             {Paths::Vfx::Boss::DecalSize::Medium, Vector3(-1.3f, 5.2f, -20)}}) {
            // No shot is there to leave marks, so they are projected by hand, at the point and
            // along the normal that the ray finds.
            const auto hit = Physics::Raycast(position, Forward);
            Decal::Project(*Resources::Load<Decal>(Paths::Vfx::Boss::GetGrindableDecal(type, size)), boss.Owner(), hit->point, hit->normal);
        }
        boss.DecreaseHealth(0.4f);
        Run(0.4);
        sheet.Add();
        events.BossEvents().LoseLevel();
        Run(0.1);
        sheet.Add();
        // 0.4 has already been taken, so this is more than enough to reach zero before the destroy
        // event.
        boss.DecreaseHealth(1);
        events.ShootEvents().DestroyTarget({nullptr, &boss, nullptr});
        Run(0.3);
        sheet.Add();
        Destroy(&boss.Owner());
        RunFrames(1);
    }
    sheet.Save("targets_Boss");
}
