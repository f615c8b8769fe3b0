#pragma once
#include <filesystem>

#include "engine/mesh/Mesh.h"

namespace Engine {

/// A mesh compiled by the build. The file is a memory image, so it isn't portable; it lists the content files that the
/// mesh was made from.
class MeshFile {
public:
    static void Write(const std::filesystem::path& file, const Mesh& mesh, const std::vector<std::string>& sources);
    /// Null if a source has changed since, or the file is missing or has another format.
    static std::unique_ptr<Mesh> Read(const std::filesystem::path& file);
};

}  // namespace Engine
