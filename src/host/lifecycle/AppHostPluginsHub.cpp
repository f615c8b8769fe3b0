#include "host/lifecycle/AppHostPluginsHub.h"

#include <algorithm>

#include "engine/base/Text.h"

namespace Modules::Vessik {

using namespace Engine;

static std::type_index TypeOfPlugin(const AppHostPluginPtr& plugin) {
    const IAppHostPlugin& object = *plugin;
    return typeid(object);
}

AppHostPluginPtr AppHostPluginsHub::Chunk::Get(std::type_index pluginType) const {
    const auto found = std::find_if(plugins.begin(), plugins.end(), [&](const auto& each) { return TypeOfPlugin(each) == pluginType; });
    return found != plugins.end() ? *found : nullptr;
}

void AppHostPluginsHub::AddPlugin(const AppHostPluginPtr& plugin) {
    if (!plugin) return;
    if (!uniquePlugins.try_emplace(TypeOfPlugin(plugin), plugin).second)
        throw InvalidOperationError("Failed to add plugin of type '" + ReplaceAll(Demangle(TypeOfPlugin(plugin).name()), "::", ".") +
                                    "' because it already exists.");
    chunks.try_emplace(plugin->Layer(), plugin->Layer()).first->second.Add(plugin);
}

AppHostPluginPtr AppHostPluginsHub::GetPlugin(std::type_index pluginType) const {
    const auto found = uniquePlugins.find(pluginType);
    return found != uniquePlugins.end() ? found->second : nullptr;
}

bool AppHostPluginsHub::ContainsPlugin(const AppHostPluginPtr& plugin) const { return plugin && GetPlugin(TypeOfPlugin(plugin)) == plugin; }

bool AppHostPluginsHub::RemovePlugin(const AppHostPluginPtr& plugin) {
    if (!ContainsPlugin(plugin)) return false;
    uniquePlugins.erase(TypeOfPlugin(plugin));
    const auto chunk = chunks.find(plugin->Layer());
    chunk->second.Remove(plugin);
    if (chunk->second.Count() == 0) chunks.erase(chunk);
    return true;
}

const IAppHostPluginsHubChunk* AppHostPluginsHub::GetChunk(AppHostLayer layer) const {
    const auto found = chunks.find(layer);
    return found != chunks.end() ? &found->second : nullptr;
}

std::vector<AppHostPluginsHub::Chunk> AppHostPluginsHub::Chunks() const {
    std::vector<Chunk> list;
    for (const auto& [layer, chunk] : chunks) list.push_back(chunk);
    return list;
}

void AppHostPluginsHub::Clear() {
    chunks.clear();
    uniquePlugins.clear();
}

}  // namespace Modules::Vessik
