#pragma once
#include <atomic>
#include <memory>
#include <string>

namespace Engine {

/// Something on its way from an address, fetched on a thread of its own. So far only files are known:
/// "file:///some/where", with or without "jar:" in front.
class WebRequest {
public:
    static std::shared_ptr<WebRequest> Get(std::string url);

    const std::string& Url() const { return url; }
    bool IsDone() const { return isDone.load(std::memory_order_acquire); }
    /// Empty when all went well. Both may be read once the request is done.
    const std::string& Error() const { return error; }
    const std::string& Text() const { return text; }

    /// Blocks until it is done.
    void Wait() const;

private:
    explicit WebRequest(std::string url) : url(std::move(url)) {}
    void Fetch();

    std::string url;
    std::string error;
    std::string text;
    std::atomic<bool> isDone{false};
};

}  // namespace Engine
