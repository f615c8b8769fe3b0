/*
 * Bakes the splash sprite into two PNG files during the build, then loads the one that suits the
 * window and works out its size on the screen. SplashHelper forwards to an implementation that it
 * creates on first use. LoadSplash has to run before SplashSize, which only returns the size
 * computed there.
 */
#include "platform/device/SplashHelper.h"

#include "engine/render/Screen.h"
#include "engine/render/Texture.h"
#include "engine/resources/Baking.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Sprite.h"
#include "platform/bridge/KxAndroidJavaSingletone.h"

namespace Modules::General {

using namespace Engine;

namespace Utilities {
/// Selects the plug-in's class.
class Utilities {};
}  // namespace Utilities

namespace {

constexpr const char* Recipe = "Textures/Common/Common_Splash";
/// Two sizes, so that small windows don't load unnecessary pixels.
constexpr const char *Small = "Textures/Common/Common_Splash_Small", *Large = "Textures/Common/Common_Splash_Large";
constexpr float SmallScale = 0.5f;

/// Rendered by the build, since the splash image itself must appear immediately.
const Baking::Step baking([](Baking& baking) {
    const Sprite* sprite = Resources::Load<Sprite>(Recipe);
    if (!sprite) return;
    for (const auto& [name, scale] : {std::pair(Small, SmallScale), std::pair(Large, 1.0f)})
        baking.Add(std::string(name) + ".png", {*Resources::FindFile(Recipe), baking.SourceFolder() / "src/engine/ui/Sprite.cpp"},
                   [sprite, scale = scale](const std::filesystem::path& file) {
                       int width = 0, height = 0;
                       const std::vector<uint8_t> pixels = sprite->Paint(scale, width, height);
                       WritePng(file, width, height, pixels.data());
                   });
});

/// The phone's splash image.
class SplashHelperAndroid final : public ISplashHelper {
public:
    Vector2 SplashSize() const override { return splashSize; }

    Texture* LoadSplash() override {
        // One small dimension is enough: a window of 540 x 1200 gets the small image, since 540 <=
        // 1080 * 0.5, while 541 x 961 gets the large one.
        const bool isSmall = Screen::Width() <= 1080 * SmallScale || Screen::Height() <= 1920 * SmallScale;
        auto* splash = Resources::Load<Texture>(isSmall ? Small : Large);
        if (!splash) return nullptr;
        splash->mipMaps = false;  // not needed at nearly full size, and creating them would delay the first frame
        // A mode other than 0, 1 or 2 makes the next call throw, with the texture already loaded.
        const int mode = KxAndroidJavaSingletone<Utilities::Utilities>::CallStatic<int>("UtilitiesGetMetaDataInt", {"splash-mode"});
        splashSize = SplashHelperUtility::CalculateSplashSize(Vector2(splash->Width(), splash->Height()), mode);
        return splash;
    }
    void UnloadSplash(Texture* texture) override {
        // splashSize is kept, so it can still be read after unloading.
        if (texture) Resources::Unload(texture->Path());
    }

private:
    Vector2 splashSize{0};
};

}  // namespace

ISplashHelper& SplashHelper::Implementor() const {
    // Kept between calls, since it holds the size from LoadSplash for SplashSize.
    if (!splashHelperImplementor) splashHelperImplementor = std::make_unique<SplashHelperAndroid>();
    return *splashHelperImplementor;
}

Vector2 SplashHelperUtility::CalculateSplashSize(const Vector2& textureSize, int splashType) {
    // Dividing by a ratio makes that dimension match the screen, and using one ratio for both
    // keeps the proportions. An image of 1080 x 1920 on a screen of 540 x 1200 has the ratios 2
    // and 1.6: type 1 gives 540 x 960, type 2 gives 675 x 1200, wider than the screen.
    const float widthRatio = textureSize.x / static_cast<float>(Screen::Width());
    const float heightRatio = textureSize.y / static_cast<float>(Screen::Height());
    switch (splashType) {
        case 0:
            // The 1 keeps smaller images at their own size, where type 1 would enlarge them.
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
