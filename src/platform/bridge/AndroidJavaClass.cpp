/*
 * Forwards static Java calls to PluginClass, which looks up the class and method by name.
 */
#include "platform/bridge/AndroidJavaClass.h"

#include "platform/desktop/PluginClass.h"

namespace Modules::General {

using Ostrakit::PluginClass;

// Checks the member, because the parameter of the same name has already been moved from. An
// unknown class thus fails here and not at the first call.
AndroidJavaClass::AndroidJavaClass(std::string name) : name(std::move(name)) { PluginClass::RequireClass(this->name); }

JavaValue AndroidJavaClass::CallStatic(const std::string& methodName, const JavaValues& arguments) const {
    return PluginClass::Call(name, methodName, arguments);
}

}  // namespace Modules::General
