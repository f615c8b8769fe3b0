/*
 * Loads a JSON object of strings from the content folder on the first request and keeps it, so
 * that later lookups by key work from memory.
 */
#include "framework/debug/BuildInfo.h"

#include "engine/base/Statics.h"
#include "engine/store/Files.h"
#include "framework/json/Json.h"

namespace Modules::General {

using namespace Engine;
using Dictionary = OrderedMap<std::string, std::string>;

static std::optional<Dictionary>& buildInfoDictionary() {
    static auto* dictionary = new std::optional<Dictionary>();
    // A reset destroys the dictionary, so a reference obtained before it must not be used
    // afterwards.
    static const Statics::Reset reset{[] { dictionary->reset(); }};
    return *dictionary;
}

const Dictionary& BuildInfo::BuildInfoDictionary() {
    std::optional<Dictionary>& dictionary = buildInfoDictionary();
    if (dictionary) return *dictionary;
    try {
        dictionary = Quillon::Json::Deserialize<Dictionary>(Files::ReadText(Files::ContentFolder() / BuildInfoFilePath));
    } catch (const Error&) {  // not a JSON object of strings
    }
    // After a failure an empty dictionary is stored, so the next call returns at the first check
    // instead of trying the file again.
    if (!dictionary) dictionary.emplace();
    return *dictionary;
}

std::string BuildInfo::GetInfoByKey(std::string_view key) {
    const std::string* value = BuildInfoDictionary().Find(key);
    return value ? *value : std::string();
}

}  // namespace Modules::General
