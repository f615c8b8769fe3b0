#pragma once
#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "app/Application.h"
#include "engine/EngineTest.h"
#include "engine/scene/SceneObject.h"
#include "game/base/LevelTypes.h"

/// Places on the screen in parts of its size, from the lower left corner.
inline constexpr Engine::Vector2 Middle{0.5f, 0.5f};

/// Plays the game through a finger, on a clock of its own, without a window.
///
///     Play game({.level = 3, .seed = 7});
///     game.Grind();
///     game.Shoot();
///     game.SavePicture("flight");
///     game.GoOn();  // through the result to the next thing to grind
///
/// What takes longer than anybody would wait fails the test.
class Play {
public:
    struct Options {
        int level = 1;
        uint64_t seed = 1;
        double frame = 1.0 / 60;
        int width = 540, height = 960;
        std::string scene = "Scenes/Start";
        /// State of an earlier game to go on with. Where there is none yet the player is new.
        std::filesystem::path dataFolder;
        bool developer = false;
    };

    Play() : Play(Options()) {}
    explicit Play(const Options& options);
    virtual ~Play();

    void Step(int frames = 1);
    void Run(double seconds);
    /// False when it did not come true within so many seconds of the game.
    bool RunUntil(const std::function<bool()>& condition, double seconds = 30);

    void Press(const Engine::Vector2& place);
    void DragTo(const Engine::Vector2& place);
    void Release();
    void Tap(const Engine::Vector2& place);
    /// Taps the middle of the object at a path like "Gui/Result/NextButton"; false when it is not there, when
    /// nobody can see it, or when something lies over it. More clicks follow at once, whatever is there by then.
    bool TapObject(const std::string& path, int clicks = 1);
    bool TapObject(const Engine::SceneObject* object, int clicks = 1);
    /// Where a finger meets an object of the interface; nowhere when nobody can see it, or something lies over its middle.
    static std::optional<Engine::Vector2> PlaceOf(const Engine::SceneObject& object);
    /// The active object at a path; the first name may lie anywhere in the scene.
    static Engine::SceneObject* Find(const std::string& path);

    // A level, as a player goes through it.
    static Mirovane::GameStateType State();
    /// Until the next thing to grind waits for the finger.
    bool WaitForGrinding();
    /// Holds the finger down until so much is done, 1 being all that can be.
    void Grind(float progress = 0.98f);
    /// Holds it until the thing has tilted so far, in degrees.
    void GrindTo(float angle);
    /// Taps when the aim is in the middle of a zone, and waits until the shot is over.
    void Shoot(Mirovane::AimZone zone = Mirovane::AimZone::Green);
    /// From the first touch to the result, whatever kind of level it is.
    void PlayLevel();
    /// Spends the keys on chests, when the room with the nine is open.
    void OpenChests();
    /// Whatever leads out of the room that is open, or out of one whose name begins so.
    void TapWaysOn(int clicks = 1, std::string_view room = "");
    /// Through the result and every room behind it to the next thing to grind, as somebody who wants no videos.
    void GoOn();

    /// Saves the screen as build/pictures/NAME.png.
    void SavePicture(const std::string& name);
    /// From now on takes a small picture every so many seconds...
    void StartFilm(double seconds = 0.5);
    /// ...and lays all of them out on build/pictures/NAME.png, rows from left to right.
    void SaveFilm(const std::string& name);

    /// Real seconds since the game began.
    double RealSeconds() const;

protected:
    /// One frame of the game, for whoever wants to know what it takes.
    virtual void Frame();

private:
    void GrindUntil(const std::function<bool()>& condition);
    void TakePicture();

    Options options;
    std::filesystem::path ownFolder;
    double realStart;
    std::unique_ptr<Engine::Application> application;
    double pictureEvery = 0, untilPicture = 0;
    std::vector<std::vector<uint8_t>> pictures;  // at half the size
};
