/*
 * Plays one level and joins five moments of it, from grinding to the result, into a single wide
 * picture. Strip collects the rendered pictures, and Save writes them out together.
 */
#include "engine/render/Graphics.h"
#include "engine/render/Texture.h"
#include "game/GameManager.h"
#include "play/Play.h"

#include "Places.h"  // written by the build

using namespace Engine;
using namespace Mirovane;

/// Arranges pictures of the game side by side.
class Strip {
public:
    // RenderPixels also fills in the size. Save uses the last size for all pictures, so the screen
    // must not change in between.
    void Add() { pictures.push_back(Graphics::RenderPixels(width, height)); }
    void Save(const std::filesystem::path& file) const {
        const size_t row = static_cast<size_t>(width) * 4;
        std::vector<uint8_t> sheet;
        // A sheet stores whole rows, so row 0 of each picture comes first, then row 1 and so on.
        // Five pictures of 270 pixels give a sheet 1350 pixels wide.
        for (size_t y = 0; y < static_cast<size_t>(height); ++y)
            for (const std::vector<uint8_t>& picture : pictures)
                sheet.insert(sheet.end(), picture.begin() + static_cast<std::ptrdiff_t>(y * row),
                             picture.begin() + static_cast<std::ptrdiff_t>((y + 1) * row));
        WritePng(file, width * static_cast<int>(pictures.size()), height, sheet.data());
    }

private:
    int width = 0, height = 0;
    std::vector<std::vector<uint8_t>> pictures;
};

// The README's picture. To update it, copy build/pictures/readme.png to docs/game.png.
TEST_F(EngineTest, RendersReadmePicture) {
    Play game({.width = 270, .height = 480});
    Strip strip;
    game.Grind(0.55f);
    strip.Add();
    game.GrindTo(46);
    ASSERT_TRUE(game.RunUntil([] { return Play::State() == GameStateType::ShootingGallery; }));
    game.Run(4);
    strip.Add();
    game.Tap(Middle);
    game.Run(1.6);
    strip.Add();
    ASSERT_TRUE(game.RunUntil([] { return Play::State() == GameStateType::Result; }));
    game.Run(4.5);
    strip.Add();
    game.Run(3);
    strip.Add();
    strip.Save(std::filesystem::path(SOURCE_DIR) / "build/pictures/readme.png");
}
