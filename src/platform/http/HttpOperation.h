#pragma once
#include "engine/base/Cancellation.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Text.h"

namespace Http {

using HttpHeaders = Engine::OrderedMap<std::string, std::string>;

inline std::optional<std::string> FindHeader(const HttpHeaders& headers, const std::string& key) {
    const std::string* value = headers.Find(key);
    return value ? std::optional(*value) : std::nullopt;
}

namespace HttpResponseCode {
constexpr int Ok = 200, NotModified = 304, BadRequest = 400;
}

/// Base class of all responses. The code is 0 if there was no complete response.
struct HttpResponse {
    int ResponseCode = 0;
    HttpHeaders Headers;

    /// Ignores case, since many servers send all names in lower case.
    std::optional<std::string> GetHeader(std::string_view name) const {
        for (const auto& [key, value] : Headers)
            if (Engine::EqualsIgnoringCase(key, name)) return value;
        return std::nullopt;
    }
    /// The ETag header, without quotes.
    std::optional<std::string> ETag() const { return GetHeader("ETag"); }
};

template <class T>
class UniformRepeater;
template <class T>
class IncrementalRepeater;
template <class T>
class InternetReachabilityWaiter;

/// A request, or a request wrapped in a policy. It can be sent several times.
///
///     const HttpGetResponse response = co_await client.Get("/news")->SetParameter("count", 3).AddUniformRepeater()->SendAsync(token);
template <class T>
class IHttpOperation : public std::enable_shared_from_this<IHttpOperation<T>> {
public:
    using Ptr = std::shared_ptr<IHttpOperation>;

    virtual ~IHttpOperation() = default;
    /// Resumes on the main thread. HTTP errors don't throw, only a cancellation does.
    virtual Engine::Task<T> SendAsync(Engine::CancellationToken cancellationToken = {}) = 0;

    /// Retries at equal intervals while the status is 400 or above.
    std::shared_ptr<UniformRepeater<T>> AddUniformRepeater() { return std::make_shared<UniformRepeater<T>>(this->shared_from_this()); }
    /// Retries at increasing intervals.
    std::shared_ptr<IncrementalRepeater<T>> AddIncrementalRepeater() {
        return std::make_shared<IncrementalRepeater<T>>(this->shared_from_this());
    }
    /// Waits for a network connection before sending.
    std::shared_ptr<InternetReachabilityWaiter<T>> AddInternetReachabilityWaiter() {
        return std::make_shared<InternetReachabilityWaiter<T>>(this->shared_from_this());
    }
};

/// Base class of operations that wrap another one.
template <class T>
class IHttpPolicy : public IHttpOperation<T> {};

}  // namespace Http

#include "platform/http/HttpPolicies.h"
