/*
 * Turns strings into printable digests with OpenSSL: salted hashes as hex, and a keyed SHA-256 as
 * Base64.
 */
#include "platform/device/HashUtilities.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>

namespace Modules::General {

std::string HashUtilities::Hash(std::string_view data, std::string_view salt, const EVP_MD* hashAlgorithm) {
    // The order is part of the result: "ab" with the salt "c" hashes "abc".
    const std::string salted = std::string(data).append(salt);
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_Digest(salted.data(), salted.size(), digest, &size, hashAlgorithm, nullptr);
    std::string text;
    // Two digits per byte, so 10 becomes "0a", and SHA-1's 20 bytes give 40 characters.
    for (unsigned i = 0; i < size; ++i) text += fmt::format("{:02x}", digest[i]);
    return text;
}

std::string HashUtilities::Md5Hash(std::string_view data, std::string_view salt) { return Hash(data, salt, EVP_md5()); }
std::string HashUtilities::Sha1Hash(std::string_view data, std::string_view salt) { return Hash(data, salt, EVP_sha1()); }

std::string HashUtilities::SHA256HMAC(std::string_view data, std::string_view key) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()), reinterpret_cast<const unsigned char*>(data.data()), data.size(), digest,
         &size);
    return ToBase64({reinterpret_cast<const char*>(digest), size});
}

std::string HashUtilities::ToBase64(std::string_view data) {
    // Each started group of 3 bytes gives 4 characters: for 32 bytes, (32 + 2) / 3 * 4 = 44, plus
    // 1.
    std::string text((data.size() + 2) / 3 * 4 + 1, '\0');  // for the terminating zero
    const int size = EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), reinterpret_cast<const unsigned char*>(data.data()),
                                     static_cast<int>(data.size()));
    // The returned size doesn't count the terminating zero, which is cut off here.
    text.resize(static_cast<size_t>(size));
    return text;
}

}  // namespace Modules::General
