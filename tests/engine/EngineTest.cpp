/*
 * Wraps a fresh engine around a test: the constructor resets the statics and fixes the seed and
 * the clock, and frames then advance only as the test asks. Log entries are compared with the
 * texts from ExpectLog as they arrive, so a text must be registered before the code that logs it.
 * What is still unmatched at the end fails the test in the destructor.
 */
#include "engine/EngineTest.h"

#include <unistd.h>

#include <fstream>

#include "engine/base/Program.h"
#include "engine/base/Random.h"
#include "engine/base/Statics.h"
#include "engine/resources/Resources.h"

#include "Places.h"  // written by the build

using namespace Engine;

/// Keeps saved data away from the player's own, and from other tests.
static std::filesystem::path DataFolder() { return std::filesystem::temp_directory_path() / fmt::format("mirovane_data_{}", ::getpid()); }

EngineTest::EngineTest() {
    Statics::ResetAll();
    Program::SetDataFolder(DataFolder());
    Program::SetDevelopmentBuild(true);  // so that the game logs mistakes
    Random::Seed(1);
    Time::Drive(DateTime::Of(2026, 1, 5, 12, 0, 0, DateTimeKind::Utc));
    Resources::SetFolders({SOURCE_DIR "/content", BINARY_DIR "/content"});
    Log::SetPrintLevel(LogLevel::None);  // the test reports unexpected errors itself
    Log::SetCapture([this](const LogEntry& entry) { Log_OnEntry(entry); });
}

// The reset runs while the capture is still installed, so entries from dying objects can still
// meet an expectation.
EngineTest::~EngineTest() {
    Statics::ResetAll();  // destroying objects may log as well
    for (const std::string& text : expected) ADD_FAILURE() << "Missing in the log: " << text;
    Log::SetCapture({});
    std::filesystem::remove_all(DataFolder());
    if (!folder.empty()) {
        Resources::UnloadAll();
        std::filesystem::remove_all(folder);
    }
}

// Rounds to the nearest whole frame: 1.02 s at 1/60 is 61.2, so 61 frames run.
void EngineTest::Run(double seconds, double frame) { RunFrames(static_cast<int>(seconds / frame + 0.5), frame); }

void EngineTest::RunFrames(int count, double frame) {
    for (int i = 0; i < count; ++i) FrameLoop::Run(frame);
}

void EngineTest::ExpectLog(std::string text) { expected.push_back(std::move(text)); }

void EngineTest::Log_OnEntry(const LogEntry& entry) {
    log.push_back(entry.text);
    for (auto it = expected.begin(); it != expected.end(); ++it) {
        if (entry.text.find(*it) == std::string::npos) continue;
        // One entry uses up one expectation, so a text expected twice must be logged twice.
        expected.erase(it);
        return;
    }
    if (entry.level >= LogLevel::Error) ADD_FAILURE() << "Logged: " << entry.text;
}

std::filesystem::path EngineTest::Folder() {
    if (folder.empty()) {
        folder = std::filesystem::temp_directory_path() / ("mirovane_test_" + std::to_string(::getpid()));
        // Clears what an earlier process with the same id may have left.
        std::filesystem::remove_all(folder);
        std::filesystem::create_directories(folder);
        Resources::SetFolders({folder, SOURCE_DIR "/content", BINARY_DIR "/content"});
    }
    return folder;
}

void EngineTest::WriteContent(const std::string& file, const std::string& text) {
    const std::filesystem::path path = Folder() / file;
    std::filesystem::create_directories(path.parent_path());
    std::ofstream(path) << text;
}
