/*
 * Casts rays, spheres and boxes against colliders and checks which are hit, in what order and
 * where. The fixture's helpers create boxes and hulls and join the names of the hits into one
 * string, so that a comparison covers order as well as content. Queries follow changes directly,
 * without a frame in between, except where deferred destruction is tested. The last test goes
 * below the queries and checks MeasureGap, which finds the gap between two convex point sets, by
 * projecting their corners onto directions.
 */
#include <random>

#include "engine/EngineTest.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/ConvexShape.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/Physics.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"

using namespace Engine;
using testing::ElementsAre;
using testing::FloatNear;

class CastTest : public EngineTest {
protected:
    static BoxCollider* AddBox(std::string name, const Vector3& position, const Vector3& size, const Vector3& euler = Vector3(0)) {
        SceneObject* object = SceneObject::Create(std::move(name));
        object->GetTransform().SetPositionAndRotation(position, Euler(euler));
        auto* box = object->AddComponent<BoxCollider>();
        box->SetBox(Vector3(0), size);
        return box;
    }
    static MeshCollider* AddHull(std::string name, const Vector3& position, const std::vector<Vector3>& corners) {
        SceneObject* object = SceneObject::Create(std::move(name));
        object->GetTransform().SetPosition(position);
        auto* hull = object->AddComponent<MeshCollider>();
        hull->SetHull(corners);
        return hull;
    }
    static std::vector<Vector3> Octahedron(float radius) {
        return {{radius, 0, 0}, {-radius, 0, 0}, {0, radius, 0}, {0, -radius, 0}, {0, 0, radius}, {0, 0, -radius}};
    }
    static std::string Names(const std::vector<RaycastHit>& hits) {
        std::string names;
        for (const RaycastHit& hit : hits) names += hit.collider->Owner().Name();
        return names;
    }
    static void ExpectNear(const Vector3& a, const Vector3& b, float tolerance = 0.002f) {
        EXPECT_LT(glm::length(a - b), tolerance) << a.x << " " << a.y << " " << a.z << " instead of " << b.x << " " << b.y << " " << b.z;
    }
};

TEST_F(CastTest, ReturnsEachColliderOnceNearestFirst) {
    // Created out of order, so that a result in order of creation would not pass as sorted by
    // distance.
    AddBox("c", {0, 0, 30}, {2, 2, 2});
    AddBox("a", {0, 0, 10}, {2, 2, 2});
    AddBox("b", {0, 0, 20}, {2, 2, 2})->SetIsTrigger(true);
    AddBox("x", {5, 0, 20}, {2, 2, 2});
    AddBox("behind", {0, 0, -10}, {2, 2, 2});
    AddBox("skipped", {0, 0, 15}, {2, 2, 2})->Owner().SetLayer(Layers::IgnoreCasts);
    const Vector3 forward{0, 0, 3};  // its length does not matter
    EXPECT_EQ(Names(Physics::RaycastAll(Vector3(0), forward)), "abc");
    EXPECT_EQ(Names(Physics::SphereCastAll(Vector3(0), 0.5f, forward)), "abc");
    EXPECT_EQ(Names(Physics::BoxCastAll(Vector3(0), Vector3(0.5f), forward)), "abc");
    // The near faces are at 9, 19 and 29, so a limit of 20 leaves out c.
    EXPECT_EQ(Names(Physics::RaycastAll(Vector3(0), forward, 20)), "ab");
    // The near edge of x is 4 to the side, within the radius of 4.5. It is touched at 19 -
    // sqrt(4.5² - 4²) = 16.94, just before the limit of 17 and after b at 14.5.
    EXPECT_EQ(Names(Physics::SphereCastAll(Vector3(0), 4.5f, forward, 17)), "abx");
    EXPECT_EQ(Names(Physics::RaycastAll(Vector3(0), forward, Physics::NoLimit, Layers::All)), "askippedbc");

    std::array<RaycastHit, 2> buffer;  // if full, it has the nearest hits
    ASSERT_EQ(Physics::Raycast(buffer, Vector3(0), forward), 2u);
    EXPECT_EQ(buffer[1].collider->Owner().Name(), "b");
    const auto hit = Physics::SphereCast(Vector3(0), 0.5f, forward);
    ASSERT_TRUE(hit);
    // The distance is how far the centre travels: the face is at 9 and the sphere reaches 0.5
    // ahead.
    EXPECT_THAT(hit->distance, FloatNear(8.5f, 0.002f));
    ExpectNear(hit->point, {0, 0, 9});
    ExpectNear(hit->normal, {0, 0, -1});
    // A zero direction gives no hits, even for a sphere that already overlaps a collider, as in
    // the next line.
    EXPECT_TRUE(Physics::RaycastAll(Vector3(0), Vector3(0)).empty());
    EXPECT_TRUE(Physics::SphereCastAll({0, 0, 10}, 0.5f, Vector3(0)).empty());
}

TEST_F(CastTest, HandlesStartInsideOrOnSurface) {
    AddBox("b", {0, 0, 0}, {2, 2, 2});
    AddBox("a", {0, 0, 0.2f}, {2, 2, 2});
    // Sphere and box casts hit overlapping colliders at distance 0, in order of creation.
    const auto inside = Physics::SphereCastAll({0, 1.3f, 0}, 0.5f, {0, 0, 1}, 1);
    // The sphere's lowest point is at 1.3 - 0.5 = 0.8, below the top faces at 1, so it overlaps
    // both boxes from the start.
    EXPECT_EQ(Names(inside), "ba");
    EXPECT_EQ(inside[0].distance, 0);
    // For an overlap the point is the collider's nearest one to the centre of the cast shape. If
    // that centre is inside the collider, it is the centre itself, as in the next line.
    ExpectNear(inside[0].point, {0, 1, 0});
    ExpectNear(Physics::BoxCast({0, 0.5f, 0}, Vector3(0.1f), {0, 1, 0})->point, {0, 0.5f, 0});
    // Rays ignore colliders that they start inside, but hit a surface that they start on.
    EXPECT_TRUE(Physics::RaycastAll({0, 0.5f, 0}, {0, -1, 0}).empty());
    EXPECT_EQ(Names(Physics::RaycastAll({0, 1, 0}, {0, -1, 0}, 1)), "ba");
    // A start 0.005 below the surface still counts as on it, which absorbs rounding errors.
    EXPECT_EQ(Names(Physics::RaycastAll({0, 0.995f, 0}, {0, -1, 0}, 1)), "ba");
    // From the same surface, a ray that points away from the box hits nothing.
    EXPECT_TRUE(Physics::RaycastAll({0, 1, 0}, {0, 1, 0}, 1).empty());
}

TEST_F(CastTest, SeesChangesImmediately) {
    SceneObject* parent = SceneObject::Create("parent");
    BoxCollider* box = AddBox("box", {0, 0, 10}, {2, 2, 2});
    box->GetTransform().SetParent(&parent->GetTransform());
    // Gives the distance to the nearest hit along z, or -1 if there is none.
    const auto distance = [] {
        const auto hit = Physics::Raycast(Vector3(0), {0, 0, 1});
        return hit ? hit->distance : -1;
    };
    EXPECT_THAT(distance(), FloatNear(9, 0.001f));
    parent->GetTransform().SetPosition({0, 0, 5});
    EXPECT_THAT(distance(), FloatNear(14, 0.001f));
    parent->GetTransform().SetLocalScale(2);  // scale affects the shape
    // The parent is at 5, its scale turns the local offset 10 into 20, and the half size grows
    // from 1 to 2, so the near face is at 23.
    EXPECT_THAT(distance(), FloatNear(5 + 20 - 2, 0.001f));
    parent->GetTransform().SetLocalScale(1);
    box->GetTransform().SetLocalRotation(Euler(0, 45, 0));  // rotated for one query, then back
    // An edge now points at the ray, half a diagonal or sqrt(2) in front of the centre at 15.
    EXPECT_THAT(distance(), FloatNear(15 - std::sqrt(2.0f), 0.001f));
    box->GetTransform().SetLocalRotation(Quaternion());
    EXPECT_THAT(distance(), FloatNear(14, 0.001f));
    box->SetHull(Octahedron(3));
    // The hull replaces the box. Its nearest corner is 3 in front of the centre at 15.
    EXPECT_THAT(distance(), FloatNear(12, 0.001f));
    // At scale 0 nothing is left to hit, and the shape has to come back once the scale is
    // restored.
    box->GetTransform().SetLocalScale(0);
    EXPECT_EQ(distance(), -1);
    box->GetTransform().SetLocalScale(1);
    box->SetEnabled(false);
    EXPECT_EQ(distance(), -1);
    box->SetEnabled(true);
    Destroy(&box->Owner());
    EXPECT_THAT(distance(), FloatNear(12, 0.001f));  // exists until the end of the frame
    RunFrames(1);
    EXPECT_EQ(distance(), -1);
}

TEST_F(CastTest, FastProjectilesHitThinTargets) {
    // Like projectiles: a sphere of radius 0.5 is cast over a fixed length every 0.016 s, whatever the speed.
    struct Flight {
        float speed, length;
    };
    // A step at speed 93 covers 93 * 0.016 = 1.488, and the swept sphere spans 0.5 + 2 * 0.5 = 1.5
    // along its path, so casts just overlap. At 125 a step covers 2, which takes a length of 1.
    for (const Flight& flight : {Flight{30, 0.5f}, Flight{60, 0.5f}, Flight{93, 0.5f}, Flight{125, 1}}) {
        for (int i = 0; i < 40; ++i) {
            // Forty positions 0.05 apart cover 2 units, as long as the longest step, so that
            // targets lie at different places between two casts.
            const Vector3 at(0, 0, -10 - static_cast<float>(i) * 0.05f);
            for (Collider* target :
                 {static_cast<Collider*>(AddBox("box", at, {2, 2, 0.6f})), static_cast<Collider*>(AddBox("plate", at, {2, 2, 0.001f})),
                  static_cast<Collider*>(AddHull("hull", at, Octahedron(0.4f)))}) {
                bool isHit = false;
                // Even the slowest flight gets past the farthest target at -11.95, as 59 steps of
                // 0.48 reach -28.3.
                for (int step = 0; step < 60 && !isHit; ++step) {
                    const Vector3 position(0.2f, 0.1f, -flight.speed * 0.016f * static_cast<float>(step));
                    isHit = !Physics::SphereCastAll(position, 0.5f, {0, 0, -1}, flight.length).empty();
                }
                EXPECT_TRUE(isHit) << target->Owner().Name() << " at " << at.z << " with " << flight.speed;
                DestroyNow(&target->Owner());
            }
        }
    }
}

TEST_F(CastTest, MeshCollidersReportOneHitFromOutside) {
    // A roof with two slopes, open from below.
    auto mesh = std::make_shared<Mesh>();
    for (const Vector3& corner :
         {Vector3(-2, 0, -2), Vector3(0, 2, -2), Vector3(2, 0, -2), Vector3(-2, 0, 2), Vector3(0, 2, 2), Vector3(2, 0, 2)})
        mesh->vertices.push_back({corner});
    mesh->BeginSubMesh();
    // The corner order decides which side of a triangle is its front; here the fronts face up and
    // outwards.
    for (const auto& [a, b, c] : {std::tuple(0, 3, 4), {0, 4, 1}, {1, 4, 5}, {1, 5, 2}})
        mesh->AddTriangle(static_cast<uint32_t>(a), static_cast<uint32_t>(b), static_cast<uint32_t>(c));
    SceneObject* object = SceneObject::Create("roof");
    object->GetTransform().SetPosition({0, 0, 10});
    object->AddComponent<MeshRenderer>()->SetMesh(mesh);
    auto* collider = object->AddComponent<MeshCollider>();  // uses the renderer's mesh
    // This ray meets the edge that the two triangles of the right slope share, and still there
    // must be one hit, not two.
    const auto above = Physics::RaycastAll({1, 5, 10}, {0, -1, 0});
    ASSERT_EQ(above.size(), 1u);
    ExpectNear(above[0].point, {1, 1, 10});
    ExpectNear(above[0].normal, glm::normalize(Vector3(1, 1, 0)));
    EXPECT_TRUE(Physics::RaycastAll({1, -5, 10}, {0, 1, 0}).empty());  // back faces aren't hit
    // The ball comes down on the ridge, which belongs to both slopes, and again one hit is
    // expected.
    const auto ball = Physics::SphereCastAll({0, 5, 10}, 0.5f, {0, -1, 0});
    ASSERT_EQ(ball.size(), 1u);
    ExpectNear(ball[0].point, {0, 2, 10});

    // With true the collider is closed from below: the ray that passed through the back faces now
    // hits a flat underside.
    collider->SetMesh(mesh.get(), true);
    const auto below = Physics::RaycastAll({1, -5, 10}, {0, 1, 0});
    ASSERT_EQ(below.size(), 1u);
    ExpectNear(below[0].normal, {0, -1, 0});
    auto* box = object->AddComponent<BoxCollider>();
    // A new box takes its size from the mesh, which extends from -2 to 2 in x and z and from 0 to
    // 2 in y.
    ExpectNear(box->Size(), {4, 2, 4});
}

TEST_F(CastTest, MeasuresDistancesOfRandomHulls) {
    std::array<Vector3, 8> box;
    // The bits of i choose the signs: i = 5 gives (1, -1, 1).
    for (size_t i = 0; i < box.size(); ++i) box[i] = Vector3(i & 1 ? 1 : -1, i & 2 ? 1 : -1, i & 4 ? 1 : -1);
    for (float y : {0.0f, 0.5f, 1.0f})
        for (float x = -2.5f; x <= 2.5f; x += 0.1f) {
            // Both boxes are 2 wide and still overlap in y for offsets up to 1, so only x can
            // separate them: at x = 2.5 the gap is 0.5.
            const Gap gap = MeasureGap({box.data(), 8, 0, {x, y, 0}}, {box.data(), 8});
            if (std::abs(x) < 1.99f) EXPECT_EQ(gap.distance, 0) << x << " " << y;
            else EXPECT_NEAR(gap.distance, std::max(0.0f, std::abs(x) - 2), 1e-5f);
        }

    // The fixed seed repeats the same hulls in each run, so that a failing round can be found
    // again.
    std::mt19937 random(5);
    std::uniform_real_distribution<float> unit(-1, 1);
    const auto point = [&](float reach) { return Vector3(unit(random), unit(random), unit(random)) * reach; };
    for (int round = 0; round < 3000; ++round) {
        std::vector<Vector3> first, second;
        // Hulls have 3 to 22 points, so flat triangles are included, and in every third round the
        // second one shrinks almost to a point.
        for (int i = 0; i < 3 + round % 20; ++i) first.push_back(point(1)), second.push_back(point(round % 3 == 0 ? 0.01f : 2));
        const Vector3 offset = point(6);
        const Gap gap =
            MeasureGap({first.data(), static_cast<int>(first.size()), 0, offset}, {second.data(), static_cast<int>(second.size())});
        // The distance is right if a slab of that width fits between the two, and no wider one.
        float near = 1e9f, far = -1e9f;
        for (const Vector3& corner : first) near = std::min(near, glm::dot(corner + offset, gap.normal));
        for (const Vector3& corner : second) far = std::max(far, glm::dot(corner, gap.normal));
        if (gap.distance > 0) {
            // The normal points from the second hull to the first. A free slab of this width shows
            // that the distance isn't smaller, and the two points in the next line, equally far
            // apart, show that it isn't larger.
            EXPECT_NEAR(near - far, gap.distance, 1e-4f);
            EXPECT_NEAR(glm::length(gap.onFirst - gap.onSecond), gap.distance, 1e-4f);
        } else {
            // Hulls that touch or overlap have no free slab in any direction. A sample of 200
            // directions checks this, with a small tolerance for rounding.
            for (int i = 0; i < 200; ++i) {  // no direction separates them
                const Vector3 direction = glm::normalize(point(1) + Vector3(1e-3f));
                near = 1e9f, far = -1e9f;
                for (const Vector3& corner : first) near = std::min(near, glm::dot(corner + offset, direction));
                for (const Vector3& corner : second) far = std::max(far, glm::dot(corner, direction));
                EXPECT_LT(near - far, 1e-4f);
            }
        }
    }
}
