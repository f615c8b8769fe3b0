/*
 * Parses a content file through a callback that sees each key as it is read, since the finished
 * JSON object would no longer show that a field was there twice.
 */
#include "engine/resources/ContentFile.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/store/Files.h"

namespace Engine {

Json ReadContentFile(const std::filesystem::path& file) {
    std::vector<std::vector<std::string>> objects;  // the fields so far of each object around the current position
    const auto check = [&](int depth, Json::parse_event_t event, const Json& value) {
        if (depth > MaxJsonDepth) throw FormatError("It is nested too deeply");
        if (event == Json::parse_event_t::object_start) objects.emplace_back();
        if (event == Json::parse_event_t::object_end) objects.pop_back();
        if (event != Json::parse_event_t::key) return true;
        std::vector<std::string>& fields = objects.back();
        const auto& name = value.get_ref<const std::string&>();
        const bool isTwice = std::ranges::find(fields, name) != fields.end();
        fields.push_back(name);
        if (!isTwice) return true;
        std::string location;
        // The last field of each open object leads to the duplicate: {"a": {"b": 1, "b": 2}} gives
        // "a.b". Positions in arrays aren't part of it.
        for (const auto& each : objects) location += (location.empty() ? "" : ".") + each.back();
        throw FormatError(location + ": the field is there twice");
    };
    try {
        // The last two arguments turn on exceptions and allow comments in the file.
        return Json::parse(Files::ReadText(file).value(), check, true, true);
    } catch (const nlohmann::json::parse_error& error) {
        throw FormatError(error.what());
    }
}

}  // namespace Engine
