/*
 * Floods a local server with requests whose senders are cancelled or destroyed at random moments.
 * Each requester is a coroutine that downloads a file and then fetches a text, checking after each
 * wait that its object still exists. The test's loop keeps a limited number of them running,
 * advances frames and removes finished or unlucky ones, until enough requests have arrived and no
 * requester is left. Afterwards no partial files may remain, and the finished files must have the
 * right contents.
 */
#include <set>

#include "engine/base/Program.h"
#include "engine/base/Random.h"
#include "engine/store/Files.h"
#include "platform/TestServer.h"
#include "platform/WaitingTest.h"
#include "platform/http/HttpClient.h"

using namespace Engine;
using namespace Http;

/// Requests a file, then a text. May be destroyed before it has received them.
class Requester final : public Object {
public:
    // The set belongs to the fixture and so outlives the requesters, which are local to the test.
    explicit Requester(std::set<const Requester*>& alive) : alive(alive) { alive.insert(this); }
    ~Requester() override { alive.erase(this); }

    Task<> Start(MotorHttpClient& client, int number) {
        const std::string path = "/" + std::to_string(number);
        const auto file = client.DownloadFile(path, Program::DataFolder() / "stress" / std::to_string(number));
        try {
            co_await file->SendAsync(source.Token());
            CheckAlive();
            co_await client.Get(path)->SendAsync(source.Token());
            CheckAlive();
        } catch (const CancelledError&) {
            CheckAlive();
        }
        // Reached after a cancellation as well, so the test counts cancelled requesters as
        // completed.
        isDone = true;
    }
    void Cancel() { source.Cancel(); }
    bool isDone = false;

private:
    void CheckAlive() const { EXPECT_TRUE(alive.contains(this)) << "resumed after it was destroyed"; }

    std::set<const Requester*>& alive;
    CancellationSource source;
};

class HttpStressTest : public WaitingTest {
protected:
    // The body follows from the path alone: "/12" gives "/12" and 3000 times "2". The final check
    // can therefore rebuild the expected contents from a file's name.
    static std::string BodyOf(const std::string& path) { return path + std::string(3000, path.back()); }

    /// Ignores network exceptions, since thousands are expected here.
    HttpStressTest() {
        before = Log::SetCapture([this](const LogEntry& entry) {
            if (entry.text != "Network exception") before(entry);
        });
    }
    // The capture refers to this fixture, so the previous one must be back before the fixture is
    // gone.
    ~HttpStressTest() override { Log::SetCapture(before); }
    Log::Capture before;
    std::set<const Requester*> alive;
};

TEST_F(HttpStressTest, ThousandsOfRequestsLeaveNothingBehind) {
    constexpr int Count = 10'000, MaxParallel = 60;
    std::atomic<int> received{0};
    TestServer server;
    server.SetHandler([&received](const TestServer::Request& request) {
        ++received;
        TestServer::Reply reply{.body = BodyOf(request.path)};
        // The path decides the outcome, so a requester's file and text meet the same fate. Four of
        // the ten remainders alter the reply; the other six leave it whole.
        const size_t chance = std::hash<std::string>()(request.path) % 10;
        if (chance == 0) reply.code = 500;
        if (chance == 1) reply.code = 404;
        if (chance == 2) reply.isCut = true;
        if (chance == 3) reply.delay = 0.01;
        return reply;
    });
    MotorHttpClient client(server.Url());
    RandomSource random(7);
    std::vector<std::unique_ptr<Requester>> requesters;
    int started = 0, completed = 0;
    while (received < Count || !requesters.empty()) {
        while (received < Count && requesters.size() < MaxParallel) {
            requesters.push_back(std::make_unique<Requester>(alive));
            requesters.back()->Start(client, ++started);
        }
        RunFrames(1, 0.01);
        // The predicate has side effects, which is fine because std::erase_if applies it exactly
        // once per element: a finished requester is counted once and then removed. A draw of 1
        // destroys a requester even in the middle of a request.
        std::erase_if(requesters, [&](const auto& requester) {
            const int chance = random.Range(0, 100);
            if (chance == 0) requester->Cancel();
            completed += requester->isDone;
            return requester->isDone || chance == 1;
        });
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
    EXPECT_GT(completed, Count / 10);
    // Downloads whose requester was destroyed must remove their partial files too.
    EXPECT_TRUE(RunUntil([] { return Files::FindFiles(Program::DataFolder() / "stress", "*.part").empty(); }));
    RunFrames(5);  // let abandoned requests finish
    for (const auto& file : Files::FindFiles(Program::DataFolder() / "stress"))
        EXPECT_EQ(Files::ReadText(file), BodyOf("/" + file.filename().string()));
}
