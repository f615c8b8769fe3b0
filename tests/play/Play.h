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

/// Positions on the screen as fractions of its size, from the lower left corner.
inline constexpr Engine::Vector2 Middle{0.5f, 0.5f};

/// Plays the whole game with a simulated finger, on a driven clock, without a window.
///
///     Play game({.level = 3, .seed = 7});
///     game.Grind();
///     game.Shoot();
///     game.SavePicture("flight");
///     game.NextLevel();  // through the result to the next object
///
/// A test fails if anything takes unreasonably long, or if a button takes tickets or hammers without showing the price.
class Play {
public:
    struct Options {
        int level = 1;
        uint64_t seed = 1;
        double frame = 1.0 / 60;
        int width = 540, height = 960;
        std::string scene = "Scenes/Start";
        /// Saved data of an earlier game to continue with. If it is empty, the player is new.
        std::filesystem::path dataFolder;
        bool developer = false;
    };

    Play() : Play(Options()) {}
    explicit Play(const Options& options);
    virtual ~Play();

    void Step(int frames = 1);
    void Run(double seconds);
    /// Returns false if the condition isn't met within that many seconds of game time. Don't use it to wait for servers,
    /// which need real time.
    bool RunUntil(const std::function<bool()>& condition, double seconds = 30);

    void Press(const Engine::Vector2& position);
    void DragTo(const Engine::Vector2& position);
    void Release();
    void Tap(const Engine::Vector2& position);
    /// Taps the centre of the object at a path like "Gui_Screens_Shop/Close", with the names in its template. Fails
    /// with a message if it doesn't exist, is invisible or is covered. Further clicks follow immediately, whatever
    /// is there by then.
    testing::AssertionResult TapObject(const std::string& path, int clicks = 1);
    testing::AssertionResult TapObject(const Engine::SceneObject* object, int clicks = 1);
    /// Where an object can be tapped; nullopt if it is invisible or its centre is covered, with the reason.
    static std::optional<Engine::Vector2> TapPositionOf(const Engine::SceneObject& object, std::string* reason = nullptr);
    /// The active object at a path, which can start at any level of the scene.
    static Engine::SceneObject* Find(const std::string& path);
    /// Whether any particle effect with this name is playing.
    static bool IsPlaying(const std::string& effect);

    // The steps of a level, in order.
    static Mirovane::GameStateType State();
    /// Runs until the next object is ready to be ground.
    bool WaitForGrinding();
    /// Holds the finger down until the object is ground to this fraction.
    void Grind(float progress = 0.98f);
    /// Holds the finger down until the object has tilted this far, in degrees.
    void GrindTo(float angle);
    /// Taps when the aim is in the middle of a zone, and waits until the shot is over.
    void Shoot(Mirovane::AimZone zone = Mirovane::AimZone::Green);
    /// Plays any type of level, from the first touch to the result.
    void PlayLevel();
    /// Spends the keys on chests, if the room with the nine is open.
    void OpenChests();
    /// Taps the buttons that leave the current room. With `screen`, only those of screens whose name starts like that.
    void TapExit(int clicks = 1, std::string_view screen = "");
    /// Continues through the result and all rooms after it to the next grinding, declining all videos.
    void NextLevel();

    /// Saves the screen as build/pictures/NAME.png.
    void SavePicture(const std::string& name);
    /// Starts taking small pictures at this interval, until SaveFilmstrip.
    void StartFilmstrip(double seconds = 0.5);
    /// Saves them as build/pictures/NAME.png, in rows from left to right.
    void SaveFilmstrip(const std::string& name);

    /// Real seconds since the game started.
    double RealSeconds() const;

protected:
    /// Runs one frame; override it to measure frames.
    virtual void Frame();

private:
    void GrindUntil(const std::function<bool()>& condition);
    void TakePicture();
    void CheckPrice(const char* currency, int before, int after) const;

    Options options;
    std::filesystem::path temporaryFolder;
    double realStart;
    std::unique_ptr<Engine::Application> application;
    std::vector<std::string> pressedLabels;         // texts on and next to the last button pressed
    double pictureInterval = 0, timeToPicture = 0;  // no interval: no pictures
    std::vector<std::vector<uint8_t>> pictures;     // at half the size
};
