/*
 * Plays video files on simulated frame time and checks events, frame numbers and pictures. The
 * fixture owns one player, counts its callbacks and keeps the last error text; pictures are
 * compared by hashing the pixels of the player's texture. A test opens a file first and runs
 * frames before it looks at results, because preparation reports back in a later frame.
 */
#include "engine/video/VideoPlayer.h"

#include "engine/EngineTest.h"
#include "engine/scene/FrameLoop.h"

using namespace Engine;

class VideoPlayerTest : public EngineTest {
protected:
    VideoPlayerTest() {
        player = SceneObject::Create("Video")->AddComponent<VideoPlayer>();
        player->PrepareCompleted.Add([this](VideoPlayer*) { ++prepared; });
        player->LoopPointReached.Add([this](VideoPlayer*) { ++loops; });
        player->ErrorReceived.Add([this](VideoPlayer*, const std::string& message) { error = message; });
    }
    void Open(const std::string& url) {
        player->url = url;
        player->Prepare();
        EXPECT_EQ(prepared, 0);  // never within the call
        RunFrames(2);
    }
    /// Hash of the current video frame.
    size_t Hash() const {
        const std::vector<uint8_t>& pixels = player->GetTexture()->pixels;
        return std::hash<std::string_view>()({reinterpret_cast<const char*>(pixels.data()), pixels.size()});
    }

    VideoPlayer* player;
    int prepared = 0, loops = 0;
    std::string error;
};

TEST_F(VideoPlayerTest, KeepsTimeAndCanBePaused) {
    Open("Videos/PiggyHop.mp4");
    ASSERT_EQ(prepared, 1);
    EXPECT_EQ(player->GetTexture()->Width(), 540);
    EXPECT_EQ(player->GetTexture()->Height(), 960);
    EXPECT_EQ(player->FrameCount(), 252);
    const size_t first = Hash();
    RunFrames(5);
    // A prepared player holds its first picture until Play is called, however many frames pass.
    EXPECT_EQ(Hash(), first);
    player->Play();
    Run(2);
    // 60 frames in 2 seconds means 30 frames per second, so the 252 frames last 8.4 seconds.
    EXPECT_EQ(player->Frame(), 60);
    const size_t later = Hash();
    EXPECT_NE(later, first);
    player->Pause();
    FrameLoop::SetSuspended(true);
    Run(1);
    FrameLoop::SetSuspended(false);
    EXPECT_EQ(Hash(), later);

    player->Play();
    // The pause did not count as playing time: 2 + 6.5 = 8.5 seconds, just past the end at 8.4.
    Run(6.5);
    EXPECT_EQ(loops, 1);
    EXPECT_FALSE(player->IsPlaying());
    EXPECT_EQ(player->Frame(), player->FrameCount());
    player->Play();  // from the beginning
    Run(2);
    EXPECT_EQ(Hash(), later);
    player->Stop();
    EXPECT_FALSE(player->IsPrepared());
}

TEST_F(VideoPlayerTest, DecodesAsFarAheadWhenPlayedAgain) {
    Open("Videos/PiggyHop.mp4");
    std::vector<size_t> shown[2];
    for (std::vector<size_t>& hashes : shown) {
        player->Play();
        for (int i = 0; i < 10; ++i) {
            // A step of 1/15 second covers two video frames, so both runs must show the same
            // picture at every step.
            RunFrames(1, 1.0 / 15);
            hashes.push_back(Hash());
        }
        while (player->IsPlaying()) RunFrames(1, 1.0 / 15);
    }
    EXPECT_EQ(shown[0], shown[1]);
}

TEST_F(VideoPlayerTest, LoopsAndReportsInvalidFiles) {
    player->isLooping = true;
    Open("Videos/PiggyHop.mp4");
    player->Play();
    // 20 seconds hold two full rounds of 8.4 seconds, and a step of 0.25 seconds spans 7.5 video
    // frames.
    Run(20, 0.25);  // slow machines skip frames
    EXPECT_EQ(loops, 2);
    EXPECT_TRUE(player->IsPlaying());
    player->url = "Videos/Missing.mp4";
    player->Prepare();
    RunFrames(2);
    EXPECT_FALSE(error.empty());
    WriteContent("Broken.mp4", "not a video");
    // Without this, the last check could pass on the message left by the missing file.
    error.clear();
    player->url = "Broken.mp4";
    player->Prepare();
    RunFrames(2);
    EXPECT_FALSE(error.empty());
}
