#pragma once
#include "framework/debug/Assertions.h"

/// The framework's assertions under the host's namespace; only the parameter order for numbers differs.
namespace Modules::Vessik::Assertions {

using ::Assertions::AssertionException;
using ::Assertions::ExceptionExtensions;

class Assert : public ::Assertions::Assert {
public:
    static void AreEquals(int actual, int expected, const std::string& message = {}) {
        ::Assertions::Assert::AreEquals(expected, actual, message);
    }
};

}  // namespace Modules::Vessik::Assertions
