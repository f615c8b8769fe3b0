#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Macros.h"

namespace Engine {

/// Names and values of an enum.
struct EnumInfo {
    struct Entry {
        std::string_view name;
        int64_t value;
    };

    std::vector<Entry> entries;  // in declaration order, aliases included

    /// The value's first name, or its number if it has none.
    std::string NameOf(int64_t value) const;
    /// Takes an exact name or a decimal number.
    std::optional<int64_t> Parse(std::string_view text) const;
    bool Contains(int64_t value) const;
};

template <class T>
struct EnumTag {};

template <class T>
const EnumInfo& EnumInfoOf() {
    static_assert(std::is_enum_v<T>);
    return DescribeEnum(EnumTag<T>());
}

/// The value's exact name, as used in paths and stored keys.
template <class T>
std::string EnumName(T value) {
    return EnumInfoOf<T>().NameOf(static_cast<int64_t>(value));
}

template <class T>
std::optional<T> ParseEnum(std::string_view text) {
    const std::optional<int64_t> value = EnumInfoOf<T>().Parse(text);
    return value ? std::optional<T>(static_cast<T>(*value)) : std::nullopt;
}

enum class EnumOrder {
    Declared,          // including aliases
    DeclaredDistinct,  // each value once
    Sorted,            // ascending, including aliases
};

template <class T>
std::vector<T> EnumValues(EnumOrder order = EnumOrder::Declared);

std::vector<int64_t> EnumNumbers(const EnumInfo& info, EnumOrder order);

template <class T>
std::vector<T> EnumValues(EnumOrder order) {
    std::vector<T> result;
    for (int64_t value : EnumNumbers(EnumInfoOf<T>(), order)) result.push_back(static_cast<T>(value));
    return result;
}

}  // namespace Engine

/// Placed after the enum, in its namespace: REFLECT_ENUM(GameStateType, None, Reset, Grinding)
#define REFLECT_ENUM(Type, ...)                                                                  \
    inline const ::Engine::EnumInfo& DescribeEnum(::Engine::EnumTag<Type>) {                     \
        using ReflectedEnum = Type;                                                              \
        static const ::Engine::EnumInfo info{{ENGINE_FOR_EACH(ENGINE_ENUM_ENTRY, __VA_ARGS__)}}; \
        return info;                                                                             \
    }
#define ENGINE_ENUM_ENTRY(name) {#name, static_cast<int64_t>(ReflectedEnum::name)},
