#pragma once
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/TypeInfo.h"

/// The framework's own JSON format, used for saved games and servers, so its output must stay byte-for-byte the
/// same: no whitespace, non-ASCII characters escaped, enums as numbers, dates and curves as objects tagged with
/// "__type". Parsing is more lenient.
///
/// An object is written as the public fields of a reflected class. Parsing without a type gives a Dictionary, a
/// List, a string, an int, a float, a bool or null.
namespace Quillon {

using Dictionary = Engine::OrderedMap<std::string, Engine::Any>;
using List = std::vector<Engine::Any>;

class JSONCustomConverter;

/// A T that may be null; types that can be null themselves are left as they are.
template <class T>
struct NullableOf {
    using Type = std::optional<T>;
};
template <>
struct NullableOf<Engine::Any> {
    using Type = Engine::Any;
};
template <class T>
struct NullableOf<std::optional<T>> {
    using Type = std::optional<T>;
};
template <class T>
struct NullableOf<std::shared_ptr<T>> {
    using Type = std::shared_ptr<T>;
};
template <class T>
using Nullable = typename NullableOf<T>::Type;

class Json {
public:
    static std::string Serialize(Engine::ValueRef value);
    template <class T>
    static std::string Serialize(const T& value) {
        return Serialize(Engine::ValueRef{&Engine::TypeOf<T>(), const_cast<T*>(&value)});
    }

    /// Returns null for nullopt, for "null" and for text with a wrong structure. Throws a format error if the text
    /// ends too early or contains an invalid value.
    static Engine::Any Deserialize(std::optional<std::string_view> text, const Engine::TypeInfo& type);
    /// Also throws an invalid-cast error if the value has another type.
    template <class T>
    static Nullable<T> Deserialize(std::optional<std::string_view> text) {
        Engine::Any value = Deserialize(text, Engine::TypeOf<T>());
        if constexpr (std::is_same_v<T, Engine::Any>) {
            return value;
        } else {
            if (value.IsEmpty()) return {};
            using Target = typename Unwrap<T>::Type;
            if (Target* found = value.As<Target>()) return std::move(*found);
            throw Engine::InvalidCastError("The JSON text contains a " + value.Type()->FullName() + ", not a " +
                                           Engine::TypeOf<Target>().FullName());
        }
    }

    /// Converters by the type that they handle, and by the tag in "__type".
    static const Engine::OrderedMap<const Engine::TypeInfo*, std::shared_ptr<JSONCustomConverter>>& JsonConverters();
    static const Engine::OrderedMap<std::string, std::shared_ptr<JSONCustomConverter>>& JsonConvertersString();
    static JSONCustomConverter* ConverterOf(const Engine::TypeInfo& type);
    /// Characters are integers in C++, but strings in JSON.
    static bool IsCharacter(const Engine::TypeInfo& type);

private:
    template <class T>
    struct Unwrap {
        using Type = T;
    };
    template <class T>
    struct Unwrap<std::optional<T>> {
        using Type = T;
    };
};

/// The same functions under other names.
class JsonConvert {
public:
    template <class T>
    static std::string SerializeObject(const T& value) {
        return Json::Serialize(value);
    }
    template <class T>
    static Nullable<T> DeserializeObject(std::optional<std::string_view> text) {
        return Json::Deserialize<T>(text);
    }
    static Engine::Any DeserializeObject(std::optional<std::string_view> text, const Engine::TypeInfo& type) {
        return Json::Deserialize(text, type);
    }
};

}  // namespace Quillon
