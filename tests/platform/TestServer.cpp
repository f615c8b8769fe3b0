/*
 * Runs an HTTP server on a free local port in a thread of its own and answers each request from
 * the replies queued for its path or, if there are none, from a handler function. A request is
 * recorded and its reply chosen under one mutex, which also guards the ending flag shared by the
 * workers and the destructor. Delayed and silent replies wait on a condition variable, so that
 * shutting down can wake them before the listener is stopped and joined.
 */
#include "platform/TestServer.h"

#include <httplib.h>

#include <condition_variable>
#include <mutex>
#include <thread>

struct TestServer::Server {
    httplib::Server http;
    std::string url;
    std::thread thread;

    mutable std::mutex mutex;
    std::condition_variable ending;
    bool isEnding = false;
    Engine::OrderedMap<std::string, std::vector<Reply>> replies;
    std::function<Reply(const Request&)> handler = [](const Request&) { return Reply{.code = 404}; };
    std::vector<Request> requests;

    Request Read(const httplib::Request& request) {
        Request result{request.method, request.path, {}, request.body, {}};
        // The raw target keeps the query undecoded: "/a?x=%20" gives "x=%20". Without a question
        // mark the query stays empty.
        const size_t mark = request.target.find('?');
        if (mark != std::string::npos) result.query = request.target.substr(mark + 1);
        for (const auto& [name, value] : request.headers) result.headers[name] = value;
        return result;
    }

    Reply ReplyTo(const Request& request) {
        // The handler is copied under the lock but called after its release. It may therefore call
        // back into TestServer, which would otherwise deadlock on the same mutex.
        std::function<Reply(const Request&)> currentHandler;
        {
            std::lock_guard lock(mutex);
            requests.push_back(request);
            if (std::vector<Reply>* list = replies.Find(request.path)) {
                // Copied before the erase destroys it. With the replies 503 and 200, the first
                // request gets 503, and later ones get 200 because the last entry stays.
                const Reply next = list->front();
                if (list->size() > 1) list->erase(list->begin());
                return next;
            }
            currentHandler = handler;
        }
        return currentHandler(request);
    }

    void Serve(const httplib::Request& request, httplib::Response& response) {
        const Reply reply = ReplyTo(Read(request));
        {
            std::unique_lock lock(mutex);
            // Checking the flag covers spurious wake-ups and a shutdown that began before the
            // wait. Waiting releases the mutex, so other requests are still served.
            const auto isOver = [this] { return isEnding; };
            if (reply.isSilent) ending.wait(lock, isOver);
            else if (reply.delay > 0) ending.wait_for(lock, std::chrono::duration<double>(reply.delay), isOver);
        }
        response.status = reply.code;
        for (const auto& [name, value] : reply.headers) response.set_header(name, value);
        if (!reply.isCut) return response.set_content(reply.body, "application/json");
        // Announces one byte more than is sent, so a body of 10 bytes is declared as 11. Returning
        // false then ends the transfer, and the client sees an incomplete response.
        response.set_content_provider(reply.body.size() + 1, "application/json",
                                      [body = reply.body](size_t, size_t, httplib::DataSink& sink) {
                                          sink.write(body.data(), body.size());
                                          return false;
                                      });
    }
};

TestServer::TestServer() : server(std::make_unique<Server>()) {
    httplib::Server& http = server->http;
    http.new_task_queue = [] { return new httplib::ThreadPool(64); };  // a silent reply blocks its thread
    http.set_keep_alive_max_count(1);                                  // otherwise stopping waits for idle connections
    http.set_tcp_nodelay(true);
    const auto serve = [this](const httplib::Request& request, httplib::Response& response) { server->Serve(request, response); };
    http.Get(".*", serve);
    http.Post(".*", serve);
    // Binding comes before the thread starts, so the port is known and Url() is valid once the
    // constructor returns.
    server->url = "http://127.0.0.1:" + std::to_string(http.bind_to_any_port("127.0.0.1"));
    server->thread = std::thread([&http] { http.listen_after_bind(); });
}

TestServer::~TestServer() {
    {
        // Set under the mutex, so a worker can't miss the notification between testing the flag
        // and going to sleep.
        std::lock_guard lock(server->mutex);
        server->isEnding = true;
    }
    server->ending.notify_all();
    while (!server->http.is_running()) std::this_thread::yield();
    // Stopping has an effect only once the server is running, hence the loop before it. Otherwise
    // the join could wait forever for a listener that started late.
    server->http.stop();
    server->thread.join();
}

const std::string& TestServer::Url() const { return server->url; }

void TestServer::SetReplies(const std::string& path, std::vector<Reply> replies) {
    std::lock_guard lock(server->mutex);
    // Replaces what is left of an earlier list for this path. Requests already recorded are kept.
    server->replies[path] = std::move(replies);
}

void TestServer::SetHandler(std::function<Reply(const Request&)> handler) {
    std::lock_guard lock(server->mutex);
    server->handler = std::move(handler);
}

std::vector<TestServer::Request> TestServer::Requests(const std::string& path) const {
    std::lock_guard lock(server->mutex);
    std::vector<Request> found;
    for (const Request& request : server->requests)
        if (path.empty() || request.path == path) found.push_back(request);
    return found;
}

std::string TestServer::Request::Header(const std::string& name) const {
    // A missing header and an empty one both give an empty string.
    const std::string* value = headers.Find(name);
    return value ? *value : std::string();
}
