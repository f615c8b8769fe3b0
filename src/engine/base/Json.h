#pragma once
#include <nlohmann/json_fwd.hpp>

#include "engine/base/Delegate.h"
#include "engine/base/TypeInfo.h"

namespace Engine {

/// A JSON tree that keeps the order of the document. Who looks into one includes <nlohmann/json.hpp>, which is too
/// large for a header that everybody reads.
using Json = nlohmann::ordered_json;

/// Finds the object that a text in data refers to; none when there is no such thing.
using ReferenceResolver = Delegate<Object*(const TypeInfo& target, const std::string& text)>;

/// Fills a value of any reflected type from JSON: records by member name, enums by name or number,
/// vectors also as [x, y, z] or one number for all, colours also as "#FF3D78", curves as a number
/// or as [[time, value], ...], eases by name or as a curve. What JSON leaves out stays as it is.
///
/// An unknown member or a wrong value is a format error that begins with its place:
/// "limits[2].x: a number is expected".
void ReadJson(const Json& json, ValueRef value, const ReferenceResolver& resolve = {});

template <class T>
void ReadJson(const Json& json, T& value) {
    ReadJson(json, ValueRef{&TypeOf<T>(), &value});
}

/// The same for what comes from outside, like remote configuration: names match in any case, unknown ones
/// and null change nothing, 60.0 and "60" are whole numbers, and a nested object or list takes the whole
/// place of the one before. Hidden members are out of reach, and data choose no classes. A wrong value is an error,
/// too, but all others have been read by then.
void ReadJsonLoosely(const Json& json, ValueRef value);

template <class T>
void ReadJsonLoosely(const Json& json, T& value) {
    ReadJsonLoosely(json, ValueRef{&TypeOf<T>(), &value});
}

/// The plain object form: public members by name, those of the bases first, enums as numbers. References
/// are null, since they mean nothing elsewhere; what has no form at all is an error, and so is what nests too deeply to
/// be read again.
Json WriteJson(ValueRef value);

template <class T, class Tree = Json>
Tree WriteJson(const T& value) {
    Tree (*const write)(ValueRef) = WriteJson;  // named by way of the parameter, since the tree is only declared here
    return write({&TypeOf<T>(), const_cast<T*>(&value)});
}

/// Whoever copies, reads or writes a tree goes one call deeper with each level of it.
inline constexpr int DeepestJson = 512;

/// Parses a text; a format error says where it breaks.
Json ParseJson(std::string_view text);
/// The text of a tree, with so many spaces for each level, or in one line. Texts from outside may be any bytes: what
/// is no UTF-8 in them is replaced.
std::string FormatJson(const Json& json, int indent = -1);

/// Reads and writes numbers of any width.
int64_t ReadInteger(ValueRef value);
void WriteInteger(ValueRef value, int64_t number);
double ReadReal(ValueRef value);
void WriteReal(ValueRef value, double number);

}  // namespace Engine
