#pragma once
#include <typeindex>
#include <unordered_map>

#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

/// Which template displays which type of model. All are loaded on first use.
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
    /// Throws a key-not-found error if there is no template for the type.
    WidgetView* GetPrefab(std::type_index modelType) const;
    static WidgetView* LoadPrefab(const std::string& path);

private:
    WidgetsConfigStorage();
    std::unordered_map<std::type_index, Engine::Ref<WidgetView>> prefabs;
};

}  // namespace UaMenu::V2
