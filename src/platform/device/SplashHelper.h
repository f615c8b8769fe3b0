#pragma once
#include "engine/base/Math.h"

namespace Engine {
class Texture;
}

namespace Modules::General {

/// The splash image that a phone shows while a program starts.
class ISplashHelper {
public:
    virtual ~ISplashHelper() = default;
    virtual Engine::Vector2 SplashSize() const = 0;  // in screen pixels; zero before the first image is loaded
    virtual Engine::Texture* LoadSplash() = 0;       // null if there is no image
    virtual void UnloadSplash(Engine::Texture* texture) = 0;
};

/// Provides the loading screen with the phone's splash image at the same size, for a seamless transition.
class SplashHelper final : public ISplashHelper {
public:
    Engine::Vector2 SplashSize() const override { return Implementor().SplashSize(); }
    Engine::Texture* LoadSplash() override { return Implementor().LoadSplash(); }
    void UnloadSplash(Engine::Texture* texture) override { Implementor().UnloadSplash(texture); }

private:
    ISplashHelper& Implementor() const;
    mutable std::unique_ptr<ISplashHelper> splashHelperImplementor;
};

class SplashHelperUtility {
public:
    /// Type 0 shrinks an image that is too large, 1 fits it into the screen, 2 fills the screen.
    static Engine::Vector2 CalculateSplashSize(const Engine::Vector2& textureSize, int splashType);
};

}  // namespace Modules::General
