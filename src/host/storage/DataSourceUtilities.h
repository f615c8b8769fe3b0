#pragma once
#include "engine/base/Json.h"
#include "host/serialization/ISerializer.h"
#include "host/storage/DataModel.h"

namespace Modules::Vessik::Storage {

/// Helpers shared by the data sources.
class DataSourceUtilities {
public:
    template <class T>
    static std::string GetIdentifierFromType() {
        return Engine::TypeOf<T>().name;
    }
    static std::string GetPathFromIdentifier(const std::string& identifier) { return identifier + ".dat"; }

    /// Casts the data to T; null stays null. Throws an invalid-cast error if it has another type.
    template <class T>
    static std::shared_ptr<T> ConvertToDataModel(const Engine::Any& data) {
        CheckType(data, Engine::TypeOf<T>());
        return std::static_pointer_cast<T>(data.Share());
    }

    // These convert between bytes and text if the serializer implements only one of its interfaces. They return false
    // if it implements neither.
    static bool TrySerialize(const Serialization::ISerializer& serializer, Io::Stream& stream, Engine::ValueRef value);
    static bool TrySerialize(const Serialization::ISerializer& serializer, std::string& text, Engine::ValueRef value);
    static bool TryDeserialize(const Serialization::ISerializer& serializer, Io::Stream& stream, const Engine::TypeInfo& type,
                               Engine::Any& value);
    static bool TryDeserialize(const Serialization::ISerializer& serializer, const std::string& text, const Engine::TypeInfo& type,
                               Engine::Any& value);

    /// Logs that the serializer can't be used.
    static void LogUnsupported(const Serialization::ISerializer& serializer);
    /// Logs the text and the exception being handled.
    static void LogFailure(const std::string& text);

private:
    static void CheckType(const Engine::Any& data, const Engine::TypeInfo& type);
};

}  // namespace Modules::Vessik::Storage
