#pragma once
#include <optional>

#include "engine/base/Object.h"

/// Checks that stop whoever breaks a rule.
namespace Assertions {

class AssertionException final : public Engine::Error {
public:
    explicit AssertionException(std::string message) : Error(std::move(message)) {}
    /// The calls that led here, without those of the checks themselves.
    const std::string& StackTrace() const;

private:
    mutable std::string stacktrace;
};

class ExceptionExtensions {
public:
    static std::string GetStackTraceWithoutHiddenMethods(const Engine::Error& exception);
};

/// Each throws its message, or a text that says what was expected and what came.
class Assert {
public:
    using Message = std::optional<std::string>;

    static void IsTrue(bool condition, const Message& message = {});
    static void IsNull(const Engine::Object* obj, const Message& message = {});
    static void IsNotNull(const void* obj, const Message& message = {});
    static void AreEquals(int expected, int actual, const Message& message = {});
    [[noreturn]] static void Throw(const Message& message = {});
};

}  // namespace Assertions
