// How TypeInfo is created. Callers only need TypeInfo.h, and ExternalRecord for types of other libraries.
//
// The first TypeOf<T>() creates the TypeInfo (BuildType) and fills it in from what the compiler knows about
// T (Describe). That is slow to compile, so for a class with REFLECT only one file does it: the .cpp file
// next to its header. When the program starts, TypeRegistration stores the class's BuildType in
// T::ReflectedType, where TypeOf finds it from every other file. For headers without a .cpp file the build
// generates one, in generated/.
#pragma once

namespace Engine {

template <class T>
class TypeBuilder;

/// Specialise this to list the members of a type that can't contain REFLECT, as Math.h does for vectors.
template <class T>
struct ExternalRecord;

namespace Detail {

/// The C++ name, cut out of the compiler's name for this function: "... [with T = Engine::Color; ...]".
template <class T>
constexpr std::string_view RawTypeName() {
    constexpr std::string_view text = __PRETTY_FUNCTION__;
    constexpr size_t begin = text.find("T = ") + 4;
    constexpr size_t end = text.find(';', begin);
    return text.substr(begin, (end == std::string_view::npos ? text.size() - 1 : end) - begin);
}

/// Has a REFLECT of its own, not just an inherited one.
template <class T>
concept SelfReflected = requires {
    typename T::ReflectedSelf;
}
&&std::is_same_v<typename T::ReflectedSelf, T>;
/// The class itself, or its nearest base class with a REFLECT. Templates like SingletonSceneBehaviour have none.
template <class T>
struct NearestReflected {
    using Type = T;
};
template <class T>
requires requires { typename T::ReflectedSelf; }
struct NearestReflected<T> {
    using Type = typename T::ReflectedSelf;
};
template <class T>
concept ExternallyReflected = requires(TypeBuilder<T>& builder) {
    ExternalRecord<T>::Describe(builder);
};
template <class T>
concept DescribedEnum = std::is_enum_v<T> && requires {
    DescribeEnum(EnumTag<T>());
};

/// True for IsInstanceOf<std::vector<int>, std::vector>.
template <class T, template <class...> class Template>
inline constexpr bool IsInstanceOf = false;
template <template <class...> class Template, class... A>
inline constexpr bool IsInstanceOf<Template<A...>, Template> = true;

template <class T>
inline constexpr bool IsArray = false;
template <class T, size_t N>
inline constexpr bool IsArray<std::array<T, N>> = true;

template <class T>
inline constexpr bool IsFromTemplate = false;
template <template <class...> class Template, class... A>
inline constexpr bool IsFromTemplate<Template<A...>> = true;

// The operations of TypeInfo.h. L, M and O are the type of the list, map or optional; T is what a pointer
// refers to.

template <class L>
inline constexpr ListOps listOps{
    .element = &TypeOf<typename L::value_type>,
    .count = [](const void* list) { return static_cast<const L*>(list)->size(); },
    .at = [](void* list, size_t index) -> void* { return &(*static_cast<L*>(list))[index]; },
    .resize = [](void* list, size_t count) -> void {
        if constexpr (!IsArray<L>) static_cast<L*>(list)->resize(count);
    },
};

template <class M>
inline constexpr MapOps mapOps{
    .key = &TypeOf<typename M::key_type>,
    .value = &TypeOf<typename M::mapped_type>,
    .count = [](const void* map) { return static_cast<const M*>(map)->size(); },
    .keyAt = [](const void* map, size_t index) -> const void* {
        return &(static_cast<const M*>(map)->begin() + static_cast<std::ptrdiff_t>(index))->first;
    },
    .valueAt = [](void* map, size_t index) -> void* {
        return &(static_cast<M*>(map)->begin() + static_cast<std::ptrdiff_t>(index))->second;
    },
    .insert = [](void* map, const void* key) -> void* { return &(*static_cast<M*>(map))[*static_cast<const typename M::key_type*>(key)]; },
    .clear = [](void* map) { static_cast<M*>(map)->clear(); },
};

template <class O>
inline constexpr OptionalOps optionalOps{
    .element = &TypeOf<typename O::value_type>,
    .get = [](void* optional) -> void* {
        auto& value = *static_cast<O*>(optional);
        return value ? &*value : nullptr;
    },
    .emplace = [](void* optional) -> void* { return &static_cast<O*>(optional)->emplace(); },
    .reset = [](void* optional) { static_cast<O*>(optional)->reset(); },
};

template <class T>
inline constexpr ReferenceOps referenceOps{
    .target = &TypeOf<T>,
    .get = [](const void* reference) -> Object* {
        T* target = static_cast<const Ref<T>*>(reference)->Get();
        return target ? AsObject(target) : nullptr;
    },
    .set = [](void* reference, Object* object) -> bool {
        T* target = dynamic_cast<T*>(object);
        if (object && !target) return false;
        *static_cast<Ref<T>*>(reference) = target;
        return true;
    },
};

template <class T>
inline constexpr OwnedOps ownedOps{
    .target = &TypeOf<T>,
    .get = [](const void* pointer) -> void* { return static_cast<const std::shared_ptr<T>*>(pointer)->get(); },
    .object = [](const void* pointer) -> Object* {
        if constexpr (std::is_polymorphic_v<T>) return AsObject<T>(static_cast<const std::shared_ptr<T>*>(pointer)->get());
        else return nullptr;
    },
    .runTimeType = [](const void* pointer) -> const TypeInfo& {
        if constexpr (std::is_polymorphic_v<T>)
            if (const Object* object = AsObject<T>(static_cast<const std::shared_ptr<T>*>(pointer)->get())) return TypeOfObject(*object);
        return TypeOf<T>();
    },
    .create = [](void* pointer, const TypeInfo& type) -> bool {
        auto& target = *static_cast<std::shared_ptr<T>*>(pointer);
        if constexpr (std::is_polymorphic_v<T>) {  // T may be a base class or an interface of the type
            if (!type.create) return false;
            const std::shared_ptr<Object> object(type.create());
            T* created = dynamic_cast<T*>(object.get());
            if (created) target = std::shared_ptr<T>(object, created);
            return created != nullptr;
        } else if constexpr (std::is_default_constructible_v<T>) {
            if (&type != &TypeOf<T>()) return false;
            target = std::make_shared<T>();
            return true;
        } else {
            return false;
        }
    },
    .reset = [](void* pointer) { static_cast<std::shared_ptr<T>*>(pointer)->reset(); },
};

template <class T>
constexpr TypeKind KindOf() {
    if constexpr (std::is_same_v<T, bool>) return TypeKind::Bool;
    else if constexpr (std::is_integral_v<T>) return TypeKind::Integer;
    else if constexpr (std::is_floating_point_v<T>) return TypeKind::Real;
    else if constexpr (std::is_same_v<T, std::string>) return TypeKind::Text;
    else if constexpr (std::is_enum_v<T>) return TypeKind::Enum;
    else if constexpr (IsInstanceOf<T, std::vector> || IsArray<T>) return TypeKind::List;
    else if constexpr (IsInstanceOf<T, OrderedMap>) return TypeKind::Map;
    else if constexpr (IsInstanceOf<T, std::optional>) return TypeKind::Optional;
    else if constexpr (IsInstanceOf<T, Ref>) return TypeKind::Reference;
    else if constexpr (IsInstanceOf<T, std::shared_ptr>) return TypeKind::Owned;
    else if constexpr (std::is_same_v<T, Any>) return TypeKind::Any;
    else if constexpr (std::is_same_v<T, nlohmann::ordered_json>) return TypeKind::Tree;
    else if constexpr (SelfReflected<T> || ExternallyReflected<T>) return TypeKind::Record;
    else return TypeKind::Opaque;
}

/// S is the class, Pointer the method, R its result and A its parameters.
template <class S, auto Pointer, class R, class... A>
Method MakeMethod(std::string_view name, bool isStatic) {
    return {name, isStatic, {&TypeOf<std::remove_cvref_t<A>>...}, [](void* object, const std::vector<Any>& arguments) -> Any {
                const auto call = [&]<size_t... I>(std::index_sequence<I...>)->R {
                    if constexpr (std::is_member_function_pointer_v<decltype(Pointer)>)
                        return (static_cast<S*>(object)->*Pointer)(*arguments[I].template As<std::remove_cvref_t<A>>()...);
                    else return Pointer(*arguments[I].template As<std::remove_cvref_t<A>>()...);
                };
                if constexpr (std::is_void_v<R>) return call(std::index_sequence_for<A...>()), Any();
                else return Any(std::remove_cvref_t<R>(call(std::index_sequence_for<A...>())));
            }};
}
// Deduces result and parameters from the method's pointer, for methods, const methods and static methods.
template <class S, auto Pointer, class R, class C, class... A>
Method MethodOf(std::string_view name, R (C::*)(A...)) {
    return MakeMethod<S, Pointer, R, A...>(name, false);
}
template <class S, auto Pointer, class R, class C, class... A>
Method MethodOf(std::string_view name, R (C::*)(A...) const) {
    return MakeMethod<S, Pointer, R, A...>(name, false);
}
template <class S, auto Pointer, class R, class... A>
Method MethodOf(std::string_view name, R (*)(A...)) {
    return MakeMethod<S, Pointer, R, A...>(name, true);
}

}  // namespace Detail

/// Adds the members of T to its TypeInfo. REFLECT and ExternalRecord call this for each member.
template <class T>
class TypeBuilder {
public:
    explicit TypeBuilder(TypeInfo& type) : type(type) {}

    template <auto Pointer>
    void Field(std::string_view name, bool isPublic = true) {
        using M = std::remove_reference_t<decltype(std::declval<T&>().*Pointer)>;
        static_assert(!std::is_same_v<M, std::vector<bool>>, "The elements of std::vector<bool> have no address: use std::vector<uint8_t>");
        static_assert(std::is_copy_assignable_v<M>);
        Member& member = type.AddMember(name, &TypeOf<M>);
        member.isPublic = isPublic;
        member.field = [](void* owner) -> void* { return &(static_cast<T*>(owner)->*Pointer); };
    }

    template <class Getter, class Setter>
    void Property(std::string_view name, Getter, Setter) {
        using V = std::remove_cvref_t<std::invoke_result_t<Getter, const T&>>;
        Member& member = type.AddMember(name, &TypeOf<V>);
        member.getter = [](const void* owner, void* value) { *static_cast<V*>(value) = Getter()(*static_cast<const T*>(owner)); };
        if constexpr (!std::is_same_v<Setter, std::nullptr_t>)
            member.setter = [](void* owner, const void* value) { Setter()(*static_cast<T*>(owner), *static_cast<const V*>(value)); };
    }

private:
    TypeInfo& type;
};

namespace Detail {

/// Fills in everything but the name.
template <class T>
void Describe(TypeInfo& type) {
    constexpr TypeKind kind = KindOf<T>();
    type.kind = kind;
    if constexpr (!std::is_void_v<T>) type.size = sizeof(T);
    if constexpr (std::is_enum_v<T>) type.isSigned = std::is_signed_v<std::underlying_type_t<T>>;
    else type.isSigned = std::is_signed_v<T>;
    type.isAbstract = std::is_abstract_v<T>;
    if constexpr (DescribedEnum<T>) type.enumInfo = &DescribeEnum(EnumTag<T>());

    if constexpr (std::is_default_constructible_v<T> && !std::is_abstract_v<T>) {
        if constexpr (std::is_base_of_v<Object, T>) {
            type.create = []() -> Object* { return new T(); };
        } else {
            type.make = []() -> void* { return new T(); };
            type.destroy = [](void* value) { delete static_cast<T*>(value); };
        }
    }
    if constexpr (std::is_copy_assignable_v<T>)
        type.copy = [](void* target, const void* source) { *static_cast<T*>(target) = *static_cast<const T*>(source); };
    if constexpr (std::is_move_assignable_v<T>)
        type.move = [](void* target, void* source) { *static_cast<T*>(target) = std::move(*static_cast<T*>(source)); };

    if constexpr (requires(T & value) { value.BeforeWrite(); })
        type.beforeWrite = [](void* value) { static_cast<T*>(value)->BeforeWrite(); };
    if constexpr (requires(T & value) { value.AfterRead(); }) type.afterRead = [](void* value) { static_cast<T*>(value)->AfterRead(); };

    if constexpr (std::is_polymorphic_v<T>) type.fromObject = [](Object* object) -> void* { return dynamic_cast<T*>(object); };

    if constexpr (kind == TypeKind::List) type.list = &listOps<T>;
    if constexpr (kind == TypeKind::Map) type.map = &mapOps<T>;
    if constexpr (kind == TypeKind::Optional) type.optional = &optionalOps<T>;
    if constexpr (kind == TypeKind::Reference) type.reference = &referenceOps<typename T::Target>;
    if constexpr (kind == TypeKind::Owned) type.owned = &ownedOps<typename T::element_type>;

    if constexpr (requires(const nlohmann::ordered_json& json, T& value) { T::ReadShorthand(json, value); })
        type.readShorthand = [](const nlohmann::ordered_json& json, void* value) {
            return T::ReadShorthand(json, *static_cast<T*>(value));
        };
    if constexpr (requires { T::template ReflectMethods<T>(type); }) T::template ReflectMethods<T>(type);

    if constexpr (SelfReflected<T>) {
        using B = typename NearestReflected<typename T::ReflectedBase>::Type;
        if constexpr (!std::is_void_v<B>) {
            type.base = &TypeOf<B>;
            type.toBase = [](void* object) -> void* { return static_cast<B*>(static_cast<T*>(object)); };
        }
        TypeBuilder<T> builder(type);
        T::ReflectMembers(builder);
        type.steps = T::template ReflectSteps<T>();
        if constexpr (requires { T::StepOrder; }) type.stepOrder = T::StepOrder;
    } else if constexpr (ExternallyReflected<T>) {
        TypeBuilder<T> builder(type);
        ExternalRecord<T>::Describe(builder);
    }
}

template <class T>
const TypeInfo& BuildType() {
    static const TypeInfo& type = TypeInfo::Build(RawTypeName<T>(), &Describe<T>);
    return type;
}

// The most common types are compiled once, in TypeInfo.cpp.
extern template const TypeInfo& BuildType<bool>();
extern template const TypeInfo& BuildType<int>();
extern template const TypeInfo& BuildType<float>();
extern template const TypeInfo& BuildType<std::string>();
extern template const TypeInfo& BuildType<Object>();

/// Whether a source file belongs to this header: the same path below src/ or generated/, apart from
/// the extension.
constexpr bool IsSourceOf(std::string_view source, std::string_view header) {
    const auto nameOf = [](std::string_view path) {
        for (const std::string_view root : {"src/", "generated/"})
            if (const size_t at = path.rfind(root); at != std::string_view::npos) path.remove_prefix(at + root.size());
        return path.substr(0, path.rfind('.'));
    };
    return nameOf(source) == nameOf(header);
}

/// Makes a type available to Types, and so by name.
void RegisterType(TypeGetter type);
[[noreturn]] void ThrowNotRegistered(std::string_view name);

/// Registers the class when the program starts. Does nothing in files that only include the class's header.
template <class T, bool IsInSourceOfClass>
struct TypeRegistration {};
template <class T>
struct TypeRegistration<T, true> {
    TypeRegistration() {
        T::ReflectedType = &BuildType<T>;
        RegisterType(&BuildType<T>);
    }
};

}  // namespace Detail

template <class T>
const TypeInfo& TypeOf() {
    // Instances of class templates have no source file of their own, so every file that uses one compiles this.
    if constexpr (!Detail::SelfReflected<T> || Detail::IsFromTemplate<T>) return Detail::BuildType<T>();
    else if (T::ReflectedType) return T::ReflectedType();
    else Detail::ThrowNotRegistered(Detail::RawTypeName<T>());
}

template <class T>
requires(!std::is_same_v<std::remove_cvref_t<T>, Any>) Any::Any(T&& value)
    : type(&TypeOf<std::remove_cvref_t<T>>()), data(std::make_shared<std::remove_cvref_t<T>>(std::forward<T>(value))) {}

template <class T>
T* Any::As() const {
    return type == &TypeOf<T>() ? static_cast<T*>(data.get()) : nullptr;
}

}  // namespace Engine
