#pragma once
#include "host/serialization/ISerializer.h"
#include "host/storage/IKeyValueStorage.h"

namespace Modules::Vessik::Storage {

/// One text in a store that holds one value. Trouble with it is logged, and reads as nothing.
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
