#include "engine/render/Graphics.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <chrono>
#include <cmath>
#include <cstring>

#include "engine/base/Log.h"
#include "engine/base/Program.h"
#include "engine/render/Environment.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Painter.h"
#include "engine/render/Screen.h"
#include "engine/render/Texture.h"
#include "engine/render/Window.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Atlas.h"

namespace Engine {

namespace {

/// An off-screen render target with multisampling, which is resolved for reading or displaying.
struct RenderTarget {
    GLuint framebuffer = 0, color = 0, depth = 0, samples = 0;
    GLuint resolved = 0, resolvedColor = 0;
    int width = 0, height = 0;

    /// With 0 samples it can't be resolved.
    void SetSize(int newWidth, int newHeight, int wantedSamples = 4) {
        if (width == newWidth && height == newHeight) return;
        width = newWidth;
        height = newHeight;
        if (!framebuffer) {
            GLuint names[2];
            glGenFramebuffers(2, names);
            framebuffer = names[0];
            resolved = names[1];
            GLuint buffers[3];
            glGenRenderbuffers(3, buffers);
            color = buffers[0];
            depth = buffers[1];
            resolvedColor = buffers[2];
            GLint maxSamples = 0;
            glGetIntegerv(GL_MAX_SAMPLES, &maxSamples);
            samples = static_cast<GLuint>(std::min(maxSamples, wantedSamples));
        }
        const auto attach = [&](GLuint target, GLuint buffer, GLenum attachment, GLenum format, GLuint count) {
            glBindFramebuffer(GL_FRAMEBUFFER, target);
            glBindRenderbuffer(GL_RENDERBUFFER, buffer);
            glRenderbufferStorageMultisample(GL_RENDERBUFFER, static_cast<GLsizei>(count), format, width, height);
            glFramebufferRenderbuffer(GL_FRAMEBUFFER, attachment, GL_RENDERBUFFER, buffer);
        };
        attach(framebuffer, color, GL_COLOR_ATTACHMENT0, GL_RGBA8, samples);
        attach(framebuffer, depth, GL_DEPTH_ATTACHMENT, GL_DEPTH_COMPONENT24, samples);
        if (wantedSamples > 0) attach(resolved, resolvedColor, GL_COLOR_ATTACHMENT0, GL_RGBA8, 0);
    }

    /// Resolves the samples and leaves the result bound for reading.
    void Resolve() const {
        glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer);
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, resolved);
        glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, resolved);
    }

    std::vector<uint8_t> Read() const {
        Resolve();
        std::vector<uint8_t> pixels(static_cast<size_t>(width) * static_cast<size_t>(height) * 4);
        glPixelStorei(GL_PACK_ALIGNMENT, 1);
        glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
        return pixels;
    }
};

struct State {
    SDL_Window* window = nullptr;  // hidden if only off-screen rendering is needed
    bool isShown = false;
    bool isSoftware = false;              // rendered by the CPU
    bool hasFailed = false;               // without a window; there is no point in trying again
    int shownWidth = 0, shownHeight = 0;  // of the frame in the window
    RenderTarget target;

    // Only with a software renderer, see DrawWindowInSoftware.
    RenderTarget scene;
    float resolutionScale = 1;  // of the scene, relative to the window
    double frameTime = 0;       // moving average in seconds
    int frames = 0;             // since the last change of the scale

    // For WarmUpNextMaterials: materials that weren't looked at yet, and what was already warmed up.
    std::optional<std::vector<std::string>> pendingMaterials;
    std::vector<std::pair<GpuCache::Program*, Material::Blend>> warmedUp;
};
State state;

/// Without a display, SDL falls back to an off-screen driver. A window there only makes sense if
/// requested explicitly.
bool IsInvisibleFallback() {
    const char* requested = SDL_GetHint(SDL_HINT_VIDEODRIVER);
    const std::string_view current = SDL_GetCurrentVideoDriver();
    return (!requested || !*requested) && (current == "offscreen" || current == "dummy");
}

/// The window is hidden at first.
SDL_Window* CreateWindow(int x, int y, int width, int height) {
    constexpr Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    return SDL_CreateWindow(Program::ProductName().c_str(), x, y, width, height, flags);
}

/// Makes the window nearly as high as the display, in a phone's shape. Without a GPU, it isn't higher than the screen's
/// size, since that would be too slow. Replaces the window, since the first frame in a resized one may have the old size.
void FitToDisplay() {
    SDL_Rect area;  // without panels; with several displays, some desktops report one that isn't on this display
    if (SDL_GetDisplayUsableBounds(0, &area) != 0 || SDL_RectEmpty(&area)) return;
    const int height = std::min(area.h * 8 / 9, state.isSoftware ? Screen::Height() : area.w * 16 / 9), width = height * 9 / 16;
    SDL_Window* old = state.window;
    state.window = CreateWindow(area.x + (area.w - width) / 2, area.y + (area.h - height) / 2, width, height);
    SDL_GL_MakeCurrent(state.window, SDL_GL_GetCurrentContext());
    SDL_DestroyWindow(old);  // only now, or SDL would also close the driver
}

bool Open(bool withWindow) {
    if (!withWindow) {
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);  // players may have set another
        // SDL would turn Ctrl+C into a request to close the window. Without one, it must end the program.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    }
    // SDL would keep the screen from being locked as long as the game runs, even while it is minimised.
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    // It would also switch off the whole desktop's effects, which only helps games that fill the screen.
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    // After a click on another window, it would ignore the first press in this one, so grinding wouldn't start.
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return false;
    if (withWindow && IsInvisibleFallback()) {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        SDL_SetError("There is no display");
        return false;
    }
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    state.window = CreateWindow(SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, Screen::Width(), Screen::Height());
    if (state.window && SDL_GL_CreateContext(state.window)) return true;
    if (state.window) SDL_DestroyWindow(state.window);
    state.window = nullptr;
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    return false;
}

/// For GPUs that are too old, as many virtual machines have, and for remote displays without GLX.
bool OpenWithSoftwareRenderer() {
    setenv("LIBGL_ALWAYS_SOFTWARE", "1", 1);
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    return Open(true);
}

void DrawCameras(GLuint target, int width, int height, size_t first = 0) {
    Atlas::UploadPages();
    // By index, since drawing may add cameras.
    for (size_t i = first; i < Camera::All().size(); ++i) Painter::Get().Draw(*Camera::All()[i], target, width, height);
    GpuCache::Get().Sweep();
    if (const GLenum error = glGetError(); error != GL_NO_ERROR) Log::Error("OpenGL error 0x{:x}", error);
}

/// Drivers finish compiling a shader when it is first used, which can take as long as several frames. So
/// each of the first frames, while the game is still loading, also renders some materials with a new shader or
/// blend mode.
void WarmUpNextMaterials() {
    constexpr size_t PerFrame = 4;  // enough to be done before the loading screen is gone
    if (!state.pendingMaterials) state.pendingMaterials = Resources::List("Materials");
    std::vector<const Material*>& next = Painter::Get().warmUpMaterials;
    while (next.size() < PerFrame && !state.pendingMaterials->empty()) {
        const auto* material = Resources::Load<Material>(state.pendingMaterials->back());
        state.pendingMaterials->pop_back();
        if (!material) continue;
        const std::pair pipeline(GpuCache::Get().MaterialOf(*material).program, material->blend);
        if (!pipeline.first || std::find(state.warmedUp.begin(), state.warmedUp.end(), pipeline) != state.warmedUp.end()) continue;
        state.warmedUp.push_back(pipeline);
        next.push_back(material);
    }
}

/// Without a GPU, rendering time depends on the number of pixels. If a machine is too slow, the scene's
/// resolution is reduced, not the frame rate; the user interface stays sharp.
void DrawWindowInSoftware(int width, int height) {
    const auto begin = std::chrono::steady_clock::now();
    size_t next = 0;
    if (!Camera::All().empty() && Camera::All().front()->GetClearMode() != ClearMode::Depth) {
        const auto scaled = [](int size) { return std::max(static_cast<int>(static_cast<float>(size) * state.resolutionScale), 1); };
        state.scene.SetSize(scaled(width), scaled(height), 0);
        for (; next < Camera::All().size() && Camera::All()[next]->GetClearMode() != ClearMode::Depth; ++next)
            Painter::Get().Draw(*Camera::All()[next], state.scene.framebuffer, state.scene.width, state.scene.height);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, state.scene.framebuffer);
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
        glBlitFramebuffer(0, 0, state.scene.width, state.scene.height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_LINEAR);
    }
    DrawCameras(0, width, height, next);
    glFinish();

    const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
    state.frameTime += (seconds - state.frameTime) * 0.05;
    if (++state.frames < 60) return;
    const float oldScale = state.resolutionScale;
    // The time mostly depends on the number of pixels. In small steps, slow machines would need the whole first level.
    if (state.frameTime > 0.016)
        state.resolutionScale = std::max(oldScale * std::min(static_cast<float>(std::sqrt(0.016 / state.frameTime)), 0.85f), 0.5f);
    else if (state.frameTime < 0.011)  // the next step has 1.4 times as many pixels
        state.resolutionScale = std::min(oldScale / 0.85f, 1.0f);
    if (state.resolutionScale != oldScale) state.frames = 0;
}

}  // namespace

// The window and its context are never closed: some drivers crash at exit after being unloaded, and the system
// closes both anyway.
bool Graphics::Start(bool withWindow, bool fitsDisplay) {
    if (state.window) return !withWindow || state.isShown;
    if (state.hasFailed && !withWindow) return false;
    if (!Open(withWindow) && !(withWindow && OpenWithSoftwareRenderer())) {
        Log::Info("Cannot {}: {}", withWindow ? "open a window" : "render without a window", SDL_GetError());
        state.hasFailed = !withWindow;
        return false;
    }
    state.isShown = withWindow;
    // Colours are already in sRGB, but some drivers convert everything that OpenGL ES draws into a window once more.
    if (epoxy_has_gl_extension("GL_EXT_sRGB_write_control")) glDisable(GL_FRAMEBUFFER_SRGB);
    const char* gpu = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    state.isSoftware = gpu && (std::strstr(gpu, "llvmpipe") || std::strstr(gpu, "softpipe") || std::strstr(gpu, "SwiftShader"));
    if (withWindow) {
        if (fitsDisplay) FitToDisplay();
        SDL_ShowWindow(state.window);
        SDL_GL_SetSwapInterval(1);
        int width = 0, height = 0;
        SDL_GL_GetDrawableSize(state.window, &width, &height);
        Screen::SetSize(width, height);
    }
    return true;
}

bool Graphics::IsStarted() { return state.window != nullptr; }
bool Window::IsOpen() { return state.isShown; }

void Graphics::DrawFrame() {
    if (!state.window) return;
    const int width = Screen::Width(), height = Screen::Height();
    if (state.isShown) WarmUpNextMaterials();
    if (state.isShown && state.isSoftware) {
        DrawWindowInSoftware(width, height);
    } else {
        state.target.SetSize(width, height);
        DrawCameras(state.target.framebuffer, width, height);
        if (!state.isShown) return;
        state.target.Resolve();
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
        glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    }
    SDL_GL_SwapWindow(state.window);
    state.shownWidth = width;
    state.shownHeight = height;
}

void Graphics::ShowImage(const Texture& image, const Vector2& size) {
    if (!state.isShown) return;
    GLuint source = 0;
    glGenFramebuffers(1, &source);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, source);
    glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, GpuCache::Get().TextureOf(image), 0);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    const Vector2 low = glm::round((Vector2(Screen::Width(), Screen::Height()) - size) / 2.0f), high = low + glm::round(size);
    glBlitFramebuffer(0, 0, image.Width(), image.Height(), static_cast<GLint>(low.x), static_cast<GLint>(low.y), static_cast<GLint>(high.x),
                      static_cast<GLint>(high.y), GL_COLOR_BUFFER_BIT, GL_LINEAR);
    glDeleteFramebuffers(1, &source);
    SDL_GL_SwapWindow(state.window);
}

std::shared_ptr<Texture> Graphics::Snapshot() {
    const int width = state.shownWidth, height = state.shownHeight;
    if (!state.isShown || width == 0) return nullptr;
    auto snapshot = Texture::Create(width, height);
    snapshot->mipMaps = false;
    // A software renderer draws into the window's framebuffer, and keeps its contents.
    glBindFramebuffer(GL_READ_FRAMEBUFFER, state.isSoftware ? 0 : state.target.resolved);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, snapshot->pixels.data());
    for (size_t i = 3; i < snapshot->pixels.size(); i += 4) snapshot->pixels[i] = 255;
    return snapshot;
}

std::vector<uint8_t> Graphics::RenderPixels(int& width, int& height) {
    if (!Start(false)) throw InvalidOperationError("There is no GPU to render with");
    width = Screen::Width();
    height = Screen::Height();
    state.target.SetSize(width, height);
    DrawCameras(state.target.framebuffer, width, height);
    // Sprites are painted when they are first drawn, so draw again once they are complete.
    if (Atlas::FinishPainting()) DrawCameras(state.target.framebuffer, width, height);
    return state.target.Read();
}

void Graphics::SavePicture(const std::filesystem::path& file) {
    int width = 0, height = 0;
    const std::vector<uint8_t> pixels = RenderPixels(width, height);
    WritePng(file, width, height, pixels.data());
}

void Graphics::SavePortrait(SceneObject& object, const std::filesystem::path& file, int size, const Vector3& angles) {
    if (!Start(false)) throw InvalidOperationError("There is no GPU to render with");
    // The exact bounds of all vertices, in the camera's orientation.
    const Quaternion turn = Euler(angles);
    const Quaternion back = glm::conjugate(turn);
    Vector3 low(1e9f), high(-1e9f);
    for (const MeshRenderer* renderer : object.GetComponentsInChildren<MeshRenderer>()) {
        if (!renderer->IsEnabled() || !renderer->SharedMesh()) continue;
        for (const Vertex& vertex : renderer->SharedMesh()->vertices) {
            const Vector3 point = back * renderer->GetTransform().TransformPoint(vertex.position);
            low = glm::min(low, point);
            high = glm::max(high, point);
        }
    }
    if (low.x > high.x) throw InvalidOperationError("Nothing is visible of " + object.Name());
    const Vector3 extents = (high - low) * 0.5f;
    const float half = std::max({extents.x, extents.y, 1e-4f}) * 1.04f;

    SceneObject* studio = SceneObject::Create("Portrait");
    auto* camera = studio->AddComponent<Camera>();
    const float distance = 2 * half + extents.z;
    studio->GetTransform().SetPositionAndRotation(turn * ((low + high) * 0.5f - Forward * distance), turn);
    camera->SetPixelSize(size, size);
    camera->orthographic = true;
    camera->orthographicSize = half;
    camera->farPlane = distance + extents.z + 1;
    camera->nearPlane = distance - extents.z - half;
    camera->backgroundColor = Clear;
    auto* sun = SceneObject::Create("Sun", &studio->GetTransform())->AddComponent<Light>();
    sun->GetTransform().SetLocalEulerAngles({32, -38, 0});
    Environment environment;
    environment.ambientUp = environment.ambientSide = White;
    environment.ambientDown = Color::Hex(0xB8C4E8);
    environment.fogStart = environment.fogEnd = 1e6f;
    std::swap(environment, Environment::Current());
    static RenderTarget target;
    target.SetSize(size, size);
    Painter::Get().DrawAlone(object, *camera, target.framebuffer, size, size);
    std::swap(environment, Environment::Current());
    DestroyNow(studio);

    std::vector<uint8_t> pixels = target.Read();
    for (size_t i = 0; i < pixels.size(); i += 4) {  // from premultiplied to straight alpha
        const int alpha = pixels[i + 3];
        for (size_t part = i; alpha != 0 && part < i + 3; ++part)
            pixels[part] = static_cast<uint8_t>(std::min(pixels[part] * 255 / alpha, 255));
    }
    WritePng(file, size, size, pixels.data());
}

}  // namespace Engine
