#pragma once
#include <deque>

#include "platform/http/HttpClient.h"

namespace Http {

struct DownloadFileResponse {
    int ResponseCode = 0;
    std::string Path;  // only when there is a new file
    std::optional<std::string> ETag;
};

/// A file to be downloaded when its turn comes. It ends once: what comes later changes nothing.
class DownloadFileRequest {
public:
    DownloadFileRequest(std::string url, std::string path, std::optional<std::string> eTag = {},
                        const Engine::CancellationToken& token = {})
        : Url(std::move(url)),
          Path(std::move(path)),
          ETag(std::move(eTag)),
          cancellation(token.WhenCancelled([source = source] { source.SetCancelled(); })) {}

    const std::string Url, Path;
    const std::optional<std::string> ETag;  // of the file that is there already

    Engine::Task<DownloadFileResponse> Task() const { return source.GetTask(); }
    bool TrySetResult(DownloadFileResponse response) const { return source.SetResult(std::move(response)); }
    bool TrySetCanceled() const { return source.SetCancelled(); }
    bool TrySetException(std::exception_ptr error) const { return source.SetError(std::move(error)); }

private:
    Engine::TaskSource<DownloadFileResponse> source;
    Engine::CancellationCallback cancellation;
};

/// Downloads files one after another, in the order in which they were asked for.
class DownloadingQueue final : public Engine::Object {
public:
    explicit DownloadingQueue(std::shared_ptr<IHttpClient> httpClient) : httpClient(std::move(httpClient)) {}

    /// Begins by itself when nothing is being downloaded.
    void Enqueue(std::shared_ptr<DownloadFileRequest> request);
    /// Goes on until nothing waits any more. Cancelled, it cancels what still waits.
    Engine::Task<> ExecuteAsync(Engine::CancellationToken cancellationToken);
    /// For the runs that begin from now on.
    void SetExecutionCancellationToken(Engine::CancellationToken token) { executionCancellationToken = std::move(token); }
    bool InProgress() const { return inProgress; }

private:
    Engine::Task<> Download(std::shared_ptr<DownloadFileRequest> request, Engine::CancellationToken cancellationToken);

    const std::shared_ptr<IHttpClient> httpClient;
    std::deque<std::shared_ptr<DownloadFileRequest>> queue;
    Engine::CancellationToken executionCancellationToken;
    bool inProgress = false;
};

}  // namespace Http
