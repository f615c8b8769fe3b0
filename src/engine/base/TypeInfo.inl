// How the records of TypeInfo.h are filled; nothing here is for callers.
#pragma once

namespace Engine {

template <class T>
class TypeBuilder;

/// Members of a type that cannot carry REFLECT itself: specialise with a static Describe.
template <class T>
struct ExternalRecord;

namespace Detail {

template <class T>
constexpr std::string_view RawTypeName() {
    constexpr std::string_view text = __PRETTY_FUNCTION__;
    constexpr size_t begin = text.find("T = ") + 4;
    constexpr size_t end = text.find(';', begin);
    return text.substr(begin, (end == std::string_view::npos ? text.size() - 1 : end) - begin);
}

template <class T>
concept SelfReflected = requires {
    typename T::ReflectedSelf;
}
&&std::is_same_v<typename T::ReflectedSelf, T>;
template <class T>
concept ExternallyReflected = requires(TypeBuilder<T>& builder) {
    ExternalRecord<T>::Describe(builder);
};
template <class T>
concept DescribedEnum = std::is_enum_v<T> && requires {
    DescribeEnum(EnumTag<T>());
};

template <class T>
struct IsVector : std::false_type {};
template <class T>
struct IsVector<std::vector<T>> : std::true_type {
    using Element = T;
};
template <class T>
struct IsArray : std::false_type {};
template <class T, size_t N>
struct IsArray<std::array<T, N>> : std::true_type {
    using Element = T;
};
template <class T>
struct IsMap : std::false_type {};
template <class K, class V>
struct IsMap<OrderedMap<K, V>> : std::true_type {};
template <class T>
struct IsOptional : std::false_type {};
template <class T>
struct IsOptional<std::optional<T>> : std::true_type {
    using Element = T;
};
template <class T>
struct IsRef : std::false_type {};
template <class T>
struct IsRef<Ref<T>> : std::true_type {
    using Target = T;
};
template <class T>
struct IsShared : std::false_type {};
template <class T>
struct IsShared<std::shared_ptr<T>> : std::true_type {
    using Target = T;
};

template <class L, class E>
inline constexpr ListOps listOps{&TypeOf<E>, [](const void* list) { return static_cast<const L*>(list)->size(); },
                                 [](void* list, size_t index) -> void* { return &(*static_cast<L*>(list))[index]; },
                                 [](void* list, size_t count) {
                                     if constexpr (IsVector<L>::value) static_cast<L*>(list)->resize(count);
                                     else if (count != static_cast<L*>(list)->size())
                                         throw ArgumentOutOfRangeError("count", "The list has a fixed length");
                                 }};

template <class M>
inline constexpr MapOps mapOps{
    &TypeOf<typename M::key_type>,
    &TypeOf<typename M::mapped_type>,
    [](const void* map) { return static_cast<const M*>(map)->size(); },
    [](const void* map, size_t index) -> const void* {
        return &(static_cast<const M*>(map)->begin() + static_cast<std::ptrdiff_t>(index))->first;
    },
    [](void* map, size_t index) -> void* { return &(static_cast<M*>(map)->begin() + static_cast<std::ptrdiff_t>(index))->second; },
    [](void* map, const void* key) -> void* { return &(*static_cast<M*>(map))[*static_cast<const typename M::key_type*>(key)]; },
    [](void* map) { static_cast<M*>(map)->clear(); }};

template <class O>
inline constexpr OptionalOps optionalOps{&TypeOf<typename O::value_type>,
                                         [](void* value) -> void* {
                                             auto& o = *static_cast<O*>(value);
                                             return o ? &*o : nullptr;
                                         },
                                         [](void* value) -> void* { return &static_cast<O*>(value)->emplace(); },
                                         [](void* value) { static_cast<O*>(value)->reset(); }};

template <class T>
inline constexpr ReferenceOps referenceOps{&TypeOf<T>,
                                           [](const void* reference) -> Object* {
                                               T* thing = static_cast<const Ref<T>*>(reference)->Get();
                                               return thing ? AsObject(thing) : nullptr;
                                           },
                                           [](void* reference, Object* object) {
                                               T* thing = dynamic_cast<T*>(object);
                                               if (object && !thing) return false;
                                               *static_cast<Ref<T>*>(reference) = thing;
                                               return true;
                                           }};

template <class T>
inline constexpr OwnedOps ownedOps{&TypeOf<T>,
                                   [](const void* pointer) -> void* { return static_cast<const std::shared_ptr<T>*>(pointer)->get(); },
                                   [](const void* pointer) -> Object* {
                                       if constexpr (std::is_polymorphic_v<T>)
                                           return AsObject<T>(static_cast<const std::shared_ptr<T>*>(pointer)->get());
                                       else return nullptr;
                                   },
                                   [](const void* pointer) -> const TypeInfo& {
                                       if constexpr (std::is_polymorphic_v<T>)
                                           if (const Object* object = AsObject<T>(static_cast<const std::shared_ptr<T>*>(pointer)->get()))
                                               return TypeOfObject(*object);
                                       return TypeOf<T>();
                                   },
                                   [](void* pointer, const TypeInfo& type) {
                                       auto& target = *static_cast<std::shared_ptr<T>*>(pointer);
                                       if constexpr (std::is_polymorphic_v<T>) {  // an interface is as good as a base
                                           if (!type.create) return false;
                                           const std::shared_ptr<Object> object(type.create());
                                           T* made = dynamic_cast<T*>(object.get());
                                           if (made) target = std::shared_ptr<T>(object, made);
                                           return made != nullptr;
                                       } else if constexpr (std::is_default_constructible_v<T>) {
                                           if (&type != &TypeOf<T>()) return false;
                                           target = std::make_shared<T>();
                                           return true;
                                       } else {
                                           return false;
                                       }
                                   },
                                   [](void* pointer) { static_cast<std::shared_ptr<T>*>(pointer)->reset(); }};

template <class T>
TypeKind KindOf() {
    if constexpr (std::is_same_v<T, bool>) return TypeKind::Bool;
    else if constexpr (std::is_integral_v<T>) return TypeKind::Integer;
    else if constexpr (std::is_floating_point_v<T>) return TypeKind::Real;
    else if constexpr (std::is_same_v<T, std::string>) return TypeKind::Text;
    else if constexpr (std::is_enum_v<T>) return TypeKind::Enum;
    else if constexpr (IsVector<T>::value || IsArray<T>::value) return TypeKind::List;
    else if constexpr (IsMap<T>::value) return TypeKind::Map;
    else if constexpr (IsOptional<T>::value) return TypeKind::Optional;
    else if constexpr (IsRef<T>::value) return TypeKind::Reference;
    else if constexpr (IsShared<T>::value) return TypeKind::Owned;
    else if constexpr (std::is_same_v<T, Any>) return TypeKind::Any;
    else if constexpr (std::is_same_v<T, nlohmann::ordered_json>) return TypeKind::Tree;
    else if constexpr (SelfReflected<T> || ExternallyReflected<T>) return TypeKind::Record;
    else return TypeKind::Opaque;
}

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
/// Takes the method's form out of its pointer.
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

/// Collects the members of T while its record is filled.
template <class T>
class TypeBuilder {
public:
    explicit TypeBuilder(TypeInfo& type) : type(type) {}

    template <auto Pointer>
    void Field(std::string_view name, bool isPublic = true) {
        using M = std::remove_reference_t<decltype(std::declval<T&>().*Pointer)>;
        static_assert(!std::is_same_v<M, std::vector<bool>>, "A list of bools has no places: use std::vector<uint8_t>");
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

template <class T>
void Describe(TypeInfo& type) {
    type.kind = KindOf<T>();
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

    if constexpr (IsVector<T>::value || IsArray<T>::value) type.list = &listOps<T, typename T::value_type>;
    if constexpr (IsMap<T>::value) type.map = &mapOps<T>;
    if constexpr (IsOptional<T>::value) type.optional = &optionalOps<T>;
    if constexpr (IsRef<T>::value) type.reference = &referenceOps<typename IsRef<T>::Target>;
    if constexpr (IsShared<T>::value) type.owned = &ownedOps<typename IsShared<T>::Target>;

    if constexpr (requires(const nlohmann::ordered_json& json, T& value) { T::ReadShorthand(json, value); })
        type.readShorthand = [](const nlohmann::ordered_json& json, void* value) {
            return T::ReadShorthand(json, *static_cast<T*>(value));
        };
    if constexpr (requires { T::template ReflectMethods<T>(type); }) T::template ReflectMethods<T>(type);

    if constexpr (SelfReflected<T>) {
        using B = typename T::ReflectedBase;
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

/// Where a reflected class keeps its record. Filling it takes the compiler long, so only one file does
/// it for each class, its home; every other file asks here.
struct TypeSlot {
    const TypeInfo& (*make)() = nullptr;
    const TypeInfo& Get(std::string_view name) const { return make ? make() : Missing(name); }
    [[noreturn]] static const TypeInfo& Missing(std::string_view name);
};

void RegisterType(const TypeInfo& (*type)());

/// The home of a class is the .cpp file beside its header. Where there is none the build writes one, at the
/// same place under generated/.
constexpr bool IsHome(std::string_view file, std::string_view header) {
    const auto place = [](std::string_view path) {
        for (const std::string_view root : {"src/", "generated/"})
            if (const size_t at = path.rfind(root); at != std::string_view::npos) path.remove_prefix(at + root.size());
        return path.substr(0, path.rfind('.'));
    };
    return place(file) == place(header);
}

template <class T>
const TypeInfo& BuildType() {
    static const TypeInfo& type = TypeInfo::Build(RawTypeName<T>(), &Describe<T>);
    return type;
}

// What nearly every class has is compiled once, in TypeInfo.cpp.
extern template const TypeInfo& BuildType<bool>();
extern template const TypeInfo& BuildType<int>();
extern template const TypeInfo& BuildType<float>();
extern template const TypeInfo& BuildType<std::string>();
extern template const TypeInfo& BuildType<Object>();

template <class T>
struct IsFromTemplate : std::false_type {};
template <template <class...> class C, class... A>
struct IsFromTemplate<C<A...>> : std::true_type {};

template <class T, bool IsHome>
struct TypeRegistration {};
template <class T>
struct TypeRegistration<T, true> {
    TypeRegistration() {
        T::ReflectedSlot.make = &BuildType<T>;
        RegisterType(&BuildType<T>);
    }
};

}  // namespace Detail

template <class T>
const TypeInfo& TypeOf() {
    // Kinds of a template have no home: every file that uses one compiles its record.
    if constexpr (Detail::SelfReflected<T> && !Detail::IsFromTemplate<T>::value) return T::ReflectedSlot.Get(Detail::RawTypeName<T>());
    else return Detail::BuildType<T>();
}

template <class T>
requires(!std::is_same_v<std::remove_cvref_t<T>, Any>) Any::Any(T&& value)
    : type(&TypeOf<std::remove_cvref_t<T>>()), data(std::make_shared<std::remove_cvref_t<T>>(std::forward<T>(value))) {}

template <class T>
T* Any::As() const {
    return type == &TypeOf<T>() ? static_cast<T*>(data.get()) : nullptr;
}

}  // namespace Engine
