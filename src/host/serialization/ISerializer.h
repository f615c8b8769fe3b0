#pragma once
#include "engine/base/TypeInfo.h"
#include "host/io/Stream.h"

namespace Modules::Vessik::Serialization {

/// Converts values to bytes or text and back. Every serializer implements at least one of the interfaces below.
class ISerializer {
public:
    virtual ~ISerializer() = default;
};

class IStreamSerializer : public virtual ISerializer {
public:
    // Both close the stream, even on failure.
    virtual void Serialize(Io::Stream& stream, Engine::ValueRef value) const = 0;
    /// Null if the document contains null.
    virtual Engine::Any Deserialize(Io::Stream& stream, const Engine::TypeInfo& type) const = 0;
};

class IStringSerializer : public virtual ISerializer {
public:
    virtual std::string Serialize(Engine::ValueRef value) const = 0;
    virtual Engine::Any Deserialize(const std::string& value, const Engine::TypeInfo& type) const = 0;
};

using SerializerPtr = std::shared_ptr<const ISerializer>;

}  // namespace Modules::Vessik::Serialization
