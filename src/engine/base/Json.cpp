/*
 * Converts between reflected values and JSON trees, guided by each type's TypeInfo. The public
 * readers pack their mode into ReadOptions and call Read, which tries a converter, then a lenient
 * conversion, then ReadExactly; that one switches on the type's kind, and the readers of compound
 * types come back to Read for their parts. An error starts out as ": text", gains its location in
 * WithLocation on the way up, and is gathered by Errors so that the neighbouring parts are still
 * read. Writing runs the same way from Write, with WriteContext counting the nesting.
 */
#include "engine/base/Json.h"

#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/base/Curve.h"
#include "engine/base/DateTime.h"
#include "engine/base/JsonConverter.h"
#include "engine/base/Text.h"

namespace Engine {

// Widens by the type's own signedness: the byte 0xFF gives -1 for a signed type and 255 for an
// unsigned one. Eight bytes are taken as int64_t whatever the sign flag says.
int64_t ReadInteger(ValueRef value) {
    // The two arguments carry only their types; their values are unused.
    const auto read = [&]<class S, class U>(S, U) {
        return value.type->isSigned ? static_cast<int64_t>(*static_cast<S*>(value.data))
                                    : static_cast<int64_t>(*static_cast<U*>(value.data));
    };
    switch (value.type->size) {
        case 1:
            return read(int8_t(), uint8_t());
        case 2:
            return read(int16_t(), uint16_t());
        case 4:
            return read(int32_t(), uint32_t());
        default:
            return *static_cast<int64_t*>(value.data);
    }
}

// Keeps just the low bytes and checks no range, so 300 written to one byte becomes 44. ReadExactly
// calls Fits first for that reason. Storing through unsigned types is right for signed ones too,
// as the bits are the same.
void WriteInteger(ValueRef value, int64_t number) {
    switch (value.type->size) {
        case 1:
            *static_cast<uint8_t*>(value.data) = static_cast<uint8_t>(number);
            break;
        case 2:
            *static_cast<uint16_t*>(value.data) = static_cast<uint16_t>(number);
            break;
        case 4:
            *static_cast<uint32_t*>(value.data) = static_cast<uint32_t>(number);
            break;
        default:
            *static_cast<int64_t*>(value.data) = number;
    }
}

// The size alone tells float from double, so the value has to be one of these two.
double ReadReal(ValueRef value) {
    return value.type->size == sizeof(float) ? static_cast<double>(*static_cast<float*>(value.data)) : *static_cast<double*>(value.data);
}

void WriteReal(ValueRef value, double number) {
    if (value.type->size == sizeof(float)) *static_cast<float*>(value.data) = static_cast<float>(number);
    else *static_cast<double*>(value.data) = number;
}

namespace {

/// Prepends a location, like "limits" or "[2]", to the error if the callback throws one.
template <class F>
void WithLocation(const std::string& location, F&& read) {
    try {
        read();
    } catch (const FormatError& error) {
        // A part's own error starts with ':' and an index with '[', and both attach directly; a
        // member name needs a dot. So "limits" joined with "[2].x: a number is expected" gives
        // "limits[2].x: a number is expected".
        const std::string& below = error.Message();
        throw FormatError(location + (below.starts_with('[') || below.starts_with(':') ? "" : ".") + below);
    } catch (const std::exception& error) {  // from a setter or AfterRead
        throw FormatError(location + ": " + error.what());
    }
}

/// Collects the errors of a value's parts, so that each only affects its own part.
struct Errors {
    std::string text;
    template <class F>
    void Collect(F&& read) {
        // Other exceptions pass through and end the whole read, unless a WithLocation inside the
        // callback has turned them into format errors.
        try {
            read();
        } catch (const FormatError& error) {
            text += (text.empty() ? "" : "; ") + error.Message();
        }
    }
    // Call this after the last Collect; it does nothing if no part has failed.
    void Throw() const {
        if (!text.empty()) throw FormatError(text);
    }
};

/// The text follows the location.
[[noreturn]] void Fail(const std::string& text) { throw FormatError(": " + text); }

// Passed down unchanged through the whole read. It only borrows what it refers to, so the
// resolver, the converters and the set must outlive the outermost call.
struct ReadOptions {
    const ReferenceResolver& resolve;
    bool isLenient = false;
    const JsonConverters* converters = nullptr;
    std::set<std::string>* skipped = nullptr;
};

// The first match in list order wins, so a converter for a narrow case has to come before a more
// general one. The list keeps ownership of the result.
const JsonConverter* ConverterFor(const TypeInfo& type, const JsonConverters* converters) {
    if (converters)
        for (const auto& each : *converters)
            if (each->CanConvert(type)) return each.get();
    return nullptr;
}

// The converter builds a separate value that is moved in at the end, so if it throws, the old
// value is untouched. The move gets a bare pointer, which means the converter must return exactly
// the type it was asked for.
void ReadConverted(const Json& json, ValueRef value, const JsonConverter& converter) {
    try {
        value.type->move(value.data, converter.ReadJson(json, *value.type).Data());
    } catch (const Error& error) {  // also numbers that are too large
        Fail(error.Message());
    }
}

// Declared ahead because the readers below and these two call each other for nested values.
void Read(const Json& json, ValueRef value, const ReadOptions& options);
void ReadExactly(const Json& json, ValueRef value, const ReadOptions& options);

/// Converts a value from external data to the expected kind; null if that isn't necessary or not possible.
Json Convert(const Json& json, TypeKind kind) {
    // Stays empty for anything but a string, so the comparisons with "true" and "false" below
    // can't match then.
    const std::string text = json.is_string() ? json.get<std::string>() : std::string();
    switch (kind) {
        case TypeKind::Bool:
            if (json.is_number()) return json != 0;
            // Only "true" has four letters, so the length tells the two words apart.
            if (EqualsIgnoringCase(text, "true") || EqualsIgnoringCase(text, "false")) return text.size() == 4;
            return {};
        case TypeKind::Integer: {
            // Tried before the floating-point route, because a double can't hold every whole
            // number above 2^53 exactly.
            if (const auto whole = ParseLong(text)) return *whole;
            const std::optional<double> number = json.is_number_float() ? json.get<double>() : ParseDouble(text);
            constexpr double limit = 9e18;
            // The limit lies just below 2^63, about 9.22e18, so the cast can't overflow; NaN fails
            // the comparison as well. 60.0 becomes 60, while 60.5 gives null and is later rejected
            // by ReadExactly as not being whole.
            return number && std::abs(*number) < limit && std::floor(*number) == *number ? Json(static_cast<int64_t>(*number)) : Json();
        }
        case TypeKind::Real:
            if (const auto number = ParseDouble(text)) return *number;
            return {};
        case TypeKind::Text:
            // Numbers and booleans turn into their JSON spelling, so 5 becomes "5" and true
            // becomes "true". Null isn't turned into the text "null".
            return json.is_primitive() && !json.is_string() && !json.is_null() ? Json(json.dump()) : Json();
        default:
            return {};
    }
}

/// Whether this integer type can hold the number.
bool Fits(const Json& json, const TypeInfo& type) {
    // Has to come first, since the shift below would be by 64 bits for an eight-byte type, which
    // is undefined.
    if (type.size >= sizeof(int64_t)) return true;
    // One byte has a range of 256: signed types take -128 to 127, unsigned ones 0 to 255.
    const int64_t number = json.get<int64_t>(), range = int64_t(1) << (type.size * 8);
    return type.isSigned ? number >= -range / 2 && number < range / 2 : number >= 0 && number < range;
}

/// Reads a part of another value. External data replaces it as a whole, or not at all if invalid; null resets it.
void ReadNested(const Json& json, ValueRef value, const ReadOptions& options) {
    // Strict reading works in place, so members that the JSON leaves out keep their values. Types
    // that can't be constructed or moved are read in place in lenient mode too.
    if (!options.isLenient || !value.type->move || !value.type->IsConstructible()) return Read(json, value, options);
    // Reading into a new value is what makes this all or nothing. If a and b are 1 and 2, then
    // {"a": 5} leaves b at its initial value here, but at 2 in a strict read.
    const Any fresh = Any::Make(*value.type);
    // Null skips the read, so the new value replaces the old one as it is. A converter still gets
    // to see the null, as it may have its own meaning for it.
    if (!json.is_null() || ConverterFor(*value.type, options.converters)) Read(json, {value.type, fresh.Data()}, options);
    value.type->move(value.data, fresh.Data());
}

// Returns false if the JSON isn't a short form of this type, so that ReadRecord goes on with the
// object form. Types are compared by the address of their TypeInfo.
bool ReadShortForm(const Json& json, ValueRef value, const ReadOptions& options) {
    const TypeInfo& type = *value.type;
    if (&type == &TypeOf<Color>() && json.is_string()) {
        const std::optional<Color> color = Color::Parse(json.get<std::string>());
        if (!color) Fail("a colour is expected, like \"#FF3D78\"");
        *static_cast<Color*>(value.data) = *color;
        return true;
    }
    if (&type == &TypeOf<DateTime>() && json.is_string()) {
        const std::optional<DateTime> time = DateTime::Parse(json.get<std::string>());
        if (!time) Fail("a date is expected, like \"2026-12-24\" or \"2026-12-24T18:00:00Z\"");
        *static_cast<DateTime*>(value.data) = *time;
        return true;
    }
    if (&type == &TypeOf<Curve>() && json.is_number()) {
        *static_cast<Curve*>(value.data) = Curve::Constant(json.get<float>());
        return true;
    }
    if (&type == &TypeOf<Curve>() && json.is_array()) {  // a smooth curve through these points, level at the ends
        std::vector<Keyframe> keys;
        for (const Json& point : json) {
            if (!point.is_array() || point.size() != 2) Fail("a curve is a list of [time, value]");
            Keyframe& key = keys.emplace_back();
            // Goes through the strict public reader even within a lenient read, so a point such as
            // ["0", 1] is an error.
            ReadJson(point[0], key.time);
            ReadJson(point[1], key.value);
        }
        // Inner points get the slope between their two neighbours: for (0, 0), (1, 3) and (4, 8),
        // the middle one gets 8 / 4 = 2. Writing the condition as i + 1 < size also copes with an
        // empty list, where size - 1 would wrap around.
        for (size_t i = 1; i + 1 < keys.size(); ++i) {
            const float slope = (keys[i + 1].value - keys[i - 1].value) / (keys[i + 1].time - keys[i - 1].time);
            keys[i].inTangent = keys[i].outTangent = slope;
        }
        // Assigned once every point has been read, so a wrong point leaves the old curve as it
        // was.
        static_cast<Curve*>(value.data)->keys = keys;
        return true;
    }
    // The type's own short form takes precedence over the general list form below.
    if (type.readShorthand && type.readShorthand(json, value.data)) return true;
    // A record of numbers in order: [x, y, z].
    const bool isVector = &type == &TypeOf<Vector2>() || &type == &TypeOf<Vector3>() || &type == &TypeOf<Vector4>();
    // A list can fill any record, but a single number only a vector, where it goes to each
    // component: 2 gives (2, 2, 2).
    if (!json.is_array() && !(json.is_number() && isVector)) return false;
    size_t index = 0;
    type.ForEachMember(value.data, [&](const Member& member, void* owner) {
        if (json.is_array() && index >= json.size()) {
            // For [r, g, b] the fourth member arrives with index 3 and is passed over, keeping its
            // old value. The index isn't advanced, so it still equals the list's size in the check
            // at the end.
            if (&type != &TypeOf<Color>() || index != 3) Fail("the list is too short");
            return;  // a colour without alpha
        }
        const Json& part = json.is_array() ? json[index] : json;
        // Without a field there is no address to read into.
        if (!member.field) Fail("a list cannot fill properties");
        WithLocation("[" + std::to_string(index) + "]", [&] { Read(part, {&member.type(), member.field(owner)}, options); });
        ++index;
    });
    // Known only after the walk, so [1, 2, 3] for a Vector2 has already set both components when
    // it fails.
    if (json.is_array() && json.size() > index) Fail("the list is too long");
    return true;
}

// A strict read gets any member with this exact name, even a hidden or read-only one; ReadMember
// then rejects the latter. A lenient read prefers the exact spelling, then ignores case, and
// treats members it may not set as not found, so ReadRecord skips them silently.
TypeInfo::Found FindMember(ValueRef value, const std::string& name, const ReadOptions& options) {
    TypeInfo::Found found = value.type->FindMember(value.data, name);
    if (!options.isLenient) return found;
    if (!found) found = value.type->FindMember(value.data, name, true);
    const bool isAllowed = found && found.member->isPublic && found.member->CanBeSet();
    return isAllowed ? found : TypeInfo::Found();
}

void ReadMember(const Json& json, const Member& member, void* owner, const ReadOptions& options) {
    const TypeKind kind = member.type().kind;
    // For these types null has a meaning: it empties them, or the converter decides. For others a
    // lenient read takes null as not given.
    const bool acceptsNull = kind == TypeKind::Optional || kind == TypeKind::Owned || ConverterFor(member.type(), options.converters);
    if (options.isLenient && json.is_null() && !acceptsNull) return;
    if (member.field) {
        ReadNested(json, {&member.type(), member.field(owner)}, options);
    } else if (member.CanBeSet()) {
        // A property has no address, so it is read into a temporary and handed to the setter,
        // which isn't called if reading fails. The temporary doesn't start from the property's
        // current value, so whatever the JSON leaves out isn't carried over.
        Any temporary = Any::Make(member.type());
        Read(json, {&member.type(), temporary.Data()}, options);
        member.Set(owner, temporary.Data());
    } else {
        Fail("it is read-only");
    }
}

void ReadRecord(const Json& json, ValueRef value, const ReadOptions& options) {
    // Short forms end here, so afterRead is only called for the object form.
    if (ReadShortForm(json, value, options)) return;
    if (!json.is_object()) Fail("an object is expected");
    Errors errors;
    // Members are set in the order of the JSON text, not of the type, which matters for setters
    // that depend on each other.
    for (const auto& [name, part] : json.items()) {
        const TypeInfo::Found found = FindMember(value, name, options);
        if (!found && options.isLenient) continue;
        // Collecting around each member lets the next ones be read after a failure.
        errors.Collect([&] {
            if (!found) Fail("there is no field " + name + " in " + value.type->FullName());
            WithLocation(name, [&] { ReadMember(part, *found.member, found.owner, options); });
        });
    }
    // Runs even if some members have failed, since the others have been changed by then.
    if (value.type->afterRead) value.type->afterRead(value.data);
    // Listing the errors instead of throwing makes this record count as valid, so the list or
    // object around it keeps it. They are listed under the type's name rather than the full path,
    // so the same mistake in a hundred elements gives one entry in the set.
    if (options.skipped && !errors.text.empty()) options.skipped->insert(value.type->FullName() + "." + errors.text);
    else errors.Throw();
}

// Converters come first and see the JSON as it was given, before any lenient conversion.
void Read(const Json& json, ValueRef value, const ReadOptions& options) {
    const TypeInfo& type = *value.type;
    if (const JsonConverter* converter = ConverterFor(type, options.converters)) return ReadConverted(json, value, *converter);
    if (options.isLenient) {
        const Json converted = Convert(json, type.kind);
        // A null result means that there was nothing to convert. The original is then read as it
        // is, and any error refers to it.
        if (!converted.is_null()) return ReadExactly(converted, value, options);
    }
    ReadExactly(json, value, options);
}

void ReadEnum(const Json& json, ValueRef value) {
    // Numbers are stored without looking for a matching name. This also lets enums without
    // enumInfo be read, as names can't be looked up for those.
    if (json.is_number_integer()) return WriteInteger(value, json.get<int64_t>());
    const std::string name = json.is_string() ? json.get<std::string>() : std::string();
    const std::optional<int64_t> number = value.type->enumInfo ? value.type->enumInfo->Parse(name) : std::nullopt;
    if (!number) Fail("\"" + name + "\" is not in the REFLECT_ENUM of " + value.type->FullName());
    WriteInteger(value, *number);
}

void ReadList(const Json& json, ValueRef value, const ReadOptions& options) {
    if (!json.is_array()) Fail("a list is expected");
    const auto& list = *value.type->list;
    list.resize(value.data, json.size());
    // Asked again because some lists can't take on every size. Strict reading then insists on an
    // exact match, while lenient reading fills the common part: five elements for a list of three
    // set the first three.
    const size_t count = list.count(value.data);
    if (!options.isLenient && count != json.size()) Fail("a list of " + std::to_string(count) + " is expected");
    Errors errors;
    for (size_t i = 0; i < std::min(count, json.size()); ++i)
        errors.Collect([&] {
            WithLocation("[" + std::to_string(i) + "]", [&] { ReadNested(json[i], {&list.element(), list.at(value.data, i)}, options); });
        });
    errors.Throw();
}

void ReadMap(const Json& json, ValueRef value, const ReadOptions& options) {
    if (!json.is_object()) Fail("an object is expected");
    const auto& map = *value.type->map;
    const bool hasNames = map.key().kind == TypeKind::Text || map.key().enumInfo;  // other keys are written as JSON
    // A map is replaced even in strict mode, while a record keeps what the JSON doesn't mention.
    map.clear(value.data);
    Errors errors;
    for (const auto& [name, part] : json.items()) {
        Any key = Any::Make(map.key());
        const auto read = [&] {
            try {
                // The reverse of WriteMap: for integer keys "12" is parsed to the number 12. A
                // name that isn't valid JSON, like 2026-12-24, is passed on as a string, which
                // suits types with a short form in text.
                Read(hasNames || !Json::accept(name) ? Json(name) : ParseJson(name), {&map.key(), key.Data()}, options);
            } catch (const FormatError& error) {  // for example an enum value that only exists in another version
                if (!options.skipped) throw;
                // Only this entry is dropped; the map and its other entries stay valid.
                options.skipped->insert("[" + name + "]" + error.Message());
                return;
            }
            // The entry is made only once its key is known, so a wrong key adds nothing to the
            // map.
            ReadNested(part, {&map.value(), map.insert(value.data, key.Data())}, options);
        };
        errors.Collect([&] { WithLocation("[" + name + "]", read); });
    }
    errors.Throw();
}

void ReadReference(const Json& json, ValueRef value, const ReadOptions& options) {
    const auto& reference = *value.type->reference;
    // Both forms clear the reference, except that "" is first offered to the resolver.
    if (json.is_null() || json == "") {
        // An empty string can refer to the object that paths start from.
        Object* root = options.resolve && json.is_string() ? options.resolve(reference.target(), "") : nullptr;
        reference.set(value.data, root);
        return;
    }
    // The lenient functions pass no resolver, so a reference by name ends here for them.
    if (!json.is_string() || !options.resolve) Fail("a reference to " + reference.target().FullName() + " is expected");
    const std::string text = json.get<std::string>();
    Object* object = options.resolve(reference.target(), text);
    if (!object) Fail("\"" + text + "\" was not found");
    // The resolver is told the wanted type but may still return another; set refuses it by
    // returning false.
    if (!reference.set(value.data, object)) Fail("\"" + text + "\" is not a " + reference.target().FullName());
}

// Builds a new object instead of updating the present one, so members missing from the JSON get
// the values of a new object.
void ReadOwned(const Json& json, ValueRef value, const ReadOptions& options) {
    const auto& owned = *value.type->owned;
    if (json.is_null()) return owned.reset(value.data);
    const TypeInfo* type = &owned.target();
    // Copied because "class" has to be removed before the members are read; a strict ReadRecord
    // would report it as an unknown field.
    Json members = json;
    if (!options.isLenient && json.is_object() && json.contains("class")) {
        const std::string name = json["class"].get<std::string>();
        type = Types::Find(name);
        if (!type) Fail("there is no class " + name);
        members.erase("class");
    }
    // Checked before create, so the object held so far is still there after this error.
    if (type->isAbstract) Fail(type->FullName() + " is abstract");
    if (!owned.create(value.data, *type)) Fail(type->FullName() + " is not a " + owned.target().FullName());
    void* object = owned.get(value.data);
    // With several base classes, a derived object can start at another address than its base. So
    // the pointer for a derived class is obtained from the Object rather than from the owner's
    // target pointer.
    if (type != &owned.target() && type->fromObject) object = type->fromObject(owned.object(value.data));
    Read(members, {type, object}, options);
}

// The JSON decides the type that is stored: 2 becomes an int, 2.0 a float. Integers have to be
// tested first, because is_number is true for them as well.
void ReadAny(const Json& json, Any& any) {
    if (json.is_boolean()) any = json.get<bool>();
    else if (json.is_number_integer()) any = json.get<int>();
    else if (json.is_number()) any = json.get<float>();
    else if (json.is_string()) any = json.get<std::string>();
    else Fail("a boolean, a number or a string is expected");
}

// Accepts only the JSON type that belongs to each kind; lenient conversions have been done by
// Read.
void ReadExactly(const Json& json, ValueRef value, const ReadOptions& options) {
    const TypeInfo& type = *value.type;
    switch (type.kind) {
        case TypeKind::Bool:
            if (!json.is_boolean()) Fail("true or false is expected");
            *static_cast<bool*>(value.data) = json.get<bool>();
            return;
        case TypeKind::Integer:
            if (!json.is_number_integer()) Fail("a whole number is expected");
            if (!Fits(json, type)) Fail("the number " + json.dump() + " is too large");
            return WriteInteger(value, json.get<int64_t>());
        case TypeKind::Real:
            if (!json.is_number()) Fail("a number is expected");
            return WriteReal(value, json.get<double>());
        case TypeKind::Text:
            if (!json.is_string()) Fail("a string is expected");
            *static_cast<std::string*>(value.data) = json.get<std::string>();
            return;
        case TypeKind::Enum:
            return ReadEnum(json, value);
        case TypeKind::Record:
            return ReadRecord(json, value, options);
        case TypeKind::List:
            return ReadList(json, value, options);
        case TypeKind::Map:
            return ReadMap(json, value, options);
        case TypeKind::Optional:
            if (json.is_null()) return type.optional->reset(value.data);
            // The optional is filled before its content is read. Going through Read lets
            // converters and lenient conversions apply to the content too.
            return Read(json, {&type.optional->element(), type.optional->emplace(value.data)}, options);
        case TypeKind::Reference:
            return ReadReference(json, value, options);
        case TypeKind::Owned:
            return ReadOwned(json, value, options);
        case TypeKind::Any:
            return ReadAny(json, *static_cast<Any*>(value.data));
        case TypeKind::Tree:
            *static_cast<Json*>(value.data) = json;
            return;
        case TypeKind::Opaque:
            Fail(type.FullName() + " has no JSON form");
    }
}

// ---- writing

struct WriteContext {
    // Borrowed from the caller of WriteJson, and shared by each nested context.
    const JsonConverters& converters;
    int depth = 0;

    /// For the parts of a value. Throws if they are nested too deeply, as in objects that own each other.
    WriteContext Nested() const {
        if (depth == MaxJsonDepth) throw FormatError("The value is nested too deeply");
        return {converters, depth + 1};
    }
};

// Declared ahead, since the writers of compound values call it for their parts.
Json Write(ValueRef value, const WriteContext& context);

Json WriteRecord(ValueRef value, const WriteContext& context) {
    // Gets the value itself, not a copy, so writing can change the object.
    if (value.type->beforeWrite) value.type->beforeWrite(value.data);
    Json json = Json::object();
    value.type->ForEachMember(value.data, [&](const Member& member, void* owner) {
        if (!member.isPublic) return;
        if (member.field) {
            json[std::string(member.name)] = Write({&member.type(), member.field(owner)}, context);
        } else {
            // Properties are fetched through their getter into a temporary, which has to live
            // until Write has copied it into the tree.
            Any temporary = Any::Make(member.type());
            member.Get(owner, temporary.Data());
            json[std::string(member.name)] = Write({&member.type(), temporary.Data()}, context);
        }
    });
    return json;
}

Json WriteList(ValueRef value, const WriteContext& context) {
    const auto& list = *value.type->list;
    Json json = Json::array();
    for (size_t i = 0; i < list.count(value.data); ++i) json.push_back(Write({&list.element(), list.at(value.data, i)}, context));
    return json;
}

Json WriteMap(ValueRef value, const WriteContext& context) {
    const auto& map = *value.type->map;
    const TypeInfo& keyType = map.key();
    Json json = Json::object();
    auto& entries = json.get_ref<Json::object_t&>();  // json[name] would search all entries before each
    for (size_t i = 0; i < map.count(value.data); ++i) {
        // ValueRef holds a mutable pointer, but the key is only meant to be read here: changing it
        // would break the map's order or hashing.
        const ValueRef key{&keyType, const_cast<void*>(map.keyAt(value.data, i))};
        const bool hasName = keyType.kind == TypeKind::Enum && keyType.enumInfo;
        // Enum keys are written by name, although enum values are written as numbers elsewhere.
        // Text keys are used directly, and others as their JSON text: 12 becomes "12".
        const Json name = hasName ? Json(keyType.enumInfo->NameOf(ReadInteger(key))) : Write(key, context);
        // Appends without looking for an equal name, so this relies on different keys giving
        // different names.
        entries.emplace_back(name.is_string() ? name.get<std::string>() : name.dump(),
                             Write({&map.value(), map.valueAt(value.data, i)}, context));
    }
    return json;
}

Json WriteOwned(ValueRef value, const WriteContext& context) {
    const auto& owned = *value.type->owned;
    if (!owned.get(value.data)) return {};
    // The object may be of a class derived from the declared target, and all its members should be
    // written.
    const TypeInfo& type = owned.runTimeType(value.data);
    Object* object = type.fromObject ? owned.object(value.data) : nullptr;
    Json json = Write({&type, object ? type.fromObject(object) : owned.get(value.data)}, context);
    // Added only if the class differs from the target, since ReadOwned assumes the target if
    // "class" is missing.
    if (&type != &owned.target()) json["class"] = type.FullName();
    return json;
}

Json Write(ValueRef value, const WriteContext& context) {
    const TypeInfo& type = *value.type;
    if (const JsonConverter* converter = ConverterFor(type, &context.converters)) return converter->WriteJson(value);
    switch (type.kind) {
        case TypeKind::Bool:
            return *static_cast<bool*>(value.data);
        case TypeKind::Integer:
        case TypeKind::Enum:
            return ReadInteger(value);
        case TypeKind::Real:
            if (type.size == sizeof(float)) return *static_cast<float*>(value.data);
            return ReadReal(value);
        case TypeKind::Text:
            return *static_cast<std::string*>(value.data);
        case TypeKind::Record:
            // Records, lists and maps each add a level. Optional, owned and Any values pass the
            // context on unchanged, as they add no level of their own to the JSON.
            return WriteRecord(value, context.Nested());
        case TypeKind::List:
            return WriteList(value, context.Nested());
        case TypeKind::Map:
            return WriteMap(value, context.Nested());
        case TypeKind::Optional: {
            void* inner = type.optional->get(value.data);
            return inner ? Write({&type.optional->element(), inner}, context) : Json();
        }
        case TypeKind::Owned:
            return WriteOwned(value, context);
        case TypeKind::Any: {
            const Any& any = *static_cast<Any*>(value.data);
            // Only the content is written, without its type, so ReadAny chooses the type anew from
            // the JSON.
            return any.IsEmpty() ? Json() : Write({any.Type(), any.Data()}, context);
        }
        case TypeKind::Tree:
            return *static_cast<Json*>(value.data);
        case TypeKind::Reference:
            return {};
        case TypeKind::Opaque:
            throw NotSupportedError(type.FullName() + " has no JSON form");
    }
    return {};
}

}  // namespace

// No location is added at this level, so if the value itself is wrong, the message starts with ":
// ", ready for a caller to put a name in front.
void ReadJson(const Json& json, ValueRef value, const ReferenceResolver& resolve) { Read(json, value, {resolve}); }
void ReadJsonLeniently(const Json& json, ValueRef value) { Read(json, value, {{}, true}); }
void ReadJsonLeniently(const Json& json, ValueRef value, const JsonConverters& converters, std::set<std::string>* skipped) {
    Read(json, value, {{}, true, &converters, skipped});
}

// Counts objects and lists, including empty ones, but not the plain values in them. With one level
// left, [1] passes and [[1]] throws. The count also bounds this function's own recursion.
static void CheckDepth(const Json& json, int levels = MaxJsonDepth) {
    if (!json.is_structured()) return;
    if (levels == 0) throw FormatError("The JSON text is nested too deeply");
    for (const Json& part : json) CheckDepth(part, levels - 1);
}

Json WriteJson(ValueRef value) { return WriteJson(value, {}); }
Json WriteJson(ValueRef value, const JsonConverters& converters) {
    Json json = Write(value, {converters});
    CheckDepth(json);  // members of type Json aren't checked by WriteContext
    return json;
}

Json ParseJson(std::string_view text) {
    try {
        // The last two arguments turn on exceptions and allow comments.
        Json json = Json::parse(text, nullptr, true, true);
        CheckDepth(json);
        return json;
    } catch (const nlohmann::json::parse_error& error) {
        throw FormatError(error.what());
    }
}

// The false keeps non-ASCII characters as they are instead of escaping them. Without the replace
// handler, dump would throw on invalid UTF-8.
std::string FormatJson(const Json& json, int indent) { return json.dump(indent, ' ', false, Json::error_handler_t::replace); }

}  // namespace Engine
