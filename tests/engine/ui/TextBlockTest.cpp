/*
 * Checks how text is split into lines, how wide it is and how it looks when drawn. LinesOf and
 * WidthOf arrange a block without drawing it, so the wrapping tests need no frames and take their
 * limits from measured words instead of fixed numbers. The outline test reads rendered pixels and
 * compares them with the glyph's own measurements, and the last test saves a picture of many sizes
 * for viewing.
 */
#include "engine/render/Graphics.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/SceneLabel.h"
#include "engine/ui/UiTest.h"

using namespace Engine;

class TextBlockTest : public UiTest {
protected:
    // A width of 0 means no limit. Otherwise wrapped text may exceed the width by at most 1
    // percent, so this must not be used with words wider than the limit.
    static size_t LinesOf(std::string_view text, float width, const TextStyle& style = {}) {
        TextBlock block;
        block.Arrange(text, style, width);
        EXPECT_TRUE(width == 0 || !style.wraps || block.Size().x <= width * 1.01f) << text;
        return block.LineCount();
    }
    static float WidthOf(std::string_view text) {
        TextBlock block;
        block.Arrange(text, {}, 0);
        return block.Size().x;
    }
};

TEST_F(TextBlockTest, BreaksBetweenWords) {
    const float width = WidthOf("Don't cross the");
    EXPECT_EQ(LinesOf("Don't cross the line", 0), 1u);
    EXPECT_EQ(LinesOf("Don't cross the line", width), 2u);
    // Extra spaces at the break neither add a line nor push a word down.
    EXPECT_EQ(LinesOf("Don't cross the   line", width), 2u);
    // The lines are "Don't", "cross", an empty one and "the line", so a blank line counts.
    EXPECT_EQ(LinesOf("Don't\ncross\n\nthe line", width), 4u);
    EXPECT_EQ(LinesOf("Не пересекай линию", WidthOf("пересекай")), 3u);
    EXPECT_EQ(LinesOf("", width), 1u);
    EXPECT_EQ(LinesOf("Don't cross the line", width, {.wraps = false}), 1u);
    TextBlock block;  // long words aren't broken
    block.Arrange("Grinderizer and more", {}, 20);
    EXPECT_EQ(block.LineCount(), 3u);
    EXPECT_GT(WidthOf("ЙЖщ"), WidthOf("ЙЖ"));
    // The narrow no-break space is as wide as a plain space, while the soft hyphen and the
    // zero-width space take no room.
    EXPECT_EQ(WidthOf("Génial\u202F!"), WidthOf("Génial !"));
    EXPECT_EQ(WidthOf("Daten\u00ADschutz\u200B"), WidthOf("Datenschutz"));
}

/// Weight, outline and drop shadow are proportional to the font size.
TEST_F(TextBlockTest, OutlineScalesWithFontSize) {
    Screen::SetSize(1080, 1920);
    camera->backgroundColor = Color(0, 1, 0);
    Label* label = Add<Label>("label", canvas, {0, 0}, {1000, 1000});
    // The letter is a plain bar, so the middle row crosses it once and the middle column runs
    // along its whole length.
    label->text = "I";
    const Font::Glyph& glyph = Font::Default().Get('I');
    for (const float size : {400.0f, 160.0f, 112.0f, 76.0f, 44.0f}) {
        label->style.size = size;
        int width, height;
        RunFrames(1);
        const std::vector<uint8_t> pixels = Graphics::RenderPixels(width, height);
        // Along the middle row and the middle column: how much is white, and how much not background.
        const auto measure = [&](size_t start, size_t step, int count) {
            Vector2 sums(0);
            for (int i = 0; i < count; ++i) {
                const uint8_t* pixel = &pixels[(start + static_cast<size_t>(i) * step) * 4];
                const float red = static_cast<float>(pixel[0]) / 255, green = static_cast<float>(pixel[1]) / 255;
                // Maps the red of ink, 0.137, to 0 and the red of white to 1, so blended edge
                // pixels count in part.
                const float white = std::max(0.0f, (red - 0.137f) / 0.863f);  // ink has a little red
                sums += Vector2(white, red > 0.05f || green < 0.95f ? 1 : 0);
            }
            return sums;
        };
        // Dividing by the font size makes the results comparable at all sizes. The tolerance of
        // 1.5 pixels shrinks likewise, from 0.034 at size 44 to under 0.004 at 400.
        const Vector2 across = measure(static_cast<size_t>(width) * static_cast<size_t>(height / 2), 1, width) / size;
        const Vector2 down = measure(static_cast<size_t>(width / 2), static_cast<size_t>(width), height) / size;
        const float pixel = 1.5f / size;
        EXPECT_NEAR(across.x, glyph.max.x - glyph.min.x + 0.08f, pixel) << size;
        EXPECT_NEAR(across.y, glyph.max.x - glyph.min.x + 0.28f, pixel * 1.5f) << size;
        EXPECT_NEAR(down.x, glyph.max.y - glyph.min.y + 0.08f, pixel) << size;
        // White and outline together add 0.28 in both directions, and the shadow adds 0.09 more,
        // just in height.
        EXPECT_NEAR(down.y, glyph.max.y - glyph.min.y + 0.28f + 0.09f, pixel * 1.5f) << size;
    }
}

TEST_F(TextBlockTest, RendersAllSizes) {
    Screen::SetSize(1080, 1920);
    camera->backgroundColor = Color::Hex(0x55AEF2);
    auto* column = Add<LayoutGroup>("column", canvas, {0, 200}, {1060, 1440});
    column->direction = LayoutGroup::Direction::Column;
    column->stretchesAcross = true;
    column->spacing = {0, 24};
    for (const float size : {160.0f, 112.0f, 76.0f, 44.0f, 32.0f, 24.0f}) {
        Label* label = Add<Label>("label", column);
        label->style.size = size;
        label->text =
            size > 100 ? "TAP AVA 45\nПривет, Я" : "To AWAY WAVE LT. 1.2K VA Ty Fo P, 1/12 GET +50\nСъешь ещё этих булок ЖЁСТКО ТУДА";
    }
    auto* sign = SceneObject::Create("sign")->AddComponent<SceneLabel>();
    sign->text = "25 m";
    // Turned by 40 degrees and placed in the scene itself, to show text in perspective beside the
    // flat labels.
    sign->GetTransform().SetPositionAndRotation({0, -2.75f, 6}, Euler(0, 40, 0));
    RunFrames(1);
    Graphics::SavePicture("build/pictures/ui_text.png");
}
