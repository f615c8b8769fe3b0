#pragma once
#include <nlohmann/json_fwd.hpp>

#include "engine/base/Delegate.h"
#include "engine/base/TypeInfo.h"

namespace Engine {

/// A JSON document that keeps its order. To access its contents, include <nlohmann/json.hpp>, which is too
/// large for a widely used header.
using Json = nlohmann::ordered_json;

/// Resolves a reference given as a string; null if there is no such object.
using ReferenceResolver = Delegate<Object*(const TypeInfo& target, const std::string& text)>;

/// Fills a value of any reflected type from JSON: records by member name, enums by name or number, vectors also
/// as [x, y, z] or one number for all, colours also as "#FF3D78", curves also as a number or as [[time, value],
/// ...], eases by name or as a curve, dates as "2026-12-24". Members missing from the JSON are left unchanged.
///
/// Unknown members and wrong values are format errors that start with the location: "limits[2].x: a number
/// is expected". They are thrown once all other values have been read.
void ReadJson(const Json& json, ValueRef value, const ReferenceResolver& resolve = {});

template <class T>
void ReadJson(const Json& json, T& value) {
    ReadJson(json, ValueRef{&TypeOf<T>(), &value});
}

/// The lenient version, for external data such as remote configuration. Names match in any case; unknown names
/// are ignored; null clears optional members and shared pointers, and is ignored for others; 60.0 and "60" count
/// as integers; a nested object or list replaces the old one entirely. Hidden members can't be set, and the data
/// can't choose classes. A wrong value still throws, but only after all the others have been read.
void ReadJsonLeniently(const Json& json, ValueRef value);

template <class T>
void ReadJsonLeniently(const Json& json, T& value) {
    ReadJsonLeniently(json, ValueRef{&TypeOf<T>(), &value});
}

/// Writes a value as plain JSON: public members by name, base classes first, enums as numbers, references as
/// null. Throws for types without a JSON form and for data nested too deeply to be read back.
Json WriteJson(ValueRef value);

template <class T, class Tree = Json>
Tree WriteJson(const T& value) {
    Tree (*const write)(ValueRef) = WriteJson;  // returns Tree instead of Json, which is only declared here
    return write({&TypeOf<T>(), const_cast<T*>(&value)});
}

/// Copying, reading and writing a tree recurse once per level, so depth is limited.
inline constexpr int MaxJsonDepth = 512;

/// Throws a format error with the position if the text isn't valid JSON. Comments are allowed.
Json ParseJson(std::string_view text);
/// Indents by this many spaces per level; on one line if negative. Invalid UTF-8 is replaced.
std::string FormatJson(const Json& json, int indent = -1);

// Read and write values of any integer, enum or floating-point type.
int64_t ReadInteger(ValueRef value);
void WriteInteger(ValueRef value, int64_t number);
double ReadReal(ValueRef value);
void WriteReal(ValueRef value, double number);

}  // namespace Engine
