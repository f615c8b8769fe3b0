/*
 * Stores a compiled mesh as a run of lists, each a 32-bit count followed by the raw bytes of its
 * values, and loads it again while it is still fresh. Write and Read must name the lists in the
 * same order, because nothing in the file tells one from another. Read gives up with null at the
 * first list that doesn't fit, and checks the sources before it loads any geometry.
 */
#include "engine/mesh/MeshFile.h"

#include <algorithm>
#include <fstream>

#include "engine/resources/Baking.h"
#include "engine/resources/Resources.h"
#include "engine/store/Files.h"

namespace Engine {

namespace {

constexpr uint32_t Magic = 0x3148'534D;  // "MSH1"; change it whenever the format changes

template <class T>
void Append(std::string& bytes, const std::vector<T>& values) {
    static_assert(std::is_trivially_destructible_v<T>);
    const auto count = static_cast<uint32_t>(values.size());
    bytes.append(reinterpret_cast<const char*>(&count), sizeof(count));
    bytes.append(reinterpret_cast<const char*>(values.data()), values.size() * sizeof(T));
}

/// Reads the next list of values; returns false if the file ends before it does.
template <class T>
bool ReadList(std::ifstream& file, size_t& bytesLeft, std::vector<T>& values) {
    uint32_t count = 0;
    if (bytesLeft < sizeof(count) || !file.read(reinterpret_cast<char*>(&count), sizeof(count))) return false;
    bytesLeft -= sizeof(count);
    // Dividing avoids an overflow that count * sizeof(T) could have, and resize is never asked for
    // more than the file holds. With 10 bytes left and values of 4, a count of 3 is refused, as 10
    // / 4 is 2.
    if (bytesLeft / sizeof(T) < count) return false;
    bytesLeft -= count * sizeof(T);
    values.resize(count);
    return static_cast<bool>(file.read(reinterpret_cast<char*>(values.data()), static_cast<std::streamsize>(count * sizeof(T))));
}

}  // namespace

void MeshFile::Write(const std::filesystem::path& file, const Mesh& mesh, const std::vector<std::string>& sources) {
    std::string bytes;
    Append(bytes, std::vector{Magic});
    std::vector<char> names;
    // The 1 takes the terminating zero along, by which Read splits the names again.
    for (const std::string& source : sources) names.insert(names.end(), source.c_str(), source.c_str() + source.size() + 1);
    Append(bytes, names);
    Append(bytes, mesh.vertices);
    Append(bytes, mesh.indices);
    Append(bytes, mesh.subMeshes);
    Files::WriteText(file, bytes);
}

std::unique_ptr<Mesh> MeshFile::Read(const std::filesystem::path& file) {
    std::error_code error;
    size_t bytesLeft = std::filesystem::file_size(file, error);
    std::ifstream stream(file, std::ios::binary);
    if (error || !stream) return nullptr;
    const auto read = [&](auto& values) { return ReadList(stream, bytesLeft, values); };
    std::vector<uint32_t> magic;
    std::vector<char> names;  // of the sources, each with a terminating zero
    if (!read(magic) || magic != std::vector{Magic} || !read(names)) return nullptr;
    std::vector<std::filesystem::path> sources;
    for (auto name = names.begin(); name != names.end();) {
        const auto end = std::find(name, names.end(), '\0');
        const auto source = Resources::FindFile(std::string_view(name, end));
        // A last name without its zero means a damaged list; going on would step past the end.
        if (!source || end == names.end()) return nullptr;
        sources.push_back(*source);
        name = end + 1;
    }
    auto mesh = std::make_unique<Mesh>();
    if (!Baking::IsUpToDate(file, sources) || !read(mesh->vertices) || !read(mesh->indices) || !read(mesh->subMeshes)) return nullptr;
    return mesh;
}

}  // namespace Engine
