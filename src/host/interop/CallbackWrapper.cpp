#include "host/interop/CallbackWrapper.h"

#include <mutex>
#include <unordered_map>

namespace Modules::Vessik::InteropServices::PInvoke {

namespace {

/// Contexts are numbers that are never reused, so that a late call can't reach another wrapper.
struct Handles {
    std::mutex mutex;
    std::unordered_map<intptr_t, std::shared_ptr<CallbackWrapper>> wrappers;
    intptr_t lastHandle = 0;
};

Handles& TheHandles() {
    static auto* handles = new Handles();
    return *handles;
}

}  // namespace

intptr_t CallbackWrapper::ToIntPtr() {
    std::lock_guard lock(TheHandles().mutex);
    if (handle == 0) TheHandles().wrappers[handle = ++TheHandles().lastHandle] = shared_from_this();
    return handle;
}

std::shared_ptr<CallbackWrapper> CallbackWrapper::Find(intptr_t ptr, bool (*isExpected)(CallbackWrapper*)) {
    std::lock_guard lock(TheHandles().mutex);
    const auto found = TheHandles().wrappers.find(ptr);
    if (found == TheHandles().wrappers.end()) return nullptr;
    std::shared_ptr<CallbackWrapper> wrapper = found->second;
    if (wrapper->IsTransient() || !isExpected(wrapper.get())) {
        wrapper->handle = 0;
        TheHandles().wrappers.erase(found);
    }
    return wrapper;
}

void CallbackWrapper::Dispose() {
    std::shared_ptr<CallbackWrapper> removed;  // destroyed after the lock is released, since its destructor may run other code
    std::lock_guard lock(TheHandles().mutex);
    const auto found = TheHandles().wrappers.find(std::exchange(handle, 0));
    if (found == TheHandles().wrappers.end()) return;
    removed = std::move(found->second);
    TheHandles().wrappers.erase(found);
}

}  // namespace Modules::Vessik::InteropServices::PInvoke
