/*
 * Reads the text behind file addresses on a worker thread. Fetch passes the address to
 * ReadAddress, which strips the prefixes and tries the path as it stands before it tries the
 * decoded one.
 */
#include "engine/net/Web.h"

#include <cctype>
#include <charconv>

#include "engine/base/Workers.h"
#include "engine/store/Files.h"

namespace Engine {

namespace {

/// "%20" is a blank.
std::string Decode(std::string_view text) {
    std::string result;
    for (size_t i = 0; i < text.size(); ++i) {
        // Shorter than three characters near the end, which the size check below turns down.
        const auto digits = text.substr(i, 3);
        unsigned char code = 0;
        // Both digits must be consumed: "%41" becomes "A", but "%4G" stops after the 4 and is kept
        // unchanged.
        const bool isCode = digits.size() == 3 && digits[0] == '%' && std::isxdigit(static_cast<unsigned char>(digits[1])) &&
                            std::from_chars(digits.data() + 1, digits.data() + 3, code, 16).ptr == digits.data() + 3;
        result += isCode ? static_cast<char>(code) : text[i];
        if (isCode) i += 2;
    }
    return result;
}

std::string ReadAddress(std::string_view address) {
    constexpr std::string_view package = "jar:", file = "file://";
    std::string_view path = address;
    if (path.starts_with(package)) path.remove_prefix(package.size());
    if (!path.starts_with(file)) throw NotSupportedError(fmt::format("Only file addresses can be fetched, not {}", address));
    path.remove_prefix(file.size());
    // Our own addresses are plain paths behind a prefix, in which a percent sign may mean itself.
    if (auto text = Files::ReadText(path)) return std::move(*text);
    if (auto text = Files::ReadText(Decode(path))) return std::move(*text);
    throw IoError(fmt::format("There is no file at {}", address));
}

}  // namespace

Task<std::string> Web::Fetch(std::string address) {
    // The lambda owns the address, since the work may run after this function has returned.
    return Workers::Run([address = std::move(address)] { return ReadAddress(address); });
}

}  // namespace Engine
