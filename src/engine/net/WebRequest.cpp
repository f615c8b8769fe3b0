/*
 * Starts requests and ends them. Local files are read by a worker and ignore the cancellation
 * token, while everything else goes to WebThread. End completes the task and wakes blocked
 * waiters.
 */
#include "engine/net/WebRequest.h"

#include "engine/base/Workers.h"
#include "engine/net/WebThread.h"
#include "engine/store/Files.h"

namespace Engine {

std::shared_ptr<WebRequest> WebRequest::Send(Message message, const CancellationToken& token) {
    const auto request = std::make_shared<WebRequest>();
    request->message = std::move(message);
    const std::string& url = request->message.url;
    if (url.starts_with("file:") || url.starts_with("jar:")) {
        Workers::Add([request] { request->ReadFile(); });
        return request;
    }
    // A weak pointer, so that the registration, which the request itself holds, doesn't keep it
    // alive.
    request->cancellation = token.WhenCancelled([weak = std::weak_ptr(request)] {
        const auto cancelled = weak.lock();
        if (!cancelled) return;
        // Set before the wake-up, so that the woken thread finds it.
        cancelled->isCancelled = true;
        WebThread::Wake();
    });
    WebThread::Add(request);
    return request;
}

void WebRequest::ReadFile() {
    std::string_view path = message.url;
    if (path.starts_with("jar:")) path.remove_prefix(4);
    if (path.starts_with("file://")) path.remove_prefix(7);
    try {
        if (std::optional<std::string> contents = Files::ReadText(path)) text = std::move(*contents);
        else error = "There is no file " + std::string(path);
    } catch (const std::exception& failure) {
        error = failure.what();
    }
    // Comes after text or error is written, because callers read them as soon as the request is
    // done.
    End(false);
}

void WebRequest::End(bool wasCancelled) {
    if (wasCancelled) ended.SetCancelled();
    else ended.SetResult();
    hasEnded = true;
    hasEnded.notify_all();
}

}  // namespace Engine
