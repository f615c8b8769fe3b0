#pragma once
#include <filesystem>

#include "engine/mesh/Mesh.h"

namespace Engine {

/// A finished mesh as the build leaves it: the very bytes that it has in memory, for this machine alone. It
/// names the content files that it was made from.
class MeshFile {
public:
    static void Write(const std::filesystem::path& file, const Mesh& mesh, const std::vector<std::string>& sources);
    /// None when one of the sources is younger, or when the file is none of ours.
    static std::unique_ptr<Mesh> Read(const std::filesystem::path& file);
};

}  // namespace Engine
