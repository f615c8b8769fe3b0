/*
 * Covers the screen with a splash on black, then fades both out and releases the splash. Show
 * loads the texture and sizes the images, Hide starts the fades, and OnComplete cleans up and
 * tells the listeners.
 */
#include "uikit/LoaderScreen.h"

#include "engine/render/Screen.h"
#include "engine/ui/UiTweens.h"

namespace Modules::UiKit {

using namespace Engine;

General::ISplashHelper& LoaderScreen::SplashHelper() {
    if (!splashHelper) splashHelper = std::make_unique<General::SplashHelper>();
    return *splashHelper;
}

void LoaderScreen::Show() {
    for (const RawImage* image : {loaderImage.Get(), backImage.Get()}) Tweens::Kill(image);  // it may still be disappearing
    loaderImage->Owner().SetActive(true);
    loaderImage->texture = SplashHelper().LoadSplash();
    loaderImage->color = White;
    // Without a splash there is no size to apply, so the layout keeps its previous one.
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
    // Without a fade, OnLoaderHide is raised before this call returns.
    if (fadeDuration <= 0) return OnComplete();
    // In real time: otherwise it would stay while something stops the game's time, like the recording menu.
    Tweens::Fade(backImage, 0, fadeDuration).SetClock(TweenClock::Unscaled).SetEase(fadeCurve);
    // Both fades last equally long, so one completion handler serves both.
    Tweens::Fade(loaderImage, 0, fadeDuration)
        .SetClock(TweenClock::Unscaled)
        .SetEase(fadeCurve)
        .OnComplete(this, &LoaderScreen::OnComplete);
}

// The event comes last, so listeners find the images inactive and the splash released.
void LoaderScreen::OnComplete() {
    backImage->Owner().SetActive(false);
    loaderImage->Owner().SetActive(false);
    UnloadSplash();
    OnLoaderHide.Raise();
}

void LoaderScreen::OnDestroy() { UnloadSplash(); }

// Also runs on destruction, when the image may already be gone; the helper then receives null.
void LoaderScreen::UnloadSplash() { SplashHelper().UnloadSplash(loaderImage ? loaderImage->texture.Get() : nullptr); }

}  // namespace Modules::UiKit
