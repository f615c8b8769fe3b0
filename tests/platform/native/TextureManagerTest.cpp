/*
 * Tests how textures get their pixels, from files in the streaming folder and from a registered
 * loader. The fake loader keeps the callbacks it is given, so a test decides when and on which
 * thread the complete image arrives. Textures are then inspected by width or first byte: a width
 * of 4 marks the substitute for a missing image, while 1 and 9 tell the preview from the complete
 * version.
 */
#include "platform/native/TextureManager.h"

#include "engine/base/Program.h"
#include "engine/store/Files.h"
#include "platform/WaitingTest.h"

using namespace Engine;
using namespace Modules::General;
using Pixels = TextureManager::Pixels;

/// Provides a single one-pixel image: a preview first, then the complete version.
class SlowLoader final : public ITextureLoader {
public:
    void Init(Callback callbackLoad, Callback callbackFail) override { load = callbackLoad, fail = callbackFail; }
    TextureManager::TextureInfo GetInfo(const std::string& path) override { return {path != "unknown", 1, 1}; }
    Pixels LoadTexture(const std::string&, bool) override { return complete; }
    Pixels LoadTextureAsync(const std::string& path, bool) override {
        if (path != "cached") return preview;
        // Reports the image before this method has returned, so the manager must cope with a
        // callback for a texture that it is still creating.
        load(complete, complete);
        return complete;
    }
    void ReleaseTexture(Pixels texture) override { released.push_back(texture); }
    void Deinit() override {}

    // The loader owns the pixels, so it has to live as long as textures may read them.
    const uint8_t preview[4] = {1, 1, 1, 255}, complete[4] = {9, 9, 9, 255};
    std::vector<Pixels> released;
    Callback load, fail;
};

class TextureManagerTest : public WaitingTest {};

TEST_F(TextureManagerTest, LoadsOwnFilesImmediatelyOrAsynchronously) {
    const std::vector<uint8_t> red{255, 0, 0, 255, 255, 0, 0, 255};
    const std::filesystem::path file = Files::StreamingFolder() / "picture_of_a_test.png";
    WritePng(file, 2, 1, red.data());
    const auto now = TextureManager::LoadTexture("picture_of_a_test.png", false);
    EXPECT_EQ(now->pixels, red);
    const auto later = TextureManager::LoadTextureAsync("picture_of_a_test.png", true);
    // The texture exists at once and takes its real size when the file has been read.
    EXPECT_TRUE(RunUntil([&] { return later->Width() == 2; }));
    EXPECT_EQ(later->pixels, red);
    std::filesystem::remove(file);
    ExpectLog("There is no file");
    EXPECT_EQ(TextureManager::LoadTexture("picture_of_a_test.png", false)->Width(), 4);
}

TEST_F(TextureManagerTest, ReplacesPreviewWithCompleteImage) {
    const auto loader = std::make_shared<SlowLoader>();
    TextureManager::RegisterLoader(loader);
    const auto texture = TextureManager::LoadTextureAsync("known", false);
    EXPECT_EQ(texture->pixels[0], 1);
    // The callback names the old and the new pixels. It comes from another thread here, and the
    // texture must show the change by the next frame.
    std::thread([&] { loader->load(loader->preview, loader->complete); }).join();
    RunFrames(1);
    EXPECT_EQ(texture->pixels[0], 9);
    TextureManager::UnloadTexture(texture);
    // Unloading twice must release the image just once, and it is the complete image that is
    // released, not the preview it replaced.
    TextureManager::UnloadTexture(texture);
    EXPECT_THAT(loader->released, testing::ElementsAre(loader->complete));
    EXPECT_EQ(TextureManager::LoadTexture("unknown", false)->Width(), 4);
    EXPECT_EQ(TextureManager::LoadTextureAsync("cached", false)->pixels[0], 9);
}
