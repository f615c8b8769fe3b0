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

/// Frames on their way from the decoder thread to the display.
struct VideoPlayer::FrameQueue {
    static constexpr int Ahead = 3;  // pictures

    struct Picture {
        std::vector<uint8_t> pixels;
        double second = 0;  // since the start of the first loop
    };

    const std::filesystem::path file;
    WorkerQueue queue;

    // Known before playback starts.
    int width = 0, height = 0;
    double duration = 0;
    int64_t frameCount = 0;

    std::mutex mutex;  // protects everything below
    std::deque<Picture> ready;
    std::vector<std::vector<uint8_t>> spare;  // buffers for reuse
    int ordered = 0;                          // frames being decoded
    int allowedLoops = 1;
    double wanted = 0;  // earlier frames can be skipped
    bool isAtEnd = false, isDropped = false;
    std::string error;

    explicit FrameQueue(std::filesystem::path file) : file(std::move(file)) {}

    static void Order(const std::shared_ptr<FrameQueue>& frames) {
        for (; !frames->isAtEnd && frames->error.empty() && static_cast<int>(frames->ready.size()) + frames->ordered < Ahead;
             ++frames->ordered)
            frames->queue.Run([frames] { frames->Work(); });
    }

private:
    void Work() {
        Picture picture;
        double from = 0;
        {
            std::lock_guard lock(mutex);
            if (isDropped || isAtEnd || !error.empty()) return;
            if (!spare.empty()) picture.pixels = std::move(spare.back()), spare.pop_back();
            from = wanted;
        }
        std::string failure;
        bool isThere = false;
        try {
            if (!reader) Open();
            isThere = Decode(picture, from);
        } catch (const std::exception& caught) {
            failure = caught.what();
        }
        std::lock_guard lock(mutex);
        --ordered;
        error = failure;
        if (isThere) ready.push_back(std::move(picture));
        else isAtEnd = true;
    }

    void Open() {
        reader = std::make_unique<VideoReader>(file);
        width = reader->Width();
        height = reader->Height();
        frameCount = reader->FrameCount();
        duration = reader->Duration();
        if (duration <= 0) throw IoError("The film has no length");
    }

    bool Decode(Picture& picture, double from) {
        bool isThere = reader->Read(picture.pixels, picture.second, from - round * duration);
        if (!isThere && MayLoop()) {
            ++round;
            reader->Rewind();
            isThere = reader->Read(picture.pixels, picture.second);
        }
        picture.second += round * duration;
        return isThere;
    }

    bool MayLoop() {
        std::lock_guard lock(mutex);
        return round + 1 < allowedLoops;
    }

    // Only used by the decoder thread.
    std::unique_ptr<VideoReader> reader;
    int round = 0;
};

static std::vector<Ref<VideoPlayer>>& Players() {
    static auto* players = new std::vector<Ref<VideoPlayer>>();
    return *players;
}
static const Statics::Reset reset{[] { Players().clear(); }};

void VideoPlayer::RunAll() {
    auto& players = Players();
    std::erase_if(players, [](const Ref<VideoPlayer>& player) { return !player || !player->frames; });
    for (size_t i = 0; i < players.size(); ++i) {  // a handler may start another one
        VideoPlayer* player = players[i];
        if (player && player->frames && (player->worksWhileHeld || !FrameLoop::IsHeld())) player->Step();
    }
}

static std::filesystem::path FindVideo(const std::filesystem::path& url) {
    for (const std::filesystem::path& folder : Resources::Folders())
        if (std::filesystem::path file = folder / url; std::filesystem::exists(file)) return file;  // an absolute path replaces the folder
    return url;
}

void VideoPlayer::Prepare() {
    Stop();
    frames = std::make_shared<FrameQueue>(FindVideo(url));
    if (isLooping) frames->allowedLoops = std::numeric_limits<int>::max();
    Players().push_back(this);
    std::lock_guard lock(frames->mutex);
    FrameQueue::Order(frames);
}

void VideoPlayer::Play() {
    if (!isPrepared || isPlaying) return;
    isPlaying = true;
    if (time < (completedLoops + 1) * frames->duration) return;
    ++completedLoops;
    std::lock_guard lock(frames->mutex);
    frames->allowedLoops = completedLoops + 1;
    frames->isAtEnd = false;
    FrameQueue::Order(frames);
}

void VideoPlayer::Stop() {
    if (frames) {
        std::lock_guard lock(frames->mutex);
        frames->isDropped = true;
    }
    frames = nullptr;
    isPrepared = isPlaying = false;
    time = 0;
    completedLoops = 0;
}

int64_t VideoPlayer::FrameCount() const { return isPrepared ? frames->frameCount : 0; }

int64_t VideoPlayer::Frame() const {
    if (!isPrepared) return 0;
    const double part = time / frames->duration - completedLoops;
    return std::min(static_cast<int64_t>(part * static_cast<double>(frames->frameCount) + 1e-6), frames->frameCount);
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
        Stop();
        return ErrorReceived.Raise(this, error);
    }
    if (!isPrepared) return FinishPreparing();
    if (isPlaying) Advance(Time::UnscaledDelta());
}

void VideoPlayer::FinishPreparing() {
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
    if (isLoopOver && isLooping) completedLoops = static_cast<int>(time / frames->duration);
    if (isLoopOver && !isLooping) time = end, isPlaying = false;
    ShowLatestFrame();
    if (isLoopOver) LoopPointReached.Raise(this);
}

/// Takes the latest frame that is due.
void VideoPlayer::ShowLatestFrame() {
    std::lock_guard lock(frames->mutex);
    bool hasNew = false;
    while (!frames->ready.empty() && frames->ready.front().second <= time + 1e-6) {
        std::swap(texture->pixels, frames->ready.front().pixels);
        frames->spare.push_back(std::move(frames->ready.front().pixels));
        frames->ready.pop_front();
        hasNew = true;
    }
    if (hasNew) texture->Touch();
    frames->wanted = time;
    FrameQueue::Order(frames);
}

}  // namespace Engine
