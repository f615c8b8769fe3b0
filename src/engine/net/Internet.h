#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Enum.h"
#include "engine/base/Event.h"

namespace Engine {

enum class Reachability { None, Mobile, WiFi };
REFLECT_ENUM(Reachability, None, Mobile, WiFi)

/// Connectivity checks, and opening pages in the player's browser.
class Internet {
public:
    /// Checked every few seconds, without any network traffic.
    static Engine::Reachability Reachability();
    static bool IsReachable() { return Reachability() != Engine::Reachability::None; }
    static Event<Engine::Reachability>& ReachabilityChanged();
    /// For tests: forces a value until it is set to nullopt.
    static void SetReachability(std::optional<Engine::Reachability> value);

    /// Opens an http or https address or one of the game's own pages in the browser; returns false for any other.
    /// The game loses focus until the player returns. If no browser appears, it still loses the focus for
    /// one frame, so that code can rely on that. On a driven clock the address is only recorded.
    static bool OpenAddress(std::string_view address);
    /// Browser address of a page in the game's content, like "Pages/terms.html"; empty if it doesn't exist.
    static std::string AddressOfPage(std::string_view path);
    /// The latest addresses requested on a driven clock.
    static const std::vector<std::string>& OpenedAddresses();

    /// Called by the frame loop.
    static void Run();
};

}  // namespace Engine
