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

constexpr double MaxFrameTime = 8;  // milliseconds; the other half of a frame is for the GPU and slower machines

/// Samples the main thread's call stack four times per millisecond.
class Profiler {
public:
    Profiler() {
        void* first[1];
        backtrace(first, 1);  // the first call loads a library, which isn't allowed in a signal handler
        struct sigaction action {};
        action.sa_flags = SA_RESTART;
        action.sa_handler = [](int) {
            if (count == samples.size()) return;
            samples[count].length = backtrace(samples[count].addresses, MaxDepth);
            ++count;
        };
        sigaction(SIGPROF, &action, nullptr);
        sigevent toThisThread{};
        toThisThread.sigev_notify = SIGEV_THREAD_ID;
        toThisThread.sigev_signo = SIGPROF;
        toThisThread._sigev_un._tid = gettid();
        timer_create(CLOCK_MONOTONIC, &toThisThread, &timer);
        const itimerspec interval{{0, 250'000}, {0, 250'000}};
        timer_settime(timer, 0, &interval, nullptr);
    }
    ~Profiler() { timer_delete(timer); }

    void Begin() {
        void* addresses[MaxDepth];
        outside = backtrace(addresses, MaxDepth);
        count = 0;
    }

    /// Prints where the time since Begin() went, from the outermost call inwards, down to calls with less than a third of it.
    void Print() const {
        const size_t all = count;
        std::vector<const Sample*> inside;
        for (size_t i = 0; i < all; ++i) inside.push_back(&samples[i]);
        for (int depth = outside;; ++depth) {
            std::map<std::string, std::vector<const Sample*>> calls;
            for (const Sample* sample : inside)
                if (depth <= sample->length) calls[NameOf(sample->addresses[sample->length - depth])].push_back(sample);
            const auto longest = std::ranges::max_element(calls, {}, [](const auto& call) { return call.second.size(); });
            if (longest == calls.end() || longest->second.size() * 3 < all) return;
            const auto& [name, callSamples] = *longest;
            if (!name.empty()) fmt::print("    {:3}% {:.120}\n", callSamples.size() * 100 / all, name);
            inside = std::vector(callSamples);
        }
    }

private:
    static constexpr int MaxDepth = 100;
    struct Sample {
        int length;
        void* addresses[MaxDepth];
    };

    /// Empty for functions without a public symbol.
    static std::string NameOf(void* address) {
        Dl_info info;
        if (!dladdr(address, &info) || !info.dli_sname) return "";
        const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(info.dli_sname, nullptr, nullptr, nullptr), &std::free);
        return name ? name.get() : info.dli_sname;
    }

    static inline std::array<Sample, 1000> samples;
    static inline std::atomic<size_t> count = 0;
    timer_t timer;
    int outside = 0;  // depth of the call stack in Begin()
};

double ProcessorTime() {
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1000 + static_cast<double>(now.tv_nsec) / 1e6;
}

/// Replaces the GPU's functions, so that only the game's own work is measured: textures are copied, but nothing is
/// drawn. Lasts until the program ends; the other benchmarks don't need the images either.
void ReplaceGpu() {
    Graphics::Start(false);
    static std::vector<uint8_t> memory(64 << 20, 1);
    static const auto copy = [](GLsizei width, GLsizei height, GLenum format, const void* pixels) {
        if (pixels)
            std::memcpy(memory.data(), pixels, static_cast<size_t>(width) * static_cast<size_t>(height) * (format == GL_RGBA ? 4 : 1));
    };
    epoxy_glTexImage2D = [](GLenum, GLint, GLint, GLsizei width, GLsizei height, GLint, GLenum format, GLenum, const void* pixels) {
        copy(width, height, format, pixels);
    };
    epoxy_glTexSubImage2D = [](GLenum, GLint, GLint, GLint, GLsizei width, GLsizei height, GLenum format, GLenum, const void* pixels) {
        copy(width, height, format, pixels);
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
        profiler.Begin();
        const double begin = ProcessorTime();
        Play::Frame();
        const double step = ProcessorTime() - begin;
        Graphics::DrawFrame();
        const double took = ProcessorTime() - begin;
        ++frames;
        longest = std::max(longest, took);
        if (took > MaxFrameTime) {
            ++late;
            fmt::print("Level {}, {}, frame {}: {:.1f} ms, {:.1f} of them for drawing\n",
                       ServicesHub::Instance().PlayerDataService().CurrentLevel(), EnumName(State()), frames, took, took - step);
            profiler.Print();
        }
        // Lets worker threads continue, with a quarter of the time that they have in a real game.
        next = std::max(next + std::chrono::microseconds(16'667 / 4), std::chrono::steady_clock::now());
        std::this_thread::sleep_until(next);
    }

    Profiler profiler;
    std::chrono::steady_clock::time_point next;
};

}  // namespace

/// Plays the first levels and all screens between them, each seen for the first time. Prints the frames that take the main thread too
/// long, with the calls that took the time. Only the main thread's CPU time counts, so a busy machine makes little difference.
static void FirstLevels(benchmark::State& state) {
    Resources::SetFolders({SOURCE_DIR "/content", BINARY_DIR "/content"});
    ReplaceGpu();
    for (auto _ : state) {
        MeasuredPlay game({.width = 1080, .height = 1920});
        game.WaitForGrinding();
        game.Run(0.1);
        game.longest = game.late = 0;  // ignore start-up
        for (int level = 1; level <= 12; ++level) {
            game.PlayLevel();
            game.NextLevel();
        }
        state.counters["frames"] = game.frames;
        state.counters["late"] = game.late;
        state.counters["longest"] = game.longest;
    }
}
BENCHMARK(FirstLevels)->Unit(benchmark::kSecond)->Iterations(1);
