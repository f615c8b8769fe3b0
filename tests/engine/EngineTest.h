#pragma once
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <string>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/scene/FrameLoop.h"

/// A fresh engine on a driven clock for each test. An error in the log that the test did not expect
/// fails it, since that is where the engine leaves what callbacks throw.
class EngineTest : public testing::Test {
protected:
    EngineTest();
    ~EngineTest() override;

    /// Runs frames of 1/60 s, or of the given length, for so long.
    void Run(double seconds, double frame = 1.0 / 60);
    void RunFrames(int count, double frame = 1.0 / 60);

    /// The next error or warning that contains this text is part of the test; a missing one fails it.
    void ExpectLog(std::string text);
    /// Everything logged so far, warnings and notes too.
    std::vector<std::string> log;

    /// A folder of content that lives as long as the test and goes before the project's own; files are
    /// named with their ending.
    void WriteContent(const std::string& file, const std::string& text);
    std::filesystem::path Folder();

private:
    void Log_OnEntry(const Engine::LogEntry& entry);

    std::vector<std::string> expected;
    std::filesystem::path folder;
};
