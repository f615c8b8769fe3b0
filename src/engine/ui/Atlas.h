#pragma once
#include <functional>

#include "engine/render/Texture.h"

namespace Engine {

/// Large textures that glyphs and sprites share, so that a whole screen takes few draw calls.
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
    static Region Add(int width, int height, const uint8_t* rgba) { return Add(Prepare(width, height, rgba)); }
    /// The same in two steps. The first one copies the pixels, and can run on any thread.
    static Texture::Part Prepare(int width, int height, const uint8_t* rgba);
    static Region Add(Texture::Part image);
    /// For images that take long to paint: `paint` is called on a worker thread. Until it has finished, the
    /// region shows the coarse image, which has a quarter of the resolution.
    static Region AddAsync(int width, int height, const std::vector<uint8_t>& coarse, std::function<std::vector<uint8_t>()> paint);
    /// Called by the frame loop: shows the images that workers have finished.
    static void ReplaceCoarseImages();
    /// Called before rendering. Also uploads what isn't visible yet, to avoid a hitch when it is first shown.
    static void UploadPages();
    /// For screenshots: waits for all images still being painted. Returns false if there were none.
    static bool FinishPainting();
    /// Glyphs are all on the first page, in an area of their own, so that a text never needs two textures.
    static Region AddGlyph(int width, int height, const uint8_t* rgba);
    /// Solid white, for coloured surfaces without an image.
    static const Region& White();

    /// Changes when the atlas is cleared.
    static unsigned Generation();
    static void Clear();
    /// Called by the frame loop: frees cleared pages once nothing being drawn uses them.
    static void FreeClearedPages();
    static size_t PageCount();
};

}  // namespace Engine
