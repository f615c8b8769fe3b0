#include "engine/base/Object.h"

#include <deque>
#include <mutex>

namespace Engine {

namespace {
std::atomic<int> nextInstanceId{1};
}  // namespace

void Detail::ThrowNullReference() { throw NullReferenceError("The object is null or was destroyed"); }
void Detail::ThrowNotAnObject() { throw InvalidCastError("Only classes derived from Object can be referenced"); }

Object::Object() : instanceId(nextInstanceId.fetch_add(1, std::memory_order_relaxed)) {}

/// All slots that tokens refer to. They are reused but never freed, so that a token can be checked at any time.
/// Each use has a new generation, which only repeats after 2^32 uses.
class LifeSlots {
public:
    using Slot = LifeToken::Slot;

    static LifeSlots& Get() {
        static auto* slots = new LifeSlots();  // never deleted, so that it outlives every static object
        return *slots;
    }
    Slot* Allocate() {
        std::lock_guard lock(mutex);
        if (!firstFree) return &slots.emplace_back();
        Slot* slot = firstFree;
        firstFree = slot->nextFree;
        return slot;
    }
    void Free(Slot* slot) {
        std::lock_guard lock(mutex);
        slot->nextFree = firstFree;
        firstFree = slot;
    }

    Slot ended;  // marks lifetimes that have ended; no token has its generation

private:
    std::mutex mutex;
    std::deque<Slot> slots;
    Slot* firstFree = nullptr;
};

LifeToken Lifetime::Token() const {
    LifeSlots& slots = LifeSlots::Get();
    LifeToken token;
    token.slot = slot.load(std::memory_order_acquire);
    if (!token.slot) {
        LifeToken::Slot* added = slots.Allocate();
        // Another thread may have added one in the meantime, which is then in token.slot.
        if (slot.compare_exchange_strong(token.slot, added)) token.slot = added;
        else slots.Free(added);
    }
    token.generation = token.slot == &slots.ended ? 0 : token.slot->generation.load();
    return token;
}

void Lifetime::End() {
    LifeSlots& slots = LifeSlots::Get();
    LifeToken::Slot* current = slot.exchange(&slots.ended);
    if (!current || current == &slots.ended) return;
    current->generation.fetch_add(1, std::memory_order_release);
    slots.Free(current);
}

bool Lifetime::HasEnded() const { return slot.load(std::memory_order_acquire) == &LifeSlots::Get().ended; }

}  // namespace Engine
