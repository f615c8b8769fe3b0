/*
 * Turns a typed delegate into an untyped proxy. A compile-time check compares its argument types
 * with a fixed list, then a generated lambda reads the incoming values by position and type and
 * calls the delegate. The argument count goes along to MakeProxy, whose proxy rejects lists of
 * another length before the lambda indexes them.
 */
#pragma once
#include "platform/bridge/KxAndroidCallback.h"
#include "platform/bridge/ThreadDispatcher.h"

namespace Modules::General {

/// Wraps a callback for the plug-in. Its argument types must match a method of the plug-in's interface
/// com.ostrakit.KxActivity.IOstrakitCallback; the delay also selects its thread, see KxAndroidCallback.
///
///     KxAndroidJavaCallback::ProxyCallback<bool>({this, &Manager::LocationReceived}, -1)
class KxAndroidJavaCallback {
public:
    template <class... A>
    static JavaProxyPtr ProxyCallback(std::type_identity_t<Engine::Delegate<void(A...)>> callback, float delay) {
        static_assert(HasCallback<A...>, "The plug-in's interface has no callback with these arguments");
        // An empty delegate still yields a proxy, which checks the argument count and then does
        // nothing. Wrapped in the lambda below, it would count as set and be called.
        if (!callback) return MakeProxy({}, sizeof...(A), delay);
        const auto unpack = [callback = std::move(callback)](const JavaValues& values) {
            // For the types std::string and bool, the indices are 0 and 1, so the callback gets
            // values[0] read as a string and values[1] read as a bool.
            [&]<size_t... I>(std::index_sequence<I...>) { callback(Read<A>(values[I])...); }
            (std::index_sequence_for<A...>());
        };
        return MakeProxy(unpack, sizeof...(A), delay);
    }

private:
    template <class... A>
    struct Shape {};
    using S = std::string;
    using I = int;
    using B = bool;
    template <class T, class... Known>
    static constexpr bool IsOneOf = (std::is_same_v<T, Known> || ...);
    /// The plug-in's callback types.
    template <class... A>
    static constexpr bool HasCallback =
        IsOneOf<Shape<A...>, Shape<>, Shape<S>, Shape<S, B>, Shape<S, I>, Shape<S, S>, Shape<S, S, B, B>, Shape<B>, Shape<I>,
                Shape<S, S, S, I>, Shape<S, S, I>, Shape<S, S, I, I>, Shape<I, B>, Shape<JavaStrings>, Shape<I, S, S>, Shape<I, S>,
                Shape<I, I, S>, Shape<I, I, S, S>, Shape<I, I, I, S>, Shape<I, I, I, S, S>>;

    template <class T>
    static T Read(const JavaValue& value) {
        if (const T* found = std::get_if<T>(&value)) return *found;
        // Only a string may arrive as null, and then reads as empty. Null for a bool, an int or a
        // string list throws, and so does an int64_t where an int is expected, because nothing is
        // converted.
        if (!std::is_same_v<T, S> || !std::holds_alternative<std::nullptr_t>(value))
            throw Engine::ArgumentError("The plug-in passed an argument of the wrong type to a callback");
        return T();
    }

    static JavaProxyPtr MakeProxy(KxAndroidCallback::Callback callback, size_t argumentCount, float delay);
};

}  // namespace Modules::General
