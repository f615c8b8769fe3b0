/*
 * Builds small canvases and checks where things are placed, which graphic is found at a point,
 * what gets rebuilt and which pixels are drawn. Sizes and positions are valid only after a layout,
 * so tests run a frame or call Canvas::LayoutAll before they read them. Hit tests, by contrast,
 * are often repeated without a new frame, to show that they follow the current order and flags.
 * The glyph atlas is shared by all labels, so tests that depend on how full it is clear it first.
 */
#include "engine/base/Text.h"
#include "engine/render/Graphics.h"
#include "engine/ui/Atlas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ContentSizeFitter.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/RectMask.h"
#include "engine/ui/UiTest.h"
#include "engine/ui/UiTweens.h"

using namespace Engine;

class CanvasTest : public UiTest {};

static Vector2 OnScreen(const Camera& camera, const Vector3& world) { return Vector2(camera.WorldToScreen(world)); }

TEST_F(CanvasTest, FitsReferenceSizeIntoAnyWindow) {
    RectTransform* corner = Add<Image>("corner", canvas)->Owner().GetRectTransform();
    // Pinned to the upper right corner of the canvas, so its position on the screen shows whether
    // the canvas fills the view exactly.
    corner->SetAnchors({1, 1}, {1, 1});
    corner->SetAnchoredPosition({0, 0});
    // The canvas keeps at least 1080 x 1920 units and grows in the direction with room to spare.
    // For a window of 1920 x 1080 the scale is the smaller of 1920 / 1080 and 1080 / 1920, which
    // is 0.5625, so the width is 1920 / 0.5625 = 3413.33. In the last case the camera has 540 x
    // 480 pixels, the scale is 0.25 and the width 2160.
    struct {
        int width, height;
        Vector2 size;
        float part = 1;  // the camera's share of the window's height
    } const cases[] = {{540, 960, {1080, 1920}},
                       {1080, 1920, {1080, 1920}},
                       {1920, 1080, {3413.33f, 1920}},
                       {300, 1000, {1080, 3600}},
                       {540, 960, {2160, 1920}, 0.5f}};
    for (const auto& each : cases) {
        Screen::SetSize(each.width, each.height);
        camera->viewport.height = each.part;
        // The canvas has to follow a camera that is moved and turned.
        camera->GetTransform().SetPosition({3, 20, -7});
        camera->GetTransform().SetEulerAngles({20, 130, 0});
        Canvas::LayoutAll();
        const RectTransform& rect = *canvas->Owner().GetRectTransform();
        EXPECT_NEAR(rect.Size().x, each.size.x, 0.1f);
        EXPECT_NEAR(rect.Size().y, each.size.y, 0.1f);
        const Vector2 at = OnScreen(*camera, corner->Position());
        EXPECT_NEAR(at.x, each.width, 0.1f);
        // The viewport starts at the bottom of the window, so its upper edge is at the camera's
        // share of the height.
        EXPECT_NEAR(at.y, static_cast<float>(each.height) * each.part, 0.1f);
    }
}

TEST_F(CanvasTest, OverlayUsesWindowPixels) {
    auto* overlay = SceneObject::CreateRect("overlay")->AddComponent<Canvas>();
    overlay->mode = Canvas::Mode::Overlay;
    // The window's centre is at 270, 480. The image is centred 100 pixels to the right and 10
    // wide, so it covers x from 365 to 375: 370 hits it and 376 doesn't.
    Image* image = Add<Image>("image", overlay, {100, 0}, {10, 10});
    RunFrames(1);
    EXPECT_EQ(overlay->Owner().GetRectTransform()->Size(), Vector2(540, 960));
    EXPECT_EQ(Canvas::HitTest({370, 480}), image);
    EXPECT_EQ(Canvas::HitTest({376, 480}), nullptr);

    overlay->Owner().SetLayer(Layers::UI);  // before it gets its camera
    overlay->mode = Canvas::Mode::Camera;
    overlay->camera = camera;
    RunFrames(1);
    // Switching from overlay to a camera must keep a layer that was chosen before.
    EXPECT_EQ(overlay->Owner().Layer(), Layers::UI);
}

TEST_F(CanvasTest, SharesScreenWithOtherCameras) {
    auto* second = SceneObject::CreateRect("second")->AddComponent<Canvas>();
    second->camera = SceneObject::Create("camera")->AddComponent<Camera>();
    camera->viewport = {0, 0, 0.5f, 1};
    second->camera->viewport = {0.5f, 0, 0.5f, 1};
    const Image *left = Add<Image>("left", canvas), *right = Add<Image>("right", second);
    RunFrames(1);
    // Each canvas is centred in its camera's half of the window, at a quarter and three quarters
    // of 540 pixels.
    EXPECT_EQ(Canvas::HitTest({135, 480}), left);
    EXPECT_EQ(Canvas::HitTest({405, 480}), right);
}

TEST_F(CanvasTest, HitReturnsTopmostGraphic) {
    Image* below = Add<Image>("below", canvas);
    Image* above = Add<Image>("above", canvas);
    RunFrames(1);
    EXPECT_EQ(Canvas::HitTest(At(0, 0)), above);
    below->GetTransform().SetAsLastSibling();
    // No frame has run since the order changed, so the hit test can't rely on an order stored
    // earlier.
    EXPECT_EQ(Canvas::HitTest(At(0, 0)), below);
    EXPECT_EQ(Canvas::HitTest(At(101, 0)), nullptr);

    // Sorting has precedence over the hierarchy. Non-blocking, zero-size and clipped graphics aren't hit.
    Canvas* popup = Add<Canvas>("popup", canvas);
    // By hierarchy alone it would now be below both images, so only its sorting order can bring it
    // to the top.
    popup->GetTransform().SetAsFirstSibling();
    popup->overridesSorting = true;
    popup->sortingOrder = 5;
    Image* sorted = Add<Image>("sorted", popup);
    RunFrames(1);
    EXPECT_EQ(Canvas::HitTest(At(0, 0)), sorted);
    auto* group = popup->Owner().AddComponent<CanvasGroup>();
    group->blocksInput = false;
    // Input passes through the whole group to the next graphic below, and isn't lost.
    EXPECT_EQ(Canvas::HitTest(At(0, 0)), below);
    group->blocksInput = true;
    sorted->GetTransform().SetLocalScale(0);
    EXPECT_EQ(Canvas::HitTest(At(0, 0)), below);
    below->receivesTouches = false;
    EXPECT_EQ(Canvas::HitTest(At(0, 0)), above);
    Canvas* late = MakeCanvas("late", 10);
    // The mask reaches 50 to each side and the image 200, so a point at 60 is inside the image but
    // clipped.
    auto* window = Add<RectMask>("window", late, {0, 0}, {100, 100});
    Image* wide = Add<Image>("wide", window, {0, 0}, {400, 400});
    EXPECT_EQ(Canvas::HitTest(At(40, 0)), wide);
    // The popup's image has no size and "below" takes no touches, so "above" is the next one left.
    EXPECT_EQ(Canvas::HitTest(At(60, 0)), above);
    late->SetEnabled(false);
    EXPECT_EQ(Canvas::HitTest(At(40, 0)), above);
}

TEST_F(CanvasTest, LayoutGroupsFitTheirContent) {
    auto* row = Add<LayoutGroup>("row", canvas, {0, 0}, {10, 10});
    row->padding = {20, 10, 20, 10};
    row->spacing = {30, 0};
    row->Owner().AddComponent<ContentSizeFitter>();
    auto* label = Add<Label>("label", row);
    label->text = "45";
    auto* icon = Add<Image>("icon", row);
    icon->Owner().AddComponent<LayoutElement>()->preferredWidth = 100;
    icon->GetComponent<LayoutElement>()->preferredHeight = 80;
    RunFrames(1);
    const Vector2 text = label->PreferredSize(0);
    const auto widthOf = [](Component* component) { return component->Owner().GetRectTransform()->Size().x; };
    // 20 + 20 padding, 30 spacing and the icon's 100 make 170 besides the text. The height is the
    // icon's 80 with 10 + 10 padding.
    EXPECT_NEAR(widthOf(row), text.x + 170, 0.01f);
    EXPECT_NEAR(row->Owner().GetRectTransform()->Size().y, 100, 0.01f);
    // The icon is last in the row: from the right edge, 20 padding and half of its width, 50, lead
    // to its centre.
    EXPECT_NEAR(icon->GetTransform().LocalPosition().x, widthOf(row) / 2 - 70, 0.01f);

    label->text = "1000000";
    RunFrames(1);
    EXPECT_NEAR(widthOf(row), label->PreferredSize(0).x + 170, 0.01f);
    icon->Owner().SetActive(false);
    RunFrames(1);
    // An inactive child gives up its spacing along with its width, so only the padding of 40
    // remains.
    const float largest = label->PreferredSize(0).x + 40;
    EXPECT_NEAR(widthOf(row), largest, 0.01f);
    row->GetComponent<ContentSizeFitter>()->shrinks = false;
    label->text = "1";
    RunFrames(1);
    // The shorter text would need less, but a fitter that doesn't shrink keeps the largest width
    // so far.
    EXPECT_NEAR(widthOf(row), largest, 0.01f);

    auto* button = Add<LayoutGroup>("button", canvas, {0, 0}, {300, 100});
    auto* caption = Add<Label>("caption", button);
    caption->text = "a long translation";
    caption->minSize = 10;
    Add<Image>("icon", button)->Owner().AddComponent<LayoutElement>()->preferredWidth = 100;
    RunFrames(1);
    // The group has a fixed width of 300 and no fitter. The icon takes its 100 and the caption
    // gets the rest, however long its text.
    EXPECT_NEAR(widthOf(caption), 200, 0.01f) << "it is drawn smaller";

    auto* grid = Add<LayoutGroup>("grid", canvas, {0, 0}, {350, 300});
    grid->direction = LayoutGroup::Direction::Grid;
    grid->spacing = {10, 10};
    grid->alignment = Alignment::UpperLeft;
    for (int i = 0; i < 4; ++i) Add<Image>("cell", grid);
    Canvas::LayoutAll();
    // Cells are 100 wide with gaps of 10. Three take 320 of the 350 units and four would need 430,
    // so the fourth cell starts the second row. The first centre is at -175 + 50 = -125, the third
    // 220 further right at 95, and the second row 110 lower, at -10.
    EXPECT_EQ(grid->GetTransform().Child(2)->LocalPosition(), Vector3(95, 100, 0));
    EXPECT_EQ(grid->GetTransform().Child(3)->LocalPosition(), Vector3(-125, -10, 0));
}

TEST_F(CanvasTest, RebuildsOnlyWhatHasChanged) {
    auto* group = Add<Image>("group", canvas)->Owner().AddComponent<CanvasGroup>();
    Label* label = Add<Label>("label", group);
    Image* image = Add<Image>("image", group);
    Add<Image>("other", canvas);
    int width, height;
    // The count is a running total, so the difference shows what one frame and its drawing have
    // rebuilt.
    const auto built = [&] {
        const unsigned before = Canvas::BuildCount();
        RunFrames(1);
        Graphics::RenderPixels(width, height);
        return Canvas::BuildCount() - before;
    };
    // One for each graphic: the group's image, the label, the image inside and the other one.
    EXPECT_EQ(built(), 4u);
    EXPECT_EQ(built(), 0u);
    label->text = "5";
    EXPECT_EQ(built(), 1u);
    image->color.r = 0;
    EXPECT_EQ(built(), 1u);
    // Moving and fading need no rebuild.
    group->GetTransform().SetLocalScale(0.9f);
    group->alpha = 0.5f;
    camera->GetTransform().SetPosition({0, 5, 0});
    image->Owner().SetActive(false);
    EXPECT_EQ(built(), 0u);
    image->Owner().SetActive(true);
    // Showing an object again reuses what was built before it was hidden.
    EXPECT_EQ(built(), 0u);
}

TEST_F(CanvasTest, FindsTweensByTarget) {
    Image* image = Add<Image>("image", canvas);
    auto* group = image->Owner().AddComponent<CanvasGroup>();
    Tweens::Fade(group, 0, 0.2f);
    Tweens::Fade(image, 0.5f, 0.2f);
    Tweens::Fill(image, 0.25f, 0.1f);
    RunFrames(1);
    // All three tweens belong to the same object, but only the one fading the group has it as its
    // target. Its alpha stays near the start, while both tweens of the image reach their ends.
    EXPECT_EQ(Tweens::Kill(group), 1);
    Run(0.3);
    EXPECT_GT(group->alpha, 0.5f);
    EXPECT_EQ(image->color.a, 0.5f);
    EXPECT_EQ(image->fillAmount, 0.25f);
}

/// All glyphs share an atlas, which is full after a while.
TEST_F(CanvasTest, TextStaysCompleteWhenAtlasIsFull) {
    Label* label = Add<Label>("label", canvas, {0, 0}, {1000, 600});
    label->text = "ABCDEFGH IJKLMNOP QRSTU 中国";  // including characters missing from the font
    int width, height;
    RunFrames(1);
    // The first picture, drawn before the atlas is filled up, is the reference for all later ones.
    const std::vector<uint8_t> whole = Graphics::RenderPixels(width, height), other(60 * 80 * 4, 255);
    // With a different number of foreign glyphs each time, the space runs out at different points
    // of the label's text.
    for (int others = 50; others < 130; others += 10) {
        Atlas::Clear();
        for (int i = 0; i < others; ++i) Atlas::AddGlyph(60, 80, other.data());
        const std::vector<uint8_t> seen = Graphics::RenderPixels(width, height);
        int changed = 0;
        // Counts colour channels that differ clearly. Small deviations are tolerated, but a
        // missing or wrong glyph would exceed 40.
        for (size_t i = 0; i < seen.size(); ++i) changed += std::abs(seen[i] - whole[i]) > 40;
        EXPECT_EQ(changed, 0) << others;
    }
}

TEST_F(CanvasTest, AtlasHoldsTwoAlphabetsInTwoFonts) {
    for (const bool isPlain : {false, true}) {
        Label* label = Add<Label>("label", canvas, {0, isPlain ? 400.0f : -400.0f}, {1000, 600});
        label->text =
            "ABCDEFGHIJKLMNOPQRSTUVWXYZ abcdefghijklmnopqrstuvwxyz "
            "АБВГДЕЖЗИЙКЛМНОПРСТУФХЦЧШЩЪЫЬЭЮЯ абвгдежзийклмнопрстуфхцчшщъыьэюя";
        label->style.plain = isPlain;
    }
    int width, height;
    Graphics::RenderPixels(width, height);  // terminates, since the glyphs get more space at each attempt
    const unsigned before = Atlas::Generation();
    Graphics::RenderPixels(width, height);
    // Once both labels fit, drawing them again must leave the atlas as it is, or it would be
    // refilled in every frame.
    EXPECT_EQ(Atlas::Generation(), before);

    std::string& text = Add<Label>("label", canvas, {0, 0}, {1000, 600})->text;
    // Adds 0x500 = 1280 different characters. With a glyph of their own, they would need far more
    // space than the two alphabets.
    for (char32_t foreign = 0x4E00; foreign < 0x5300; ++foreign) AppendUtf8(text, foreign);
    Graphics::RenderPixels(width, height);
    EXPECT_EQ(Atlas::Generation(), before) << "all missing characters share one glyph";
}

TEST_F(CanvasTest, AtlasHoldsLargestItemBesideGlyphs) {
    const std::vector<uint8_t> pixels(Atlas::MaxItem * Atlas::MaxItem * 4, 255);
    Atlas::Clear();
    // A top edge of at most 1 means that the item lies completely inside the texture.
    EXPECT_LE(Atlas::Add(Atlas::MaxItem, Atlas::MaxItem, pixels.data()).uv.Max().y, 1);
}

TEST_F(CanvasTest, NamesGraphicsWithoutRectangle) {
    // Has to be announced before the panel is instantiated, which is when the message is logged.
    // The parent has a "rect" and the icon doesn't.
    ExpectLog("Engine.Image on Icon is invisible: its object has no \"rect\"");
    WriteContent("Panel.json", R"({ "rect": {}, "children": [{ "name": "Icon", "components": [{ "class": "Engine.Image" }] }] })");
    Instantiate(Resources::Load<SceneObject>("Panel"));
}
