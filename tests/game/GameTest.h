#pragma once
#include "engine/EngineTest.h"
#include "engine/resources/Resources.h"
#include "game/base/AbTestData.h"

/// The game's services without its start-up. They are requested as in the game, including remote settings,
/// which tests may change.
class GameTest : public EngineTest {
protected:
    GameTest();

    std::shared_ptr<Hc::Services::AbTestData> abTestData = std::make_shared<Hc::Services::AbTestData>();
};
