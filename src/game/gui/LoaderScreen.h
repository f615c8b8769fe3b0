#pragma once
#include "engine/base/Curve.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/RawImage.h"
#include "game/base/Game.h"

namespace Mirovane {

/// The picture that a program shows while it starts.
class ISplashHelper {
public:
    virtual ~ISplashHelper() = default;
    virtual Vector2 SplashSize() const = 0;  // in pixels of the screen
    virtual Texture* LoadSplash() = 0;       // none when there is no picture
    virtual void UnloadSplash(Texture* texture) = 0;
};

/// Covers the screen from the first frame on, until the services have started.
class LoaderScreen final : public Component {
public:
    Event<> OnLoaderHide;

    void Show();
    void Hide();

protected:
    void OnDestroy() override;

private:
    ISplashHelper& SplashHelper();
    void Finish();

    Ref<RawImage> loaderImage, backImage;
    float fadeDuration = 0.5f;
    Curve fadeCurve = Curve::Linear(0, 0, 1, 1);
    Ref<LayoutElement> loaderLayoutElement, backLayoutElement;
    std::unique_ptr<ISplashHelper> splashHelper;

    REFLECT(LoaderScreen, Component, loaderImage, backImage, fadeDuration, fadeCurve, loaderLayoutElement, backLayoutElement)
};

}  // namespace Mirovane
