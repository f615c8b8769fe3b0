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
/// key: all tokens taken while the object is alive compare equal.
class LifeToken {
public:
    LifeToken() = default;
    bool IsAlive() const { return slot && slot->generation.load(std::memory_order_acquire) == generation; }
    bool IsEmpty() const { return !slot; }
    bool operator==(const LifeToken&) const = default;
    size_t Hash() const { return std::hash<const void*>()(slot) ^ (static_cast<size_t>(generation) << 32); }

private:
    friend class Lifetime;
    friend class LifeSlots;
    struct Slot {
        std::atomic<uint32_t> generation{1};
        Slot* nextFree = nullptr;
    };
    Slot* slot = nullptr;
    uint32_t generation = 0;
};

/// A member of classes whose instances can be identified by a LifeToken. It ends when it is destroyed, or
/// with End().
class Lifetime {
public:
    Lifetime() = default;
    Lifetime(const Lifetime&) {}  // a copied object has a life of its own
    Lifetime& operator=(const Lifetime&) { return *this; }
    ~Lifetime() { End(); }

    LifeToken Token() const;
    void End();
    bool HasEnded() const;

private:
    mutable std::atomic<LifeToken::Slot*> slot{nullptr};  // null until the first token is taken
};

/// Base class of everything referred to by identity: scene objects, components, assets and services. Concrete
/// classes inherit it once; interfaces don't.
class Object {
public:
    Object();
    Object(const Object&) : Object() {}
    Object& operator=(const Object&) { return *this; }
    virtual ~Object() = default;

    /// Different for all objects of a run, including templates.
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

/// Casts a pointer to a class or interface; null if what it points to isn't an Object.
template <class T>
const Object* AsObject(const T* pointer) {
    if constexpr (std::is_base_of_v<Object, T>) return pointer;
    else return dynamic_cast<const Object*>(pointer);
}
template <class T>
Object* AsObject(T* pointer) {
    return const_cast<Object*>(AsObject(static_cast<const T*>(pointer)));
}

namespace Detail {
// Kept out of line, since nearly every function uses references.
[[noreturn]] void ThrowNullReference();
[[noreturn]] void ThrowNotAnObject();
}  // namespace Detail

/// A reference that doesn't own the object and becomes null when it is destroyed. T may be an interface.
template <class T>
class Ref {
public:
    using Target = T;

    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : pointer(target) {
        if (!target) return;
        const Object* object = AsObject(target);
        if (!object) Detail::ThrowNotAnObject();
        life = object->Life();
    }
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : pointer(other.Raw()), life(other.Life()) {}

    T* Get() const { return life.IsAlive() ? pointer : nullptr; }
    operator T*() const { return Get(); }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (T* target = Get()) return *target;
        Detail::ThrowNullReference();
    }

    // What it refers to, even if destroyed. Only for comparisons.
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
