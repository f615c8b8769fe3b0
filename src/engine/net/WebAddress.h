#pragma once
#include <string>

namespace Engine {

/// Where an address leads, read as the network itself reads it.
struct WebAddress {
    explicit WebAddress(const std::string& address);

    std::string scheme, host;  // in small letters; empty when it is no address

    bool IsWeb() const { return scheme == "http" || scheme == "https"; }
    bool IsThisMachine() const;
};

}  // namespace Engine
