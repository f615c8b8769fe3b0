#include "engine/base/Object.h"

#include <deque>
#include <mutex>

namespace Engine {

namespace {
std::atomic<int> nextInstanceId{1};
}  // namespace

void Detail::ThrowNullReference() { throw NullReferenceError("The object is null or was destroyed"); }
void Detail::ThrowNoObjectBehind() { throw InvalidCastError("A reference needs an object behind its interface"); }

Object::Object() : instanceId(nextInstanceId.fetch_add(1, std::memory_order_relaxed)) {}

// Slots are reused but never freed, so that tokens can be checked at any time. A generation only repeats after
// 2^32 uses of the same slot.
struct LifeSlots {
    template <class Slot>
    struct Pool {
        std::mutex mutex;
        std::deque<Slot> slots;
        Slot* firstFree = nullptr;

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
    };

    template <class Slot>
    static Pool<Slot>& Of() {
        static auto* pool = new Pool<Slot>();  // outlives every static object
        return *pool;
    }
    /// The slot of an ended lifetime. No token has its generation.
    template <class Slot>
    static Slot* Ended() {
        static auto* slot = new Slot();
        return slot;
    }
};

LifeToken Lifetime::Token() const {
    using Slot = LifeToken::Slot;
    LifeToken token;
    Slot* current = slot.load(std::memory_order_acquire);
    if (!current) {
        Slot* fresh = LifeSlots::Of<Slot>().Allocate();
        if (slot.compare_exchange_strong(current, fresh)) current = fresh;
        else LifeSlots::Of<Slot>().Free(fresh);
    }
    token.slot = current;
    token.generation = current == LifeSlots::Ended<Slot>() ? 0 : current->generation.load();
    return token;
}

void Lifetime::End() {
    using Slot = LifeToken::Slot;
    Slot* ended = LifeSlots::Ended<Slot>();
    Slot* current = slot.exchange(ended);
    if (!current || current == ended) return;
    current->generation.fetch_add(1, std::memory_order_release);
    LifeSlots::Of<Slot>().Free(current);
}

bool Lifetime::HasEnded() const { return slot.load(std::memory_order_acquire) == LifeSlots::Ended<LifeToken::Slot>(); }

}  // namespace Engine
