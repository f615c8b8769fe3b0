#pragma once
#include <string>
#include <vector>

namespace Modules::General {

/// Simple events by name, apart from all receivers: those about consent itself. Off until the player has answered.
class EngineAnalytics {
public:
    static void SetEnabled(bool value);
    static bool IsEnabled();
    /// Dropped while it is off.
    static void CustomEvent(const std::string& name);
    static std::vector<std::string> RecentEvents();
};

}  // namespace Modules::General
