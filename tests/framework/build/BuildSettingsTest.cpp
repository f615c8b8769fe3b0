/*
 * Checks the helpers that prepare Android builds: manifest placeholders, Gradle templates, script
 * lookup and target settings. Tests that involve files write small inputs to the content folder,
 * run the helper and compare the resulting text, paths or values.
 */
#include "engine/EngineTest.h"
#include "engine/resources/Resources.h"
#include "framework/build/AndroidSettingUtils.h"
#include "framework/build/GradleBuldSettings.h"
#include "framework/build/TargetSettings.h"

using namespace Engine;
using namespace Modules::General;

TEST_F(EngineTest, ManifestElementEscapesNumericValues) {
    AndroidManifestElement element(AndroidManifestParent::Application, "{0}-{1}");
    element.SetValues({});
    EXPECT_EQ(log.back(), "Values is null");
    EXPECT_EQ(element.Content(), "{0}-{1}");
    // A purely numeric value is written as Unicode escapes, one per digit: '1' is U+0031 and '2'
    // is U+0032. Other text such as "abc" is inserted unchanged.
    element.SetValues({"12", "abc"});
    EXPECT_EQ(element.Content(), R"(\u0031\u0032-abc)");
    // Two placeholders with a single value are an error, unlike the empty list above, which is
    // logged and leaves the template as it is.
    EXPECT_THROW(element.SetValues({"1"}), FormatError);
}

TEST_F(EngineTest, GradleElementsAreInsertedOnceAboveTheirTag) {
    WriteContent("Plugins/Android/mainTemplate.gradle", "dependencies {\n**CUSTOMDEPENDENCIES**\n}");
    WriteContent("Plugins/Android/baseProjectTemplate.gradle", "nothing to mark");
    AndroidBuildSettings settings;
    settings.AddGradleElements(AndroidGradleTagType::Dependencies, {" implementation 'a' ", "implementation 'b'"});
    settings.AddGradleElements(AndroidGradleTagType::Repositories, {"google()"});
    // The second pass must find the lines already present and add nothing. Elements are trimmed
    // and go above the tag, which stays in place for later insertions.
    for (int i = 0; i < 2; ++i) AndroidSettingUtils::AddGradleElements(settings.AndroidGradleElements());
    EXPECT_EQ(Files::ReadText(Folder() / "Plugins/Android/mainTemplate.gradle"),
              "dependencies {\nimplementation 'a'\nimplementation 'b'\n**CUSTOMDEPENDENCIES**\n}");
    EXPECT_EQ(Files::ReadText(Folder() / "Plugins/Android/baseProjectTemplate.gradle"), "nothing to mark");
    EXPECT_EQ(GradleBuldSettings::DependenciesGradleElements().size(), 5u);
    const std::vector<std::string> none;
    // A null array and an empty one count as different.
    EXPECT_FALSE(AndroidSettingUtils::IsArraysEquals(nullptr, &none));
}

TEST_F(EngineTest, FilesInSubfoldersComeFirst) {
    for (const char* file : {"scripts/a.gradle", "scripts/b/c.gradle", "scripts/b/c.txt"}) WriteContent(file, "");
    // Order matters in this comparison: the deeper file comes first although "a" sorts before "b".
    // The .txt file is filtered out, and a trailing slash on the folder leaves the paths
    // unchanged.
    const std::vector<Files::Path> expected{Folder() / "scripts/b/c.gradle", Folder() / "scripts/a.gradle"};
    for (const char* folder : {"scripts", "scripts/"})
        EXPECT_EQ(AndroidSettingUtils::GetAllFilesInDirectory(Folder() / folder, "*.gradle"), expected) << folder;
}

TEST_F(EngineTest, TargetSettingsProvideApplicationIdentifier) {
    WriteContent("TargetSettings.json", R"({ "class": "Modules.General.TargetSettings",
        "androidSettings": { "applicationIdentifier": "com.example.game" }, "iosSettings": { "applicationIdentifier": "other" } })");
    EXPECT_EQ(TargetSettings::ApplicationIdentifier(), "com.example.game");
    // A setting absent from the file reads as an empty string.
    EXPECT_EQ(TargetSettings::VersionName(), "");
}
