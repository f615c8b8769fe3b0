#pragma once
#include "engine/base/Curve.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "game/base/Game.h"
#include "platform/device/SplashHelper.h"

namespace Mirovane {

/// Covers the screen from the first frame on, until the services have started.
class LoaderScreen final : public Component {
public:
    Event<> OnLoaderHide;

    void Show();
    void Hide();

protected:
    void OnDestroy() override;

private:
    void Finish();

    Ref<RawImage> loaderImage, backImage;
    float fadeDuration = 0.5f;
    Curve fadeCurve = Curve::Linear(0, 0, 1, 1);
    Ref<LayoutElement> loaderLayoutElement, backLayoutElement;
    Modules::General::SplashHelper splashHelper;

    REFLECT(LoaderScreen, Component, loaderImage, backImage, fadeDuration, fadeCurve, loaderLayoutElement, backLayoutElement)
};

}  // namespace Mirovane
