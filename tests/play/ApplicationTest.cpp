#include "play/Play.h"

using Engine::Application;

class ApplicationTest : public EngineTest {};

TEST_F(ApplicationTest, ReadsItsOptionsAndNamesWhatIsWrong) {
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
