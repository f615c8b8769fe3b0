/*
 * Keeps a registry of the existing PluginClass objects and finds their methods by name.
 * Constructors and destructors add and remove entries; Call looks a method up, notes its name for
 * RecentCalls and then runs it on the caller's thread with no registry lock held. Lookups share
 * one lock, while the list of calls has its own.
 */
#include "platform/desktop/PluginClass.h"

#include <deque>
#include <shared_mutex>

#include "engine/base/Statics.h"
#include "platform/desktop/JavaMachine.h"

namespace Ostrakit {

using namespace Engine;

namespace {

constexpr size_t MaxCalls = 256;

struct Registry {
    std::shared_mutex mutex;
    std::vector<const PluginClass*> classes;  // the last one takes precedence

    std::mutex callsMutex;
    std::deque<std::string> calls;  // only names, since arguments may be secret
};
// Allocated and not deleted, so static PluginClass objects can register at start-up and unregister
// at exit, in whatever order their files are initialised.
Registry& TheRegistry() {
    static auto* registry = new Registry();
    return *registry;
}

// Leaves the classes registered, since static ones add themselves only once, in their constructor.
const Statics::Reset reset{[] {
    std::lock_guard lock(TheRegistry().callsMutex);
    TheRegistry().calls.clear();
}};

void RecordCall(const std::string& method) {
    Registry& registry = TheRegistry();
    std::lock_guard lock(registry.callsMutex);
    if (registry.calls.size() == MaxCalls) registry.calls.pop_front();
    registry.calls.push_back(method);
}

}  // namespace

PluginClass::PluginClass(const std::string& name, std::vector<Method> methods)
    : fullName(name.find('.') == std::string::npos ? "com.ostrakit." + name + "." + name : name), methods(std::move(methods)) {
    std::lock_guard lock(TheRegistry().mutex);
    TheRegistry().classes.push_back(this);
}

PluginClass::~PluginClass() {
    std::lock_guard lock(TheRegistry().mutex);
    std::erase(TheRegistry().classes, this);
}

void PluginClass::RequireClass(const std::string& fullName) {
    std::shared_lock lock(TheRegistry().mutex);
    for (const PluginClass* each : TheRegistry().classes)
        if (each->fullName == fullName) return;
    throw KeyNotFoundError("The phone has no class " + fullName);
}

JavaValue PluginClass::Call(const std::string& fullName, const std::string& method, const JavaValues& arguments) {
    if (!JavaMachine::IsCurrentThreadAttached()) throw InvalidOperationError("A thread must be attached to call " + method);
    const Method* found = nullptr;
    {
        std::shared_lock lock(TheRegistry().mutex);
        // Doesn't stop at the first match, so a later one replaces it: if A and then B register
        // under the same name, B's methods win, and those that B lacks still come from A.
        for (const PluginClass* each : TheRegistry().classes)
            for (const Method& candidate : each->methods)
                if (each->fullName == fullName && candidate.name == method) found = &candidate;
    }
    if (!found) throw KeyNotFoundError("The phone's class " + fullName + " has no method " + method);
    RecordCall(method);
    return found->call(arguments);
}

std::vector<std::string> PluginClass::RecentCalls() {
    std::lock_guard lock(TheRegistry().callsMutex);
    return {TheRegistry().calls.begin(), TheRegistry().calls.end()};
}

}  // namespace Ostrakit
