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

/// The assertions throw the message; by default it contains the expected and the actual value.
class Assert {
public:
    using Message = std::string;

    static void IsTrue(bool condition, const Message& message = {});
    static void IsNull(const Engine::Object* obj, const Message& message = {});
    static void IsNotNull(const void* obj, const Message& message = {});
    static void AreEquals(int expected, int actual, const Message& message = {});
    [[noreturn]] static void Throw(const Message& message = {});
};

}  // namespace Assertions
