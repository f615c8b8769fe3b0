#include "uikit/UiBaseManager.h"

#include "framework/log/CustomDebug.h"

namespace Modules::UiKit {

using General::CustomDebug;

UiBaseItem* UiBaseManager::ItemByType(const std::string& type) {
    if (const auto* used = usedItems.Find(type); used && *used) {
        const Ref<UiBaseItem> item = *used;
        item->FinishHide();  // before preparing it for reuse
        item->GetTransform().SetParent(activeItemsRoot);
        return item;
    }
    const auto* prefab = itemsPrefabs.Find(type);
    if (!prefab) {
        CustomDebug::LogWarning(std::string(Kind()) + " prefab: " + type + " doesn't set!");
        return nullptr;
    }
    auto* item = Engine::Instantiate(prefab->Get(), activeItemsRoot)->GetComponent<UiBaseItem>();
    if (poolItems) usedItems[type] = item;
    return item;
}

void UiBaseManager::Release(UiBaseItem& item) {
    if (poolItems) item.GetTransform().SetParent(usedItemsRoot);
    else Destroy(&item.Owner());
}

}  // namespace Modules::UiKit
