#pragma once
#include "engine/base/Curve.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/RawImage.h"
#include "platform/device/SplashHelper.h"

namespace Modules::UiKit {

/// The splash image on black, shown over the whole screen while a program starts.
class LoaderScreen : public Engine::Component {
public:
    Engine::Event<> OnLoaderHide;

    /// Provides the image; created on demand.
    General::ISplashHelper& SplashHelper();
    void Show();
    void Hide();
    /// Called when the images have faded.
    void OnComplete();

protected:
    void OnDestroy() override;

private:
    void UnloadSplash();

    Engine::Ref<Engine::RawImage> loaderImage, backImage;
    float fadeDuration = 0.5f;
    Engine::Curve fadeCurve = Engine::Curve::Linear(0, 0, 1, 1);
    Engine::Ref<Engine::LayoutElement> loaderLayoutElement, backLayoutElement;
    std::unique_ptr<General::ISplashHelper> splashHelper;

    REFLECT(LoaderScreen, Engine::Component, loaderImage, backImage, fadeDuration, fadeCurve, loaderLayoutElement, backLayoutElement)
};

}  // namespace Modules::UiKit
