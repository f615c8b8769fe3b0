/*
 * Walks through a complete startup as seen from a scene: waking a component fills the queue, the
 * queue registers the services by their order numbers, and the completion callback then looks them
 * up by interface. The log is the evidence, as each stage writes a line and the test compares the
 * whole sequence. A service must call its completion callback, since the queue waits for it before
 * going on.
 */
#include <gmock/gmock.h>

#include "engine/EngineTest.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "framework/Services.h"
#include "framework/startup/InitializationQueue.h"

/// A startup queue as a game would define it: two plain services and one component.
namespace Sample {

using namespace Engine;
using namespace Modules::General;

// The rest of the program asks for this interface, not for the class behind it.
struct IServiceA {
    virtual ~IServiceA() = default;
    virtual void Test() = 0;
};
struct IServiceB {
    virtual ~IServiceB() = default;
    virtual void Test() = 0;
};
struct IServiceC {
    virtual ~IServiceC() = default;
    virtual std::string ObjectName() = 0;
};

// Being an ordinary object, it needs no template and is constructed by the queue itself.
struct ServiceA final : Object, IServiceA, IRegisterable {
    ServiceA() { CustomDebug::Log("ServiceA::ctor"); }
    int Order() const override { return 10; }
    int ServiceId() const override { return 1; }
    void Register(IServiceContainer& container, const Action& onComplete, const ErrorCallback&) override {
        CustomDebug::Log("ServiceA:: register");
        // Binds this very object to the interface, so a lookup returns the instance that the queue
        // made. This comes before the completion call, because later services may rely on it.
        CreateService<ServiceA>(container, this).BindTo<IServiceA>().AsSingleton();
        onComplete();
    }
    void Test() override { CustomDebug::Log("ServiceA::Test"); }
};

struct ServiceB final : Object, IServiceB, IRegisterable {
    ServiceB() { CustomDebug::Log("ServiceB::ctor"); }
    // Lower numbers go first, so this service registers before the one with 10 although it is
    // added after it.
    int Order() const override { return 1; }
    int ServiceId() const override { return 2; }
    void Register(IServiceContainer& container, const Action& onComplete, const ErrorCallback&) override {
        CustomDebug::Log("ServiceB:: register");
        CreateService<ServiceB>(container, this).BindTo<IServiceB>().AsSingleton();
        onComplete();
    }
    void Test() override { CustomDebug::Log("ServiceB::Test"); }
};

/// Adds nothing to the container, so GetService() doesn't find it.
struct ServiceC final : Component, IServiceC, IRegisterable {
    // Negative numbers are allowed and put the service ahead of the other two.
    int Order() const override { return -1; }
    int ServiceId() const override { return 111; }
    void Register(IServiceContainer&, const Action& onComplete, const ErrorCallback&) override {
        CustomDebug::Log("ServiceC::registered");
        onComplete();
    }
    std::string ObjectName() override { return Owner().Name(); }
    REFLECT(ServiceC, Component)
};

class TestInitializationQueue final : public Component {
protected:
    // Runs when the object wakes, so instantiating the template is enough to start everything.
    void OnWake() override {
        InitializationQueue::Instance()
            .AddService<ServiceA>()
            .AddService<ServiceB>()
            .AddService<ServiceC>(serviceCPrefab)
            .SetOnError([](IRegisterable*, InitializationStatus) { CustomDebug::LogError("Initialization queue failed!"); })
            .SetOnComplete([] {
                // A lookup gives null for an interface without a binding, so each result is tested
                // before use.
                if (const auto a = Services::GetService<IServiceA>()) a->Test();
                if (const auto b = Services::GetService<IServiceB>()) b->Test();
                // Stays null because nothing was bound, which is why the expected log has no
                // object name.
                if (const auto c = Services::GetService<IServiceC>()) CustomDebug::Log(c->ObjectName());
            })
            .Apply();
    }

private:
    // Filled from the JSON, where "@ServiceC" refers to the other template by name.
    Ref<SceneObject> serviceCPrefab;
    REFLECT(TestInitializationQueue, Component, serviceCPrefab)
};

}  // namespace Sample

TEST_F(EngineTest, InitializationQueueRunsWhenSceneWakes) {
    WriteContent("ServiceC.json", R"({ "components": [{ "class": "Sample.ServiceC" }] })");
    WriteContent("Start.json", R"({ "components": [{ "class": "Sample.TestInitializationQueue", "serviceCPrefab": "@ServiceC" }] })");
    Engine::Instantiate(Engine::Resources::Load<Engine::SceneObject>("Start"));
    // Constructors follow the order of adding. Registration follows the numbers -1, 1 and 10, and
    // the two last lines come from the completion callback.
    EXPECT_THAT(log, testing::ElementsAre("ServiceA::ctor", "ServiceB::ctor", "ServiceC::registered", "ServiceB:: register",
                                          "ServiceA:: register", "ServiceA::Test", "ServiceB::Test"));
    // The component service lives on an instance of its template, which must be present in the
    // scene.
    EXPECT_TRUE(Engine::Scene::Find("ServiceC"));
}
