#pragma once
#include <cstring>
#include <memory>
#include <type_traits>
#include <utility>

#include "engine/base/Object.h"

namespace Engine {

template <class Signature>
class Delegate;

/// The signature-independent part of a delegate: everything except calling it.
class AnyDelegate {
public:
    explicit operator bool() const { return invoke != nullptr; }

    /// False once the object behind it is destroyed.
    bool IsAlive() const { return invoke && (!guarded || life.IsAlive()); }

    bool operator==(const AnyDelegate& other) const;

    /// The object it calls; null for functions and closures.
    const void* Receiver() const { return receiver; }

private:
    template <class Signature>
    friend class Delegate;

    AnyDelegate() = default;
    template <class T>
    void Guard(T* thing, const char* parameter) {
        if (!thing) ThrowNull(parameter);
        if constexpr (std::is_polymorphic_v<T>) GuardObject(AsObject(thing));
    }
    void GuardObject(const Object* object);
    [[noreturn]] static void ThrowNull(const char* parameter);
    [[noreturn]] static void ThrowEmpty();

    void (*invoke)() = nullptr;  // cast back to its real type by Delegate
    const void* receiver = nullptr;
    alignas(void*) unsigned char bytes[2 * sizeof(void*)] = {};
    std::shared_ptr<void> cell;
    LifeToken life;
    bool guarded = false;
};

/// A callback: an object's method, a free function or a closure.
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
        Guard(receiver, "receiver");
        this->receiver = receiver;
        Keep(method, [](const AnyDelegate& self, Args... args) -> R {
            Method call;
            std::memcpy(&call, self.bytes, sizeof(call));
            return (static_cast<T*>(const_cast<void*>(self.receiver))->*call)(std::forward<Args>(args)...);
        });
    }

    /// A free function.
    Delegate(R (*function)(Args...)) {
        if (!function) return;
        Keep(function, [](const AnyDelegate& self, Args... args) -> R {
            R (*call)(Args...);
            std::memcpy(&call, self.bytes, sizeof(call));
            return call(std::forward<Args>(args)...);
        });
    }

    /// A closure.
    template <class F>
    requires(!std::is_same_v<std::remove_cvref_t<F>, Delegate> && !std::is_pointer_v<std::decay_t<F>> &&
             std::is_invocable_r_v<R, std::remove_cvref_t<F>&, Args...>) Delegate(F&& function) {
        cell = std::make_shared<std::remove_cvref_t<F>>(std::forward<F>(function));
        SetInvoke([](const AnyDelegate& self, Args... args) -> R {
            return (*static_cast<std::remove_cvref_t<F>*>(self.cell.get()))(std::forward<Args>(args)...);
        });
    }

    /// A closure that is skipped once its owner is destroyed.
    template <class T, class F>
    requires(!std::is_member_function_pointer_v<std::remove_cvref_t<F>> && std::is_invocable_r_v<R, std::remove_cvref_t<F>&, Args...>)
        Delegate(T* owner, F&& function)
        : Delegate(std::forward<F>(function)) {
        Guard(owner, "owner");
    }

    /// Calls it. Throws if empty; no-op if the object is destroyed.
    R operator()(Args... args) const { return Invoke(*this, std::forward<Args>(args)...); }

    /// Like operator(), but a no-op if empty.
    void Call(Args... args) const {
        if (*this) (*this)(std::forward<Args>(args)...);
    }

    /// Calls a type-erased delegate that has this signature.
    static R Invoke(const AnyDelegate& self, Args... args) {
        if (!self.invoke) ThrowEmpty();
        if (self.guarded && !self.life.IsAlive()) return R();
        return reinterpret_cast<Invoker>(self.invoke)(self, std::forward<Args>(args)...);
    }

private:
    using Invoker = R (*)(const AnyDelegate&, Args...);
    void SetInvoke(Invoker value) { invoke = reinterpret_cast<void (*)()>(value); }
    template <class Function>
    void Keep(Function function, Invoker invoker) {
        static_assert(sizeof(Function) <= sizeof(bytes));
        std::memcpy(bytes, &function, sizeof(function));
        SetInvoke(invoker);
    }
};

using Action = Delegate<void()>;

/// Takes a one-shot callback out of its variable, so that it can set a new one while it runs.
template <class R, class... Args>
Delegate<R(Args...)> TakeCallback(Delegate<R(Args...)>& callback) {
    return std::exchange(callback, {});
}

}  // namespace Engine
