#pragma once
#include "engine/base/Curve.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/RawImage.h"

namespace Modules::UiKit {

/// The picture that a program shows while it starts.
class ISplashHelper {
public:
    virtual ~ISplashHelper() = default;
    virtual Engine::Vector2 SplashSize() const = 0;  // in pixels of the screen
    virtual Engine::Texture* LoadSplash() = 0;       // none when there is no picture
    virtual void UnloadSplash(Engine::Texture* texture) = 0;
};

/// The splash picture on black over the whole screen, until a program has started.
class LoaderScreen : public Engine::Component {
public:
    Engine::Event<> OnLoaderHide;

    void Show();
    void Hide();

protected:
    void OnDestroy() override;

private:
    ISplashHelper& SplashHelper();
    void Finish();

    Engine::Ref<Engine::RawImage> loaderImage, backImage;
    float fadeDuration = 0.5f;
    Engine::Curve fadeCurve = Engine::Curve::Linear(0, 0, 1, 1);
    Engine::Ref<Engine::LayoutElement> loaderLayoutElement, backLayoutElement;
    std::unique_ptr<ISplashHelper> splashHelper;

    REFLECT(LoaderScreen, Engine::Component, loaderImage, backImage, fadeDuration, fadeCurve, loaderLayoutElement, backLayoutElement)
};

}  // namespace Modules::UiKit
