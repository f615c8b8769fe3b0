#pragma once
#include "engine/base/Math.h"

namespace Engine {
class Texture;
}

namespace Modules::General {

/// The picture that a phone shows while a program starts.
class ISplashHelper {
public:
    virtual ~ISplashHelper() = default;
    virtual Engine::Vector2 SplashSize() const = 0;  // in pixels of the screen; nothing before the first picture
    virtual Engine::Texture* LoadSplash() = 0;       // none when there is no picture
    virtual void UnloadSplash(Engine::Texture* texture) = 0;
};

/// Gives the loader the phone's picture, at the phone's size, so that nobody sees where one ends and the other begins.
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
    /// Type 0 shrinks a picture that is too large, 1 fits all of it into the screen, 2 fills the screen with it.
    static Engine::Vector2 CalculateSplashSize(const Engine::Vector2& textureSize, int splashType);
};

}  // namespace Modules::General
