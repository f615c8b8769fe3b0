#pragma once
#include <string>

namespace Http {

/// Where our servers are. Without an address there are none, and every service goes on without an answer.
///
///     MIROVANE_SERVER=http://127.0.0.1:8080 ./play
class Servers {
public:
    /// A place on the server, like "/api"; empty when there is no server. Other machines are spoken to by https only.
    static std::string Address(const std::string& path);
    /// In place of the one that the environment names.
    static void SetBase(std::string address);
    /// A key or password that the environment names; empty when it does not.
    static std::string Secret(const char* variable);
};

}  // namespace Http
