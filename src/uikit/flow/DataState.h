#pragma once
#include <map>

#include "engine/base/Delegate.h"
#include "engine/base/TypeInfo.h"

namespace Modules::UiKit::FlowKit {

/// A node of the tree of values: its own values and child nodes, each by name.
class StateLeaf {
public:
    StateLeaf() = default;
    StateLeaf(const StateLeaf&) = delete;
    StateLeaf& operator=(const StateLeaf&) = delete;

    /// Creates missing nodes.
    void Set(std::string_view valueName, const Engine::Any& value);
    /// Null if there is no value. Throws if it has another type.
    const Engine::Any* Find(std::string_view valueName, const Engine::TypeInfo& type) const;
    template <class T>
    std::optional<T> TryGet(std::string_view valueName) const {
        const Engine::Any* value = Find(valueName, Engine::TypeOf<T>());
        return value ? std::optional<T>(*value->As<T>()) : std::nullopt;
    }
    /// The type's default if there is no value.
    template <class T>
    T Get(std::string_view valueName) const {
        return TryGet<T>(valueName).value_or(T());
    }
    /// Removes a value and everything below it; no-op if there is no such value.
    void Remove(std::string_view valueName);

private:
    const Engine::Any* Find(std::string_view valueName) const;

    std::map<std::string, Engine::Any, std::less<>> values;
    std::map<std::string, std::unique_ptr<StateLeaf>, std::less<>> leaves;
};

/// A listener for one path.
struct StateListener {
    using Callback = Engine::Delegate<void(const Engine::Any& oldValue, const Engine::Any& newValue)>;
    std::string GroupName;
    std::string ListenValue;
    Callback UpdateCallback;
};

/// In-memory values by dotted path, like "app.runs". Each path has a fixed type; accessing it as another one
/// throws an invalid-cast error.
class DataState {
public:
    void Set(const std::string& valueName, const Engine::Any& value);
    /// Null if there is no value.
    const Engine::Any* Find(const std::string& valueName, const Engine::TypeInfo& type) const { return leaf.Find(valueName, type); }
    template <class T>
    std::optional<T> TryGet(const std::string& valueName) const {
        return leaf.TryGet<T>(valueName);
    }
    /// The type's default if there is no value.
    template <class T>
    T Get(const std::string& valueName) const {
        return leaf.Get<T>(valueName);
    }
    void Remove(const std::string& valueName) { leaf.Remove(valueName); }

    /// Listeners added from now on belong to this group, and can be removed together.
    void Listen(std::string groupName) { currentGroup = std::move(groupName); }
    void AddListener(std::string valueName, StateListener::Callback callback);
    void Stop(const std::string& groupName);

private:
    std::vector<StateListener> listeners;
    StateLeaf leaf;
    std::string currentGroup = "default";
};

}  // namespace Modules::UiKit::FlowKit
