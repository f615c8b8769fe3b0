/*
 * Works through queued downloads in a single coroutine, which Enqueue starts when none is running.
 * Outcomes, including errors, go to the request's own task, so a failed download doesn't stop
 * those behind it.
 */
#include "platform/http/DownloadingQueue.h"

namespace Http {

using namespace Engine;

void DownloadingQueue::Enqueue(std::shared_ptr<DownloadFileRequest> request) {
    queue.push_back(std::move(request));
    // The request must be queued before this, since a run ends as soon as it finds the queue
    // empty.
    if (!inProgress) ExecuteAsync(executionCancellationToken);
}

Task<> DownloadingQueue::ExecuteAsync(CancellationToken cancellationToken) {
    inProgress = true;
    while (!queue.empty() && !cancellationToken.IsCancelled()) {
        const auto next = queue.front();
        queue.pop_front();
        co_await Download(httpClient, next, cancellationToken);
    }
    // Only a cancelled run still has requests here.
    while (!queue.empty()) {
        queue.front()->TrySetCanceled();
        queue.pop_front();
    }
    inProgress = false;
}

// Static and with its own references, so it doesn't depend on the queue's lifetime.
Task<> DownloadingQueue::Download(std::shared_ptr<IHttpClient> httpClient, std::shared_ptr<DownloadFileRequest> request,
                                  CancellationToken cancellationToken) {
    try {
        const auto download = httpClient->DownloadFile(request->Url, request->Path);
        download->IfNonMatch(request->ETag);
        const auto operation = download->AddUniformRepeater();
        const HttpDownloadFileResponse response = co_await operation->SendAsync(cancellationToken);
        DownloadFileResponse result;
        result.ResponseCode = response.ResponseCode;
        const bool isNew = response.ResponseCode == HttpResponseCode::Ok;
        if (isNew) result.Path = response.OutputPath;
        // After other statuses the ETag stays unset, so it can't be mistaken for the existing
        // file's version.
        if (isNew || response.ResponseCode == HttpResponseCode::NotModified) result.ETag = response.ETag();
        request->TrySetResult(std::move(result));
    } catch (...) {
        request->TrySetException(std::current_exception());
    }
}

}  // namespace Http
