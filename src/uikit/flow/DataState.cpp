/*
 * Keeps typed values in a tree addressed by dotted paths and tells listeners about writes. Each
 * node uses up the first part of a path and hands on the rest, until a part without a dot names a
 * value in that node. Values and child nodes are stored apart, so "app" and "app.runs" can both
 * have a value.
 */
#include "uikit/flow/DataState.h"

#include <algorithm>

namespace Modules::UiKit::FlowKit {

using Engine::Any;

/// Splits a path into its first part and the rest, which may be empty.
static std::pair<std::string_view, std::string_view> SplitFirst(std::string_view path) {
    const size_t point = path.find('.');
    if (point == std::string_view::npos) return {path, {}};
    // Only the first dot splits: "a.b.c" gives "a" and "b.c".
    return {path.substr(0, point), path.substr(point + 1)};
}

void StateLeaf::Set(std::string_view valueName, const Any& value) {
    if (valueName.find('.') == std::string_view::npos) {
        values.insert_or_assign(std::string(valueName), value);
        return;
    }
    const auto [step, rest] = SplitFirst(valueName);
    auto& next = leaves[std::string(step)];
    if (!next) next = std::make_unique<StateLeaf>();
    next->Set(rest, value);
}

const Any* StateLeaf::Find(std::string_view valueName) const {
    if (valueName.find('.') == std::string_view::npos) {
        const auto found = values.find(valueName);
        return found != values.end() ? &found->second : nullptr;
    }
    const auto [step, rest] = SplitFirst(valueName);
    const auto next = leaves.find(step);
    return next != leaves.end() ? next->second->Find(rest) : nullptr;
}

const Any* StateLeaf::Find(std::string_view valueName, const Engine::TypeInfo& type) const {
    const Any* value = Find(valueName);
    // The types must be identical, as nothing is converted: asking for a float where an int is
    // stored throws.
    if (value && value->Type() != &type)
        throw Engine::InvalidCastError(std::string(valueName) + " has the type " + value->Type()->FullName() + ", not " + type.FullName());
    return value;
}

void StateLeaf::Remove(std::string_view valueName) {
    // Without a dot, step is the whole name, so next is the child node that shares the value's
    // name.
    const auto [step, rest] = SplitFirst(valueName);
    const auto next = leaves.find(step);
    if (valueName.find('.') != std::string_view::npos) {
        if (next != leaves.end()) next->second->Remove(rest);
        return;
    }
    const auto found = values.find(valueName);
    // A name without a value of its own is left alone even if there are values below it: with only
    // "app.runs" stored, removing "app" does nothing.
    if (found == values.end()) return;
    values.erase(found);
    if (next != leaves.end()) leaves.erase(next);
}

void DataState::Set(const std::string& valueName, const Any& value) {
    // Throws if the path holds another type, before anything has changed.
    const Any* current = Find(valueName, *value.Type());
    // Copied, because the write below replaces what current points to. On a first write, listeners
    // get the type's default as the old value.
    const Any oldValue = current ? *current : Any::Make(*value.Type());
    leaf.Set(valueName, value);
    // Only the exact path matches, so a write to "app.runs" doesn't reach a listener for "app".
    // Writing an equal value still notifies.
    for (const StateListener& each : std::vector<StateListener>(listeners))  // copied, since callbacks may add and remove listeners
        if (each.ListenValue == valueName) each.UpdateCallback(oldValue, value);
}

void DataState::AddListener(std::string valueName, StateListener::Callback callback) {
    listeners.push_back({currentGroup, std::move(valueName), std::move(callback)});
}

void DataState::Stop(const std::string& groupName) {
    std::erase_if(listeners, [&](const StateListener& each) { return each.GroupName == groupName; });
}

}  // namespace Modules::UiKit::FlowKit
