#pragma once
#include <array>
#include <cstdint>
#include <string_view>

namespace Modules::Vessik::Io::Base64 {

/// The Base64 alphabet.
struct Base64CharSet {
    static constexpr int MaxSize = 64;
    static constexpr char PadCharacter = '=';
    static constexpr std::string_view EncodeLookup = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
    /// Indexed by character; invalid characters map to values outside the alphabet.
    static constexpr std::array<uint8_t, 256> DecodeLookup = [] {
        std::array<uint8_t, 256> table{};
        table.fill(66);
        for (size_t i = 0; i < EncodeLookup.size(); ++i) table[static_cast<uint8_t>(EncodeLookup[i])] = static_cast<uint8_t>(i);
        return table;
    }();
};

}  // namespace Modules::Vessik::Io::Base64
