/*
 * Draws a gradient behind a camera into a small picture and compares its pixels with and without a
 * baked texture. The same component takes over the camera's clear mode while it is enabled, so one
 * test follows it from the default gradient through five gradient types to being disabled.
 */
#include "uikit/GradientBackground.h"

#include <set>

#include "engine/EngineTest.h"
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"
#include "engine/render/Skybox.h"

using namespace Engine;
using namespace Modules::UiKit;

class GradientBackgroundTest : public EngineTest {
protected:
    static constexpr int Width = 60, Height = 90;

    static std::vector<uint8_t> Picture() {
        int width = 0, height = 0;
        return Graphics::RenderPixels(width, height);
    }
};

TEST_F(GradientBackgroundTest, LooksTheSameBakedAndRestoresClearMode) {
    if (!Graphics::Start(false)) GTEST_SKIP() << "There is no GPU";
    Screen::SetSize(Width, Height);
    Camera& camera = *SceneObject::Create("Camera")->AddComponent<Camera>();
    // Has to be set before the background is added, because adding it switches the mode to Color,
    // and disabling it at the end must bring back Skybox.
    camera.SetClearMode(ClearMode::Skybox);
    auto& background = *camera.Owner().AddComponent<GradientBackground>();
    EXPECT_EQ(camera.GetClearMode(), ClearMode::Color);
    EXPECT_EQ(background.Gradient.keys.size(), 2u) << "it is grey by default";
    RunFrames(1);
    const std::vector<uint8_t> grey = Picture();
    background.UseBakedRenderTexture = true;
    RunFrames(1);
    EXPECT_TRUE(Picture() == grey) << "changes have no effect before SetDirty";
    const Color red = Color::Hex(0xFF0000), green = Color::Hex(0x00FF00), blue = Color::Hex(0x0000FF);
    background.Gradient.keys = {{0, red}, {0.2f, green}, {0.4f, blue}, {0.5f, red}, {0.6f, green}, {0.8f, blue}, {1, red}};  // one too many
    for (int type = 0; type < 5; ++type) {
        background.GradientType = static_cast<GradientType>(type);
        // Types 1 and 3 run inverted, the others not, which covers both directions without a
        // second loop.
        background.InvertDirection = type % 2 == 1;
        std::vector<uint8_t> pictures[2];
        for (const bool baked : {false, true}) {
            background.UseBakedRenderTexture = baked;
            background.SetDirty();
            RunFrames(1);
            pictures[baked] = Picture();
        }
        int difference = 0;
        // The bytes are promoted to int before the subtraction, so 3 - 5 gives -2 and not a
        // wrapped 254.
        for (size_t i = 0; i < pictures[0].size(); ++i) difference = std::max(difference, std::abs(pictures[0][i] - pictures[1][i]));
        EXPECT_LE(difference, 4) << EnumName(background.GradientType);
        const std::set<uint8_t> greens = [&] {
            std::set<uint8_t> found;
            // Starts at the second byte and steps over four-byte pixels, so just the green channel
            // is collected.
            for (size_t i = 1; i < pictures[0].size(); i += 4) found.insert(pictures[0][i]);
            return found;
        }();
        // Two equally blank pictures would pass the comparison above; many shades of green prove
        // that a gradient was drawn.
        EXPECT_GT(greens.size(), 20u) << EnumName(background.GradientType) << " has only one colour";
    }
    background.Gradient = {};
    background.SetDirty();
    RunFrames(1);
    EXPECT_FALSE(background.Gradient.keys.empty());
    background.SetEnabled(false);
    EXPECT_EQ(camera.GetClearMode(), ClearMode::Skybox);
    EXPECT_THROW(GradientBackground::GetKeywodForGradientType(static_cast<GradientType>(5)), ArgumentOutOfRangeError);
}
