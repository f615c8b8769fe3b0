#pragma once
#include "engine/base/Delegate.h"
#include "engine/base/Reflect.h"
#include "engine/net/WebRequest.h"

namespace Modules::General {

/// Something that is loaded on demand. Unrelated to Engine::Asset.
class Asset {
public:
    virtual ~Asset() = default;
    void Dispose() { Unload(); }
    virtual bool IsLoaded() const = 0;
    virtual void Load() = 0;
    /// Always calls back, even if loading failed.
    virtual void LoadAsync(Engine::Action callback) = 0;
    virtual void Unload() = 0;
    Asset* Copy() { return this; }
};

/// Refers to an asset by id or path. Paths under "Resources/" are loaded as assets, with or without an extension, paths
/// under "StreamingAssets/" as plain files. In content:
///
///     "iconLink": { "fullPath": "Resources/Ui/Icon" }
class AssetLink : public Asset {
public:
    static constexpr std::string_view RESOURCE_FOLDER = "Resources/";
    static constexpr std::string_view STREAMING_ASSETS_FOLDER = "StreamingAssets/";

    std::string assetGUID;

    AssetLink() = default;
    explicit AssetLink(Engine::Object* asset) { SetAsset(asset); }
    explicit AssetLink(std::string path) : fullPath(std::move(path)) {}
    /// The copy refers to the same asset, but loads it separately.
    AssetLink(const AssetLink& other) : assetGUID(other.assetGUID), fullPath(other.fullPath) {}
    AssetLink& operator=(const AssetLink& other);

    const std::string& FullPath() const;
    bool IsAssetExists() const { return !FullPath().empty(); }
    std::string Name() const;
    /// Empty unless the path contains "Resources/".
    std::string ResourcePath() const;
    std::string StreamingAssetPath() const;
    std::string CachedWWWStreamingAssetPath() const;
    bool IsResource() const { return !ResourcePath().empty(); }
    bool IsStreamingAsset() const { return !StreamingAssetPath().empty(); }

    bool IsLoaded() const override;
    void Load() override;
    void LoadAsync(Engine::Action callback) override;
    void Unload() override;

    /// These load the asset first if necessary; null on failure.
    Engine::Object* GetAsset();
    void GetAssetAsync(Engine::Delegate<void(Engine::Object*)> callback);
    /// A copy of the asset; a template is instantiated in the scene.
    std::shared_ptr<Engine::Object> GetInstance();
    void GetInstanceAsync(Engine::Delegate<void(std::shared_ptr<Engine::Object>)> callback);
    std::shared_ptr<Engine::WebRequest> GetWWW();
    void GetWWWAsync(Engine::Delegate<void(std::shared_ptr<Engine::WebRequest>)> callback);

protected:
    /// No-op: only an editor could look up the asset's id.
    virtual void SetAsset(Engine::Object*) {}

private:
    /// Shared with running requests, which may outlive the link.
    struct Loaded {
        Engine::Ref<Engine::Object> asset;
        std::shared_ptr<Engine::WebRequest> www;      // finished
        std::shared_ptr<Engine::WebRequest> running;  // not yet
        bool HasAny() const { return asset || www; }
        void Finish(const std::shared_ptr<Engine::WebRequest>& request);
    };

    mutable std::optional<std::string> fullPath;  // looked up by id on first use
    std::shared_ptr<Loaded> loaded = std::make_shared<Loaded>();

    REFLECT_RECORD(AssetLink, assetGUID, Hidden(fullPath))
};

}  // namespace Modules::General
