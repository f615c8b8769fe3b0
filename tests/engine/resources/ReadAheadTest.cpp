/*
 * Checks that prefabs and textures read in advance are what a later load uses. The tests write
 * content, let a ReadAhead finish, overwrite the same files and only then load. Old content in the
 * result proves that the load took what was read before, new content that it went back to the
 * disk.
 */
#include "engine/resources/ReadAhead.h"

#include <thread>

#include "engine/EngineTest.h"
#include "engine/render/Texture.h"
#include "engine/resources/Resources.h"

using namespace Engine;

class ReadAheadTest : public EngineTest {
protected:
    // Blocks until reading has finished, so that a test can overwrite the files without racing the
    // reader. The caller has to hold the result for as long as the files read ahead shall be used.
    static std::unique_ptr<ReadAhead> Read(std::vector<std::string> paths) {
        auto ahead = std::make_unique<ReadAhead>(std::move(paths));
        while (!ahead->IsDone()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return ahead;
    }
    void WritePicture(int size) {
        const std::vector<uint8_t> pixels(static_cast<size_t>(size * size * 4), 200);
        WritePng(Folder() / "Textures/Ahead.png", size, size, pixels.data());
    }
    // The child stands in the base only, so its name tells which version of the extended file was
    // used.
    void WriteRoom(const std::string& child) {
        WriteContent("Prefabs/AheadBase.json", R"({ "children": [{ "name": ")" + child + R"(" }] })");
        WriteContent("Prefabs/AheadRoom.json", R"({ "extends": "Prefabs/AheadBase", "children": [
            { "name": "Picture", "rect": {}, "components": [{ "class": "Engine.RawImage", "texture": "Textures/Ahead" }] }] })");
    }
};

/// The files change after they were read ahead, which shows which version is used.
TEST_F(ReadAheadTest, ReadsTemplatesWithTheirDependencies) {
    WriteRoom("Before");
    WritePicture(4);
    auto ahead = Read({"Prefabs/AheadRoom"});
    WriteRoom("After");
    WritePicture(8);
    const auto* room = Resources::Load<SceneObject>("Prefabs/AheadRoom");
    ASSERT_TRUE(room);
    EXPECT_TRUE(room->GetTransform().Find("Before"));
    EXPECT_EQ(Resources::Load<Texture>("Textures/Ahead")->Width(), 4);
}

TEST_F(ReadAheadTest, DiscardsUnusedFilesAndReportsErrorsWhenLoading) {
    WriteRoom("Before");
    WritePicture(4);
    WriteContent("Prefabs/AheadBroken.json", R"({ "extends": "Prefabs/Nowhere" })");
    // Destroying the ReadAhead before the load drops what it has read.
    Read({"Prefabs/AheadRoom", "Prefabs/AheadBroken", "Prefabs/AheadMissing"}).reset();
    WriteRoom("After");
    EXPECT_TRUE(Resources::Load<SceneObject>("Prefabs/AheadRoom")->GetTransform().Find("After"));
    // Expected only from here on, since a bad file is reported by its load and not by reading
    // ahead.
    ExpectLog("Prefabs/Nowhere: There is no such file");
    ExpectLog("Prefabs/AheadBroken: ");
    EXPECT_FALSE(Resources::Load<SceneObject>("Prefabs/AheadBroken"));
    EXPECT_FALSE(Resources::Load<SceneObject>("Prefabs/AheadMissing"));
}
