/*
 * Builds meshes from recipes, written as JSON or put together in code, and checks them with
 * FaultOf and with volumes, bounds, normals and colours known from geometry. The last two tests
 * check the meshes in two resource folders, and then let RenderAll lay them out in rows and save a
 * picture of each row. RenderRow fills the scene and RenderAll clears it again, so that a row
 * doesn't show the previous one.
 */
#include <nlohmann/json.hpp>

#include "engine/EngineTest.h"
#include "engine/mesh/MeshCheck.h"
#include "engine/recipes/Lathe.h"
#include "engine/recipes/Lettering.h"
#include "engine/recipes/MeshRecipe.h"
#include "engine/recipes/RoundedBox.h"
#include "engine/render/BlobShadow.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"

using namespace Engine;

class RecipeTest : public EngineTest {};

TEST_F(RecipeTest, ShapesAreClosedAndHaveExpectedVolume) {
    const struct {
        const char* part;
        // Volume of the ideal shape. The square frame has an area of 4 - 1.8 * 1.8 = 0.76, which
        // times a depth of 10 is 7.6. The straight tube is a cylinder, Pi * 0.01 * 5, plus two
        // round ends that make up a ball, Pi * 0.004 / 3. The closed ring is a torus, 2 * Pi * Pi
        // * 0.01, and the coil has 2 strands with 2 turns, so about four times that. The ball's
        // scale of 1 * 0.5 * 2 leaves its volume as it is.
        float volume;
    } cases[] = {
        {R"({ "class": "Engine.Lathe", "profile": [[1, 1], [1, 0]], "smooth": false, "sides": 200 })", Pi},
        {R"({ "class": "Engine.Lathe", "profile": [[1, 1], [1, 0]], "step": 0.05, "sides": 200, "twist": 90, "bands": [[0.5, "#FF0000"]] })",
         Pi},
        {R"({ "class": "Engine.Lathe", "profile": [[1, 1], [2, 1], [2, 0], [1, 0], [1, 1]], "smooth": false, "sides": 200 })", 3 * Pi},
        {R"({ "class": "Engine.Ball", "radius": 1, "sides": 96, "scale": [1, 0.5, 2], "rotation": [30, 40, 50] })", Pi * 4 / 3},
        {R"({ "class": "Engine.RoundedBox", "size": [1, 2, 3], "bevel": 0.001, "mirrored": true, "position": [2, 0, 0] })", 12},
        {R"({ "class": "Engine.Extrusion", "outline": [[0, 0], [2, 0], [2, 1], [1, 1], [1, 2], [0, 2]], "depth": 0.5, "bevel": 0 })", 1.5f},
        {R"({ "class": "Engine.Extrusion", "outline": [[0, 0], [3, 0], [3, 3], [0, 3]], "depth": 1, "bevel": 0.001,
              "holes": [[[0.5, 0.5], [1, 0.5], [1, 2.5], [0.5, 2.5]], [[1.5, 1], [2.5, 1], [2.5, 2], [1.5, 2]]] })",
         7},
        {R"({ "class": "Engine.Extrusion", "outline": [[0, 0], [2, 0], [2, 2], [0, 2]], "depth": 10, "bevel": 0.06,
              "holes": [[[0.1, 0.1], [1.9, 0.1], [1.9, 1.9], [0.1, 1.9]]] })",
         7.6f},
        {R"({ "class": "Engine.Tube", "path": [[0, 0, 0], [0, 5, 0]], "radius": 0.1, "sides": 64 })", Pi * 0.05f + Pi * 0.004f / 3},
        {R"({ "class": "Engine.Tube", "path": [[1, 0, 0], [0, 0, 1], [-1, 0, 0], [0, 0, -1]], "closed": true, "radius": 0.1, "sides": 64 })",
         2 * Pi * Pi * 0.01f},
        {R"({ "class": "Engine.Tube", "coil": { "radius": 1, "height": 0.5, "turns": 2 }, "radius": 0.1, "sides": 64, "around": 2 })",
         8 * Pi * Pi * 0.01f},
        {R"({ "class": "Engine.Clay", "lumps": [{ "radius": 1 }, { "from": [3, 0, 0], "radius": 1, "scale": [1, 0.5, 1] }] })", 2 * Pi},
    };
    for (const auto& [part, volume] : cases) {
        WriteContent("Shape.json", std::string(R"({ "class": "Engine.MeshRecipe", "parts": [)") + part + "] }");
        const auto* mesh = Resources::Load<Mesh>("Shape");
        ASSERT_TRUE(mesh) << part;
        EXPECT_EQ(FaultOf(*mesh), "") << part;
        // Round shapes consist of flat faces and bevels take a little away, so 3 percent are
        // tolerated.
        EXPECT_NEAR(mesh->Volume(), volume, 0.03f * volume) << part;
        // The cases share one file name, so the loaded mesh has to go before the next is loaded.
        Resources::Unload("Shape");
    }
}

TEST_F(RecipeTest, RejectsMissingPathsAndImpossibleNumbers) {
    for (const char* part :
         {R"({ "class": "Engine.Tube", "smooth": false })",
          R"({ "class": "Engine.Tube", "path": [[0, 0, 0], [0, 5, 0], [1, 5, 0]], "step": 1e-9 })",
          R"({ "class": "Engine.Ball", "radius": 1, "sides": 2000000000 })",
          R"({ "class": "Engine.Ball", "radius": 1, "around": 2000000000 })",
          R"({ "class": "Engine.Clay", "lumps": [{ "radius": 1 }], "cell": 1e-6 })", R"({ "class": "Engine.Ball", "radius": 1e30 })",
          R"({ "class": "Engine.Ball", "scale": [1, 0, 1] })", R"({ "class": "Engine.Ball", "material": -1 })"}) {
        MeshRecipe mesh;
        // Reading is outside EXPECT_THROW and must succeed: the values are well-formed JSON, and
        // it's Build that has to reject them.
        ReadJson(ParseJson(std::string(R"({ "parts": [)") + part + "] }"), mesh);
        EXPECT_THROW(mesh.Build(), FormatError) << part;
    }
}

TEST_F(RecipeTest, LetteringIsClosed) {
    MeshRecipe mesh;
    auto word = std::make_shared<Lettering>();
    // Has letters with holes and ones of several separate pieces, such as i and %, so the mesh
    // consists of many shells.
    word->text = "ЖGoB8i%";
    word->size = 2;
    word->bevel = 0.2f;  // more than half the width of the strokes
    mesh.parts = {word};
    mesh.Build();
    EXPECT_EQ(FaultOf(mesh), "");
    EXPECT_NEAR(mesh.Bounds().center.x, 0, 0.2f);
    EXPECT_NEAR(mesh.Bounds().Size().z, 0.2f, 0.001f);
    // Letters have holes: a solid plate would have far more volume.
    EXPECT_LT(mesh.Volume(), 0.4f * mesh.Bounds().Size().x * mesh.Bounds().Size().y * 0.2f);
}

TEST_F(RecipeTest, VariantsCanBeTurnedAndStretched) {
    WriteContent("Plank.json", R"({ "class": "Engine.MeshRecipe", "parts": [{ "class": "Engine.RoundedBox", "size": [2, 1, 1] }] })");
    // Turned upright, the plank is 1 wide and 2 high. The length stretches its height to 3 and
    // leaves the width, and the top ends up at height 0.
    WriteContent("Post.json", R"({ "class": "Engine.MeshRecipe", "base": "Plank", "rotation": [0, 0, 90], "length": 3 })");
    const Bounds bounds = Resources::Load<Mesh>("Post")->Bounds();
    EXPECT_NEAR(glm::distance(bounds.Min(), Vector3(-0.5f, -3, -0.5f)), 0, 0.001f);
    EXPECT_NEAR(glm::distance(bounds.Max(), Vector3(0.5f, 0, 0.5f)), 0, 0.001f);
}

TEST_F(RecipeTest, NormalsAreSharpAtCornersAndSmoothOnCurves) {
    MeshRecipe mesh;
    auto can = std::make_shared<Lathe>();
    can->profile = {{1, 1}, {1, 0}};
    can->sides = 24;
    mesh.parts = {can};
    mesh.Build();
    for (const Vertex& vertex : mesh.vertices) {
        const Vector3 out = Normalized(Vector3(vertex.position.x, 0, vertex.position.z));
        // A corner on the rim belongs to a lid or to the side. If the two were blended, the normal
        // would lean by 45 degrees, and the product below would be about 0.71 instead of 1.
        const bool isLid = std::abs(vertex.normal.y) > 0.5f;
        // The can spans heights 0 to 1, so the factor is 1 for the upper lid and -1 for the lower.
        EXPECT_NEAR(glm::dot(vertex.normal, isLid ? Up * (vertex.position.y * 2 - 1) : out), 1, 0.001f);
    }
}

TEST_F(RecipeTest, AmbientOcclusionDarkensCreases) {
    MeshRecipe mesh;
    auto floor = std::make_shared<RoundedBox>();
    floor->size = {6, 1, 6};
    floor->position = {0, -0.5f, 0};
    auto post = std::make_shared<Lathe>();
    // The floor's top is at height 0 and the post is sunk 0.2 into it, so the crease is where the
    // post leaves the floor.
    post->profile = {{0.3f, 2}, {0.3f, -0.2f}};
    mesh.parts = {floor, post};
    mesh.Build();
    // The alpha of a corner's colour is low in dark creases. The start values fail both checks
    // below if no corner is found in its range.
    int nearest = 255, highest = 0;
    for (const Vertex& vertex : mesh.vertices) {
        if (glm::length(Vector2(vertex.position.x, vertex.position.z)) > 0.4f) continue;
        if (vertex.position.y > 0 && vertex.position.y < 0.1f) nearest = std::min<int>(nearest, vertex.color.a);
        if (vertex.position.y > 0.8f) highest = std::max<int>(highest, vertex.color.a);
    }
    EXPECT_LT(nearest, 190);
    EXPECT_GT(highest, 250);
}

/// Renders the meshes side by side.
static void RenderRow(const std::vector<std::string>& paths, const std::string& pictureName, float scale) {
    constexpr float gap = 1.75f;
    const auto count = static_cast<float>(paths.size());
    Screen::SetSize(static_cast<int>(200 * count), 480);
    auto* camera = SceneObject::Create("Camera")->AddComponent<Camera>();
    camera->fieldOfView = 20;
    camera->GetTransform().SetPositionAndRotation({0, 4.2f, -12}, Euler(13, 0, 0));
    SceneObject::Create("Sun")->AddComponent<Light>()->GetTransform().SetEulerAngles({42, -62, 0});
    const auto show = [&](Mesh* mesh, const Vector3& position, std::initializer_list<const char*> materials) {
        auto* renderer = SceneObject::Create("Body")->AddComponent<MeshRenderer>();
        renderer->SetMesh(mesh);
        size_t i = 0;
        for (const char* material : materials) renderer->SetMaterial(i++, Resources::Load<Material>(material));
        renderer->GetTransform().SetPosition(position);
        // Meshes higher than 5 are shown at a quarter of their size to fit the picture.
        renderer->GetTransform().SetLocalScale(mesh->Bounds().Size().y > 5 ? 0.25f : scale);
        renderer->Owner().AddComponent<BlobShadow>();
    };
    auto ground = std::make_shared<MeshRecipe>();
    auto plate = std::make_shared<RoundedBox>();
    plate->size = {90, 0.2f, 90};
    plate->position = {0, -0.1f, 0};
    plate->color = Color::Hex(0x9FDCFF);
    ground->parts = {plate};
    ground->Build();
    auto* floor = SceneObject::Create("Floor")->AddComponent<MeshRenderer>();
    floor->SetMesh(ground);
    floor->SetMaterial(0, Resources::Load<Material>("Materials/Floor"));
    // Centres the row: ten meshes stand from -7.875 to 7.875.
    float x = -gap * (count - 1) / 2;
    for (const std::string& path : paths) {
        auto* mesh = Resources::Load<Mesh>(path);
        const std::string name = path.substr(path.rfind('/') + 1);
        const char* cut = name == "Pencil" ? "Materials/Cuts/Pencil" : name == "Bolt" ? "Materials/Cuts/Metal" : "Materials/Cuts/Wood";
        const char* skin = name == "Log"       ? "Materials/Wood"
                           : name == "Bolt"    ? "Materials/Metal"
                           : name == "Crystal" ? "Materials/Crystal"
                                               : "Materials/Paint";
        // A mesh that spans -3 to 0 is raised by 3, so that it stands on the floor.
        show(mesh, {x, -mesh->Bounds().Min().y, 0}, {skin, cut});
        x += gap;
    }
    Graphics::SavePicture("build/pictures/mesh_" + pictureName + ".png");
}

static void RenderAll(const std::string& folder, const std::string& name, size_t inRow, float scale) {
    const std::vector<std::string> paths = Resources::List(folder);
    // With 37 meshes and 10 in a row, this gives rows 0 to 3, the last with 7.
    for (size_t first = 0; first < paths.size(); first += inRow) {
        const auto begin = paths.begin() + static_cast<std::ptrdiff_t>(first);
        RenderRow({begin, paths.begin() + static_cast<std::ptrdiff_t>(std::min(first + inRow, paths.size()))},
                  fmt::format("{}_{}", name, first / inRow), scale);
        Scene::Clear();
    }
}

TEST_F(RecipeTest, GrindablesAreClosedAndPlacedForGrinder) {
    const std::vector<std::string> paths = Resources::List("Meshes/Grindables");
    // Without this, an empty list would pass, since the loop would check nothing.
    ASSERT_GE(paths.size(), 37u);
    for (const std::string& path : paths) {
        const auto* mesh = Resources::Load<Mesh>(path);
        ASSERT_TRUE(mesh) << path;
        EXPECT_EQ(FaultOf(*mesh), "") << path;
        // Grindables hang from height 0 down to -3, the range in which the slicing tests cut too.
        EXPECT_NEAR(mesh->Bounds().Max().y, 0, 0.005f) << path;
        EXPECT_NEAR(mesh->Bounds().Min().y, -3, 0.005f) << path << ": set its \"length\" to 3";
        EXPECT_LT(mesh->TriangleCount(), 20000u) << path;
    }
    RenderAll("Meshes/Grindables", "grindables", 10, 1);
}

TEST_F(RecipeTest, TargetsAreClosedAndStandOnFloor) {
    for (const std::string& path : Resources::List("Meshes/Targets")) {
        const auto* mesh = Resources::Load<Mesh>(path);
        ASSERT_TRUE(mesh) << path;
        EXPECT_EQ(FaultOf(*mesh), "") << path;
        EXPECT_NEAR(mesh->Bounds().Min().y, 0, 0.06f) << path;
    }
    RenderAll("Meshes/Targets", "targets", 10, 0.72f);
}
