#pragma once
#include <string>

namespace Engine {

/// Scheme and host of an address, parsed by the network library, so that checks apply to the host that it contacts.
struct WebAddress {
    explicit WebAddress(const std::string& address);

    std::string scheme, host;  // lower case; empty if invalid

    bool IsWeb() const { return scheme == "http" || scheme == "https"; }
    bool IsLocalhost() const;
};

}  // namespace Engine
