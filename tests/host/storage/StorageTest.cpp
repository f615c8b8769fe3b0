/*
 * Saves and loads models through files, preferences and a running app host, and checks what
 * survives damaged files, changed types, interrupted saves and a host that pauses, quits or fails
 * to launch. A source's Load() reads or creates the model, the test changes it, and Save() passes
 * it through a serializer to the storage. Results are mostly read back through a new source or
 * Peek(), so that they come from the stored data and not from the open model. Tests with a host
 * reach their model through PlayerData::Instance() instead. Expected log texts are announced
 * before the step that logs them.
 */
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/EngineTest.h"
#include "engine/base/Color.h"
#include "engine/base/Program.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/store/Files.h"
#include "engine/store/Preferences.h"
#include "framework/extensions/Vector2i.h"
#include "host/apphost/AppHostBuilderExtension.h"
#include "host/apphost/CommonAppHost.h"
#include "host/io/MemoryStream.h"
#include "host/serialization/BsonSerializer.h"
#include "host/storage/CommonFileSystemStorage.h"
#include "host/storage/DataModelSingleton.h"
#include "host/storage/StorageServiceBase.h"
#include "host/storage/StorageServicePlugin.h"

using namespace Engine;
using namespace Modules::Vessik;
using namespace Modules::Vessik::Storage;
namespace fs = std::filesystem;

namespace {

struct Place {
    Color Tint = Color(1, 0.5f, 0, 1);
    std::vector<int> Visits;
    REFLECT_RECORD(Place, Tint, Visits)
};

struct PlayerData : DataModelSingleton<PlayerData> {
    int Coins = 5;
    std::string Name;
    std::vector<Place> Places;
    // Left out of REFLECT below, so it counts the loads of this one object and never comes from a
    // file.
    int loads = 0;  // not stored
    void OnAfterLoad() override {
        ++loads;
        CheckInstance();
    }
    void OnBeforeSave() override { CheckInstance(); }  // also during the last save
    // While a host exists, Instance() has to return this very model even from inside the load and
    // save callbacks. Tests that create their sources directly have no host, and the check is
    // skipped.
    void CheckInstance() { EXPECT_TRUE(!AppHost::Instance() || Instance().get() == this); }
    REFLECT(PlayerData, DataModel, Coins, Name, Places)
};

// The same data in two versions of a program.
enum class OldItem { Rope, Lamp };
REFLECT_ENUM(OldItem, Rope, Lamp)
struct OldHero {
    std::string Name;
    bool IsTrained = true;
    REFLECT_RECORD(OldHero, Name, IsTrained)
};
struct Plan {
    int Weeks = 2;
    // Refuses a plan that was read with more than 52 weeks. The reader then reports the error and
    // the owner keeps its default plan, instead of the whole load failing.
    void AfterRead() const {
        if (Weeks > 52) throw ArgumentError("The plan is too long");
    }
    REFLECT_RECORD(Plan, Weeks)
};
struct OldTeam : DataModel {
    int Coins = 0;
    Plan Training;
    float Volume = 0;
    std::vector<OldHero> Heroes;
    std::array<int, 2> Stars{};
    OrderedMap<Modules::General::Vector2i, int> Fields;
    OrderedMap<OldItem, int> Items;
    REFLECT(OldTeam, DataModel, Coins, Training, Volume, Heroes, Stars, Fields, Items)
};
// Rope is the only name that both enums share, so it is the only key of Items that can be carried
// over.
enum class NewItem { Rope, Sail = 2 };
REFLECT_ENUM(NewItem, Rope, Sail)
struct NewHero {
    std::string Name;
    // Was a bool in OldHero. The default of 3 can't come from true or false, so it shows that the
    // stored value was left out.
    int IsTrained = 3;
    REFLECT_RECORD(NewHero, Name, IsTrained)
};
struct NewTeam : DataModel {
    int Coins = 0;
    Plan Training;
    int Volume = 7;
    std::vector<NewHero> Heroes;
    std::array<int, 3> Stars{};
    OrderedMap<Modules::General::Vector2i, int> Fields;
    OrderedMap<NewItem, int> Items;
    REFLECT(NewTeam, DataModel, Coins, Training, Volume, Heroes, Stars, Fields, Items)
};

struct Blob : DataModel {
    std::string Text;
    REFLECT(Blob, DataModel, Text)
};

// Holds boxes of its own type, so a test can nest the data as deeply as it likes.
struct Box {
    std::vector<Box> Inside;
    REFLECT_RECORD(Box, Inside)
};
struct NestedData : DataModel {
    Box Outermost;
    REFLECT(NestedData, DataModel, Outermost)
};

/// Stores something when the program is minimised, and when it is destroyed, like a level that the player leaves.
struct Level : Component {
    void OnWake() override { Listen(Program::MinimisedChanged(), &Level::Program_OnMinimisedChanged); }
    // Pausing adds 1000 and resuming adds 0, while destroying adds 1. The different sizes let a
    // test tell from the sum which handlers ran and how often.
    void Program_OnMinimisedChanged(bool isMinimised) { PlayerData::Instance()->Coins += isMinimised ? 1000 : 0; }
    void OnDestroy() override { PlayerData::Instance()->Coins += 1; }
    REFLECT(Level, Component)
};

/// Implements neither of the two serializer interfaces.
struct UnsupportedSerializer : Object, Serialization::ISerializer {
    REFLECT(UnsupportedSerializer, Object)
};

/// Simulates a crash after `steps` file operations.
struct CrashingStorage : CommonFileSystemStorage {
    // High enough that loading isn't disturbed; a test lowers it just before the save that should
    // crash.
    int steps = 1000;
    void Step() {
        // With steps = 2, two operations pass and the third throws. Step() comes before the real
        // operation, so the one that crashes leaves nothing on the disk.
        if (steps-- <= 0) throw CancelledError("killed");
    }
    std::unique_ptr<Io::Stream> CreateFile(const std::string& path) override { return Step(), CommonFileSystemStorage::CreateFile(path); }
    void DeleteFile(const std::string& path) override { Step(), CommonFileSystemStorage::DeleteFile(path); }
    void MoveFile(const std::string& source, const std::string& destination) override {
        Step(), CommonFileSystemStorage::MoveFile(source, destination);
    }
};

class StorageTest : public EngineTest {
protected:
    // Used for each model type that goes through Source(), so the name says nothing about what the
    // file holds.
    const fs::path file = Folder() / "saved/PlayerData.dat";

    // Each call makes a new source without a loaded model, so its Load() has to go to the disk. By
    // default, saving over a file keeps the previous one as a backup.
    template <class T = PlayerData>
    std::shared_ptr<FileSystemDataSource<T>> Source(FileSystemStoragePtr storage = std::make_shared<CommonFileSystemStorage>(),
                                                    DataSourceBackupMode mode = DataSourceBackupMode::KeepPreviousCopy) {
        return std::make_shared<FileSystemDataSource<T>>(file, storage, std::make_shared<Serialization::BsonSerializer>(),
                                                         StorageScope::Roaming, mode);
    }
    // Loads first because Save() needs a model. Two calls with 1 and 2 leave 2 in the file and 1
    // in the backup, which several tests use as their starting point.
    bool SaveCoins(int coins) {
        const auto source = Source();
        source->Load();
        source->Model()->Coins = coins;
        return source->Save();
    }
    // Returns 5, the default of Coins, if there is nothing to load. A test that expects a stored
    // number therefore also notices lost data.
    int LoadCoins() {
        const auto source = Source();
        source->Load();
        return source->Model()->Coins;
    }
    // The tests compare the result with ElementsAre, so they rely on the order in which FindFiles
    // returns the files.
    std::vector<std::string> FileNames() {
        std::vector<std::string> names;
        for (const fs::path& each : Files::FindFiles(file.parent_path())) names.push_back(each.filename());
        return names;
    }
};

}  // namespace

TEST_F(StorageTest, KeepsPreviousCopyAsBackup) {
    EXPECT_FALSE(Source()->IsExists());
    EXPECT_EQ(LoadCoins(), 5);  // a new model
    SaveCoins(1);
    EXPECT_THAT(FileNames(), testing::ElementsAre("PlayerData.dat"));
    // The first save had no older file to keep. This one turns the file with 1 into the backup and
    // writes 2.
    SaveCoins(2);
    EXPECT_THAT(FileNames(), testing::ElementsAre("PlayerData.dat", "PlayerData_bak.dat"));
    EXPECT_EQ(Source()->Peek(DataSourceFileKind::Backup)->Coins, 1);
    EXPECT_EQ(LoadCoins(), 2);

    // Only the main file is damaged, so the load reports it and falls back to the backup with 1.
    // Without any main file, the backup alone still counts as existing data.
    Files::WriteText(file, "damaged");
    ExpectLog("Failed to deserialize object from file '" + file.string());
    ExpectLog("Storage: ");
    EXPECT_EQ(LoadCoins(), 1);
    fs::remove(file);
    EXPECT_TRUE(Source()->IsExists());
    EXPECT_EQ(LoadCoins(), 1);
    Source()->Delete();
    EXPECT_THAT(FileNames(), testing::IsEmpty());
}

TEST_F(StorageTest, RestoredBackupCanBeSaved) {
    SaveCoins(1);
    SaveCoins(2);
    const auto source = Source();
    source->Load();
    *source->Model() = *source->Peek(DataSourceFileKind::Backup);
    // The assignment from the peeked model also covers the DataModel base. The target has to stay
    // tied to its source, or its own Save() would fail.
    EXPECT_TRUE(source->Model()->Save());
    EXPECT_EQ(LoadCoins(), 1);
}

TEST_F(StorageTest, KeepsModelFromLoadToClose) {
    const auto source = Source();
    source->Load();
    const std::shared_ptr<PlayerData> model = source->Model();
    // A second Load() keeps the open model, so pointers to it stay valid and OnAfterLoad isn't
    // called again.
    source->Load();
    EXPECT_EQ(source->Model(), model);
    EXPECT_EQ(model->loads, 1);
    model->Coins = 8;
    model->Places.push_back({Color(0, 1, 0, 0.5f), {3, 4}});
    EXPECT_TRUE(model->Save());
    model->Coins = 9;
    // Closes without saving, so 9 is dropped and the file keeps 8. The old model is detached from
    // then on and can't overwrite the file, not even after the source has loaded a new one.
    source->Close(false);
    EXPECT_FALSE(model->Save());
    source->Load();
    EXPECT_FALSE(model->Save()) << "the source has a new model now";
    EXPECT_EQ(source->Model()->Coins, 8);
    EXPECT_EQ(source->Model()->Places.at(0).Tint, Color(0, 1, 0, 0.5f));
    EXPECT_EQ(source->Model()->Places.at(0).Visits, (std::vector<int>{3, 4}));
}

TEST_F(StorageTest, ChangedMembersDontAffectOthers) {
    DataSourceFactory factory;
    const auto old = factory.CreateDefaultFileSystemDataSource<OldTeam>("Team", file, StorageScope::Local);
    old->Load();
    old->Model()->Coins = 5;
    old->Model()->Training.Weeks = 60;
    old->Model()->Volume = 0.5f;
    old->Model()->Heroes = {{"Mo"}, {"Jo"}};
    old->Model()->Stars = {1, 2};
    old->Model()->Fields[{3, -4}] = 6;
    old->Model()->Items = {{OldItem::Lamp, 2}, {OldItem::Rope, 3}};
    EXPECT_TRUE(old->Save());

    const auto source = factory.CreateDefaultFileSystemDataSource<NewTeam>("Team", file, StorageScope::Local);
    ExpectLog("NewTeam.Training: The plan is too long; Volume: a whole number is expected");
    ExpectLog("NewHero.IsTrained: a whole number is expected");
    ExpectLog("\"Lamp\" is not in the REFLECT_ENUM");
    source->Load();
    const NewTeam& team = *source->Model();
    EXPECT_EQ(team.Coins, 5);
    EXPECT_EQ(team.Training.Weeks, 2);
    EXPECT_EQ(team.Volume, 7);
    ASSERT_EQ(team.Heroes.size(), 2u);
    EXPECT_EQ(team.Heroes[1].Name, "Jo");
    EXPECT_EQ(team.Heroes[1].IsTrained, 3);
    // Two stored numbers fill the first places of the longer array and the third stays 0.
    EXPECT_EQ(team.Stars, (std::array{1, 2, 0}));
    EXPECT_EQ(team.Fields.at(Modules::General::Vector2i(3, -4)), 6);
    // Only the entry with the unknown key is dropped, not the whole map.
    EXPECT_EQ(team.Items, (OrderedMap<NewItem, int>{{NewItem::Rope, 3}}));
}

// A name of 300 characters is longer than common file systems allow. The failed access must not
// escape as an exception: the source reports no file, loads a new model and returns false from
// Save().
TEST_F(StorageTest, InaccessibleFileCountsAsMissing) {
    FileSystemDataSource<PlayerData> source(std::string(300, 'x'), std::make_shared<CommonFileSystemStorage>(),
                                            std::make_shared<Serialization::BsonSerializer>(), StorageScope::Undefined,
                                            DataSourceBackupMode::KeepPreviousCopy);
    EXPECT_FALSE(source.IsExists());
    source.Load();
    EXPECT_EQ(source.Model()->Coins, 5);
    ExpectLog("Failed to save file");
    ExpectLog("File name too long");
    EXPECT_FALSE(source.Save());
}

TEST_F(StorageTest, KeepsFileIfSerializationFails) {
    const auto plain = Source(std::make_shared<CommonFileSystemStorage>(), DataSourceBackupMode::Disabled);
    plain->Load();
    plain->Save();
    const auto before = Files::ReadText(file);
    FileSystemDataSource<PlayerData> unsupported(file, std::make_shared<CommonFileSystemStorage>(),
                                                 std::make_shared<UnsupportedSerializer>(), StorageScope::Local,
                                                 DataSourceBackupMode::Disabled);
    // One message is for Load(), which finds the file but can't read it, and one for Save(). The
    // save has to give up before it changes the existing file.
    ExpectLog("Unsupported serializer type: ");
    ExpectLog("Unsupported serializer type: ");
    unsupported.Load();
    EXPECT_FALSE(unsupported.Save());
    EXPECT_EQ(Files::ReadText(file), before);
}

TEST_F(StorageTest, KeepsFileIfNewDataIsNestedTooDeeply) {
    const auto source = Source<NestedData>();
    source->Load();
    const auto fill = [&](int depth) {
        // Replaces the contents of the current box with one empty box and then steps into it, so
        // fill(2) gives a box in a box in Outermost. A later call starts again from the outside
        // and discards the earlier chain.
        for (Box* box = &source->Model()->Outermost; depth > 0; --depth, box = &box->Inside[0]) box->Inside.assign(1, Box());
    };
    fill(200);
    EXPECT_TRUE(source->Save());
    // The limit lies somewhere between the 200 levels that can be saved and these 1000. The failed
    // save has to leave the file with 200 levels, which are counted below.
    fill(1000);
    ExpectLog("Failed to serialize object to file");
    ExpectLog("nested too deeply");
    EXPECT_FALSE(source->Save());

    const auto read = Source<NestedData>()->Peek(DataSourceFileKind::Actual);
    ASSERT_TRUE(read);
    int depth = 0;
    for (const Box* box = &read->Outermost; !box->Inside.empty(); box = &box->Inside[0]) ++depth;
    EXPECT_EQ(depth, 200);
}

// Stops a save after each possible number of file operations. Before it the file holds 2 and the
// backup 1, so a later load may find the old 2 or the new 3, but not the older backup or the
// default of 5.
TEST_F(StorageTest, LoadsOldOrNewStateAfterCrashAtAnyStep) {
    for (int steps = 0; steps < 6; ++steps) {
        SaveCoins(1);
        SaveCoins(2);
        const auto storage = std::make_shared<CrashingStorage>();
        const auto source = Source(storage);
        source->Load();
        source->Model()->Coins = 3;
        storage->steps = steps;
        bool isSaved = false;
        try {
            // A failure to create the file is caught and logged by Save(), which returns false.
            // After one to three steps, the exception gets through to the catch below.
            if (steps == 0) {
                ExpectLog("Failed to serialize object to file");
                ExpectLog("killed");
            }
            isSaved = source->Save();
        } catch (const CancelledError&) {
        }
        // A complete save takes four counted operations, so it succeeds with 4 or 5 steps.
        EXPECT_EQ(isSaved, steps >= 4);
        EXPECT_THAT(LoadCoins(), testing::AnyOf(2, 3)) << "after " << steps << " steps";
        SaveCoins(4);  // leftover files do no harm
        EXPECT_EQ(LoadCoins(), 4);
    }
}

// Here the main file is already damaged, so the backup with 1 is the only good copy. The save must
// not replace it with the damaged file before the new data is in place, or neither 1 nor 3 could
// be loaded.
TEST_F(StorageTest, LoadsOldOrNewStateAfterCrashWithDamagedFile) {
    for (int steps = 1; steps < 4; ++steps) {
        SaveCoins(1);
        SaveCoins(2);
        Files::WriteText(file, "damaged");
        // Announces the messages of two loads: source->Load() and the one inside LoadCoins().
        for (int load = 0; load < 2; ++load) {
            ExpectLog("Failed to deserialize object from file");
            ExpectLog("Storage: ");
        }
        const auto storage = std::make_shared<CrashingStorage>();
        const auto source = Source(storage);
        source->Load();
        source->Model()->Coins = 3;
        storage->steps = steps;
        EXPECT_THROW(source->Save(), CancelledError);
        EXPECT_THAT(LoadCoins(), testing::AnyOf(1, 3)) << "after " << steps << " steps";
        // Each round starts with an empty folder, because SaveCoins() loads first and would meet
        // what the crash left behind.
        fs::remove_all(file.parent_path());
    }
}

// Kills a real process while it saves without pause. The letter of each text follows from its
// length, for instance 27 times 'b' because 27 % 26 = 1, so a text that is cut off or mixed from
// two saves doesn't match.
TEST_F(StorageTest, LoadsOldOrNewStateAfterProcessIsKilled) {
    const auto load = [&] {
        const auto source = Source<Blob>();
        source->Load();
        return source->Model()->Text;
    };
    size_t last = 0;
    for (int i = 0; i < 500; ++i) {
        const pid_t child = ::fork();
        if (child == 0) {
            const auto source = Source<Blob>();
            source->Load();
            // The child never leaves this loop except through _exit(), so it can't go on with the
            // parent's test. It starts one above the last loaded size, which makes sizes grow over
            // all rounds.
            for (size_t size = last + 1;; ++size) {
                source->Model()->Text = std::string(size, static_cast<char>('a' + size % 26));
                if (!source->Save()) ::_exit(1);
            }
        }
        // The waiting loop matters only until the file exists for the first time. The delay after
        // it varies between 0 and 2999 microseconds, so that the kill hits different moments of a
        // save.
        int status = 0;
        while (!fs::exists(file) && ::waitpid(child, &status, WNOHANG) == 0) ::usleep(100);  // wait for the first save
        ::usleep(static_cast<useconds_t>(i * 137 % 3000));
        ::kill(child, SIGKILL);
        ::waitpid(child, &status, 0);
        // If a save failed, the child ended by itself with _exit(1) instead of by the signal, and
        // the test stops here.
        ASSERT_TRUE(WIFSIGNALED(status));
        const std::string text = load();
        // The size may equal the last one, since the child can be killed before its first save is
        // complete. A smaller one would mean that finished work was lost.
        ASSERT_GE(text.size(), last);
        ASSERT_EQ(text, std::string(text.size(), static_cast<char>('a' + text.size() % 26)));
        last = text.size();
    }
    // An empty text would pass all checks in the loop.
    EXPECT_GT(last, 0u);  // at least one save succeeded
}

TEST_F(StorageTest, StoresModelInPreferences) {
    class Factory : public DataSourceFactory {
    } factory;
    const auto source = factory.CreateDefaultKeyValueDataSource<PlayerData>("player");
    source->Load();  // no error if missing
    source->Model()->Name = "J\xC3";
    // JSON has no form for NaN, and the name above ends in the middle of a UTF-8 character. Both
    // must be stored as something that can be read again: the number comes back as 0 and the
    // broken byte as U+FFFD.
    source->Model()->Places.push_back({Color(1, 0, NAN, 1), {}});
    EXPECT_TRUE(source->Save());
    EXPECT_EQ(source->Peek()->Name, "J\uFFFD") << "only the invalid character is replaced";
    EXPECT_EQ(source->Peek()->Places.at(0).Tint, Color(1, 0, 0, 1));
    source->Model()->Name = "Mo";
    source->Model()->Places.clear();
    EXPECT_TRUE(source->Save());
    EXPECT_EQ(Preferences::GetString("player"), R"({"Coins":5,"Name":"Mo","Places":[]})");
    EXPECT_EQ(source->Peek()->Name, "Mo");
    // An unfinished document makes Peek() log the error and return null instead of throwing.
    Preferences::SetString("player", "{");
    ExpectLog("Failed to deserialize object from data by key 'player'");
    ExpectLog("Storage: ");
    EXPECT_EQ(source->Peek(), nullptr);
    source->Delete();
    EXPECT_FALSE(source->IsExists());
}

TEST_F(StorageTest, HostSavesAllModelsOnPause) {
    const auto builder = AppHost::CreateDefault();
    EXPECT_THROW(StorageServicePluginExtension::AddStorageService(*builder), InvalidOperationError);
    EXPECT_THROW(StorageServiceGeneric().DataSources(), InvalidOperationError) << "it isn't running";
    AppHostBuilderExtension::BuildAndRunAsync(*builder).Result();
    IStorageService& storage = AppHost::Instance()->StorageService();
    EXPECT_EQ(storage.GetScopeLocation(StorageScope::Roaming), (Program::DataFolder() / "Roaming").string());
    EXPECT_EQ(storage.GetScopeLocation(StorageScope::Cache), (Program::DataFolder() / "Cache").string());
    EXPECT_THROW(storage.GetScopeLocation(StorageScope::Undefined), NotImplementedError);

    const std::shared_ptr<PlayerData> data = PlayerData::Instance();
    data->Coins = 77;
    EXPECT_EQ(PlayerData::Instance(), data);
    EXPECT_THROW(DataSourceHubExtensions::GetDataSource<Blob>(storage.DataSources(), "PlayerData"), InvalidCastError);
    // Minimising alone has to write the file; nothing in the test calls Save() before this.
    Program::SetMinimised(true);
    EXPECT_TRUE(fs::exists(Program::DataFolder() / "Roaming/PlayerData.dat"));
    data->Coins = 78;
    // Close() without an argument saves, as the 78 below shows. The variable data still holds the
    // old object, so the new model can't get the same address and the comparison is reliable.
    data->Close();
    EXPECT_FALSE(storage.DataSources().Contains("PlayerData"));
    EXPECT_NE(PlayerData::Instance(), data);
    EXPECT_EQ(PlayerData::Instance()->Coins, 78);

    // After CloseAll(), the next use loads the model again.
    Program::SetMinimised(false);
    storage.DataSources().CloseAll(true);
    PlayerData::Instance()->Coins = 79;
    EXPECT_TRUE(PlayerData::Instance()->Save());

    // The next host has its own data sources, even while the previous one is still referenced.
    const auto last = AppHost::Instance();
    // ProcessAppQuit() is called on CommonAppHost, hence the cast. The variable last keeps the old
    // host alive, so the next host can't depend on its destruction.
    std::dynamic_pointer_cast<CommonAppHost>(AppHost::Instance())->ProcessAppQuit();
    EXPECT_EQ(PlayerData::Instance()->Coins, 79) << "handlers that quit later can still read it";
    AppHostBuilderExtension::BuildAndRunAsync(*AppHost::CreateDefault()).Result();
    EXPECT_EQ(PlayerData::Instance()->Coins, 79);
    EXPECT_TRUE(PlayerData::Instance()->Save());
}

// Models may still change in handlers that run before or after the host's own, so one Level is
// created before the host and one after it. The amounts of 1, 10, 100 and 1000 show which changes
// reached the file.
TEST_F(StorageTest, HostSavesWhatIsStoredWhileQuitting) {
    struct Handler : IAppLifecycleHandler {
        void OnAppPause() override { PlayerData::Instance()->Coins += 10 * static_cast<int>(Scene::FindComponents<Level>().size()); }
        void OnAppQuit() override { PlayerData::Instance()->Coins += 100; }
    };
    SceneObject::Create("Before the host")->AddComponent<Level>();
    AppHostBuilderExtension::BuildAndRunAsync(*AppHost::CreateDefault(), std::make_shared<Handler>()).Result();
    SceneObject::Create("After it")->AddComponent<Level>();
    PlayerData::Instance()->Coins = 0;
    Program::SetMinimised(true);
    // Drops the open models without saving, so the next line sees only what the pause stored: 10 *
    // 2 levels from the handler and 1000 from each level, 2020 in all.
    AppHost::Instance()->StorageService().DataSources().CloseAll(false);  // as if the program was killed
    EXPECT_EQ(PlayerData::Instance()->Coins, 2020);
    PlayerData::Instance()->Coins = 0;
    Program::SetMinimised(false);
    Program::Quit();
    Scene::Clear();  // as when the program ends
    AppHostBuilderExtension::BuildAndRunAsync(*AppHost::CreateDefault()).Result();
    // Quitting calls the pause handler once more for 20 and the quit handler for 100, and the two
    // destroyed levels add 1 each: 122. Changes made after Quit() therefore have to be saved too.
    EXPECT_EQ(PlayerData::Instance()->Coins, 122);
}

TEST_F(StorageTest, FailedLaunchLosesNoData) {
    struct Faulty : IAppLifecycleHandler {
        void OnAppLaunch() override { throw Error("no connection"); }
    };
    struct Game : IAppLifecycleHandler {
        // Stays 0 if OnAppLaunch() isn't reached. Storing it on pause would then overwrite the 500
        // coins.
        int coins = 0;
        void OnAppLaunch() override { coins = PlayerData::Instance()->Coins; }
        void OnAppPause() override { PlayerData::Instance()->Coins = coins; }
    };
    AppHostBuilderExtension::BuildAndRunAsync(*AppHost::CreateDefault()).Result();
    PlayerData::Instance()->Coins = 500;
    Scene::Clear();
    const auto builder = AppHost::CreateDefault();
    builder->AddAppLifecycleHandler(std::make_shared<Faulty>());
    ExpectLog("no connection");
    // Faulty is added first and throws, so Game isn't launched. The returned task isn't asked for
    // its result, as the launch is meant to fail.
    AppHostBuilderExtension::BuildAndRunAsync(*builder, std::make_shared<Game>());
    PlayerData::Instance()->Name = "Mo";
    // The pause has to skip Game but still save the models, so the new name is kept along with the
    // coins.
    Program::SetMinimised(true);
    Program::SetMinimised(false);
    Scene::Clear();
    AppHostBuilderExtension::BuildAndRunAsync(*AppHost::CreateDefault()).Result();
    EXPECT_EQ(PlayerData::Instance()->Coins, 500) << "a handler that wasn't launched must not store anything";
    EXPECT_EQ(PlayerData::Instance()->Name, "Mo");
}

TEST_F(StorageTest, HubSavesOtherSourcesIfOneFails) {
    struct Faulty : DataModel {
        void OnBeforeSave() override { throw Error("no"); }
    };
    DataSourceHub hub;
    const auto good = Source<PlayerData>();
    // Both sources use the same path, but this model throws before anything is written. The file
    // found at the end therefore comes from the good source.
    const auto bad = std::make_shared<FileSystemDataSource<Faulty>>("Faulty", file, std::make_shared<CommonFileSystemStorage>(),
                                                                    std::make_shared<Serialization::BsonSerializer>(), StorageScope::Local,
                                                                    DataSourceBackupMode::Disabled);
    for (const DataSourcePtr& each : std::vector<DataSourcePtr>{good, bad}) {
        hub.Add(each);
        each->Load();
    }
    EXPECT_THROW(hub.Add(good), ArgumentError);
    try {
        hub.SaveAll();
        ADD_FAILURE() << "no exception was thrown";
    } catch (const Foundation::Ioc::AggregateError& error) {
        EXPECT_EQ(error.Message(), "One or more exceptions occurred in method 'SaveAll'.");
        EXPECT_EQ(error.Errors.size(), 1u);
    }
    EXPECT_TRUE(fs::exists(file));
}

TEST(BsonSerializer, WritesValidBson) {
    const Serialization::BsonSerializer serializer;
    Place place{Color(0, 0, 0, 1), {7}};
    Io::MemoryStream stream;
    serializer.Serialize(stream, {&TypeOf<Place>(), &place});
    // The stream reports that it can't be read after Serialize(), yet Text() still has to return
    // the bytes.
    EXPECT_FALSE(stream.CanRead());
    // The literals are split where a key starts with a or b, since these letters would otherwise
    // count as more hex digits. The length of 80 is passed because the text contains zero bytes.
    const std::string expected(
        "\x50\0\0\0"
        "\x03Tint\0\x31\0\0\0"
        "\x01"
        "a\0\0\0\0\0\0\0\xF0\x3F\x01r\0\0\0\0\0\0\0\0\0\x01g\0\0\0\0\0\0\0\0\0\x01"
        "b\0\0\0\0\0\0\0\0\0\0"
        "\x04Visits\0\x0C\0\0\0\x10\x30\0\x07\0\0\0\0"
        "\0",
        80);
    EXPECT_EQ(stream.Text(), expected);

    const std::string text = serializer.Serialize(ValueRef{&TypeOf<Place>(), &place});
    EXPECT_TRUE(text.starts_with("UAAAAANUaW50"));
    const Any read = serializer.Deserialize(text, TypeOf<Place>());
    EXPECT_EQ(read.As<Place>()->Visits, place.Visits);
    EXPECT_EQ(read.As<Place>()->Tint, place.Tint);
}

TEST(BsonSerializer, RejectsDamagedDocuments) {
    const Serialization::BsonSerializer serializer;
    std::string deep;
    // Opens 100000 documents inside each other and closes none. Reading must stop with a
    // FormatError before the recursion uses up the stack.
    for (int i = 0; i < 100000; ++i) deep += std::string("\x7F\0\0\0\x03x\0", 7);
    // The second document announces a string of 0x7FFFFFFF bytes in an input of 14, so the length
    // has to be checked before it is used.
    Io::MemoryStream nested(deep), longText(std::string("\x10\0\0\0\x02x\0\xFF\xFF\xFF\x7Fy\0\0", 14));
    EXPECT_THROW(serializer.Deserialize(nested, TypeOf<Place>()), FormatError);
    EXPECT_THROW(serializer.Deserialize(longText, TypeOf<Place>()), FormatError);
}
