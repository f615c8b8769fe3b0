/*
 * Seats every judge on a two-row stand and photographs them before and during their reactions. The
 * fixture builds the light, the benches and the camera, and RowPosition is shared by benches and
 * judges so that they stay aligned. The result is meant for looking at: the only thing the test
 * asserts is the number of judges.
 */
#include "engine/recipes/MeshPart.h"
#include "engine/recipes/MeshRecipe.h"
#include "engine/recipes/RoundedBox.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"
#include "game/DataHub.h"
#include "game/GameTest.h"
#include "game/PictureSheet.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/judges/Judge.h"

using namespace Mirovane;

/// Takes pictures of all judges: build/pictures/judges_all.png.
class JudgesPictureTest : public GameTest {
protected:
    JudgesPictureTest() {
        SceneObject::Create("Sun")->AddComponent<Light>()->GetTransform().SetEulerAngles({38, 150, 0});
        auto bench = std::make_shared<MeshRecipe>();
        for (const int row : {0, 1}) {
            // The seat is 0.3 high and centred 0.15 below the row, so its top is level with the
            // judges' position. The front board is 3.4 high and centred 2 below, so it starts at
            // -0.3, where the seat ends.
            bench->parts.push_back(Board({25, 0.3f, 1.6f}, RowPosition(row) - Vector3(0, 0.15f, 0.1f), 0xF4F8FF));
            bench->parts.push_back(Board({24, 3.4f, 1}, RowPosition(row) - Vector3(0, 2, 0.3f), 0x2E6FD0));
        }
        bench->Build();
        auto* renderer = SceneObject::Create("Bench")->AddComponent<MeshRenderer>();
        renderer->SetMesh(bench);
        renderer->SetMaterial(0, Resources::Load<Material>("Materials/Floor"));
        camera.backgroundColor = Color::Hex(0x55AEF2);
        camera.fieldOfView = 20;
        camera.GetTransform().SetPositionAndRotation({0, 5.6f, 27}, Euler(6, 180, 0));
    }

    // Row 1 is 3.6 higher and 1.6 further from the camera, which looks along -z from z = 27, so it
    // shows above row 0.
    static Vector3 RowPosition(int row) { return {0, static_cast<float>(row) * 3.6f, static_cast<float>(row) * -1.6f}; }
    static std::shared_ptr<MeshPart> Board(const Vector3& size, const Vector3& position, uint32_t color) {
        auto board = std::make_shared<RoundedBox>();
        board->size = size;
        board->position = position;
        board->color = Color::Hex(color);
        return board;
    }

    // Judge is added last, when the object is in place and its animator has a controller.
    Judge& Seat(JudgeType type, const Vector3& position) {
        const Data::JudgesData& data = *Data::DataHub::Instance().Judges();
        SceneObject* object = Instantiate(ServicesHub::Instance().AssetServices().Judges().LoadJudge(type));
        object->GetTransform().SetPosition(position);
        object->GetComponentInChildren<Animator>()->SetController(data.AnimationController);
        return *object->AddComponent<Judge>();
    }

    // Initialised before the constructor's body, which already positions it.
    Camera& camera = *SceneObject::Create("Camera")->AddComponent<Camera>();
};

TEST_F(JudgesPictureTest, RendersReactionsOfAllJudges) {
    std::vector<Judge*> judges;
    for (const JudgeType type : EnumValues<JudgeType>()) {
        if (type == JudgeType::None) continue;
        const int seat = static_cast<int>(judges.size()), row = seat < 9 ? 0 : 1, count = row == 0 ? 9 : 10;
        // Centres each row. Seats 0 to 8 run from (0 - 4) * -2.4 = 9.6 to -9.6, and seat 9 starts
        // the second row at 10.8. The factor is negative because the camera is turned by 180
        // degrees, so that positive x is on the left of the picture.
        const float x = (static_cast<float>(seat - row * 9) - static_cast<float>(count - 1) / 2) * -2.4f;
        judges.push_back(&Seat(type, RowPosition(row) + Vector3(x, 0, 0)));
    }
    // The layout is made for 9 + 10 judges. A twentieth would sit at x = -13.2, beyond the end of
    // the 25 wide bench.
    EXPECT_EQ(judges.size(), 19u);
    RunFrames(2);
    PictureSheet sheet(1, 1600, 560);
    sheet.Add();
    // Spreads types, scores and reactions over the judges, so that neighbours differ. Judge 7, for
    // example, gets type 7 % 3 = 1, score 7 / 2 = 3 and reaction 7 / 3 % 3 = 2.
    for (const JudgeReactionType type : EnumValues<JudgeReactionType>())
        for (size_t i = 0; i < judges.size(); ++i)
            if (i % 3 == static_cast<size_t>(type))
                judges[i]->PlayReaction(
                    {.Score = static_cast<int>(i / 2), .ReactionType = type, .ReactionId = static_cast<int>(i / 3 % 3)});
    // The pictures after the idle one show the judges 0.4, 1.0 and 2.6 seconds into their
    // reactions.
    Run(0.4);
    sheet.Add();
    Run(0.6);
    sheet.Add();
    Run(1.6);
    sheet.Add();
    sheet.Save("judges_all");
}
