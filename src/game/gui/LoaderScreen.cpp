/*
 * Shows a splash image on a black backdrop of screen size, then fades both out or hides them at
 * once. Finish raises OnLoaderHide in either case.
 */
#include "game/gui/LoaderScreen.h"

#include "engine/render/Screen.h"
#include "engine/ui/UiTweens.h"

namespace Mirovane {

void LoaderScreen::Show() {
    loaderImage->Owner().SetActive(true);
    loaderImage->texture = splashHelper.LoadSplash();
    // Restores the opacity that an earlier Hide faded away.
    loaderImage->color = White;
    // Without a splash the layout keeps its earlier size.
    if (loaderImage->texture) {
        loaderLayoutElement->preferredWidth = splashHelper.SplashSize().x;
        loaderLayoutElement->preferredHeight = splashHelper.SplashSize().y;
    }
    backImage->Owner().SetActive(true);
    backImage->color = Black;
    backLayoutElement->preferredWidth = static_cast<float>(Screen::Width());
    backLayoutElement->preferredHeight = static_cast<float>(Screen::Height());
}

void LoaderScreen::Hide() {
    // Catches zero and negative durations.
    if (fadeDuration <= std::numeric_limits<float>::min()) return Finish();
    Tweens::Fade(backImage, 0, fadeDuration).SetEase(fadeCurve);
    // Both fades last equally long, so one callback is enough.
    Tweens::Fade(loaderImage, 0, fadeDuration).SetEase(fadeCurve).OnComplete(this, &LoaderScreen::Finish);
}

void LoaderScreen::Finish() {
    backImage->Owner().SetActive(false);
    loaderImage->Owner().SetActive(false);
    OnLoaderHide.Raise();
}

void LoaderScreen::OnDestroy() { splashHelper.UnloadSplash(loaderImage ? loaderImage->texture.Get() : nullptr); }

}  // namespace Mirovane
