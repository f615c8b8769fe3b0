#pragma once
#include "engine/base/Json.h"
#include "host/serialization/ISerializer.h"
#include "host/storage/DataModel.h"

namespace Modules::Vessik::Storage {

/// What the sources share.
class DataSourceUtilities {
public:
    template <class T>
    static std::string GetIdentifierFromType() {
        return Engine::TypeOf<T>().name;
    }
    static std::string GetPathFromIdentifier(const std::string& identifier) { return identifier + ".dat"; }

    /// The data as a T, or an invalid-cast error. None stays none.
    template <class T>
    static std::shared_ptr<T> ConvertToDataModel(const Engine::Any& data) {
        CheckType(data, Engine::TypeOf<T>());
        return std::static_pointer_cast<T>(data.Share());
    }

    /// Whatever the serializer can do; false, and none, when it can do neither.
    static bool TrySerialize(const Serialization::ISerializer& serializer, Io::Stream& stream, Engine::ValueRef value);
    static bool TrySerialize(const Serialization::ISerializer& serializer, std::string& text, Engine::ValueRef value);
    static bool TryDeserialize(const Serialization::ISerializer& serializer, Io::Stream& stream, const Engine::TypeInfo& type,
                               Engine::Any& value);
    static bool TryDeserialize(const Serialization::ISerializer& serializer, const std::string& text, const Engine::TypeInfo& type,
                               Engine::Any& value);

    /// Says in the log that such a serializer is of no use.
    static void LogUnsupported(const Serialization::ISerializer& serializer);
    /// The text, and the error that is being handled.
    static void LogFailure(const std::string& text);

private:
    static void CheckType(const Engine::Any& data, const Engine::TypeInfo& type);
};

}  // namespace Modules::Vessik::Storage
