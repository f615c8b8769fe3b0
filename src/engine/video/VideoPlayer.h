#pragma once
#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Plays a video file into a texture. It is decoded on another thread, a few video frames ahead.
///
///     player->url = "/some/video.mp4";
///     player->Prepare();  // raises PrepareCompleted or ErrorReceived in a later frame
class VideoPlayer final : public Component {
public:
    std::string url;  // path of a file, absolute or relative to the content folder; must be stored upright, with square pixels
    bool isLooping = false;
    bool worksWhileSuspended = false;  // keeps playing while the frame loop is suspended

    Event<VideoPlayer*> PrepareCompleted;
    Event<VideoPlayer*, const std::string&> ErrorReceived;
    /// Raised whenever the end is reached, with or without looping.
    Event<VideoPlayer*> LoopPointReached;

    void Prepare();
    /// Starts or continues playback; from the beginning if the end was reached. No-op until prepared.
    void Play();
    void Pause() { isPlaying = false; }
    /// Ends playback and frees the decoder. The player must then be prepared again.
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
    double time = 0;  // in seconds since the start of the first loop
    int completedLoops = 0;
    bool isPrepared = false, isPlaying = false;

    REFLECT(VideoPlayer, Component, url, isLooping, worksWhileSuspended)
};

}  // namespace Engine
