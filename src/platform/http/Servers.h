#pragma once
#include <string>

namespace Http {

/// Addresses and keys of our servers. Without MIROVANE_SERVER there is no server, and all services do without one.
///
///     MIROVANE_SERVER=http://127.0.0.1:8080 ./play
class Servers {
public:
    /// The address of a path like "/api" on the server; empty if there is no server. Only localhost may use plain http.
    static std::string Address(const std::string& path);
    /// Overrides the address from the environment.
    static void SetBase(std::string address);
    /// The value of an environment variable, for addresses, keys and passwords; empty if unset.
    static std::string FromEnvironment(const char* variable);
};

}  // namespace Http
