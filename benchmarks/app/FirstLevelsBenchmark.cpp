#include <benchmark/benchmark.h>
#include <cxxabi.h>
#include <dlfcn.h>
#include <epoxy/gl.h>
#include <execinfo.h>
#include <unistd.h>

#include <csignal>
#include <ctime>
#include <map>
#include <thread>

#include "engine/render/Graphics.h"
#include "engine/resources/Resources.h"
#include "game/ServicesHub.h"
#include "game/base/PlayerDataService.h"
#include "play/Play.h"

#include "Places.h"  // written by the build

using namespace Engine;
using namespace Mirovane;

namespace {

constexpr double Late = 8;  // milliseconds: half of a frame is left to the card, and to slower machines

/// Notes four times a millisecond which calls the main thread is in.
class Calls {
public:
    Calls() {
        void* first[1];
        backtrace(first, 1);  // loads what it needs, which a signal must not
        struct sigaction action {};
        action.sa_flags = SA_RESTART;
        action.sa_handler = [](int) {
            if (count == notes.size()) return;
            notes[count].length = backtrace(notes[count].places, Deepest);
            ++count;
        };
        sigaction(SIGPROF, &action, nullptr);
        sigevent toThisThread{};
        toThisThread.sigev_notify = SIGEV_THREAD_ID;
        toThisThread.sigev_signo = SIGPROF;
        toThisThread._sigev_un._tid = gettid();
        timer_create(CLOCK_MONOTONIC, &toThisThread, &timer);
        const itimerspec often{{0, 250'000}, {0, 250'000}};
        timer_settime(timer, 0, &often, nullptr);
    }
    ~Calls() { timer_delete(timer); }

    void Begin() {
        void* places[Deepest];
        outside = backtrace(places, Deepest);
        count = 0;
    }

    /// Prints where the time went since then: from call to call inwards, as long as one has a third of it.
    void Print() const {
        const size_t all = count;
        std::vector<const Note*> inside;
        for (size_t i = 0; i < all; ++i) inside.push_back(&notes[i]);
        for (int depth = outside;; ++depth) {
            std::map<std::string, std::vector<const Note*>> calls;
            for (const Note* note : inside)
                if (depth <= note->length) calls[NameOf(note->places[note->length - depth])].push_back(note);
            const auto longest = std::ranges::max_element(calls, {}, [](const auto& call) { return call.second.size(); });
            if (longest == calls.end() || longest->second.size() * 3 < all) return;
            const auto& [name, there] = *longest;
            if (!name.empty()) fmt::print("    {:3}% {:.120}\n", there.size() * 100 / all, name);
            inside = std::vector(there);
        }
    }

private:
    static constexpr int Deepest = 100;
    struct Note {
        int length;
        void* places[Deepest];
    };

    /// None for what only its own file knows.
    static std::string NameOf(void* place) {
        Dl_info info;
        if (!dladdr(place, &info) || !info.dli_sname) return "";
        const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(info.dli_sname, nullptr, nullptr, nullptr), &std::free);
        return name ? name.get() : info.dli_sname;
    }

    static inline std::array<Note, 1000> notes;
    static inline std::atomic<size_t> count = 0;
    timer_t timer;
    int outside = 0;  // calls that were there before
};

double ProcessorTime() {
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1000 + static_cast<double>(now.tv_nsec) / 1e6;
}

/// From now on pictures take what they take the game, and nothing of what a card does: it gets its textures, and draws nothing. Other
/// benchmarks look at no picture.
void DrawWithoutCard() {
    Graphics::Start(false);
    static std::vector<uint8_t> memory(64 << 20, 1);
    static const auto take = [](GLsizei width, GLsizei height, GLenum format, const void* pixels) {
        if (pixels)
            std::memcpy(memory.data(), pixels, static_cast<size_t>(width) * static_cast<size_t>(height) * (format == GL_RGBA ? 4 : 1));
    };
    epoxy_glTexImage2D = [](GLenum, GLint, GLint, GLsizei width, GLsizei height, GLint, GLenum format, GLenum, const void* pixels) {
        take(width, height, format, pixels);
    };
    epoxy_glTexSubImage2D = [](GLenum, GLint, GLint, GLint, GLsizei width, GLsizei height, GLenum format, GLenum, const void* pixels) {
        take(width, height, format, pixels);
    };
    epoxy_glClear = [](GLbitfield) {};
    epoxy_glDrawArrays = [](GLenum, GLint, GLsizei) {};
    epoxy_glDrawElementsInstanced = [](GLenum, GLsizei, GLenum, const void*, GLsizei) {};
    epoxy_glGenerateMipmap = [](GLenum) {};
}

class MeasuredPlay final : public Play {
public:
    using Play::Play;

    int frames = 0, late = 0;
    double longest = 0;

private:
    void Frame() override {
        calls.Begin();
        const double begin = ProcessorTime();
        Play::Frame();
        const double step = ProcessorTime() - begin;
        Graphics::DrawFrame();
        const double took = ProcessorTime() - begin;
        ++frames;
        longest = std::max(longest, took);
        if (took > Late) {
            ++late;
            fmt::print("Level {}, {}, frame {}: {:.1f} ms, {:.1f} of them to draw\n",
                       ServicesHub::Instance().PlayerDataService().CurrentLevel(), EnumName(State()), frames, took, took - step);
            calls.Print();
        }
        // Workers go on meanwhile: they have a quarter of the time that they have while somebody plays.
        next = std::max(next + std::chrono::microseconds(16'667 / 4), std::chrono::steady_clock::now());
        std::this_thread::sleep_until(next);
    }

    Calls calls;
    std::chrono::steady_clock::time_point next;
};

}  // namespace

/// Somebody plays the first levels, with all rooms between them, and sees each for the first time. Prints the frames that take the
/// main thread too long, and what they did. Only its own work counts, so a busy machine changes little.
static void FirstLevels(benchmark::State& state) {
    Resources::SetFolders({SOURCE_DIR "/content", BINARY_DIR "/content"});
    DrawWithoutCard();
    for (auto _ : state) {
        MeasuredPlay game({.width = 1080, .height = 1920});
        game.WaitForGrinding();
        game.Run(0.1);
        game.longest = game.late = 0;  // what was printed so far belongs to the start of the program
        for (int level = 1; level <= 12; ++level) {
            game.PlayLevel();
            game.GoOn();
        }
        state.counters["frames"] = game.frames;
        state.counters["late"] = game.late;
        state.counters["longest"] = game.longest;
    }
}
BENCHMARK(FirstLevels)->Unit(benchmark::kSecond)->Iterations(1);
