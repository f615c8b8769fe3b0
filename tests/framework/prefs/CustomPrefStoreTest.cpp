/*
 * Writes preferences of each supported kind, checks the exact text of the file, and reads the
 * values back after the static state is reset. Further tests cover defaults, malformed values and
 * the limits of dates. The file format is compared literally, so changing an encoding fails the
 * first test.
 */
#include "framework/prefs/CustomPrefStore.h"

#include "engine/EngineTest.h"
#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/store/Files.h"
#include "framework/prefs/StorageUtility.h"

using namespace Engine;
using Modules::General::CustomPrefStore;

TEST_F(EngineTest, CustomPrefStoreEncodesAllTypes) {
    const DateTime utc = DateTime::Of(2026, 1, 5, 12, 30, 1, DateTimeKind::Utc);
    CustomPrefStore::SetBool("bool", true);
    CustomPrefStore::SetDouble("double", 0.1);
    CustomPrefStore::SetDateTime("utc", utc);
    CustomPrefStore::SetDateTime("never", {});
    CustomPrefStore::SetEnumValue("kind", DateTimeKind::Local);
    CustomPrefStore::SetObjectValue("list", std::vector<int>{1, 2});
    CustomPrefStore::SetObjectValue("none", std::optional<int>());
    CustomPrefStore::SetString("text", "a", true);
    // A line holds a type letter, the key, a tab and the value, sorted by key rather than by time
    // of writing. Booleans are stored as integers, and doubles with 17 digits so that they read
    // back exactly. The UTC date is 2^62, marking the kind, plus 639032130010000000 ticks of 100
    // ns.
    EXPECT_EQ(Files::ReadText(Program::DataFolder() / "preferences.txt"),
              "i bool\t1\n"
              "s double\t0.10000000000000001\n"
              "s kind\tLocal\n"
              "s list\t[1,2]\n"
              "s never\t0\n"
              "s none\t\n"
              "s text\ta\n"
              "s utc\t5250718148437387904\n");

    // Without the reset, the reads below could be answered from memory instead of the file.
    Statics::ResetAll();
    EXPECT_TRUE(CustomPrefStore::GetBool("bool"));
    EXPECT_EQ(CustomPrefStore::GetDouble("double"), 0.1);
    EXPECT_EQ(CustomPrefStore::GetDateTime("utc"), utc);
    EXPECT_EQ(CustomPrefStore::GetDateTime("utc").kind, DateTimeKind::Utc);
    EXPECT_EQ(CustomPrefStore::GetEnumValue<DateTimeKind>("kind"), DateTimeKind::Local);
    EXPECT_EQ(CustomPrefStore::GetObjectValue<std::vector<int>>("list"), (std::vector<int>{1, 2}));
    // An empty optional was stored as empty text, which reads as the default.
    EXPECT_EQ(CustomPrefStore::GetObjectValue("none", 7), 7);
    EXPECT_FALSE(CustomPrefStore::GetObjectValue<int>("missing"));
}

TEST_F(EngineTest, CustomPrefStoreFallsBackToDefaults) {
    EXPECT_TRUE(CustomPrefStore::GetBool("flag", true));
    CustomPrefStore::SetInt("flag", 0);
    // A stored 0 wins over the default of true.
    EXPECT_FALSE(CustomPrefStore::GetBool("flag", true));
    CustomPrefStore::SetInt("flag", 2);
    EXPECT_FALSE(CustomPrefStore::GetBool("flag"));
    CustomPrefStore::SetString("broken", "x");
    // An unreadable number falls back to the default, while an unreadable date throws.
    EXPECT_EQ(CustomPrefStore::GetDouble("broken", 3), 3);
    EXPECT_THROW(CustomPrefStore::GetDateTime("broken"), FormatError);
    // The number is below 2^62, so no kind is marked and all of it counts as ticks, beyond the end
    // of year 9999.
    CustomPrefStore::SetString("broken", "4000000000000000000");
    EXPECT_THROW(CustomPrefStore::GetDateTime("broken"), FormatError) << "year out of range";

    auto& storage = Modules::General::Utilities::StorageUtility::StorageUtility::Instance();
    storage.Save("id", "a1");
    EXPECT_EQ(storage.Load("id"), "a1");
    storage.Remove("id");
    EXPECT_EQ(storage.Load("id"), "");
}

TEST_F(EngineTest, CustomPrefStoreKeepsEarliestLocalTime) {
    ::setenv("TZ", "Europe/Berlin", 1);
    ::tzset();
    const DateTime first{0, DateTimeKind::Local};
    CustomPrefStore::SetDateTime("first", first);
    // Berlin is ahead of UTC, so the UTC equivalent of tick 0 would lie before the first
    // representable time. The default differs from the stored value, so a silent fallback would
    // show.
    EXPECT_EQ(CustomPrefStore::GetDateTime("first", DateTime::Of(2020, 1, 1)), first);
    ::setenv("TZ", "UTC", 1);
    ::tzset();
}
