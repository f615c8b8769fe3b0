/*
 * Folds a list of values into one 64-bit number, in which order counts. Strings are hashed by
 * content, numbers by their bits, pointers by address alone, so a change inside the object pointed
 * to goes unnoticed.
 */
#pragma once
#include <cstdint>
#include <cstring>
#include <functional>
#include <string>

namespace Engine {

/// Hashes any values. Canvases compare hashes to detect changes, so that fields can simply be set.
class StateHash {
public:
    template <class... T>
    static uint64_t Of(const T&... values) {
        StateHash hash;
        (hash.Add(values), ...);
        return hash.value;
    }

    template <class T>
    void Add(const T& added) {
        if constexpr (std::is_same_v<T, std::string>) Mix(std::hash<std::string>()(added));
        else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) Mix(BitsOf(added));
        else if constexpr (std::is_pointer_v<T>) Mix(reinterpret_cast<uintptr_t>(added));
        else AddWords(added);
    }

private:
    template <class T>
    static uint64_t BitsOf(const T& number) {
        uint64_t bits = 0;
        // The zeroed upper bytes keep the result defined for types smaller than eight bytes.
        std::memcpy(&bits, &number, sizeof(number));
        return bits;
    }
    template <class T>
    void AddWords(const T& record) {
        // Rejects types such as std::vector, whose words would be addresses instead of contents.
        static_assert(std::is_trivially_destructible_v<T> && sizeof(T) % 4 == 0);
        uint32_t words[sizeof(T) / 4];
        std::memcpy(words, static_cast<const void*>(&record), sizeof(T));
        for (const uint32_t word : words) Mix(word);
    }
    void Mix(uint64_t bits) {
        value = (value ^ bits) * 0x9E3779B97F4A7C15ull;
        value ^= value >> 29;
    }
    uint64_t value = 0xCBF29CE484222325ull;
};

}  // namespace Engine
