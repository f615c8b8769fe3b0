/*
 * Builds a small stage on which a test can create a level and ask a targets factory for its
 * output. The constructor instantiates the stage, Start selects a level through the UA settings
 * and creates it, and Create runs a factory on the services of the same hub. Call Start before
 * Create if the factory depends on the active level.
 */
#pragma once
#include "engine/physics/Collider.h"
#include "engine/resources/Resources.h"
#include "game/GameManager.h"
#include "game/GameTest.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/Paths.h"
#include "game/levels/LevelService.h"
#include "game/shooting/ShootingGalleryController.h"
#include "game/shop/ShopService.h"
#include "game/targets/ITargetsInfoFactory.h"
#include "game/ua/UaService.h"

using namespace Mirovane;

/// Levels without the rest of the game.
class TargetsTest : public GameTest {
protected:
    TargetsTest() {
        WriteContent("Stage.json", R"({
          "components": [{ "class": "Mirovane.GameManager", "enabled": false, "gameRoot": "Game", "gameCamera": "Camera", "guiCamera": "Camera", "loaderScreen": "Loader" }],
          "children": [{ "name": "Game" }, { "name": "Camera", "components": [{ "class": "Engine.Camera" }] },
                       { "name": "Loader", "active": false, "extends": "Prefabs/Gui/Gui_Loader" }] })");
        Instantiate(Resources::Load<SceneObject>("Stage"));
    }

    /// Creates the first level of a type.
    LevelController& Start(LevelType type) {
        // Disposing the previous level first lets one test call Start several times.
        hub.LevelService().DisposeActiveLevel();
        LevelsImpl& levels = static_cast<UaServiceImpl&>(hub.UaService()).Levels();
        // The combo takes the position in the list, so a match in the third entry gives 2. A type
        // without a level would give the size of the list, which is no valid entry.
        const auto found = std::ranges::find(levels.levels, type, [](const auto& level) { return level.first.LevelType(); });
        levels.levelInfoTumblerCombo.Set(true, static_cast<int>(found - levels.levels.begin()));
        hub.LevelService().CreateLevel();
        hub.LevelService().ActiveLevel()->ShootingGalleryController()->SetEnabled(false);  // so that only the test creates targets
        return *hub.LevelService().ActiveLevel();
    }

    template <class Factory>
    std::unique_ptr<TargetsInfo> Create() {
        // The factory lives only for this call, while the caller owns the targets it returns.
        Factory factory(hub.PlayerDataService(), hub.LevelService(), hub.ShopService(), hub.AssetServices());
        return factory.CreateTargets();
    }

    // Keeps the order of the targets and their duplicates.
    static std::vector<TargetType> TypesOf(const TargetsInfo& info) {
        std::vector<TargetType> types;
        for (const auto& target : info.Targets()) types.push_back(target->TargetType());
        return types;
    }

    ServicesHub& hub = ServicesHub::Instance();
};
