#pragma once
#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Plays a video file into a texture. It is decoded on another thread, a few frames ahead, and not at all while
/// playback is paused or held; the texture changes at most once per frame.
///
///     player->url = "/some/video.mp4";
///     player->Prepare();  // PrepareCompleted or ErrorReceived comes in a later frame
class VideoPlayer final : public Component {
public:
    std::string url;  // a file; relative paths refer to the content folder
    bool isLooping = false;
    bool worksWhileHeld = false;  // keeps playing while the game is held

    Event<VideoPlayer*> PrepareCompleted;
    Event<VideoPlayer*, const std::string&> ErrorReceived;
    /// Raised whenever the end is reached, also when looping.
    Event<VideoPlayer*> LoopPointReached;

    void Prepare();
    /// Starts again if the end was reached. No-op until prepared.
    void Play();
    void Pause() { isPlaying = false; }
    /// Must be prepared again afterwards.
    void Stop();

    bool IsPrepared() const { return isPrepared; }
    bool IsPlaying() const { return isPlaying; }
    int64_t Frame() const;
    int64_t FrameCount() const;
    /// Null until prepared for the first time.
    Texture* GetTexture() const { return texture.get(); }

    /// Called by the frame loop.
    static void RunAll();

protected:
    void OnDisable() override { Stop(); }

private:
    struct FrameQueue;

    void Step();
    void FinishPreparing();
    void Advance(double seconds);
    void ShowLatestFrame();

    std::shared_ptr<FrameQueue> frames;  // shared with the decoder thread
    std::shared_ptr<Texture> texture;
    double time = 0;  // including all loops
    int completedLoops = 0;
    bool isPrepared = false, isPlaying = false;

    REFLECT(VideoPlayer, Component, url, isLooping, worksWhileHeld)
};

}  // namespace Engine
