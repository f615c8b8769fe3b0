#include "engine/EngineTest.h"
#include "engine/base/Event.h"

using namespace Engine;
using testing::ElementsAre;

namespace {

class Receiver : public Object {
public:
    explicit Receiver(std::vector<int>& heard, int id = 1) : heard(heard), id(id) {}
    void OnNumber(int number) { heard.push_back(id * 10 + number); }

private:
    std::vector<int>& heard;
    int id;
};

}  // namespace

TEST(Event, CallsHandlersInOrderAndRemovesLastEqual) {
    std::vector<int> heard;
    Receiver a(heard, 1), b(heard, 2), never(heard, 3);
    Event<int> event;
    event.Raise(0);
    event.Add(&a, &Receiver::OnNumber);
    event.Add(&b, &Receiver::OnNumber);
    event.Add(&a, &Receiver::OnNumber);
    event.Remove(&a, &Receiver::OnNumber);
    event.Remove(&never, &Receiver::OnNumber);
    event.Raise(1);
    EXPECT_THAT(heard, ElementsAre(11, 21));
}

TEST(Event, CallsSnapshotOfHandlers) {
    std::vector<int> heard;
    Event<int> event;
    auto gone = std::make_unique<Receiver>(heard, 1);
    Receiver removed(heard, 2), late(heard, 3);
    event.Add([&](int) {
        if (!gone) return;
        gone.reset();
        event.Remove(&removed, &Receiver::OnNumber);
        event.Add(&late, &Receiver::OnNumber);
    });
    event.Add(gone.get(), &Receiver::OnNumber);
    event.Add(&removed, &Receiver::OnNumber);
    event.Raise(1);
    EXPECT_THAT(heard, ElementsAre(21)) << "`removed` is still called, `gone` (destroyed) isn't, `late` is only called next time";
    event.Raise(2);
    EXPECT_THAT(heard, ElementsAre(21, 32));
}

TEST(Event, PropagatesExceptionsOfHandlers) {
    std::vector<int> heard;
    Receiver after(heard);
    Event<int> event;
    event.Add([](int) { throw InvalidOperationError("no"); });
    event.Add(&after, &Receiver::OnNumber);
    EXPECT_THROW(event.Raise(1), InvalidOperationError);
    EXPECT_TRUE(heard.empty());
}

TEST(Delegate, IsEqualForSameMethodOrCopiedClosure) {
    std::vector<int> heard;
    Receiver a(heard, 1), b(heard, 2);
    using Call = Delegate<void(int)>;
    EXPECT_EQ(Call(&a, &Receiver::OnNumber), Call(&a, &Receiver::OnNumber));
    EXPECT_NE(Call(&a, &Receiver::OnNumber), Call(&b, &Receiver::OnNumber));
    const auto closure = [](int) {};
    const Call one(closure), other(closure), copy = one;
    EXPECT_EQ(one, copy);
    EXPECT_NE(one, other);
    EXPECT_THROW(Call()(1), NullReferenceError);
}

TEST(Ref, IsNullOnceObjectIsDestroyed) {
    std::vector<int> heard;
    auto object = std::make_unique<Receiver>(heard);
    const Ref<Receiver> ref = object.get();
    const LifeToken identity = object->Life();
    EXPECT_EQ(ref, object.get());
    object.reset();
    EXPECT_FALSE(ref);
    EXPECT_THROW(ref->OnNumber(1), NullReferenceError);
    object = std::make_unique<Receiver>(heard);  // may well get the same memory and the same slot
    EXPECT_FALSE(ref);
    EXPECT_EQ(identity, ref.Life());
    EXPECT_NE(identity, object->Life());
}
