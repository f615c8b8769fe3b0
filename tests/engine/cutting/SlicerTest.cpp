/*
 * Cuts meshes again and again and checks that what remains is closed and small. One test drives a
 * bare Polyhedron through 500 cuts per body and reads the result back with Write. The tests on
 * SliceableTest cut a scene object instead, and look at the parts, materials, outlines, colliders
 * and callbacks that come out. The sample bodies are built once and shared between tests, so a
 * test must not modify them.
 */
#include "engine/EngineTest.h"
#include "engine/cutting/Sliceable.h"
#include "engine/mesh/MeshCheck.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Collider.h"
#include "engine/recipes/Clay.h"
#include "engine/recipes/Lathe.h"
#include "engine/recipes/MeshPart.h"
#include "engine/recipes/MeshRecipe.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"

using namespace Engine;

class SlicerTest : public EngineTest {
protected:
    /// Typical objects for the grinder, with 2,000 to 20,000 triangles.
    using BodyList = std::vector<std::pair<std::string, std::shared_ptr<Mesh>>>;
    static const BodyList& Bodies() {
        // SliceableTest takes the first entry, so its expected volumes and radius depend on
        // "round" staying in front and keeping its size.
        static const BodyList bodies = MakeBodies();
        return bodies;
    }
    static BodyList MakeBodies() {
        const auto build = [](std::shared_ptr<MeshPart> part) {
            auto mesh = std::make_shared<MeshRecipe>();
            mesh->parts = {std::move(part)};
            mesh->Build();
            return mesh;
        };
        auto round = std::make_shared<Lathe>(), lobed = std::make_shared<Lathe>(), hollow = std::make_shared<Lathe>();
        round->profile = {{0.5f, 0}, {0.5f, -3}};
        round->sides = 48;
        round->step = 0.15f;
        lobed->profile = {{0.5f, 0}, {0.55f, -1}, {0.5f, -3}};
        lobed->ridges = {7, 0.15f, 20, 0};
        lobed->sides = 84;
        lobed->step = 0.06f;
        // A cup, drawn from the axis outwards: floor at -2.8, inner wall up to the rim at 0, outer
        // wall down to -3. A cut across the wall meets a ring instead of a disc.
        hollow->profile = {{0, -2.8f}, {0.3f, -2.8f}, {0.3f, -2.8f}, {0.3f, 0}, {0.3f, 0}, {0.5f, 0}, {0.5f, 0}, {0.5f, -3}};
        hollow->sides = 64;
        hollow->step = 0.1f;
        auto curved = std::make_shared<Clay>();
        curved->lumps = {{{0.2f, -0.3f, 0}, Vector3(-0.2f, -1.5f, 0), 0.3f},
                         {{-0.2f, -1.5f, 0}, Vector3(0.2f, -2.7f, 0), 0.3f},
                         {{0, -1.5f, 0}, {}, 0.5f}};
        curved->cell = 0.035f;
        return {{"round", build(round)}, {"lobed", build(lobed)}, {"hollow", build(hollow)}, {"curved", build(curved)}};
    }

    /// The grinder's plane in a frame. The object spins by 24 degrees and tilts a little each time.
    static Plane PlaneOf(int frame) {
        const float tilt = 5 + 0.12f * static_cast<float>(frame);
        // Tilting first and spinning second changes the direction of the slope but not its
        // steepness. Fifteen frames turn the plane by 365.55 degrees, so a cut lands 5.55 degrees
        // beside an earlier one instead of repeating it.
        const Vector3 normal = AngleAxis(24.37f * static_cast<float>(frame), Up) * (AngleAxis(tilt, Right) * Up);
        // The point on the axis sinks from -0.05 at first to -0.35 at frame 100, where the tilt is
        // 17 degrees.
        return Plane(normal, {0, -0.003f * static_cast<float>(frame) - 0.05f, 0});
    }
};

TEST_F(SlicerTest, MeshStaysClosedAndSmallAfter500Cuts) {
    for (const auto& [name, body] : Bodies()) {
        EXPECT_EQ(FaultOf(*body), "") << name;
        Polyhedron solid;
        solid.Load(*body, 1);
        Mesh mesh;
        solid.Write(mesh);
        const size_t facesBefore = solid.FaceCount();
        EXPECT_GE(facesBefore, 2000u) << name;
        EXPECT_LE(facesBefore, 20000u) << name;
        float volume = mesh.Volume();
        size_t most = 0;
        int cuts = 0;
        // Counts cuts, not frames, because a plane may miss what is left. Frames 0 to 799 are
        // permitted, so up to 300 misses are fine, and the loop ends even if cuts stop succeeding.
        for (int frame = 0; cuts < 500; ++frame) {
            ASSERT_LT(frame, 800) << name;
            const Plane plane = PlaneOf(frame);
            if (!solid.Cut(plane)) continue;
            ++cuts;
            // The same plane must find nothing more to cut. Rounded corners may lie a hair above
            // it, and mustn't count as a reason for another cut.
            EXPECT_FALSE(solid.Cut(plane)) << name << frame;
            solid.Write(mesh);
            ASSERT_EQ(FaultOf(mesh, true), "") << name << frame;
            // Compared with the volume after the previous cut, so growth in a single step is
            // noticed; the factor leaves room for float rounding.
            ASSERT_LE(mesh.Volume(), volume * 1.00001f) << name << frame;
            for (const Vertex& vertex : mesh.vertices) ASSERT_LE(plane.DistanceTo(vertex.position), 2e-6f);
            volume = mesh.Volume();
            most = std::max(most, mesh.TriangleCount());
        }
        // A body that starts with 4,000 faces must stay below 4,900 triangles, so remains of old
        // cut faces mustn't pile up.
        EXPECT_LT(most, facesBefore * 1.1 + 500) << name;
    }
}

/// Records the calls, and may reject the part that is cut off.
class SliceRecorder : public Component, public ISlicedObjectHandler {
public:
    // If false, the slicer creates no object for the positive side and reports null for it.
    bool needsPositive = true;
    std::vector<std::array<SceneObject*, 3>> calls;

    void ObjectSliced(SceneObject& sliced, SceneObject* negative, SceneObject* positive) override {
        calls.push_back({&sliced, negative, positive});
    }
    bool NeedsPositive() const override { return needsPositive; }

    REFLECT(SliceRecorder, Component, needsPositive)
};

class SliceableTest : public SlicerTest {
protected:
    SliceableTest() {
        parent = SceneObject::Create("Parent");
        // The turn lays the object's long axis along the world's x axis, so code that mixes up
        // local and world space would cut in the wrong place.
        parent->GetTransform().SetPositionAndRotation({1, 2, 3}, Euler(0, 0, 90));
        object = SceneObject::Create("Log", &parent->GetTransform());
        object->GetTransform().SetLocalPosition({0, 0.5f, 0});
        renderer = object->AddComponent<MeshRenderer>();
        renderer->SetMesh(mesh.get());
        renderer->SetMaterial(0, skin.get());
        sliceable = object->AddComponent<Sliceable>();
        sliceable->sliceMaterial = inside.get();
        recorder = object->AddComponent<SliceRecorder>();
    }

    /// A plane across the object, at the given height in the mesh.
    Plane Across(float height) const { return Plane(object->GetTransform().Up(), object->GetTransform().TransformPoint({0, height, 0})); }
    SliceResult Slice(const Plane& plane) {
        std::optional<SliceResult> result;
        // The callback writes to a local variable, so it must run during the call. The optional
        // tells a callback that never ran from one that reports a miss.
        sliceable->Slice(plane, Sliceable::Callback([&](const SliceResult& given) { result = given; }));
        EXPECT_TRUE(result) << "the callback runs before the call returns";
        return result.value_or(SliceResult());
    }

    // The fixture owns the mesh and materials and hands raw pointers to the components. These
    // initialisers run before the constructor's body, which needs them.
    std::shared_ptr<Mesh> mesh = Bodies()[0].second;
    std::shared_ptr<Material> skin = std::make_shared<Material>(), inside = std::make_shared<Material>();
    SceneObject *parent, *object;
    MeshRenderer* renderer;
    Sliceable* sliceable;
    SliceRecorder* recorder;
};

TEST_F(SliceableTest, ObjectKeepsNegativeSideAndCopyGetsPositiveSide) {
    const float whole = mesh->Volume();
    const SliceResult result = Slice(Across(-1));
    ASSERT_TRUE(result.isSliced);
    EXPECT_EQ(result.negative, object);
    ASSERT_TRUE(result.positive);
    EXPECT_EQ(result.positive->GetTransform().Parent(), &parent->GetTransform());
    EXPECT_THAT(recorder->calls, testing::ElementsAre(std::array{object, object, result.positive}));

    Mesh& below = *renderer->SharedMesh();
    const auto* other = result.positive->GetComponent<MeshRenderer>();
    Mesh& above = *other->SharedMesh();
    EXPECT_NEAR(below.Volume(), whole * 2 / 3, 0.0001f);
    EXPECT_NEAR(above.Volume(), whole / 3, 0.0001f);
    EXPECT_EQ(mesh->Volume(), whole) << "shared meshes are never modified";
    // The cut face of the lower part looks up and that of the upper part down. Sub-mesh 1 holds
    // the cut faces, so its first index leads to a corner on the cut.
    for (const auto& [part, side, up] : {std::tuple(&below, renderer, 1.0f), std::tuple(&above, const_cast<MeshRenderer*>(other), -1.0f)}) {
        EXPECT_EQ(FaultOf(*part), "");
        ASSERT_EQ(part->subMeshes.size(), 2u);
        EXPECT_EQ(side->SharedMaterial(1), inside.get());
        const Vertex& onCut = part->vertices[part->indices[part->subMeshes[1].first]];
        EXPECT_NEAR(onCut.position.y, -1, 1e-5f);
        EXPECT_NEAR(onCut.normal.y, up, 1e-5f);
    }
    EXPECT_GE(result.negativeOutline.size(), 48u);
    EXPECT_GE(result.positiveOutline.size(), 48u);
    // The outline is in the mesh's own space, where the axis runs through x = z = 0.
    for (const Vector3& point : result.negativeOutline) EXPECT_NEAR(glm::length(Vector2(point.x, point.z)), 0.5f, 0.001f);

    // Both can be cut again, and all cut faces stay in one sub-mesh.
    ASSERT_TRUE(Slice(Across(-2)).isSliced);
    EXPECT_EQ(renderer->SharedMesh()->subMeshes.size(), 2u);
    // The copy has the same place and turn as the object, so Across fits it too. It spans 0 to -1
    // and keeps the negative side, -0.5 to -1, which is a sixth of the length of 3.
    result.positive->GetComponent<Sliceable>()->Slice(Across(-0.5f), {});
    EXPECT_NEAR(other->SharedMesh()->Volume(), whole / 6, 0.0001f);
}

TEST_F(SliceableTest, DoesNothingIfPlaneMisses) {
    // Above the lid, below the bottom, and exactly in the lid, where touching mustn't count as
    // cutting.
    for (const Plane& plane : {Across(0.1f), Across(-3.1f), Across(0)}) {
        const SliceResult result = Slice(plane);
        EXPECT_FALSE(result.isSliced || result.negative || result.positive);
        EXPECT_EQ(renderer->SharedMesh(), mesh.get());
    }
    EXPECT_TRUE(recorder->calls.empty());
    ASSERT_TRUE(Slice(Across(-1)).isSliced);
    const unsigned version = renderer->SharedMesh()->Version();
    EXPECT_FALSE(Slice(Across(-1)).isSliced);
    EXPECT_EQ(renderer->SharedMesh()->Version(), version);
}

TEST_F(SliceableTest, FitsCollidersToCutMeshes) {
    auto* own = object->AddComponent<BoxCollider>();
    own->SetIsTrigger(true);
    SceneObject* child = SceneObject::Create("Hit", &object->GetTransform());
    child->GetTransform().SetLocalPosition({0, -1, 0});
    auto* below = child->AddComponent<BoxCollider>();
    // A slope of 45 degrees through height -1: over the radius of 0.5 it runs from -0.5 to -1.5.
    // So the lower part spans -3 to -0.5 and the upper one -1.5 to 0.
    const SliceResult result =
        Slice(Plane(Normalized(object->GetTransform().TransformDirection({0, 1, 1})), object->GetTransform().TransformPoint({0, -1, 0})));
    ASSERT_TRUE(result.positive);
    auto* other = result.positive->GetComponent<BoxCollider>();
    EXPECT_TRUE(other->IsTrigger());
    for (const auto& [collider, shown] :
         {std::pair<Collider*, Renderer*>(own, renderer), {below, renderer}, {other, result.positive->GetComponent<MeshRenderer>()}}) {
        const Bounds hull = collider->Bounds(), seen = shown->Bounds();
        EXPECT_LT(glm::distance(hull.Min(), seen.Min()), 0.05f);
        EXPECT_LT(glm::distance(hull.Max(), seen.Max()), 0.05f);
    }
}

TEST_F(SliceableTest, CreatesPositiveSideOnlyIfNeeded) {
    recorder->needsPositive = false;
    const size_t objects = Scene::ObjectCount();
    EXPECT_EQ(Slice(Across(-1)).positive, nullptr);
    EXPECT_EQ(Scene::ObjectCount(), objects);
    EXPECT_THAT(recorder->calls, testing::ElementsAre(std::array<SceneObject*, 3>{object, object, nullptr}));

    recorder->needsPositive = true;
    Destroy(sliceable);  // it is still cut in this frame, but its copy wouldn't be sliceable
    EXPECT_EQ(Slice(Across(-2)).positive, nullptr);
    RunFrames(1);
    EXPECT_EQ(Scene::ObjectCount(), objects);
}

TEST_F(SliceableTest, CallbackMayDestroyResult) {
    // Destroys the copy, then the component whose Slice is still running, then its object. The
    // object goes last because it's needed to find the component. Slice mustn't touch any of them
    // after the callback.
    sliceable->Slice(Across(-1), Sliceable::Callback([&](const SliceResult& result) {
                         DestroyNow(result.positive);
                         DestroyNow(result.negative->GetComponent<Sliceable>());
                         DestroyNow(result.negative);
                     }));
    RunFrames(1);
    EXPECT_EQ(parent->GetTransform().ChildCount(), 0);
}

TEST_F(SliceableTest, ThrowsWithoutSliceMaterial) {
    sliceable->sliceMaterial = nullptr;
    EXPECT_THROW(sliceable->Slice(Across(-1), {}), InvalidOperationError);
}

/// Several objects, ground to a cone as in the game.
TEST_F(SlicerTest, RendersGroundObjects) {
    Screen::SetSize(1200, 600);
    auto* camera = SceneObject::Create("Camera")->AddComponent<Camera>();
    camera->fieldOfView = 22;
    camera->GetTransform().SetPositionAndRotation({0, 6.6f, -8}, Euler(40, 0, 0));
    SceneObject::Create("Sun")->AddComponent<Light>()->GetTransform().SetEulerAngles({42, -62, 0});
    float x = -2.4f;
    for (const auto& [name, skin, inside] : {std::tuple("Log", "Wood", "Wood"),
                                             {"Pencil", "Paint", "Pencil"},
                                             {"Bone", "Bone", "Bone"},
                                             {"Bolt", "Metal", "Metal"},
                                             {"Lollipop", "Paint", "Fruit"}}) {
        auto* renderer = SceneObject::Create(name)->AddComponent<MeshRenderer>();
        renderer->SetMesh(Resources::Load<Mesh>(std::string("Meshes/Grindables/") + name));
        renderer->SetMaterial(0, Resources::Load<Material>(std::string("Materials/") + skin));
        renderer->SetMaterial(1, Resources::Load<Material>(std::string("Materials/Cuts/") + inside));
        auto* sliceable = renderer->Owner().AddComponent<Sliceable>();
        sliceable->sliceMaterial = renderer->SharedMaterial(1);
        renderer->Owner().AddComponent<SliceRecorder>()->needsPositive = false;
        // The tip always touches the grinder while the object spins and tilts, until the limit line is reached.
        for (int frame = 0; frame < 145; ++frame) {
            // The tilt grows to 48 degrees at frame 144, and the spin repeats after 15 frames with
            // 5 degrees more tilt.
            const Vector3 normal = AngleAxis(24 * static_cast<float>(frame), Up) * (AngleAxis(static_cast<float>(frame) / 3, Right) * Up);
            sliceable->Slice(Plane(normal, {0, -0.05f, 0}), {});
        }
        // Moved into the row only after grinding: the planes above are in world space and fit the
        // object at the origin.
        renderer->GetTransform().SetPositionAndRotation({x, 1.4f, 0}, Euler(20, 0, 0));
        x += 1.25f;
    }
    Graphics::SavePicture("build/pictures/mesh_ground.png");
}
