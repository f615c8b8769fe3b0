#pragma once
#include <unordered_map>

#include "engine/base/Json.h"

namespace Engine {

/// Merges a template's document with everything it extends; see TemplateReader for the format. A part that
/// can't be read is dropped; a child whose template can't be read becomes an empty object.
class TemplateResolver {
public:
    explicit TemplateResolver(const std::string& path) : files{path} {}

    /// Null if it extends something that can't be read.
    Json Resolve(const Json& json);
    /// One line for each part that couldn't be read.
    const std::vector<std::string>& Errors() const { return errors; }

    /// A field added to components from other templates: how many levels up the roots of these templates are, the innermost
    /// first. Paths in references start at one of them, since each template can set fields of those that it extends.
    static constexpr const char* RootsAbove = "#rootsAbove";

private:
    template <class F>
    bool Guard(const std::string& location, F&& read);
    Json Resolve(const Json& json, const std::string& location);
    Json Extended(const std::string& name);
    void Merge(Json& base, const Json& change, const std::string& location);
    void MergeChild(Json& base, Json& added, const Json& child, const std::string& location);
    Json ReadChild(const Json& child, const std::string& location);
    void Replace(Json& base, const std::string& target, const Json& value, const std::string& location);

    std::vector<std::string> files;  // paths being read, each extending the next
    std::vector<std::string> errors;
};

/// Numbers an object's components by class, in order: "Class", then "Class#2".
class ComponentKeys {
public:
    std::string Next(const Json& component);

private:
    std::unordered_map<std::string, int> seen;
};

}  // namespace Engine
