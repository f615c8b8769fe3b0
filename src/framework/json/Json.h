#pragma once
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/TypeInfo.h"

/// The framework's own JSON. What it writes stands in saved games and goes to servers, so its bytes
/// are fixed: no blanks, everything beyond ASCII escaped, enums as numbers, dates and curves as objects
/// that name their kind in "__type". What it reads may be sloppier.
///
/// An object stands for the public fields of a reflected class. What is read without a type becomes a
/// Dictionary, a List, a string, an int, a float, a bool or none.
namespace Quillon {

using Dictionary = Engine::OrderedMap<std::string, Engine::Any>;
using List = std::vector<Engine::Any>;

class JSONCustomConverter;

/// A T that may be none: types that know none themselves stay as they are.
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

    /// None when there is no text, when it says null, and when its structure breaks. A text that ends too
    /// early or holds an impossible value is a format error.
    static Engine::Any Deserialize(std::optional<std::string_view> text, const Engine::TypeInfo& type);
    /// A value of another type is an invalid cast.
    template <class T>
    static Nullable<T> Deserialize(std::optional<std::string_view> text) {
        Engine::Any value = Deserialize(text, Engine::TypeOf<T>());
        if constexpr (std::is_same_v<T, Engine::Any>) {
            return value;
        } else {
            if (value.IsEmpty()) return {};
            using Target = typename Unwrap<T>::Type;
            if (Target* found = value.As<Target>()) return std::move(*found);
            throw Engine::InvalidCastError("The JSON text holds a " + value.Type()->FullName() + ", not a " +
                                           Engine::TypeOf<Target>().FullName());
        }
    }

    /// Converters by the type they stand in for, and by the name that tagged objects give.
    static const Engine::OrderedMap<const Engine::TypeInfo*, std::shared_ptr<JSONCustomConverter>>& JsonConverters();
    static const Engine::OrderedMap<std::string, std::shared_ptr<JSONCustomConverter>>& JsonConvertersString();
    static JSONCustomConverter* ConverterOf(const Engine::TypeInfo& type);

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

/// The same under the names that most callers know.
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
