#pragma once
#include "engine/base/Object.h"

/// Assertions that throw.
namespace Assertions {

class AssertionException final : public Engine::Error {
public:
    explicit AssertionException(std::string message) : Error(std::move(message)) {}
    /// The call stack, without the frames of the assertions themselves.
    const std::string& StackTrace() const;

private:
    mutable std::string stacktrace;
};

class ExceptionExtensions {
public:
    static std::string GetStackTraceWithoutHiddenMethods(const Engine::Error& exception);
};

/// The assertions throw the message; if it's empty, one that contains the expected and the actual value.
class Assert {
public:
    static void IsTrue(bool condition, const std::string& message = {});
    static void IsNull(const Engine::Object* obj, const std::string& message = {});
    static void IsNotNull(const void* obj, const std::string& message = {});
    static void AreEquals(int expected, int actual, const std::string& message = {});
    [[noreturn]] static void Throw(const std::string& message = {});
};

}  // namespace Assertions
