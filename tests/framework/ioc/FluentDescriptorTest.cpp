/*
 * Runs the fluent registration calls against real content: a test chains a source (a content path
 * or a live component), BindTo and a lifetime, then resolves the bound type. Content is written
 * before the service is resolved, and the lifetime call is what registers it. The later tests
 * destroy an object without telling the container and expect null from then on.
 */
#include "framework/ioc/FluentDescriptor.h"

#include "engine/EngineTest.h"
#include "engine/audio/AudioClip.h"
#include "engine/scene/Scene.h"

using namespace Engine;
using namespace Foundation::Ioc;

// In a named namespace, since the JSON below refers to these classes by name.
namespace FluentTest {

struct ILamp {
    virtual ~ILamp() = default;
};
struct Lamp : Component, ILamp {
    int power = 1;
    REFLECT(Lamp, Component, power)
};
struct Bell : Component, IDisposable {
    // Fails the test when called: the container must not dispose a component that is already
    // destroyed.
    void Dispose() override { ADD_FAILURE() << "already destroyed"; }
    REFLECT(Bell, Component)
};
struct LampSettings : Asset, ILamp {
    int power = 1;
    REFLECT(LampSettings, Asset, power)
};
// Named in the JSON while the container is asked for LampSettings, so the content decides which
// class is created.
struct ColorfulLampSettings : LampSettings {
    std::string color;
    REFLECT(ColorfulLampSettings, LampSettings, color)
};

}  // namespace FluentTest
using namespace FluentTest;

class FluentDescriptorTest : public EngineTest {
protected:
    ServiceContainer container;
};

TEST_F(FluentDescriptorTest, CreatesServicesFromContent) {
    WriteContent("Lamp.json", R"({ "components": [{ "class": "FluentTest.Lamp", "power": 5 }] })");
    WriteContent("LampSettings.json", R"({ "class": "FluentTest.ColorfulLampSettings", "power": 7, "color": "red" })");
    CreateMotorService<Lamp>(container).SetPathToResource("Lamp").BindTo<ILamp>().AsTransient();
    CreateMotorService<LampSettings>(container).SetPathToResource("LampSettings").BindTo<LampSettings>().AsSingleton();

    const auto first = std::dynamic_pointer_cast<Lamp>(container.GetService<ILamp>());
    ASSERT_TRUE(first);
    EXPECT_EQ(first->power, 5);
    EXPECT_NE(first, container.GetService<ILamp>());
    // One scene object per resolve of the transient: first, and the one made for the comparison
    // above.
    EXPECT_EQ(Scene::ObjectCount(), 2u);

    const auto settings = container.GetService<LampSettings>();
    EXPECT_EQ(settings->power, 7);
    const auto colorful = std::dynamic_pointer_cast<ColorfulLampSettings>(settings);
    ASSERT_TRUE(colorful);
    EXPECT_EQ(colorful->color, "red");
    // The singleton is a copy, so changes to it don't reach the asset shared through Resources.
    EXPECT_NE(settings.get(), Resources::Load<LampSettings>("LampSettings"));
    EXPECT_EQ(settings, container.GetService<LampSettings>());

    WriteContent("Beep.wav", AudioClip({1, 2, 3}, 1).ToWave());
    CreateMotorService<AudioClip>(container).SetPathToResource("Beep").BindTo<AudioClip>().AsSingleton();
    EXPECT_EQ(container.GetService<AudioClip>()->FrameCount(), 3u);
}

TEST_F(FluentDescriptorTest, ReportsMissingContentWhenCopying) {
    auto lamp = CreateMotorService<LampSettings>(container).SetPathToResource("Missing").BindTo<LampSettings>();
    lamp.AsTransient();
    // Registering a missing path succeeds; the error comes when resolving has nothing to copy.
    EXPECT_THROW(container.GetService<LampSettings>(), ArgumentNullError);
    // The registered service still follows this descriptor, so the switch acts without registering
    // again. With no copy to make, the missing asset comes back as null.
    lamp.SetInstantiateOnDemand(false);
    EXPECT_EQ(container.GetService<LampSettings>(), nullptr);
}

TEST_F(FluentDescriptorTest, ReturnsNullOnceInstanceIsDestroyed) {
    auto* lamp = SceneObject::Create("Lamp")->AddComponent<Lamp>();
    auto descriptor = CreateMotorService<Lamp>(container).SetImplementationInstance(lamp).SetUseInstance().BindTo<ILamp>();
    descriptor.AsSingleton();
    EXPECT_EQ(container.GetService<ILamp>().get(), lamp);
    EXPECT_THROW(descriptor.Apply(), InvalidOperationError);
    DestroyNow(&lamp->Owner());
    EXPECT_EQ(container.GetService<ILamp>(), nullptr);
    // The registration outlasts its object. Removing it makes room for the next Lamp service, as a
    // type can't be registered twice.
    EXPECT_TRUE(container.RemoveService(descriptor));

    // An instance that is destroyed before its first use isn't replaced either.
    lamp = SceneObject::Create("Lamp")->AddComponent<Lamp>();
    CreateService<Lamp>(container, lamp).BindTo<ILamp>().AsSingleton();
    DestroyNow(&lamp->Owner());
    EXPECT_EQ(container.GetService<ILamp>(), nullptr);
}

TEST_F(FluentDescriptorTest, ReturnsNullOnceCreatedComponentIsDestroyed) {
    WriteContent("Bell.json", R"({ "components": [{ "class": "FluentTest.Bell" }] })");
    CreateMotorService<Bell>(container).SetPathToResource("Bell").BindTo<Bell>().AsSingleton();
    DestroyNow(&container.GetService<Bell>()->Owner());
    EXPECT_EQ(container.GetService<Bell>(), nullptr);
    container.Dispose();
}
