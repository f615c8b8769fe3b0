/*
 * Opens addresses and changes reachability, then checks what the program is told about it. The
 * fixture collects focus changes in a list that fills while frames run, so the tests call
 * RunFrames before they expect entries. With the simulated clock an address is only recorded;
 * after Time::Reset it goes to xdg-open, which one test replaces with a script.
 */
#include "engine/net/Internet.h"

#include <chrono>
#include <cstdlib>
#include <fstream>
#include <sstream>
#include <thread>

#include "engine/EngineTest.h"
#include "engine/base/Program.h"

using namespace Engine;
using testing::ElementsAre;

class InternetTest : public EngineTest {
protected:
    InternetTest() {
        Program::FocusChanged().Add([this](bool gained) { focus.push_back(gained); });
    }
    std::vector<bool> focus;
};

TEST_F(InternetTest, RecordsAddressesAndSimulatesFocusChange) {
    EXPECT_TRUE(Internet::OpenAddress("https://example.com/terms?a=1"));
    EXPECT_THAT(focus, ElementsAre());
    RunFrames(3);
    EXPECT_THAT(focus, ElementsAre(false, true));
    // Refused addresses cause neither a focus change nor a record, as the counts after the next
    // frames show.
    for (const char* other : {"file:///etc/passwd", "--version", "", "http:/x", "javascript:alert(1)", "https://a b", "https://a\nb"})
        EXPECT_FALSE(Internet::OpenAddress(other)) << other;
    RunFrames(3);
    EXPECT_EQ(focus.size(), 2u);
    EXPECT_THAT(Internet::OpenedAddresses(), ElementsAre("https://example.com/terms?a=1"));
    for (const std::string& line : log) EXPECT_EQ(line.find("passwd"), std::string::npos);
}

TEST_F(InternetTest, PassesAddressToBrowserWithoutShell) {
    const std::filesystem::path folder = Folder(), output = folder / "output";
    {
        // The script writes its argument count and first argument to a temporary file and then
        // renames it, so output is never seen half written.
        std::ofstream script(folder / "xdg-open");
        script << "#!/bin/sh\nprintf '%s %s' \"$#\" \"$1\" > '" << output.string() << ".new'\nmv '" << output.string() << ".new' '"
               << output.string() << "'\necho \"$1\"\nexit 3\n";
    }
    std::filesystem::permissions(folder / "xdg-open", std::filesystem::perms::owner_all);
    // Copied before setenv, which may invalidate the pointer from getenv.
    const std::string path = std::getenv("PATH");
    ::setenv("PATH", (folder.string() + ":" + path).c_str(), 1);
    Time::Reset();  // with the real clock, addresses are really opened
    const std::string address = "https://example.com/?a=$(touch${IFS}x)&b='c';d|e`f`";
    EXPECT_TRUE(Internet::OpenAddress(address));
    // Gives up after 1000 sleeps of 5 ms, so at least 5 s.
    for (int i = 0; i < 1000 && focus.size() < 2; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        RunFrames(1);
    }
    ::setenv("PATH", path.c_str(), 1);
    std::stringstream text;
    text << std::ifstream(output).rdbuf();
    // One argument with its characters unchanged shows that the quotes, semicolon and $(...) were
    // not interpreted.
    EXPECT_EQ(text.str(), "1 " + address);
    EXPECT_THAT(focus, ElementsAre(false, true));  // even though the browser failed
    EXPECT_THAT(Internet::OpenedAddresses(), ElementsAre());
}

TEST_F(InternetTest, ReportsOnlyReachabilityChanges) {
    std::vector<Reachability> changes;
    Internet::ReachabilityChanged().Add([&](Reachability value) { changes.push_back(value); });
    RunFrames(2);
    EXPECT_TRUE(Internet::IsReachable());
    Internet::SetReachability(Reachability::None);
    EXPECT_FALSE(Internet::IsReachable());
    RunFrames(3);
    Internet::SetReachability({});
    RunFrames(3);
    // Eight frames ran, but only the two changes were reported, not the initial state.
    EXPECT_THAT(changes, ElementsAre(Reachability::None, Reachability::WiFi));
}
