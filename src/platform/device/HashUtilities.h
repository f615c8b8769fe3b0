#pragma once
#include <string>
#include <string_view>

using EVP_MD = struct evp_md_st;

namespace Modules::General {

/// Hashes of strings and bytes as lower-case hex. The salt is appended to the data.
class HashUtilities {
public:
    static std::string Md5Hash(std::string_view data, std::string_view salt = {});
    static std::string Sha1Hash(std::string_view data, std::string_view salt = {});
    /// With any of OpenSSL's algorithms, like EVP_sha512().
    static std::string Hash(std::string_view data, std::string_view salt, const EVP_MD* hashAlgorithm);
    /// In Base64.
    static std::string SHA256HMAC(std::string_view data, std::string_view key);
    static std::string ToBase64(std::string_view data);
};

}  // namespace Modules::General
