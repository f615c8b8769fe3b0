#pragma once
#include <map>
#include <memory>
#include <optional>
#include <string>

namespace Modules::Vessik::Storage {

/// Stores strings by key.
class IKeyValueStorage {
public:
    virtual ~IKeyValueStorage() = default;
    virtual bool ContainsKey(const std::string& key) const = 0;
    /// False if the key is missing.
    virtual bool Remove(const std::string& key) = 0;
    virtual std::optional<std::string> TryGetValue(const std::string& key) const = 0;
    /// Writes changes to disk.
    virtual void Save() = 0;
    virtual std::string Get(const std::string& key) const = 0;
    virtual void Set(const std::string& key, std::string value) = 0;
};
using KeyValueStoragePtr = std::shared_ptr<IKeyValueStorage>;

/// Uses the preferences. Get returns an empty string for missing keys.
class PrefStoreStorage final : public IKeyValueStorage {
public:
    bool ContainsKey(const std::string& key) const override;
    bool Remove(const std::string& key) override;
    std::optional<std::string> TryGetValue(const std::string& key) const override;
    void Save() override;
    std::string Get(const std::string& key) const override;
    void Set(const std::string& key, std::string value) override;
};

/// Keeps the values in memory only. Get throws for missing keys.
class InMemoryKeyValueStorage final : public IKeyValueStorage {
public:
    bool ContainsKey(const std::string& key) const override { return values.contains(key); }
    bool Remove(const std::string& key) override { return values.erase(key) != 0; }
    std::optional<std::string> TryGetValue(const std::string& key) const override;
    void Save() override {}
    std::string Get(const std::string& key) const override;
    void Set(const std::string& key, std::string value) override { values[key] = std::move(value); }

private:
    std::map<std::string, std::string> values;
};

}  // namespace Modules::Vessik::Storage
