#pragma once
#include "engine/base/Reflect.h"

namespace Modules::Vessik::Storage {

class DataModel;

/// Loads and saves one data model.
class IDataSource {
public:
    virtual ~IDataSource() = default;
    virtual const std::string& Identifier() const = 0;
    /// Null until loaded.
    virtual std::shared_ptr<Storage::DataModel> DataModel() const = 0;
    virtual const Engine::TypeInfo& DataModelType() const = 0;
    virtual bool IsLoaded() const = 0;
    virtual bool IsExists() const = 0;
    /// No-op if already loaded. Creates a new model if nothing readable is stored.
    virtual void Load() = 0;
    virtual bool Save() = 0;
    /// Deletes what is stored, but not a loaded model: unless that is closed first, the next save stores it again.
    virtual void Delete() = 0;
    /// Releases the model.
    virtual void Close(bool save) = 0;
};
using DataSourcePtr = std::shared_ptr<IDataSource>;

/// Base class for an application's saved data; its reflected members are stored when the program is minimised or quits.
/// Call Save after changes that must survive a crash.
///
/// Members can be numbers, strings, enums, records with REFLECT_RECORD, and std::vector, std::array, std::optional,
/// std::shared_ptr and OrderedMap of these. With other containers, like std::map, the model can't be saved, which is logged.
/// Store moments in UTC: local times mean other moments once the player has changed the time zone.
///
/// The members may change from one version of the application to the next: those that don't fit any more keep their
/// defaults, which is logged. Rather than changing a member's type, add one with a new name. Enums are stored as numbers,
/// so their values must keep theirs; an older version may read one that it has no name for. Saving drops members that only
/// a newer version has.
class DataModel : public Engine::Object {
public:
    DataModel() = default;
    // Copying a model, as when restoring a backup, doesn't copy its source.
    DataModel(const DataModel& other) : Object(other) {}
    DataModel& operator=(const DataModel&) { return *this; }

    /// The source it was loaded from; null once the source is destroyed. Set by the source.
    Engine::Ref<IDataSource> DataSource;

    virtual void OnAfterLoad() {}
    virtual void OnBeforeSave() {}
    virtual void Close() {
        if (DataSource) DataSource->Close(true);
    }
    /// False if saving failed, or if the source doesn't hold this model any more.
    bool Save() { return DataSource && DataSource->DataModel().get() == this && DataSource->Save(); }

    REFLECT(DataModel, Engine::Object)
};

}  // namespace Modules::Vessik::Storage
