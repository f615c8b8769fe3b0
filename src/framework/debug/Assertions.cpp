/*
 * Throws an AssertionException when a condition doesn't hold. The checks turn their expected and
 * actual values into text and leave the decision to Check, while Throw always throws. The
 * exception can give its call stack without the frames of this namespace.
 */
#include "framework/debug/Assertions.h"

#include <fmt/format.h>

#include "engine/base/Text.h"
#include "engine/base/TypeInfo.h"

namespace Assertions {

static void Check(bool condition, const std::string& message, std::string_view expected, const std::string& actual) {
    if (condition) return;
    throw AssertionException(message.empty() ? fmt::format("Assertion exception.\nExpected: '{}'\nBut was: '{}'", expected, actual)
                                             : message);
}

const std::string& AssertionException::StackTrace() const {
    // Filtered on the first call and then cached, which is why the field is mutable. The reference
    // is valid as long as the exception lives.
    if (stacktrace.empty()) stacktrace = ExceptionExtensions::GetStackTraceWithoutHiddenMethods(*this);
    return stacktrace;
}

std::string ExceptionExtensions::GetStackTraceWithoutHiddenMethods(const Engine::Error& exception) {
    std::string text;
    // Frames are recognised by their namespace prefix, so helpers moved out of Assertions would
    // show up in the trace.
    for (const std::string& frame : Engine::Split(exception.StackText(), '\n'))
        if (!frame.empty() && !frame.starts_with("Assertions::")) text += frame + "\n";
    return text;
}

void Assert::IsTrue(bool condition, const std::string& message) { Check(condition, message, "true", "false"); }

void Assert::IsNull(const Engine::Object* obj, const std::string& message) {
    // The arguments are evaluated even if the check passes, so the type name may only be read when
    // there is an object.
    Check(!obj, message, "null", obj ? Engine::TypeOfObject(*obj).FullName() : std::string());
}

void Assert::IsNotNull(const void* obj, const std::string& message) { Check(obj, message, "not null", "null"); }

void Assert::AreEquals(int expected, int actual, const std::string& message) {
    Check(expected == actual, message, std::to_string(expected), std::to_string(actual));
}

void Assert::Throw(const std::string& message) {
    throw AssertionException(message.empty() ? "Assertion exception was thrown explicitly." : message);
}

}  // namespace Assertions
