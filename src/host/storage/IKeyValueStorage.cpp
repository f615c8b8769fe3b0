/*
 * Implements two string stores: one forwards to the static Preferences, so its instances share
 * their entries, and the other has its own map in each instance.
 */
#include "host/storage/IKeyValueStorage.h"

#include "engine/base/Error.h"
#include "engine/store/Preferences.h"

namespace Modules::Vessik::Storage {

using Engine::Preferences;

bool PrefStoreStorage::ContainsKey(const std::string& key) const { return Preferences::Has(key); }

bool PrefStoreStorage::Remove(const std::string& key) {
    // Must be asked before deleting, or the result would be false even for a key that existed.
    const bool exists = ContainsKey(key);
    Preferences::Delete(key);
    return exists;
}

std::optional<std::string> PrefStoreStorage::TryGetValue(const std::string& key) const {
    // Get alone can't tell a missing key from a stored empty string, so the key is checked first.
    return ContainsKey(key) ? std::optional(Get(key)) : std::nullopt;
}

void PrefStoreStorage::Save() { Preferences::Flush(); }
std::string PrefStoreStorage::Get(const std::string& key) const { return Preferences::GetString(key); }
void PrefStoreStorage::Set(const std::string& key, std::string value) { Preferences::SetString(key, std::move(value)); }

std::optional<std::string> InMemoryKeyValueStorage::TryGetValue(const std::string& key) const {
    const auto found = values.find(key);
    return found != values.end() ? std::optional(found->second) : std::nullopt;
}

std::string InMemoryKeyValueStorage::Get(const std::string& key) const {
    // Tests the optional, not the text, so a stored empty string is returned and doesn't throw.
    if (const auto value = TryGetValue(key)) return *value;
    throw Engine::KeyNotFoundError("There is no value with the key " + key);
}

}  // namespace Modules::Vessik::Storage
