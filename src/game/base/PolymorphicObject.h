#pragma once
#include <memory>

#include "engine/base/Reflect.h"

/// An object stored as JSON together with its class name, so that it is restored with the right type. Derived
/// classes add their fields with REFLECT.
class PolymorphicObject : public Engine::Object {
public:
    std::string AssemblyQualifiedName;

    std::string ToJson() const;

    /// Null if the text is empty or unreadable. The stored class must be derived from this one.
    template <class T>
    static std::shared_ptr<T> FromJson(std::string_view json) {
        const std::shared_ptr<PolymorphicObject> object = Read(json);
        auto result = std::dynamic_pointer_cast<T>(object);
        if (object && !result)
            throw Engine::InvalidCastError("A " + object->AssemblyQualifiedName + " is not a " + Engine::TypeOf<T>().FullName());
        return result;
    }

    void BeforeWrite() { AssemblyQualifiedName = Engine::TypeOfObject(*this).FullName(); }

private:
    static std::shared_ptr<PolymorphicObject> Read(std::string_view json);

    REFLECT(PolymorphicObject, Engine::Object, AssemblyQualifiedName)
};
