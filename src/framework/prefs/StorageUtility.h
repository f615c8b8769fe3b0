/*
 * Hides where strings are stored behind one interface, so that callers depend only on
 * StorageUtility. Its single instance creates and initializes a storage in its constructor and
 * then passes each call on to it. Keys aren't prefixed, so they share one namespace with
 * everything else in CustomPrefStore.
 */
#pragma once
#include <memory>
#include <string>

namespace Modules::General::Utilities::StorageUtility {

/// Stores strings by key.
class IStorage {
public:
    virtual ~IStorage() = default;
    virtual void Initialize() = 0;
    /// Empty if the key is missing.
    virtual std::string Load(const std::string& key) = 0;
    virtual void Save(const std::string& key, const std::string& value) = 0;
    virtual void Remove(const std::string& key) = 0;
};

/// Uses the preferences.
class AndroidPrefStoreStorage : public IStorage {
public:
    void Initialize() override {}
    std::string Load(const std::string& key) override;
    void Save(const std::string& key, const std::string& value) override;
    void Remove(const std::string& key) override;
};

class EditorStorage final : public AndroidPrefStoreStorage {};

/// The storage for this platform.
class StorageUtility {
public:
    static StorageUtility& Instance();

    std::string Load(const std::string& key) { return concreteStorage->Load(key); }
    void Save(const std::string& key, const std::string& value) { concreteStorage->Save(key, value); }
    void Remove(const std::string& key) { concreteStorage->Remove(key); }

private:
    StorageUtility();

    // Set in the constructor and not replaced afterwards, so the methods above use it without a
    // null check.
    std::unique_ptr<IStorage> concreteStorage;
};

}  // namespace Modules::General::Utilities::StorageUtility
