#pragma once
#include <algorithm>

#include "engine/base/Delegate.h"
#include "engine/base/OrderedMap.h"

namespace Modules::General {

/// Callbacks by key, each called once.
template <class T>
class CallbackCache {
public:
    using Callback = Engine::Delegate<void(T)>;

    void AddCallback(const std::string& key, const Callback& callback) {
        std::vector<Callback>& list = callbacks[key];
        if (std::find(list.begin(), list.end(), callback) == list.end()) list.push_back(callback);
    }
    /// Calls and removes the key's callbacks. False if there are none.
    bool Call(const std::string& key, T arg) {
        if (!DoesCallersExist(key)) return false;
        const std::vector<Callback> list = std::move(callbacks[key]);
        RemoveAll(key);  // before the calls, which may add callbacks for the next one
        for (const Callback& callback : list) callback(arg);
        return true;
    }
    bool DoesCallersExist(const std::string& key) const { return callbacks.Contains(key); }
    void RemoveAll(const std::string& key) { callbacks.Remove(key); }

private:
    Engine::OrderedMap<std::string, std::vector<Callback>> callbacks;
};

}  // namespace Modules::General
