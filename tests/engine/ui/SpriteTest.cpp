/*
 * Checks sprites described in JSON or loaded from image files, from parsing to the pixels they
 * produce. Make writes a description and loads it by name, and At paints the result on the CPU and
 * picks one pixel. The later tests watch the shared atlas page for repainting and read a rendered
 * frame to see which part of an image is filled.
 */
#include "engine/render/Graphics.h"
#include "engine/ui/CanvasScaler.h"
#include "engine/ui/UiTest.h"

using namespace Engine;

class SpriteTest : public UiTest {
protected:
    /// The colour at a position relative to the sprite's centre.
    static Color At(const Sprite& sprite, float x, float y) {
        // Row 0 is the lowest y. In a picture of 100 by 100, the point -20, -14 is column 30, row
        // 36. The point must lie within the picture, as nothing checks the index.
        int width, height;
        const std::vector<uint8_t> pixels = sprite.Paint(1, width, height);
        const auto column = static_cast<size_t>(x + static_cast<float>(width) / 2),
                   row = static_cast<size_t>(y + static_cast<float>(height) / 2);
        const uint8_t* pixel = &pixels[(row * static_cast<size_t>(width) + column) * 4];
        return Color32(pixel[0], pixel[1], pixel[2], pixel[3]);
    }
    // The fields are inserted as raw JSON after the size. A mistake in them makes the result null.
    Sprite* Make(const std::string& name, const std::string& fields) {
        WriteContent(name + ".json", R"({ "class": "Engine.Sprite", "size": [100, 100], )" + fields + "}");
        return Resources::Load<Sprite>(name);
    }
};

TEST_F(SpriteTest, CombinesShapes) {
    const Sprite& sprite = *Make("A", R"("layers": [
        { "shape": "circle -20 0 20 + circle 20 0 20 - circle 20 0 10 & box 0 10 100 40", "fill": "bad gold" },
        { "shape": "line -20 5 -20 20 ~4", "fill": "ink", "rotation": 180 } ])");
    EXPECT_EQ(At(sprite, -20, -14).a, 0);  // below the box
    EXPECT_EQ(At(sprite, 20, 5).a, 0);     // in the hole
    EXPECT_EQ(At(sprite, 20, 15).a, 1);
    EXPECT_GT(At(sprite, -20, -8).g, At(sprite, -20, 16).g + 0.3f);  // gold below, red above
    EXPECT_EQ(At(sprite, 20, -12), Color(Color32(Color::Hex(0x23214F))));
    EXPECT_EQ(At(sprite, 45, 45).a, 0);
}

TEST_F(SpriteTest, ReportsMistakesWithFileName) {
    ExpectLog("B: there is no shape sphere");
    EXPECT_FALSE(Make("B", R"("layers": [{ "shape": "sphere 1 2 3" }])"));
    ExpectLog("C: box needs more numbers");
    EXPECT_FALSE(Make("C", R"("layers": [{ "shape": "box 1 2 3" }])"));
    ExpectLog("D: there is no colour pinkish");
    EXPECT_FALSE(Make("D", R"("layers": [{ "shape": "box 1 2 3 4", "fill": "pinkish" }])"));
}

TEST_F(SpriteTest, LoadsImageFilesAsSprites) {
    const std::vector<uint8_t> pixels(8 * 4 * 4, 200);
    WriteContent("E.json", "{}");
    WritePng(Folder() / "Icon.png", 8, 4, pixels.data());
    auto* sprite = Resources::Load<Sprite>("Icon");
    ASSERT_TRUE(sprite);
    EXPECT_EQ(sprite->size, Vector2(8, 4));
    // Loading again returns the same object, and the same name also gives the texture that the
    // sprite uses.
    EXPECT_EQ(sprite, Resources::Load<Sprite>("Icon"));
    EXPECT_EQ(sprite->texture, Resources::Load<Texture>("Icon"));
    int width, height;
    EXPECT_THROW(sprite->Paint(1, width, height), InvalidOperationError) << "it would be empty";
}

TEST_F(SpriteTest, PaintAheadAvoidsPaintingWhenDrawn) {
    Sprite& sprite = *Make("F", R"("layers": [{ "shape": "circle 0 0 40" }])");
    const Texture& page = *Atlas::White().texture;
    const Task<> painting = sprite.PaintAhead(2);
    while (!painting.IsCompleted()) RunFrames(1);
    // The version rises when the page is painted. An unchanged number after GetImage(2) proves
    // that the picture was ready, while scale 1 was not prepared and has to be painted now.
    const unsigned painted = page.Version();
    EXPECT_EQ(sprite.GetImage(2).region.texture, &page);
    EXPECT_EQ(page.Version(), painted);
    sprite.GetImage(1);
    EXPECT_GT(page.Version(), painted);
}

TEST_F(SpriteTest, DrawsOnlyFilledPart) {
    // With equal screen and reference sizes one canvas unit is one pixel, and the centre is at
    // pixel 100, 100.
    Screen::SetSize(200, 200);
    canvas->GetComponent<CanvasScaler>()->referenceSize = {200, 200};
    Image* image = Add<Image>("image", canvas, {0, 0}, {100, 100});
    const auto covers = [&](float x, float y) {
        RunFrames(1);
        int width, height;
        const std::vector<uint8_t> pixels = Graphics::RenderPixels(width, height);
        return pixels[(static_cast<size_t>(100 + y) * 200 + static_cast<size_t>(100 + x)) * 4] == 255;
    };
    // 0.3 of 100 units covers x -50 to -20, so -30 is filled and -10 is not. Backwards it covers
    // 20 to 50.
    image->fillAmount = 0.3f;
    image->fill = Image::Fill::Horizontal;
    EXPECT_TRUE(covers(-30, 40) && !covers(-10, 40));
    image->fillsBackwards = true;
    EXPECT_TRUE(covers(30, 40) && !covers(10, 40));
    image->fill = Image::Fill::Vertical;
    EXPECT_TRUE(covers(0, 40) && !covers(0, 10));
    image->fill = Image::Fill::Round;
    image->fillsBackwards = false;
    // 0.3 of a turn is 108 degrees, clockwise from the top. The point 40, -5 is at about 97
    // degrees and 40, -30 at about 127.
    EXPECT_TRUE(covers(10, 40) && covers(40, -5) && !covers(40, -30) && !covers(-10, 40));
    image->fillAmount = 0.8f;
    EXPECT_TRUE(covers(10, 40) && covers(-10, -40) && covers(-40, 5) && !covers(-10, 40));
}
