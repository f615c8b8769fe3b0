/*
 * Keeps strings in CustomPrefStore under the caller's own keys, behind a single shared instance.
 * Saving doesn't ask for a flush, but removing a key does.
 */
#include "framework/prefs/StorageUtility.h"

#include "framework/prefs/CustomPrefStore.h"

namespace Modules::General::Utilities::StorageUtility {

std::string AndroidPrefStoreStorage::Load(const std::string& key) { return CustomPrefStore::GetString(key); }
void AndroidPrefStoreStorage::Save(const std::string& key, const std::string& value) { CustomPrefStore::SetString(key, value); }
void AndroidPrefStoreStorage::Remove(const std::string& key) { CustomPrefStore::DeleteKey(key); }

StorageUtility::StorageUtility() : concreteStorage(std::make_unique<AndroidPrefStoreStorage>()) { concreteStorage->Initialize(); }

StorageUtility& StorageUtility::Instance() {
    // Created on the first call, which C++ makes thread-safe, and never deleted, so it outlives
    // other statics at exit.
    static auto* instance = new StorageUtility();
    return *instance;
}

}  // namespace Modules::General::Utilities::StorageUtility
