#pragma once
#include <filesystem>

#include "engine/base/Cancellation.h"
#include "engine/base/OrderedMap.h"

namespace Engine {

/// Something on its way from or to an address: http, https, or a file ("file:///some/where", with or without
/// "jar:" in front). All of it happens on other threads.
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
        std::optional<std::string> body = {};   // is posted
        std::filesystem::path outputFile = {};  // what comes goes there, in one step at the end
        size_t longestText = 64 << 20;          // a text without an end must not eat the memory
    };

    static std::shared_ptr<WebRequest> Get(std::string url) { return Send({.url = std::move(url)}); }
    static std::shared_ptr<WebRequest> Send(Message message, const CancellationToken& token = {});

    const std::string& Url() const { return message.url; }
    /// Ends with the request, however that went; cancelled with the token, once nothing is left of it.
    Task<> Ended() const { return ended.GetTask(); }
    bool IsDone() const { return Ended().IsCompleted(); }
    /// Blocks until it is done: for files.
    void Wait() const { hasEnded.wait(false); }

    // To be read once it is done.
    /// Empty when all went well. An answer that says no is no error.
    const std::string& Error() const { return error; }
    /// The server's answer; 0 when there was none, or not all of it came.
    int Code() const { return code; }
    const Headers& AnswerHeaders() const { return answerHeaders; }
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
    Headers answerHeaders;
    std::string text;
    TaskSource<> ended;
    std::atomic<bool> hasEnded{false};
};

}  // namespace Engine
