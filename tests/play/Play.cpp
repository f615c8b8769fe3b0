#include "play/Play.h"

#include <unistd.h>

#include <chrono>

#include "engine/base/Program.h"
#include "engine/base/Random.h"
#include "engine/base/Statics.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"

using namespace Engine;

static double RealNow() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

Play::Play(const Options& options) : options(options), realStart(RealNow()) {
    Statics::ResetAll();
    Time::Drive(DateTime::Of(2026, 1, 5, 12, 0, 0, DateTimeKind::Utc));
    static bool hasContent = false;
    if (!std::exchange(hasContent, true)) Resources::SetFolders({SOURCE_DIR "/content", BINARY_DIR "/content"});

    Application::Options program;
    program.dataFolder = options.dataFolder;
    if (options.dataFolder.empty()) {
        static int count = 0;
        ownFolder = std::filesystem::temp_directory_path() / fmt::format("mirovane_play_{}_{}", ::getpid(), ++count);
        program.dataFolder = ownFolder;
    }
    program.seed = options.seed;
    program.width = options.width;
    program.height = options.height;
    program.scene = options.scene;
    application = std::make_unique<Application>(program);
}

Play::~Play() {
    application.reset();
    Statics::ResetAll();
    if (!ownFolder.empty()) std::filesystem::remove_all(ownFolder);
}

void Play::Step(int frames) {
    for (int i = 0; i < frames; ++i) application->Step(options.frame);
}

void Play::Run(double seconds) { Step(static_cast<int>(seconds / options.frame + 0.5)); }

bool Play::RunUntil(const std::function<bool()>& condition, double seconds) {
    for (double left = seconds; left > 0; left -= options.frame) {
        if (condition()) return true;
        Step();
    }
    return condition();
}

static Vector2 Pixels(const Vector2& place) {
    return place * Vector2(static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height()));
}

void Play::Press(const Vector2& place) {
    Input::Press(Pixels(place));
    Step();
}

void Play::DragTo(const Vector2& place) {
    Input::Move(Pixels(place));
    Step();
}

void Play::Release() {
    Input::Release();
    Step();
}

void Play::Tap(const Vector2& place) {
    Press(place);
    Release();
}

SceneObject* Play::Find(const std::string& path) {
    const size_t slash = path.find('/');
    SceneObject* first = Scene::Find(path.substr(0, slash));
    if (!first || slash == std::string::npos) return first;
    const Transform* found = first->GetTransform().Find(path.substr(slash + 1));
    return found && found->Owner().IsActiveInHierarchy() ? &found->Owner() : nullptr;
}

bool Play::TapObject(const std::string& path) {
    const SceneObject* object = Find(path);
    if (!object) return false;
    // Seen through the last camera that draws its layer, as it is on the screen.
    const Camera* camera = nullptr;
    for (const Camera* each : Camera::All())
        if (each->layerMask & Layers::MaskOf(object->Layer())) camera = each;
    if (!camera) return false;
    const Vector3 pixels = camera->WorldToScreen(object->GetTransform().Position());
    Tap(Vector2(pixels) / Vector2(static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())));
    return true;
}

void Play::SavePicture(const std::string& name) {
    const std::filesystem::path folder = std::filesystem::path(SOURCE_DIR) / "build/pictures";
    std::filesystem::create_directories(folder);
    Graphics::SavePicture(folder / (name + ".png"));
}

double Play::RealSeconds() const { return RealNow() - realStart; }
