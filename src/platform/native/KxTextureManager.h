#pragma once
#include "platform/native/TextureManager.h"

namespace Modules::General {

/// The phone's native image decoder. The desktop has none, so it isn't registered.
class KxTextureManager {
public:
    class KxTextureLoader final : public ITextureLoader {
    public:
        void Init(Callback callbackLoad, Callback callbackFail) override;
        TextureManager::TextureInfo GetInfo(const std::string&) override { return {}; }
        TextureManager::Pixels LoadTexture(const std::string&, bool) override { return nullptr; }
        TextureManager::Pixels LoadTextureAsync(const std::string&, bool) override { return nullptr; }
        void ReleaseTexture(TextureManager::Pixels) override {}
        void Deinit() override { Init({}, {}); }

        /// Called by the phone.
        static void OnTextureLoad(TextureManager::Pixels texture, TextureManager::Pixels newTexture);
        static void OnTextureFail(TextureManager::Pixels texture, TextureManager::Pixels newTexture);
    };
};

}  // namespace Modules::General
