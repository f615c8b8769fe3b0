#pragma once
#include <unordered_map>

#include "engine/base/Json.h"

namespace Engine {

/// Works into a template's document what it extends; TemplateReader says how such a document looks. A part that cannot
/// be read costs itself, and of a child whose own template cannot be read an empty object is left.
class TemplateResolver {
public:
    explicit TemplateResolver(const std::string& path) : files{path} {}

    /// Null when it extends what cannot be read.
    Json Resolve(const Json& json);
    /// A line for each part that could not be read.
    const std::vector<std::string>& Errors() const { return errors; }

    /// How far above a component lies the root that its references start from, when it came out of another template.
    static constexpr const char* RootAbove = "#rootAbove";

private:
    template <class F>
    bool Guard(const std::string& place, F&& read);
    Json Resolve(const Json& json, const std::string& place);
    Json Extended(const std::string& name);
    void Merge(Json& base, const Json& change, const std::string& place);
    void MergeChild(Json& base, const Json& child, const std::string& place);
    Json ReadChild(const Json& child, const std::string& place);
    void Replace(Json& base, const std::string& at, const Json& value, const std::string& place);

    std::vector<std::string> files;  // being read: each extends the next one
    std::vector<std::string> errors;
};

/// Names an object's components, handed in one after the other: "Class", then "Class#2".
class ComponentKeys {
public:
    std::string Next(const Json& component);

private:
    std::unordered_map<std::string, int> seen;
};

}  // namespace Engine
