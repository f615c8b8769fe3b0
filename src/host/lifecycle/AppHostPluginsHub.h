#pragma once
#include <map>
#include <typeindex>

#include "host/lifecycle/IAppHostPlugin.h"

namespace Modules::Vessik {

/// The plug-ins of one layer, in the order they were added.
class IAppHostPluginsHubChunk {
public:
    virtual ~IAppHostPluginsHubChunk() = default;
    virtual AppHostLayer Layer() const = 0;
    virtual int Count() const = 0;
    /// The first one of exactly that class, or null.
    virtual AppHostPluginPtr Get(std::type_index pluginType) const = 0;
    virtual const std::vector<AppHostPluginPtr>& Plugins() const = 0;

    template <class T>
    std::shared_ptr<T> Get() const {
        return std::dynamic_pointer_cast<T>(Get(typeid(T)));
    }
};

/// A host's plug-ins: at most one per class, sorted by layer, innermost first.
class AppHostPluginsHub {
public:
    class Chunk final : public IAppHostPluginsHubChunk {
    public:
        explicit Chunk(AppHostLayer layer) : layer(layer) {}
        AppHostLayer Layer() const override { return layer; }
        int Count() const override { return static_cast<int>(plugins.size()); }
        using IAppHostPluginsHubChunk::Get;
        AppHostPluginPtr Get(std::type_index pluginType) const override;
        const std::vector<AppHostPluginPtr>& Plugins() const override { return plugins; }

        void Add(AppHostPluginPtr plugin) { plugins.push_back(std::move(plugin)); }
        bool Remove(const AppHostPluginPtr& plugin) { return std::erase(plugins, plugin) != 0; }
        bool Remove(std::type_index pluginType) { return Remove(Get(pluginType)); }
        template <class T>
        bool Remove() {
            return Remove(typeid(T));
        }
        void Clear() { plugins.clear(); }

    private:
        AppHostLayer layer;
        std::vector<AppHostPluginPtr> plugins;
    };

    /// Throws an invalid-operation error for a second one of the same class; null is ignored.
    void AddPlugin(const AppHostPluginPtr& plugin);
    AppHostPluginPtr GetPlugin(std::type_index pluginType) const;
    template <class T>
    std::shared_ptr<T> GetPlugin() const {
        return std::dynamic_pointer_cast<T>(GetPlugin(typeid(T)));
    }

    bool ContainsPlugin(const AppHostPluginPtr& plugin) const;
    bool ContainsPlugin(std::type_index pluginType) const { return uniquePlugins.contains(pluginType); }
    template <class T>
    bool ContainsPlugin() const {
        return ContainsPlugin(typeid(T));
    }

    /// Removes only this instance, not another one of the same class. False if it wasn't added.
    bool RemovePlugin(const AppHostPluginPtr& plugin);
    bool RemovePlugin(std::type_index pluginType) { return RemovePlugin(GetPlugin(pluginType)); }
    template <class T>
    bool RemovePlugin() {
        return RemovePlugin(typeid(T));
    }

    const IAppHostPluginsHubChunk* GetChunk(AppHostLayer layer) const;
    bool ContainsChunk(AppHostLayer layer) const { return chunks.contains(layer); }
    /// A snapshot, so plug-ins can be added and removed while iterating.
    std::vector<Chunk> Chunks() const;
    void Clear();

private:
    std::map<AppHostLayer, Chunk, std::greater<>> chunks;  // never contains empty ones
    std::map<std::type_index, AppHostPluginPtr> uniquePlugins;
};

}  // namespace Modules::Vessik
