/*
 * Exercises the engine's event, delegate and object reference types without running any frames.
 * Receivers write into a vector owned by the test, so its contents show which handlers ran, in
 * what order and with which argument. The tests cover changes to the handler list while it is
 * being called, closures that drop themselves, and references that outlive their object.
 */
#include "engine/EngineTest.h"
#include "engine/base/Event.h"

using namespace Engine;
using testing::ElementsAre;

namespace {

class Receiver : public Object {
public:
    explicit Receiver(std::vector<int>& received, int id = 1) : received(received), id(id) {}
    // Encodes receiver and argument in one number: id 2 called with 1 records 21.
    void OnNumber(int number) { received.push_back(id * 10 + number); }

private:
    std::vector<int>& received;
    int id;
};

}  // namespace

TEST(Event, CallsHandlersInOrderAndRemovesLastEqual) {
    std::vector<int> received;
    Receiver a(received, 1), b(received, 2), unknown(received, 3);
    Event<int> event;
    event.Raise(0);
    event.Add(&a, &Receiver::OnNumber);
    event.Add(&b, &Receiver::OnNumber);
    event.Add(&a, &Receiver::OnNumber);
    // The list is a, b, a; removing the last equal entry leaves a, b, hence 11 before 21. Removing
    // from the front would give 21, 11.
    event.Remove(&a, &Receiver::OnNumber);
    event.Remove(&unknown, &Receiver::OnNumber);
    event.Raise(1);
    EXPECT_THAT(received, ElementsAre(11, 21));
}

TEST(Event, CallsSnapshotOfHandlers) {
    std::vector<int> received;
    Event<int> event;
    auto destroyed = std::make_unique<Receiver>(received, 1);
    Receiver removed(received, 2), added(received, 3);
    event.Add([&](int) {
        // The closure stays subscribed, so without this check the second Raise would add `added`
        // once more.
        if (!destroyed) return;
        destroyed.reset();
        event.Remove(&removed, &Receiver::OnNumber);
        event.Add(&added, &Receiver::OnNumber);
    });
    event.Add(destroyed.get(), &Receiver::OnNumber);
    event.Add(&removed, &Receiver::OnNumber);
    event.Raise(1);
    EXPECT_THAT(received, ElementsAre(21)) << "`removed` is still called, `destroyed` isn't, `added` is only called next time";
    event.Raise(2);
    EXPECT_THAT(received, ElementsAre(21, 32));
}

TEST(Event, PropagatesExceptionsOfHandlers) {
    std::vector<int> received;
    Receiver after(received);
    Event<int> event;
    event.Add([](int) { throw InvalidOperationError("no"); });
    event.Add(&after, &Receiver::OnNumber);
    EXPECT_THROW(event.Raise(1), InvalidOperationError);
    EXPECT_TRUE(received.empty());
}

TEST(Delegate, IsEqualForSameMethodOrCopiedClosure) {
    std::vector<int> received;
    Receiver a(received, 1), b(received, 2);
    using Call = Delegate<void(int)>;
    EXPECT_EQ(Call(&a, &Receiver::OnNumber), Call(&a, &Receiver::OnNumber));
    EXPECT_NE(Call(&a, &Receiver::OnNumber), Call(&b, &Receiver::OnNumber));
    const auto closure = [](int) {};
    // Equality of closures follows copying: `one` and `other` wrap the same lambda separately and
    // differ.
    const Call one(closure), other(closure), copy = one;
    EXPECT_EQ(one, copy);
    EXPECT_NE(one, other);
    EXPECT_THROW(Call()(1), NullReferenceError);
}

TEST(Delegate, ClosureCanReplaceItsDelegate) {
    auto text = std::make_shared<std::string>("text");
    const std::weak_ptr<std::string> life = text;
    static Action action;
    // Moving `text` in makes the closure its sole owner, so `life` expires exactly when the
    // closure is destroyed, which must wait until the running call returns.
    action = [&life, text = std::move(text)] {
        action = {};
        EXPECT_FALSE(life.expired());
    };
    action();
    EXPECT_TRUE(life.expired());
}

TEST(Ref, IsNullOnceObjectIsDestroyed) {
    std::vector<int> received;
    auto object = std::make_unique<Receiver>(received);
    const Ref<Receiver> ref = object.get();
    const LifeToken identity = object->Life();
    EXPECT_EQ(ref, object.get());
    object.reset();
    EXPECT_FALSE(ref);
    EXPECT_THROW(ref->OnNumber(1), NullReferenceError);
    object = std::make_unique<Receiver>(received);  // may well get the same memory and the same slot
    EXPECT_FALSE(ref);
    EXPECT_EQ(identity, ref.Life());
    EXPECT_NE(identity, object->Life());
}
