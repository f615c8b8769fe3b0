#pragma once
#include "engine/EngineTest.h"
#include "engine/resources/Resources.h"
#include "game/base/AbTestData.h"
#include "framework/Services.h"
#include "platform/abtest/AbTestService.h"

/// The game's services without its start: everything is asked for as in the game, remote settings
/// included, which a test may write.
class GameTest : public EngineTest {
protected:
    GameTest() {
        auto service = std::make_shared<AbTest::AbTestService>();
        service->SetTestsData({abTestData});
        Modules::General::Services::CreateServiceSingleton<Modules::General::IAbTestService, AbTest::AbTestService>(service);
        for (const char* sky : {"Isles", "Kitchen"})
            if (const std::string path = std::string("Materials/Sky/") + sky; !Engine::Resources::Exists(path))
                WriteContent(path + ".json", R"({ "class": "Engine.Material" })");
    }
    std::shared_ptr<Hc::Services::AbTestData> abTestData = std::make_shared<Hc::Services::AbTestData>();
};
