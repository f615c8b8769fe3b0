/*
 * Checks when components run their steps, from waking to destruction, and how routines and event
 * handlers end with their object. Probes append each step to one shared list and can run an action
 * in a chosen step, which lets a test create, move, switch off or destroy objects in the middle of
 * it. The tests build objects, advance time with RunFrames or Run, and compare the list. Taking
 * the list also empties it, so a check sees only what has happened since the last one.
 */
#include "engine/EngineTest.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"

namespace {

std::vector<std::string> steps;

/// Records its steps, and can run an action in one of them.
class Probe : public Engine::Component {
public:
    std::string id;
    std::string at;                      // the step in which it acts
    std::function<void(Probe&)> action;  // not reflected, so instances don't copy it

protected:
    void OnWake() override { Note("wake"); }
    void OnEnable() override { Note("enable"); }
    void OnStart() override { Note("start"); }
    void OnUpdate() override { Note("update"); }
    void OnLateUpdate() override { Note("late"); }
    void OnDisable() override { Note("disable"); }
    void OnDestroy() override { Note("destroy"); }

private:
    // Records the step before acting, so steps caused by the action come after it in the list, and
    // a step whose action throws is recorded as well.
    void Note(const std::string& step) {
        steps.push_back(id + " " + step);
        if (step == at && action) action(*this);
    }
    REFLECT(Probe, Engine::Component, id, at)
};

class Early final : public Probe {
public:
    // Lower values come first, so its steps in a frame precede those of plain probes, even of
    // probes created earlier.
    static constexpr int StepOrder = -10;
    REFLECT(Early, Probe)
};

class Added final : public Probe {
public:
    // The id has to be set here, because some tests add this to an active object, where it wakes
    // before AddComponent returns.
    Added() { id = "x"; }
    REFLECT(Added, Probe)
};

/// Needs both objects, as a template should set them.
class Switcher final : public Engine::Component {
protected:
    // If one of the two is null, the step ends with an error that names the field.
    void OnEnable() override { lamp->SetActive(true), bell->SetActive(true); }

private:
    Engine::Ref<Engine::SceneObject> lamp, bell;
    REFLECT(Switcher, Engine::Component, lamp, bell)
};

}  // namespace

using namespace Engine;
using testing::ElementsAre;

class StepsTest : public EngineTest {
protected:
    // The list is global, so steps left by an earlier test have to go.
    StepsTest() { steps.clear(); }
    static std::vector<std::string> Take() { return std::exchange(steps, {}); }
    // Adds the probe while the object is off. On an active object it would wake inside
    // AddComponent, before its id, step and action are set. Switching the object on again wakes
    // the new probe, but it also records a disable and an enable for probes that were there
    // before, so tests either add to inactive objects, call Take afterwards or compare only a part
    // of the list.
    template <class T = Probe>
    static T* Add(SceneObject* object, std::string id, std::string at = "", std::function<void(Probe&)> action = {}) {
        // This has to be the object's own state, without regard to its parents. Otherwise a child
        // added below an inactive parent would stay off when the parent is switched on.
        const bool active = object->IsActive();
        object->SetActive(false);
        T* probe = object->AddComponent<T>();
        probe->id = std::move(id);
        probe->at = std::move(at);
        probe->action = std::move(action);
        object->SetActive(active);
        return probe;
    }
};

TEST_F(StepsTest, InstancesRunAllStepsInOrderParentsFirst) {
    SceneObject* original = SceneObject::Create("original");
    original->SetActive(false);
    SceneObject* child = SceneObject::Create("child", &original->GetTransform());
    Add(original, "a");
    Add(original, "b");
    Add(child, "c");
    EXPECT_THAT(Take(), ElementsAre());

    SceneObject* copy = Instantiate(original);
    copy->SetActive(true);
    // Each component wakes and is enabled before the next one wakes, whereas the steps of a frame
    // below run one kind at a time over all components.
    EXPECT_THAT(Take(), ElementsAre("a wake", "a enable", "b wake", "b enable", "c wake", "c enable"));
    RunFrames(1);
    EXPECT_THAT(Take(), ElementsAre("a start", "b start", "c start", "a update", "b update", "c update", "a late", "b late", "c late"));

    Destroy(copy);
    // Destroying twice must not run the last steps twice. Destroy only marks the object: it still
    // gets the update and late steps of the next frame before it is disabled and destroyed.
    Destroy(copy);
    EXPECT_THAT(Take(), ElementsAre());
    RunFrames(1);
    EXPECT_THAT(Take(), ElementsAre("a update", "b update", "c update", "a late", "b late", "c late", "a disable", "b disable", "c disable",
                                    "a destroy", "b destroy", "c destroy"));
}

TEST_F(StepsTest, ObjectsCreatedInStepWakeImmediatelyAndStartInTurn) {
    // Brings a component "x" to life in three ways, in each of five steps, which makes 15 cases.
    // The expected list is computed by the same rules for each case.
    for (const std::string how : {"add", "instantiate", "activate"}) {
        for (const std::string at : {"wake", "enable", "start", "update", "late"}) {
            SceneObject* store = SceneObject::Create("store");
            // Keeps the spare asleep. Its copies go below root, which is active, and so they wake
            // at once.
            store->SetActive(false);
            SceneObject* spare = SceneObject::Create("spare", &store->GetTransform());
            spare->AddComponent<Added>();
            SceneObject* root = SceneObject::Create("root");
            root->SetActive(false);
            SceneObject* child = SceneObject::Create("child", &root->GetTransform());
            SceneObject* asleep = SceneObject::Create("asleep", &root->GetTransform());
            // Switched off on its own, so activating root below doesn't wake it.
            asleep->SetActive(false);
            Add(root, "a", at, [&](Probe& probe) {
                if (how == "add") root->AddComponent<Added>();
                if (how == "instantiate") Instantiate(spare, &probe.GetTransform());
                if (how == "activate") asleep->SetActive(true);
                // Acts only once. In the second frame, update or late would otherwise add another
                // "x".
                probe.at.clear();
            });
            Add(root, "b");
            Add(child, "c");
            asleep->AddComponent<Added>();
            root->SetActive(true);
            RunFrames(2);

            std::vector<std::string> expected;
            // Appends a step and, after the one in which "a" acts, the wake and enable of "x". For
            // "enable" the list begins: a wake, a enable, x wake, x enable, b wake. The count
            // keeps "x" from waking again when "a" reaches that step in the second frame.
            const auto expect = [&](const std::string& id, const std::string& step) {
                expected.push_back(id + " " + step);
                if (expected.back() == "a " + at && !std::count(expected.begin(), expected.end(), "x wake"))
                    expected.insert(expected.end(), {"x wake", "x enable"});
            };
            for (const char* id : {"a", "b", "c"}) expect(id, "wake"), expect(id, "enable");
            for (int frame = 0; frame < 2; ++frame) {
                // Objects created after the frame's start steps begin in the next frame.
                const bool hasStarted = frame == 1 || at == "wake" || at == "enable" || at == "start";
                if (frame == 0)
                    for (const char* id : {"a", "b", "c"}) expect(id, "start");
                // "x" starts after the others if it was there in time. If it was created in update
                // or late, its start opens the second frame, before "a update".
                if (hasStarted && !std::count(expected.begin(), expected.end(), "x start")) expect("x", "start");
                for (const char* step : {"update", "late"}) {
                    for (const char* id : {"a", "b", "c"}) expect(id, step);
                    if (hasStarted) expect("x", step);
                }
            }
            EXPECT_EQ(Take(), expected) << how << " in " << at;
            // Removes the objects of this case and, with Take, the steps this causes, so the next
            // case begins with an empty list.
            DestroyNow(root);
            DestroyNow(store);
            RunFrames(1);
            Take();
        }
    }
}

TEST_F(StepsTest, DeactivationInStepPreventsFurtherSteps) {
    SceneObject* parent = SceneObject::Create("parent");
    parent->SetActive(false);
    SceneObject* child = SceneObject::Create("child", &parent->GetTransform());
    Add(child, "child");
    // Switching the object off in the first wake holds back the enable of that same probe as well
    // as the wakes of the others. The child was added first, yet the parent's probes come before
    // it.
    Add(parent, "first", "wake", [](Probe& probe) { probe.Owner().SetActive(false); });
    Add(parent, "second");
    parent->SetActive(true);
    EXPECT_THAT(Take(), ElementsAre("first wake"));
    parent->SetActive(true);  // enables components that are awake, and wakes the others
    EXPECT_THAT(Take(), ElementsAre("first enable", "second wake", "second enable", "child wake", "child enable"));

    SceneObject* destroyed = SceneObject::Create("destroyed");
    // The object is active, so this probe wakes, and destroys its object, while Add is still
    // running.
    Add(destroyed, "destroyed", "wake", [](Probe& probe) { Destroy(&probe.Owner()); });
    RunFrames(1);
    EXPECT_THAT(Take(), testing::Not(testing::Contains("destroyed enable")));

    SceneObject* off = SceneObject::Create("off");
    // Disabled before its first frame, so it hasn't started yet. Start must wait for the time when
    // it is enabled, and it must not be lost.
    off->AddComponent<Probe>()->SetEnabled(false);
    RunFrames(2);
    off->GetComponent<Probe>()->SetEnabled(true);
    RunFrames(1);
    const auto all = Take();
    // This probe has no id, hence the space at the beginning.
    EXPECT_EQ(std::count(all.begin(), all.end(), " start"), 1);
    EXPECT_EQ(std::count(all.begin(), all.end(), " update"), 1);
}

TEST_F(StepsTest, StepsFollowStepOrderThenOrderOfCreation) {
    SceneObject* object = SceneObject::Create("object");
    Add(object, "one");
    Add<Early>(object, "early");
    // Wakes in the middle of the updates, but its own start and update have to wait for the next
    // frame.
    Add(object, "two", "update", [&](Probe&) { Add(SceneObject::Create("added"), "added"); });
    RunFrames(1);
    const std::vector<std::string> first = Take();
    // The list begins with the steps that Add causes on an active object. The last 11 are those of
    // the frame: 3 starts, 3 updates, the wake and enable of the added probe, and 3 late steps.
    EXPECT_THAT(std::vector(first.end() - 11, first.end()),
                ElementsAre("early start", "one start", "two start", "early update", "one update", "two update", "added wake",
                            "added enable", "early late", "one late", "two late"));
}

TEST_F(StepsTest, ExceptionEndsOnlyItsStep) {
    SceneObject* object = SceneObject::Create("object");
    ExpectLog("it broke");
    // The exception ends the wake, but the enable of this probe and the steps of the next one
    // still follow.
    Add(object, "broken", "wake", [](Probe&) { throw InvalidOperationError("it broke"); });
    Add(object, "next");
    RunFrames(1);
    EXPECT_THAT(Take(), testing::IsSupersetOf({"broken enable", "next wake", "next update"}));
}

TEST_F(StepsTest, NamesFieldsThatTemplateForgot) {
    // The log names the class, the object, the step and the fields that are null. The lamp is set,
    // so only the bell is listed.
    ExpectLog("Switcher on Room, enable (null fields: bell): null reference");
    WriteContent("Room.json", R"({ "components": [{ "class": "Switcher", "lamp": "Lamp" }], "children": [{ "name": "Lamp" }] })");
    Instantiate(Resources::Load<SceneObject>("Room"));
}

TEST_F(StepsTest, StepsMayDestroyAnyObject) {
    // In every kind of step, each probe destroys or toggles other objects.
    for (const std::string at : {"wake", "enable", "start", "update", "late", "disable", "destroy"}) {
        SceneObject* root = SceneObject::Create("root");
        // References turn null when their object is destroyed, which the checks below rely on.
        // Plain pointers would dangle.
        std::vector<Ref<SceneObject>> objects;
        // Objects 1, 3 and 5 become children of 0, 2 and 4, which lie below root. Destroying one
        // therefore also hits parents and children of others.
        for (int i = 0; i < 6; ++i)
            objects.emplace_back(SceneObject::Create("object", i % 2 ? &objects.back()->GetTransform() : &root->GetTransform()));
        for (size_t i = 0; i < objects.size(); ++i) {
            // A probe added earlier may have acted in its wake already and destroyed this object.
            if (!objects[i]) continue;
            Add(objects[i], "x", at, [&objects, i](Probe& probe) {
                // The indices wrap around: object 4 destroys object 0 and then looks for object 1,
                // which may have gone with its parent.
                if (SceneObject* other = objects[(i + 2) % objects.size()]) DestroyNow(other);
                if (SceneObject* other = objects[(i + 3) % objects.size()]) other->SetActive(!other->IsActive());
                DestroyNow(&probe);
            });
        }
        RunFrames(2);
        DestroyNow(root);
        RunFrames(1);
        EXPECT_EQ(Scene::ObjectCount(), 0u) << at;
    }
}

TEST_F(StepsTest, ObjectsMovedDuringDestructionAreDestroyedToo) {
    for (const std::string at : {"disable", "destroy"}) {
        SceneObject* root = SceneObject::Create("root");
        SceneObject* child = SceneObject::Create("child", &root->GetTransform());
        SceneObject* outside = SceneObject::Create("outside");
        Add(outside, "outside");
        // Changes the tree in the middle of its destruction: a new object and one from outside
        // come below root, and the child itself leaves. All of them have to be gone at the end,
        // with their last steps run.
        Add(child, "child", at, [&](Probe& probe) {
            SceneObject::Create("born", &root->GetTransform())->AddComponent<Probe>();
            outside->GetTransform().SetParent(&root->GetTransform());
            probe.GetTransform().SetParent(nullptr);
        });
        Take();
        Destroy(root);
        RunFrames(1);
        EXPECT_THAT(Take(), testing::IsSupersetOf({"child disable", "child destroy", "outside disable", "outside destroy"})) << at;
        EXPECT_EQ(Scene::ObjectCount(), 0u) << at;
    }
}

TEST_F(StepsTest, ObjectsThatReturnToPoolWhenDisabledCanBeDestroyed) {
    SceneObject *pool = SceneObject::Create("pool"), *bullet = SceneObject::Create("bullet");
    // The bullet changes its parent while it is being destroyed, which must neither save it nor
    // skip the component behind this one.
    Add(bullet, "bullet", "disable", [&](Probe&) { bullet->GetTransform().SetParent(&pool->GetTransform()); });
    bullet->AddComponent<Probe>()->id = "trail";
    // Drops the steps of the setup, in which the trail woke before it had its id.
    Take();
    DestroyNow(bullet);
    // With DestroyNow, each component is disabled and destroyed before the next, unlike the
    // grouped order of the first test.
    EXPECT_THAT(Take(), ElementsAre("bullet disable", "bullet destroy", "trail disable", "trail destroy"));
}

TEST_F(StepsTest, RoutinesWaitForFramesAndSeconds) {
    // Static, so that the routine can use it without a capture. A coroutine keeps its parameters
    // but not the captures of its lambda, which may be gone when it goes on.
    static std::vector<int> frames;
    frames.clear();
    const auto routine = []() -> Routine {
        co_await NextFrame();
        frames.push_back(Time::FrameCount());
        co_await Seconds(0.5f);
        frames.push_back(Time::FrameCount());
    };
    SceneObject* object = SceneObject::Create("object");
    Add(object, "starter", "update", [&](Probe& probe) {
        if (frames.empty() && probe.at == "update") probe.StartRoutine(routine());
        probe.at.clear();
    });
    const int start = Time::FrameCount();
    RunFrames(5, 0.25);
    // The routine begins in the update of frame start + 1. The next frame is start + 2, and half a
    // second at 0.25 seconds a frame adds two more.
    EXPECT_THAT(frames, ElementsAre(start + 2, start + 4));

    // A routine ends with its object, even if its own condition deactivates that.
    const auto leave = [](SceneObject* from) -> Routine {
        // The condition turns true at once, but it has switched off the object by then, so the
        // routine must not reach the next line.
        co_await Until([from] { return from->SetActive(false), true; });
        ADD_FAILURE();
    };
    object->GetComponent<Probe>()->StartRoutine(leave(object));
    RunFrames(2);
    EXPECT_FALSE(object->IsActive());
}

TEST_F(StepsTest, RoutinesCanWaitForDays) {
    static bool isOver;
    isOver = false;
    const auto routine = []() -> Routine {
        co_await Seconds(600000);
        isOver = true;
    };
    SceneObject::Create("object")->AddComponent<Probe>()->StartRoutine(routine());
    Run(2);
    // Longer than the frame below, which would otherwise have to catch up on a week of physics
    // steps.
    Time::SetPhysicsStep(1e6f);
    // A frame's time is limited to MaxDelta before it is scaled, so one frame lasts 599998.5
    // seconds. With the 2 seconds that have passed, that makes 600000.5, just beyond the wait. A
    // float moves in steps of 1/16 second at this size, so the margin of half a second is still
    // exact.
    Time::SetScale(599998.5f / Time::MaxDelta);
    RunFrames(1, 1);  // nearly a week in one frame
    EXPECT_TRUE(isOver);
}

TEST_F(StepsTest, EventHandlersEndWithTheirObject) {
    Event<int> event;
    int sum = 0;
    SceneObject* object = SceneObject::Create("object");
    event.Add([&](int value) { sum += value; });
    event.Raise(2);
    EXPECT_EQ(sum, 2);
    Ref<SceneObject> ref = object;
    // Bound to the object, unlike the first handler. After DestroyNow only the first one adds its
    // 1, so the sum is 2 + 1 = 3. It would be 4 if this one still ran.
    event.Add(Delegate<void(int)>(object, [&](int value) { sum += value; }));
    DestroyNow(object);
    EXPECT_FALSE(ref);
    event.Raise(1);
    EXPECT_EQ(sum, 3);
}
