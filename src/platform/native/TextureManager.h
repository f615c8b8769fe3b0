#pragma once
#include "engine/base/Delegate.h"
#include "engine/render/Texture.h"

namespace Modules::General {

class ITextureLoader;

/// Pictures that somebody else decodes: a loader of the phone, or, without one, our own files.
///
///     const auto picture = TextureManager::LoadTextureAsync("promo/banner.png", false);  // small and clear until it is there
class TextureManager {
public:
    /// A loader's pixels: four bytes each, rows from the bottom up. They are the loader's until it is told to release them.
    using Pixels = const uint8_t*;

    struct TextureInfo {
        bool exist = false;
        int width = 0, height = 0;
    };

    /// Counts from the next picture on.
    static void RegisterLoader(std::shared_ptr<ITextureLoader> newLoader);
    static std::shared_ptr<Engine::Texture> LoadTexture(const std::string& imagePath, bool doMipMaps);
    static std::shared_ptr<Engine::Texture> LoadTextureAsync(const std::string& imagePath, bool doMipMaps);
    static void UnloadTexture(const std::shared_ptr<Engine::Texture>& texture);

private:
    static void Initialize();
    /// From any thread: what was begun as the first is there as the second, or will never be.
    static void OnTextureLoad(Pixels texture, Pixels newTexture);
    static void OnTextureFail(Pixels texture, Pixels newTexture);
};

/// A way to pictures that the phone decodes.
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
