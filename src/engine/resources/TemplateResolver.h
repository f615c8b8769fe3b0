#pragma once
#include <unordered_map>

#include "engine/resources/Resources.h"

namespace Engine {

/// Works into a template's document what it extends; TemplateReader says how such a document looks. A part that cannot
/// be read costs itself, and of a child whose own template cannot be read an empty object is left.
class TemplateResolver {
public:
    /// Hears of each part that cannot be read. It may throw: then the whole document is given up.
    using ErrorListener = void(std::string_view path, std::string_view place, const std::exception& error);

    TemplateResolver(const std::string& path, ErrorListener* tell) : path(path), tell(tell) {}
    Json Resolve(const Json& json) const;

    /// How far above a component lies the root that its references start from, when it came out of another template.
    static constexpr const char* RootAbove = "#rootAbove";

private:
    template <class F>
    bool Guard(const std::string& place, F&& read) const;
    Json Resolve(const Json& json, const std::string& place) const;
    Json Extended(const std::string& name) const;
    void Merge(Json& base, const Json& change, const std::string& place) const;
    void MergeChild(Json& base, const Json& child, const std::string& place) const;
    Json ReadChild(const Json& child, const std::string& place) const;
    void Replace(Json& base, const std::string& at, const Json& value, const std::string& place) const;

    const std::string path;
    ErrorListener* const tell;
};

/// False when a part of this template could not be read. For whoever can do without it rather than with half of it.
bool IsWholeTemplate(std::string_view path);

/// Names an object's components, handed in one after the other: "Class", then "Class#2".
class ComponentKeys {
public:
    std::string Next(const Json& component);

private:
    std::unordered_map<std::string, int> seen;
};

}  // namespace Engine
