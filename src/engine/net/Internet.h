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

/// Whether there is a way out to the internet, and the door to the player's browser.
class Internet {
public:
    /// Looked up now and then, without any traffic.
    static Engine::Reachability Reachability();
    static bool IsReachable() { return Reachability() != Engine::Reachability::None; }
    static Event<Engine::Reachability>& ReachabilityChanged();
    /// For tests: holds it at a value, or goes back to what is found.
    static void SetReachability(std::optional<Engine::Reachability> value);

    /// Shows a page in the browser: http, https and our own pages only, false for anything else. The game loses the
    /// focus meanwhile. When no browser comes up it is told of a loss and a gain all the same, so that
    /// nothing waits for ever. On a driven clock the address is only written down.
    static bool OpenAddress(std::string_view address);
    /// Where the browser finds a page of the game's own content, like "Pages/terms.html"; empty when there is none.
    static std::string AddressOfPage(std::string_view path);
    /// The newest addresses that a driven game asked for.
    static const std::vector<std::string>& OpenedAddresses();

    /// For the frame loop.
    static void Run();
};

}  // namespace Engine
