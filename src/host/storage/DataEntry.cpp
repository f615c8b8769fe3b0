/*
 * Keeps one value under one key by passing it through a serializer to a key-value store as text.
 * Load and Save catch what goes wrong and log it, so callers see an empty result or false instead
 * of an exception. Only the constructor throws, for a missing argument.
 */
#include "host/storage/DataEntry.h"

#include "engine/base/Text.h"
#include "host/storage/DataSourceUtilities.h"

namespace Modules::Vessik::Storage {

using namespace Engine;

DataEntry::DataEntry(std::string givenKey, KeyValueStoragePtr givenStorage, Serialization::SerializerPtr givenSerializer)
    : key(std::move(givenKey)), storage(std::move(givenStorage)), serializer(std::move(givenSerializer)) {
    // Trimming is just for the check: a key of blanks is refused, but " a " is stored with its
    // blanks.
    if (Trim(key).empty()) throw ArgumentNullError("key");
    if (!storage) throw ArgumentNullError("storage");
    if (!serializer) throw ArgumentNullError("serializer");
}

Any DataEntry::Load(const TypeInfo& type) const {
    try {
        // A missing key gives no text, so the result is empty and nothing is logged.
        const std::optional<std::string> text = storage->TryGetValue(key);
        Any value;
        if (text && !DataSourceUtilities::TryDeserialize(*serializer, *text, type, value)) DataSourceUtilities::LogUnsupported(*serializer);
        return value;
    } catch (const KeyNotFoundError&) {
        DataSourceUtilities::LogFailure("Failed to get data by key '" + key + "'");
    } catch (...) {
        DataSourceUtilities::LogFailure("Failed to deserialize object from data by key '" + key + "'. See below for details.");
    }
    return {};
}

bool DataEntry::Save(ValueRef value) {
    try {
        std::string text;
        // The value becomes text before the store is touched, so a failure here leaves the
        // previous text in place.
        if (!DataSourceUtilities::TrySerialize(*serializer, text, value)) return DataSourceUtilities::LogUnsupported(*serializer), false;
        storage->Set(key, std::move(text));
        // Set has already replaced the text at this point; if this step throws, the result is
        // false all the same.
        storage->Save();
        return true;
    } catch (...) {
        DataSourceUtilities::LogFailure("Failed to serialize object for key '" + key + "'. See below for details.");
        return false;
    }
}

}  // namespace Modules::Vessik::Storage
