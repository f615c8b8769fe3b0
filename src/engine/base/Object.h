#pragma once
#include <atomic>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <type_traits>

#include "engine/base/Error.h"

namespace Engine {

class Lifetime;

/// Identifies an object and knows whether it is still alive, even after its memory is freed. Also works as a
/// key: tokens of the same object always compare equal.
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

/// The lifetime behind LifeTokens; a member of objects that others refer to weakly.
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

/// Base class of everything referred to by identity: scene objects, components, assets and services. Concrete
/// classes inherit it once; interfaces don't.
class Object {
public:
    Object();
    Object(const Object&) : Object() {}
    Object& operator=(const Object&) { return *this; }
    virtual ~Object() = default;

    /// Unique within a run, templates included.
    int InstanceId() const { return instanceId; }
    LifeToken Life() const { return life.Token(); }
    bool IsAlive() const { return !life.HasEnded(); }

protected:
    /// From now on all references to it read as null, though its memory may remain for a while.
    void EndLife() { life.End(); }

private:
    int instanceId;
    Lifetime life;
};

/// An object's identity as a key, still valid after the object is destroyed.
inline LifeToken IdentityOf(const Object* object) { return object ? object->Life() : LifeToken(); }

/// Gets the Object behind an interface pointer.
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
// Kept out of line, since nearly every function uses references.
[[noreturn]] void ThrowNullReference();
[[noreturn]] void ThrowNoObjectBehind();
}  // namespace Detail

/// A weak reference, null once the object is
/// destroyed. T may be an interface.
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

    /// The object it was made from, alive or not: only for comparing identities.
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
