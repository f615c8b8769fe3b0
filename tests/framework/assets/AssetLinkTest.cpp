/*
 * Resolves asset links to files and loads them, and checks the coroutine and path helpers of the
 * same framework. A link holds a GUID, which a JSON map turns into a project path, or such a path
 * directly; the path's folder decides whether it is loaded as a resource or read as a streaming
 * file. The fixture writes the map and both kinds of file into the test's content folder, so links
 * can be resolved in the test bodies.
 */
#include "framework/assets/AssetLink.h"

#include <thread>

#include "engine/EngineTest.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/Program.h"
#include "engine/resources/Resources.h"
#include "framework/assets/AsyncOperationExtension.h"
#include "framework/assets/GUIDMapper.h"
#include "framework/extensions/PathUtils.h"

namespace Sample {

// Smallest asset that can be loaded from JSON. The default size of 1 differs from the 3 in the
// file, so reading 3 proves that the file was parsed.
struct Icon : Engine::Asset {
    int size = 1;
    REFLECT(Icon, Engine::Asset, size)
};

}  // namespace Sample

using namespace Engine;
using namespace Modules::General;
using testing::ElementsAre;

// The map knows "1a" and "2b"; tests use "3c" as an unknown GUID. The map names Icon.png while the
// content is Icon.json, which works because resources are looked up without their extension.
class AssetLinkTest : public EngineTest {
protected:
    AssetLinkTest() {
        WriteContent("Ui/Icon.json", R"({ "class": "Sample.Icon", "size": 3 })");
        WriteContent("StreamingAssets/Video/intro.mp4", "video");
        WriteContent("StreamingAssets/guids", R"({"1a":"Assets/Resources/Ui/Icon.png","2b":"Assets/StreamingAssets/Video/intro.mp4"})");
    }
    static AssetLink LinkTo(std::string guid) {
        AssetLink link;
        link.assetGUID = std::move(guid);
        return link;
    }
};

TEST_F(AssetLinkTest, ResolvesPathFromGuid) {
    const AssetLink icon = LinkTo("1a"), video = LinkTo("2b"), unknown = LinkTo("3c");
    EXPECT_EQ(icon.ResourcePath(), "Ui/Icon");
    EXPECT_EQ(icon.Name(), "Icon");
    EXPECT_FALSE(icon.IsStreamingAsset());
    // The last dot of this path belongs to a folder. Cutting there would leave "v1", so an
    // extension may be removed from the file name alone.
    const AssetLink withoutExtension("Resources/v1.2/Icon");
    EXPECT_EQ(withoutExtension.ResourcePath(), "v1.2/Icon");
    EXPECT_EQ(withoutExtension.Name(), "Icon");
    EXPECT_EQ(video.StreamingAssetPath(), Folder() / "StreamingAssets/Video/intro.mp4");
    EXPECT_TRUE(video.CachedWWWStreamingAssetPath().starts_with("jar:file:///"));
    EXPECT_FALSE(video.IsResource());
    EXPECT_FALSE(unknown.IsAssetExists());
    EXPECT_EQ(log.back(), "GUIDMapper.Log can't find path for Guid : 3c");
}

TEST_F(AssetLinkTest, FindsFilesInAllContentFolders) {
    // Nothing is written to the first folder, so the lookup has to go on to the second one.
    Resources::SetFolders({Folder() / "other", Folder()});
    EXPECT_EQ(LinkTo("2b").StreamingAssetPath(), Folder() / "StreamingAssets/Video/intro.mp4");
}

TEST_F(AssetLinkTest, LoadsAssetsAndFiles) {
    AssetLink icon = LinkTo("1a"), video = LinkTo("2b"), unknown = LinkTo("3c"), missing("Assets/StreamingAssets/none.txt");
    EXPECT_EQ(dynamic_cast<Sample::Icon*>(icon.GetAsset())->size, 3);
    // An instance is a separate object with the same values, while GetAsset returns the loaded
    // asset itself.
    const auto copy = icon.GetInstance();
    EXPECT_NE(copy.get(), icon.GetAsset());
    EXPECT_EQ(dynamic_cast<Sample::Icon*>(copy.get())->size, 3);
    icon.Unload();
    EXPECT_FALSE(icon.IsLoaded());
    WriteContent("Beep.wav", AudioClip({1, 2, 3}, 1).ToWave());
    EXPECT_EQ(std::dynamic_pointer_cast<AudioClip>(AssetLink("Assets/Resources/Beep.wav").GetInstance())->FrameCount(), 3u);
    EXPECT_EQ(video.GetWWW()->Text(), "video");
    EXPECT_EQ(unknown.GetAsset(), nullptr);
    EXPECT_EQ(missing.GetWWW(), nullptr);
    EXPECT_TRUE(log.back().starts_with("AssetLink Error WWW :: ")) << log.back();
}

TEST_F(AssetLinkTest, CallsBackWhenLoaded) {
    std::vector<std::string> results;
    AssetLink video = LinkTo("2b"), unknown = LinkTo("3c");
    const auto record = [&](const std::shared_ptr<WebRequest>& www) { results.push_back(www ? www->Text() : "none"); };
    // With no path to load, the callback runs within the call and receives null, recorded as
    // "none".
    unknown.GetWWWAsync(record);
    EXPECT_THAT(results, ElementsAre("none"));
    video.GetWWWAsync(record);
    // A request made during loading must neither be lost nor replace the first callback: both add
    // "video".
    video.GetWWWAsync(record);  // while the first request is running
    // The request takes real time, which simulated frames do not provide. The loop therefore
    // sleeps between frames and gives up after 2000 rounds, so a request that never ends fails the
    // test instead of hanging it.
    for (int i = 0; i < 2000 && results.size() < 3; ++i) {
        RunFrames(1);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_THAT(results, ElementsAre("none", "video", "video"));
    video.GetWWWAsync(record);
    EXPECT_EQ(results.size(), 4u) << "once loaded, the callback runs immediately";
}

TEST_F(AssetLinkTest, ToleratesInvalidGuidMap) {
    WriteContent("StreamingAssets/guids", R"({"1a":)");
    // The startup code runs again to meet the damaged map; the error it logs is announced
    // beforehand. Lookups then return an empty path instead of throwing.
    ExpectLog("GUIDMapper.Error can't find file : ");
    Program::RunAtLoad();
    EXPECT_EQ(GUIDMapper::GUIDToAssetPath("1a"), "");
}

TEST_F(EngineTest, CoroutinesWithoutOwnerAdvanceOncePerFrame) {
    int steps = 0;
    bool finished = false;
    // The counter is a parameter, not a capture: a coroutine keeps its parameters in its own
    // frame, whereas captures stay in the lambda object.
    const auto count = [](int& steps) -> Routine {
        // The wait of 100 seconds is not honoured without an owner: each frame resumes the
        // routine. It starts at once with 0, reaches 2 after two frames, and ends in the third.
        for (; steps < 3; ++steps) co_await Seconds(100);
    };
    AsyncOperationExtension::StartCoroutine(count(steps), [&] { finished = true; });
    // This source is never completed, so its routine runs until it is stopped, and its callback
    // must not be called.
    const TaskSource<> endless;
    const RoutineHandle stopped = AsyncOperationExtension::StartCoroutine(endless.GetTask(), [] { FAIL(); });
    RunFrames(2);
    EXPECT_EQ(steps, 2);
    EXPECT_FALSE(finished);
    RunFrames(1);
    EXPECT_TRUE(finished);
    finished = false;
    AsyncOperationExtension::StartCoroutine(Task<>(), [&] { finished = true; });
    EXPECT_TRUE(finished) << "an empty task counts as finished";
    EXPECT_TRUE(stopped.IsRunning());
    AsyncOperationExtension::StopCoroutine(stopped);
    EXPECT_FALSE(stopped.IsRunning());
    // The assignment resets the counter and passes it on by reference. A routine started by a
    // component is not affected by StopCoroutine.
    const RoutineHandle owned = SceneObject::Create("Owner")->AddComponent<Component>()->StartRoutine(count(steps = 0));
    AsyncOperationExtension::StopCoroutine(owned);
    EXPECT_TRUE(owned.IsRunning());
}

TEST_F(EngineTest, PathUtilsEditsAndFindsPaths) {
    EXPECT_EQ(PathUtils::RemovePathExtension("a.b.c"), "a.b");
    // The result is empty unless a dot follows the first character; the name is not returned
    // unchanged.
    for (const char* path : {".name", "name", "a", ""}) EXPECT_EQ(PathUtils::RemovePathExtension(path), "") << path;
    EXPECT_EQ(PathUtils::RemoveLastPathComponent("a/b/c"), "a/b");
    EXPECT_EQ(PathUtils::RemoveLastPathComponent("a/b/"), "a");
    EXPECT_EQ(PathUtils::ValidatePathSeparators("\\a//b\\c/"), "a/b/c");
    EXPECT_EQ(PathUtils::AppendWwwFilePrefix("jar:file://x"), "jar:file://x");
    // Quotes, dollar signs, backticks and backslashes keep a special meaning inside double quotes
    // in a shell, so they are escaped; parentheses are not.
    EXPECT_EQ(PathUtils::ShellString(R"(a b "$(x)`\)"), R"("a b \"\$(x)\`\\")");

    for (const char* name : {"x/Data/a.txt", "y/Data/a.txt", "y/Data/b.txt"}) WriteContent(name, "");
    using Type = PathUtils::PathPatternType;
    EXPECT_EQ(PathUtils::FindPathByPattern("\\Data/b.*", Type::File), Folder() / "y/Data/b.txt");
    EXPECT_EQ(PathUtils::FindPathByPattern("y/Data", Type::Directory), Folder() / "y/Data");
    // A pattern has to begin at a whole path component, so "ata" does not match the end of "Data".
    // This comes before the ambiguous search, while the log is still empty.
    EXPECT_EQ(PathUtils::FindPathByPattern("ata/a.txt", Type::File), "");
    EXPECT_TRUE(log.empty());
    EXPECT_EQ(PathUtils::FindPathByPattern("Data/a.txt", Type::File), Folder() / "x/Data/a.txt");
    EXPECT_EQ(log.back(), "Found multiple paths with pattern: Data/a.txt. It may leads to inconsistent results!");
}
