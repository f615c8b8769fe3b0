/*
 * Null checks that also cover engine objects which were destroyed while something still points to
 * them.
 */
#pragma once
#include "engine/base/Object.h"

namespace Modules::General {

class ObjectExtension {
public:
    /// True for null and for destroyed engine objects.
    template <class T>
    static bool IsNull(const Engine::Ref<T>& obj) {
        return !obj.Get();
    }
    template <class T>
    static bool IsNull(const T* obj) {
        if constexpr (std::is_polymorphic_v<T>) {
            const Engine::Object* object = obj ? Engine::AsObject(obj) : nullptr;
            // Objects for which AsObject gives null have no life to check, so only the pointer
            // counts.
            return !obj || (object && !object->IsAlive());
        } else {
            return !obj;
        }
    }
    // Needed for a literal nullptr, from which T can't be deduced.
    static bool IsNull(std::nullptr_t) { return true; }
};

}  // namespace Modules::General
