#pragma once
#include <filesystem>

#include "engine/mesh/Mesh.h"

namespace Engine {

/// A mesh compiled by the build: a memory image, valid on this
/// machine only. It lists the content files it was made from.
class MeshFile {
public:
    static void Write(const std::filesystem::path& file, const Mesh& mesh, const std::vector<std::string>& sources);
    /// Null if a source is newer or the file has another format.
    static std::unique_ptr<Mesh> Read(const std::filesystem::path& file);
};

}  // namespace Engine
