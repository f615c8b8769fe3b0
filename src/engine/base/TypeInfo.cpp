/*
 * Builds the run-time descriptions of types and looks up types, members and methods by name.
 * RegisterType collects getters, and a lookup through Table calls the new ones and adds their
 * types to the name indexes. Build never frees a description, so pointers to it stay valid, and
 * IsA, TypeOfObject and Method::Call can compare types by address.
 */
#include "engine/base/TypeInfo.h"

#include <algorithm>
#include <typeindex>
#include <unordered_map>

#include "engine/base/Text.h"

namespace Engine {

namespace {

std::vector<TypeGetter>& Registrations() {
    static auto* list = new std::vector<TypeGetter>();
    return *list;
}

struct TypeTable {
    size_t registered = 0;
    std::unordered_map<std::string, const TypeInfo*> byName;
    std::unordered_map<std::string, const TypeInfo*> byBareName;  // null for ambiguous names
};

const TypeTable& Table() {
    static auto* table = new TypeTable();
    // All types are registered before main starts, but a static object may look one up earlier.
    for (; table->registered < Registrations().size(); ++table->registered) {
        const TypeInfo& type = Registrations()[table->registered]();
        // The first type with a full name keeps it. Skipping the rest also stops a repeated
        // registration from making the bare name look ambiguous.
        if (!table->byName.emplace(type.FullName(), &type).second) continue;
        const auto [bare, isNew] = table->byBareName.emplace(type.name, &type);
        // With A.Item and B.Item, Item maps to null, and a third Item leaves it so. If the entry
        // were erased instead, the third one would look unique.
        if (!isNew) bare->second = nullptr;
    }
    return *table;
}

}  // namespace

template const TypeInfo& Detail::BuildType<bool>();
template const TypeInfo& Detail::BuildType<int>();
template const TypeInfo& Detail::BuildType<float>();
template const TypeInfo& Detail::BuildType<std::string>();
template const TypeInfo& Detail::BuildType<Object>();

void Detail::RegisterType(TypeGetter type) { Registrations().push_back(type); }

void Detail::ThrowNotRegistered(std::string_view name) {
    throw InvalidOperationError(std::string(name) +
                                " is not registered yet: a static object used it too early, or cmake must be run again");
}

/// Splits "N::M::Name" into "N.M" and "Name", and gives built-in types their short names.
static void SetTypeName(TypeInfo& type, std::string_view raw) {
    static constexpr std::pair<std::string_view, std::string_view> builtIns[] = {{"std::__cxx11::basic_string<char>", "string"},
                                                                                 {"signed char", "sbyte"},
                                                                                 {"unsigned char", "byte"},
                                                                                 {"short int", "short"},
                                                                                 {"short unsigned int", "ushort"},
                                                                                 {"unsigned int", "uint"},
                                                                                 {"long int", "long"},
                                                                                 {"long unsigned int", "ulong"},
                                                                                 {"Engine::Object", "object"}};
    // Only the whole name is compared: unsigned int becomes uint, but inside template arguments it
    // keeps its C++ spelling. The namespace stays empty.
    for (const auto& [cpp, shortName] : builtIns) {
        if (raw == cpp) {
            type.name = shortName;
            return;
        }
    }
    std::string text(raw);
    // Must come before the search for '<', because one of these markers contains it.
    for (const std::string_view unnamed : {"{anonymous}::", "<unnamed>::", "(anonymous namespace)::"})
        for (size_t at; (at = text.find(unnamed)) != std::string::npos;) text.erase(at, unnamed.size());
    // Only a separator before the template arguments splits the name: A::Box<B::Item> gives
    // namespace A and name Box<B::Item>, which the last loop turns into Box<B.Item>.
    const size_t bracket = std::min(text.find('<'), text.size());
    const size_t split = text.rfind("::", bracket);
    type.name = split == std::string::npos ? text : text.substr(split + 2);
    if (split != std::string::npos) type.namespaceName = text.substr(0, split);
    for (std::string* each : {&type.name, &type.namespaceName})
        for (size_t at; (at = each->find("::")) != std::string::npos;) each->replace(at, 2, ".");
}

const TypeInfo& TypeInfo::Build(std::string_view cppName, void (*describe)(TypeInfo&)) {
    auto* type = new TypeInfo();  // never deleted, so that it outlives every static object
    SetTypeName(*type, cppName);
    describe(*type);
    // Joined only now, since describe may change both parts; until then FullName is empty.
    type->fullName = type->namespaceName.empty() ? type->name : type->namespaceName + "." + type->name;
    return *type;
}

// The reference is valid only until the next member is added, as the vector may move its elements.
// The name isn't copied, so its characters must outlive the type.
Member& TypeInfo::AddMember(std::string_view memberName, TypeGetter memberType) {
    return ownMembers.emplace_back(Member{memberName, memberType});
}

bool TypeInfo::IsA(const TypeInfo& other) const {
    for (const TypeInfo* type = this; type; type = type->base ? &type->base() : nullptr)
        if (type == &other) return true;
    return false;
}

// Own members come first, so they hide inherited ones of the same name. On the way up the address
// is converted for each base, which may lie elsewhere in the object. A null object still finds the
// member, with a null owner.
TypeInfo::Found TypeInfo::FindMember(void* object, std::string_view name, bool ignoreCase) const {
    for (const Member& member : ownMembers)
        if (member.name == name || (ignoreCase && EqualsIgnoringCase(member.name, name))) return {&member, object};
    return base ? base().FindMember(toBase && object ? toBase(object) : object, name, ignoreCase) : Found();
}

const TypeInfo& TypeOfObject(const Object& object) {
    // Uses the dynamic type, or its nearest reflected base class.
    static auto* known = new std::unordered_map<std::type_index, const TypeInfo*>();
    static auto* mutex = new std::mutex();
    std::lock_guard lock(*mutex);
    const std::type_index key(typeid(object));
    if (const auto found = known->find(key); found != known->end()) return *found->second;
    const TypeInfo* best = &TypeOf<Object>();
    // The map has no order, so a match replaces the best one only if it derives from it. For an
    // unreflected class below B, which derives from A, B wins whether A or B comes first.
    for (const auto& [name, type] : Table().byName)
        if (type->IsInstance(object) && (type->IsA(*best) || best == &TypeOf<Object>())) best = type;
    known->emplace(key, best);
    return *best;
}

void Member::Get(const void* owner, void* value) const {
    if (field) type().copy(value, field(const_cast<void*>(owner)));
    else getter(owner, value);
}

// Check CanBeSet first: a read-only property has neither field nor setter.
void Member::Set(void* owner, const void* value) const {
    if (field) type().copy(field(owner), value);
    else setter(owner, value);
}

// Doesn't search base classes, so a class with its own REFLECT_METHODS finds only those. Among
// methods of the same name the first wins.
const Method* TypeInfo::FindMethod(std::string_view name) const {
    for (const Method& method : methods)
        if (method.name == name) return &method;
    return nullptr;
}

const TypeInfo* Types::Find(std::string_view fullName) {
    const std::string name(fullName.substr(0, fullName.find(',')));
    const TypeTable& table = Table();
    if (const auto found = table.byName.find(name); found != table.byName.end()) return found->second;
    // Tried only after the full name. An ambiguous bare name is stored as null, so it gives the
    // same result as an unknown one.
    const auto found = table.byBareName.find(name);
    return found == table.byBareName.end() ? nullptr : found->second;
}

Any Method::Call(void* object, const std::vector<Any>& arguments) const {
    bool fits = arguments.size() == parameters.size();
    // Types must be identical, without conversion: an int doesn't fit a float parameter, and an
    // empty Any fits nothing. If the counts differ the loop doesn't start, so no index is out of
    // range.
    for (size_t i = 0; fits && i < parameters.size(); ++i) fits = arguments[i].Type() == &parameters[i]();
    if (!fits) {
        std::vector<std::string> types;
        for (const auto& parameter : parameters) types.push_back(parameter().FullName());
        throw ArgumentError(std::string(name) + " takes (" + Join(types, ", ") + ")", "arguments");
    }
    if (!isStatic && !object) throw ArgumentNullError("object", std::string(name) + " is not a static method");
    return invoke(object, arguments);
}

void Method::Call(void* object) const { Call(object, {}); }

std::vector<const TypeInfo*> Types::All() {
    std::vector<const TypeInfo*> result;
    for (const auto& [name, type] : Table().byName) result.push_back(type);
    std::sort(result.begin(), result.end(), [](auto* a, auto* b) { return a->FullName() < b->FullName(); });
    return result;
}

Any::Any(const char* text) : Any(std::string(text)) {}

Any Any::Make(const TypeInfo& type) {
    if (!type.IsConstructible()) throw InvalidOperationError("A value of type " + type.FullName() + " cannot be created");
    Any any;
    any.type = &type;
    if (type.create) {
        const std::shared_ptr<Object> object(type.create());
        // Shares ownership with object but points to the value as its own class, which may lie at
        // another address than its Object part.
        any.data = std::shared_ptr<void>(object, type.fromObject(object.get()));
    } else {
        any.data = std::shared_ptr<void>(type.make(), type.destroy);
    }
    return any;
}

}  // namespace Engine
