#pragma once
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"
#include "engine/render/Texture.h"

/// Arranges pictures of the running game in rows: build/pictures/NAME.png.
class PictureSheet {
public:
    PictureSheet(int columns, int rows, int width, int height)
        : columns(columns), width(width), height(height), pixels(static_cast<size_t>(columns * rows * width * height) * 4) {
        Engine::Screen::SetSize(width, height);
    }
    void Add() {
        int shownWidth = width, shownHeight = height;
        const std::vector<uint8_t> picture = Engine::Graphics::RenderPixels(shownWidth, shownHeight);
        // Both start with the bottom row.
        const int rows = static_cast<int>(pixels.size()) / 4 / (columns * width * height);
        const int left = count % columns * width, bottom = (rows - 1 - count / columns) * height;
        for (int y = 0; y < height; ++y)
            std::copy_n(&picture[static_cast<size_t>(y * width) * 4], width * 4,
                        &pixels[static_cast<size_t>((bottom + y) * columns * width + left) * 4]);
        ++count;
    }
    void Save(const std::string& name) const {
        const int sheetWidth = columns * width;
        Engine::WritePng("build/pictures/" + name + ".png", sheetWidth, static_cast<int>(pixels.size()) / 4 / sheetWidth, pixels.data());
    }

private:
    int columns, width, height, count = 0;
    std::vector<uint8_t> pixels;
};
