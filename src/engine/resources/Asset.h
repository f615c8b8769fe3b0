#pragma once
#include "engine/base/Reflect.h"

namespace Engine {

/// Something that is loaded by path and shared: a material, a mesh, a sound, settings.
///
/// To add a type of asset, derive a class from this one and add REFLECT. Its files are JSON with the class's
/// fields. Loaded assets belong to Resources, those created in code to a std::shared_ptr.
class Asset : public Object {
public:
    /// The path it was loaded from, like "Data/Levels/Data_Levels"; empty if created in code.
    const std::string& Path() const { return path; }
    /// The last part of the path, unless renamed.
    const std::string& Name() const { return name; }
    void SetName(std::string value) { name = std::move(value); }

protected:
    /// Called once all fields are set. An exception here is logged as an error in the file, which then
    /// isn't loaded.
    virtual void OnLoaded() {}

private:
    friend class Resources;
    std::string path;
    std::string name;

    REFLECT(Asset, Object)
};

}  // namespace Engine
