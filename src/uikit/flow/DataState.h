#pragma once
#include <map>

#include "engine/base/Delegate.h"
#include "engine/base/TypeInfo.h"

namespace Modules::UiKit::FlowKit {

/// One step of a path. It may hold values and further steps of the same names.
class StateLeaf {
public:
    StateLeaf() = default;
    StateLeaf(const StateLeaf&) = delete;
    StateLeaf& operator=(const StateLeaf&) = delete;

    /// Makes the steps that are missing.
    void Set(std::string_view valueName, const Engine::Any& value);
    /// None when nothing lies there.
    const Engine::Any* Find(std::string_view valueName) const;
    /// The value and all below it. Where there is no value nothing is removed.
    void Remove(std::string_view valueName);

private:
    std::map<std::string, Engine::Any, std::less<>> values;
    std::map<std::string, std::unique_ptr<StateLeaf>, std::less<>> leaves;
};

/// Whoever wants to hear of one path.
struct StateListener {
    using Callback = Engine::Delegate<void(const Engine::Any& oldValue, const Engine::Any& newValue)>;
    std::string GroupName;
    std::string ListenValue;
    Callback UpdateCallback;
};

/// Values by dotted paths, like "app.runs", in memory. Each path holds one kind; asking it for another is an invalid-cast
/// error.
class DataState {
public:
    void Set(const std::string& valueName, const Engine::Any& value);
    /// None when nothing lies there.
    const Engine::Any* Find(const std::string& valueName, const Engine::TypeInfo& kind) const;
    void Remove(const std::string& valueName) { leaf.Remove(valueName); }

    /// Listeners that are added from now on belong to this group, and end with it.
    void Listen(std::string groupName) { currentGroup = std::move(groupName); }
    void AddListener(std::string valueName, StateListener::Callback callback);
    void Stop(const std::string& groupName);

private:
    std::vector<StateListener> listeners;
    StateLeaf leaf;
    std::string currentGroup = "default";
};

}  // namespace Modules::UiKit::FlowKit
