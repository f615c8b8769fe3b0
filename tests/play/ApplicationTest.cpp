#include <sys/wait.h>

#include <cstdlib>

#include "engine/base/Program.h"
#include "engine/store/Files.h"
#include "play/Play.h"

#include "Places.h"  // written by the build

using Engine::Application;

class ApplicationTest : public EngineTest {};

TEST_F(ApplicationTest, ParsesOptionsAndRejectsInvalidOnes) {
    const char* good[] = {"mirovane", "--seed", "7", "--size", "720x1280", "--mute", "--data", "/tmp/x", "--developer", "--scene", "Park"};
    const Application::Options options = Application::Options::Parse(11, good);
    EXPECT_EQ(options.seed, 7u);
    EXPECT_EQ(options.width, 720);
    EXPECT_EQ(options.height, 1280);
    EXPECT_TRUE(options.mute);
    EXPECT_TRUE(options.developer);
    EXPECT_EQ(options.scene, "Scenes/Park");
    for (const std::vector<const char*>& bad : std::vector<std::vector<const char*>>{
             {"mirovane", "--size", "big"}, {"mirovane", "--size", "0x9"}, {"mirovane", "--seed"}, {"mirovane", "--fast"}})
        EXPECT_THROW(Application::Options::Parse(static_cast<int>(bad.size()), bad.data()), Engine::ArgumentError) << bad[1];
}

TEST_F(ApplicationTest, FailsWithMessageIfThereIsNoDisplay) {
    const std::filesystem::path folder = Engine::Program::DataFolder(), output = folder / "output.txt";
    // As in an SSH session.
    const int status = std::system(fmt::format("env -u SDL_VIDEODRIVER -u DISPLAY -u WAYLAND_DISPLAY -u XDG_RUNTIME_DIR "
                                               "timeout 60 '{}/mirovane' --mute --data '{}/game' 2>'{}'",
                                               BINARY_DIR, folder.string(), output.string())
                                       .c_str());
    EXPECT_EQ(WEXITSTATUS(status), 2);
    EXPECT_THAT(Engine::Files::ReadText(output).value_or(""), testing::HasSubstr("mirovane: there is no display"));
    EXPECT_FALSE(std::filesystem::exists(folder / "game/preferences.txt"));
}
