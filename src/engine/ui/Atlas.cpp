#include "engine/ui/Atlas.h"

#include <algorithm>
#include <cstring>

#include "engine/base/Statics.h"

namespace Engine {

namespace {

constexpr int LetterRows = 700;

/// An area is filled from below: what it knows is how high it is filled at each place.
struct Area {
    struct Step {
        int x, width, y;
    };
    int end = Atlas::Size;
    std::vector<Step> steps;

    /// Finds the lowest place.
    bool Find(int width, int height, int& x, int& y) {
        size_t best = steps.size();
        y = end;
        for (size_t i = 0; i < steps.size(); ++i) {
            if (steps[i].x + width > Atlas::Size) break;
            int low = 0;
            for (size_t k = i; k < steps.size() && steps[k].x < steps[i].x + width; ++k) low = std::max(low, steps[k].y);
            if (low < y && low + height <= end) best = i, y = low;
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

struct State {
    std::vector<Page> pages;
    std::vector<Page> retired;  // what is being drawn may still point to them
    Area letters;
    std::optional<Atlas::Place> white;
    unsigned generation = 1;

    Page& AddPage() {
        Page& page = pages.emplace_back();
        page.texture = Texture::Create(Atlas::Size, Atlas::Size);
        page.texture->mipMaps = false;  // neighbours would run into each other
        page.area.steps = {{0, Atlas::Size, pages.size() == 1 ? LetterRows : 0}};
        if (pages.size() == 1) letters = {LetterRows, {{0, Atlas::Size, 0}}};
        return page;
    }
};
State& Get() {
    static auto* state = new State();
    return *state;
}

Atlas::Place Write(Texture& texture, int x, int y, int width, int height, const uint8_t* rgba) {
    for (int row = 0; row < height; ++row) {
        const size_t target = (static_cast<size_t>(y + 1 + row) * Atlas::Size + static_cast<size_t>(x) + 1) * 4;
        std::memcpy(&texture.pixels[target], rgba + static_cast<size_t>(row) * static_cast<size_t>(width) * 4,
                    static_cast<size_t>(width) * 4);
    }
    texture.TouchRows(y + 1, height);
    constexpr float Pixel = 1.0f / Atlas::Size;
    return {&texture,
            {static_cast<float>(x + 1) * Pixel, static_cast<float>(y + 1) * Pixel, static_cast<float>(width) * Pixel,
             static_cast<float>(height) * Pixel}};
}

const Statics::Reset reset{[] { Atlas::Clear(); }};

}  // namespace

Atlas::Place Atlas::Add(int width, int height, const uint8_t* rgba) {
    if (width > MaxItem || height > MaxItem) throw ArgumentOutOfRangeError("width", "The picture is too large for the atlas");
    int x = 0, y = 0;
    for (Page& page : Get().pages)
        if (page.area.Find(width + 2, height + 2, x, y)) return Write(*page.texture, x, y, width, height, rgba);
    Page& page = Get().AddPage();
    page.area.Find(width + 2, height + 2, x, y);
    return Write(*page.texture, x, y, width, height, rgba);
}

Atlas::Place Atlas::AddLetter(int width, int height, const uint8_t* rgba) {
    State& state = Get();
    if (state.pages.empty()) state.AddPage();
    int x = 0, y = 0;
    if (!state.letters.Find(width + 2, height + 2, x, y)) {
        Clear();  // what is on the screen now comes back, the rest makes room
        state.AddPage();
        state.letters.Find(width + 2, height + 2, x, y);
    }
    return Write(*state.pages[0].texture, x, y, width, height, rgba);
}

const Atlas::Place& Atlas::White() {
    State& state = Get();
    if (!state.white) {
        const std::vector<uint8_t> pixels(4 * 4 * 4, 255);
        state.white = Add(4, 4, pixels.data());
        Rect& uv = state.white->uv;  // its middle alone: the border is empty
        uv = {uv.x + uv.width / 2, uv.y + uv.height / 2, 0, 0};
    }
    return *state.white;
}

unsigned Atlas::Generation() { return Get().generation; }

size_t Atlas::PageCount() { return Get().pages.size(); }

void Atlas::DropCleared() { Get().retired.clear(); }

void Atlas::Clear() {
    State& state = Get();
    std::move(state.pages.begin(), state.pages.end(), std::back_inserter(state.retired));
    state.pages.clear();
    state.white.reset();
    ++state.generation;
}

}  // namespace Engine
