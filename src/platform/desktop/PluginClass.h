#pragma once
#include "engine/base/Error.h"
#include "platform/desktop/PluginThread.h"

namespace Ostrakit {

namespace Detail {

/// Converts an argument to the parameter's type; returns false if it has another type.
template <class T>
struct Argument {
    static bool Read(const JavaValue& value, T& argument) {
        const T* found = std::get_if<T>(&value);
        if (found) argument = *found;
        return found != nullptr;
    }
};
template <class T>
struct Argument<std::optional<T>> {
    static bool Read(const JavaValue& value, std::optional<T>& argument) {
        return std::holds_alternative<std::nullptr_t>(value) || Argument<T>::Read(value, argument.emplace());
    }
};
template <class... A>
struct Argument<Callback<A...>> {
    static bool Read(const JavaValue& value, Callback<A...>& argument) {
        const auto* proxy = std::get_if<JavaProxyPtr>(&value);
        if (proxy) argument = Callback<A...>(*proxy);
        return proxy || std::holds_alternative<std::nullptr_t>(value);
    }
};

template <class T>
JavaValue ToJava(T result) {
    return result;
}
template <class T>
JavaValue ToJava(const std::optional<T>& result) {
    return result ? JavaValue(*result) : JavaValue();
}

}  // namespace Detail

/// A class of the phone's plug-in, simulated on the desktop: static methods by name, defined in a static
/// object. The function's parameters are the arguments that the game must pass; a std::optional may be null.
///
///     const PluginClass utilities{"Utilities", {
///         {"UtilitiesGetMetaDataInt", [](const std::string& key) { return 0; }},
///         {"UtilitiesWait", [](Callback<bool> done) { done(true); }},
///     }};
///
/// A second one with the same name overrides the methods it defines, for as long as it exists.
class PluginClass {
public:
    struct Method {
        template <class F>
        Method(std::string name, F function) : Method(std::move(name), std::function(std::move(function))) {}
        template <class R, class... A>
        Method(std::string name, std::function<R(A...)> function);

        std::string name;
        std::function<JavaValue(const JavaValues&)> call;
    };

    /// The name "NAME" alone is short for "com.ostrakit.NAME.NAME".
    PluginClass(const std::string& name, std::vector<Method> methods);
    ~PluginClass();
    PluginClass(const PluginClass&) = delete;
    PluginClass& operator=(const PluginClass&) = delete;

    // Called by the game's side of the bridge. Both throw for unknown names.
    static void RequireClass(const std::string& fullName);
    static JavaValue Call(const std::string& fullName, const std::string& method, const JavaValues& arguments);

    /// The names of the latest calls, oldest first.
    static std::vector<std::string> RecentCalls();

private:
    const std::string fullName;
    const std::vector<Method> methods;
};

template <class R, class... A>
PluginClass::Method::Method(std::string methodName, std::function<R(A...)> function) : name(std::move(methodName)) {
    call = [name = name, function = std::move(function)](const JavaValues& values) -> JavaValue {
        if (values.size() != sizeof...(A)) throw Engine::ArgumentError(name + " takes " + std::to_string(sizeof...(A)) + " arguments");
        std::tuple<std::decay_t<A>...> arguments;
        const auto call = [&]<size_t... I>(std::index_sequence<I...>)->JavaValue {
            size_t wrong = 0;
            ((wrong = wrong || Detail::Argument<std::decay_t<A>>::Read(values[I], std::get<I>(arguments)) ? wrong : I + 1), ...);
            if (wrong) throw Engine::ArgumentError(name + ": argument " + std::to_string(wrong) + " has the wrong type");
            if constexpr (std::is_void_v<R>) return function(std::get<I>(arguments)...), JavaValue();
            else return Detail::ToJava(function(std::get<I>(arguments)...));
        };
        return call(std::index_sequence_for<A...>());
    };
}

}  // namespace Ostrakit
