#pragma once
#include "engine/EngineTest.h"
#include "engine/base/Program.h"
#include "framework/scheduler/Scheduler.h"
#include "platform/desktop/PluginClass.h"

/// Provides the platform's services without the game, initialised as in the program.
class PlatformTest : public EngineTest {
protected:
    PlatformTest() {
        Engine::Program::RunAtLoad();
        Modules::General::Scheduler::Instance();
        // The real templates use classes of the game.
        for (const char* name : {"Terms", "Consent", "DataRemoval"})
            WriteContent(std::string("Prefabs/UI/MessageBox_") + name + ".json", R"({ "extends": "Prefabs/UI/MessageBox" })");
    }
};
