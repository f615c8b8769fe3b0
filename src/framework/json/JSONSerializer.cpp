/*
 * Writes a value as compact JSON into one string. SerializeValue unwraps the value with Innermost,
 * lets a converter replace it if its type has one, and otherwise writes lists and dictionaries
 * itself by calling itself for the contents, leaving numbers, enums, GUIDs and records to
 * SerializeOther. Output goes to one shared builder in the order of the calls, so separators must
 * be appended between values, not afterwards. A serializer lives for a single Serialize call.
 */
#include "framework/json/JSONSerializer.h"

#include <charconv>
#include <nlohmann/json.hpp>

#include "engine/base/Guid.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "framework/json/JSONCustomConverter.h"

namespace Quillon {

using namespace Engine;

namespace {

/// Unwraps optionals, pointers and Any. The result has no type if the value is null. References to other objects
/// count as null, since those won't exist in another run.
ValueRef Innermost(ValueRef value) {
    // Wrappers can be nested, such as an optional inside an Any, so this repeats until another
    // kind is reached. An empty Any has no type, which ends the loop.
    while (value.type) {
        const TypeInfo& type = *value.type;
        if (type.kind == TypeKind::Any) {
            const Any& any = *static_cast<const Any*>(value.data);
            value = {any.Type(), any.Data()};
        } else if (type.kind == TypeKind::Optional) {
            void* inner = type.optional->get(value.data);
            value = {inner ? &type.optional->element() : nullptr, inner};
        } else if (type.kind == TypeKind::Owned) {
            void* inner = type.owned->get(value.data);
            if (!inner) return {};
            const TypeInfo& own = type.owned->runTimeType(value.data);  // a derived class has additional members
            // The pointer from get belongs to the declared type. For a derived one it has to be
            // obtained anew from the object, as its address may differ.
            if (&own != &type.owned->target()) inner = own.fromObject(type.owned->object(value.data));
            value = {&own, inner};
        } else {
            return type.kind == TypeKind::Reference ? ValueRef() : value;
        }
    }
    return {};
}

}  // namespace

std::string JSONSerializer::Serialize(ValueRef value) {
    JSONSerializer serializer;
    if (SerializeEnumAsString) {
        // The request holds for one call: it is cleared before writing starts, so an exception
        // later on can't leave it set for the next call.
        SerializeEnumAsString = false;
        serializer.writesEnumNames = true;
    }
    serializer.SerializeValue(value);
    return std::move(serializer.builder);
}

void JSONSerializer::SerializeValue(ValueRef value) {
    value = Innermost(value);
    if (!value.type) {
        builder += "null";
        return;
    }
    // Scalars and converted values count as levels too, so a converter that returned its own type
    // would end here and not in endless recursion. The depth isn't restored on a throw, but the
    // serializer is discarded then.
    if (depth == MaxJsonDepth) throw InvalidOperationError("The value is nested too deeply for JSON");
    ++depth;
    const TypeInfo& type = *value.type;
    // Converters come before the kinds, so a type that has one isn't written member by member. The
    // converted value must stay alive during the nested call, which only gets a reference to it.
    if (const JSONCustomConverter* converter = Json::ConverterOf(type)) {
        const Any converted = converter->Serialize(value);
        SerializeValue({converted.Type(), converted.Data()});
    } else if (type.kind == TypeKind::Text) {
        SerializeString(*static_cast<const std::string*>(value.data));
    } else if (type.kind == TypeKind::Bool) {
        builder += *static_cast<const bool*>(value.data) ? "true" : "false";
    } else if (type.kind == TypeKind::List) {
        builder += '[';
        for (size_t i = 0; i < type.list->count(value.data); ++i) {
            if (i != 0) builder += ',';
            // A null element is written as null, so the later elements keep their index.
            SerializeValue({&type.list->element(), type.list->at(value.data, i)});
        }
        builder += ']';
    } else if (type.kind == TypeKind::Map) {
        builder += '{';
        for (size_t i = 0; i < type.map->count(value.data); ++i) {
            if (i != 0) builder += ',';
            // Keys are written like any value, so integer keys appear without quotes; the parser's
            // ConvertKey accepts them that way.
            SerializeValue({&type.map->key(), const_cast<void*>(type.map->keyAt(value.data, i))});
            builder += ':';
            SerializeValue({&type.map->value(), type.map->valueAt(value.data, i)});
        }
        builder += '}';
    } else {
        SerializeOther(value);
    }
    --depth;
}

void JSONSerializer::SerializeString(std::string_view text) {
    // The strings run in parallel: the line feed at index 4 of the first is written as the n at
    // index 4 of the second.
    static constexpr std::string_view special = "\"\\\b\f\n\r\t", escapes = "\"\\bfnrt";
    static constexpr char digits[] = "0123456789abcdef";
    // Printable ASCII only; the delete character 127 is left out and gets a numeric escape. The
    // output is therefore pure ASCII.
    const auto isPlain = [](char c) { return c >= 32 && c <= 126 && c != '"' && c != '\\'; };
    const auto isAscii = [](char c) { return static_cast<unsigned char>(c) < 0x80; };
    const auto escape = [&](char16_t unit) {
        builder += "\\u";
        // Writes four hex digits from the top down: 0x00E9 gives 0, 0, e, 9.
        for (int shift = 12; shift >= 0; shift -= 4) builder += digits[unit >> shift & 15];
    };
    builder += '"';
    for (size_t at = 0; at < text.size();) {
        size_t end = at;
        while (end < text.size() && isPlain(text[end])) ++end;
        builder += text.substr(at, end - at);
        if (end == text.size()) break;
        at = end;
        if (const size_t index = special.find(text[at]); index != std::string_view::npos) {
            builder += '\\';
            builder += escapes[index];
            ++at;
        } else if (isAscii(text[at])) {  // a control character
            escape(static_cast<char16_t>(text[at++]));
        } else {
            while (end < text.size() && !isAscii(text[end])) ++end;
            // The whole run of non-ASCII bytes is converted at once, so no multi-byte character is
            // split. One above U+FFFF gives two units and thus two adjacent escapes, which the
            // parser joins again.
            for (const char16_t unit : ToUtf16(text.substr(at, end - at))) escape(unit);
            at = end;
        }
    }
    builder += '"';
}

void JSONSerializer::SerializeOther(ValueRef value) {
    const TypeInfo& type = *value.type;
    // The longest 64-bit number has 20 characters, sign included, so to_chars has enough room and
    // its error code can be ignored.
    char buffer[24];
    const auto write = [&](auto number) { builder.append(buffer, std::to_chars(buffer, buffer + sizeof(buffer), number).ptr); };
    switch (type.kind) {
        case TypeKind::Integer:
            // Characters are written as a string of one character, not as their code.
            if (Json::IsCharacter(type)) {
                std::string text;
                AppendUtf8(text, static_cast<char32_t>(ReadInteger(value)));
                SerializeString(text);
            } else if (type.isSigned) {
                write(ReadInteger(value));
            } else {
                // Without the cast, a 64-bit number with its top bit set would be written as
                // negative.
                write(static_cast<uint64_t>(ReadInteger(value)));
            }
            return;
        case TypeKind::Real:
            builder +=
                type.size == sizeof(float) ? FormatRoundTrip(*static_cast<const float*>(value.data)) : FormatRoundTrip(ReadReal(value));
            return;
        case TypeKind::Enum:
            if (type.size != sizeof(int32_t)) throw InvalidCastError(type.FullName() + " is not a 32-bit enum");
            // Names need both the request and the type's name table; otherwise the number is
            // written.
            if (writesEnumNames && type.enumInfo) SerializeString(type.enumInfo->NameOf(ReadInteger(value)));
            else write(static_cast<int32_t>(ReadInteger(value)));
            return;
        case TypeKind::Record:
            return SerializeClass(value);
        default:
            if (&type != &TypeOf<Guid>()) throw NotSupportedError(type.FullName() + " can't be written as JSON");
            SerializeString(static_cast<const Guid*>(value.data)->ToString());
    }
}

void JSONSerializer::SerializeClass(ValueRef value) {
    // Has to run before the members are visited, since it may change what they hold.
    if (value.type->beforeWrite) value.type->beforeWrite(value.data);
    bool isFirst = true;
    builder += '{';
    value.type->ForEachMember(value.data, [&](const Member& member, void* owner) {
        if (!member.isPublic || !member.field) return;
        const ValueRef field = Innermost({&member.type(), member.field(owner)});
        // Null members are left out altogether, unlike null list elements. This is decided before
        // the comma, so a skipped member leaves no stray separator.
        if (!field.type) return;
        // exchange returns the old value, so the first member written gets no comma and the later
        // ones do.
        if (!std::exchange(isFirst, false)) builder += ',';
        SerializeString(member.name);
        builder += ':';
        SerializeValue(field);
    });
    builder += '}';
}

}  // namespace Quillon
