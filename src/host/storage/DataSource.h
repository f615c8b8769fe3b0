#pragma once
#include "host/storage/DataSourceUtilities.h"

namespace Modules::Vessik::Storage {

/// A source with a typed model.
template <class T>
class IDataSourceOf : public IDataSource {
public:
    virtual std::shared_ptr<T> Model() const = 0;
};

/// Owns a model from Load to Close. Derived classes define how it is stored.
template <class T>
class DataSource : public Engine::Object, public IDataSourceOf<T> {
public:
    const std::string& Identifier() const override { return identifier; }
    std::shared_ptr<Storage::DataModel> DataModel() const override { return dataModel; }
    std::shared_ptr<T> Model() const override { return dataModel; }
    const Engine::TypeInfo& DataModelType() const override { return Engine::TypeOf<T>(); }
    bool IsLoaded() const override { return dataModel != nullptr; }

    void Load() override {
        if (dataModel) return;
        dataModel = ReadModel(LoadDataModel());
        try {
            dataModel->OnAfterLoad();  // may already access the model through this source
        } catch (...) {
            dataModel = nullptr;
            throw;
        }
        dataModel->DataSource = this;
    }
    bool Save() override {
        if (!dataModel) return false;
        const std::shared_ptr<T> model = dataModel;
        model->OnBeforeSave();
        return SaveDataModel({&Engine::TypeOf<T>(), model.get()});
    }
    void Close(bool save) override {
        if (!dataModel) return;
        if (save) Save();
        dataModel = nullptr;
    }

protected:
    /// If the name is empty, the name of the model's class is used.
    explicit DataSource(std::string name) : identifier(name.empty() ? DataSourceUtilities::GetIdentifierFromType<T>() : std::move(name)) {}

    /// Null if no readable model is stored.
    virtual Engine::Any LoadDataModel() = 0;
    virtual bool SaveDataModel(Engine::ValueRef model) = 0;

    /// The stored model, or a new one.
    static std::shared_ptr<T> ReadModel(const Engine::Any& data) {
        const std::shared_ptr<T> model = DataSourceUtilities::ConvertToDataModel<T>(data);
        return model ? model : std::make_shared<T>();
    }
    /// A separate copy of the model; null if there is no data.
    static std::shared_ptr<T> ReadCopy(const Engine::Any& data) {
        if (data.IsEmpty()) return nullptr;
        const std::shared_ptr<T> model = ReadModel(data);
        model->OnAfterLoad();
        return model;
    }

private:
    const std::string identifier;
    std::shared_ptr<T> dataModel;
};

}  // namespace Modules::Vessik::Storage
