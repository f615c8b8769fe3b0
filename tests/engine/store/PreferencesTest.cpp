/*
 * Checks that preferences survive between runs in a text file, also when entries are invalid, a
 * write fails, several threads save or the process is killed. The tests change values through the
 * static Preferences, and Restart then resets the statics, so that values read afterwards must
 * come from the file. Some compare the file itself: one line per entry, with a type letter, a
 * space, the key, a tab and the value. The last test covers the search for files by pattern.
 */
#include "engine/store/Preferences.h"

#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <thread>

#include "engine/EngineTest.h"
#include "engine/base/Program.h"
#include "engine/base/Random.h"
#include "engine/base/Statics.h"
#include "engine/store/Files.h"
#include "engine/store/FolderLock.h"
#include "engine/store/PreferencesFile.h"

using namespace Engine;
using testing::ElementsAre;

class PreferencesTest : public EngineTest {
protected:
    /// Simulates a new run: unsaved changes are lost.
    static void Restart() { Statics::ResetAll(); }
    static std::filesystem::path File() { return Program::DataFolder() / "preferences.txt"; }
};

TEST_F(PreferencesTest, KeepsValuesOfAllTypesBetweenRuns) {
    // Used as key and as value. Tabs and line ends separate the parts of the file, so both have to
    // be escaped.
    const std::string text = "two\nlines\t\\n, ж and \"quotes\"\r";
    // The smallest int, written as a difference because 2147483648 alone doesn't fit into an int.
    Preferences::SetInt("whole", -2147483647 - 1);
    Preferences::SetFloat("number", 1.0f / 3);
    Preferences::SetString(text, text);
    Preferences::SetString("empty", "");
    Preferences::SetInt("deleted", 1);
    Preferences::Delete("deleted");
    Preferences::Flush();
    // Comes after Flush, so Restart loses it and the first value has to return.
    Preferences::SetInt("whole", 5);
    Restart();
    EXPECT_EQ(Preferences::GetInt("whole"), -2147483647 - 1);
    EXPECT_EQ(Preferences::GetFloat("number"), 1.0f / 3);
    EXPECT_EQ(Preferences::GetString(text), text);
    EXPECT_TRUE(Preferences::Has("empty"));
    EXPECT_FALSE(Preferences::Has("deleted"));
    EXPECT_EQ(Preferences::GetFloat("whole", 7), 7) << "stored with another type";
    EXPECT_EQ(Preferences::GetString("deleted", "default"), "default");
    Preferences::DeleteAll();
    Preferences::Flush();
    Restart();
    EXPECT_FALSE(Preferences::Has("whole"));
}

TEST_F(PreferencesTest, SavesAutomatically) {
    Preferences::SetInt("level", 1);
    // The save waits a while after a change: nothing is written after 1.5 seconds, but the file is
    // there after 2.5.
    Run(1.5);
    EXPECT_FALSE(std::filesystem::exists(File()));
    Run(1);
    EXPECT_EQ(Files::ReadText(File()), "i level\t1\n");
    // Changes a value while the loss of focus is being announced, so saving has to come after the
    // handlers.
    Program::FocusChanged().Add([](bool) { Preferences::SetInt("level", 2); });
    Program::SetFocus(false);
    EXPECT_EQ(Files::ReadText(File()), "i level\t2\n") << "including changes by the last handler";
    Preferences::SetInt("level", 3);
    Program::Quit();
    EXPECT_EQ(Files::ReadText(File()), "i level\t3\n");
}

TEST_F(PreferencesTest, OtherProgramsUseTheirOwnFile) {
    Preferences::SetInt("level", 7);
    // Later calls use this file. The 7 hasn't been saved yet, and it must neither get lost nor end
    // up in the new file.
    PreferencesFile::Open("sample.txt");
    EXPECT_EQ(Preferences::GetInt("level"), 0);
    Preferences::SetInt("level", 2);
    Program::SetFocus(false);
    EXPECT_EQ(Files::ReadText(File()), "i level\t7\n");
    EXPECT_EQ(Files::ReadText(Program::DataFolder() / "sample.txt"), "i level\t2\n");
    Restart();
    EXPECT_EQ(Preferences::GetInt("level"), 7) << "the next run uses the game's file again";
}

TEST_F(PreferencesTest, SkipsInvalidEntries) {
    // Four of the six entries are faulty: "b" isn't a number, "nonsense" has no type or key, "e"
    // isn't valid UTF-8, and "d" lacks the line end that shows it is complete. "e" still counts as
    // faulty although its text can be used after conversion.
    Files::WriteText(File(), "i a\t1\ni b\tx\nnonsense\ns c\ttext\ns e\ttw\xFF bytes\ns d\tcut o");
    ExpectLog("4 entries of the preferences cannot be read");
    EXPECT_EQ(Preferences::GetInt("a"), 1);
    EXPECT_EQ(Preferences::GetString("c"), "text");
    EXPECT_EQ(Preferences::GetString("e"), "tw\uFFFD bytes") << "converted to valid UTF-8";
    EXPECT_FALSE(Preferences::Has("b") || Preferences::Has("d"));
    // The original text is kept beside the file, including the entries that were skipped.
    EXPECT_TRUE(Files::ReadText(File().string() + ".broken")->ends_with("cut o"));
}

TEST_F(PreferencesTest, NeverReplacesUnreadableFile) {
    std::filesystem::create_symlink(File(), File());  // a link to itself, which not even root can read
    ExpectLog("preferences (the file stays as it is");
    EXPECT_EQ(Preferences::GetInt("level", 1), 1);
    Preferences::SetInt("level", 2);
    Preferences::Flush();
    // Values still work in memory for this run, though they cannot be saved.
    EXPECT_EQ(Preferences::GetInt("level"), 2);
    EXPECT_TRUE(std::filesystem::is_symlink(File()));
}

TEST_F(PreferencesTest, RetriesFailedSave) {
    // The folder doesn't exist yet, so saving through the link fails until it is created below.
    const std::filesystem::path target = Folder() / "kept" / "save.txt";
    std::filesystem::create_symlink(target, File());
    Preferences::SetFloat("least", -std::numeric_limits<float>::infinity());
    ExpectLog("cannot be written");
    Run(3);
    std::filesystem::create_directories(target.parent_path());
    // Nothing is changed in between, so the failed save has to be repeated on its own.
    Run(10);
    EXPECT_EQ(Files::ReadText(target), "f least\t-Infinity\n") << "written through the link";
    // Replacing the file by a new one would have destroyed the link.
    EXPECT_TRUE(std::filesystem::is_symlink(File()));
    Restart();
    EXPECT_EQ(Preferences::GetFloat("least"), -std::numeric_limits<float>::infinity());
}

TEST_F(PreferencesTest, FolderLockAllowsOneProgram) {
    std::optional<FolderLock> first(Program::DataFolder());
    EXPECT_THROW(FolderLock(Program::DataFolder()), InvalidOperationError);
    first.reset();
    // Locks again and releases at once. It would throw if the reset had left the folder locked.
    FolderLock(Program::DataFolder());
    Files::WriteText(Folder() / "file", "");
    EXPECT_THROW(FolderLock(Folder() / "file"), IoError) << "or a whole evening might be lost";
}

TEST_F(PreferencesTest, IsThreadSafe) {
    std::vector<std::thread> threads;
    for (int i = 0; i < 4; ++i)
        threads.emplace_back([i] {
            for (int n = 1; n <= 500; ++n) {
                Preferences::SetInt("own" + std::to_string(i), n);
                Preferences::SetString("shared", std::string(static_cast<size_t>(n % 50), 'a'));
                // The last round, n = 500, flushes too, so each thread's final value is on the
                // disk before Restart.
                if (n % 100 == 0) Preferences::Flush();
            }
        });
    for (std::thread& thread : threads) thread.join();
    Restart();
    for (int i = 0; i < 4; ++i) EXPECT_EQ(Preferences::GetInt("own" + std::to_string(i)), 500);
}

TEST_F(PreferencesTest, KeepsConsistentStateIfKilled) {
    // A fixed seed gives the same series of delays in each run.
    RandomSource random(5);
    int last = 0, waitFactor = 1;  // increased until the machine is fast enough to write at all
    for (int round = 0; round < 200; ++round) {
        const pid_t child = ::fork();
        if (child == 0) {
            // The child gives all 60 keys the same number, saves, and goes on with the next number
            // until it is killed. It doesn't leave this loop, so it can't go on with the test
            // itself.
            for (int state = last + 1;; ++state) {
                for (int key = 0; key < 60; ++key) Preferences::SetInt("key" + std::to_string(key), state);
                Preferences::Flush();
            }
        }
        ::usleep(static_cast<useconds_t>(random.Range(500, 5000) * waitFactor));
        ::kill(child, SIGKILL);
        ::waitpid(child, nullptr, 0);
        // The child has ended by now. The parent has to forget its own values to see what the
        // child left in the file.
        Restart();
        const int state = Preferences::GetInt("key0");
        // A kill must not bring back a state older than one that was already read.
        ASSERT_GE(state, last);
        // Differing numbers would mean that the file holds parts of two saves.
        for (int key = 0; key < 60; ++key) ASSERT_EQ(Preferences::GetInt("key" + std::to_string(key)), state);
        last = state;
        if (last == 0) ++waitFactor;
    }
    EXPECT_GT(last, 0) << "at least one run has written something";
}

TEST_F(EngineTest, FilesAreFoundByPattern) {
    for (const char* name : {"b.csv", "a.csv", "a.txt", "x/deep.csv"}) WriteContent(name, name);
    const std::filesystem::path root = Files::ContentFolder();
    // Subfolders are searched too, and the result is compared in this order.
    EXPECT_THAT(Files::FindFiles(root, "*.csv"), ElementsAre(root / "a.csv", root / "b.csv", root / "x/deep.csv"));
    EXPECT_THAT(Files::FindFolders(root, "?"), ElementsAre(root / "x"));
    // "*" takes "level", "?" takes the 2 and the second "*" nothing. The next pattern fails
    // because the 2 stands between "_1" and "_".
    EXPECT_TRUE(Files::MatchesPattern("level_12_b", "*_1?_*b"));
    EXPECT_FALSE(Files::MatchesPattern("level_12_b", "*_1_*"));
    Files::AppendText(root / "a.txt", "+");
    EXPECT_EQ(Files::ReadText(root / "a.txt"), "a.txt+");
    // A missing file is no error when reading, but writing throws if the folder is missing, as it
    // isn't created.
    EXPECT_EQ(Files::ReadText(root / "none"), std::nullopt);
    EXPECT_THROW(Files::WriteText(root / "none" / "a", ""), IoError);
}
