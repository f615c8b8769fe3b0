/*
 * Builds the text of errors and records where they were created. The constructor stores only raw
 * return addresses; StackText turns them into names on request, so an error whose stack is not
 * read costs no symbol lookup.
 */
#include "engine/base/Error.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#include <cstdlib>

namespace Engine {

Error::Error(ErrorKind kind, std::string_view message, std::string_view subject) : kind(kind), message(message), subject(subject) {
    // Without a message the kind's name stands in: ArgumentNullError("receiver") reads "argument
    // null (receiver)".
    text = message.empty() ? ErrorKindName(kind) : message;
    // The member is a std::string; the parameter of the same name is a view, which can't be joined
    // to a literal with +.
    if (!subject.empty()) text += " (" + this->subject + ")";
    // Holds at most 24 frames; on a deeper stack the outermost calls are missing.
    frameCount = ::backtrace(frames.data(), static_cast<int>(frames.size()));
}
Error::~Error() = default;

std::string Demangle(const char* symbol) {
    // Null if the symbol isn't a mangled name, which is then returned as it is. Otherwise the
    // buffer comes from malloc and has to be freed here.
    char* name = abi::__cxa_demangle(symbol, nullptr, nullptr, nullptr);
    const std::string result = name ? name : symbol;
    std::free(name);
    return result;
}

std::string Error::StackText() const {
    std::string result;
    for (int i = 1; i < frameCount; ++i) {  // the first is the constructor above
        Dl_info info{};
        // Frames without a symbol name are left out, so there can be fewer lines than calls.
        if (!::dladdr(frames[static_cast<size_t>(i)], &info) || !info.dli_sname) continue;
        result += Demangle(info.dli_sname) + '\n';
    }
    return result;
}

std::string_view ErrorKindName(ErrorKind kind) {
    switch (kind) {
        case ErrorKind::General:
            return "error";
        case ErrorKind::InvalidOperation:
            return "invalid operation";
        case ErrorKind::Argument:
            return "argument";
        case ErrorKind::ArgumentNull:
            return "argument null";
        case ErrorKind::ArgumentOutOfRange:
            return "argument out of range";
        case ErrorKind::KeyNotFound:
            return "key not found";
        case ErrorKind::IndexOutOfRange:
            return "index out of range";
        case ErrorKind::InvalidCast:
            return "invalid cast";
        case ErrorKind::NullReference:
            return "null reference";
        case ErrorKind::Format:
            return "format";
        case ErrorKind::Overflow:
            return "overflow";
        case ErrorKind::DivideByZero:
            return "divide by zero";
        case ErrorKind::NotSupported:
            return "not supported";
        case ErrorKind::NotImplemented:
            return "not implemented";
        case ErrorKind::ObjectDisposed:
            return "object disposed";
        case ErrorKind::Cancelled:
            return "cancelled";
        case ErrorKind::Io:
            return "input or output";
    }
    // Reached only by a value outside the enum. With no default case above, compilers can warn
    // about a kind that was added but not handled.
    return "error";
}

}  // namespace Engine
