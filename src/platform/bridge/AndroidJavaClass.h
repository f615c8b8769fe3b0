#pragma once
#include "engine/base/Error.h"
#include "platform/bridge/JavaValue.h"

namespace Modules::General {

/// A class on the phone, by full name, with its static methods.
/// Throws for unknown names and for arguments that don't match.
///
///     AndroidJavaClass("com.ostrakit.KxSocialGPGS.KxLocalUserGPGS").CallStatic<bool>("KxLocalUserGPGSIsUnderage")
class AndroidJavaClass {
public:
    explicit AndroidJavaClass(std::string name);
    const std::string& Name() const { return name; }

    JavaValue CallStatic(const std::string& methodName, const JavaValues& arguments = {}) const;
    /// With a result of type R; a null string is returned as an empty one.
    template <class R>
    R CallStatic(const std::string& methodName, const JavaValues& arguments = {}) const {
        const JavaValue value = CallStatic(methodName, arguments);
        if constexpr (std::is_same_v<R, std::string>)
            if (std::holds_alternative<std::nullptr_t>(value)) return {};
        if (const R* result = std::get_if<R>(&value)) return *result;
        throw Engine::InvalidCastError(methodName + " gives something else than was asked for");
    }

private:
    std::string name;
};

}  // namespace Modules::General
