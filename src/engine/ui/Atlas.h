#pragma once
#include <functional>

#include "engine/render/Texture.h"

namespace Engine {

/// The big pictures that letters and shapes share, so that a whole screen is one draw call.
///
/// What is placed stays until the atlas is cleared, which happens when the window gets another size:
/// then everything is drawn anew, at the size in which it will be seen.
class Atlas {
public:
    struct Place {
        Engine::Texture* texture = nullptr;
        Rect uv;  // without the empty border that keeps neighbours apart
    };
    static constexpr int Size = 2048;  // how wide a page is, and how high at most
    static constexpr int MaxItem = 1024;

    /// Takes in RGBA pixels, rows from the bottom up.
    static Place Add(int width, int height, const uint8_t* rgba);
    /// The same for one that takes a while to paint. A worker does it; until then the coarse one, a quarter as
    /// wide and high, is in its place.
    static Place AddLater(int width, int height, const std::vector<uint8_t>& coarse, std::function<std::vector<uint8_t>()> paint);
    /// For the frame loop: puts in what has been painted meanwhile.
    static void TakePainted();
    /// For whoever draws a picture: what has been painted ahead goes to the card bit by bit, not all at once when it is first seen.
    static void BringToCard();
    /// Waits for all that is still being painted, for pictures that are kept. False when there was nothing.
    static bool FinishPainting();
    /// Letters have a part of the first page to themselves, so that a text never needs two.
    static Place AddLetter(int width, int height, const uint8_t* rgba);
    /// A spot of plain white, for coloured surfaces without a picture.
    static const Place& White();

    /// Changes when everything placed before has gone.
    static unsigned Generation();
    static void Clear();
    /// For the frame loop: lets go of what was cleared, once nothing that is being drawn points to it.
    static void DropCleared();
    static size_t PageCount();
};

}  // namespace Engine
