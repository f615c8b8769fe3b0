#pragma once
#include "engine/base/Reflect.h"

namespace Engine {

/// Something that the game loads by path and shares: a material, a mesh, a sound, settings.
///
/// A class of assets is a reflected class derived from this one; its files are JSON with the class's
/// fields. Loaded assets live for the whole run. What is made at run time belongs to whoever holds
/// its shared pointer.
class Asset : public Object {
public:
    /// Where it was loaded from, like "Data/Levels/Data_Levels"; empty for one made at run time.
    const std::string& Path() const { return path; }
    /// The last part of the path, unless it was given another name.
    const std::string& Name() const { return name; }
    void SetName(std::string value) { name = std::move(value); }

protected:
    /// All fields are set. An error here is an error of the file.
    virtual void OnLoaded() {}

private:
    friend class Resources;
    std::string path;
    std::string name;

    REFLECT(Asset, Object)
};

}  // namespace Engine
