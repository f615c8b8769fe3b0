#include "uikit/LoaderScreen.h"

#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "engine/ui/UiTweens.h"

namespace Modules::UiKit {

using namespace Engine;

namespace {

/// Painted from a sprite at the size in which it is seen.
class PaintedSplash final : public ISplashHelper {
public:
    Vector2 SplashSize() const override { return splash ? Vector2(splash->Width(), splash->Height()) : Vector2(0); }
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
        return splash.get();
    }
    void UnloadSplash(Texture*) override { splash.reset(); }

private:
    std::shared_ptr<Texture> splash;
};

}  // namespace

ISplashHelper& LoaderScreen::SplashHelper() {
    if (!splashHelper) splashHelper = std::make_unique<PaintedSplash>();
    return *splashHelper;
}

void LoaderScreen::Show() {
    loaderImage->Owner().SetActive(true);
    loaderImage->texture = SplashHelper().LoadSplash();
    loaderImage->color = White;
    if (loaderImage->texture) {
        loaderLayoutElement->preferredWidth = SplashHelper().SplashSize().x;
        loaderLayoutElement->preferredHeight = SplashHelper().SplashSize().y;
    }
    backImage->Owner().SetActive(true);
    backImage->color = Black;
    backLayoutElement->preferredWidth = static_cast<float>(Screen::Width());
    backLayoutElement->preferredHeight = static_cast<float>(Screen::Height());
}

void LoaderScreen::Hide() {
    if (fadeDuration <= std::numeric_limits<float>::min()) return Finish();
    Tweens::Fade(backImage, 0, fadeDuration).SetClock(TweenClock::Unscaled).SetEase(fadeCurve);
    Tweens::Fade(loaderImage, 0, fadeDuration).SetClock(TweenClock::Unscaled).SetEase(fadeCurve).OnComplete(this, &LoaderScreen::Finish);
}

void LoaderScreen::Finish() {
    backImage->Owner().SetActive(false);
    loaderImage->Owner().SetActive(false);
    OnLoaderHide.Raise();
}

void LoaderScreen::OnDestroy() { SplashHelper().UnloadSplash(loaderImage ? loaderImage->texture.Get() : nullptr); }

}  // namespace Modules::UiKit
