#pragma once
#include "engine/mesh/Mesh.h"

namespace Engine {

/// An image in memory, used by materials and user-interface images. The bottom row comes first, as in texture
/// coordinates. Loaded from PNG files by path.
class Texture : public Asset {
public:
    enum class Kind { Color, Mask };  // sRGB with alpha, or one channel

    static std::shared_ptr<Texture> Create(int width, int height, Kind kind = Kind::Color);
    /// Decodes a PNG; throws a format error for anything else.
    static std::shared_ptr<Texture> FromPng(std::string_view bytes);
    /// Resizes it and clears all pixels.
    void Resize(int width, int height, Kind kind);
    void ReadPng(std::string_view bytes);

    int Width() const { return width; }
    int Height() const { return height; }
    Kind GetKind() const { return kind; }

    /// Four bytes per pixel, or one for a mask. Call Touch after writing.
    std::vector<uint8_t> pixels;
    void Touch() { ++version; }
    unsigned Version() const { return version; }

    /// Large textures that grow over time have no pixels of their own: each part is kept until it is uploaded.
    struct Part {
        int x, y, width, height;
        std::vector<uint8_t> pixels;
    };
    static std::shared_ptr<Texture> CreateEmpty(int width, int height);
    void Write(Part part);
    std::vector<Part> TakeParts() const;

    bool smooth = true;
    bool repeat = false;
    bool mipMaps = true;  // regenerated after every change

private:
    int width = 0, height = 0;
    Kind kind = Kind::Color;
    unsigned version = 1;
    mutable std::vector<Part> parts;

    REFLECT(Texture, Asset, smooth, repeat, mipMaps)
};

/// Writes a PNG from RGBA pixels, bottom row first.
void WritePng(const std::string& file, int width, int height, const uint8_t* rgba);

}  // namespace Engine
