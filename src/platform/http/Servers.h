#pragma once
#include <string>

namespace Http {

/// Addresses of our servers. Without MIROVANE_SERVER there are none, and all services carry on without answers.
///
///     MIROVANE_SERVER=http://127.0.0.1:8080 ./play
class Servers {
public:
    /// An address on the server for a path like "/api"; empty if there is no server. Only localhost may use plain http.
    static std::string Address(const std::string& path);
    /// Overrides the address from the environment.
    static void SetBase(std::string address);
    /// A key or password from an environment variable; empty if unset.
    static std::string Secret(const char* variable);
};

}  // namespace Http
