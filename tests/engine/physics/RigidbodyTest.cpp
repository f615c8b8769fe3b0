/*
 * Lets bodies fall, turn, sleep and explode in simulated time and compares the results with simple
 * formulas of motion. The first fixture builds unit boxes with or without a Rigidbody, and the
 * tests change them between calls of Run or RunFrames, which advance the physics. TriggerTest
 * builds on it with a Listener that writes trigger events into a list shared by the whole file.
 * Each call of TakeEvents runs a few steps and empties this list, so a test sees only what its
 * last change caused.
 */
#include "engine/physics/Rigidbody.h"

#include "engine/EngineTest.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"

using namespace Engine;

class RigidbodyTest : public EngineTest {
protected:
    static SceneObject* AddBox(const Vector3& position, const Vector3& size) {
        SceneObject* object = SceneObject::Create("box");
        object->GetTransform().SetPosition(position);
        object->AddComponent<BoxCollider>()->SetBox(Vector3(0), size);
        return object;
    }
    static Rigidbody* AddBody(const Vector3& position, const Vector3& size = Vector3(1)) {
        return AddBox(position, size)->AddComponent<Rigidbody>();
    }
};

TEST_F(RigidbodyTest, BodiesFallAndSleepUntilFloorIsDestroyed) {
    SceneObject* floor = AddBox({0, -0.2f, 0}, {20, 0.4f, 20});
    std::vector<Rigidbody*> bodies;
    // Three columns 1.5 apart with four bodies each, so the boxes, which are 1 wide, start without
    // touching and pile up in their columns.
    for (int i = 0; i < 12; ++i)
        bodies.push_back(AddBody({static_cast<float>(i % 3) * 1.5f, 1.0f + static_cast<float>(i) * 2, 0}, {1, 0.5f, 1}));
    Run(0.5);
    // The top body starts at 1 + 11 * 2 = 23, and a free fall of 0.5 s covers g * 0.5² / 2 = g /
    // 8.
    EXPECT_NEAR(bodies[11]->GetTransform().Position().y, 23 + Physics::Gravity.y / 8, 0.2f);
    Run(12);
    for (const Rigidbody* body : bodies) {
        EXPECT_TRUE(body->IsSleeping());
        // The floor's top is at 0 and a box is 0.5 high, so the lowest centre should rest near
        // 0.25.
        EXPECT_GT(body->GetTransform().Position().y, 0.2f);
    }
    // Sleeping bodies aren't moved by themselves, so losing the floor has to wake the whole pile.
    Destroy(floor);
    Run(0.5);
    for (const Rigidbody* body : bodies) EXPECT_FALSE(body->IsSleeping());
    EXPECT_LT(bodies[0]->GetTransform().Position().y, 0);
}

TEST_F(RigidbodyTest, SleepingBodiesFallIfTheirSupportMovesOrChanges) {
    // Each change takes the support at the origin away from the body on it. The shrunken box
    // covers x from 1 to 2, while the body only reaches 0.5.
    const std::pair<const char*, void (*)(SceneObject&)> changes[] = {
        {"moves away quickly", [](SceneObject& it) { it.GetTransform().SetPosition(Vector3(0, -9, 0)); }},
        {"becomes a trigger", [](SceneObject& it) { it.GetComponent<Collider>()->SetIsTrigger(true); }},
        {"shrinks", [](SceneObject& it) { it.GetComponent<BoxCollider>()->SetBox(Vector3(1.5f, 0, 0), Vector3(1)); }},
        {"is a body and moves away", [](SceneObject& it) { it.GetTransform().SetPosition(Vector3(9, 20, 0)); }},
    };
    for (const auto& [name, change] : changes) {
        SceneObject* support = AddBox({0, 0, 0}, {4, 1, 4});
        SceneObject* ground = AddBox({0, -1, 0}, {4, 1, 4});
        // The last case is recognised by its function pointer. Here the support is itself a body,
        // resting on the ground at y = 0.
        if (change == changes[3].second) support->AddComponent<Rigidbody>();
        Rigidbody* body = AddBody({0, 1, 0});
        Run(4);
        EXPECT_TRUE(body->IsSleeping()) << name;
        change(*support);
        Run(0.5);
        // The body rested at y = 1 and falls until the ground stops it near 0, so anything below
        // 0.5 shows that it woke up.
        EXPECT_LT(body->GetTransform().Position().y, 0.5f) << name;
        // Destroyed at once, so that the next case starts with an empty scene.
        for (SceneObject* object : {support, ground, &body->Owner()}) DestroyNow(object);
    }
}

TEST_F(RigidbodyTest, ExplosionDependsOnDistanceAndMassAtAnyTimeScale) {
    for (const float scale : {1.0f, 0.3f}) {
        Time::SetScale(scale);
        // The physics step shrinks with the time scale, so a step takes 0.02 s of real time in
        // both rounds.
        Time::SetPhysicsStep(0.02f * scale);
        Rigidbody* light = AddBody({2.5f, 0, 0});
        Rigidbody* heavy = AddBody({0, 0, -2.5f});
        Rigidbody* outside = AddBody({0, 9, 0});
        Rigidbody* frozen = AddBody({-2.5f, 0, 0});
        heavy->mass = 2;
        frozen->FreezeAll();
        for (Rigidbody* body : {light, heavy, outside, frozen}) {
            body->SetUseGravity(false);
            // The force is applied before any step runs, and the velocities below are read at
            // once.
            body->AddExplosionForce(400, Vector3(0), 4);
        }
        // The near side is at 2.5 - 0.5 = 2 of 4, which halves the force: 0.02 * 400 * 0.5 = 4.
        // The factor stays 0.02 although the step is 0.006 at scale 0.3.
        EXPECT_NEAR(light->Velocity().x, 0.02f * 400 * 0.5f, 0.02f);  // its near side is half-way to the edge
        EXPECT_NEAR(heavy->Velocity().z, -0.02f * 400 * 0.5f / 2, 0.02f);
        // Its near side is 8.5 away, beyond the radius of 4.
        EXPECT_EQ(outside->Velocity(), Vector3(0));
        // At scale 0.3 this runs for 1.67 s, which is again 0.5 s of scaled time. At speed 4 the
        // light body moves 2, from 2.5 to 4.5.
        Run(0.5 / static_cast<double>(scale));
        EXPECT_NEAR(light->GetTransform().Position().x, 4.5f, 0.15f);
        EXPECT_EQ(frozen->GetTransform().Position(), Vector3(-2.5f, 0, 0));
        for (Rigidbody* body : {light, heavy, outside, frozen}) DestroyNow(&body->Owner());
    }
}

TEST_F(RigidbodyTest, RotatesInSameDirectionAsTransform) {
    Rigidbody* body = AddBody(Vector3(0));
    body->SetUseGravity(false);
    // Drag would slow the rotation, which has to cover 90 * 0.5 = 45 degrees.
    body->angularDrag = 0;
    body->SetAngularVelocity({0, Radians(90), 0});
    Run(0.5);
    // A positive rotation about y turns forward to the right.
    EXPECT_NEAR(Angle(body->GetTransform().Rotation(), Euler(0, 45, 0)), 0, 2);
    // Pushed forwards at its right side it turns to the left.
    Rigidbody* other = AddBody({9, 0, 0});
    other->SetUseGravity(false);
    // The impulse acts 0.5 to the right of the centre, so it causes both a turn and a forward
    // motion.
    other->AddImpulse({0, 0, 1}, {9.5f, 0, 0});
    Run(0.1);
    EXPECT_LT(other->GetTransform().Forward().x, -0.05f);
    EXPECT_GT(other->Velocity().z, 0);
}

TEST_F(RigidbodyTest, CanBeMadeKinematicMovedAndReleased) {
    Rigidbody* body = AddBody({0, 10, 0});
    body->SetIsKinematic(true);
    Run(0.5);
    EXPECT_EQ(body->GetTransform().Position(), Vector3(0, 10, 0));
    body->GetTransform().SetPosition({5, 10, 0});
    body->SetIsKinematic(false);
    Run(0.5);
    EXPECT_NEAR(body->GetTransform().Position().y, 10 + Physics::Gravity.y / 8, 0.2f);
    body->GetTransform().SetPosition({5, 100, 0});  // keeps its velocity when moved in mid-air
    Run(0.5);
    // The body already falls at g / 2, which adds g / 4 in the next 0.5 s to the g / 8 of a fall
    // from rest, together 3 / 8. Had it lost its velocity, it would fall only a third as far.
    EXPECT_NEAR(body->GetTransform().Position().y, 100 + Physics::Gravity.y * 3 / 8, 0.4f);
    // Locks movement in y and all rotation. The body is falling fast at this moment, so the lock
    // has to stop its existing velocity too, not only gravity.
    body->SetFreedom({1, 0, 1}, Vector3(0));
    const float height = body->GetTransform().Position().y;
    Run(0.5);
    EXPECT_NEAR(body->GetTransform().Position().y, height, 0.2f);
}

TEST_F(RigidbodyTest, CollidersBelongToBodyTheyAreAttachedTo) {
    Rigidbody* car = AddBody({0, 0, 0});
    SceneObject* trailer = AddBox({4, 0, 0}, Vector3(1));
    RunFrames(2);
    trailer->GetTransform().SetParent(&car->GetTransform());
    RunFrames(2);
    EXPECT_EQ(trailer->GetComponent<Collider>()->Body(), car);
    // Two equal boxes at 0 and 4 have their common centre at 2. Once the trailer is detached, the
    // centre has to return to the car.
    EXPECT_NEAR(car->CenterOfMass().x, 2, 0.01f);
    trailer->GetTransform().SetParent(nullptr);
    RunFrames(2);
    EXPECT_EQ(trailer->GetComponent<Collider>()->Body(), nullptr);
    EXPECT_NEAR(car->CenterOfMass().x, 0, 0.01f);
}

TEST_F(RigidbodyTest, PassesThroughIgnoredCollidersAndTriggers) {
    SceneObject* floor = AddBox({0, -1, 0}, {20, 2, 20});
    // The trigger lies between the bodies and the floor, so both have to fall through it.
    AddBox({0, 2, 0}, {20, 1, 20})->GetComponent<Collider>()->SetIsTrigger(true);
    Rigidbody* passing = AddBody({-3, 5, 0});
    Rigidbody* landing = AddBody({3, 5, 0});
    // Ignores only this pair: the other body lands on the same floor and rests at 0.5.
    Physics::IgnoreCollision(*passing->GetComponent<Collider>(), *floor->GetComponent<Collider>());
    Run(3);
    EXPECT_LT(passing->GetTransform().Position().y, -5);
    EXPECT_NEAR(landing->GetTransform().Position().y, 0.5f, 0.05f);
}

TEST_F(RigidbodyTest, MovesSmoothlyBetweenSteps) {
    Rigidbody* body = AddBody(Vector3(0));
    body->SetUseGravity(false);
    body->SetVelocity({6, 0, 0});
    Run(0.5);
    float last = body->GetTransform().Position().x;
    for (int i = 0; i < 30; ++i) {  // frames of 1/60 s and steps of 1/50 s
        RunFrames(1);
        const float now = body->GetTransform().Position().x;
        // At speed 6 a frame covers 6 / 60 = 0.1 but a step 6 / 50 = 0.12. Showing bare step
        // positions would give moves of 0.12 and now and then 0, so positions have to be
        // interpolated.
        EXPECT_NEAR(now - last, 0.1f, 0.005f);
        last = now;
    }
}

namespace {

// Global because AddComponent creates the listeners, which have no link to the test that uses
// them.
std::vector<std::string> events;

class Listener final : public Component {
protected:
    void OnTriggerEnter(Collider& other) override { events.push_back(Owner().Name() + " meets " + other.Owner().Name()); }
    void OnTriggerExit(Collider& other) override { events.push_back(Owner().Name() + " leaves " + other.Owner().Name()); }
    REFLECT(Listener, Component)
};

}  // namespace

class TriggerTest : public RigidbodyTest {
protected:
    // Removes events that an earlier test may have left in the global list.
    TriggerTest() { events.clear(); }
    static Collider* Add(std::string name, const Vector3& position, bool isTrigger) {
        SceneObject* object = AddBox(position, Vector3(1));
        object->SetName(std::move(name));
        object->AddComponent<Listener>();
        object->GetComponent<Collider>()->SetIsTrigger(isTrigger);
        return object->GetComponent<Collider>();
    }
    std::vector<std::string> TakeEvents() {
        // Long enough for two steps of 0.02 s, so an event that was repeated in the second step
        // would show up.
        Run(0.04, 0.02);
        return std::exchange(events, {});
    }
};

TEST_F(TriggerTest, NotifiesBothObjectsOnceWithoutRigidbodies) {
    Collider* zone = Add("zone", Vector3(0), true);
    Collider* grinder = Add("grinder", {5, 0, 0}, false);
    Add("wall", {5.5f, 0, 0}, false);  // no events between solid colliders
    // The layer hides the zone from casts only; trigger events still have to arrive.
    zone->Owner().SetLayer(Layers::IgnoreCasts);
    EXPECT_THAT(TakeEvents(), testing::ElementsAre());
    // The boxes are 1 wide, so they overlap while their centres are less than 1 apart. The move to
    // 0.4 keeps them in contact and must not raise a second event.
    grinder->GetTransform().SetPosition({0.5f, 0, 0});
    EXPECT_THAT(TakeEvents(), testing::ElementsAre("zone meets grinder", "grinder meets zone"));
    grinder->GetTransform().SetPosition({0.4f, 0, 0});
    EXPECT_THAT(TakeEvents(), testing::ElementsAre());
    zone->GetTransform().SetPosition({0, 5, 0});
    EXPECT_THAT(TakeEvents(), testing::ElementsAre("zone leaves grinder", "grinder leaves zone"));
}

TEST_F(TriggerTest, DeactivationAndDestructionRaiseNoExit) {
    Collider* zone = Add("zone", Vector3(0), true);
    Collider* grinder = Add("grinder", Vector3(0), false);
    EXPECT_EQ(TakeEvents().size(), 2u);
    grinder->Owner().SetActive(false);
    // Moved away while inactive, so after reactivation the two no longer touch. The old contact
    // has to be forgotten, or an exit would be reported late.
    grinder->GetTransform().SetPosition({9, 0, 0});
    EXPECT_THAT(TakeEvents(), testing::ElementsAre());
    grinder->Owner().SetActive(true);
    EXPECT_THAT(TakeEvents(), testing::ElementsAre());
    grinder->GetTransform().SetPosition(Vector3(0));
    // Touching again counts as a new contact, with one event for each object.
    EXPECT_EQ(TakeEvents().size(), 2u);
    DestroyNow(&zone->Owner());
    EXPECT_THAT(TakeEvents(), testing::ElementsAre());
}
