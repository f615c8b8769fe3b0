/*
 * Compiles mesh recipes into .mesh files during the build. The baking step lists the documents in
 * Meshes; AddMesh follows each recipe's chain of bases to collect the sources, then hands Baking a
 * job that builds the mesh with BuildIsolated and writes it. A document that fails in AddMesh is
 * logged, and the rest carry on.
 */
#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/mesh/MeshFile.h"
#include "engine/recipes/MeshRecipe.h"
#include "engine/resources/Baking.h"
#include "engine/resources/Resources.h"
#include "engine/store/Files.h"

namespace Engine {

namespace {

const Baking::CompiledAsset compiledMesh("Meshes", ".mesh",
                                         [](const std::filesystem::path& file) -> std::unique_ptr<Asset> { return MeshFile::Read(file); });

Json ReadDocument(const std::string& path) {
    const auto file = Resources::FindFile(path);
    if (!file) throw FormatError("There is no mesh " + path);
    return ParseJson(Files::ReadText(*file).value());
}

/// Builds a recipe and those it is based on, without the shared assets of Resources. Can run on any thread.
std::unique_ptr<Mesh> BuildIsolated(const Json& document) {
    auto mesh = std::make_unique<MeshRecipe>();
    std::unique_ptr<Mesh> base;
    const ReferenceResolver resolve([&base](const TypeInfo&, const std::string& path) -> Object* {
        // Recurses down the chain of bases. AddMesh has already ruled out a loop, on which this
        // would not end.
        base = BuildIsolated(ReadDocument(path));
        return base.get();
    });
    Json fields = document;
    fields.erase("class");
    ReadJson(fields, {&TypeOf<MeshRecipe>(), mesh.get()}, resolve);
    // Has to run while the local `base` still exists, since it copies that mesh's data.
    mesh->Build();
    return mesh;
}

/// Adds the compiled file of a recipe. `sources` is the code it depends on.
void AddMesh(Baking& baking, const std::string& path, std::vector<std::filesystem::path> sources) {
    Json document = ReadDocument(path);
    if (document.value("class", "") != "Engine.MeshRecipe") return;
    std::vector<std::string> names{path};  // of this recipe and those it is based on
    bool usesFont = false;                 // only possible on the main thread
    // Walks a copy, as the job needs `document` unchanged. Lettering anywhere in the chain counts,
    // because the job builds the bases too.
    for (Json recipe = document;;) {
        for (const Json& part : recipe.value("parts", Json::array())) usesFont |= part.value("class", "") == "Engine.Lettering";
        if (!recipe.contains("base")) break;
        auto name = recipe["base"].get<std::string>();
        if (std::ranges::find(names, name) != names.end()) throw FormatError("It is based on itself");
        names.push_back(std::move(name));
        recipe = ReadDocument(names.back());
    }
    // ReadDocument has found each of these files above, so the result isn't empty here.
    for (const std::string& name : names) sources.push_back(*Resources::FindFile(name));
    baking.Add(
        path + ".mesh", std::move(sources),
        [document = std::move(document), names](const std::filesystem::path& file) {
            MeshFile::Write(file, *BuildIsolated(document), names);
        },
        usesFont);
}

const Baking::Step baking([](Baking& baking) {
    // The code that shapes a mesh counts as a source of every recipe, next to its documents.
    std::vector<std::filesystem::path> code = Files::FindFiles(baking.SourceFolder() / "src/engine/recipes");
    for (const char* name : {"MeshBuilder", "MeshFile", "Occlusion", "Triangulator"})
        code.push_back(baking.SourceFolder() / "src/engine/mesh" / (std::string(name) + ".cpp"));
    for (const std::string& path : Resources::List("Meshes")) {
        try {
            AddMesh(baking, path, code);
        } catch (const std::exception& error) {
            LogContentError(path, "", error);
        }
    }
});

}  // namespace

}  // namespace Engine
