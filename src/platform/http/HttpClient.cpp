/*
 * Builds GET, POST and download requests for one server and sends them through WebRequest. The
 * client completes the URL and copies its headers when it creates a request; parameters are only
 * encoded into the URL on sending, so a request can be changed and sent again. The coroutines wait
 * for the transfer to end, then fill a response from it whatever the status, leaving it to the
 * caller to check the code.
 */
#include "platform/http/HttpClient.h"

#include "engine/base/Log.h"
#include "engine/net/WebRequest.h"

namespace Http {

using namespace Engine;

std::string EncodeUrl(std::string_view text) {
    std::string result;
    for (const char c : text) {
        const bool isPlain = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || std::strchr("-._~", c);
        // strchr also finds the terminating zero of its list, so a zero byte would pass as plain
        // without the second check. Other bytes are encoded one by one: a space becomes %20, a
        // two-byte UTF-8 character two codes.
        if (isPlain && c != '\0') result += c;
        else result += fmt::format("%{:02X}", static_cast<unsigned char>(c));
    }
    return result;
}

std::string WithParameters(std::string url, const HttpHeaders& parameters) {
    char separator = url.find('?') == std::string::npos ? '?' : '&';
    for (const auto& [key, value] : parameters) {
        // Only the first parameter can get the "?": "/news" with a=1 and b=2 becomes
        // "/news?a=1&b=2", and "/news?x=0" becomes "/news?x=0&a=1&b=2".
        url += std::exchange(separator, '&') + EncodeUrl(key) + "=" + EncodeUrl(value);
    }
    return url;
}

/// The response headers, with the ETag's value only: servers compare it regardless of quotes and of "W/", for weak.
static HttpHeaders ReadHeaders(const WebRequest& request) {
    HttpHeaders headers = request.ResponseHeaders();
    for (auto& [name, value] : headers) {
        if (!EqualsIgnoringCase(name, "ETag")) continue;
        std::string_view tag = value;
        if (tag.starts_with("W/")) tag.remove_prefix(2);
        while (tag.starts_with('"')) tag.remove_prefix(1);
        while (tag.ends_with('"')) tag.remove_suffix(1);
        // The tag W/"abc" ends up as abc. The view points into the value itself, so it is copied
        // before the value is replaced.
        value = std::string(tag);
    }
    return headers;
}

static void LogFailure(const WebRequest& request) {
    if (request.Error().empty()) return;
    Log::Info("{}", request.Error());  // may name the host, but not the parameters
    Log::Error("Network exception");
}

static Task<HttpGetResponse> Send(WebRequest::Message message, CancellationToken token) {
    const auto request = WebRequest::Send(std::move(message), token);
    co_await request->Ended();
    LogFailure(*request);
    HttpGetResponse response;
    response.ResponseCode = request->Code();
    response.Headers = ReadHeaders(*request);
    response.Body = request->Text();
    co_return response;
}

Task<HttpGetResponse> HttpGetRequest::SendAsync(CancellationToken cancellationToken) {
    return Send({.url = WithParameters(url, parameters), .headers = headers}, std::move(cancellationToken));
}

Task<HttpPostResponse> HttpPostRequest::SendAsync(CancellationToken cancellationToken) {
    WebRequest::Message message{.url = WithParameters(url, parameters), .headers = headers, .body = PostData};
    const auto isType = [](const auto& header) { return EqualsIgnoringCase(header.first, "Content-Type"); };
    // Any spelling of the name prevents the default. It is added to the message only, so the
    // request's own headers stay as they were set.
    if (std::none_of(headers.begin(), headers.end(), isType)) message.headers["Content-Type"] = "application/json";
    return Send(std::move(message), std::move(cancellationToken));
}

static Task<HttpDownloadFileResponse> Download(WebRequest::Message message, CancellationToken token) {
    // Copied now, because the message is moved away in the next step.
    const std::filesystem::path file = message.outputFile;
    const auto request = WebRequest::Send(std::move(message), token);
    co_await request->Ended();  // if cancelled, throws once the incomplete file is deleted
    LogFailure(*request);
    HttpDownloadFileResponse response;
    response.ResponseCode = request->Code();
    response.Headers = ReadHeaders(*request);
    // Set for failures and 304 too, so only the code tells whether there is a new file.
    response.OutputPath = file;
    co_return response;
}

Task<HttpDownloadFileResponse> HttpDownloadFileRequest::SendAsync(CancellationToken cancellationToken) {
    return Download({.url = WithParameters(url, parameters), .headers = headers, .outputFile = OutputPath}, std::move(cancellationToken));
}

// Relative URLs bring their own slash: an endpoint ending in "/api/" would otherwise turn "/news"
// into "/api//news".
MotorHttpClient::MotorHttpClient(std::string address) : endpoint(std::move(address)) {
    while (endpoint.ends_with('/')) endpoint.pop_back();
}

/// Scheme, host and port.
static std::string_view OriginOf(std::string_view url) {
    const size_t host = url.find("://");
    // The search starts behind "://", or it would stop at the scheme's own slashes. A URL without
    // a path is returned whole, one without a scheme gives an empty origin.
    return url.substr(0, host == std::string_view::npos ? 0 : url.find_first_of("/?#", host + 3));
}

HttpHeaders MotorHttpClient::HeadersFor(const std::string& url) const {
    HttpHeaders sent = headers;
    // A different scheme or port also makes it another server.
    const bool isOwn = endpoint.empty() || url.starts_with('/') || EqualsIgnoringCase(OriginOf(url), OriginOf(endpoint));
    // Removed from the copy only, so UseAuthorizationHeader can still get it from the client.
    if (!isOwn) sent.Remove("Authorization");
    return sent;
}

std::shared_ptr<HttpGetRequest> MotorHttpClient::Get(const std::string& url) {
    // HeadersFor needs the URL as it was passed, since the leading slash marks it as the client's
    // own server.
    return std::make_shared<HttpGetRequest>(this, CompleteUrl(url), HeadersFor(url));
}
std::shared_ptr<HttpPostRequest> MotorHttpClient::Post(const std::string& url, std::string postData) {
    return std::make_shared<HttpPostRequest>(this, CompleteUrl(url), HeadersFor(url), std::move(postData));
}
std::shared_ptr<HttpDownloadFileRequest> MotorHttpClient::DownloadFile(const std::string& url, std::filesystem::path outputPath) {
    return std::make_shared<HttpDownloadFileRequest>(this, CompleteUrl(url), HeadersFor(url), std::move(outputPath));
}

}  // namespace Http
