#pragma once
#include <functional>
#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "platform/bridge/JavaValue.h"

/// Callbacks for the phone's plug-in: objects with a single method, called on the plug-in's thread.
namespace Modules::Vessik::InteropServices::AndroidJni {

template <class... A>
class CallbackWrapperBase : public General::JavaProxy {
public:
    /// Implements the plug-in's own interface for this type of value.
    CallbackWrapperBase() : CallbackWrapperBase("org.vessik.foundation.callbacks.Motor" + TypeName() + "Callback") {}
    explicit CallbackWrapperBase(std::string interfaceName) : InterfaceName(std::move(interfaceName)) {}
    const std::string InterfaceName;

    void OnCallback(const General::JavaValues& arguments) override {
        if (arguments.size() != sizeof...(A)) throw Engine::ArgumentError(InterfaceName + " was called with the wrong number of arguments");
        [&]<size_t... I>(std::index_sequence<I...>) { onComplete(Read<A>(arguments[I])...); }
        (std::index_sequence_for<A...>());
    }

protected:
    virtual void onComplete(A... values) = 0;

private:
    static std::string TypeName() {
        if constexpr (sizeof...(A) == 0) return "Void";
        else return (std::is_same_v<A, bool> || ...) ? "Boolean" : (std::is_same_v<A, int32_t> || ...) ? "Int32" : "String";
    }
    template <class T>
    T Read(const General::JavaValue& value) const {
        if (const T* found = std::get_if<T>(&value)) return *found;
        if (std::is_same_v<T, std::string> && std::holds_alternative<std::nullptr_t>(value)) return {};
        throw Engine::ArgumentError(InterfaceName + " was called with an argument of the wrong type");
    }
};
using VoidCallbackWrapperBase = CallbackWrapperBase<>;
using BooleanCallbackWrapperBase = CallbackWrapperBase<bool>;
using Int32CallbackWrapperBase = CallbackWrapperBase<int32_t>;
using StringCallbackWrapperBase = CallbackWrapperBase<std::string>;

/// Calls the given function, which may be empty.
template <class... A>
class FunctionCallbackWrapper final : public CallbackWrapperBase<A...> {
public:
    using Function = std::function<void(A...)>;
    explicit FunctionCallbackWrapper(Function callback) : callback(std::move(callback)) {}
    FunctionCallbackWrapper(std::string interfaceName, Function callback)
        : CallbackWrapperBase<A...>(std::move(interfaceName)), callback(std::move(callback)) {}

protected:
    void onComplete(A... values) override {
        if (callback) callback(values...);
    }

private:
    const Function callback;
};
using VoidCallbackWrapper = FunctionCallbackWrapper<>;
using BooleanCallbackWrapper = FunctionCallbackWrapper<bool>;
using Int32CallbackWrapper = FunctionCallbackWrapper<int32_t>;
using StringCallbackWrapper = FunctionCallbackWrapper<std::string>;

/// Deserialises the received text into a T.
template <class T>
class JsonCallbackWrapper final : public StringCallbackWrapperBase {
public:
    explicit JsonCallbackWrapper(std::function<void(const T&)> callback)
        : StringCallbackWrapperBase("org.vessik.foundation.callbacks.MotorJsonCallback"), callback(std::move(callback)) {}

protected:
    void onComplete(std::string text) override {
        if (!callback) return;
        T value{};
        Engine::ReadJsonLeniently(Engine::ParseJson(text), value);
        callback(value);
    }

private:
    const std::function<void(const T&)> callback;
};

}  // namespace Modules::Vessik::InteropServices::AndroidJni
