#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>
#include <filesystem>

/// Each run has its own temporary folder, so that files left behind by a killed one do no harm. All tests use one time
/// zone.
int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    std::string folder = std::filesystem::temp_directory_path() / "mirovane_tests_XXXXXX";
    if (!mkdtemp(folder.data())) return 1;
    setenv("TMPDIR", folder.c_str(), 1);
    setenv("TZ", "UTC", 1);
    tzset();
    const int result = RUN_ALL_TESTS();
    std::filesystem::remove_all(folder);
    return result;
}
