/*
 * Splits an address into scheme and host with libcurl's URL parser. An address that it refuses
 * leaves both empty, so it is neither web nor localhost.
 */
#include "engine/net/WebAddress.h"

#include <arpa/inet.h>
#include <curl/curl.h>

#include "engine/base/Text.h"

namespace Engine {

WebAddress::WebAddress(const std::string& address) {
    CURLU* parts = curl_url();
    const auto read = [parts](CURLUPart part) {
        char* text = nullptr;
        if (curl_url_get(parts, part, &text, 0) != CURLUE_OK) return std::string();
        const std::string result = ToLower(text);
        curl_free(text);
        return result;
    };
    if (curl_url_set(parts, CURLUPART_URL, address.c_str(), 0) == CURLUE_OK) {
        scheme = read(CURLUPART_SCHEME);
        host = read(CURLUPART_HOST);
    }
    curl_url_cleanup(parts);
}

bool WebAddress::IsLocalhost() const {
    in_addr number{};
    return host == "localhost" || host == "[::1]" || (inet_pton(AF_INET, host.c_str(), &number) == 1 && ntohl(number.s_addr) >> 24 == 127);
}

}  // namespace Engine
