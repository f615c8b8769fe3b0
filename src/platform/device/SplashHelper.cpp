#include "platform/device/SplashHelper.h"

#include "engine/render/Screen.h"
#include "engine/render/Texture.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Sprite.h"
#include "platform/bridge/KxAndroidJavaSingletone.h"

namespace Modules::General {

using namespace Engine;

/// Names the plug-in's class.
class Utilities {};

namespace {

/// The phone's picture is painted from a sprite at the size in which it is seen.
class SplashHelperAndroid final : public ISplashHelper {
public:
    Vector2 SplashSize() const override { return splashSize; }

    Texture* LoadSplash() override {
        const Sprite* sprite = Resources::Load<Sprite>("Textures/Common/Common_Splash");
        if (!sprite) return nullptr;
        const float scale = std::min(static_cast<float>(Screen::Width()) / 1080, static_cast<float>(Screen::Height()) / 1920);
        int width = 0, height = 0;
        std::vector<uint8_t> pixels = sprite->Paint(scale, width, height);
        splash = Texture::Create(width, height);
        splash->pixels = std::move(pixels);
        splash->mipMaps = false;
        splash->Touch();
        const int mode = KxAndroidJavaSingletone<Utilities>::CallStatic<int>("UtilitiesGetMetaDataInt", {"splash-mode"});
        splashSize = SplashHelperUtility::CalculateSplashSize({width, height}, mode);
        return splash.get();
    }
    void UnloadSplash(Texture*) override { splash.reset(); }

private:
    std::shared_ptr<Texture> splash;
    Vector2 splashSize{0};
};

}  // namespace

ISplashHelper& SplashHelper::Implementor() const {
    if (!splashHelperImplementor) splashHelperImplementor = std::make_unique<SplashHelperAndroid>();
    return *splashHelperImplementor;
}

Vector2 SplashHelperUtility::CalculateSplashSize(const Vector2& textureSize, int splashType) {
    const float widthRatio = textureSize.x / static_cast<float>(Screen::Width());
    const float heightRatio = textureSize.y / static_cast<float>(Screen::Height());
    switch (splashType) {
        case 0:
            return textureSize / std::max({widthRatio, heightRatio, 1.0f});
        case 1:
            return textureSize / std::max(widthRatio, heightRatio);
        case 2:
            return textureSize / std::min(widthRatio, heightRatio);
        default:
            throw NotImplementedError(fmt::format("Splash type with value {} not implemented!", splashType));
    }
}

}  // namespace Modules::General
