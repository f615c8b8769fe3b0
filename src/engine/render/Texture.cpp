/*
 * Holds images in memory, reads them from PNG and writes them back. Pixels reach the GPU's copy in
 * two ways: through the whole buffer `pixels`, or through parts queued by Write and fetched with
 * TakeParts. Both raise the version, by which a reader can tell that its copy is outdated.
 */
#include "engine/render/Texture.h"

#include <png.h>

#include <fstream>
#include <sstream>

#include "engine/resources/Resources.h"

namespace Engine {

namespace {

std::unique_ptr<Asset> ReadPngFile(const std::filesystem::path& file) {
    std::ifstream stream(file, std::ios::binary);
    if (!stream) throw IoError("The file cannot be read");
    std::ostringstream bytes;
    bytes << stream.rdbuf();
    auto texture = std::make_unique<Texture>();
    texture->ReadPng(bytes.str());
    // Only the GPU needs the pixels of a file.
    texture->Write({0, 0, texture->Width(), texture->Height(), std::exchange(texture->pixels, {})});
    return texture;
}

const Resources::Reader reader{".png", &ReadPngFile};

}  // namespace

std::shared_ptr<Texture> Texture::Create(int width, int height, Kind kind) {
    auto texture = std::make_shared<Texture>();
    texture->Resize(width, height, kind);
    return texture;
}

std::shared_ptr<Texture> Texture::FromPng(std::string_view bytes) {
    auto texture = std::make_shared<Texture>();
    texture->ReadPng(bytes);
    return texture;
}

std::shared_ptr<Texture> Texture::CreateEmpty(int width, int height) {
    auto texture = std::make_shared<Texture>();
    // Allocates no pixels; the content is meant to arrive through Write.
    texture->width = width;
    texture->height = height;
    return texture;
}

void Texture::Write(Part part) {
    parts.push_back(std::move(part));
    Touch();
}
// Leaves the queue empty, so each part is handed out once.
std::vector<Texture::Part> Texture::TakeParts() const { return std::exchange(parts, {}); }

void Texture::Resize(int newWidth, int newHeight, Kind newKind) {
    constexpr int MaxSize = 16384;
    // Checked before anything is assigned, so a refused size leaves the texture as it was.
    if (newWidth < 1 || newHeight < 1 || newWidth > MaxSize || newHeight > MaxSize)
        throw ArgumentOutOfRangeError("size", "A texture is between 1 and 16384 pixels wide and high");
    width = newWidth;
    height = newHeight;
    kind = newKind;
    // A colour image of 2 x 3 pixels takes 24 bytes, a mask 6.
    pixels.assign(static_cast<size_t>(width) * static_cast<size_t>(height) * (kind == Kind::Color ? 4 : 1), 0);
    Touch();
}

void Texture::ReadPng(std::string_view bytes) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) throw FormatError(image.message);
    image.format = PNG_FORMAT_RGBA;
    // libpng holds memory between beginning and finishing a read. If Resize throws,
    // png_image_finish_read, which would release it, is never reached.
    try {
        Resize(static_cast<int>(image.width), static_cast<int>(image.height), Kind::Color);
    } catch (...) {
        png_image_free(&image);
        throw;
    }
    // The negative stride makes libpng fill the buffer from its end, so the bottom row comes
    // first.
    if (!png_image_finish_read(&image, nullptr, pixels.data(), -width * 4, nullptr)) throw FormatError(image.message);
}

void WritePng(const std::string& file, int width, int height, const uint8_t* rgba) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(width);
    image.height = static_cast<png_uint_32>(height);
    image.format = PNG_FORMAT_RGBA;
    // A plain file name has no parent folder, so there is nothing to create.
    if (const auto folder = std::filesystem::path(file).parent_path(); !folder.empty()) std::filesystem::create_directories(folder);
    // The negative stride again: the rows lie bottom first, while a PNG starts at the top.
    if (!png_image_write_to_file(&image, file.c_str(), 0, rgba, -width * 4, nullptr))
        throw IoError(file + " cannot be written: " + image.message);
}

}  // namespace Engine
