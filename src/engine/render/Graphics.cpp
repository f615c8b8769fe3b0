#include "engine/render/Graphics.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <chrono>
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

/// An off-screen image: rendered with multisampling, then resolved for reading or displaying.
struct Target {
    GLuint drawn = 0, color = 0, depth = 0, samples = 0;
    GLuint plain = 0, plainColor = 0;  // the resolved image
    int width = 0, height = 0;

    void SetSize(int newWidth, int newHeight, int wantedSamples = 4) {
        if (width == newWidth && height == newHeight) return;
        width = newWidth;
        height = newHeight;
        if (!drawn) {
            GLuint names[2];
            glGenFramebuffers(2, names);
            drawn = names[0];
            plain = names[1];
            GLuint buffers[3];
            glGenRenderbuffers(3, buffers);
            color = buffers[0];
            depth = buffers[1];
            plainColor = buffers[2];
            GLint most = 0;
            glGetIntegerv(GL_MAX_SAMPLES, &most);
            samples = static_cast<GLuint>(std::min(most, wantedSamples));
        }
        const auto attach = [&](GLuint target, GLuint buffer, GLenum place, GLenum format, GLuint count) {
            glBindFramebuffer(GL_FRAMEBUFFER, target);
            glBindRenderbuffer(GL_RENDERBUFFER, buffer);
            glRenderbufferStorageMultisample(GL_RENDERBUFFER, static_cast<GLsizei>(count), format, width, height);
            glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
        };
        attach(drawn, color, GL_COLOR_ATTACHMENT0, GL_RGBA8, samples);
        attach(drawn, depth, GL_DEPTH_ATTACHMENT, GL_DEPTH_COMPONENT24, samples);
        if (wantedSamples > 0) attach(plain, plainColor, GL_COLOR_ATTACHMENT0, GL_RGBA8, 0);
    }

    /// Resolves the samples and leaves the result bound for reading.
    void Resolve() const {
        glBindFramebuffer(GL_READ_FRAMEBUFFER, drawn);
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, plain);
        glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, plain);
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
    SDL_Window* window = nullptr;  // hidden when rendering to memory only
    bool isShown = false;
    bool isSoftware = false;
    bool hasFailed = false;
    int shownWidth = 0, shownHeight = 0;  // of the image in the window
    Target target;

    // Only on a software renderer: the scene's resolution, as a fraction of the window's.
    Target scene;
    float detail = 1;
    double drawing = 0;  // average seconds per frame
    int frames = 0;      // since the last change

    // Materials that haven't been rendered yet, and the types of those that have.
    std::optional<std::vector<std::string>> unseen;
    std::vector<std::pair<GpuCache::Program*, Material::Blend>> seen;
};
State state;

/// Without a display SDL falls back to an invisible one, which only makes sense if requested explicitly.
bool IsInvisibleFallback() {
    const char* wanted = SDL_GetHint(SDL_HINT_VIDEODRIVER);
    const std::string_view found = SDL_GetCurrentVideoDriver();
    return (!wanted || !*wanted) && (found == "offscreen" || found == "dummy");
}

bool Open(bool withWindow) {
    if (!withWindow) {
        // There is no visible window: Ctrl+C must end the program, not ask to close the window.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    }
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
    const auto flags = SDL_WINDOW_OPENGL | (withWindow ? SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI : SDL_WINDOW_HIDDEN);
    state.window = SDL_CreateWindow(Program::ProductName().c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, Screen::Width(),
                                    Screen::Height(), static_cast<Uint32>(flags));
    if (state.window && SDL_GL_CreateContext(state.window)) return true;
    if (state.window) SDL_DestroyWindow(state.window);
    state.window = nullptr;
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    return false;
}

void DrawCameras(GLuint target, int width, int height, size_t first = 0) {
    Atlas::UploadPages();
    // By index, since drawing may add cameras.
    for (size_t i = first; i < Camera::All().size(); ++i) Painter::Get().Draw(*Camera::All()[i], target, width, height);
    GpuCache::Get().Sweep();
    if (const GLenum error = glGetError(); error != GL_NO_ERROR) Log::Error("OpenGL error 0x{:x}", error);
}

/// Drivers compile a shader on its first use, which can take many frames. So each of the first frames, while the
/// game is still loading, also renders one material of a new type.
void WarmUpNextMaterial() {
    if (!state.unseen) state.unseen = Resources::List("Materials");
    while (!Painter::Get().warmUpMaterial && !state.unseen->empty()) {
        const auto* material = Resources::Load<Material>(state.unseen->back());
        state.unseen->pop_back();
        if (!material) continue;
        const std::pair kind(GpuCache::Get().MaterialOf(*material).program, material->blend);
        if (!kind.first || std::find(state.seen.begin(), state.seen.end(), kind) != state.seen.end()) continue;
        state.seen.push_back(kind);
        Painter::Get().warmUpMaterial = material;
    }
}

/// Without a GPU, rendering time depends on the number of pixels. If a machine is too slow, the scene's
/// resolution is reduced, not the frame rate; the user interface stays sharp.
void DrawWindowInSoftware(int width, int height) {
    const auto begin = std::chrono::steady_clock::now();
    size_t next = 0;
    if (!Camera::All().empty() && Camera::All().front()->GetClearMode() != ClearMode::Depth) {
        const auto share = [](int size) { return std::max(static_cast<int>(static_cast<float>(size) * state.detail), 1); };
        state.scene.SetSize(share(width), share(height), 0);
        for (; next < Camera::All().size() && Camera::All()[next]->GetClearMode() != ClearMode::Depth; ++next)
            Painter::Get().Draw(*Camera::All()[next], state.scene.drawn, state.scene.width, state.scene.height);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, state.scene.drawn);
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
        glBlitFramebuffer(0, 0, state.scene.width, state.scene.height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_LINEAR);
    }
    DrawCameras(0, width, height, next);
    glFinish();

    const double took = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
    state.drawing += (took - state.drawing) * 0.05;
    if (++state.frames < 60) return;
    const float before = state.detail;
    if (state.drawing > 0.016) state.detail = std::max(state.detail * 0.85f, 0.5f);
    else if (state.drawing < 0.008) state.detail = std::min(state.detail / 0.85f, 1.0f);
    if (state.detail != before) state.frames = 0;
}

}  // namespace

// The window and its context are never closed: some drivers crash at exit after being unloaded, and the system
// closes both anyway.
bool Graphics::Start(bool withWindow) {
    if (state.window) return !withWindow || state.isShown;
    if (state.hasFailed && !withWindow) return false;
    if (!Open(withWindow)) {
        Log::Info("No {}: {}", withWindow ? "window" : "pictures", SDL_GetError());
        state.hasFailed = !withWindow;
        return false;
    }
    state.isShown = withWindow;
    const char* card = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    state.isSoftware = card && (std::strstr(card, "llvmpipe") || std::strstr(card, "softpipe") || std::strstr(card, "SwiftShader"));
    if (withWindow) {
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
    if (state.isShown) WarmUpNextMaterial();
    if (state.isShown && state.isSoftware) {
        DrawWindowInSoftware(width, height);
    } else {
        state.target.SetSize(width, height);
        DrawCameras(state.target.drawn, width, height);
        if (!state.isShown) return;
        state.target.Resolve();
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
        glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    }
    SDL_GL_SwapWindow(state.window);
    state.shownWidth = width;
    state.shownHeight = height;
}

void Graphics::ShowPicture(const Texture& picture, const Vector2& size) {
    if (!state.isShown) return;
    GLuint source = 0;
    glGenFramebuffers(1, &source);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, source);
    glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, GpuCache::Get().TextureOf(picture), 0);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    const Vector2 low = glm::round((Vector2(Screen::Width(), Screen::Height()) - size) / 2.0f), high = low + glm::round(size);
    glBlitFramebuffer(0, 0, picture.Width(), picture.Height(), static_cast<GLint>(low.x), static_cast<GLint>(low.y),
                      static_cast<GLint>(high.x), static_cast<GLint>(high.y), GL_COLOR_BUFFER_BIT, GL_LINEAR);
    glDeleteFramebuffers(1, &source);
    SDL_GL_SwapWindow(state.window);
}

std::shared_ptr<Texture> Graphics::Snapshot() {
    const int width = state.shownWidth, height = state.shownHeight;
    if (!state.isShown || width == 0) return nullptr;
    auto picture = Texture::Create(width, height);
    picture->mipMaps = false;
    // In software, the window's image stays where it was rendered.
    glBindFramebuffer(GL_READ_FRAMEBUFFER, state.isSoftware ? 0 : state.target.plain);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, picture->pixels.data());
    for (size_t i = 3; i < picture->pixels.size(); i += 4) picture->pixels[i] = 255;
    return picture;
}

std::vector<uint8_t> Graphics::Picture(int& width, int& height) {
    if (!Start(false)) throw InvalidOperationError("There is no GPU to render with");
    width = Screen::Width();
    height = Screen::Height();
    state.target.SetSize(width, height);
    DrawCameras(state.target.drawn, width, height);
    if (Atlas::FinishPainting()) DrawCameras(state.target.drawn, width, height);  // only now is it known what is needed
    return state.target.Read();
}

void Graphics::SavePicture(const std::filesystem::path& file) {
    int width = 0, height = 0;
    const std::vector<uint8_t> pixels = Picture(width, height);
    WritePng(file, width, height, pixels.data());
}

void Graphics::SavePortrait(SceneObject& object, const std::filesystem::path& file, int size, const Vector3& angles) {
    if (!Start(false)) throw InvalidOperationError("There is no GPU to render with");
    // Scaled to fit, using the actual vertices, seen from the given angles.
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

    SceneObject* stand = SceneObject::Create("Portrait");
    auto* camera = stand->AddComponent<Camera>();
    const float distance = 2 * half + extents.z;
    stand->GetTransform().SetPositionAndRotation(turn * ((low + high) * 0.5f - Forward * distance), turn);
    camera->SetPixelSize(size, size);
    camera->orthographic = true;
    camera->orthographicSize = half;
    camera->farPlane = distance + extents.z + 1;
    camera->nearPlane = distance - extents.z - half;
    camera->backgroundColor = Clear;
    auto* sun = SceneObject::Create("Sun", &stand->GetTransform())->AddComponent<Light>();
    sun->GetTransform().SetLocalEulerAngles({32, -38, 0});
    Environment surroundings;
    surroundings.ambientUp = surroundings.ambientSide = White;
    surroundings.ambientDown = Color::Hex(0xB8C4E8);
    surroundings.fogStart = surroundings.fogEnd = 1e6f;
    std::swap(surroundings, Environment::Current());
    static Target target;
    target.SetSize(size, size);
    Painter::Get().DrawAlone(object, *camera, target.drawn, size, size);
    std::swap(surroundings, Environment::Current());
    DestroyNow(stand);

    std::vector<uint8_t> pixels = target.Read();
    for (size_t i = 0; i < pixels.size(); i += 4) {  // removes the black background that was blended into the edges
        const int alpha = pixels[i + 3];
        for (size_t part = i; alpha != 0 && part < i + 3; ++part)
            pixels[part] = static_cast<uint8_t>(std::min(pixels[part] * 255 / alpha, 255));
    }
    WritePng(file, size, size, pixels.data());
}

}  // namespace Engine
