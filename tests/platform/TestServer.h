#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"

/// A server on this machine that answers as a test wants, slow, dead and mad answers included.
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
        bool isCut = false;     // breaks off in the middle of the body
    };
    struct Request {
        std::string method, path, query, body;  // the query as it was sent
        Engine::OrderedMap<std::string, std::string> headers;
        std::string Header(const std::string& name) const;
    };

    TestServer();
    ~TestServer();

    /// "http://127.0.0.1:1234"
    const std::string& Url() const;
    void Answer(const std::string& path, std::vector<Reply> replies);
    /// For everything else, which is otherwise 404. Called on the server's threads.
    void AnswerAll(std::function<Reply(const Request&)> answer);
    /// What came so far; to one path when one is given.
    std::vector<Request> Requests(const std::string& path = {}) const;

private:
    struct Server;
    std::unique_ptr<Server> server;
};
