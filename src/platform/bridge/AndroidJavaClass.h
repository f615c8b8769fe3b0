#pragma once
#include "engine/base/Error.h"
#include "platform/bridge/JavaValue.h"

namespace Modules::General {

/// Calls static methods of a class on the phone, which is identified by its full name. Throws for unknown names and
/// for arguments that don't match.
///
///     AndroidJavaClass("com.ostrakit.KxSocialGPGS.KxLocalUserGPGS").CallStatic<bool>("KxLocalUserGPGSIsUnderage")
class AndroidJavaClass {
public:
    explicit AndroidJavaClass(std::string name);
    const std::string& Name() const { return name; }

    JavaValue CallStatic(const std::string& methodName, const JavaValues& arguments = {}) const;
    /// Throws if the result has another type than R. A null string is returned as an empty one.
    template <class R>
    R CallStatic(const std::string& methodName, const JavaValues& arguments = {}) const {
        const JavaValue value = CallStatic(methodName, arguments);
        if constexpr (std::is_same_v<R, std::string>)
            if (std::holds_alternative<std::nullptr_t>(value)) return {};
        if (const R* result = std::get_if<R>(&value)) return *result;
        throw Engine::InvalidCastError(methodName + " returned another type than expected");
    }

private:
    std::string name;
};

}  // namespace Modules::General
