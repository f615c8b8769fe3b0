/*
 * Decides which server address the HTTP clients use. The address comes from SetBase or, on the
 * first call of Address without one, from the environment, and is then kept until it is replaced
 * or reset.
 */
#include "platform/http/Servers.h"

#include <cstdlib>
#include <optional>

#include "engine/base/Log.h"
#include "engine/base/Statics.h"
#include "engine/net/WebAddress.h"

namespace Http {

// No value means not decided yet; an empty string means decided, and there is no server.
static std::optional<std::string>& Base() {
    static auto* base = new std::optional<std::string>();
    return *base;
}
static const Engine::Statics::Reset reset{[] { Base().reset(); }};

static bool IsSafe(const Engine::WebAddress& address) {
    return address.scheme == "https" || (address.scheme == "http" && address.IsLocalhost());
}

void Servers::SetBase(std::string address) {
    while (address.ends_with('/')) address.pop_back();
    if (!address.empty() && !IsSafe(Engine::WebAddress(address))) {
        Engine::Log::Warning("MIROVANE_SERVER is ignored: a server on another machine needs an https address");
        address.clear();
    }
    Base() = std::move(address);
}

std::string Servers::Address(const std::string& path) {
    // SetBase stores a value even when it rejects the address, so the dereference below is valid
    // and the environment is read just once.
    if (!Base()) SetBase(FromEnvironment("MIROVANE_SERVER"));
    return Base()->empty() ? std::string() : *Base() + path;
}

std::string Servers::FromEnvironment(const char* variable) {
    const char* value = std::getenv(variable);
    return value ? value : "";
}

}  // namespace Http
