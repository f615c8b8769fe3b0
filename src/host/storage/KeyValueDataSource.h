/*
 * Connects DataSource<T> to a DataEntry, which reads and writes the model under one key. The load
 * and save overrides forward to it, adding the type of T for loading, as DataEntry isn't a
 * template.
 */
#pragma once
#include "host/storage/DataEntry.h"
#include "host/storage/DataSource.h"

namespace Modules::Vessik::Storage {

/// Stores a model as text in a key-value store.
template <class T>
class KeyValueDataSource final : public DataSource<T> {
public:
    // The identifier names the source in a hub, while the key names the entry in the store; the
    // two may differ.
    KeyValueDataSource(std::string identifier, std::string key, KeyValueStoragePtr storage, Serialization::SerializerPtr serializer)
        : DataSource<T>(std::move(identifier)), entry(std::move(key), std::move(storage), std::move(serializer)) {}
    KeyValueDataSource(std::string key, KeyValueStoragePtr storage, Serialization::SerializerPtr serializer)
        : KeyValueDataSource({}, std::move(key), std::move(storage), std::move(serializer)) {}

    const std::string& Key() const { return entry.Key(); }
    const KeyValueStoragePtr& Storage() const { return entry.Storage(); }
    const Serialization::SerializerPtr& Serializer() const { return entry.Serializer(); }
    bool IsExists() const override { return entry.Exists(); }
    /// Reads a separate copy of the model; null if the entry can't be read.
    std::shared_ptr<T> Peek() const { return this->ReadCopy(entry.Load(Engine::TypeOf<T>())); }
    // Removes the stored entry only through DataEntry; the hub's DeleteAll ends up here as well.
    void Delete() override { entry.Delete(); }

protected:
    Engine::Any LoadDataModel() override { return entry.Load(Engine::TypeOf<T>()); }
    // Passes the entry's success or failure on to the base class unchanged.
    bool SaveDataModel(Engine::ValueRef model) override { return entry.Save(model); }

private:
    DataEntry entry;
};

}  // namespace Modules::Vessik::Storage
