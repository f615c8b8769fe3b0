#pragma once
#include "engine/base/Macros.h"
#include "engine/base/TypeInfo.h"

/// Describes a class for use at run time. Goes at its end and names it, its base class and its members:
///
///     REFLECT(GrinderVfx, Engine::Component, sparksParent)
///
/// Templates, settings assets, JSON and creation by class name all rely on it. A member is written as
///     sparksParent          a field
///     Hidden(slots)         a field in content files, but not in JSON messages
///     Property(Volume)      Volume() and SetVolume(...)
///     Getter(Length)        Length() only
/// A record without a base class uses REFLECT_RECORD(LevelInfo, LevelIndex, LevelType).
///
/// Methods that clips and settings call by name, static ones included, go in the line before:
/// REFLECT_METHODS(ShotStart, ShotEnd). A derived class inherits them, unless it has a list of its own.
//
// What it adds to the class, for use by TypeInfo.inl:
// - ReflectedSelf, ReflectedBase: the class and its base. A derived class without REFLECT inherits them, so there
//   ReflectedSelf is another class.
// - ReflectedType: returns the class's TypeInfo. Null until it is registered.
// - ReflectMembers: passes each member to a TypeBuilder.
// - ReflectSteps: the frame steps that a component overrides. It is here because they are protected.
// - reflection_: registers the class when the program starts, in one source file only.
#define REFLECT(Self_, Base_, ...)                                                                                                      \
public:                                                                                                                                 \
    using ReflectedSelf = Self_;                                                                                                        \
    using ReflectedBase = Base_;                                                                                                        \
    inline static ::Engine::TypeGetter ReflectedType = nullptr;                                                                         \
    template <class Builder_>                                                                                                           \
    static void ReflectMembers([[maybe_unused]] Builder_& reflected) {                                                                  \
        ENGINE_FOR_EACH(ENGINE_REFLECT_ITEM, __VA_ARGS__)                                                                               \
    }                                                                                                                                   \
    template <class S_>                                                                                                                 \
    static constexpr unsigned ReflectSteps() {                                                                                          \
        if constexpr (requires { typename S_::StepSet; }) return S_::StepSet::Of(&S_::OnUpdate, &S_::OnLateUpdate, &S_::OnPhysicsStep); \
        else return 0;                                                                                                                  \
    }                                                                                                                                   \
                                                                                                                                        \
private:                                                                                                                                \
    inline static const ::Engine::Detail::TypeRegistration<Self_, ::Engine::Detail::IsSourceOf(__BASE_FILE__, __FILE__)> reflection_{};

#define REFLECT_RECORD(Self_, ...) REFLECT(Self_, void, __VA_ARGS__)

#define REFLECT_METHODS(...)                                \
public:                                                     \
    template <class S_>                                     \
    static void ReflectMethods(::Engine::TypeInfo& type) {  \
        ENGINE_FOR_EACH(ENGINE_REFLECT_METHOD, __VA_ARGS__) \
    }                                                       \
                                                            \
private:
#define ENGINE_REFLECT_METHOD(name_) type.methods.push_back(::Engine::Detail::MethodOf<S_, &S_::name_>(#name_, &S_::name_));

// The code for one member: ENGINE_REFLECT_PLAIN(x) for x, ENGINE_REFLECT_AS_Hidden(x) for Hidden(x).
//
// To distinguish them, CHOICE puts ENGINE_REFLECT_PROBE_ before the item and PLAIN after it, and takes the second
// argument. Before Hidden, Property and Getter, the prefix makes a macro that inserts MARKED in second place.
#define ENGINE_REFLECT_ITEM(item) ENGINE_CONCAT(ENGINE_REFLECT_, ENGINE_REFLECT_CHOICE(item))(item)
#define ENGINE_REFLECT_CHOICE(item) ENGINE_REFLECT_CHOICE_(ENGINE_REFLECT_PROBE_##item)
#define ENGINE_REFLECT_CHOICE_(...) ENGINE_REFLECT_SECOND(__VA_ARGS__, PLAIN, ~)
#define ENGINE_REFLECT_SECOND(a, b, ...) b
#define ENGINE_REFLECT_PROBE_Hidden(...) ~, MARKED
#define ENGINE_REFLECT_PROBE_Property(...) ~, MARKED
#define ENGINE_REFLECT_PROBE_Getter(...) ~, MARKED

#define ENGINE_REFLECT_PLAIN(item) reflected.template Field<&ReflectedSelf::item>(#item);
#define ENGINE_REFLECT_MARKED(item) ENGINE_REFLECT_AS_##item
#define ENGINE_REFLECT_AS_Hidden(item) reflected.template Field<&ReflectedSelf::item>(#item, false);
#define ENGINE_REFLECT_AS_Property(item)                              \
    reflected.Property(                                               \
        #item, [](const ReflectedSelf& self) { return self.item(); }, \
        [](ReflectedSelf& self, const auto& value) { self.Set##item(value); });
#define ENGINE_REFLECT_AS_Getter(item) \
    reflected.Property(                \
        #item, [](const ReflectedSelf& self) { return self.item(); }, nullptr);
