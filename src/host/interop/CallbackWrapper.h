#pragma once
#include <cstdint>
#include <functional>
#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "framework/ioc/IServiceProvider.h"

/// Callbacks for native libraries: a function pointer with a context, called on the library's own thread.
namespace Modules::Vessik::InteropServices::PInvoke {

enum class CallbackWrapperOptions { None = 0, Transient = 1, Default = Transient };

template <class... A>
class CallbackWrapperBase;

/// Passed to the library, which calls callback(ptr, values...).
template <class... A>
struct Callback {
    intptr_t ptr = 0;
    void (*callback)(intptr_t context, A... values) = nullptr;

    Callback() = default;
    Callback(intptr_t ptr, void (*callback)(intptr_t, A...)) : ptr(ptr), callback(callback) {}
    /// Wrappers can be passed directly.
    template <std::derived_from<CallbackWrapperBase<A...>> Wrapper>
    Callback(const std::shared_ptr<Wrapper>& wrapper) {
        if (!wrapper) throw Engine::ArgumentNullError("wrapper");
        *this = wrapper->GetCallback();
    }
    /// For functions that don't need a context.
    static Callback ForStaticMethod(void (*staticMethod)(intptr_t, A...)) { return {0, staticMethod}; }
};
using VoidCallback = Callback<>;
using BooleanCallback = Callback<bool>;
using Int32Callback = Callback<int32_t>;
using StringCallback = Callback<const char*>;

/// The object behind a context. Once passed to the library it keeps itself alive: a transient one until its
/// first call, others until Dispose. Calls with an expired context are no-ops.
class CallbackWrapper : public Foundation::Ioc::IDisposable, public std::enable_shared_from_this<CallbackWrapper> {
public:
    explicit CallbackWrapper(CallbackWrapperOptions options) : Options(options) {}
    const CallbackWrapperOptions Options;
    bool IsTransient() const { return Options == CallbackWrapperOptions::Transient; }
    void Dispose() override;

protected:
    /// The context for this object. Keeps the object alive as described above.
    intptr_t ToIntPtr();
    /// Null if the context has expired or belongs to another kind of wrapper. It expires with this call, unless a wrapper
    /// is returned that isn't transient.
    template <class T>
    static std::shared_ptr<T> FromIntPtr(intptr_t ptr) {
        return std::dynamic_pointer_cast<T>(Find(ptr, [](CallbackWrapper* wrapper) { return dynamic_cast<T*>(wrapper) != nullptr; }));
    }

private:
    static std::shared_ptr<CallbackWrapper> Find(intptr_t ptr, bool (*isExpected)(CallbackWrapper*));

    intptr_t handle = 0;
};

/// Base class for calls with these argument types.
template <class... A>
class CallbackWrapperBase : public CallbackWrapper {
public:
    using CallbackWrapper::CallbackWrapper;

    Callback<A...> GetCallback() { return {ToIntPtr(), &Invoke}; }

protected:
    virtual void OnInvoke(A... values) = 0;

private:
    static void Invoke(intptr_t ptr, A... values) {
        if (const auto wrapper = CallbackWrapper::FromIntPtr<CallbackWrapperBase>(ptr)) wrapper->OnInvoke(values...);
    }
};
using VoidCallbackWrapperBase = CallbackWrapperBase<>;
using BooleanCallbackWrapperBase = CallbackWrapperBase<bool>;
using Int32CallbackWrapperBase = CallbackWrapperBase<int32_t>;
using StringCallbackWrapperBase = CallbackWrapperBase<const char*>;

/// Calls the given function, which may be empty.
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

/// Deserialises the received text into a T.
template <class T>
class JsonCallbackWrapper final : public StringCallbackWrapperBase {
public:
    explicit JsonCallbackWrapper(std::function<void(const T&)> callback, CallbackWrapperOptions options = CallbackWrapperOptions::Default)
        : StringCallbackWrapperBase(options), callback(std::move(callback)) {}

protected:
    void OnInvoke(const char* text) override {
        if (!callback) return;
        T value{};
        Engine::ReadJsonLeniently(Engine::ParseJson(text ? text : "null"), value);
        callback(value);
    }

private:
    const std::function<void(const T&)> callback;
};

}  // namespace Modules::Vessik::InteropServices::PInvoke
