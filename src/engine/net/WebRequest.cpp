#include "engine/net/WebRequest.h"

#include "engine/base/Workers.h"
#include "engine/store/Files.h"

namespace Engine {

std::shared_ptr<WebRequest> WebRequest::Get(std::string url) {
    std::shared_ptr<WebRequest> request(new WebRequest(std::move(url)));
    Workers::Run([request] { request->Fetch(); });
    return request;
}

void WebRequest::Fetch() {
    try {
        std::string_view path = url;
        if (path.starts_with("jar:")) path.remove_prefix(4);
        if (!path.starts_with("file://")) throw NotSupportedError("Only files can be fetched");
        path.remove_prefix(7);
        std::optional<std::string> read = Files::ReadText(path);
        if (!read) throw IoError("There is no file " + std::string(path));
        text = std::move(*read);
    } catch (const std::exception& failure) {
        error = failure.what();
    }
    isDone.store(true, std::memory_order_release);
    isDone.notify_all();
}

void WebRequest::Wait() const { isDone.wait(false, std::memory_order_acquire); }

}  // namespace Engine
