#include "engine/mesh/MeshFile.h"

#include <algorithm>
#include <cstring>

#include "engine/resources/Baking.h"
#include "engine/resources/Resources.h"
#include "engine/store/Files.h"

namespace Engine {

namespace {

constexpr uint32_t Mark = 0x3148'534D;  // another one whenever the form changes

template <class T>
void Append(std::string& bytes, const std::vector<T>& values) {
    static_assert(std::is_trivially_destructible_v<T>);
    const auto count = static_cast<uint32_t>(values.size());
    bytes.append(reinterpret_cast<const char*>(&count), sizeof(count));
    bytes.append(reinterpret_cast<const char*>(values.data()), values.size() * sizeof(T));
}

/// Takes the next values off the front; false when the bytes end before.
template <class T>
bool Take(std::string_view& bytes, std::vector<T>& values) {
    uint32_t count = 0;
    if (bytes.size() < sizeof(count)) return false;
    std::memcpy(&count, bytes.data(), sizeof(count));
    bytes.remove_prefix(sizeof(count));
    if (bytes.size() / sizeof(T) < count) return false;
    const T* first = reinterpret_cast<const T*>(bytes.data());
    values.resize(count);
    std::memcpy(static_cast<void*>(values.data()), first, count * sizeof(T));
    bytes.remove_prefix(count * sizeof(T));
    return true;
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
    const std::string bytes = Files::ReadText(file).value_or("");
    std::string_view rest = bytes;
    std::vector<uint32_t> mark;
    std::vector<char> names;
    if (!Take(rest, mark) || mark != std::vector{Mark} || !Take(rest, names)) return nullptr;
    std::vector<std::filesystem::path> sources;
    for (auto at = names.begin(); at != names.end();) {
        const auto end = std::find(at, names.end(), '\0');
        const auto source = Resources::FindFile(std::string_view(at, end));
        if (!source || end == names.end()) return nullptr;
        sources.push_back(*source);
        at = end + 1;
    }
    auto mesh = std::make_unique<Mesh>();
    if (!Baking::IsFresh(file, sources) || !Take(rest, mesh->vertices) || !Take(rest, mesh->indices) || !Take(rest, mesh->subMeshes))
        return nullptr;
    return mesh;
}

}  // namespace Engine
