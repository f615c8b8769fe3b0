/*
 * Loads what a link points to and hands it out directly, as a copy or as a finished request. The
 * folder in the path decides the route: resources are loaded at once, streaming files through a
 * web request. Results live in a shared state that running callbacks hold as well, so they can
 * finish after the link is gone. Synchronous and asynchronous calls share one running request.
 */
#include "framework/assets/AssetLink.h"

#include "engine/resources/Resources.h"
#include "framework/assets/AsyncOperationExtension.h"
#include "framework/assets/GUIDMapper.h"
#include "framework/extensions/PathUtils.h"
#include "framework/log/CustomDebug.h"

namespace Modules::General {

using namespace Engine;

static std::string After(const std::string& path, std::string_view folder) {
    // For "Assets/Resources/Ui/Icon.png" and "Resources/" this gives "Ui/Icon.png". Without the
    // folder the result is empty, which IsResource and IsStreamingAsset rely on.
    const size_t at = path.find(folder);
    return at == std::string::npos ? std::string() : path.substr(at + folder.size());
}

AssetLink& AssetLink::operator=(const AssetLink& other) {
    assetGUID = other.assetGUID;
    fullPath = other.fullPath;
    // A new state rather than a cleared one: callbacks still running hold the old state, so their
    // result can't end up under the new path.
    loaded = std::make_shared<Loaded>();
    return *this;
}

const std::string& AssetLink::FullPath() const {
    // An empty result is remembered too, so the lookup happens once. From then on the path
    // decides, and changing assetGUID has no effect.
    if (!fullPath) fullPath = GUIDMapper::GUIDToAssetPath(assetGUID);
    return *fullPath;
}

std::string AssetLink::Name() const { return std::filesystem::path(FullPath()).stem().string(); }

std::string AssetLink::ResourcePath() const {
    return std::filesystem::path(After(FullPath(), RESOURCE_FOLDER)).replace_extension().string();
}

std::string AssetLink::StreamingAssetPath() const {
    const std::string path = After(FullPath(), STREAMING_ASSETS_FOLDER);
    // Empty must stay empty, because IsStreamingAsset tests this result.
    return path.empty() ? path : PathUtils::GetStreamingAssetsFile(path);
}

std::string AssetLink::CachedWWWStreamingAssetPath() const {
    const std::string path = StreamingAssetPath();
    return path.empty() ? path : PathUtils::AppendWwwJarPrefix(PathUtils::AppendWwwFilePrefix(path));
}

bool AssetLink::IsLoaded() const { return loaded->HasAny(); }

void AssetLink::Loaded::Finish(const std::shared_ptr<WebRequest>& request) {
    if (running != request) return;  // unloaded meanwhile, or completed by a synchronous call
    // Reset before the error check, so after a failure nothing is loaded or running and the next
    // Load starts a new request.
    running = nullptr;
    if (request->Error().empty()) www = request;
    else CustomDebug::Log("AssetLink Error WWW :: " + request->Error());
}

void AssetLink::Load() {
    if (IsLoaded()) return;
    if (IsResource()) {
        // Templates are tried first, then other assets. If both fail, the link stays unloaded and
        // a later call tries again.
        loaded->asset = Resources::Load<SceneObject>(ResourcePath());
        if (!loaded->asset) loaded->asset = Resources::Load<Engine::Asset>(ResourcePath());
    } else if (IsStreamingAsset()) {
        if (!loaded->running) loaded->running = WebRequest::Get(CachedWWWStreamingAssetPath());
        const std::shared_ptr<WebRequest> request = loaded->running;
        request->Wait();
        loaded->Finish(request);
    }
}

void AssetLink::LoadAsync(Action callback) {
    // A link that is neither a resource nor a streaming file also comes here; Load then does
    // nothing and the callback still runs. In this branch it runs before LoadAsync returns.
    if (IsLoaded() || !IsStreamingAsset()) {
        Load();  // assets are loaded synchronously
        return callback.Call();
    }
    if (!loaded->running) loaded->running = WebRequest::Get(CachedWWWStreamingAssetPath());
    // Captures the state and the request, not the link, which may be destroyed meanwhile. Several
    // calls may wait for the same request: the first Finish stores the result, later ones return
    // early, and every callback runs.
    AsyncOperationExtension::StartCoroutine(loaded->running, [state = loaded, request = loaded->running, callback = std::move(callback)] {
        state->Finish(request);
        callback.Call();
    });
}

// Clears the shared state in place, so pending callbacks see it empty. With running gone, Finish
// ignores the old request when it completes.
void AssetLink::Unload() {
    if (loaded->asset) Resources::Unload(ResourcePath());
    *loaded = {};
}

Object* AssetLink::GetAsset() {
    Load();
    return loaded->asset;
}

void AssetLink::GetAssetAsync(Delegate<void(Object*)> callback) {
    // The asset is read when loading ends, not when the call is made. For a streaming file it is
    // null, as only www is filled.
    LoadAsync([state = loaded, callback = std::move(callback)] { callback.Call(state->asset); });
}

static std::shared_ptr<Object> CopyOf(Object* asset) {
    if (!asset) return nullptr;
    // Sharing ownership with an empty pointer gives a non-null pointer that never deletes its
    // object, so dropping it leaves the instance in the scene.
    if (auto* original = dynamic_cast<SceneObject*>(asset))
        return std::shared_ptr<Object>(std::shared_ptr<Object>(), Instantiate(original));  // owned by the scene
    // The cast is unchecked. It relies on Load storing nothing but a SceneObject, handled above,
    // or an Engine::Asset.
    return Resources::Copy(static_cast<Engine::Asset*>(asset));
}

std::shared_ptr<Object> AssetLink::GetInstance() { return CopyOf(GetAsset()); }

void AssetLink::GetInstanceAsync(Delegate<void(std::shared_ptr<Object>)> callback) {
    GetAssetAsync([callback = std::move(callback)](Object* asset) { callback.Call(CopyOf(asset)); });
}

std::shared_ptr<WebRequest> AssetLink::GetWWW() {
    // The result is null for a resource as well as after a failed request.
    Load();
    return loaded->www;
}

void AssetLink::GetWWWAsync(Delegate<void(std::shared_ptr<WebRequest>)> callback) {
    LoadAsync([state = loaded, callback = std::move(callback)] { callback.Call(state->www); });
}

}  // namespace Modules::General
