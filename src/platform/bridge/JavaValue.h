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
/// Some of the texts may be none.
using JavaStrings = std::vector<std::optional<std::string>>;

/// What passes between the game and the phone's plug-in.
using JavaValue = std::variant<std::nullptr_t, bool, int32_t, int64_t, float, std::string, JavaStrings, std::vector<int32_t>, JavaProxyPtr>;
using JavaValues = std::vector<JavaValue>;

/// A callback that the game gives to the plug-in, which calls it on a thread of its own.
class JavaProxy {
public:
    virtual ~JavaProxy() = default;
    /// Arguments that are not the callback's own are an argument error.
    virtual void OnCallback(const JavaValues& arguments) = 0;
};

}  // namespace Modules::General
