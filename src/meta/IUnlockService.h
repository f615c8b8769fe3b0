#pragma once
#include <optional>
#include <string>

namespace Modules::Meta {

/// What has been built in a park.
class IUnlockService {
public:
    virtual ~IUnlockService() = default;
    virtual bool IsLocationUnlocked(const std::string& locationId) = 0;
    virtual void UnlockLocation(const std::string& locationId) = 0;
    /// The variant in which an item was built; nullopt if it wasn't.
    virtual std::optional<std::string> GetUnlockedVariantId(const std::string& itemId) = 0;
};

}  // namespace Modules::Meta
