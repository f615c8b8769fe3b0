#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <variant>
#include <vector>

namespace Modules::General {

class JavaProxy;
using JavaProxyPtr = std::shared_ptr<JavaProxy>;
/// Individual strings may be null.
using JavaStrings = std::vector<std::optional<std::string>>;

/// Values that can be exchanged with the phone's plug-in.
using JavaValue = std::variant<std::nullptr_t, bool, int32_t, int64_t, float, std::string, JavaStrings, std::vector<int32_t>, JavaProxyPtr>;
using JavaValues = std::vector<JavaValue>;

/// A callback passed to the plug-in, which calls it on a thread of its own.
class JavaProxy {
public:
    virtual ~JavaProxy() = default;
    /// Throws an argument error if the arguments don't match.
    virtual void OnCallback(const JavaValues& arguments) = 0;
};

}  // namespace Modules::General
