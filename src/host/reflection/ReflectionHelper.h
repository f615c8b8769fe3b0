#pragma once
#include <algorithm>
#include <functional>

#include "engine/base/TypeInfo.h"

namespace Modules::Vessik::Reflection {

/// Filters the methods that are searched.
enum class BindingFlags { Instance = 4, Static = 8, Public = 16, NonPublic = 32 };
constexpr BindingFlags operator|(BindingFlags a, BindingFlags b) {
    return static_cast<BindingFlags>(static_cast<int>(a) | static_cast<int>(b));
}

/// Access to reflected members by name, including hidden ones. The names must come from code: those in files could
/// reach any member.
class ReflectionHelper {
    using TypeInfo = Engine::TypeInfo;
    using Any = Engine::Any;
    template <class Signature>
    struct Binder;

public:
    /// nullopt if there is no such field; throws an invalid-cast error if it has another type.
    template <class T>
    static std::optional<T> GetFieldValue(const TypeInfo* type, void* obj, std::string_view fieldName) {
        return Get<T>(GetFieldInfo(type, obj, fieldName));
    }
    static void SetFieldValue(const TypeInfo* type, void* obj, std::string_view fieldName, const Any& fieldValue);
    template <class T>
    static std::optional<T> GetPropertyValue(const TypeInfo* type, void* obj, std::string_view propertyName) {
        return Get<T>(GetPropertyInfo(type, obj, propertyName));
    }

    // The signatures are like int(Owner&) for getters and void(Owner&, int) for setters. If the property doesn't match,
    // these throw an argument error, or return an empty function if throwOnBindFailure is false.
    template <class Signature>
    static std::function<Signature> CreateDelegateToPropertyGet(const TypeInfo* type, std::string_view propertyName,
                                                                bool throwOnBindFailure = true) {
        return Checked(Binder<Signature>::ToGetter(GetPropertyInfo(type, nullptr, propertyName)), propertyName, throwOnBindFailure);
    }
    template <class Signature>
    static std::function<Signature> CreateDelegateToPropertySet(const TypeInfo* type, std::string_view propertyName,
                                                                bool throwOnBindFailure = true) {
        return Checked(Binder<Signature>::ToSetter(GetPropertyInfo(type, nullptr, propertyName)), propertyName, throwOnBindFailure);
    }
    /// The same for methods. The signature is like int(Owner&, float) for instance methods, int(float) for static ones.
    template <class Signature>
    static std::function<Signature> CreateDelegateToMethod(const TypeInfo* objectType, std::string_view methodName,
                                                           BindingFlags bindingFlags, bool throwOnBindFailure = true) {
        return Checked(Binder<Signature>::ToMethod(objectType, FindMethod(objectType, methodName, bindingFlags)), methodName,
                       throwOnBindFailure);
    }
    /// For static methods: the result takes the arguments as a list. Empty if there is no such method.
    static std::function<Any(const std::vector<Any>&)> CreateDelegateToMethod(const TypeInfo* objectType, std::string_view methodName,
                                                                              BindingFlags bindingFlags);

private:
    static TypeInfo::Found GetFieldInfo(const TypeInfo* type, void* obj, std::string_view name);
    static TypeInfo::Found GetPropertyInfo(const TypeInfo* type, void* obj, std::string_view name);
    static const Engine::Method* FindMethod(const TypeInfo* type, std::string_view name, BindingFlags flags);
    [[noreturn]] static void FailToBind(std::string_view name);

    template <class T>
    static std::optional<T> Get(const TypeInfo::Found& found) {
        if (!found || !found.owner) return std::nullopt;
        if (&found.member->type() != &Engine::TypeOf<T>())
            throw Engine::InvalidCastError(std::string(found.member->name) + " is a " + found.member->type().FullName());
        T value{};
        found.member->Get(found.owner, &value);
        return value;
    }
    template <class F>
    static F Checked(F function, std::string_view name, bool throwOnBindFailure) {
        if (!function && throwOnBindFailure) FailToBind(name);
        return function;
    }
};

template <class R, class... A>
struct ReflectionHelper::Binder<R(A...)> {
    using First = std::tuple_element_t<0, std::tuple<A..., void>>;
    using Last = std::remove_cvref_t<std::tuple_element_t<sizeof...(A), std::tuple<void, A...>>>;
    using Owner = std::remove_cvref_t<First>;

    static bool Has(const Engine::Member& member) { return Engine::TypeOf<Owner>().FindMember(nullptr, member.name).member == &member; }
    /// A base class may have another address than the object.
    static void* AsDeclaringClass(const Owner* object, const Engine::Member& member) {
        return Engine::TypeOf<Owner>().FindMember(const_cast<Owner*>(object), member.name).owner;
    }

    static std::function<R(A...)> ToGetter(const TypeInfo::Found& found) {
        if constexpr (sizeof...(A) == 1 && !std::is_void_v<R>) {
            if (!found || &found.member->type() != &Engine::TypeOf<R>() || !Has(*found.member)) return {};
            return [member = found.member](First owner) {
                R value{};
                member->Get(AsDeclaringClass(&owner, *member), &value);
                return value;
            };
        }
        return {};
    }

    static std::function<R(A...)> ToSetter(const TypeInfo::Found& found) {
        if constexpr (sizeof...(A) == 2 && std::is_void_v<R>) {
            if (!found || !found.member->CanBeSet() || &found.member->type() != &Engine::TypeOf<Last>() || !Has(*found.member)) return {};
            return [member = found.member](First owner, const Last& value) { member->Set(AsDeclaringClass(&owner, *member), &value); };
        }
        return {};
    }

    static std::function<R(A...)> ToMethod(const TypeInfo* type, const Engine::Method* method) {
        if (!method) return {};
        std::vector<const TypeInfo*> types{&Engine::TypeOf<std::remove_cvref_t<A>>()...};
        if (!method->isStatic) {
            if (types.empty() || types.front() != type) return {};
            types.erase(types.begin());  // the object
        }
        const auto isSame = [](const TypeInfo* type, const TypeInfo& (*parameter)()) { return type == &parameter(); };
        if (!std::equal(types.begin(), types.end(), method->parameters.begin(), method->parameters.end(), isSame)) return {};
        return [method](A... arguments) -> R {
            void* object = nullptr;
            std::vector<Any> values;
            const auto add = [&](auto& argument) {
                if (!method->isStatic && !object) object = const_cast<void*>(static_cast<const void*>(&argument));
                else if constexpr (std::is_copy_constructible_v<std::remove_cvref_t<decltype(argument)>>) values.push_back(argument);
            };
            (add(arguments), ...);
            const Any result = method->Call(object, values);
            if constexpr (!std::is_void_v<R>) {
                if (const R* value = result.As<R>()) return *value;
                throw Engine::InvalidCastError(std::string(method->name) + " returns another type");
            }
        };
    }
};

}  // namespace Modules::Vessik::Reflection
