#pragma once
#include <filesystem>

#include "platform/http/HttpOperation.h"

namespace Http {

struct HttpGetResponse : HttpResponse {
    std::string Body;
};
using HttpPostResponse = HttpGetResponse;

struct HttpDownloadFileResponse : HttpResponse {
    std::filesystem::path OutputPath;
};

/// What requests of every kind have. Begins with the headers that its client has at that moment.
template <class T, class Self>
class HttpRequest : public IHttpOperation<T> {
public:
    HttpRequest(std::string url, HttpHeaders headers) : url(std::move(url)), headers(std::move(headers)) {}

    HttpHeaders& Headers() { return headers; }
    /// In the order in which they were first set.
    HttpHeaders& Parameters() { return parameters; }
    const std::string& Url() const { return url; }

    Self& SetHeader(const std::string& key, const std::string& value) { return headers[key] = value, static_cast<Self&>(*this); }
    /// No value changes nothing.
    Self& SetParameter(const std::string& key, const std::optional<std::string>& value) {
        if (value) parameters[key] = *value;
        return static_cast<Self&>(*this);
    }
    Self& SetParameter(const std::string& key, int value) { return SetParameter(key, std::to_string(value)); }

protected:
    std::string url;
    HttpHeaders headers, parameters;
};

class HttpGetRequest : public HttpRequest<HttpGetResponse, HttpGetRequest> {
public:
    using HttpRequest::HttpRequest;
    Engine::Task<HttpGetResponse> SendAsync(Engine::CancellationToken cancellationToken = {}) override;
    /// Asks only for what differs from this version; none differs from all.
    HttpGetRequest& IfNonMatch(const std::optional<std::string>& eTag) {
        return SetHeader("If-None-Match", "\"" + eTag.value_or("") + "\"");
    }
};

class HttpPostRequest : public HttpRequest<HttpPostResponse, HttpPostRequest> {
public:
    HttpPostRequest(std::string url, HttpHeaders headers, std::string data)
        : HttpRequest(std::move(url), std::move(headers)), PostData(std::move(data)) {}
    Engine::Task<HttpPostResponse> SendAsync(Engine::CancellationToken cancellationToken = {}) override;

    std::string PostData;  // JSON unless the header "Content-Type" says something else
};

/// The file is there once all of it has come, and never without an answer that says so.
class HttpDownloadFileRequest : public HttpRequest<HttpDownloadFileResponse, HttpDownloadFileRequest> {
public:
    HttpDownloadFileRequest(std::string url, HttpHeaders headers, std::filesystem::path outputPath)
        : HttpRequest(std::move(url), std::move(headers)), OutputPath(std::move(outputPath)) {}
    Engine::Task<HttpDownloadFileResponse> SendAsync(Engine::CancellationToken cancellationToken = {}) override;
    /// Sends the version as it is, since the servers of files want it so.
    HttpDownloadFileRequest& IfNonMatch(const std::optional<std::string>& eTag) { return eTag ? SetHeader("If-None-Match", *eTag) : *this; }

    std::filesystem::path OutputPath;
};

/// Speaks with one server.
class IHttpClient {
public:
    virtual ~IHttpClient() = default;
    /// Sent with every request that is made from now on.
    virtual HttpHeaders& Headers() = 0;
    virtual std::shared_ptr<HttpGetRequest> Get(const std::string& url) = 0;
    virtual std::shared_ptr<HttpPostRequest> Post(const std::string& url, std::string postData = {}) = 0;
    virtual std::shared_ptr<HttpDownloadFileRequest> DownloadFile(const std::string& url, std::filesystem::path outputPath) = 0;

    /// The token is encoded already.
    void SetBasicAuthorizationToken(const std::string& token) { Headers()["Authorization"] = "Basic " + token; }
};

/// A URL that begins with "/" lies below the endpoint; any other stands for itself, and another server never sees
/// the login.
class MotorHttpClient final : public IHttpClient {
public:
    explicit MotorHttpClient(std::string endpoint);

    const std::string& Endpoint() const { return endpoint; }
    HttpHeaders& Headers() override { return headers; }
    std::shared_ptr<HttpGetRequest> Get(const std::string& url) override;
    std::shared_ptr<HttpPostRequest> Post(const std::string& url, std::string postData = {}) override;
    std::shared_ptr<HttpDownloadFileRequest> DownloadFile(const std::string& url, std::filesystem::path outputPath) override;

private:
    std::string CompleteUrl(const std::string& url) const { return url.starts_with('/') ? endpoint + url : url; }
    HttpHeaders HeadersFor(const std::string& url) const;

    std::string endpoint;
    HttpHeaders headers;
};

/// Makes a text a part of an address: everything but letters, digits and "-._~" is encoded.
std::string EncodeUrl(std::string_view text);

}  // namespace Http
