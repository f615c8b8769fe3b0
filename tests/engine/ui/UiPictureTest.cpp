#include "engine/EngineTest.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

using namespace Engine;

class UiPictureTest : public EngineTest {};

TEST_F(UiPictureTest, First) {
    Screen::SetSize(1080, 1920);
    auto* camera = SceneObject::Create("Camera")->AddComponent<Camera>();
    SceneObject* object = SceneObject::CreateRect("Canvas");
    auto* canvas = object->AddComponent<Canvas>();
    canvas->camera = camera;
    object->AddComponent<CanvasScaler>();
    auto* label = SceneObject::CreateRect("Hold", &object->GetTransform())->AddComponent<Label>();
    label->Owner().GetRectTransform()->SetSizeDelta({1000, 200});
    label->text = "HOLD to Привет";
    label->style.size = 112;
    label = SceneObject::CreateRect("Hold", &object->GetTransform())->AddComponent<Label>();
    label->Owner().GetRectTransform()->SetSizeDelta({1000, 600});
    label->Owner().GetRectTransform()->SetAnchoredPosition({0, -500});
    label->text = "Don't cross the line, and many more words than one line can hold. NO THANKS. TAP AVA";
    const auto image = [&](const char* path, Vector2 at, Vector2 size) {
        auto* image = SceneObject::CreateRect(path, &object->GetTransform())->AddComponent<Image>();
        image->sprite = Resources::Load<Sprite>(std::string("Textures/UI/") + path);
        image->Owner().GetRectTransform()->SetSizeDelta(size);
        image->Owner().GetRectTransform()->SetAnchoredPosition(at);
    };
    image("Button", {0, 400}, {640, 164});
    image("ButtonFace", {0, 400}, {640, 164});
    image("StarWon", {-270, 700}, {250, 250});
    image("StarWon", {0, 700}, {320, 320});
    RunFrames(1);
    Graphics::SavePicture("build/pictures/ui_first.png");
}
