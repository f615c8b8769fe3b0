#pragma once
#include <memory>

#include "engine/base/Reflect.h"

/// An object that is kept as JSON and comes back as what it was: its text begins with the name of its class.
/// Derived classes add their fields with REFLECT.
class PolymorphicObject : public Engine::Object {
public:
    std::string AssemblyQualifiedName;

    std::string ToJson() const;

    /// None when the text is empty or unreadable. The class must be one of those derived from this one.
    template <class T>
    static std::shared_ptr<T> FromJson(std::string_view json) {
        const std::shared_ptr<PolymorphicObject> object = Read(json);
        auto result = std::dynamic_pointer_cast<T>(object);
        if (object && !result)
            throw Engine::InvalidCastError("A " + object->AssemblyQualifiedName + " is no " + Engine::TypeOf<T>().FullName());
        return result;
    }

    void BeforeWrite() { AssemblyQualifiedName = Engine::TypeOfObject(*this).FullName(); }

private:
    static std::shared_ptr<PolymorphicObject> Read(std::string_view json);

    REFLECT(PolymorphicObject, Engine::Object, AssemblyQualifiedName)
};
