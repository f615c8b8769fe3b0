#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"

/// A local server whose answers are defined by the test, including slow, missing and invalid ones.
///
///     TestServer server;
///     server.Answer("/v2/android/game.json", {{.code = 503}, {.body = manifest}});  // the last one stays
class TestServer {
public:
    struct Reply {
        int code = 200;
        std::string body = {};
        Engine::OrderedMap<std::string, std::string> headers = {};
        double delay = 0;       // seconds
        bool isSilent = false;  // never answers
        bool isCut = false;     // the connection breaks within the body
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
    void Answer(const std::string& path, std::vector<Reply> replies);
    /// Handles all other paths, which otherwise return 404. Called on the server's threads.
    void AnswerAll(std::function<Reply(const Request&)> answer);
    /// The requests received so far, optionally for one path only.
    std::vector<Request> Requests(const std::string& path = {}) const;

private:
    struct Server;
    std::unique_ptr<Server> server;
};
