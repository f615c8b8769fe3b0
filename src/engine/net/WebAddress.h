#pragma once
#include <string>

namespace Engine {

/// Scheme and host of an address, parsed the way the network library parses it.
struct WebAddress {
    explicit WebAddress(const std::string& address);

    std::string scheme, host;  // lower case; empty if invalid

    bool IsWeb() const { return scheme == "http" || scheme == "https"; }
    bool IsLocalhost() const;
};

}  // namespace Engine
