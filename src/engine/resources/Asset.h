#pragma once
#include "engine/base/Reflect.h"

namespace Engine {

/// Something that is loaded by path and shared: a material, a mesh, a sound, settings.
///
/// To add a kind of asset, derive from this class and reflect it; its files
/// are JSON with the class's fields. Loaded assets live for the whole run;
/// those made at run time belong to whoever holds the shared pointer.
class Asset : public Object {
public:
    /// The path it was loaded from, like "Data/Levels/Data_Levels"; empty if made at run time.
    const std::string& Path() const { return path; }
    /// The last part of the path, unless renamed.
    const std::string& Name() const { return name; }
    void SetName(std::string value) { name = std::move(value); }

protected:
    /// Called once all fields are set. An exception here counts as an error of the file.
    virtual void OnLoaded() {}

private:
    friend class Resources;
    std::string path;
    std::string name;

    REFLECT(Asset, Object)
};

}  // namespace Engine
