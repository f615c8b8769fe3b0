#pragma once
#include "engine/ui/Pointer.h"

namespace Engine {

/// Pointer event handlers that can be added and removed at run time. Events without a handler are passed to the
/// parent objects, as if this component didn't exist.
class EventTrigger : public CanvasElement {
public:
    struct Entry {
        PointerEventKind kind;
        Delegate<void(const PointerEvent&)> callback;
        bool operator==(const Entry&) const = default;
    };

    void Add(PointerEventKind kind, Delegate<void(const PointerEvent&)> callback) { entries.push_back({kind, std::move(callback)}); }
    template <class T, class Method>
    void Add(PointerEventKind kind, T* receiver, Method method) {
        Add(kind, Delegate<void(const PointerEvent&)>(receiver, method));
    }
    void Add(const Entry& entry) { entries.push_back(entry); }
    void Remove(const Entry& entry);
    void Clear() { entries.clear(); }
    size_t Count() const { return entries.size(); }

    bool Handles(PointerEventKind kind) const;
    void Call(const PointerEvent& event);

private:
    std::vector<Entry> entries;

    REFLECT(EventTrigger, CanvasElement)
};

}  // namespace Engine
