#pragma once
#include <deque>

#include "platform/http/HttpClient.h"

namespace Http {

struct DownloadFileResponse {
    int ResponseCode = 0;
    std::string Path;  // only set if there is a new file
    std::optional<std::string> ETag;
};

/// A queued download. Only its first result counts; later ones are ignored.
class DownloadFileRequest {
public:
    DownloadFileRequest(std::string url, std::string path, std::optional<std::string> eTag = {},
                        const Engine::CancellationToken& token = {})
        : Url(std::move(url)),
          Path(std::move(path)),
          ETag(std::move(eTag)),
          CancellationToken(token),
          cancellation(token.WhenCancelled([source = source] { source.SetCancelled(); })) {}

    const std::string Url, Path;
    const std::optional<std::string> ETag;  // of the existing file
    const Engine::CancellationToken CancellationToken;

    Engine::Task<DownloadFileResponse> Task() const { return source.GetTask(); }
    bool TrySetResult(DownloadFileResponse response) const { return source.SetResult(std::move(response)); }
    bool TrySetCanceled() const { return source.SetCancelled(); }
    bool TrySetException(std::exception_ptr error) const { return source.SetError(std::move(error)); }

private:
    Engine::TaskSource<DownloadFileResponse> source;
    Engine::CancellationCallback cancellation;
};

/// Downloads files one at a time, in order of request.
class DownloadingQueue final : public Engine::Object {
public:
    explicit DownloadingQueue(std::shared_ptr<IHttpClient> httpClient) : httpClient(std::move(httpClient)) {}
    /// Completes the current download, but cancels all waiting requests.
    ~DownloadingQueue() override {
        for (const auto& request : queue) request->TrySetCanceled();
    }

    /// Starts downloading immediately if the queue was idle.
    void Enqueue(std::shared_ptr<DownloadFileRequest> request);
    /// Runs until the queue is empty. Cancelling also cancels all waiting requests.
    Engine::Task<> ExecuteAsync(Engine::CancellationToken cancellationToken);
    /// Applies to runs started from now on.
    void SetExecutionCancellationToken(Engine::CancellationToken token) { executionCancellationToken = std::move(token); }
    bool InProgress() const { return inProgress; }

private:
    static Engine::Task<> Download(std::shared_ptr<IHttpClient> httpClient, std::shared_ptr<DownloadFileRequest> request,
                                   Engine::CancellationToken cancellationToken);

    const std::shared_ptr<IHttpClient> httpClient;
    std::deque<std::shared_ptr<DownloadFileRequest>> queue;
    Engine::CancellationToken executionCancellationToken;
    bool inProgress = false;
};

}  // namespace Http
