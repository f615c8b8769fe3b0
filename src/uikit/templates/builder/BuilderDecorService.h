#pragma once
#include "meta/DecorObject.h"

namespace Modules::UiKit::Builder {

using Meta::DecorItem;
using Meta::DecorObject;
using Engine::Ref;

/// The decorations of one world: which pieces stand, and whether there is more to have than when the player last
/// looked.
class BuilderDecorService final : public Engine::Object {
public:
    std::vector<Ref<DecorObject>> DecorObjects() const { return decorObjects; }
    /// Each counts once.
    void SetObjects(const std::vector<DecorObject*>& objects);
    int GetQuantityUnlockedObjects() const;
    bool IsNewObjects() const;
    void SetIsNewObjects();
    static std::string GetPrefKey(const std::string& locationId, const DecorItem& decorItem);
    bool IsItemCompleted(const std::string& locationId, const DecorItem& decorItem) const;
    void UnlockItem(const std::string& locationId, const DecorItem& decorItem);
    /// By the host, once the world is there.
    void StartListeningSubscriptionRequests();

private:
    void BuilderEvents_OnLocationVisualUnlockFinished(const std::string&);
    void BuilderDecorEvents_OnDecorScrollRequest();

    std::vector<Ref<DecorObject>> decorObjects;
};

}  // namespace Modules::UiKit::Builder
