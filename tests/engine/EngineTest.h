#pragma once
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <string>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/scene/FrameLoop.h"

/// Starts each test with a fresh engine on a driven clock. Unexpected errors in the log fail the test, since
/// the engine logs exceptions from callbacks.
class EngineTest : public testing::Test {
protected:
    EngineTest();
    ~EngineTest() override;

    /// Runs frames for this many seconds of game time. `frame` is the length of each.
    void Run(double seconds, double frame = 1.0 / 60);
    void RunFrames(int count, double frame = 1.0 / 60);

    /// Expects an error or warning that contains this text; the test fails if there is none.
    void ExpectLog(std::string text);
    /// Everything logged so far, on all levels.
    std::vector<std::string> log;

    /// Adds a content file for the duration of the test, which takes precedence over the project's own. The
    /// name includes the extension.
    void WriteContent(const std::string& file, const std::string& text);
    /// The content folder of these files.
    std::filesystem::path Folder();

private:
    void Log_OnEntry(const Engine::LogEntry& entry);

    std::vector<std::string> expected, warnings;
    std::filesystem::path folder;
};
