#pragma once
#include "meta/DecorObject.h"

namespace Modules::Meta {

/// A park's decorations: which pieces are built, and whether more are available than when the player last saw the list.
class IDecorService {
public:
    virtual ~IDecorService() = default;
    virtual std::vector<Ref<DecorObject>> DecorObjects() = 0;
    /// Subscribes to the park's events.
    virtual void StartListeningSubscriptionRequests() = 0;
    /// Duplicates are ignored.
    virtual void SetObjects(const std::vector<DecorObject*>& objects) = 0;
    virtual bool IsItemCompleted(const std::string& locationId, const DecorItem& decorItem) = 0;
    virtual void UnlockItem(const std::string& locationId, const DecorItem& decorItem) = 0;
    virtual bool IsNewObjects() = 0;
};

}  // namespace Modules::Meta
