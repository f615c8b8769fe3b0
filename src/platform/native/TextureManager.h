#pragma once
#include "engine/base/Delegate.h"
#include "engine/render/Texture.h"

namespace Modules::General {

class ITextureLoader;

/// Loads images with the registered loader, or with our own decoder for PNG files if there is none. Paths are relative to
/// the streaming assets, or absolute.
///
///     const auto banner = TextureManager::LoadTextureAsync("promo/banner.png", false);  // small and transparent until loaded
class TextureManager {
public:
    /// A loader's pixels: four bytes each, bottom row first. They belong to the loader, and stay valid until ReleaseTexture.
    using Pixels = const uint8_t*;

    struct TextureInfo {
        bool exist = false;
        int width = 0, height = 0;
    };

    /// Applies to images loaded from now on.
    static void RegisterLoader(std::shared_ptr<ITextureLoader> newLoader);
    /// Starts the loader. Without this call, that happens on first use.
    static void Initialize();
    static std::shared_ptr<Engine::Texture> LoadTexture(const std::string& imagePath, bool doMipMaps);
    static std::shared_ptr<Engine::Texture> LoadTextureAsync(const std::string& imagePath, bool doMipMaps);
    static void UnloadTexture(const std::shared_ptr<Engine::Texture>& texture);

private:
    // Called by the loader, on any thread, when asynchronous loading has finished or failed. `texture` identifies the
    // image: it is what LoadTextureAsync returned for it.
    static void OnTextureLoad(Pixels texture, Pixels newTexture);
    static void OnTextureFail(Pixels texture, Pixels newTexture);
};

/// Interface of an image decoder, like the phone's.
class ITextureLoader {
public:
    using Callback = Engine::Delegate<void(TextureManager::Pixels, TextureManager::Pixels)>;

    virtual ~ITextureLoader() = default;
    virtual void Init(Callback callbackLoad, Callback callbackFail) = 0;
    virtual TextureManager::TextureInfo GetInfo(const std::string& imagePath) = 0;
    virtual TextureManager::Pixels LoadTexture(const std::string& imagePath, bool doMipMaps) = 0;
    virtual TextureManager::Pixels LoadTextureAsync(const std::string& imagePath, bool doMipMaps) = 0;
    virtual void ReleaseTexture(TextureManager::Pixels texture) = 0;
    virtual void Deinit() = 0;
};

}  // namespace Modules::General
