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

/// Refers to a type. A function, so that its TypeInfo is only created when needed, and types can refer to
/// each other.
using TypeGetter = const TypeInfo& (*)();

/// How to read and write a value without knowing its type.
enum class TypeKind {
    Opaque,  // only its name is known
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
    Tree,  // Json, stored unchanged
};

/// A reflected member: a field, or a property with getter and setter.
struct Member {
    std::string_view name;
    TypeGetter type;
    bool isPublic = true;  // false for Hidden members: set by data, but not part of JSON messages

    void* (*field)(void* owner) = nullptr;                     // its address; null for properties
    void (*getter)(const void* owner, void* value) = nullptr;  // properties only
    void (*setter)(void* owner, const void* value) = nullptr;  // null if read-only

    bool CanBeSet() const { return field || setter; }
    /// Both copy the value.
    void Get(const void* owner, void* value) const;
    void Set(void* owner, const void* value) const;
};

/// A method callable by name, registered by REFLECT_METHODS. Static methods need no object.
struct Method {
    std::string_view name;
    bool isStatic;
    std::vector<TypeGetter> parameters;
    Any (*invoke)(void* object, const std::vector<Any>& arguments);

    /// Returns the method's result. Throws an argument error if the arguments don't match.
    Any Call(void* object, const std::vector<Any>& arguments) const;
    void Call(void* object) const;
};

// What can be done with a value of each TypeKind, given its address.

struct ListOps {
    TypeGetter element;
    size_t (*count)(const void* list);
    void* (*at)(void* list, size_t index);
    void (*resize)(void* list, size_t count);  // no-op for std::array
};

struct MapOps {
    TypeGetter key;
    TypeGetter value;
    size_t (*count)(const void* map);
    const void* (*keyAt)(const void* map, size_t index);
    void* (*valueAt)(void* map, size_t index);
    void* (*insert)(void* map, const void* key);  // returns the address of the value
    void (*clear)(void* map);
};

struct OptionalOps {
    TypeGetter element;
    void* (*get)(void* optional);  // null if empty
    void* (*emplace)(void* optional);
    void (*reset)(void* optional);
};

struct ReferenceOps {
    TypeGetter target;
    Object* (*get)(const void* reference);
    bool (*set)(void* reference, Object* object);  // false if the object has another class
};

struct OwnedOps {
    TypeGetter target;
    void* (*get)(const void* pointer);
    Object* (*object)(const void* pointer);  // null for classes that aren't Objects
    const TypeInfo& (*runTimeType)(const void* pointer);
    bool (*create)(void* pointer, const TypeInfo& type);  // false if the type doesn't fit
    void (*reset)(void* pointer);
};

/// Run-time type information: a type's name, members and operations. There is one per type, so its address
/// identifies the type.
class TypeInfo {
public:
    std::string name;           // "AdvertisingManager"
    std::string namespaceName;  // "Modules.Advertising"
    TypeKind kind = TypeKind::Opaque;
    size_t size = 0;
    bool isSigned = false;
    bool isAbstract = false;
    const EnumInfo* enumInfo = nullptr;

    // For display names of nested types, generic types and arrays. TypeOf leaves these empty.
    const TypeInfo* declaring = nullptr;  // the enclosing type
    std::vector<const TypeInfo*> arguments;
    const TypeInfo* arrayElement = nullptr;
    int arrayRank = 1;
    bool isGenericParameter = false;

    TypeGetter base = nullptr;
    std::vector<Member> ownMembers;
    std::vector<Method> methods;  // the inherited ones only if the class has no REFLECT_METHODS itself

    Object* (*create)() = nullptr;           // for Objects
    void* (*make)() = nullptr;               // for all other types
    void (*destroy)(void* value) = nullptr;  // destroys what make() returned
    void (*copy)(void* target, const void* source) = nullptr;
    void (*move)(void* target, void* source) = nullptr;
    void (*beforeWrite)(void* value) = nullptr;  // calls BeforeWrite() on records that have it
    void (*afterRead)(void* value) = nullptr;    // calls AfterRead() on records that have it
    void* (*fromObject)(Object*) = nullptr;      // for classes and interfaces: casts from Object, null if it isn't one
    void* (*toBase)(void*) = nullptr;

    /// Calls the static ReadShorthand(json, value) of types that have it; false if the JSON isn't in a
    /// short form.
    bool (*readShorthand)(const nlohmann::ordered_json& json, void* value) = nullptr;

    const ListOps* list = nullptr;
    const MapOps* map = nullptr;
    const OptionalOps* optional = nullptr;
    const ReferenceOps* reference = nullptr;
    const OwnedOps* owned = nullptr;

    // Components only: which frame steps the class overrides, and when it runs compared to other classes.
    unsigned steps = 0;
    int stepOrder = 0;

    /// "Modules.Advertising.AdvertisingManager"
    const std::string& FullName() const { return fullName; }
    bool IsA(const TypeInfo& other) const;
    bool IsPolymorphic() const { return fromObject != nullptr; }
    bool IsInstance(const Object& object) const { return fromObject && fromObject(const_cast<Object*>(&object)); }
    bool IsConstructible() const { return create || make; }

    /// Calls visit(member, owner) for every member, base classes first. `object` is the value as this type;
    /// `owner` is the same value as the class that declares the member.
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

    // Used by TypeInfo.inl.
    Member& AddMember(std::string_view name, TypeGetter type);
    static const TypeInfo& Build(std::string_view cppName, void (*describe)(TypeInfo&));

private:
    std::string fullName;
};

/// A non-owning pointer to a value whose type is only known at run time.
struct ValueRef {
    const TypeInfo* type = nullptr;
    void* data = nullptr;
};

/// Works for every type, but only reflected ones have members.
template <class T>
const TypeInfo& TypeOf();

/// The object's dynamic type, or its nearest base class that is reflected.
const TypeInfo& TypeOfObject(const Object& object);

/// The registry of types; only these can be created by name.
class Types {
public:
    /// Finds a type by qualified name (anything after the first comma is ignored) or by class name, if that is
    /// unique. Null if there is none.
    static const TypeInfo* Find(std::string_view fullName);
    static std::vector<const TypeInfo*> All();
};

/// A value of any type, together with its type. Copies share the value.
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

    /// The value if it is exactly a T, otherwise null.
    template <class T>
    T* As() const;

    /// A default-constructed value of the type.
    static Any Make(const TypeInfo& type);

private:
    const TypeInfo* type = nullptr;
    std::shared_ptr<void> data;
};

}  // namespace Engine

#include "engine/base/TypeInfo.inl"
