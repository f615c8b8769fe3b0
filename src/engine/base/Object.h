#pragma once
#include <atomic>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <type_traits>

#include "engine/base/Error.h"

namespace Engine {

class Lifetime;

/// Remembers one thing by identity and knows whether it still lives, long after its memory went.
/// Serves as a key as well: two tokens of one thing are equal for ever.
class LifeToken {
public:
    LifeToken() = default;
    bool IsAlive() const { return slot && slot->generation.load(std::memory_order_acquire) == generation; }
    bool IsEmpty() const { return !slot; }
    bool operator==(const LifeToken&) const = default;
    size_t Hash() const { return std::hash<const void*>()(slot) ^ (static_cast<size_t>(generation) << 32); }

private:
    friend class Lifetime;
    struct Slot {
        std::atomic<uint32_t> generation{1};
        Slot* nextFree = nullptr;
    };
    Slot* slot = nullptr;
    uint32_t generation = 0;
};

/// The life of one thing: a member of whatever others refer to by token.
class Lifetime {
public:
    Lifetime() = default;
    Lifetime(const Lifetime&) {}
    Lifetime& operator=(const Lifetime&) { return *this; }
    ~Lifetime() { End(); }

    LifeToken Token() const;
    void End();
    bool HasEnded() const;

private:
    mutable std::atomic<LifeToken::Slot*> slot{nullptr};
};

/// The root of everything that is referred to by identity: scene objects, components, assets and
/// services. Concrete classes inherit it once; interfaces do not.
class Object {
public:
    Object();
    Object(const Object&) : Object() {}
    Object& operator=(const Object&) { return *this; }
    virtual ~Object() = default;

    /// Unique for the run, templates included.
    int InstanceId() const { return instanceId; }
    LifeToken Life() const { return life.Token(); }
    bool IsAlive() const { return !life.HasEnded(); }

protected:
    /// From here on every reference reads as none, though the memory may stay for a while.
    void EndLife() { life.End(); }

private:
    int instanceId;
    Lifetime life;
};

/// Identity of any object as a key; stays equal to itself after the object has gone.
inline LifeToken IdentityOf(const Object* object) { return object ? object->Life() : LifeToken(); }

/// The object behind an interface pointer.
template <class T>
const Object* AsObject(const T* thing) {
    if constexpr (std::is_base_of_v<Object, T>) return thing;
    else return dynamic_cast<const Object*>(thing);
}
template <class T>
Object* AsObject(T* thing) {
    return const_cast<Object*>(AsObject(static_cast<const T*>(thing)));
}

namespace Detail {
// Apart from the class, since nearly every function has references.
[[noreturn]] void ThrowNullReference();
[[noreturn]] void ThrowNoObjectBehind();
}  // namespace Detail

/// A reference that outlives the call it was made in. Reads as none once the thing has gone.
/// T may be an interface.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* thing) : pointer(thing) {
        if (thing) {
            const Object* object = AsObject(thing);
            if (!object) Detail::ThrowNoObjectBehind();
            life = object->Life();
        }
    }
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : pointer(other.Raw()), life(other.Life()) {}

    T* Get() const { return life.IsAlive() ? pointer : nullptr; }
    operator T*() const { return Get(); }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (T* thing = Get()) return *thing;
        Detail::ThrowNullReference();
    }

    /// The thing it was made from, alive or not: for identity only.
    const LifeToken& Life() const { return life; }
    T* Raw() const { return pointer; }

private:
    T* pointer = nullptr;
    LifeToken life;
};

template <class T>
Ref(T*) -> Ref<T>;

}  // namespace Engine

template <>
struct std::hash<Engine::LifeToken> {
    size_t operator()(const Engine::LifeToken& token) const { return token.Hash(); }
};
