#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"

/// A local server whose replies are defined by the test, including slow, missing and invalid ones.
///
///     TestServer server;
///     server.SetReplies("/v2/android/game.json", {{.code = 503}, {.body = manifest}});  // the last one is repeated
class TestServer {
public:
    struct Reply {
        int code = 200;
        std::string body = {};
        Engine::OrderedMap<std::string, std::string> headers = {};
        double delay = 0;       // seconds
        bool isSilent = false;  // never replies
        bool isCut = false;     // the connection breaks off within the body
    };
    struct Request {
        std::string method, path, query, body;  // the query exactly as sent
        Engine::OrderedMap<std::string, std::string> headers;
        std::string Header(const std::string& name) const;
    };

    TestServer();
    ~TestServer();

    /// "http://127.0.0.1:1234"
    const std::string& Url() const;
    void SetReplies(const std::string& path, std::vector<Reply> replies);
    /// Sets a function for all other paths, which otherwise return 404. Called on the server's threads.
    void SetHandler(std::function<Reply(const Request&)> handler);
    /// The requests received so far, optionally for one path only.
    std::vector<Request> Requests(const std::string& path = {}) const;

private:
    struct Server;
    std::unique_ptr<Server> server;
};
