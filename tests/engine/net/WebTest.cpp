/*
 * Fetches files through addresses while the calling thread only sleeps, so the work has to finish
 * without any frames being run.
 */
#include "engine/net/Web.h"

#include <thread>

#include "engine/EngineTest.h"

using namespace Engine;

TEST_F(EngineTest, FileAddressesAreFetchedWhileTheMainThreadWaits) {
    WriteContent("a b 100%.txt", "text");
    const auto fetch = [](const std::string& address) {
        const Task<std::string> task = Web::Fetch(address);
        while (!task.IsCompleted()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return task.Result();
    };
    const std::string folder = Folder().string();
    EXPECT_EQ(fetch("file://" + folder + "/a b 100%.txt"), "text");
    // Plain file addresses are taken literally, but in jar ones %20 becomes a space and %25 a
    // percent sign.
    EXPECT_EQ(fetch("jar:file://" + folder + "/a%20b%20100%25.txt"), "text");
    EXPECT_THROW(fetch("file://" + folder + "/none%2"), IoError);
    EXPECT_THROW(fetch("http://127.0.0.1/"), NotSupportedError);
}
