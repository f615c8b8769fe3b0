#pragma once
#include <typeindex>
#include <unordered_map>

#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

/// Which template shows which kind of model. All of them are loaded when the first one is asked for.
class WidgetsConfigStorage {
public:
    static WidgetsConfigStorage& Instance();

    template <class T>
    void RegisterWidget(WidgetView* prefab) {
        prefabs[typeid(T)] = prefab;
    }
    template <class T>
    WidgetView* GetPrefab() const {
        return GetPrefab(typeid(T));
    }
    /// A key-not-found error for a kind without a template.
    WidgetView* GetPrefab(std::type_index modelType) const;
    static WidgetView* LoadPrefab(const std::string& path);

private:
    WidgetsConfigStorage();
    std::unordered_map<std::type_index, Engine::Ref<WidgetView>> prefabs;
};

}  // namespace UaMenu::V2
