#pragma once
#include "meta/DecorObject.h"

namespace Modules::Meta {

/// The decorations of a park: which pieces stand, and whether there is more to have than when the player last looked.
class IDecorService {
public:
    virtual ~IDecorService() = default;
    virtual std::vector<Ref<DecorObject>> DecorObjects() = 0;
    /// Follows the park from now on.
    virtual void StartListeningSubscriptionRequests() = 0;
    /// Each counts once.
    virtual void SetObjects(const std::vector<DecorObject*>& objects) = 0;
    virtual bool IsItemCompleted(const std::string& locationId, const DecorItem& decorItem) = 0;
    virtual void UnlockItem(const std::string& locationId, const DecorItem& decorItem) = 0;
    virtual bool IsNewObjects() = 0;
};

}  // namespace Modules::Meta
