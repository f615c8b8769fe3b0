#pragma once
#include <filesystem>

#include "platform/http/HttpOperation.h"

namespace Http {

struct HttpGetResponse : HttpResponse {
    /// As sent: only UTF-8 can be shown and stored. 64 MB at most: longer responses fail, and must be downloaded to a file.
    std::string Body;
};
using HttpPostResponse = HttpGetResponse;

struct HttpDownloadFileResponse : HttpResponse {
    std::filesystem::path OutputPath;
};

class HttpGetRequest;
class HttpPostRequest;
class HttpDownloadFileRequest;

/// A client for one server.
class IHttpClient {
public:
    virtual ~IHttpClient() = default;
    /// Copied into each request when it is created.
    virtual HttpHeaders& Headers() = 0;
    virtual std::shared_ptr<HttpGetRequest> Get(const std::string& url) = 0;
    virtual std::shared_ptr<HttpPostRequest> Post(const std::string& url, std::string postData = {}) = 0;
    virtual std::shared_ptr<HttpDownloadFileRequest> DownloadFile(const std::string& url, std::filesystem::path outputPath) = 0;

    std::optional<std::string> GetHeader(const std::string& key) { return FindHeader(Headers(), key); }
    void SetHeader(const std::string& key, const std::string& value) { Headers()[key] = value; }
    /// The token must already be encoded.
    void SetBasicAuthorizationToken(const std::string& token) { SetHeader("Authorization", "Basic " + token); }
};

/// Base class of all requests. Starts with a copy of the client's current headers.
template <class T, class Self>
class HttpRequest : public IHttpOperation<T> {
public:
    HttpRequest(IHttpClient* httpClient, std::string url, HttpHeaders headers)
        : url(std::move(url)), headers(std::move(headers)), httpClient(httpClient) {}

    /// Null once the client is destroyed, which doesn't affect its requests.
    IHttpClient* HttpClient() const { return httpClient; }
    HttpHeaders& Headers() { return headers; }
    /// In the order in which they were first set.
    HttpHeaders& Parameters() { return parameters; }
    const std::string& Url() const { return url; }

    std::optional<std::string> GetHeader(const std::string& key) const { return FindHeader(headers, key); }
    std::optional<std::string> GetParameter(const std::string& key) const { return FindHeader(parameters, key); }
    // No-ops for nullopt.
    Self& SetHeader(const std::string& key, const std::optional<std::string>& value) {
        if (value) headers[key] = *value;
        return static_cast<Self&>(*this);
    }
    Self& SetParameter(const std::string& key, const std::optional<std::string>& value) {
        if (value) parameters[key] = *value;
        return static_cast<Self&>(*this);
    }
    Self& SetParameter(const std::string& key, int value) { return SetParameter(key, std::to_string(value)); }
    /// Sends the client's credentials with this request, even if it is for another server.
    Self& UseAuthorizationHeader() {
        const std::string credentials = httpClient ? httpClient->GetHeader("Authorization").value_or("") : "";
        return credentials.empty() ? static_cast<Self&>(*this) : SetHeader("Authorization", credentials);
    }

protected:
    std::string url;
    HttpHeaders headers, parameters;

private:
    Engine::Ref<IHttpClient> httpClient;
};

class HttpGetRequest : public HttpRequest<HttpGetResponse, HttpGetRequest> {
public:
    using HttpRequest::HttpRequest;
    Engine::Task<HttpGetResponse> SendAsync(Engine::CancellationToken cancellationToken = {}) override;
    /// Requests the content only if its version differs from this one. nullopt requests it in any case.
    HttpGetRequest& IfNonMatch(const std::optional<std::string>& eTag) {
        return SetHeader("If-None-Match", "\"" + eTag.value_or("") + "\"");
    }
};

class HttpPostRequest : public HttpRequest<HttpPostResponse, HttpPostRequest> {
public:
    HttpPostRequest(IHttpClient* httpClient, std::string url, HttpHeaders headers, std::string data)
        : HttpRequest(httpClient, std::move(url), std::move(headers)), PostData(std::move(data)) {}
    Engine::Task<HttpPostResponse> SendAsync(Engine::CancellationToken cancellationToken = {}) override;

    std::string PostData;  // JSON, unless the header "Content-Type" is set
};

/// The file is replaced once the new one is complete. It stays as it is after a status of 304 or above 400, and without a
/// response.
class HttpDownloadFileRequest : public HttpRequest<HttpDownloadFileResponse, HttpDownloadFileRequest> {
public:
    HttpDownloadFileRequest(IHttpClient* httpClient, std::string url, HttpHeaders headers, std::filesystem::path outputPath)
        : HttpRequest(httpClient, std::move(url), std::move(headers)), OutputPath(std::move(outputPath)) {}
    Engine::Task<HttpDownloadFileResponse> SendAsync(Engine::CancellationToken cancellationToken = {}) override;
    /// Sends the version without quotes, as file servers require. No-op for nullopt.
    HttpDownloadFileRequest& IfNonMatch(const std::optional<std::string>& eTag) { return SetHeader("If-None-Match", eTag); }

    std::filesystem::path OutputPath;
};

/// URLs starting with "/" are relative to the endpoint; others are used as they are. Credentials are only sent to another
/// server with UseAuthorizationHeader. Without an endpoint, all requests include them.
class MotorHttpClient final : public Engine::Object, public IHttpClient {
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

/// URL-encodes everything but letters, digits and "-._~".
std::string EncodeUrl(std::string_view text);
/// Adds the parameters, encoded, to those that the URL already has.
std::string WithParameters(std::string url, const HttpHeaders& parameters);

}  // namespace Http
