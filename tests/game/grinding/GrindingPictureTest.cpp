/*
 * Photographs the grinding for people to look at, on a simple floor lit by one sun. One test
 * follows a single log from whole to ground and released; the other lines up the types of objects
 * before and after grinding. Both create an object on the stage, place the camera, grind to given
 * angles and add a picture at each point of interest.
 */
#include "engine/recipes/Lathe.h"
#include "engine/recipes/MeshRecipe.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "game/PictureSheet.h"
#include "game/grinding/GrindingStage.h"

using namespace Mirovane;

/// Takes pictures of the grinding: build/pictures/grinding_*.png.
class GrindingPictureTest : public GrindingStage {
protected:
    GrindingPictureTest() {
        camera->fieldOfView = 60;
        SceneObject::Create("Sun")->AddComponent<Light>()->GetTransform().SetEulerAngles({42, -62, 0});
        // The discs get smaller and lie slightly higher, from -0.1 to -0.05, so none hides the one
        // above it. Between radius 3.1 and 3.2 a narrow ring of the middle disc stays visible.
        AddDisc(40, -0.1f, 0x55AEF2);
        AddDisc(3.2f, -0.06f, 0xFFFFFF);
        AddDisc(3.1f, -0.05f, 0x94C5F2);
    }

    void AddDisc(float radius, float height, uint32_t color) {
        auto mesh = std::make_shared<MeshRecipe>();
        auto disc = std::make_shared<Lathe>();
        // The given height is the upper edge; the outline runs 0.2 down from there.
        disc->profile = {{radius, height}, {radius, height - 0.2f}};
        disc->sides = 96;
        disc->color = Color::Hex(color);
        mesh->parts = {disc};
        // Builds the mesh from its parts, so they have to be set before.
        mesh->Build();
        auto* floor = SceneObject::Create("Floor")->AddComponent<MeshRenderer>();
        floor->SetMesh(mesh);
        floor->SetMaterial(0, Resources::Load<Material>("Materials/Floor"));
    }

    void LookAtCut(bool isNear) {
        // Both views look down at 50 degrees from around the same point; the near one is about 4.5
        // units away from it, the far one about 8.9.
        camera->GetTransform().SetPositionAndRotation(Vector3(0, 3.4f, 0) + (isNear ? Vector3(0, 3.3f, -3.1f) : Vector3(0, 5.8f, -6.8f)),
                                                      Euler(50, 0, 0));
    }
};

TEST_F(GrindingPictureTest, RendersOneGrinding) {
    Create(GrindableType::DarkBark);
    PictureSheet sheet(5, 324, 576);
    LookAtCut(false);
    sheet.Add();
    LookAtCut(true);
    // The angles must rise, since each picture continues the same grinding.
    for (const float degrees : {1.0f, 10.0f, 20.0f, 30.0f, 38.0f, 44.0f, 48.0f, 54.0f}) {
        GrindTo(degrees);
        sheet.Add();
    }
    Release();
    Run(0.05);
    LookAtCut(false);
    sheet.Add();
    sheet.Save("grinding_log");
}

/// Every type of object, whole and ground down to its limit.
TEST_F(GrindingPictureTest, RendersAllTypes) {
    const std::vector<GrindableType> types = AllTypes();
    PictureSheet sheet(10, 180, 320);
    // Goes through the types in tens, the width of the sheet, so each group fills one row of whole
    // objects and one of ground ones below it.
    for (size_t first = 0; first < types.size(); first += 10) {
        for (const bool isGround : {false, true}) {
            for (size_t i = first; i < first + 10; ++i) {
                if (i < types.size()) {
                    finishes.clear();
                    Create(types[i]);
                    LookAtCut(isGround);
                    if (isGround) GrindTo(47);
                }
                // Also adds pictures for places after the last type. With 14 types the second
                // group would have 4 objects and 6 empty pictures, and the ground row would still
                // line up with the whole one.
                sheet.Add();
                if (i < types.size()) {
                    Release();
                    RunFrames(2);
                    // The controller hands the object over first, so it no longer holds what is
                    // destroyed here. The frame after it lets the stage clear before the next
                    // object is created.
                    Destroy(&controller->ReleaseActiveGrindable()->Owner());
                    RunFrames(1);
                }
            }
        }
    }
    sheet.Save("grinding_types");
}
