#include "engine/mesh/MeshParts.h"
#include "game/grinding/GrindingStage.h"

using namespace Mirovane;

/// Films the grinding for people to look at: build/pictures/grinding_*.png.
class GrindingPictureTest : public GrindingStage {
protected:
    GrindingPictureTest() {
        camera->fieldOfView = 60;
        SceneObject::Create("Sun")->AddComponent<Light>()->GetTransform().SetEulerAngles({42, -62, 0});
        AddDisc(40, -0.1f, 0x55AEF2);
        AddDisc(3.2f, -0.06f, 0xFFFFFF);
        AddDisc(3.1f, -0.05f, 0x94C5F2);
    }

    void AddDisc(float radius, float height, uint32_t color) {
        auto mesh = std::make_shared<MeshRecipe>();
        auto disc = std::make_shared<Lathe>();
        disc->profile = {{radius, height}, {radius, height - 0.2f}};
        disc->sides = 96;
        disc->color = Color::Hex(color);
        mesh->parts = {disc};
        mesh->Build();
        auto* floor = SceneObject::Create("Floor")->AddComponent<MeshRenderer>();
        floor->SetMesh(mesh);
        floor->SetMaterial(0, Resources::Load<Material>("Materials/Floor"));
    }

    void LookAtCut(bool isNear) {
        camera->GetTransform().SetPositionAndRotation(Vector3(0, 3.4f, 0) + (isNear ? Vector3(0, 3.3f, -3.1f) : Vector3(0, 5.8f, -6.8f)),
                                                      Euler(50, 0, 0));
    }

    /// Pictures side by side.
    class Sheet {
    public:
        Sheet(int columns, int rows, int width, int height)
            : columns(columns), width(width), height(height), pixels(static_cast<size_t>(columns * rows * width * height) * 4) {
            Screen::SetSize(width, height);
        }
        void Add() {
            int shownWidth = width, shownHeight = height;
            const std::vector<uint8_t> picture = Graphics::Picture(shownWidth, shownHeight);
            // Both begin with the lowest row.
            const int rows = static_cast<int>(pixels.size()) / 4 / (columns * width * height);
            const int left = count % columns * width, bottom = (rows - 1 - count / columns) * height;
            for (int y = 0; y < height; ++y)
                std::copy_n(&picture[static_cast<size_t>(y * width) * 4], width * 4,
                            &pixels[static_cast<size_t>((bottom + y) * columns * width + left) * 4]);
            ++count;
        }
        void Save(const std::string& name) const {
            const int sheetWidth = columns * width;
            WritePng("build/pictures/" + name + ".png", sheetWidth, static_cast<int>(pixels.size()) / 4 / sheetWidth, pixels.data());
        }

    private:
        int columns, width, height, count = 0;
        std::vector<uint8_t> pixels;
    };
};

TEST_F(GrindingPictureTest, FilmsOneGrinding) {
    Create(GrindableType::DarkBark);
    Sheet sheet(5, 2, 324, 576);
    LookAtCut(false);
    sheet.Add();
    LookAtCut(true);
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

/// Every kind in its turn, whole and ground down to its line.
TEST_F(GrindingPictureTest, FilmsEveryKind) {
    const std::vector<GrindableType>& order = Data::DataHub::Instance().Grindables()->Order();
    Sheet sheet(10, 8, 180, 320);
    for (size_t first = 0; first < order.size(); first += 10) {
        for (const bool isGround : {false, true}) {
            for (size_t i = first; i < first + 10; ++i) {
                if (i < order.size()) {
                    finishes.clear();
                    Create(order[i]);
                    LookAtCut(isGround);
                    if (isGround) GrindTo(47);
                }
                sheet.Add();
                if (i < order.size()) {
                    Release();
                    RunFrames(2);
                    Destroy(&controller->ReleaseActiveGrindable()->Owner());
                    RunFrames(1);
                }
            }
        }
    }
    sheet.Save("grinding_kinds");
}
