#pragma once
#include <cstring>
#include <memory>
#include <type_traits>
#include <utility>

#include "engine/base/Object.h"

namespace Engine {

template <class Signature>
class Delegate;

/// The part of a delegate that doesn't depend on its signature: everything except calling it.
class AnyDelegate {
public:
    explicit operator bool() const { return invoke != nullptr; }

    /// False if empty, or once the object it is bound to is destroyed.
    bool IsAlive() const { return invoke && (!isBound || life.IsAlive()); }

    bool operator==(const AnyDelegate& other) const;

    /// The object it calls; null for functions and closures.
    const void* Receiver() const { return receiver; }

private:
    template <class Signature>
    friend class Delegate;

    AnyDelegate() = default;
    /// Makes it do nothing once this object is destroyed, if the class derives from Object.
    template <class T>
    void BindTo(T* target, const char* parameter) {
        if (!target) ThrowNull(parameter);
        if constexpr (std::is_polymorphic_v<T>) BindToObject(AsObject(target));
    }
    void BindToObject(const Object* object);
    [[noreturn]] static void ThrowNull(const char* parameter);
    [[noreturn]] static void ThrowEmpty();

    // What to call: a method (receiver and function), a free function (function) or a closure. Delegate's
    // constructors know which, and set `invoke` to code that calls it. Its real type is Delegate<...>::Invoker.
    const void* receiver = nullptr;
    alignas(void*) unsigned char function[2 * sizeof(void*)] = {};  // the bytes of a method or function pointer
    std::shared_ptr<void> closure;
    void (*invoke)() = nullptr;

    LifeToken life;  // of the object it is bound to
    bool isBound = false;
};

/// A callback: an object's method, a free function or a closure.
///
///     const Delegate<void(int)> callback(this, &Shop::OnPriceChanged);
///     callback(5);
///
/// Two delegates are equal if they call the same method on the same object;
/// a closure equals only its own copies. A delegate bound to an Object does
/// nothing once that object is destroyed. Binding a method doesn't allocate.
template <class R, class... Args>
class Delegate<R(Args...)> : public AnyDelegate {
public:
    Delegate() = default;
    Delegate(std::nullptr_t) {}

    /// A method of an object.
    template <class T, class Method>
    requires std::is_member_function_pointer_v<Method> Delegate(T* receiver, Method method) {
        BindTo(receiver, "receiver");
        this->receiver = receiver;
        SetFunction(method, [](const AnyDelegate& self, Args... args) -> R {
            Method method;
            std::memcpy(&method, self.function, sizeof(method));
            return (static_cast<T*>(const_cast<void*>(self.receiver))->*method)(std::forward<Args>(args)...);
        });
    }

    /// A free function.
    Delegate(R (*function)(Args...)) {
        if (!function) return;
        SetFunction(function, [](const AnyDelegate& self, Args... args) -> R {
            R (*function)(Args...);
            std::memcpy(&function, self.function, sizeof(function));
            return function(std::forward<Args>(args)...);
        });
    }

    /// A closure.
    template <class F>
    requires(!std::is_same_v<std::remove_cvref_t<F>, Delegate> && !std::is_pointer_v<std::decay_t<F>> &&
             std::is_invocable_r_v<R, std::remove_cvref_t<F>&, Args...>) Delegate(F&& function) {
        closure = std::make_shared<std::remove_cvref_t<F>>(std::forward<F>(function));
        SetInvoke([](const AnyDelegate& self, Args... args) -> R {
            return (*static_cast<std::remove_cvref_t<F>*>(self.closure.get()))(std::forward<Args>(args)...);
        });
    }

    /// A closure that is skipped once its owner is destroyed.
    template <class T, class F>
    requires(!std::is_member_function_pointer_v<std::remove_cvref_t<F>> && std::is_invocable_r_v<R, std::remove_cvref_t<F>&, Args...>)
        Delegate(T* owner, F&& function)
        : Delegate(std::forward<F>(function)) {
        BindTo(owner, "owner");
    }

    /// Throws if empty. Returns a default value if the object is destroyed.
    R operator()(Args... args) const {
        const std::shared_ptr<void> current = closure;  // which may replace this delegate while it runs
        return Invoke(*this, std::forward<Args>(args)...);
    }

    /// Like operator(), but a no-op if empty.
    void Call(Args... args) const {
        if (*this) (*this)(std::forward<Args>(args)...);
    }

    /// Calls a delegate whose type is only known to the caller: it must have this signature.
    static R Invoke(const AnyDelegate& self, Args... args) {
        if (!self.invoke) ThrowEmpty();
        if (!self.IsAlive()) return R();
        return reinterpret_cast<Invoker>(self.invoke)(self, std::forward<Args>(args)...);
    }

private:
    using Invoker = R (*)(const AnyDelegate&, Args...);
    void SetInvoke(Invoker invoker) { invoke = reinterpret_cast<void (*)()>(invoker); }
    template <class Pointer>
    void SetFunction(Pointer pointer, Invoker invoker) {
        static_assert(sizeof(pointer) <= sizeof(function));
        std::memcpy(function, &pointer, sizeof(pointer));
        SetInvoke(invoker);
    }
};

using Action = Delegate<void()>;

/// Empties a variable with a one-shot callback and returns the callback, which may then set the variable again.
template <class R, class... Args>
Delegate<R(Args...)> TakeCallback(Delegate<R(Args...)>& callback) {
    return std::exchange(callback, {});
}

}  // namespace Engine
