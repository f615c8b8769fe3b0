#pragma once
#include "engine/mesh/Mesh.h"

namespace Engine {

/// An image for materials and the user interface. The bottom row comes first, as in texture coordinates. PNG
/// files are loaded by path.
class Texture : public Asset {
public:
    enum class Kind { Color, Mask };  // sRGB with alpha, or one channel

    static std::shared_ptr<Texture> Create(int width, int height, Kind kind = Kind::Color);
    /// Decodes a PNG; throws a FormatError for anything else.
    static std::shared_ptr<Texture> FromPng(std::string_view bytes);
    /// Resizes it and clears all pixels.
    void Resize(int width, int height, Kind kind);
    void ReadPng(std::string_view bytes);

    int Width() const { return width; }
    int Height() const { return height; }
    Kind GetKind() const { return kind; }

    /// Four bytes per pixel, or one for a mask. Call Touch after changing them. Empty if loaded from a file.
    std::vector<uint8_t> pixels;
    void Touch() { ++version; }
    unsigned Version() const { return version; }

    /// A rectangle of pixels for the GPU's copy. Atlas pages and images from files consist of these; they are
    /// kept only until uploaded, so `pixels` stays empty.
    struct Part {
        int x, y, width, height;
        std::vector<uint8_t> pixels;
    };
    static std::shared_ptr<Texture> CreateEmpty(int width, int height);
    void Write(Part part);
    std::vector<Part> TakeParts() const;

    bool smooth = true;
    bool repeat = false;
    bool mipMaps = true;  // mip levels are regenerated after every change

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
