#pragma once
#include "engine/EngineTest.h"
#include "engine/resources/Resources.h"
#include "game/base/AbTestData.h"

/// The game's services without its start: everything is asked for as in the game, remote settings
/// included, which a test may write.
class GameTest : public EngineTest {
protected:
    GameTest();

    std::shared_ptr<Hc::Services::AbTestData> abTestData = std::make_shared<Hc::Services::AbTestData>();
};
