#pragma once
#include <array>
#include <exception>
#include <string>
#include <string_view>

namespace Engine {

/// What kind of Error was thrown. Callers can also catch a class for each, like FormatError.
enum class ErrorKind {
    General,
    InvalidOperation,
    Argument,
    ArgumentNull,
    ArgumentOutOfRange,
    KeyNotFound,
    IndexOutOfRange,
    InvalidCast,
    NullReference,
    Format,
    Overflow,
    DivideByZero,
    NotSupported,
    NotImplemented,
    ObjectDisposed,
    Cancelled,
    Io,
};

/// An error with a kind, a fixed English message and, for some kinds, a subject: the parameter of an argument
/// error, the object of an object-disposed error.
class Error : public std::exception {
public:
    explicit Error(std::string_view message) : Error(ErrorKind::General, message) {}
    Error(ErrorKind kind, std::string_view message, std::string_view subject = {});
    Error(const Error&) = default;
    ~Error() override;

    ErrorKind Kind() const { return kind; }
    const std::string& Message() const { return message; }
    const std::string& Subject() const { return subject; }
    const char* what() const noexcept override { return text.c_str(); }

    /// The call stack, innermost first, one call per line. Symbols are only resolved when this is called.
    std::string StackText() const;

private:
    ErrorKind kind;
    std::string message;
    std::string subject;
    std::string text;
    std::array<void*, 24> frames{};
    int frameCount = 0;
};

std::string_view ErrorKindName(ErrorKind kind);

/// The C++ name of a function's symbol, or of a type: Demangle(typeid(object).name()).
std::string Demangle(const char* symbol);

#define ENGINE_ERROR(Name)                                                                       \
    class Name##Error final : public Error {                                                     \
    public:                                                                                      \
        explicit Name##Error(std::string_view message = {}) : Error(ErrorKind::Name, message) {} \
    };
ENGINE_ERROR(InvalidOperation)
ENGINE_ERROR(KeyNotFound)
ENGINE_ERROR(IndexOutOfRange)
ENGINE_ERROR(InvalidCast)
ENGINE_ERROR(NullReference)
ENGINE_ERROR(Format)
ENGINE_ERROR(Overflow)
ENGINE_ERROR(DivideByZero)
ENGINE_ERROR(NotSupported)
ENGINE_ERROR(NotImplemented)
ENGINE_ERROR(Cancelled)
ENGINE_ERROR(Io)
#undef ENGINE_ERROR

class ArgumentError final : public Error {
public:
    explicit ArgumentError(std::string_view message, std::string_view parameter = {}) : Error(ErrorKind::Argument, message, parameter) {}
};

/// Takes the parameter's name first, since most have no other text.
class ArgumentNullError final : public Error {
public:
    explicit ArgumentNullError(std::string_view parameter, std::string_view message = {})
        : Error(ErrorKind::ArgumentNull, message, parameter) {}
};

class ArgumentOutOfRangeError final : public Error {
public:
    explicit ArgumentOutOfRangeError(std::string_view parameter, std::string_view message = {})
        : Error(ErrorKind::ArgumentOutOfRange, message, parameter) {}
};

class ObjectDisposedError final : public Error {
public:
    explicit ObjectDisposedError(std::string_view objectName, std::string_view message = {})
        : Error(ErrorKind::ObjectDisposed, message, objectName) {}
};

}  // namespace Engine
