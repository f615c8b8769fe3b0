#pragma once
#include <functional>

#include "engine/render/Texture.h"

namespace Engine {

/// The large textures shared by glyphs and sprites, so that a whole screen is a single draw call.
///
/// Entries stay until the atlas is cleared, which happens when the window's size changes or there is no room for
/// another glyph: then everything visible is painted again.
class Atlas {
public:
    struct Region {
        Engine::Texture* texture = nullptr;
        Rect uv;  // without the empty border that separates neighbours
    };
    static constexpr int Size = 2048;  // width and maximum height of a page
    static constexpr int MaxItem = 1024;

    /// Adds RGBA pixels, bottom row first.
    static Region Add(int width, int height, const uint8_t* rgba);
    /// For images that take long to paint: a worker paints the real one, and until then the coarse one, at a
    /// quarter of the resolution, takes its place.
    static Region AddLater(int width, int height, const std::vector<uint8_t>& coarse, std::function<std::vector<uint8_t>()> paint);
    /// Called by the frame loop: takes over finished images.
    static void TakePainted();
    /// Called before rendering: uploads preloaded images bit by bit, to avoid a hitch when they first appear.
    static void UploadPages();
    /// Waits for all images still being painted, for screenshots. Returns false if there were none.
    static bool FinishPainting();
    /// Glyphs have a reserved part of the first page, so that a text never needs two textures.
    static Region AddGlyph(int width, int height, const uint8_t* rgba);
    /// Solid white, for coloured surfaces without an image.
    static const Region& White();

    /// Changes when the atlas is cleared.
    static unsigned Generation();
    static void Clear();
    /// Called by the frame loop: frees cleared pages once nothing being drawn uses them.
    static void DropCleared();
    static size_t PageCount();
};

}  // namespace Engine
