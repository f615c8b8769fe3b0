#pragma once
#include <string>
#include <vector>

namespace Modules::General {

/// Records events about the consent dialogs, independent of the analytics back ends. Disabled until the player has decided.
class EngineAnalytics {
public:
    static void SetEnabled(bool value);
    static bool IsEnabled();
    /// Dropped while disabled.
    static void CustomEvent(const std::string& name);
    static std::vector<std::string> RecentEvents();
};

}  // namespace Modules::General
