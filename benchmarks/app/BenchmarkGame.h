#pragma once
#include "app/Application.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/resources/Resources.h"
#include "framework/prefs/CustomPrefStore.h"
#include "game/GameManager.h"
#include "game/levels/LevelService.h"

#include "Places.h"  // written by the build

using namespace Engine;
using namespace Mirovane;

/// The game with its first level, on a clock of its own and without a window.
inline std::unique_ptr<Application> StartGame() {
    Statics::ResetAll();
    Time::Drive({});
    Resources::SetFolders({SOURCE_DIR "/content", BINARY_DIR "/content"});
    Application::Options options;
    options.dataFolder = std::filesystem::temp_directory_path() / "mirovane_benchmark";
    options.seed = 1;
    auto application = std::make_unique<Application>(options);
    while (GameManager::Instance()->GameState() != GameStateType::Grinding) application->Step(1.0 / 60);
    return application;
}
