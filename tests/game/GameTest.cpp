/*
 * Registers an A/B test service holding the fixture's own settings object, so changes a test makes
 * there reach the game.
 */
#include "game/GameTest.h"

#include "framework/Services.h"
#include "platform/abtest/AbTestService.h"

GameTest::GameTest() {
    auto service = std::make_shared<AbTest::AbTestService>();
    service->SetTestsData({abTestData});
    Modules::General::Services::CreateServiceSingleton<Modules::General::IAbTestService, AbTest::AbTestService>(service);
}
