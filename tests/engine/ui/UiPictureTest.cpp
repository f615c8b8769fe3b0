/*
 * Builds whole screens from the real UI sprites and prefabs and saves them as pictures, with a few
 * checks that can run without anyone looking. One test goes through the sprites in the UI folder,
 * and the others write a screen as JSON, load it and instantiate it under the canvas. Frames have
 * to run between building a screen and saving it or reading its pixels. The checks cover painted
 * sprites, the number of batches and the colour at the centre of the screen.
 */
#include "engine/effects/ParticleSystem.h"
#include "engine/render/Graphics.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/UiTest.h"

using namespace Engine;

// Adds nothing to the fixture, but gives these tests a suite name of their own.
class UiPictureTest : public UiTest {};

TEST_F(UiPictureTest, AllSpritesShowSomething) {
    Screen::SetSize(1080, 1920);
    camera->backgroundColor = Color::Hex(0x55AEF2);
    auto* grid = Add<LayoutGroup>("grid", canvas, {0, 0}, {1060, 1900});
    grid->direction = LayoutGroup::Direction::Grid;
    grid->alignment = Alignment::UpperLeft;
    grid->cellSize = {140, 160};
    grid->spacing = {10, 12};
    for (const std::string& path : Resources::List("Textures/UI")) {
        auto* sprite = Resources::Load<Sprite>(path);
        // Stops at the first sprite that fails to load, since the code below uses it without
        // checking.
        ASSERT_TRUE(sprite) << path;
        // The outer image is a cell placed by the grid, and the inner one shows the sprite. In a
        // cell 160 high, the picture spans y -45 to 65 and the name -78 to -54, so they don't
        // overlap.
        Image* image = Add<Image>("image", Add<Image>("cell", grid), {0, 10}, {120, 110});
        image->GetComponentInParent<LayoutGroup>();
        // The cell is there just to hold the other two, so its own image is made transparent.
        image->GetTransform().Parent()->GetComponent<Image>()->color = Clear;
        image->sprite = sprite;
        image->keepsAspectRatio = true;
        // The cell was added last, so it is the grid's last child, and the name goes into it next
        // to the picture.
        Label* label = Add<Label>("name", grid->GetTransform().Child(grid->GetTransform().ChildCount() - 1)->GetComponent<Image>(),
                                  {0, -66}, {140, 24});
        label->text = sprite->Name();
        label->style.size = 20;
        int width, height;
        const std::vector<uint8_t> pixels = sprite->Paint(0.5f, width, height);
        int covered = 0;
        // Steps through the alpha bytes and counts pixels that are clearly visible. More than 30
        // of them at half scale rules out a sprite that loads but paints next to nothing.
        for (size_t i = 3; i < pixels.size(); i += 4) covered += pixels[i] > 32;
        EXPECT_GT(covered, 30) << path;
    }
    RunFrames(1);
    Graphics::SavePicture("build/pictures/ui_sprites.png");
}

/// A result screen, made of the shared parts like any other screen.
TEST_F(UiPictureTest, RendersScreenInAllWindowSizes) {
    // The root is anchored from 0 to 1 with no extra size, so it fills the canvas at any window
    // size. Entries with "extends" start from a prefab, and "set" changes single fields in it by
    // path, through child names to a component and its field. The Settings button is anchored to
    // the upper left corner, so it follows that corner, while the others keep their distance from
    // the centre.
    WriteContent("Result.json", R"({
      "rect": { "anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [0, 0] },
      "components": [{ "class": "Engine.Image", "color": "#23214F9E" }],
      "children": [
        { "name": "Bar", "extends": "Prefabs/UI/Bar", "rect": { "anchoredPosition": [0, 780] } },
        { "name": "Left", "rect": { "anchoredPosition": [-270, 490], "sizeDelta": [250, 250] }, "rotation": [0, 0, 12],
          "components": [{ "class": "Engine.Image", "sprite": "Textures/UI/StarWon" }] },
        { "name": "Right", "rect": { "anchoredPosition": [270, 490], "sizeDelta": [250, 250] }, "rotation": [0, 0, -12],
          "components": [{ "class": "Engine.Image", "sprite": "Textures/UI/StarEmpty" }] },
        { "name": "Middle", "rect": { "anchoredPosition": [0, 540], "sizeDelta": [320, 320] },
          "components": [{ "class": "Engine.Image", "sprite": "Textures/UI/StarWon" }] },
        { "name": "Prize", "rect": { "anchoredPosition": [0, 45] },
          "components": [
            { "class": "Engine.Image", "sprite": "Textures/UI/PanelGlass" },
            { "class": "Engine.ContentSizeFitter" },
            { "class": "Engine.LayoutGroup", "padding": [48, 24, 56, 24], "spacing": [28, 0] }],
          "children": [
            { "name": "Icon", "rect": {}, "components": [
              { "class": "Engine.Image", "sprite": "Textures/UI/Ticket" },
              { "class": "Engine.LayoutElement", "preferredWidth": 190, "preferredHeight": 142 }] },
            { "name": "Amount", "rect": {}, "components": [{ "class": "Engine.Label", "text": "45", "style": { "size": 160 } }] }] },
        { "name": "Get", "extends": "Prefabs/UI/Button", "rect": { "anchoredPosition": [0, -370] },
          "set": { "Face/Label/Engine.Label.text": "GET +50" } },
        { "name": "Off", "extends": "Prefabs/UI/Button", "rect": { "anchoredPosition": [0, -720], "sizeDelta": [420, 120] },
          "set": { "Engine.Button.interactable": false, "Face/Label/Engine.Label.text": "ЗАКРЫТО", "Face/Label/Engine.Label.style.size": 52 } },
        { "name": "No", "rect": { "anchoredPosition": [0, -550], "sizeDelta": [500, 100] },
          "components": [{ "class": "Engine.Label", "text": "NO THANKS", "style": { "size": 52 } }] },
        { "name": "Settings", "extends": "Prefabs/UI/RoundButton", "set": { "Face/Icon/Engine.Image.sprite": "Textures/UI/Gear" },
          "rect": { "anchorMin": [0, 1], "anchorMax": [0, 1], "anchoredPosition": [116, -300] } }
      ] })");
    camera->backgroundColor = Color::Hex(0x55AEF2);
    auto* screen = Resources::Load<SceneObject>("Result");
    // A mistake in the JSON above should end the test here, before Instantiate is given a null.
    ASSERT_TRUE(screen);
    SceneObject* shown = Instantiate(screen, &canvas->GetTransform());
    // The first entry spells out its type, which lets the others be plain braces. Tall and small
    // have the same proportions at different resolutions, while wide turns the screen to
    // landscape.
    for (const auto& [width, height, name] : {std::tuple(1080, 1920, "tall"), {540, 960, "small"}, {1280, 720, "wide"}}) {
        Screen::SetSize(width, height);
        // The new size needs a frame for layout and drawing before the picture and the batch count
        // reflect it.
        RunFrames(1);
        Graphics::SavePicture(std::string("build/pictures/ui_") + name + ".png");
        // Panels, icons and text of the whole screen have to be drawn in one batch. A sprite or
        // label that can't share it with the rest makes this fail.
        EXPECT_LE(canvas->BatchCount(), 1u);
    }
    // Children that come from a prefab can be found by path in the instance.
    EXPECT_TRUE(shown->GetTransform().Find("Get/Face/Label"));
}

/// A popup with a lit 3D object in front of it, covered with confetti.
TEST_F(UiPictureTest, RendersObjectInFrontOfPopup) {
    WriteContent("Won.json", R"({
      "rect": { "anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [0, 0] },
      "components": [{ "class": "Engine.Image", "color": "#23214F9E" }],
      "children": [
        { "name": "Panel", "rect": { "sizeDelta": [880, 1180] }, "components": [{ "class": "Engine.Image", "sprite": "Textures/UI/Panel" }] },
        { "name": "Title", "rect": { "anchoredPosition": [0, 590], "sizeDelta": [1000, 160] },
          "components": [{ "class": "Engine.Label", "text": "NEW TARGET", "style": { "size": 112 } }] },
        { "name": "Get", "extends": "Prefabs/UI/Button", "rect": { "anchoredPosition": [0, -440] },
          "set": { "Face/Label/Engine.Label.text": "GREAT" } }
      ] })");
    camera->backgroundColor = Color::Hex(0x55AEF2);
    // Both cameras would draw the body without this. The main camera leaves its layer out, and the
    // late camera below draws nothing else.
    camera->layerMask = ~Layers::MaskOf(Layers::LateGeometry);
    Instantiate(Resources::Load<SceneObject>("Won"), &canvas->GetTransform());
    Instantiate(Resources::Load<SceneObject>("Prefabs/VFX/VFX_Confetti_00"), &canvas->GetTransform());
    SceneObject::Create("Sun")->AddComponent<Light>()->GetTransform().SetEulerAngles({42, -62, 0});

    auto* body = SceneObject::Create("Body")->AddComponent<MeshRenderer>();
    // The layer is what hands the body from one camera to the other, so it has to match both
    // masks.
    body->Owner().SetLayer(Layers::LateGeometry);
    body->SetMesh(Resources::Load<Mesh>("Meshes/Targets/Common_PiggyBank"));
    body->SetMaterial(0, Resources::Load<Material>("Materials/Paint"));
    body->GetTransform().SetPosition({0, -1, 9});
    auto* late = SceneObject::Create("Late")->AddComponent<Camera>();
    // The settings are copied first, so that the lines below can replace some of them. The other
    // way round, the copy could overwrite them.
    late->CopySettings(*camera);
    late->fieldOfView = 40;
    // Clearing would wipe out the popup that is already drawn. The depth of 10 puts this camera
    // after the main one, so the body appears in front.
    late->SetClearMode(ClearMode::Nothing);
    late->depth = 10;
    late->layerMask = Layers::MaskOf(Layers::LateGeometry);

    // Gives the confetti time to spread before the picture is taken.
    Run(0.8);
    Graphics::SavePicture("build/pictures/ui_body.png");
    int width, height;
    const std::vector<uint8_t> pixels = Graphics::RenderPixels(width, height);
    // Four bytes per pixel, so this points to the red of the pixel in the middle of the screen,
    // with green next to it.
    const uint8_t* middle = &pixels[(static_cast<size_t>(height / 2) * static_cast<size_t>(width) + static_cast<size_t>(width / 2)) * 4];
    // White has equal red and green, so a lead of more than 40 shows that the body was drawn over
    // the panel.
    EXPECT_GT(middle[0], middle[1] + 40) << "pink, where the panel is white";
}
