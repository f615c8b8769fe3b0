/*
 * Collects rendered frames of one size and writes them as a single PNG, filled from the top left,
 * row by row. The constructor also sets the screen to the size of one picture. Save copies height
 * lines of width * 4 bytes from each picture, so all must have that size.
 */
#pragma once
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"
#include "engine/render/Texture.h"

/// Arranges pictures of the running game in rows: build/pictures/NAME.png.
class PictureSheet {
public:
    PictureSheet(int columns, int width, int height)
        : columns(static_cast<size_t>(columns)), width(static_cast<size_t>(width)), height(static_cast<size_t>(height)) {
        Engine::Screen::SetSize(width, height);
    }
    void Add() {
        int shownWidth = static_cast<int>(width), shownHeight = static_cast<int>(height);
        pictures.push_back(Engine::Graphics::RenderPixels(shownWidth, shownHeight));
    }
    void Save(const std::string& name) const {
        // Rounds up: 5 pictures in 3 columns give (5 + 2) / 3 = 2 rows. The cell left over keeps
        // its zero bytes and is transparent.
        const size_t rows = (pictures.size() + columns - 1) / columns, line = width * 4;
        std::vector<uint8_t> sheet(rows * height * columns * line);
        for (size_t i = 0; i < pictures.size(); ++i) {
            const size_t bottom = (rows - 1 - i / columns) * height;  // pixels start with the bottom row
            for (size_t y = 0; y < height; ++y)
                std::copy_n(&pictures[i][y * line], line, &sheet[((bottom + y) * columns + i % columns) * line]);
        }
        Engine::WritePng("build/pictures/" + name + ".png", static_cast<int>(columns * width), static_cast<int>(rows * height),
                         sheet.data());
    }

private:
    size_t columns, width, height;
    std::vector<std::vector<uint8_t>> pictures;
};
