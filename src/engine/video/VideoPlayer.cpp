#include "engine/video/VideoPlayer.h"

#include <cmath>
#include <deque>

#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/base/Workers.h"
#include "engine/resources/Resources.h"
#include "engine/scene/FrameLoop.h"
#include "engine/video/FilmReader.h"

namespace Engine {

/// Frames on their way from the decoder thread to the display.
struct VideoPlayer::Reel {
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
    int allowedRounds = 1;
    double wanted = 0;  // earlier frames can be skipped
    bool isAtEnd = false, isDropped = false;
    std::string error;

    explicit Reel(std::filesystem::path file) : file(std::move(file)) {}

    static void Order(const std::shared_ptr<Reel>& reel) {
        for (; !reel->isAtEnd && reel->error.empty() && static_cast<int>(reel->ready.size()) + reel->ordered < Ahead; ++reel->ordered)
            reel->queue.Run([reel] { reel->Work(); });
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
        reader = std::make_unique<FilmReader>(file);
        width = reader->Width();
        height = reader->Height();
        frameCount = reader->FrameCount();
        duration = reader->Duration();
        if (duration <= 0) throw IoError("The film has no length");
    }

    bool Decode(Picture& picture, double from) {
        bool isThere = reader->Read(picture.pixels, picture.second, from - round * duration);
        if (!isThere && MayGoRound()) {
            ++round;
            reader->Rewind();
            isThere = reader->Read(picture.pixels, picture.second);
        }
        picture.second += round * duration;
        return isThere;
    }

    bool MayGoRound() {
        std::lock_guard lock(mutex);
        return round + 1 < allowedRounds;
    }

    // Only used by the decoder thread.
    std::unique_ptr<FilmReader> reader;
    int round = 0;
};

static std::vector<Ref<VideoPlayer>>& Players() {
    static auto* players = new std::vector<Ref<VideoPlayer>>();
    return *players;
}
static const Statics::Reset reset{[] { Players().clear(); }};

void VideoPlayer::RunAll() {
    auto& players = Players();
    std::erase_if(players, [](const Ref<VideoPlayer>& player) { return !player || !player->reel; });
    for (size_t i = 0; i < players.size(); ++i) {  // a handler may start another one
        VideoPlayer* player = players[i];
        if (player && player->reel && (player->worksWhileHeld || !FrameLoop::IsHeld())) player->Step();
    }
}

static std::filesystem::path FindFilm(const std::filesystem::path& url) {
    for (const std::filesystem::path& folder : Resources::Folders())
        if (std::filesystem::path file = folder / url; std::filesystem::exists(file)) return file;  // an absolute path replaces the folder
    return url;
}

void VideoPlayer::Prepare() {
    Stop();
    reel = std::make_shared<Reel>(FindFilm(url));
    if (isLooping) reel->allowedRounds = std::numeric_limits<int>::max();
    Players().push_back(this);
    std::lock_guard lock(reel->mutex);
    Reel::Order(reel);
}

void VideoPlayer::Play() {
    if (!isPrepared || isPlaying) return;
    isPlaying = true;
    if (time < (rounds + 1) * reel->duration) return;
    ++rounds;
    std::lock_guard lock(reel->mutex);
    reel->allowedRounds = rounds + 1;
    reel->isAtEnd = false;
    Reel::Order(reel);
}

void VideoPlayer::Stop() {
    if (reel) {
        std::lock_guard lock(reel->mutex);
        reel->isDropped = true;
    }
    reel = nullptr;
    isPrepared = isPlaying = false;
    time = 0;
    rounds = 0;
}

int64_t VideoPlayer::FrameCount() const { return isPrepared ? reel->frameCount : 0; }

int64_t VideoPlayer::Frame() const {
    if (!isPrepared) return 0;
    const double part = time / reel->duration - rounds;
    return std::min(static_cast<int64_t>(part * static_cast<double>(reel->frameCount) + 1e-6), reel->frameCount);
}

void VideoPlayer::Step() {
    if (Time::IsDriven()) reel->queue.Finish();  // so that tests are deterministic
    std::string error;
    {
        std::lock_guard lock(reel->mutex);
        error = reel->error;
        if (error.empty() && !isPrepared && reel->ready.empty()) return;
    }
    if (!error.empty()) {
        Stop();
        return ErrorReceived.Raise(this, error);
    }
    if (!isPrepared) return FinishPreparing();
    if (isPlaying) GoOn(Time::UnscaledDelta());
}

void VideoPlayer::FinishPreparing() {
    texture = Texture::Create(reel->width, reel->height);
    texture->mipMaps = false;
    isPrepared = true;
    TakePicture();
    PrepareCompleted.Raise(this);
}

void VideoPlayer::GoOn(double seconds) {
    time += seconds;
    const double end = (rounds + 1) * reel->duration;
    const bool isRoundOver = time >= end;
    if (isRoundOver && isLooping) rounds = static_cast<int>(time / reel->duration);
    if (isRoundOver && !isLooping) time = end, isPlaying = false;
    TakePicture();
    if (isRoundOver) LoopPointReached.Raise(this);
}

/// Takes the latest frame that is due.
void VideoPlayer::TakePicture() {
    std::lock_guard lock(reel->mutex);
    bool hasNew = false;
    while (!reel->ready.empty() && reel->ready.front().second <= time + 1e-6) {
        std::swap(texture->pixels, reel->ready.front().pixels);
        reel->spare.push_back(std::move(reel->ready.front().pixels));
        reel->ready.pop_front();
        hasNew = true;
    }
    if (hasNew) texture->Touch();
    reel->wanted = time;
    Reel::Order(reel);
}

}  // namespace Engine
