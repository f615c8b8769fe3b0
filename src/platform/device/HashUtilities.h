#pragma once
#include <string>
#include <string_view>

namespace Modules::General {

/// Hashes of strings and bytes as lower-case hex. The salt is appended to the data.
class HashUtilities {
public:
    static std::string Md5Hash(std::string_view data, std::string_view salt = {});
    static std::string Sha1Hash(std::string_view data, std::string_view salt = {});
    /// In Base64.
    static std::string SHA256HMAC(std::string_view data, std::string_view key);
    static std::string ToBase64(std::string_view data);
};

}  // namespace Modules::General
