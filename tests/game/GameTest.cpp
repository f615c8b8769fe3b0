#include "game/GameTest.h"

#include "framework/Services.h"
#include "platform/abtest/AbTestService.h"

GameTest::GameTest() {
    auto service = std::make_shared<AbTest::AbTestService>();
    service->SetTestsData({abTestData});
    Modules::General::Services::CreateServiceSingleton<Modules::General::IAbTestService, AbTest::AbTestService>(service);
    for (const char* sky : {"Isles", "Kitchen"})
        if (const std::string path = std::string("Materials/Sky/") + sky; !Engine::Resources::Exists(path))
            WriteContent(path + ".json", R"({ "class": "Engine.Material" })");
}
