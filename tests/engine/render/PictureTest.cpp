/*
 * Builds small scenes, renders them into memory and compares chosen pixels with expected colours.
 * The fixture's constructor sets up a camera, a sun and the shader globals; a test then adds
 * bodies, calls Render to refill the pixel buffer, and reads it through At, which also accepts a
 * world position and projects it with the camera. Pixels stay as they were until the next Render,
 * so a change to the scene has to be followed by another one before it is checked. Two tests
 * mainly write pictures to look at, and one checks a saved portrait instead of the buffer.
 */
#include <fstream>

#include "engine/EngineTest.h"
#include "engine/effects/LineRenderer.h"
#include "engine/render/BlobShadow.h"
#include "engine/render/CamDepth.h"
#include "engine/render/Camera.h"
#include "engine/render/GpuCache.h"
#include "engine/render/Graphics.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Screen.h"
#include "engine/render/Shader.h"
#include "engine/render/ShaderGlobals.h"
#include "engine/render/Shapes.h"
#include "engine/render/Skybox.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/resources/Resources.h"

using namespace Engine;

/// Renders scenes and checks their pixels.
class PictureTest : public EngineTest {
protected:
    PictureTest() {
        camera = SceneObject::Create("Camera")->AddComponent<Camera>();
        // At a pitch of 50 degrees the view ray from here meets the floor after about 12 units,
        // near (0, 0, 0.9), so the grinder scene lies in the middle of the picture.
        LookFrom({0, 9.2f, -6.8f});
        SceneObject::Create("Sun")->AddComponent<Light>()->GetTransform().SetEulerAngles({42, -62, 0});
        // Shader globals apply to every material that reads them, so they are set before a test
        // renders. BuildGrinder replaces this normal with the direction of the log.
        ShaderGlobals::SetVector("_LimitZoneNormal", {0, 1, 0, 0});
        ShaderGlobals::SetColor("_LimitZoneColor", White);
        ShaderGlobals::SetFloat("_LimitZoneWidth", 0.09f);
        ShaderGlobals::SetColor("_LimitZoneUpperBlinkColor", Color::Hex(0xB8733F));
        ShaderGlobals::SetFloat("_LimitZoneUpperBlinkSpeed", 1);
    }

    // Changes the position only; the downward pitch of 50 degrees is fixed, so the point looked at
    // moves along with the camera.
    void LookFrom(const Vector3& position) {
        camera->GetTransform().SetPosition(position);
        camera->GetTransform().SetEulerAngles({50, 0, 0});
    }

    // Creates a body with the shared plain material and puts the colour into the renderer's tint,
    // so bodies of different colours can use one material. The reference points into the scene
    // object, so it must not be used once that object is destroyed.
    MeshRenderer& Add(std::shared_ptr<Mesh> mesh, const Vector3& position, uint32_t color, const Vector3& angles = {}) {
        auto* renderer = SceneObject::Create("Body")->AddComponent<MeshRenderer>();
        renderer->SetMesh(std::move(mesh));
        renderer->SetMaterial(0, plain.get());
        renderer->tint = Color::Hex(color);
        renderer->GetTransform().SetPositionAndRotation(position, Euler(angles));
        return *renderer;
    }

    /// A log leaning against a grinder.
    void BuildGrinder() {
        // A profile that runs outwards from the axis at constant height gives a flat disc whose
        // normals point up. Listed from the outside inwards, it would face down.
        Add(Shapes::Lathe({{0, 0}, {90, 0}}, 64), {}, 0x55AEF2);
        // The discs lie 0.01 and 0.02 above the floor, since surfaces at the same height would
        // fight for the same depth and flicker.
        Add(Shapes::Lathe({{0, 0.01f}, {3.1f, 0.01f}}, 64), {0, 0, 1}, 0x94C5F2);
        Add(Shapes::Lathe({{3.04f, 0.02f}, {3.16f, 0.02f}}, 64), {0, 0, 1}, 0xFFFFFF);
        const auto crate = Shapes::Box(Vector3(0.75f), 0.1f);
        int i = 0;
        for (const Vector3& position : {Vector3(-3.3f, 0.75f, 5.2f), {3, 0.75f, 5.8f}, {-2.7f, 0.75f, 3.3f}, {2.9f, 0.75f, 3.4f}}) {
            // The crates are turned by 25, 65, 105 and 145 degrees, so their sides catch the light
            // differently. The first and the last one get the lighter colour.
            MeshRenderer& box = Add(crate, position, i == 0 || i == 3 ? 0x93D5FE : 0x2E6FD0, {0, 25.0f + 40 * static_cast<float>(i), 0});
            box.Owner().AddComponent<BlobShadow>();
            ++i;
        }
        // The drum turns about its x axis, the log leans against it.
        Add(Shapes::Lathe({{1.1f, 0.75f}, {1.15f, 0.7f}, {1.15f, -0.7f}, {1.1f, -0.75f}}, 48), {0, 3.05f, 1.2f}, 0x9AA3B8, {0, 0, 90});
        for (const float side : {-1.0f, 1.0f}) {
            // Turned by 90 degrees about z, the height of the profile runs along x. Each disc
            // spans 0.72 to 0.84 on its side and so covers the end of the drum at 0.75.
            Add(Shapes::Lathe({{0, 0.06f}, {1.2f, 0.06f}, {1.24f, 0.0f}, {1.2f, -0.06f}, {0, -0.06f}}, 48), {side * 0.78f, 3.05f, 1.2f},
                0x8E3BE0, {0, 0, 90});
            Add(Shapes::Box({0.14f, 1.75f, 0.22f}), {side * 1.15f, 1.7f, 1.2f}, 0x4A3A8C).Owner().AddComponent<BlobShadow>();
        }
        // The mesh is null at first because Add takes a shared pointer, while the loaded mesh
        // comes as a plain pointer and is set on the next line.
        log = &Add(nullptr, {0, 3.3f, 0.1f}, 0xFFFFFF, {35, 0, 0});
        log->SetMesh(Resources::Load<Mesh>("Meshes/Grindables/Log"));
        log->SetMaterial(1, Resources::Load<Material>("Materials/Cuts/Wood"));
        log->SetMaterial(0, Resources::Load<Material>("Materials/WoodWithLimit"));
        // The limit plane is given in world space, so it is taken from the log after it has been
        // tilted. Moving the log later would leave the plane behind.
        ShaderGlobals::SetVector("_LimitZoneOrigin", Vector4(log->GetTransform().TransformPoint({0, -0.6f, 0}), 0));
        ShaderGlobals::SetVector("_LimitZoneNormal", Vector4(log->GetTransform().Up(), 0));
    }

    /// Renders the scene and keeps the pixels.
    void Render(const std::string& name = {}) {
        // Width and height are filled in by this call along with the pixels, four bytes each.
        // Without a name no picture is written, which suits tests that render repeatedly.
        pixels = Graphics::RenderPixels(width, height);
        if (!name.empty()) WritePng("build/pictures/render_" + name + ".png", width, height, pixels.data());
    }
    // Row 0 is the lowest one, as in screen coordinates. With a width of 540, At(270, 480) starts
    // at byte (480 * 540 + 270) * 4 = 1037880. Fractions are cut off and nothing checks the range,
    // so the point must lie within the picture.
    Color At(float x, float y) const {
        const uint8_t* pixel = &pixels[(static_cast<size_t>(y) * static_cast<size_t>(width) + static_cast<size_t>(x)) * 4];
        return Color32(pixel[0], pixel[1], pixel[2], pixel[3]);
    }
    // Gives the colour at the place where the point would appear, even if something nearer hides
    // it. The camera must not have moved since the last Render, or the wrong pixel is read.
    Color At(const Vector3& world) const {
        const Vector3 screen = camera->WorldToScreen(world);
        return At(screen.x, screen.y);
    }
    // The largest channel is the brightness; scaling all channels equally changes it but not the
    // hue.
    static float Value(const Color& color) { return std::max({color.r, color.g, color.b}); }
    // The hue in degrees: red gives 0, green 120 and blue -120. Greys have none and yield 0. Since
    // the range wraps at 180, two hues have to be compared with DeltaAngle.
    static float Hue(const Color& c) { return Degrees(std::atan2(std::sqrt(3.0f) * (c.g - c.b), 2 * c.r - c.g - c.b)); }

    // Both are zero until the first Render.
    int width = 0, height = 0;
    std::vector<uint8_t> pixels;
    Camera* camera;
    // Null until BuildGrinder has run.
    MeshRenderer* log = nullptr;
    // Used by every body that is given no other material, so a change to it would show on all of
    // them.
    std::shared_ptr<Material> plain = std::make_shared<Material>();
    std::vector<std::shared_ptr<Material>> materials;  // keeps them alive
};

TEST_F(PictureTest, LightingPreservesHueAndShowsShape) {
    BuildGrinder();
    Render("grinder");
    // A lit floor shows its colour; in the shadow it is darker, not greyer.
    const Color floor = Color::Hex(0x94C5F2), lit = At({1.8f, 0, 0}), shaded = At({-1.5f, 0, -0.6f});
    // Goes through the channels by pointer to member, so a shift in a single channel is noticed
    // even if the brightness stays right.
    for (const auto part : {&Color::r, &Color::g, &Color::b}) EXPECT_NEAR(lit.*part, floor.*part, 0.05f);
    // The largest channel of the floor is 0xF2, about 0.95, so the shadow has to lie roughly
    // between 0.66 and 0.81: visible, but not black.
    EXPECT_GT(Value(shaded), 0.70f * Value(lit));
    EXPECT_LT(Value(shaded), 0.85f * Value(lit));
    EXPECT_LT(std::abs(DeltaAngle(Hue(lit), Hue(shaded))), 8);

    // Points near the surface on the camera's side of the log, given in its own space so that the
    // tilt is taken into account. The left one is turned away from the sun and must be clearly
    // darker, which makes the log look round.
    const auto onLog = [&](float side) { return At(log->GetTransform().TransformPoint({side, -1.6f, -0.3f})); };
    EXPECT_LT(Value(onLog(-0.38f)), 0.7f * Value(onLog(0.3f)));
    // The limit line, with the part to grind above it.
    const auto alongLog = [&](float y) { return At(log->GetTransform().TransformPoint({0, y, -0.49f})); };
    // The height -0.6 is the origin of the limit plane, so this pixel lies on the white line. The
    // next check compares 0.2 above it with 0.2 below it.
    EXPECT_GT(Value(alongLog(-0.6f)), 0.95f);
    EXPECT_GT(Value(alongLog(-0.4f)), 1.1f * Value(alongLog(-0.8f)));
}

// Draws eight stumps in a row, each with a skin and a matching cut. The pixels are not checked;
// the test fails if a material cannot be loaded, and leaves a picture for the eye.
TEST_F(PictureTest, RendersEachMaterialWithItsCut) {
    camera->GetTransform().SetPositionAndRotation({0, 5, -9}, Euler(24, 0, 0));
    camera->fieldOfView = 30;
    Screen::SetSize(1200, 500);
    Add(Shapes::Lathe({{0, 0}, {90, 0}}, 64), {}, 0x94C5F2);
    const std::pair<const char*, uint32_t> skins[] = {{"Wood", 0x8A5434}, {"Metal", 0xAEB9D0},   {"Fruit", 0xF2503F}, {"Wax", 0xB79BFF},
                                                      {"Bone", 0xFFF3DC}, {"Crystal", 0x6FD8FF}, {"Paint", 0xF2404B}, {"Pencil", 0xFFC93C}};
    // Eight stumps at a distance of 1.2 reach from -4.2 to 4.2, so the row is centred in the wide
    // picture.
    float x = -4.2f;
    for (const auto& [name, skin] : skins) {
        // A stump with a slanted cut, as the grinder leaves it.
        auto stump = std::make_shared<Mesh>();
        Shapes::AddLathe(*stump, {{0.48f, 1.1f}, {0.5f, 0.05f}, {0.46f, 0}, {0, 0}});
        // Triangles added from here on belong to the second submesh, which is drawn with the
        // material in slot 1. The outside has to be added first to get slot 0.
        stump->BeginSubMesh();
        // Without smoothing, each part of the cut keeps its own normals, so the edge between the
        // tip and the slope stays sharp.
        Shapes::AddLathe(*stump, {{0, 1.7f}, {0.2f, 1.6f}, {0.48f, 1.1f}}, 32, false);
        // The pencil has a cut of its own but shares its skin with the paint.
        auto* material = Resources::Load<Material>(std::string("Materials/") + (std::string(name) == "Pencil" ? "Paint" : name));
        auto* cut = Resources::Load<Material>(std::string("Materials/Cuts/") + name);
        // An assertion ends the test here, so the null pointer is not used below.
        ASSERT_TRUE(material && cut) << name;
        MeshRenderer& body = Add(stump, {x, 0, 0}, 0xFFFFFF, {0, 20, 0});
        // The loaded material is shared with everyone who loads it, so the colour goes into a
        // copy. The renderer gets a plain pointer, hence the copy is kept in the fixture.
        materials.push_back(material->Copy());
        materials.back()->SetColor(Color::Hex(skin));
        body.SetMaterial(0, materials.back().get());
        body.SetMaterial(1, cut);
        body.Owner().AddComponent<BlobShadow>();
        x += 1.2f;
    }
    Render("materials");
}

// Looks along a row of vases with a sky behind them. Only the picture is produced, no pixel is
// checked.
TEST_F(PictureTest, RendersGalleryWithSky) {
    camera->GetTransform().SetPositionAndRotation({0, 8, 8.5f}, Euler(19, 180, 0));
    camera->SetClearMode(ClearMode::Skybox);
    camera->Owner().AddComponent<Skybox>()->material = Resources::Load<Material>("Materials/Skies/DefaultBlue");
    // The sun from the constructor is turned because this camera looks along -z, opposite to the
    // usual direction.
    Light::Current()->GetTransform().SetEulerAngles({45, 130, 0});
    Add(Shapes::Lathe({{0, 0}, {400, 0}}, 64), {}, 0x55AEF2);
    for (const float side : {-1.0f, 1.0f}) {
        Add(Shapes::Box({0.3f, 1.2f, 60}), {side * 6, 1.2f, -50}, 0x2E6FD0);
        Add(Shapes::Box({0.4f, 0.2f, 60}), {side * 6, 2.5f, -50}, 0xFFFFFF);
    }
    // The profile begins and ends on the axis, so the vase is closed. It first rises from 2.5 to
    // the rim at 2.58 and then goes down the outside, which makes the mouth a shallow hollow.
    const auto vase = Shapes::Lathe(
        {{0, 2.5f}, {0.62f, 2.58f}, {0.46f, 2.48f}, {0.45f, 2.1f}, {0.86f, 1.72f}, {0.98f, 1.2f}, {0.8f, 0.7f}, {0.5f, 0}, {0, 0}});
    // The vases stand from z = -11 to -60.5, between walls that reach from z = 10 to -110.
    for (int i = 0; i < 12; ++i)
        Add(vase, {0, 0, -11 - 4.5f * static_cast<float>(i)}, i % 2 ? 0xF2404B : 0xFFC93C).Owner().AddComponent<BlobShadow>();
    Render("gallery");
}

TEST_F(PictureTest, RespectsSortingOrderAndCameraDepth) {
    // Makes a flat unlit box, so a pixel shows exactly its tint, without light or shadow. The
    // material is stored in the fixture because the renderer only gets a pointer to it.
    const auto card = [&](uint32_t color, float z, Material::Blend blend, int layer) {
        auto material = std::make_shared<Material>();
        material->shader = "Unlit";
        material->blend = blend;
        materials.push_back(material);
        MeshRenderer& renderer = Add(Shapes::Box({1, 1, 0.1f}), {0, 0, z}, color);
        renderer.SetMaterial(0, material.get());
        renderer.Owner().SetLayer(layer);
        return &renderer;
    };
    camera->GetTransform().SetPositionAndRotation({0, 0, -5}, {});
    // The main camera leaves out both layers, otherwise the cards for the later cameras could
    // appear in its own picture too.
    camera->layerMask = ~Layers::MaskOf(Layers::UI) & ~Layers::MaskOf(Layers::LateGeometry);
    // Renders anew on each call, so every check sees the latest changes. The point is the centre
    // of the 540 x 960 screen.
    const auto middle = [&] {
        Render();
        return At(270, 480);
    };

    // Transparent objects show what is behind them, whichever was created first.
    MeshRenderer* glass = card(0xFF0000, 0, Material::Blend::Transparent, 0);
    // Half-transparent red in front of blue gives (0.5, 0, 0.5). The glass is created before the
    // wall, so drawing in order of creation would not show the wall through it.
    glass->tint.a = 0.5f;
    MeshRenderer* wall = card(0x0000FF, 1, Material::Blend::Opaque, 0);
    EXPECT_NEAR(middle().r, 0.5f, 0.01f);
    EXPECT_NEAR(middle().b, 0.5f, 0.01f);
    // Now the glass is drawn before the wall, which then covers it although it stands farther
    // away.
    glass->sortingOrder = -1;  // the sorting order has precedence over distance
    EXPECT_EQ(middle(), Color::Hex(0x0000FF));
    wall->Owner().SetActive(false);

    // The UI covers the scene at any distance; a camera with a higher depth draws on top of it.
    auto* interface = SceneObject::Create("Interface")->AddComponent<Camera>();
    // Copies the settings first, since the lines below replace the clear mode, depth and layer
    // mask taken over from the main camera.
    interface->CopySettings(*camera);
    // Keeps the colours drawn so far but forgets their distances. The green card is 100 units from
    // its camera and the glass only 5 from the main one, so it would otherwise be hidden.
    interface->SetClearMode(ClearMode::Depth);
    interface->depth = 5;
    interface->layerMask = Layers::MaskOf(Layers::UI);
    interface->GetTransform().SetPosition({0, 0, -50});
    card(0x00FF00, 50, Material::Blend::Opaque, Layers::UI)->GetTransform().SetLocalScale(50);
    EXPECT_EQ(middle(), Color::Hex(0x00FF00));
    auto* late = SceneObject::Create("Late")->AddComponent<Camera>();
    late->CopySettings(*interface);
    // Clears nothing, and its card is 300 units away against 100 for the UI card. It still has to
    // be on top, because a camera depth of 10 comes after 5.
    late->SetClearMode(ClearMode::Nothing);
    late->depth = 10;
    late->layerMask = Layers::MaskOf(Layers::LateGeometry);
    late->GetTransform().SetPosition({0, 0, -200});
    card(0xFFFF00, 100, Material::Blend::Opaque, Layers::LateGeometry)->GetTransform().SetLocalScale(50);
    EXPECT_EQ(middle(), Color::Hex(0xFFFF00));
}

TEST_F(PictureTest, CamerasShareScreen) {
    camera->viewport = {0, 0, 0.5f, 1};
    // The viewport is a fraction of the screen, so this camera fills the right half. It is loaded
    // from JSON, which checks that the nested viewport is read as well.
    WriteContent("Second.json", R"({ "components": [{ "class": "Engine.Camera", "backgroundColor": "#FF0000",
                                     "viewport": { "x": 0.5, "y": 0, "width": 0.5, "height": 1 } }] })");
    auto* second = Instantiate(Resources::Load<Camera>("Second"));
    Render();
    // One pixel in each half: neither camera may clear or draw beyond its own viewport.
    EXPECT_EQ(At(10, 10), camera->backgroundColor);
    EXPECT_EQ(At(static_cast<float>(width) - 10, 10), second->backgroundColor);
}

// Changes one thing at a time and renders after each change. A copy on the GPU that was not
// renewed would still show the previous colour.
TEST_F(PictureTest, UpdatesAfterChanges) {
    camera->GetTransform().SetPositionAndRotation({0, 0, -5}, {});
    auto material = std::make_shared<Material>();
    material->shader = "Unlit";
    MeshRenderer& body = Add(Shapes::Box({1, 1, 0.1f}), {}, 0xFFFFFF);
    body.SetMaterial(0, material.get());
    const auto middle = [&] {
        Render();
        return At(270, 480);
    };
    EXPECT_EQ(middle(), White);
    material->SetColor(Color::Hex(0xFF0000));
    EXPECT_EQ(middle(), Color::Hex(0xFF0000));
    const auto texture = Texture::Create(1, 1);
    texture->pixels = {255, 255, 0, 255};
    // The colour is multiplied with the texture. If it stayed red, the yellow texture would appear
    // red and the check could not tell whether it was used.
    material->SetColor(White);
    material->SetTexture("_MainTex", texture.get());
    EXPECT_EQ(middle(), Color::Hex(0xFFFF00));
    texture->pixels = {0, 255, 0, 255};
    // Writing to the pixels directly goes unnoticed, so Touch has to announce the change. The same
    // holds for the vertices below.
    texture->Touch();
    EXPECT_EQ(middle(), Color::Hex(0x00FF00));
    for (Vertex& vertex : body.OwnMesh().vertices) vertex.position.x += 10;
    body.OwnMesh().Touch();
    EXPECT_EQ(middle(), camera->backgroundColor);
    // The object moves by -10 and the vertices were moved by +10, so the box is back in the
    // middle.
    body.GetTransform().SetPosition({-10, 0, 0});
    EXPECT_EQ(middle(), Color::Hex(0x00FF00));
    // This shader draws nothing, so the background shows although the body is still active.
    material->SetShader("Unlit/Shader+SkipRender");
    EXPECT_EQ(middle(), camera->backgroundColor);
}

TEST_F(PictureTest, RendersSpritesUpright) {
    auto* sprite = SceneObject::Create("Sprite")->AddComponent<SpriteRenderer>();
    const auto texture = Texture::Create(2, 2);
    // Without smoothing the four texels stay separate squares, and a pixel inside one has exactly
    // its colour.
    texture->smooth = false;
    texture->pixels = {255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 0, 0, 0, 0};  // from the lower left
    sprite->texture = texture.get();
    sprite->size = {2, 2};
    camera->GetTransform().SetPositionAndRotation({0, 0, -5}, {});
    Render();
    // The sprite is 2 x 2 units, so the centres of its texels lie 0.5 from the middle. Three
    // corners have different colours and one is transparent, so any flip or rotation is noticed.
    EXPECT_EQ(At({-0.5f, -0.5f, 0}), Color::Hex(0xFF0000));
    EXPECT_EQ(At({0.5f, -0.5f, 0}), Color::Hex(0x00FF00));
    EXPECT_EQ(At({-0.5f, 0.5f, 0}), Color::Hex(0x0000FF));
    EXPECT_EQ(At({0.5f, 0.5f, 0}), camera->backgroundColor);
    // From the side it is only visible if it faces the camera.
    camera->GetTransform().SetPositionAndRotation({-5, 0, 0}, Euler(0, 90, 0));
    sprite->facesCamera = true;
    Render();
    // The camera looks along +x, so its left is +z, and the lower left texel must appear there.
    EXPECT_EQ(At({0, -0.5f, 0.5f}), Color::Hex(0xFF0000));
}

TEST_F(PictureTest, LinesFaceCamera) {
    auto* line = SceneObject::Create("Line")->AddComponent<LineRenderer>();
    line->SetMaterial(0, plain.get());
    line->points = {{-1, 0, 0}, {1, 0, 0}};
    // Looks at the line from both sides. A flat strip with one fixed front could be missing from
    // one of them.
    for (const float z : {-5.0f, 5.0f}) {
        camera->GetTransform().SetPosition({0, 0, z});
        camera->GetTransform().LookAt(Vector3(0));
        Render();
        EXPECT_NE(At(Vector3(0)), camera->backgroundColor);
    }
}

TEST_F(PictureTest, ShadersCanReadDepth) {
    // This shader writes the raw depth behind its pixel as a grey value, so the test can read it
    // back from the picture.
    WriteContent(
        "Shaders/Distance.glsl",
        "#include \"Scene.glsl\"\nuniform sampler2D _Depth;\n#ifdef VERTEX\nvoid main() { gl_Position = ToClip(ToWorld(_Position)); }\n"
        "#else\nvoid main() { _Pixel = vec4(texelFetch(_Depth, ivec2(gl_FragCoord.xy), 0).rrr, 1.0); }\n#endif\n");
    auto glass = std::make_shared<Material>();
    glass->shader = "Distance";
    glass->blend = Material::Blend::Transparent;
    camera->GetTransform().SetPositionAndRotation({0, 0, -5}, {});
    camera->nearPlane = 2;
    camera->farPlane = 12;
    // This component makes the camera provide the depth texture that the shader samples.
    camera->Owner().AddComponent<CamDepth>();
    Add(Shapes::Box({3, 3, 0.1f}), {}, 0xFFFFFF).SetMaterial(0, glass.get());
    Add(Shapes::Box({1, 1, 1}), {-1, 0, 2}, 0xFFFFFF);
    Render();
    // The face of the solid box is 6 units from the camera. With planes at 2 and 12 its clip depth
    // is 1.4 - 48 / 60 = 0.6, which is stored as 0.6 / 2 + 0.5 = 0.8. The glass itself must not be
    // in the texture, as it is nearer and would give about 0.71.
    const Vector4 front = camera->Projection() * camera->View() * Vector4(-0.5f, 0, 1, 1);
    EXPECT_NEAR(At({-0.5f, 0, 1}).r, front.z / front.w / 2 + 0.5f, 0.01f);
    // Nothing solid is behind the right half, so the depth there is the farthest one, 1, in all
    // channels.
    EXPECT_EQ(At({0.5f, 0, 1}), White);
}

TEST_F(PictureTest, FogIsNotAppliedToOverlays) {
    camera->GetTransform().SetPositionAndRotation({0, 0, -400}, Euler(0, 0, 0));
    Add(Shapes::Box(Vector3(60)), {}, 0xD02020);
    for (const ClearMode mode : {ClearMode::Color, ClearMode::Depth}) {
        camera->SetClearMode(mode);
        Render();
        const Color color = At({0, 0, -60});
        // The box is red, and from 340 units away fog must tint it so much that red is no longer
        // twice the blue. A camera that only clears the depth draws an overlay, which keeps its
        // colour.
        EXPECT_EQ(color.r > 2 * color.b, mode == ClearMode::Depth) << EnumName(mode);
    }
}

TEST_F(PictureTest, GpuCacheFreesDestroyedObjects) {
    // A tiny picture keeps the 260 renderings below fast.
    Screen::SetSize(8, 8);
    const auto renderNewObjects = [&] {
        for (int i = 0; i < 130; ++i) {
            // Each round needs a new mesh and a material of its own, so that nothing in the cache
            // can be used again. They have to be rendered before they are destroyed, otherwise
            // they would not reach the GPU.
            MeshRenderer& body = Add(Shapes::Box(Vector3(1)), {0, 3, 0}, 0xFFFFFF);
            body.OwnMaterial().SetFloat("_Gloss", 0);
            Render();
            DestroyNow(&body.Owner());
            RunFrames(1);
        }
        return GpuCache::Get().Count();
    };
    const size_t before = renderNewObjects();
    // The first round also fills the cache with lasting entries, so only growth during the second
    // one counts. If nothing were freed, it would add at least one entry for each of the 130
    // bodies.
    EXPECT_LT(renderNewObjects(), before + 130);
}

TEST_F(PictureTest, ReportsMistakesInShadersAndMaterials) {
    WriteContent("Shaders/Wrong.glsl",
                 "#include \"Scene.glsl\"\n#ifdef VERTEX\nvoid main() { gl_Position = vec3(1); }\n#else\nvoid main() {}\n#endif\n");
    WriteContent("Shaders/Odd.glsl", "property colour _Color\n");
    auto material = std::make_shared<Material>();
    material->shader = "Wrong";
    Add(Shapes::Box({1, 1, 1}), {}, 0xFFFFFF).SetMaterial(0, material.get());
    // The expected message has to be announced before the step that logs it. The mistake is in the
    // third line of the file, so the included file must not shift the line number.
    ExpectLog("Shaders/Wrong.glsl:3");
    Render();
    ExpectLog("Shaders/Odd.glsl:1: \"colour\" is not a type of property");
    // A shader that cannot be read is reported and not returned, rather than ending the program.
    EXPECT_FALSE(Shader::Find("Odd"));
    WriteContent("Misspelt.json", R"({ "class": "Engine.Material", "floats": { "_Glos": 0.9 }, "keywords": ["F_RING"] })");
    ExpectLog("Misspelt: floats: the shader Lit has no _Glos");
    ExpectLog("Misspelt: keywords: the shader Lit has no F_RING");
    // Unknown names are only reported; the material is still loaded.
    EXPECT_TRUE(Resources::Load<Material>("Misspelt"));
}

TEST_F(PictureTest, PortraitShowsTemplateOnTransparentBackground) {
    // The hidden vase is high above the others. If it counted for the size, the pair would be
    // scaled down and the checks of the columns below would fail. The position of the prefab must
    // not move it out of the picture either.
    WriteContent("Prefabs/Pair.json", R"({ "position": [50, 0, 0], "children": [
      { "name": "Vase", "position": [-1, 0, 0], "components": [{ "class": "Engine.MeshRenderer", "mesh": "Meshes/Targets/Common_Vase_Red", "materials": ["Materials/Paint"] }] },
      { "name": "Pig", "position": [1, 0, 0], "components": [{ "class": "Engine.MeshRenderer", "mesh": "Meshes/Targets/Common_PiggyBank", "materials": ["Materials/Wax"] }] },
      { "name": "Hidden", "active": false, "position": [0, 9, 0], "components": [{ "class": "Engine.MeshRenderer", "mesh": "Meshes/Targets/Common_Vase_Red", "materials": ["Materials/Paint"] }] } ] })");
    Graphics::SavePortrait(*Resources::Load<SceneObject>("Prefabs/Pair"), "build/pictures/render_portrait.png", 128);
    std::ifstream file("build/pictures/render_portrait.png", std::ios::binary);
    const std::string bytes{std::istreambuf_iterator<char>(file), {}};
    const auto portrait = Texture::FromPng(bytes);
    // The fourth byte of a pixel is its alpha. The image is 128 pixels wide, as requested above.
    const auto alpha = [&](int x, int y) { return portrait->pixels[static_cast<size_t>(y * 128 + x) * 4 + 3]; };
    EXPECT_EQ(alpha(2, 2), 0);
    EXPECT_EQ(alpha(64, 64), 255);
    // Scaled to fit: the pair is wider than high.
    const auto isClear = [&](int x) {
        // A column is clear only if all its 128 pixels are fully transparent.
        for (int y = 0; y < 128; ++y)
            if (alpha(x, y) != 0) return false;
        return true;
    };
    // Columns 1 and 126 are empty while 4 and 123 are not, so the pair fills the width up to a
    // margin of a few pixels on both sides.
    EXPECT_TRUE(isClear(1) && isClear(126));
    EXPECT_FALSE(isClear(4) || isClear(123));
}
