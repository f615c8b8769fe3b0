#pragma once
#include <filesystem>
#include <functional>
#include <memory>
#include <string>

#include "app/Application.h"
#include "engine/EngineTest.h"
#include "engine/scene/SceneObject.h"

/// Places on the screen in parts of its size, from the lower left corner.
inline constexpr Engine::Vector2 Middle{0.5f, 0.5f};

/// Plays the game through a finger, on a clock of its own, without a window.
///
///     Play game{{.seed = 7}};
///     game.Press(Middle);
///     game.Run(2.6);
///     game.Release();
///     game.RunUntil([&] { return Scene::Find("Result") != nullptr; });
///     game.SavePicture("result");
class Play {
public:
    struct Options {
        uint64_t seed = 1;
        double frame = 1.0 / 60;
        int width = 540, height = 960;
        std::string scene = "Scenes/Start";
        /// State of an earlier game to go on with; otherwise the player is new.
        std::filesystem::path dataFolder;
    };

    Play() : Play(Options()) {}
    explicit Play(const Options& options);
    ~Play();

    void Step(int frames = 1);
    void Run(double seconds);
    /// False when it did not come true within so many seconds of the game.
    bool RunUntil(const std::function<bool()>& condition, double seconds = 30);

    void Press(const Engine::Vector2& place);
    void DragTo(const Engine::Vector2& place);
    void Release();
    void Tap(const Engine::Vector2& place);
    /// Taps the middle of the object at a path like "Gui/Result/NextButton"; false when it is not there.
    bool TapObject(const std::string& path);
    /// The active object at a path; the first name may lie anywhere in the scene.
    static Engine::SceneObject* Find(const std::string& path);

    /// Saves the screen as build/pictures/NAME.png.
    void SavePicture(const std::string& name);

    /// Real seconds since the game began.
    double RealSeconds() const;

private:
    Options options;
    std::filesystem::path ownFolder;
    double realStart;
    std::unique_ptr<Engine::Application> application;
};
