#pragma once
#include <cstdint>
#include <functional>
#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "framework/ioc/IServiceProvider.h"

/// Callbacks for native libraries: a record of a context and a function, to which the library adds what it has to say.
/// They come on the library's own thread.
namespace Modules::Vessik::InteropServices::PInvoke {

enum class CallbackWrapperOptions { None = 0, Transient = 1, Default = Transient };

/// What the library gets. It calls callback(ptr, values...).
template <class... A>
struct Callback {
    intptr_t ptr = 0;
    void (*callback)(intptr_t context, A... values) = nullptr;

    /// For a function that needs no context.
    static Callback ForStaticMethod(void (*staticMethod)(intptr_t, A...)) { return {0, staticMethod}; }
};
using VoidCallback = Callback<>;
using BooleanCallback = Callback<bool>;
using Int32Callback = Callback<int32_t>;
using StringCallback = Callback<const char*>;

/// What a context leads to. Once it has been given away it lives by itself: a transient one until its first call,
/// others until Dispose. A context that leads nowhere any more does nothing.
class CallbackWrapper : public Foundation::Ioc::IDisposable, public std::enable_shared_from_this<CallbackWrapper> {
public:
    explicit CallbackWrapper(CallbackWrapperOptions options) : Options(options) {}
    const CallbackWrapperOptions Options;
    bool IsTransient() const { return Options == CallbackWrapperOptions::Transient; }
    void Dispose() override;

protected:
    /// The same every time.
    intptr_t ToIntPtr();
    static std::shared_ptr<CallbackWrapper> FromIntPtr(intptr_t ptr);

private:
    intptr_t handle = 0;
};

/// A wrapper for calls with these values. Derived classes say what a call does.
template <class... A>
class CallbackWrapperBase : public CallbackWrapper {
public:
    using CallbackWrapper::CallbackWrapper;

    Callback<A...> GetCallback() { return {ToIntPtr(), &Invoke}; }
    static Callback<A...> ToCallback(const std::shared_ptr<CallbackWrapperBase>& wrapper) {
        if (!wrapper) throw Engine::ArgumentNullError("wrapper");
        return wrapper->GetCallback();
    }

protected:
    virtual void OnInvoke(A... values) = 0;

private:
    static void Invoke(intptr_t ptr, A... values) {
        if (const auto wrapper = std::dynamic_pointer_cast<CallbackWrapperBase>(FromIntPtr(ptr))) wrapper->OnInvoke(values...);
    }
};
using VoidCallbackWrapperBase = CallbackWrapperBase<>;
using BooleanCallbackWrapperBase = CallbackWrapperBase<bool>;
using Int32CallbackWrapperBase = CallbackWrapperBase<int32_t>;
using StringCallbackWrapperBase = CallbackWrapperBase<const char*>;

/// Calls a function, if there is one.
template <class... A>
class FunctionCallbackWrapper final : public CallbackWrapperBase<A...> {
public:
    explicit FunctionCallbackWrapper(std::function<void(A...)> callback, CallbackWrapperOptions options = CallbackWrapperOptions::Default)
        : CallbackWrapperBase<A...>(options), callback(std::move(callback)) {}

protected:
    void OnInvoke(A... values) override {
        if (callback) callback(values...);
    }

private:
    const std::function<void(A...)> callback;
};
using VoidCallbackWrapper = FunctionCallbackWrapper<>;
using BooleanCallbackWrapper = FunctionCallbackWrapper<bool>;
using Int32CallbackWrapper = FunctionCallbackWrapper<int32_t>;
using StringCallbackWrapper = FunctionCallbackWrapper<const char*>;

/// Makes a T of the text that comes.
template <class T>
class JsonCallbackWrapper final : public StringCallbackWrapperBase {
public:
    explicit JsonCallbackWrapper(std::function<void(const T&)> callback, CallbackWrapperOptions options = CallbackWrapperOptions::Default)
        : StringCallbackWrapperBase(options), callback(std::move(callback)) {}

protected:
    void OnInvoke(const char* text) override {
        if (!callback) return;
        T value{};
        Engine::ReadJsonLoosely(Engine::ParseJson(text ? text : "null"), value);
        callback(value);
    }

private:
    const std::function<void(const T&)> callback;
};

}  // namespace Modules::Vessik::InteropServices::PInvoke
