#pragma once
#include <array>
#include <cstdint>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/base/Enum.h"
#include "engine/base/Object.h"
#include "engine/base/OrderedMap.h"

namespace Engine {

class Any;
class TypeInfo;
/// How a value of a type is read and written without knowing the type.
enum class TypeKind {
    Opaque,  // has a name, nothing more
    Bool,
    Integer,
    Real,
    Text,  // std::string
    Enum,
    Record,     // has members
    List,       // std::vector, std::array
    Map,        // OrderedMap
    Optional,   // std::optional
    Reference,  // Ref
    Owned,      // std::shared_ptr to a reflected class, created by name
    Any,
    Tree,  // a JSON tree, as it is
};

/// One reflected member: a field, or a property with getter and setter.
struct Member {
    std::string_view name;
    const TypeInfo& (*type)();
    bool isPublic = true;  // members marked Hidden stand in data, but are not seen by JSON messages

    void* (*field)(void* owner) = nullptr;                     // where it lies; none for properties
    void (*getter)(const void* owner, void* value) = nullptr;  // properties only
    void (*setter)(void* owner, const void* value) = nullptr;  // none when it can only be read

    bool CanBeSet() const { return field || setter; }
    /// Both copy the value.
    void Get(const void* owner, void* value) const;
    void Set(void* owner, const void* value) const;
};

/// A method that data may call by name, registered by REFLECT_METHODS. A static one needs no object.
struct Method {
    std::string_view name;
    bool isStatic;
    std::vector<const TypeInfo& (*)()> parameters;
    Any (*invoke)(void* object, const std::vector<Any>& arguments);

    /// Gives what the method returns. Other arguments than it takes are an argument error.
    Any Call(void* object, const std::vector<Any>& arguments) const;
    void Call(void* object) const;
};

struct ListOps {
    const TypeInfo& (*element)();
    size_t (*count)(const void* list);
    void* (*at)(void* list, size_t index);
    void (*resize)(void* list, size_t count);
};

struct MapOps {
    const TypeInfo& (*key)();
    const TypeInfo& (*value)();
    size_t (*count)(const void* map);
    const void* (*keyAt)(const void* map, size_t index);
    void* (*valueAt)(void* map, size_t index);
    void* (*insert)(void* map, const void* key);  // gives the value's place
    void (*clear)(void* map);
};

struct OptionalOps {
    const TypeInfo& (*element)();
    void* (*get)(void* optional);  // none when empty
    void* (*emplace)(void* optional);
    void (*reset)(void* optional);
};

/// For Ref and for shared pointers to objects.
struct ReferenceOps {
    const TypeInfo& (*target)();
    Object* (*get)(const void* reference);
    bool (*set)(void* reference, Object* object);  // false when the object is of another class
};

struct OwnedOps {
    const TypeInfo& (*target)();
    void* (*get)(const void* pointer);
    Object* (*object)(const void* pointer);  // none for classes that are no objects
    const TypeInfo& (*runTimeType)(const void* pointer);
    bool (*create)(void* pointer, const TypeInfo& type);  // false when the class does not fit
    void (*reset)(void* pointer);
};

/// What is known about a type at run time: its name, its members and how to handle its values.
/// There is one record for each type; its address is the type's identity.
class TypeInfo {
public:
    std::string name;   // "AdvertisingManager"
    std::string space;  // "Modules.Advertising"
    TypeKind kind = TypeKind::Opaque;
    size_t size = 0;
    bool isSigned = false;
    bool isAbstract = false;
    const EnumInfo* enumInfo = nullptr;

    // For the names of generic and nested types.
    const TypeInfo* declaring = nullptr;
    std::vector<const TypeInfo*> arguments;
    const TypeInfo* arrayElement = nullptr;
    int arrayRank = 1;
    bool isGenericParameter = false;

    const TypeInfo& (*base)() = nullptr;
    std::vector<Member> ownMembers;
    std::vector<Method> methods;  // those of the bases too

    Object* (*create)() = nullptr;           // objects
    void* (*make)() = nullptr;               // all other values
    void (*destroy)(void* value) = nullptr;  // what was made
    void (*copy)(void* target, const void* source) = nullptr;
    void (*move)(void* target, void* source) = nullptr;
    void (*beforeWrite)(void* value) = nullptr;  // records with BeforeWrite() bring their members up to date
    void (*afterRead)(void* value) = nullptr;    // records with AfterRead() make of them what they need
    void* (*fromObject)(Object*) = nullptr;      // classes and interfaces: the object's address as one, if it is one
    void* (*toBase)(void*) = nullptr;

    /// A form of its own in data, from a static ReadShort(json, value); false when the text is not in that form.
    bool (*readShort)(const nlohmann::ordered_json& json, void* value) = nullptr;

    const ListOps* list = nullptr;
    const MapOps* map = nullptr;
    const OptionalOps* optional = nullptr;
    const ReferenceOps* reference = nullptr;
    const OwnedOps* owned = nullptr;

    // Components only: which frame steps the class takes part in, and when.
    unsigned steps = 0;
    int stepOrder = 0;

    /// "Modules.Advertising.AdvertisingManager"
    const std::string& FullName() const { return fullName; }
    bool IsA(const TypeInfo& other) const;
    bool IsPolymorphic() const { return fromObject != nullptr; }
    bool IsInstance(const Object& object) const { return fromObject && fromObject(const_cast<Object*>(&object)); }
    bool CanBeMade() const { return create || make; }

    /// Calls visit(member, owner) for every member, those of the bases first. `object` is the value
    /// as this type; `owner` is the same value as the class that declares the member.
    template <class F>
    void ForEachMember(void* object, F&& visit) const {
        if (base) base().ForEachMember(toBase && object ? toBase(object) : object, visit);
        for (const Member& member : ownMembers) visit(member, object);
    }

    struct Found {
        const Member* member = nullptr;
        void* owner = nullptr;
        explicit operator bool() const { return member != nullptr; }
    };
    Found FindMember(void* object, std::string_view name, bool ignoreCase = false) const;
    const Method* FindMethod(std::string_view name) const;

    /// For those who fill a record.
    Member& AddMember(std::string_view name, const TypeInfo& (*type)());
    static const TypeInfo& Build(std::string_view cppName, void (*describe)(TypeInfo&));

private:
    std::string fullName;
};

/// A value of a type known only at run time: somebody else's memory.
struct ValueRef {
    const TypeInfo* type = nullptr;
    void* data = nullptr;
};

/// The record of a type. Works for every type; members are known for reflected ones.
template <class T>
const TypeInfo& TypeOf();

/// The record of an object's own class, as far as it is reflected.
const TypeInfo& TypeOfObject(const Object& object);

/// The registered types: classes can be made from text only when they stand here.
class Types {
public:
    /// By qualified name, which is cut at its first comma; a bare class name will do when only one class
    /// has it. None when there is no such type.
    static const TypeInfo* Find(std::string_view fullName);
    static std::vector<const TypeInfo*> All();
};

/// One value of any type, kept with its type. Copies share the value.
class Any {
public:
    Any() = default;
    template <class T>
    requires(!std::is_same_v<std::remove_cvref_t<T>, Any>) Any(T&& value);
    Any(const char* text);

    bool IsEmpty() const { return !type; }
    const TypeInfo* Type() const { return type; }
    void* Data() const { return data.get(); }
    std::shared_ptr<void> Share() const { return data; }

    /// The value when it is exactly a T, else none.
    template <class T>
    T* As() const;

    /// A default value of the type.
    static Any Make(const TypeInfo& type);

private:
    const TypeInfo* type = nullptr;
    std::shared_ptr<void> data;
};

}  // namespace Engine

#include "engine/base/TypeInfo.inl"
