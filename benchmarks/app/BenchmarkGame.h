#pragma once
#include "app/Application.h"
#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Canvas.h"
#include "framework/prefs/CustomPrefStore.h"
#include "game/GameManager.h"
#include "game/levels/LevelService.h"

#include "Places.h"  // written by the build

using namespace Engine;
using namespace Mirovane;

/// Starts the game in a level, with a driven clock and without a window.
inline std::unique_ptr<Application> StartGame(int level = 1) {
    Statics::ResetAll();
    Time::Drive({});
    Resources::SetFolders({SOURCE_DIR "/content", BINARY_DIR "/content"});
    Application::Options options;
    options.dataFolder = std::filesystem::temp_directory_path() / "mirovane_benchmark";
    options.seed = 1;
    Program::SetDataFolder(*options.dataFolder);
    Modules::General::CustomPrefStore::DeleteAll();  // otherwise progress of the previous run may open another screen first
    Modules::General::CustomPrefStore::SetInt("current_level", level);
    auto application = std::make_unique<Application>(options);
    while (GameManager::Instance()->GameState() != GameStateType::Grinding) application->Step(1.0 / 60);
    return application;
}

/// Discards everything that is drawn.
class NullDrawList final : public DrawList {
public:
    void Add(const Item&) override {}
    const Engine::Camera& Camera() const override { return *GameManager::Instance()->GuiCamera(); }
};

/// Runs some frames, and returns the duration of the longest in milliseconds, without the GPU and its driver.
/// `click` runs in the first frame.
inline double LongestFrame(
    Application& application, int frames = 30, const std::function<void()>& click = [] {}) {
    double longest = 0;
    for (int i = 0; i < frames; ++i) {
        const auto begin = std::chrono::steady_clock::now();
        if (i == 0) click();
        application.Step(1.0 / 60);
        NullDrawList drawList;
        GameManager::Instance()->GuiRoot()->Draw(drawList);
        const std::chrono::duration<double, std::milli> took = std::chrono::steady_clock::now() - begin;
        longest = std::max(longest, took.count());
    }
    return longest;
}
