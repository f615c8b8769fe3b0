#pragma once
#include "host/serialization/ISerializer.h"
#include "host/storage/IKeyValueStorage.h"

namespace Modules::Vessik::Storage {

/// A single value stored as text in a key-value store. Errors are logged and treated as no value.
class DataEntry {
public:
    DataEntry(std::string key, KeyValueStoragePtr storage, Serialization::SerializerPtr serializer);

    const std::string& Key() const { return key; }
    bool Exists() const { return storage->ContainsKey(key); }
    Engine::Any Load(const Engine::TypeInfo& type) const;
    bool Save(Engine::ValueRef value);
    void Delete() { storage->Remove(key); }

private:
    const std::string key;
    const KeyValueStoragePtr storage;
    const Serialization::SerializerPtr serializer;
};

}  // namespace Modules::Vessik::Storage
