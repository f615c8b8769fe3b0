/*
 * Plays videos by passing decoded frames from a worker to a texture. Prepare creates a FrameQueue
 * and requests the first frames; RunAll then steps the players, which wait for a frame or an
 * error, and once prepared and playing advance their time and show the frame that is due. Taking
 * frames out makes room, so new ones are requested. Times keep growing across loops on both
 * threads, so frames of successive loops can share the queue. Stop drops the player's reference,
 * while waiting jobs keep the queue alive.
 */
#include "engine/video/VideoPlayer.h"

#include <cmath>
#include <deque>

#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/base/Workers.h"
#include "engine/resources/Resources.h"
#include "engine/scene/FrameLoop.h"
#include "engine/video/VideoReader.h"

namespace Engine {

/// Frames on their way from the decoder thread to the texture.
struct VideoPlayer::FrameQueue {
    static constexpr int MaxAhead = 3;  // frames decoded in advance

    struct Frame {
        std::vector<uint8_t> pixels;
        double time = 0;  // in seconds since the start of the first loop
    };

    const std::filesystem::path file;
    WorkerQueue queue;

    // Set before the first frame is ready.
    int width = 0, height = 0;
    double duration = 0;
    int64_t frameCount = 0;

    std::mutex mutex;  // protects everything below
    std::deque<Frame> ready;
    std::vector<std::vector<uint8_t>> spareBuffers;
    int requested = 0;  // frames that the decoder thread has yet to deliver
    int allowedLoops = 1;
    double displayTime = 0;  // earlier frames can be skipped
    bool isAtEnd = false, isStopped = false;
    std::string error;

    explicit FrameQueue(std::filesystem::path file) : file(std::move(file)) {}

    /// Requests frames from the decoder thread until enough are ready or on their way. The mutex must be locked.
    static void RequestFrames(const std::shared_ptr<FrameQueue>& frames) {
        // Frames on their way count too: with one ready and one requested, a single job is added.
        for (; !frames->isAtEnd && frames->error.empty() && static_cast<int>(frames->ready.size()) + frames->requested < MaxAhead;
             ++frames->requested)
            frames->queue.Run([frames] { frames->DeliverFrame(); });
    }

private:
    void DeliverFrame() {
        Frame frame;
        double earliest = 0;
        {
            std::lock_guard lock(mutex);
            // Jobs queued before Stop or the end still run, but only give back their request.
            if (isStopped || isAtEnd || !error.empty()) {
                --requested;
                return;
            }
            if (!spareBuffers.empty()) frame.pixels = std::move(spareBuffers.back()), spareBuffers.pop_back();
            earliest = displayTime;
        }
        std::string failure;
        bool hasFrame = false;
        // Runs without the mutex, so that the player can take frames meanwhile, and because
        // MayLoop locks it itself.
        try {
            if (!reader) Open();
            hasFrame = Decode(frame, earliest);
        } catch (const std::exception& exception) {
            failure = exception.what();
        }
        std::lock_guard lock(mutex);
        --requested;
        error = failure;
        if (hasFrame) ready.push_back(std::move(frame));
        else isAtEnd = true;
    }

    void Open() {
        reader = std::make_unique<VideoReader>(file);
        width = reader->Width();
        height = reader->Height();
        frameCount = reader->FrameCount();
        duration = reader->Duration();
        if (duration <= 0) throw IoError("The video has no duration");
    }

    /// Returns false at the end of the last loop.
    bool Decode(Frame& frame, double earliest) {
        // The reader counts from the start of the file. With a duration of 10, loop 2 and a
        // display time of 23.5, it is asked for 3.5, and a frame at 3.48 becomes 23.48.
        bool hasFrame = reader->Read(frame.pixels, frame.time, earliest - loop * duration);
        if (!hasFrame && MayLoop()) {
            ++loop;
            reader->Rewind();
            hasFrame = reader->Read(frame.pixels, frame.time);
        }
        frame.time += loop * duration;
        return hasFrame;
    }

    bool MayLoop() {
        std::lock_guard lock(mutex);
        // With one allowed loop, 0 + 1 < 1 ends the video; once Play raises the limit to 2, the
        // decoder can rewind.
        return loop + 1 < allowedLoops;
    }

    // Only used by the decoder thread.
    std::unique_ptr<VideoReader> reader;
    int loop = 0;
};

static std::vector<Ref<VideoPlayer>>& Players() {
    static auto* players = new std::vector<Ref<VideoPlayer>>();
    return *players;
}
static const Statics::Reset reset{[] { Players().clear(); }};

void VideoPlayer::RunAll() {
    auto& players = Players();
    // Stopped players are removed here and not in Stop, which handlers may call during the loop
    // below, where a removal would shift the indices.
    std::erase_if(players, [](const Ref<VideoPlayer>& player) { return !player || !player->frames; });
    for (size_t i = 0; i < players.size(); ++i) {  // by index, since handlers may start another one
        VideoPlayer* player = players[i];
        if (player && player->frames && (player->worksWhileSuspended || !FrameLoop::IsSuspended())) player->Step();
    }
}

static std::filesystem::path FindVideo(const std::filesystem::path& url) {
    for (const std::filesystem::path& folder : Resources::Folders())
        if (std::filesystem::path file = folder / url; std::filesystem::exists(file)) return file;  // if absolute, `url` itself
    return url;
}

void VideoPlayer::Prepare() {
    Stop();
    frames = std::make_shared<FrameQueue>(FindVideo(url));
    if (isLooping) frames->allowedLoops = std::numeric_limits<int>::max();
    Players().push_back(this);
    std::lock_guard lock(frames->mutex);
    FrameQueue::RequestFrames(frames);
}

void VideoPlayer::Play() {
    if (!isPrepared || isPlaying) return;
    isPlaying = true;
    // Before the end, playback just resumes. At the end, say at time 10 of 10 seconds,
    // completedLoops becomes 1, so that Frame starts from 0 again and the decoder may deliver a
    // second loop.
    if (time < (completedLoops + 1) * frames->duration) return;
    ++completedLoops;
    std::lock_guard lock(frames->mutex);
    frames->allowedLoops = completedLoops + 1;
    frames->isAtEnd = false;
    FrameQueue::RequestFrames(frames);
}

void VideoPlayer::Stop() {
    // The lock must end before the reference is dropped, since the mutex is part of the queue.
    if (frames) {
        std::lock_guard lock(frames->mutex);
        frames->isStopped = true;
    }
    frames = nullptr;
    isPrepared = isPlaying = false;
    time = 0;
    completedLoops = 0;
}

int64_t VideoPlayer::FrameCount() const { return isPrepared ? frames->frameCount : 0; }

int64_t VideoPlayer::Frame() const {
    if (!isPrepared) return 0;
    const double progress = time / frames->duration - completedLoops;
    // At 12.5 seconds, in the second loop of a 10-second video with 300 frames, progress is 0.25
    // and the result 75. The small addend keeps rounding errors from giving the frame before.
    return std::min(static_cast<int64_t>(progress * static_cast<double>(frames->frameCount) + 1e-6), frames->frameCount);
}

void VideoPlayer::Step() {
    if (Time::IsDriven()) frames->queue.Finish();  // so that tests are deterministic
    std::string error;
    {
        std::lock_guard lock(frames->mutex);
        error = frames->error;
        if (error.empty() && !isPrepared && frames->ready.empty()) return;
    }
    if (!error.empty()) {
        // Stopping first lets a handler prepare the player again.
        Stop();
        return ErrorReceived.Raise(this, error);
    }
    if (!isPrepared) return FinishPreparing();
    if (isPlaying) Advance(Time::UnscaledDelta());
}

void VideoPlayer::FinishPreparing() {
    // Needs no lock: Step has seen a ready frame under the mutex, and the size was set before
    // that.
    texture = Texture::Create(frames->width, frames->height);
    texture->mipMaps = false;
    isPrepared = true;
    ShowLatestFrame();
    PrepareCompleted.Raise(this);
}

void VideoPlayer::Advance(double seconds) {
    time += seconds;
    const double end = (completedLoops + 1) * frames->duration;
    const bool isLoopOver = time >= end;
    // A long step can pass several loops: at 20.3 of 10 seconds the result is 2, yet
    // LoopPointReached is raised once.
    if (isLoopOver && isLooping) completedLoops = static_cast<int>(time / frames->duration);
    if (isLoopOver && !isLooping) time = end, isPlaying = false;
    ShowLatestFrame();
    if (isLoopOver) LoopPointReached.Raise(this);
}

/// Shows the latest frame that is due, and requests the next ones.
void VideoPlayer::ShowLatestFrame() {
    std::lock_guard lock(frames->mutex);
    bool hasNew = false;
    // At 0.1 with frames at 0.04, 0.08 and 0.12, the texture ends up with the one at 0.08, and
    // 0.12 stays queued.
    while (!frames->ready.empty() && frames->ready.front().time <= time + 1e-6) {
        // After the swap, the texture's old buffer goes back to the decoder for reuse.
        std::swap(texture->pixels, frames->ready.front().pixels);
        frames->spareBuffers.push_back(std::move(frames->ready.front().pixels));
        frames->ready.pop_front();
        hasNew = true;
    }
    if (hasNew) texture->Touch();
    frames->displayTime = time;
    FrameQueue::RequestFrames(frames);
}

}  // namespace Engine
