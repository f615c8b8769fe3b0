/*
 * Checks the container's rules without a scene: which registration wins, which ones conflict, how
 * constructors are chosen, and how long services live. The tests build descriptors with Describe
 * or the fluent calls, add them, and turn failures into text with ErrorOf so that results and
 * errors can be compared alike. Small classes with no behaviour stand for services; a few declare
 * a Constructors list that tells the container what to inject. The last test covers the helper
 * that formats type names for messages.
 */
#include "framework/ioc/FluentDescriptor.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <thread>

using namespace Foundation::Ioc;
using namespace Foundation::Ioc::ServiceDescriptorExtensions;
using Engine::Object;
using testing::HasSubstr;

namespace {

struct IAlpha {
    virtual ~IAlpha() = default;
};
struct IBeta {
    virtual ~IBeta() = default;
};
struct Alpha : Object, IAlpha {};
struct OtherAlpha : Object, IAlpha {};
struct Beta : Object, IBeta {};

// The constructor field records which constructor ran: 1 for IAlpha alone, 2 for IAlpha and IBeta.
struct Both : Object, IAlpha {
    using Constructors = std::tuple<Takes<IAlpha>, Takes<IAlpha, IBeta>>;
    explicit Both(std::shared_ptr<IAlpha> a) : alpha(a), constructor(1) {}
    Both(std::shared_ptr<IAlpha> a, std::shared_ptr<IBeta> b) : alpha(a), beta(b), constructor(2) {}
    std::shared_ptr<IAlpha> alpha;
    std::shared_ptr<IBeta> beta;
    int constructor;
};
// Both constructors take one service, so length can't decide between them once IAlpha and IBeta
// are available.
struct Ambiguous : Object {
    using Constructors = std::tuple<Takes<IAlpha>, Takes<IBeta>>;
    explicit Ambiguous(std::shared_ptr<IAlpha>) {}
    explicit Ambiguous(std::shared_ptr<IBeta>) {}
};
// Needs IBeta, which the circular test binds to Hen, which in turn needs the IAlpha bound to Egg.
struct Egg : Object, IAlpha {
    using Constructors = std::tuple<Takes<IBeta>>;
    explicit Egg(std::shared_ptr<IBeta>) {}
};
struct Hen : Object, IBeta {
    using Constructors = std::tuple<Takes<IAlpha>>;
    explicit Hen(std::shared_ptr<IAlpha>) {}
};

// Ids in the order in which Dispose ran. It is shared by all tests here, so clear it before
// relying on its contents.
std::vector<int> disposed;
// The Id makes each instantiation a type of its own, so that several can be registered in one
// container.
template <int Id>
struct Disposable : Object, IDisposable {
    void Dispose() override { disposed.push_back(Id); }
};

// Runs the action and returns the error's message followed by its subject, or "no error" if it
// finishes. Exceptions other than Engine::Error pass through and fail the test.
std::string ErrorOf(const std::function<void()>& action) {
    try {
        action();
    } catch (const Engine::Error& error) {
        return error.Message() + error.Subject();
    }
    return "no error";
}

// Builds a singleton descriptor with a single binding. Two calls with the same arguments give
// descriptors that the container treats as equal, which is why the tests can remove a service with
// a newly built one.
template <class T>
ServiceDescriptor Describe(ServiceBindingOptions options = ServiceBindingOptions::Default, const TypeInfo& as = TypeOf<IAlpha>()) {
    return ServiceDescriptor::Of<T>(ServiceLifetime::Singleton, {{&as, options}});
}

}  // namespace

TEST(ServiceContainer, ReturnsLastRegistrationAndListsAll) {
    ServiceContainer container;
    // A new container already counts three services, so the later totals are 3 plus whatever the
    // test added.
    EXPECT_EQ(container.Count(), 3);
    EXPECT_EQ(container.GetService(TypeOf<IServiceContainer>()), container.GetService(TypeOf<IServiceProvider>()));
    EXPECT_EQ(container.GetService<IAlpha>(), nullptr);
    EXPECT_TRUE(container.GetServices<IAlpha>().empty());

    container.AddService(Describe<Alpha>());
    container.AddService(Describe<OtherAlpha>());
    EXPECT_TRUE(std::dynamic_pointer_cast<OtherAlpha>(container.GetService<IAlpha>()));
    const auto all = container.GetServices<IAlpha>();
    ASSERT_EQ(all.size(), 2u);
    EXPECT_TRUE(std::dynamic_pointer_cast<Alpha>(all[0]));
    // Lists keep registration order, so the last entry is the one that a single lookup returns.
    EXPECT_EQ(container.GetRequiredServices(TypeOf<IAlpha>())[1], container.GetService(TypeOf<IAlpha>()));
    EXPECT_EQ(ErrorOf([&] { container.GetRequiredServices(TypeOf<int>()); }), "There is no service of type 'int'.");
    // The options are part of the match: an Exclusive descriptor doesn't remove the Default
    // registration. Once the right one is gone, the earlier Alpha becomes visible again.
    EXPECT_FALSE(container.RemoveService(Describe<OtherAlpha>(ServiceBindingOptions::Exclusive)));
    EXPECT_TRUE(container.RemoveService(Describe<OtherAlpha>()));
    EXPECT_TRUE(std::dynamic_pointer_cast<Alpha>(container.GetService<IAlpha>()));

    CreateService(container, std::make_shared<ServiceList<IAlpha>>()).BindTo<ServiceList<IAlpha>>().AsSingleton();
    EXPECT_TRUE(container.GetServices<IAlpha>().empty()) << "a registered list replaces the automatic one";
    EXPECT_TRUE(container.GetServices(TypeOf<IAlpha>()).empty());
}

TEST(ServiceContainer, RejectsConflictingRegistrationsWithoutChanges) {
    ServiceContainer container;
    container.AddService(Describe<Alpha>(ServiceBindingOptions::Exclusive));
    // Registering the same implementation again is reported as a duplicate, before exclusiveness
    // comes up; a different implementation gets the exclusive error.
    EXPECT_THAT(ErrorOf([&] { container.AddService(Describe<Alpha>()); }), HasSubstr("already contains a service with the same type."));
    EXPECT_THAT(ErrorOf([&] { container.AddService(Describe<OtherAlpha>()); }), HasSubstr("marked as exclusive."));
    // The free type IBeta comes first on purpose: if bindings were stored one by one, it would
    // remain after IAlpha is refused. The null and the count of 4 (3 + Alpha) prove that nothing
    // was kept.
    const auto twoBindings = ServiceDescriptor::Of<Both>(ServiceLifetime::Singleton, {{&TypeOf<IBeta>()}, {&TypeOf<IAlpha>()}});
    EXPECT_THAT(ErrorOf([&] { container.AddService(twoBindings); }), HasSubstr("marked as exclusive."));
    EXPECT_EQ(container.GetService<IBeta>(), nullptr);
    EXPECT_EQ(container.Count(), 4);
    EXPECT_TRUE(container.RemoveService(Describe<Alpha>(ServiceBindingOptions::Exclusive)));
    container.AddService(Describe<OtherAlpha>());
    // The rule holds in the other direction too: an exclusive binding is refused when the type is
    // already taken.
    EXPECT_THAT(ErrorOf([&] { container.AddService(Describe<Alpha>(ServiceBindingOptions::Exclusive)); }), HasSubstr("by other services."));
}

TEST(ServiceContainer, ListsServiceOnceDespiteSeveralBindings) {
    ServiceContainer container;
    // Both bindings belong to one service, hence one list entry, and the exclusive flag of the
    // second is enough to close IAlpha to others.
    CreateService<Alpha>(container).BindTo<IAlpha>().BindTo<IAlpha>(ServiceBindingOptions::Exclusive).AsSingleton();
    EXPECT_EQ(container.GetServices<IAlpha>().size(), 1u);
    EXPECT_THAT(ErrorOf([&] { container.AddService(Describe<OtherAlpha>()); }), HasSubstr("marked as exclusive."));
    // Without an implementation it can be registered, but not created.
    CreateService(container).BindTo<IBeta>().AsSingleton();
    EXPECT_EQ(ErrorOf([&] { container.GetService<IBeta>(); }), "Invalid service descriptor.");
}

// An instance is registered under its class as well as its bindings. Alpha and Beta therefore
// don't collide, while a second Alpha does.
TEST(ServiceContainer, RegistersInstancesUnderTheirOwnClasses) {
    ServiceContainer container;
    CreateService(container, std::make_shared<Alpha>()).BindTo<IAlpha>().AsSingleton();
    CreateService(container, std::make_shared<Beta>()).BindTo<IBeta>().AsSingleton();
    EXPECT_TRUE(container.GetService<IBeta>());
    EXPECT_THAT(ErrorOf([&] { container.AddService(Describe<Alpha>()); }), HasSubstr("service of type 'Alpha'"));
}

TEST(ServiceContainer, UsesLongestSatisfiableConstructor) {
    // Resolves both classes in a fresh container filled by add, and returns the two outcomes
    // separated by a space.
    const auto make = [](auto add) {
        ServiceContainer container;
        container.AddService(ServiceDescriptor::Of<Both>(ServiceLifetime::Singleton, {{&TypeOf<Both>()}}));
        container.AddService(ServiceDescriptor::Of<Ambiguous>(ServiceLifetime::Singleton, {{&TypeOf<Ambiguous>()}}));
        add(container);
        // Throwing the constructor number as an error lets ErrorOf return success and failure in
        // the same form. With only Alpha added, the first part is "1" and the second "no error".
        return ErrorOf([&] { throw Engine::Error(std::to_string(container.GetService<Both>()->constructor)); }) + " " +
               ErrorOf([&] { container.GetService<Ambiguous>(); });
    };
    EXPECT_THAT(make([](ServiceContainer&) {}), HasSubstr("can be instantiated using services from the service container"));
    EXPECT_EQ(make([](ServiceContainer& c) { c.AddService(Describe<Alpha>()); }), "1 no error");
    // With both services present, Both takes its two-parameter constructor, whereas Ambiguous has
    // two equally long candidates and is refused.
    EXPECT_THAT(make([](ServiceContainer& c) {
                    c.AddService(Describe<Alpha>());
                    c.AddService(Describe<Beta>(ServiceBindingOptions::Default, TypeOf<IBeta>()));
                }),
                testing::StartsWith("2 Unable to activate type 'Ambiguous'. The following constructors are ambiguous:\n"));
}

TEST(ServiceContainer, ReportsCircularDependency) {
    ServiceContainer container;
    container.AddService(Describe<Egg>());
    container.AddService(Describe<Hen>(ServiceBindingOptions::Default, TypeOf<IBeta>()));
    // The chain starts at the requested service's implementation and ends where it repeats: Egg
    // needs IBeta, Hen needs IAlpha, and that is Egg again.
    EXPECT_EQ(ErrorOf([&] { container.GetService<IAlpha>(); }),
              "A circular dependency was detected for the service of type 'Egg'.\nEgg ->\nHen ->\nEgg");
}

TEST(ServiceContainer, DisposesScopedServicesInReverseOrder) {
    ServiceContainer container;
    int created = 0;
    AddScopedService<Alpha, IAlpha>(container, ServiceFactory([&](IServiceProvider&) {
                                        ++created;
                                        return std::make_shared<Alpha>();
                                    }));
    AddScopedService<Disposable<1>, Disposable<1>>(container);
    AddScopedService<Disposable<2>, Disposable<2>>(container);
    AddTransientService<Disposable<3>, Disposable<3>>(container);
    const auto scope = container.CreateScope(), other = container.CreateScope();
    EXPECT_EQ(scope->GetService<IAlpha>(), scope->GetService<IAlpha>());
    EXPECT_NE(scope->GetService<IAlpha>(), other->GetService<IAlpha>());
    // Four lookups in two scopes ran the factory twice, once per scope.
    EXPECT_EQ(created, 2);
    disposed.clear();
    // Created as 2, then 1, so the expected order of disposal is 1, then 2.
    scope->GetService<Disposable<2>>();
    scope->GetService<Disposable<1>>();
    // Transient services aren't disposed by the scope: no 3 appears in the list below.
    EXPECT_NE(scope->GetService<Disposable<3>>(), scope->GetService<Disposable<3>>());
    scope->Dispose();
    // A second Dispose does nothing; otherwise the ids would appear twice.
    scope->Dispose();
    EXPECT_EQ(disposed, (std::vector<int>{1, 2}));
    EXPECT_EQ(ErrorOf([&] { scope->GetService<IAlpha>(); }), "IServiceProvider");
    container.Dispose();
    EXPECT_EQ(ErrorOf([&] { container.CreateScope(); }), "IServiceContainer");
    // Counting still works after disposal: 3 built in plus the 4 added above.
    EXPECT_EQ(container.Count(), 7);
}

TEST(ServiceContainer, IsThreadSafe) {
    ServiceContainer container;
    std::atomic<int> created{0};
    AddSingletonService<Alpha, IAlpha>(container, ServiceFactory([&](IServiceProvider&) {
                                           ++created;
                                           return std::make_shared<Alpha>();
                                       }));
    std::vector<std::thread> threads;
    // The id arrives as a type, so each thread gets its own Disposable class. With a shared class,
    // the threads' registrations would be rejected as duplicates.
    const auto work = [&]<int Id>(std::integral_constant<int, Id>) {
        threads.emplace_back([&] {
            const ServiceDescriptor own = Describe<Disposable<Id>>(ServiceBindingOptions::Default, TypeOf<IDisposable>());
            for (int i = 0; i < 300; ++i) {
                container.AddService(own);
                // May return another thread's service, since all three bind IDisposable. It can't
                // be null, because this thread's own registration is in place until the end of the
                // round.
                EXPECT_TRUE(container.GetService<IDisposable>());
                EXPECT_TRUE(container.CreateScope()->GetService<IAlpha>());
                EXPECT_TRUE(container.RemoveService(own));
            }
        });
    };
    work(std::integral_constant<int, 11>());
    work(std::integral_constant<int, 12>());
    work(std::integral_constant<int, 13>());
    for (std::thread& thread : threads) thread.join();
    // 900 lookups from separate scopes (3 threads, 300 rounds) must share one singleton.
    EXPECT_EQ(created, 1);
    EXPECT_EQ(container.Count(), 4);
    EXPECT_EQ(container.GetService<IDisposable>(), nullptr);
}

TEST(TypeNameHelper, ShowsGenericsArraysAndNesting) {
    TypeInfo pair, first, nested, array, jagged, list;
    pair.name = "Pair`2", pair.namespaceName = "N";
    first.isGenericParameter = true, first.name = "T";
    pair.arguments = {&first, &first};
    // The arity suffix gives way to the argument list. Names of open parameters are left out by
    // default, which leaves the bare comma; the third argument brings them back.
    EXPECT_EQ(TypeNameHelper::GetTypeDisplayName(pair), "N.Pair<,>");
    EXPECT_EQ(TypeNameHelper::GetTypeDisplayName(pair, true, true), "N.Pair<T, T>");
    list.name = "List`1", list.namespaceName = "N", list.arguments = {&TypeOf<int>()};
    EXPECT_EQ(TypeNameHelper::GetTypeDisplayName(list), "N.List<int>");
    nested.name = "Inner", nested.declaring = &list;
    EXPECT_EQ(TypeNameHelper::GetTypeDisplayName(nested), "N.List<int>+Inner");
    EXPECT_EQ(TypeNameHelper::GetTypeDisplayName(nested, false), "Inner");
    array.arrayElement = &TypeOf<std::string>(), array.arrayRank = 2;
    EXPECT_EQ(TypeNameHelper::GetTypeDisplayName(array), "string[,]");
    jagged.arrayElement = &array;
    // The outer array's brackets come first, as in C#: a one-dimensional array whose elements are
    // string[,].
    EXPECT_EQ(TypeNameHelper::GetTypeDisplayName(jagged), "string[][,]");
}
