#include "app/Application.h"

#include <fmt/format.h>
#include <malloc.h>

#include <chrono>
#include <thread>

#include "engine/audio/Audio.h"
#include "engine/base/Log.h"
#include "engine/base/Program.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"
#include "engine/render/Texture.h"
#include "engine/render/Window.h"
#include "engine/resources/Resources.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scene.h"
#include "engine/store/Files.h"
#include "platform/desktop/PhoneSettings.h"
#include "platform/device/SplashHelper.h"
#include "tools/recording/RecordingMenu.h"

namespace Engine {

std::string Application::Options::Help() {
    return "Usage: ./play [OPTIONS]\n"
           "  --data DIR       keep saved data in DIR\n"
           "  --seed N         make random numbers repeatable\n"
           "  --size WxH       window size (default: what suits the display)\n"
           "  --mute           turn the sound off\n"
           "  --scene NAME     start another scene from content/Scenes\n"
           "  --interstitials  also show test ads between levels and rooms\n"
           "  --developer      log everything that is wrong, and add a developer menu (F10)\n"
           "  --help           show this\n";
}

Application::Options Application::Options::Parse(int argc, const char* const* argv) {
    Options options;
    for (int i = 1; i < argc; ++i) {
        const std::string_view name = argv[i];
        const auto value = [&]() -> std::string_view {
            if (i + 1 >= argc) throw ArgumentError(fmt::format("{} needs a value", name));
            return argv[++i];
        };
        if (name == "--help" || name == "-h") {
            options.help = true;
        } else if (name == "--mute") {
            options.mute = true;
        } else if (name == "--interstitials") {
            options.interstitials = true;
        } else if (name == "--developer") {
            options.developer = true;
        } else if (name == "--scene") {
            options.scene = fmt::format("Scenes/{}", value());
        } else if (name == "--data") {
            options.dataFolder = value();
        } else if (name == "--seed") {
            const auto seed = ParseLong(value());
            if (!seed) throw ArgumentError("--seed needs a whole number");
            options.seed = static_cast<uint64_t>(*seed);
        } else if (name == "--size") {
            const std::vector<std::string> parts = Split(value(), 'x');
            const auto width = ParseInt(parts.front()), height = ParseInt(parts.back());
            if (parts.size() != 2 || !width || !height || *width < 64 || *height < 64 || *width > 8192 || *height > 8192)
                throw ArgumentError("--size needs a width and a height, like 540x960");
            options.width = *width;
            options.height = *height;
            options.fitsDisplay = false;
        } else {
            throw ArgumentError(fmt::format("unknown option {}", name));
        }
    }
    return options;
}

void Application::ConfigureMemory() {
    // Use a single memory pool for all threads. Memory is often freed on another thread than the one that allocated
    // it; with a pool per thread, a tenth of it would be unused after some levels.
    mallopt(M_ARENA_MAX, 1);
    // Keep memory that was freed after loading, since the next levels need it again. Getting a megabyte from the
    // system can take several milliseconds, especially in virtual machines.
    mallopt(M_TRIM_THRESHOLD, 64 << 20);
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
}

/// Shows the loading screen's image immediately, since creating the loading screen itself takes a while. The
/// window's icon comes after it.
static void ShowSplash() {
    Modules::General::SplashHelper splash;
    if (const Texture* image = splash.LoadSplash()) Graphics::ShowImage(*image, splash.SplashSize());
    if (const auto icon = Resources::FindFile("Textures/Popups/Reminder"))
        Window::SetIcon(*Texture::FromPng(Files::ReadText(*icon).value_or("")));
}

Application::Application(const Options& options) {
    if (options.dataFolder) Program::SetDataFolder(*options.dataFolder);
    dataFolder.emplace(Program::DataFolder());
    if (options.developer) Program::SetDevelopmentBuild(true);
    if (options.seed) Random::Seed(*options.seed);
    Screen::SetSize(options.width, options.height);
    if (!Time::IsDriven() && !Graphics::Start(true, options.fitsDisplay)) throw InvalidOperationError("there is no display");
    Program::RunAtLoad();
    if (Window::IsOpen()) ShowSplash();
    if (options.interstitials) Ostrakit::PhoneSettings::Instance().hasInterstitials = true;
    auto* scene = Resources::Load<SceneObject>(options.scene);
    if (!scene) throw InvalidOperationError("there is no scene " + options.scene);
    if (!Time::IsDriven() && !options.mute) Audio::OpenOutput();
    SceneObject* root = Instantiate(scene);
    if (root->Components().empty()) {  // it only groups the scene's objects, so remove it
        const std::vector<Transform*> objects = root->GetTransform().Children();
        for (Transform* object : objects) object->SetParent(nullptr);
        Destroy(root);
    }
    if (options.developer) Mirovane::RecordingMenu::Install();
}

Application::~Application() {
    Program::Quit();
    Scene::Clear();
    // Save again what objects have stored when they were destroyed, while the folder is still locked.
    Guarded("save", nullptr, [] { Program::Saving().Raise(); });
}

void Application::Step(double seconds) { FrameLoop::Run(seconds); }

int Application::Run() {
    using Clock = std::chrono::steady_clock;
    constexpr std::chrono::nanoseconds frame(16'666'667);
    Clock::time_point last = Clock::now() - frame, next = Clock::now();
    while (!Program::IsQuitting()) {
        Window::PumpEvents();
        const Clock::time_point now = Clock::now();
        if (Program::IsMinimised()) {  // no time passes in the game
            std::this_thread::sleep_for(frame * 3);
            last = Clock::now() - frame;
            continue;
        }
        Step(std::chrono::duration<double>(now - last).count());
        last = now;
        Graphics::DrawFrame();
        // On faster displays wait for the next frame time; don't catch up after a slow frame.
        next = std::max(next + frame, Clock::now() - frame);
        std::this_thread::sleep_until(next);
    }
    return Program::ExitCode();
}

}  // namespace Engine
