#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>
#include <filesystem>

/// Each run gets its own temporary folder, so files left by a killed run do no harm. All tests use one time zone.
int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    std::string folder = std::filesystem::temp_directory_path() / "mirovane_tests_XXXXXX";
    if (!mkdtemp(folder.data())) return 1;
    setenv("TMPDIR", folder.c_str(), 1);
    setenv("TZ", "UTC", 1);
    tzset();
    setenv("http_proxy", "http://127.0.0.1:9", 1);  // there is none; servers on this computer must be reached without
    const int result = RUN_ALL_TESTS();
    std::filesystem::remove_all(folder);
    return result;
}
