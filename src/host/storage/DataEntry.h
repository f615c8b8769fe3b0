#pragma once
#include "host/serialization/ISerializer.h"
#include "host/storage/IKeyValueStorage.h"

namespace Modules::Vessik::Storage {

/// A single value stored as text in a key-value store. If it can't be read or written, that is logged.
class DataEntry {
public:
    DataEntry(std::string key, KeyValueStoragePtr storage, Serialization::SerializerPtr serializer);

    const std::string& Key() const { return key; }
    const KeyValueStoragePtr& Storage() const { return storage; }
    const Serialization::SerializerPtr& Serializer() const { return serializer; }
    bool Exists() const { return storage->ContainsKey(key); }
    /// Null if there is no readable value.
    Engine::Any Load(const Engine::TypeInfo& type) const;
    bool Save(Engine::ValueRef value);
    void Delete() { storage->Remove(key); }

private:
    const std::string key;
    const KeyValueStoragePtr storage;
    const Serialization::SerializerPtr serializer;
};

}  // namespace Modules::Vessik::Storage
