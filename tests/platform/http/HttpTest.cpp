/*
 * Runs the HTTP client, the download queue and their helpers against a local test server. A test
 * scripts the replies, sends operations through the fixture's client, and then compares the
 * response with what the server recorded. Failures without a usable response show up as response
 * code 0 plus a log entry rather than as an exception, which is why the tests announce expected
 * logs before sending. Replies scripted for a path are used in order, and the last one repeats.
 */
#include <thread>

#include "engine/base/Program.h"
#include "engine/net/Internet.h"
#include "engine/store/Files.h"
#include "platform/TestServer.h"
#include "platform/WaitingTest.h"
#include "platform/http/DownloadingQueue.h"
#include "platform/http/Servers.h"

using namespace Engine;
using namespace Http;
using testing::ElementsAre;

// Holds a server and a client for it. The server must be declared first, since the client's
// initializer asks for its address.
class HttpTest : public WaitingTest {
protected:
    // Deduction needs a pointer to exactly IHttpOperation<T>. Naming T in the call lets a pointer
    // to a derived request convert instead, so many callers do so.
    template <class T>
    T Send(const std::shared_ptr<IHttpOperation<T>>& operation) {
        return Finish(operation->SendAsync()).Result();
    }
    std::string PathOf(const char* name) { return (Program::DataFolder() / name).string(); }

    TestServer server;
    // The extra slashes must disappear from the endpoint, as the first test checks.
    MotorHttpClient client{server.Url() + "///"};
};

TEST_F(HttpTest, SendsRequestAsBuilt) {
    server.SetHandler([](const TestServer::Request&) {
        return TestServer::Reply{.body = "yes", .headers = {{"etag", "W/\"abc\""}, {"x-answer", "42"}}};
    });
    EXPECT_EQ(client.Endpoint(), server.Url());
    client.Headers()["X-Client"] = "1";
    const auto get = client.Get("/a");
    // Set after the request was built, so it must be missing from "/a" but present in the later
    // request for "/c d".
    client.Headers()["X-Late"] = "1";
    // Setting "a" again replaces its value and keeps its place, a null value leaves out "c", and
    // the rest is percent-encoded, which gives a=2&b=x%20y%26%C3%A4.
    get->SetParameter("a", 1).SetParameter("b", "x y&ä").SetParameter("c", std::nullopt).SetParameter("a", 2).IfNonMatch(std::nullopt);
    const HttpGetResponse response = Send<HttpGetResponse>(get);
    EXPECT_EQ(response.ResponseCode, 200);
    EXPECT_EQ(response.Body, "yes");
    EXPECT_EQ(response.ETag(), "abc");
    EXPECT_EQ(response.GetHeader("X-Answer"), "42");

    client.SetBasicAuthorizationToken("dG9rZW4=");
    Send<HttpPostResponse>(client.Post(server.Url() + "/b", R"({"a":"ä"})"));
    Send<HttpGetResponse>(client.Get("/c d"));

    // This client's endpoint is another host than the one the request goes to. Its token must stay
    // out of such a request until UseAuthorizationHeader asks for it, so the same request is sent
    // twice to see both results.
    MotorHttpClient foreign("https://example.org");
    foreign.SetBasicAuthorizationToken("a2V5");
    const auto request = foreign.Get(server.Url() + "/d");
    Send<HttpGetResponse>(request);
    request->UseAuthorizationHeader();
    Send<HttpGetResponse>(request);
    // Without an endpoint there is no host to compare with, and the token is sent.
    MotorHttpClient withoutEndpoint("");
    withoutEndpoint.SetBasicAuthorizationToken("bm9uZQ==");
    Send<HttpGetResponse>(withoutEndpoint.Get(server.Url() + "/f"));

    const std::vector<TestServer::Request> sent = server.Requests();
    // Stops the test if requests are missing, because the checks below index this list in the
    // order of sending.
    ASSERT_EQ(sent.size(), 6u);
    EXPECT_EQ(sent[0].path + "?" + sent[0].query, "/a?a=2&b=x%20y%26%C3%A4");
    // A null tag still sends the header, with an empty quoted value, unlike a request that never
    // called IfNonMatch.
    EXPECT_EQ(sent[0].Header("If-None-Match"), "\"\"");
    // Joining both values checks two things at once: "1" means that the early header arrived and
    // the late one didn't.
    EXPECT_EQ(sent[0].Header("X-Client") + sent[0].Header("X-Late"), "1");
    EXPECT_EQ(sent[1].method + sent[1].path + sent[1].body, R"(POST/b{"a":"ä"})");
    EXPECT_EQ(sent[1].Header("Content-Type"), "application/json");
    EXPECT_EQ(sent[1].Header("Authorization"), "Basic dG9rZW4=");
    EXPECT_EQ(sent[2].path, "/c d");
    EXPECT_EQ(sent[2].Header("If-None-Match"), "");
    EXPECT_EQ(sent[2].Header("X-Late"), "1");
    EXPECT_EQ(sent[3].Header("Authorization"), "");
    EXPECT_EQ(sent[4].Header("Authorization"), "Basic a2V5");
    EXPECT_EQ(sent[5].Header("Authorization"), "Basic bm9uZQ==");

    const auto text = client.Post("/e", "a");
    text->SetHeader("content-type", "text/plain");
    Send<HttpPostResponse>(text);
    // The request carries the lower-case spelling, so finding this one would mean that the default
    // type was added beside it.
    EXPECT_FALSE(server.Requests("/e")[0].headers.Contains("Content-Type")) << "a second type";
}

TEST_F(HttpTest, DecompressesResponses) {
    // The length is passed explicitly because the data contains zero bytes, at which a plain C
    // string would end.
    const std::string compressed("\x1F\x8B\x08\0\0\0\0\0\x02\x03\xAB\x4C\x2D\x06\0\xA9\x35\xE7\x75\x03\0\0\0", 23);  // "yes"
    server.SetReplies("/a", {{.body = compressed, .headers = {{"Content-Encoding", "gzip"}}}});
    EXPECT_EQ(Send<HttpGetResponse>(client.Get("/a")).Body, "yes");
}

TEST_F(HttpTest, RejectsOnlyExtremelyLongTexts) {
    // The second text is one byte longer than 64 MiB, that is 67,108,865 bytes, and must be
    // refused. The 2 MiB text before it must still pass.
    server.SetReplies("/list", {{.body = std::string(2 << 20, 'x')}, {.body = std::string((64 << 20) + 1, 'x')}});
    EXPECT_EQ(Send<HttpGetResponse>(client.Get("/list")).Body.size(), 2u << 20);
    ExpectLog("Network exception");
    const HttpGetResponse response = Send<HttpGetResponse>(client.Get("/list"));
    EXPECT_EQ(response.ResponseCode, 0);
    EXPECT_EQ(response.Body, "");
    EXPECT_THAT(log, testing::Contains("The response is too long"));
}

TEST_F(HttpTest, RetriesOnlyErrorResponses) {
    // The codes are the server's replies in order, result is the final code, sent the number of
    // requests and waited the least time in seconds they may take together.
    struct Case {
        std::vector<int> codes;
        std::shared_ptr<IHttpOperation<HttpGetResponse>> operation;
        int result;
        size_t sent;
        double waited;
    };
    const auto get = [&](const char* path) { return client.Get(path); };
    // A case's path must be its index, since the loop scripts the replies by index. Uniform
    // repeats send one more request after a second; incremental ones wait 1 and then 2 seconds,
    // hence 3. With a maximum of 1500 ms the waits are 1 and 1.5 seconds, hence 2.5. The endless
    // repeater waits four times 100 ms before its fifth request succeeds.
    const std::vector<Case> cases{
        {{503, 200}, get("/0")->AddUniformRepeater(), 200, 2, 1},
        {{503, 503, 200}, get("/1")->AddUniformRepeater(), 503, 2, 1},
        {{399}, get("/2")->AddUniformRepeater(), 399, 1, 0},
        {{500}, get("/3")->AddIncrementalRepeater(), 500, 3, 3},
        {{500}, get("/4")->AddIncrementalRepeater()->SetMaxDelay(1500), 500, 3, 2.5},
        {{500, 500, 500, 500, 200}, get("/5")->AddUniformRepeater()->SetDelay(100)->MakeInfinity(), 200, 5, 0.4},
    };
    for (size_t i = 0; i < cases.size(); ++i) {
        const Case& each = cases[i];
        std::vector<TestServer::Reply> replies;
        for (const int code : each.codes) replies.push_back({.code = code});
        const std::string path = "/" + std::to_string(i);
        server.SetReplies(path, replies);
        const double start = Time::RealSinceStart();
        EXPECT_EQ(Send(each.operation).ResponseCode, each.result) << path;
        EXPECT_EQ(server.Requests(path).size(), each.sent) << path;
        // A lower bound only, as a busy machine may take longer.
        EXPECT_GE(Time::RealSinceStart() - start, each.waited) << path;
    }

    // Failed connections aren't retried.
    ExpectLog("Network exception");
    EXPECT_EQ(Send<HttpGetResponse>(MotorHttpClient("http://127.0.0.1:1").Get("/")->AddUniformRepeater()).ResponseCode, 0);
}

TEST_F(HttpTest, ReplacesFilesOnlyByCompleteNewOnes) {
    const std::optional<std::string> none;
    // The cases build on each other: each starts with the file that the previous one left, and the
    // last element is the contents expected afterwards. "old" therefore has to survive the 304,
    // the 503 and the cut reply. A 400 does replace the file with its body, unlike 404 and 503.
    const std::vector<std::tuple<TestServer::Reply, int, std::optional<std::string>>> cases{
        {{.code = 404, .body = "page"}, 404, none},
        {{.body = "half", .isCut = true}, 0, none},
        {{.body = "old"}, 200, "old"},
        {{.code = 304}, 304, "old"},
        {{.code = 503, .body = "page"}, 503, "old"},
        {{.body = "half", .isCut = true}, 0, "old"},
        {{.code = 400, .body = "reason"}, 400, "reason"},
        {{.body = "new"}, 200, "new"},
    };
    const std::string file = PathOf("folder/file");
    for (const auto& [reply, code, contents] : cases) {
        server.SetReplies("/file", {reply});
        if (reply.isCut) ExpectLog("Network exception");
        const auto response = Send<HttpDownloadFileResponse>(client.DownloadFile("/file", file));
        EXPECT_EQ(response.ResponseCode, code);
        EXPECT_EQ(Files::ReadText(file), contents) << code;
    }

    Files::WriteText(file + ".1.part", "left by a killed program");
    server.SetReplies("/file", {{.body = "all", .delay = 0.01}});
    // Both downloads have the same target, and the delayed reply makes them overlap, so neither
    // may spoil the other's partial file.
    const auto first = client.DownloadFile("/file", file)->SendAsync(), second = client.DownloadFile("/file", file)->SendAsync();
    EXPECT_EQ(Finish(first).Result().ResponseCode, 200);
    EXPECT_EQ(Finish(second).Result().ResponseCode, 200);
    EXPECT_EQ(Files::ReadText(file), "all");
    std::filesystem::remove(file);

    // The server never answers, so the task can end only through the cancellation.
    server.SetReplies("/file", {{.isSilent = true}});
    CancellationSource source;
    const auto task = client.DownloadFile("/file", file)->SendAsync(source.Token());
    RunFrames(3);
    EXPECT_FALSE(task.IsCompleted());
    source.Cancel();
    EXPECT_EQ(Finish(task).Status(), TaskStatus::Cancelled);
    // Covers the cancelled download's partial file as well as the one left by the killed program.
    EXPECT_EQ(Files::FindFiles(Program::DataFolder() / "folder").size(), 0u);
}

TEST_F(HttpTest, QueueDownloadsFilesOneAfterAnother) {
    std::atomic<int> running{0}, maxRunning{0};
    server.SetHandler([&](const TestServer::Request& request) {
        maxRunning = std::max(maxRunning.load(), ++running);
        // Keeps each request open long enough for a second, parallel one to raise maxRunning above
        // 1.
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        --running;
        if (request.Header("If-None-Match") == "old") return TestServer::Reply{.code = 304, .headers = {{"ETag", "\"old\""}}};
        return TestServer::Reply{.body = request.path, .headers = {{"ETag", "\"new\""}}};
    });
    DownloadingQueue queue(std::make_shared<MotorHttpClient>(server.Url()));
    std::vector<std::shared_ptr<DownloadFileRequest>> requests;
    std::vector<std::string> ended;
    for (const char* name : {"/a", "/b", "/c"}) {
        const auto eTag = name == std::string("/b") ? std::optional<std::string>("old") : std::nullopt;
        requests.push_back(std::make_shared<DownloadFileRequest>(server.Url() + name, PathOf(name + 1), eTag));
        // The name is captured by value because the loop variable changes before the task ends.
        requests.back()->Task().Then([&, name] { ended.push_back(name); });
        queue.Enqueue(requests.back());
    }
    EXPECT_TRUE(queue.InProgress());
    // Waiting for the last request is enough, since the queue finishes them in order.
    EXPECT_EQ(Finish(requests[2]->Task()).Result().ETag, "new");
    EXPECT_THAT(ended, ElementsAre("/a", "/b", "/c"));
    EXPECT_EQ(maxRunning, 1);
    EXPECT_EQ(server.Requests("/a")[0].headers.Contains("If-None-Match"), false);
    EXPECT_EQ(Files::ReadText(requests[0]->Task().Result().Path), "/a");
    EXPECT_EQ(requests[1]->Task().Result().ResponseCode, 304);
    // Nothing was downloaded, so there is no path, while the tag is still reported.
    EXPECT_EQ(requests[1]->Task().Result().Path, "");
    EXPECT_EQ(requests[1]->Task().Result().ETag, "old");
    EXPECT_FALSE(queue.InProgress());

    // Requests end with the queue, so that nothing waits for them forever.
    {
        DownloadingQueue shortLived(std::make_shared<MotorHttpClient>(server.Url()));
        for (auto& request : requests) {
            request = std::make_shared<DownloadFileRequest>("/f", PathOf("f"));
            // The first request is already under way when the queue is destroyed and may finish.
            // Those still waiting behind it are cancelled.
            shortLived.Enqueue(request);
        }
    }
    EXPECT_EQ(Finish(requests[0]->Task()).Status(), TaskStatus::Succeeded);
    EXPECT_EQ(Finish(requests[1]->Task()).Status(), TaskStatus::Cancelled);

    // If the queue is cancelled during the first download, the others never start.
    server.SetHandler([](const TestServer::Request&) { return TestServer::Reply{.isSilent = true}; });
    CancellationSource source;
    queue.SetExecutionCancellationToken(source.Token());
    requests.clear();
    for (const char* name : {"/d", "/e"}) {
        requests.push_back(std::make_shared<DownloadFileRequest>(server.Url() + name, PathOf(name + 1)));
        queue.Enqueue(requests.back());
    }
    // Lets the first download start, so that the cancellation hits one running and one waiting
    // request.
    RunFrames(2);
    source.Cancel();
    for (const auto& request : requests) EXPECT_EQ(Finish(request->Task()).Status(), TaskStatus::Cancelled);
    EXPECT_TRUE(server.Requests("/e").empty());
}

TEST_F(HttpTest, RequiresHttpsExceptForLocalhost) {
    for (const char* address :
         {"https://example.org/", "HTTPS://example.org", "http://127.0.0.1:8080", "http://localhost", "http://[::1]:80"}) {
        Servers::SetBase(address);
        EXPECT_NE(Servers::Address("/api"), "") << address;
    }
    // The host has to match as a whole: some of these merely begin with a local name, and in one
    // the local address is just the user part before "@". The first one follows an accepted base,
    // so the empty result also shows that a refused base doesn't leave the old one in place.
    for (const char* address : {"http://example.org", "http://127.0.0.1.example.org", "http://localhost.example.org",
                                "http://127.0.0.1@example.org", "ftp://localhost", "localhost", "https://"}) {
        Servers::SetBase(address);
        EXPECT_EQ(Servers::Address("/api"), "") << address;
    }
}

TEST_F(HttpTest, TaskExtensionsWaitAndPost) {
    CancellationSource source;
    source.Cancel();
    // The token is already cancelled, so the delay ends at once and still counts as a success.
    EXPECT_EQ(TaskExtensions::DelayWithoutException(1000, source.Token()).Status(), TaskStatus::Succeeded);

    EXPECT_TRUE(TaskExtensions::WaitForInternetReachableAsync().IsCompleted());
    Internet::SetReachability(Reachability::None);
    const Task<> online = TaskExtensions::WaitForInternetReachableAsync();
    Run(5);
    EXPECT_FALSE(online.IsCompleted());
    Internet::SetReachability({});
    // The wait may notice the change a little late, but within 1.1 seconds.
    Run(1.1);
    EXPECT_TRUE(online.IsCompleted());

    std::string posted;
    TaskExtensions::PostToOnMotorThread([&](const std::string& text, int number) { posted = text + std::to_string(number); },
                                        std::string("a"), 1);
    // An empty function must be accepted and must not disturb the one posted before it.
    TaskExtensions::PostToOnMotorThread({});
    EXPECT_EQ(posted, "");
    RunFrames(1);
    EXPECT_EQ(posted, "a1");
    ExpectLog("Current SynchronizationContext is null.");
    // A new thread has no synchronization context to post to, which is logged and thrown.
    std::thread([] { EXPECT_THROW(TaskExtensions::PostToOnMotorThread([] {}), NullReferenceError); }).join();
}
