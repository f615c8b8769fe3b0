#pragma once
#include "engine/base/Reflect.h"

namespace Modules::Vessik::Storage {

class DataModel;

/// The one place that a model is loaded from and saved to.
class IDataSource {
public:
    virtual ~IDataSource() = default;
    virtual const std::string& Identifier() const = 0;
    /// None while nothing is loaded.
    virtual std::shared_ptr<Storage::DataModel> DataModel() const = 0;
    virtual const Engine::TypeInfo& DataModelType() const = 0;
    virtual bool IsLoaded() const = 0;
    virtual bool IsExists() const = 0;
    /// Once; without anything readable there is a fresh model.
    virtual void Load() = 0;
    virtual bool Save() = 0;
    virtual void Delete() = 0;
    /// Lets go of the model.
    virtual void Close(bool save) = 0;
};
using DataSourcePtr = std::shared_ptr<IDataSource>;

/// What an application remembers: a reflected class derived from this one, whose members are stored.
class DataModel : public Engine::Object {
public:
    /// Where it came from; none when that has gone. Set by the source.
    Engine::Ref<IDataSource> DataSource;

    virtual void OnAfterLoad() {}
    virtual void OnBeforeSave() {}
    virtual void Close() {
        if (DataSource) DataSource->Close(true);
    }
    /// False when it could not be saved, or has no source.
    bool Save() { return DataSource && DataSource->Save(); }

    REFLECT(DataModel, Engine::Object)
};

}  // namespace Modules::Vessik::Storage
