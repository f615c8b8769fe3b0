#include "engine/ui/Atlas.h"

#include <algorithm>
#include <cstring>
#include <thread>

#include "engine/base/Statics.h"
#include "engine/base/Workers.h"
#include "engine/render/GpuCache.h"
#include "engine/render/Screen.h"

namespace Engine {

namespace {

constexpr int InitialGlyphRows = 320;

/// The height of new pages. Small windows need only half a page.
int PageHeight() {
    constexpr int64_t Lowest = 1088, SmallWindow = 540 * 960;
    return static_cast<int>(std::clamp<int64_t>(Lowest * Screen::Width() * Screen::Height() / SmallWindow, Lowest, Atlas::Size));
}

/// Packs rectangles from the bottom up. It only stores the skyline: how high the area is filled at
/// each position.
struct Area {
    struct Step {
        int x, width, y;
    };
    int top = 0;
    std::vector<Step> steps;

    /// Reserves the lowest position where the rectangle fits. Returns false if there is none.
    bool Reserve(int width, int height, int& x, int& y) {
        size_t best = steps.size();
        y = top;
        for (size_t i = 0; i < steps.size(); ++i) {
            if (steps[i].x + width > Atlas::Size) break;
            int low = 0;
            for (size_t k = i; k < steps.size() && steps[k].x < steps[i].x + width; ++k) low = std::max(low, steps[k].y);
            if (low < y && low + height <= top) best = i, y = low;
        }
        if (best == steps.size()) return false;
        x = steps[best].x;
        const int right = x + width;
        size_t past = best;
        while (past < steps.size() && steps[past].x + steps[past].width <= right) ++past;
        if (past < steps.size() && steps[past].x < right) {
            steps[past].width -= right - steps[past].x;
            steps[past].x = right;
        }
        steps.erase(steps.begin() + static_cast<std::ptrdiff_t>(best), steps.begin() + static_cast<std::ptrdiff_t>(past));
        steps.insert(steps.begin() + static_cast<std::ptrdiff_t>(best), {x, width, y + height});
        return true;
    }
};

struct Page {
    std::shared_ptr<Texture> texture;
    Area area;
};

/// An image that a worker is painting. Its region is already reserved.
struct Unfinished {
    Texture* page;
    Task<std::shared_ptr<Texture::Part>> part;
};

struct State {
    std::vector<Page> pages;
    std::vector<Unfinished> unfinished;
    std::vector<Page> cleared;  // the current frame may still use them
    Area glyphs;
    int glyphRows = InitialGlyphRows;  // on the first page
    std::optional<Atlas::Region> white;
    unsigned generation = 1;

    void AddPage() {
        const bool isFirst = pages.empty();
        Page& page = pages.emplace_back();
        page.texture = Texture::CreateEmpty(Atlas::Size, isFirst ? std::max(PageHeight(), glyphRows) : PageHeight());
        page.texture->mipMaps = false;  // with mipmaps, neighbouring images would bleed into each other
        page.area = {page.texture->Height(), {{0, Atlas::Size, isFirst ? glyphRows : 0}}};
        if (isFirst) glyphs = {glyphRows, {{0, Atlas::Size, 0}}};
    }
};
State& Get() {
    static auto* state = new State();
    return *state;
}

/// Allocates an image with an empty border of one pixel.
Texture::Part MakePart(int x, int y, int width, int height) {
    Texture::Part part{x, y, width + 2, height + 2, {}};
    part.pixels.resize(static_cast<size_t>(part.width) * static_cast<size_t>(part.height) * 4);
    return part;
}

uint8_t* RowOf(Texture::Part& part, int y) { return &part.pixels[(static_cast<size_t>(part.width) * static_cast<size_t>(y + 1) + 1) * 4]; }

Texture::Part MakePart(int x, int y, int width, int height, const uint8_t* rgba) {
    Texture::Part part = MakePart(x, y, width, height);
    const size_t row = static_cast<size_t>(width) * 4;
    for (int i = 0; i < height; ++i) std::memcpy(RowOf(part, i), rgba + static_cast<size_t>(i) * row, row);
    return part;
}

Atlas::Region Write(Texture& texture, Texture::Part part) {
    const Vector2 pixel(1.0f / static_cast<float>(texture.Width()), 1.0f / static_cast<float>(texture.Height()));
    const Vector2 start = Vector2(part.x + 1, part.y + 1) * pixel, size = Vector2(part.width - 2, part.height - 2) * pixel;
    texture.Write(std::move(part));
    return {&texture, {start.x, start.y, size.x, size.y}};
}

/// Enlarges an image by a factor of four, with bilinear interpolation.
Texture::Part Enlarge(const std::vector<uint8_t>& small, int atlasX, int atlasY, int width, int height) {
    const int fromWidth = (width + 3) / 4, fromHeight = (height + 3) / 4;
    Texture::Part large = MakePart(atlasX, atlasY, width, height);
    std::vector<uint16_t> row(static_cast<size_t>(fromWidth) * 4);  // interpolated vertically, at the small image's width
    for (int y = 0; y < height; ++y) {
        // The position in the small image, in eighths of its pixels.
        const int py = std::max(2 * y - 3, 0), low = py / 8, high = std::min(low + 1, fromHeight - 1), shareY = py % 8;
        const uint8_t *a = &small[static_cast<size_t>(low) * row.size()], *b = &small[static_cast<size_t>(high) * row.size()];
        for (size_t i = 0; i < row.size(); ++i) row[i] = static_cast<uint16_t>(a[i] * (8 - shareY) + b[i] * shareY);
        uint8_t* out = RowOf(large, y);
        for (int x = 0; x < width; ++x) {
            const int px = std::max(2 * x - 3, 0), shareX = px % 8;
            const uint16_t *left = &row[static_cast<size_t>(px / 8) * 4], *right = px / 8 + 1 < fromWidth ? left + 4 : left;
            for (int part = 0; part < 4; ++part) *out++ = static_cast<uint8_t>((left[part] * (8 - shareX) + right[part] * shareX) / 64);
        }
    }
    return large;
}

/// Reserves a region with a border, on a new page if necessary.
Texture& Allocate(int width, int height, int& x, int& y) {
    if (width > Atlas::MaxItem || height > Atlas::MaxItem) throw ArgumentOutOfRangeError("width", "The image is too large for the atlas");
    for (Page& page : Get().pages)
        if (page.area.Reserve(width + 2, height + 2, x, y)) return *page.texture;
    // Start again with larger pages if the window has grown: with many small ones, a screen would take many
    // draw calls.
    if (!Get().pages.empty() && Get().pages.front().texture->Height() < PageHeight()) Atlas::Clear();
    Get().AddPage();
    return Allocate(width, height, x, y);  // if the first page has too little space beside the glyphs, adds another one
}

const Statics::Reset reset{[] {
    Atlas::Clear();
    Get().glyphRows = InitialGlyphRows;
}};

}  // namespace

Texture::Part Atlas::Prepare(int width, int height, const uint8_t* rgba) { return MakePart(0, 0, width, height, rgba); }

Atlas::Region Atlas::Add(Texture::Part image) {
    Texture& page = Allocate(image.width - 2, image.height - 2, image.x, image.y);
    return Write(page, std::move(image));
}

Atlas::Region Atlas::AddAsync(int width, int height, const std::vector<uint8_t>& coarse, std::function<std::vector<uint8_t>()> paint) {
    int x = 0, y = 0;
    Texture& page = Allocate(width, height, x, y);
    const auto paintPart = [=, paint = std::move(paint)] {
        return std::make_shared<Texture::Part>(MakePart(x, y, width, height, paint().data()));
    };
    Get().unfinished.push_back({&page, Workers::Run(paintPart)});
    return Write(page, Enlarge(coarse, x, y, width, height));
}

void Atlas::UploadPages() {
    glActiveTexture(GL_TEXTURE0);  // the other units have permanent bindings, like the shadow map
    for (const Page& page : Get().pages) GpuCache::Get().TextureOf(*page.texture);
}

void Atlas::ReplaceCoarseImages() {
    std::erase_if(Get().unfinished, [](const Unfinished& each) {
        if (!each.part.IsCompleted()) return false;
        Write(*each.page, std::move(*each.part.Result()));
        return true;
    });
}

bool Atlas::FinishPainting() {
    if (Get().unfinished.empty()) return false;
    for (const Unfinished& each : Get().unfinished)
        while (!each.part.IsCompleted()) std::this_thread::sleep_for(std::chrono::microseconds(100));
    ReplaceCoarseImages();
    return true;
}

Atlas::Region Atlas::AddGlyph(int width, int height, const uint8_t* rgba) {
    State& state = Get();
    if (state.pages.empty()) state.AddPage();
    int x = 0, y = 0;
    if (!state.glyphs.Reserve(width + 2, height + 2, x, y)) {
        // Start again; everything visible is then added again. From now on glyphs get twice the space, since a
        // screen may use two alphabets in two fonts.
        state.glyphRows = std::min(2 * state.glyphRows, Size);
        Clear();
        state.AddPage();
        state.glyphs.Reserve(width + 2, height + 2, x, y);
    }
    return Write(*state.pages[0].texture, MakePart(x, y, width, height, rgba));
}

const Atlas::Region& Atlas::White() {
    State& state = Get();
    if (!state.white) {
        const std::vector<uint8_t> pixels(4 * 4 * 4, 255);
        state.white = Add(4, 4, pixels.data());
        Rect& uv = state.white->uv;  // only its centre, so that filtering doesn't include the empty border
        uv = {uv.x + uv.width / 2, uv.y + uv.height / 2, 0, 0};
    }
    return *state.white;
}

unsigned Atlas::Generation() { return Get().generation; }

size_t Atlas::PageCount() { return Get().pages.size(); }

void Atlas::FreeClearedPages() { Get().cleared.clear(); }

void Atlas::Clear() {
    State& state = Get();
    std::move(state.pages.begin(), state.pages.end(), std::back_inserter(state.cleared));
    state.pages.clear();
    state.white.reset();
    state.unfinished.clear();
    ++state.generation;
}

}  // namespace Engine
