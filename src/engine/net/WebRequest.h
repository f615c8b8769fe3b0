#pragma once
#include <filesystem>

#include "engine/base/Cancellation.h"
#include "engine/base/OrderedMap.h"

namespace Engine {

/// An HTTP request, or the reading of a local file ("file:///some/where", optionally prefixed with "jar:"). It runs
/// entirely on other threads.
///
///     const auto request = WebRequest::Send({.url = address, .body = text}, limit.Token());
///     co_await request->Ended();
///     if (request->Code() == 200) Use(request->Text());
class WebRequest {
public:
    using Headers = OrderedMap<std::string, std::string>;

    struct Message {
        std::string url;
        Headers headers = {};
        std::optional<std::string> body = {};   // if set, sent as a POST
        std::filesystem::path outputFile = {};  // written atomically at the end, unless the status is 304 or above 400
    };

    static std::shared_ptr<WebRequest> Get(std::string url) { return Send({.url = std::move(url)}); }
    static std::shared_ptr<WebRequest> Send(Message message, const CancellationToken& token = {});

    const std::string& Url() const { return message.url; }
    /// Completes when the request has ended, successfully or not. Cancelled if the token was, after the request has
    /// been cleaned up.
    Task<> Ended() const { return ended.GetTask(); }
    bool IsDone() const { return Ended().IsCompleted(); }
    /// Blocks until it is done. Only meant for local files.
    void Wait() const { hasEnded.wait(false); }

    // Only valid once it is done.

    /// Empty on success, which includes responses with an HTTP error status.
    const std::string& Error() const { return error; }
    /// The HTTP status; 0 if there was no complete response.
    int Code() const { return code; }
    const Headers& ResponseHeaders() const { return responseHeaders; }
    const std::string& Text() const { return text; }

private:
    friend class WebThread;

    void ReadFile();
    void End(bool wasCancelled);

    Message message;
    CancellationCallback cancellation;
    std::atomic<bool> isCancelled{false};

    std::string error;
    int code = 0;
    Headers responseHeaders;
    std::string text;
    TaskSource<> ended;
    std::atomic<bool> hasEnded{false};
};

}  // namespace Engine
