#pragma once
#include "engine/mesh/Mesh.h"

namespace Engine {

/// A picture in memory, drawn by materials and user-interface images. Rows run from the bottom up, as
/// texture coordinates do. Loaded from PNG files by path.
class Texture : public Asset {
public:
    enum class Kind { Color, Mask };  // sRGB with alpha, or one value a pixel

    static std::shared_ptr<Texture> Create(int width, int height, Kind kind = Kind::Color);
    /// From the bytes of a PNG; a format error when they are none.
    static std::shared_ptr<Texture> FromPng(std::string_view bytes);
    /// Gives it a new size, all pixels clear.
    void Resize(int width, int height, Kind kind);
    void ReadPng(std::string_view bytes);

    int Width() const { return width; }
    int Height() const { return height; }
    Kind GetKind() const { return kind; }

    /// Four bytes a pixel, or one for a mask. Call Touch after writing.
    std::vector<uint8_t> pixels;
    void Touch() { ++version; }
    unsigned Version() const { return version; }

    /// Big pictures that grow bit by bit have no pixels of their own: each part is kept until the card takes it.
    struct Part {
        int x, y, width, height;
        std::vector<uint8_t> pixels;
    };
    static std::shared_ptr<Texture> CreateEmpty(int width, int height);
    void Write(Part part);
    std::vector<Part> TakeParts() const;

    bool smooth = true;
    bool repeat = false;
    bool mipMaps = true;  // smaller copies for when it is seen from afar; made anew with every change

private:
    int width = 0, height = 0;
    Kind kind = Kind::Color;
    unsigned version = 1;
    mutable std::vector<Part> parts;

    REFLECT(Texture, Asset, smooth, repeat, mipMaps)
};

/// A PNG of RGBA pixels, rows from the bottom up.
void WritePng(const std::string& file, int width, int height, const uint8_t* rgba);

}  // namespace Engine
