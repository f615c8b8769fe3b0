/*
 * Checks which sound a player component plays, at what moment, and whether it vibrates, along with
 * the lookup of sound names and clips. Make() builds each player from a few JSON fields, and a
 * recording sound service collects the calls as text for comparison. Vibration also depends on a
 * statistics manager, which the test registers halfway to compare both cases.
 */
#include "engine/EngineTest.h"
#include "engine/resources/Resources.h"
#include "framework/statistics/StatisticsManager.h"
#include "uikit/KitServices.h"
#include "uikit/sounds/UiSoundPlayer.h"
#include "uikit/sounds/UiSoundStorage.h"

using namespace Engine;
using namespace Modules::UiKit;
using namespace Modules::General;

class UiSoundsTest : public EngineTest {
protected:
    // The fields follow a comma in the template, so they must be at least one JSON member without
    // a comma at either end. The counter gives each template its own name.
    UiSoundPlayer* Make(const std::string& fields) {
        const std::string name = "Player" + std::to_string(++count);
        WriteContent(name + ".json",
                     R"({ "components": [{ "class": "Modules.UiKit.UiSoundPlayer", "soundType": "Coins", )" + fields + "}] }");
        return Instantiate(Resources::Load<UiSoundPlayer>(name));
    }
    int count = 0;
};

TEST_F(UiSoundsTest, PlaysOnItsTrigger) {
    KitTest::Sounds sounds;
    // Each row gives the calls expected at start, on a click and on destruction. The sound name
    // wins over the clip, a clip alone plays under its file name, and a custom key replaces both.
    // A player of type Button plays Click whatever its sound is.
    for (const auto& [fields, atStart, atClick, atEnd] : {
             std::tuple(R"("clip": "Sounds/star_01", "sound": "Money")", "", "+Money Money ", ""),
             {R"("clip": "Sounds/star_01")", "", "+star_01 star_01 ", ""},
             {R"("trigger": "OnStart", "sound": "Money")", "Money ", "", ""},
             {R"("clip": "Sounds/star_01", "trigger": "OnEnable", "sound": "Coins01", "customSoundKey": "own")", "own ", "", ""},
             {R"("trigger": "OnDestroy", "sound": "Coins02")", "", "", "Coins02 "},
             {R"("uiType": "Button", "sound": "Money")", "", "+Click Click ", ""},
             {R"("trigger": "None", "sound": "Money")", "", "", ""},
         }) {
        // Takes the recorded calls and clears them, so that each check covers one step only.
        const auto next = [&] { return std::exchange(sounds.calls, ""); };
        UiSoundPlayer* player = Make(fields);
        RunFrames(1);
        EXPECT_EQ(next(), atStart) << fields;
        // Every player is clicked, including those with another trigger, which must stay silent.
        player->OnPointerClick({});
        EXPECT_EQ(next(), atClick) << fields;
        // The object goes away with the next frame, so the OnDestroy sound is checked only after
        // it.
        Destroy(&player->Owner());
        RunFrames(1);
        EXPECT_EQ(next(), atEnd) << fields;
    }
}

TEST_F(UiSoundsTest, VibratesOnlyIfEnabled) {
    UiSoundPlayer* own = Make(R"("sound": "Money", "vibrationType": "Success")");
    UiSoundPlayer* button = Make(R"("uiType": "Button", "vibrationType": "Success")");
    own->Play();  // no vibration without a statistics manager
    EXPECT_EQ(Haptics::Played().size(), 0u);
    const auto statistics = std::make_shared<StatisticsManager>();
    Services::CreateServiceSingleton<IStatisticsManager, StatisticsManager>(statistics);
    own->Play();
    button->Play();
    // Two plays leave a single vibration, so a vibrationType alone doesn't make every player
    // vibrate.
    EXPECT_EQ(Haptics::Played(), std::vector{HapticType::Success});
    statistics->SetIsVibrationEnabled(false);
    own->Play();
    // The count stays at 1 because the setting is read again on each play.
    EXPECT_EQ(Haptics::Played().size(), 1u);
}

TEST_F(UiSoundsTest, FindsNamesAndClips) {
    EXPECT_EQ(UiSoundTypes::SoundTypes().size(), 12u);
    EXPECT_EQ(Make(R"("sound": "Money")")->GetSoundsList(), (std::vector<std::string>{"Money", "Coins01", "Coins02"}));
    EXPECT_TRUE(UiSoundTypes::Names("Nothing").empty());
    WriteContent("Storage.json", R"({ "class": "Modules.UiKit.UiSoundStorage", "audioClips": ["Sounds/star_01", "Sounds/star_02"] })");
    const auto* storage = Resources::Load<UiSoundStorage>("Storage");
    // Clips are found by file name without the folder; an unknown name gives null.
    EXPECT_EQ(storage->GetSound("star_02"), Resources::Load<AudioClip>("Sounds/star_02"));
    EXPECT_EQ(storage->GetSound("star_03"), nullptr);
}
