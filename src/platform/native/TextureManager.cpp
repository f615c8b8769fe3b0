/*
 * Loads images into textures, either through a registered loader or by decoding PNG files. The
 * caller gets a texture object at once, and later results are written into that same object, so
 * references to it stay valid. Textures made from a loader's pixels are recorded under the pixel
 * pointer, which links the loader's callbacks and UnloadTexture to the right texture. Callbacks
 * may arrive on any thread: they update the records under the mutex and leave the change of the
 * texture to the main thread.
 */
#include "platform/native/TextureManager.h"

#include <map>

#include "engine/base/Log.h"
#include "engine/base/Statics.h"
#include "engine/base/Workers.h"
#include "engine/store/Files.h"
#include "framework/extensions/PathUtils.h"

namespace Modules::General {

using namespace Engine;
using Pixels = TextureManager::Pixels;

static constexpr int PlaceholderSize = 4;

namespace {

struct State {
    std::shared_ptr<ITextureLoader> externalLoader;
    bool initialized = false;

    std::recursive_mutex mutex;  // protects the following; recursive, since loaders may also call back immediately
    // Keys are the loader's pointers. The references are weak, so a record doesn't keep a texture
    // alive. An image still being loaded is in both maps.
    std::map<Pixels, std::weak_ptr<Texture>> externalTextures, loadingTextures;
};
State& TheState() {
    static auto* state = new State();
    return *state;
}
const Statics::Reset reset{[] {
    State& state = TheState();
    state.externalLoader = nullptr;
    state.initialized = false;
    std::lock_guard lock(state.mutex);
    state.externalTextures.clear();
    state.loadingTextures.clear();
}};

void SetPixels(Texture& texture, std::vector<uint8_t> pixels) {
    texture.pixels = std::move(pixels);
    texture.Touch();
}

// Copies as many bytes as the texture holds, so the loader's buffer must be at least that large.
// The copy is needed because the loader keeps ownership of its pixels.
std::vector<uint8_t> CopyPixels(const Texture& texture, Pixels pixels) { return {pixels, pixels + texture.pixels.size()}; }

/// Creates a texture from the loader's pixels; null if the loader doesn't have the image.
std::shared_ptr<Texture> CreateExternal(const TextureManager::TextureInfo& info, Pixels pixels, bool doMipMaps, bool isLoading) {
    if (!pixels || !info.exist) return nullptr;
    auto texture = Texture::Create(info.width, info.height);
    texture->mipMaps = doMipMaps;
    SetPixels(*texture, CopyPixels(*texture, pixels));
    State& state = TheState();
    // The caller must hold the mutex. UnloadTexture finds the pointer to release through this
    // entry.
    state.externalTextures[pixels] = texture;
    if (isLoading) state.loadingTextures[pixels] = texture;
    return texture;
}

std::shared_ptr<Texture> CreatePlaceholder(bool doMipMaps) {
    auto texture = Texture::Create(PlaceholderSize, PlaceholderSize);
    texture->mipMaps = doMipMaps;
    return texture;
}

std::shared_ptr<Texture> ReadFile(const std::string& imagePath) {
    const std::string file = PathUtils::GetStreamingAssetsFile(imagePath);
    const auto bytes = Files::ReadText(file);
    if (!bytes) throw IoError("There is no file " + file);
    try {
        return Texture::FromPng(*bytes);
    } catch (const Error& error) {
        // Adds the file name, which the decoder can't know since it only sees bytes.
        throw FormatError(file + ": " + error.Message());
    }
}

// Fills the existing object instead of replacing it, so everyone who already holds the placeholder
// gets the image. The source loses its pixels.
void MoveInto(Texture& texture, Texture& source) {
    texture.Resize(source.Width(), source.Height(), source.GetKind());
    SetPixels(texture, std::move(source.pixels));
}

// The path is taken by value because the coroutine outlives the call. The weak target lets a
// texture nobody needs any more go; its decoded image is then dropped.
Task<> ReadFileAsync(std::string imagePath, std::weak_ptr<Texture> target) {
    const Task<std::shared_ptr<Texture>> reading = Workers::Run([imagePath] { return ReadFile(imagePath); });
    const std::shared_ptr<Texture> source = co_await reading;
    if (const auto texture = target.lock()) MoveInto(*texture, *source);
}

}  // namespace

void TextureManager::RegisterLoader(std::shared_ptr<ITextureLoader> newLoader) {
    if (!newLoader) return;
    State& state = TheState();
    // Deinit is only for a loader that has had its Init. Clearing the flag below makes the next
    // load initialize the new one.
    if (state.initialized && state.externalLoader) state.externalLoader->Deinit();
    state.externalLoader = std::move(newLoader);
    state.initialized = false;
}

void TextureManager::Initialize() {
    State& state = TheState();
    // The flag is set even without a loader. That does no harm to a later one, since
    // RegisterLoader clears it.
    if (std::exchange(state.initialized, true) || !state.externalLoader) return;
    state.externalLoader->Init(&TextureManager::OnTextureLoad, &TextureManager::OnTextureFail);
}

std::shared_ptr<Texture> TextureManager::LoadTexture(const std::string& imagePath, bool doMipMaps) {
    Initialize();
    std::shared_ptr<Texture> texture;
    if (const auto loader = TheState().externalLoader) {
        const TextureInfo info = loader->GetInfo(imagePath);
        const Pixels pixels = loader->LoadTexture(imagePath, doMipMaps);
        std::lock_guard lock(TheState().mutex);
        texture = CreateExternal(info, pixels, doMipMaps, false);
    }
    if (texture) return texture;
    texture = CreatePlaceholder(doMipMaps);
    // Files are read only if there is no loader. An image that the loader doesn't have stays an
    // empty 4x4 placeholder.
    if (!TheState().externalLoader) Guarded("texture", nullptr, [&] { MoveInto(*texture, *ReadFile(imagePath)); });
    return texture;
}

std::shared_ptr<Texture> TextureManager::LoadTextureAsync(const std::string& imagePath, bool doMipMaps) {
    Initialize();
    if (const auto loader = TheState().externalLoader) {
        const TextureInfo info = loader->GetInfo(imagePath);
        std::lock_guard lock(TheState().mutex);  // otherwise the loader might call back before the texture is registered
        const auto texture = CreateExternal(info, loader->LoadTextureAsync(imagePath, doMipMaps), doMipMaps, true);
        return texture ? texture : CreatePlaceholder(doMipMaps);
    }
    auto texture = CreatePlaceholder(doMipMaps);
    ReadFileAsync(imagePath, texture);
    return texture;
}

void TextureManager::UnloadTexture(const std::shared_ptr<Texture>& texture) {
    State& state = TheState();
    std::lock_guard lock(state.mutex);
    const auto found = std::find_if(state.externalTextures.begin(), state.externalTextures.end(),
                                    [&](const auto& entry) { return entry.second.lock() == texture; });
    if (!texture || found == state.externalTextures.end()) return;
    const Pixels pixels = found->first;
    // Forgetting the load makes a callback that arrives later find no target and do nothing.
    state.loadingTextures.erase(pixels);
    state.externalTextures.erase(found);
    if (state.externalLoader) state.externalLoader->ReleaseTexture(pixels);
}

void TextureManager::OnTextureLoad(Pixels texture, Pixels newTexture) {
    State& state = TheState();
    std::lock_guard lock(state.mutex);
    // Extracting ends the loading state even if the texture is gone or there are no new pixels.
    const auto loading = state.loadingTextures.extract(texture);
    const auto target = loading ? loading.mapped().lock() : nullptr;
    if (!target || !newTexture) return;
    // The final pixels replace the first ones as the key. If loading returned A and the callback
    // brings A and B, the entry moves from A to B, and UnloadTexture later releases B.
    state.externalTextures.erase(texture);
    state.externalTextures[newTexture] = target;
    // Copies now, under the mutex, because UnloadTexture could release the pixels before the main
    // thread gets to run this. The captured target keeps the texture alive until then.
    MainThread::Post([target, pixels = CopyPixels(*target, newTexture)]() mutable { SetPixels(*target, std::move(pixels)); });
}

void TextureManager::OnTextureFail(Pixels texture, Pixels /*newTexture*/) {
    std::lock_guard lock(TheState().mutex);
    // The entry in externalTextures stays, so UnloadTexture can still release the first pixels.
    TheState().loadingTextures.erase(texture);
}

}  // namespace Modules::General
