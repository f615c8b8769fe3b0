#include "engine/mesh/MeshFile.h"

#include <algorithm>
#include <fstream>

#include "engine/resources/Baking.h"
#include "engine/resources/Resources.h"
#include "engine/store/Files.h"

namespace Engine {

namespace {

constexpr uint32_t Mark = 0x3148'534D;  // change it whenever the format changes

template <class T>
void Append(std::string& bytes, const std::vector<T>& values) {
    static_assert(std::is_trivially_destructible_v<T>);
    const auto count = static_cast<uint32_t>(values.size());
    bytes.append(reinterpret_cast<const char*>(&count), sizeof(count));
    bytes.append(reinterpret_cast<const char*>(values.data()), values.size() * sizeof(T));
}

/// Reads the next values; returns false at the end of the file.
template <class T>
bool Take(std::ifstream& file, size_t& left, std::vector<T>& values) {
    uint32_t count = 0;
    if (left < sizeof(count) || !file.read(reinterpret_cast<char*>(&count), sizeof(count))) return false;
    left -= sizeof(count);
    if (left / sizeof(T) < count) return false;
    left -= count * sizeof(T);
    values.resize(count);
    return static_cast<bool>(file.read(reinterpret_cast<char*>(values.data()), static_cast<std::streamsize>(count * sizeof(T))));
}

}  // namespace

void MeshFile::Write(const std::filesystem::path& file, const Mesh& mesh, const std::vector<std::string>& sources) {
    std::string bytes;
    Append(bytes, std::vector{Mark});
    std::vector<char> names;
    for (const std::string& source : sources) names.insert(names.end(), source.c_str(), source.c_str() + source.size() + 1);
    Append(bytes, names);
    Append(bytes, mesh.vertices);
    Append(bytes, mesh.indices);
    Append(bytes, mesh.subMeshes);
    Files::WriteText(file, bytes);
}

std::unique_ptr<Mesh> MeshFile::Read(const std::filesystem::path& file) {
    std::error_code error;
    size_t left = std::filesystem::file_size(file, error);
    std::ifstream stream(file, std::ios::binary);
    if (error || !stream) return nullptr;
    std::vector<uint32_t> mark;
    std::vector<char> names;
    if (!Take(stream, left, mark) || mark != std::vector{Mark} || !Take(stream, left, names)) return nullptr;
    std::vector<std::filesystem::path> sources;
    for (auto at = names.begin(); at != names.end();) {
        const auto end = std::find(at, names.end(), '\0');
        const auto source = Resources::FindFile(std::string_view(at, end));
        if (!source || end == names.end()) return nullptr;
        sources.push_back(*source);
        at = end + 1;
    }
    auto mesh = std::make_unique<Mesh>();
    const auto take = [&](auto& values) { return Take(stream, left, values); };
    if (!Baking::IsUpToDate(file, sources) || !take(mesh->vertices) || !take(mesh->indices) || !take(mesh->subMeshes)) return nullptr;
    return mesh;
}

}  // namespace Engine
