/*
 * Checks that the default data folder is XDG_DATA_HOME plus the product name in lower case, and
 * follows a later change of name.
 */
#include "engine/base/Program.h"

#include <cstdlib>

#include "engine/EngineTest.h"

using namespace Engine;

TEST_F(EngineTest, GamesHaveSeparateDataFolders) {
    ::setenv("XDG_DATA_HOME", Folder().c_str(), true);
    const auto folderOf = [](const char* game) {
        Program::SetProductName(game);
        Program::SetDataFolder({});
        return Program::DataFolder();
    };
    EXPECT_EQ(folderOf("Farm"), Folder() / "farm");
    EXPECT_EQ(folderOf("Mirovane"), Folder() / "mirovane");
    ::unsetenv("XDG_DATA_HOME");
}
