#pragma once
#include "engine/EngineTest.h"
#include "engine/base/Program.h"
#include "framework/scheduler/Scheduler.h"
#include "platform/desktop/PluginClass.h"

/// The platform's services without the game, initialised like in the program, with a scheduler.
class PlatformTest : public EngineTest {
protected:
    PlatformTest() {
        Engine::Program::RunAtLoad();
        Modules::General::Scheduler::Instance();
        // The game replaces their looks with its own classes.
        for (const char* look : {"Terms", "Consent", "DataRemoval"})
            WriteContent(std::string("Prefabs/UI/MessageBox_") + look + ".json", R"({ "extends": "Prefabs/UI/MessageBox" })");
    }
};
