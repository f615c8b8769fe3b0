/*
 * Runs the whole game inside a test and plays it like a person would. A Play owns the application
 * and moves it on in frames of fixed length from a fixed date, so game time passes only when a
 * test steps. Input is given as fractions of the screen and takes a frame for each press, move or
 * release. On top of that, the methods wait for states, find objects by path, grind, shoot, finish
 * levels and leave screens. Pictures can be collected along the way and saved as one sheet.
 */
#include "play/Play.h"

#include <unistd.h>

#include <chrono>

#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/render/Texture.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Pointer.h"
#include "framework/prefs/CustomPrefStore.h"
#include "game/DataHub.h"
#include "game/GameManager.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindProgress.h"
#include "game/grinding/GrindingController.h"
#include "game/levels/LevelService.h"
#include "game/minigun/MinigunShotModeController.h"
#include "game/shooting/CannonAngle.h"
#include "game/shooting/ShootingGalleryController.h"
#include "game/shooting/ShootingGalleryData.h"

#include "Places.h"  // written by the build
#include "engine/render/Graphics.h"
#include "engine/scene/Scene.h"
#include "engine/ui/EventTrigger.h"

using namespace Engine;
using namespace Mirovane;

// The steady clock goes on by itself, unlike the game's time, which is driven by the frames.
static double RealNow() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

// The order matters: statics are reset and the clock is set before anything of the game can use
// them, and the preferences are written before the application reads them.
Play::Play(const Options& options) : options(options), realStart(RealNow()) {
    Statics::ResetAll();
    Time::Drive(DateTime::Of(2026, 1, 5, 12, 0, 0, DateTimeKind::Utc));

    Application::Options program;
    std::filesystem::path dataFolder = options.dataFolder;
    if (dataFolder.empty()) {
        static int count = 0;
        // The process number and the counter keep the folders of parallel processes and of several
        // games in one test apart.
        dataFolder = ownFolder = std::filesystem::temp_directory_path() / fmt::format("mirovane_play_{}_{}", ::getpid(), ++count);
    }
    program.dataFolder = dataFolder;
    // A folder that exists holds the state of an earlier run, so its level is left alone and
    // options.level has no effect.
    if (!std::filesystem::exists(dataFolder)) {
        Program::SetDataFolder(dataFolder);
        Modules::General::CustomPrefStore::SetInt("current_level", options.level);
    }
    program.seed = options.seed;
    program.width = options.width;
    program.height = options.height;
    program.scene = options.scene;
    program.developer = options.developer;
    application = std::make_unique<Application>(program);
}

Play::~Play() {
    // The application goes first, as it may need the statics while it shuts down. A folder given
    // by the test is kept, so that another Play can continue from it.
    application.reset();
    Statics::ResetAll();
    if (!ownFolder.empty()) std::filesystem::remove_all(ownFolder);
}

void Play::Frame() { application->Step(options.frame); }

void Play::Step(int frames) {
    for (int i = 0; i < frames; ++i) {
        Frame();
        if (pictureEvery == 0) continue;
        untilPicture -= options.frame;
        // The tolerance absorbs rounding errors that would delay a picture by a frame.
        if (untilPicture > 1e-6) continue;
        // Adding the interval keeps the remainder, so delays don't add up. With 60 frames a second
        // and 0.2 seconds, pictures follow frames 1, 12 and 24.
        untilPicture += pictureEvery;
        TakePicture();
    }
}

// Rounds to the nearest number of frames: 0.1 seconds are 6 frames at 60 a second and 14 at 144.
// Less than half a frame runs nothing.
void Play::Run(double seconds) { Step(static_cast<int>(seconds / options.frame + 0.5)); }

// The condition is checked before each frame and once more after the last, so one that already
// holds costs no time.
bool Play::RunUntil(const std::function<bool()>& condition, double seconds) {
    for (double left = seconds; left > 0; left -= options.frame) {
        if (condition()) return true;
        Step();
    }
    return condition();
}

static Vector2 ScreenSize() { return {Screen::Width(), Screen::Height()}; }

void Play::Press(const Vector2& place) {
    // Places are fractions of the screen: (0.5, 0.25) in a window of 432 by 960 is the pixel (216,
    // 240). The frame after it lets the game notice the press.
    Input::Press(place * ScreenSize());
    Step();
}

void Play::DragTo(const Vector2& place) {
    Input::Move(place * ScreenSize());
    Step();
}

void Play::Release() {
    Input::Release();
    Step();
}

void Play::Tap(const Vector2& place) {
    Press(place);
    Release();
}

// The part before the first slash is searched in the whole scene, the rest below that object:
// "A/B/C" looks for "A", then for its descendant "B/C". An object found by a path with a slash
// must also be active.
SceneObject* Play::Find(const std::string& path) {
    const size_t slash = path.find('/');
    SceneObject* first = Scene::Find(path.substr(0, slash));
    if (!first || slash == std::string::npos) return first;
    const Transform* found = first->GetTransform().Find(path.substr(slash + 1));
    return found && found->Owner().IsActiveInHierarchy() ? &found->Owner() : nullptr;
}

// Finds where a tap would really reach the object, or nothing if it has no canvas, is almost
// transparent, or something else covers its center.
std::optional<Vector2> Play::PlaceOf(const SceneObject& object) {
    const auto* canvas = object.GetComponentInParent<Canvas>();
    if (!canvas || CanvasGroup::AlphaOf(object) < 0.1f) return {};
    // Positions may be out of date after changes in this frame, so the layout is done before
    // measuring.
    Canvas::LayoutAll();
    const RectTransform& rect = *object.GetRectTransform();
    const Vector2 pixels(canvas->Root().ShownBy()->WorldToScreen(rect.TransformPoint(Vector3(rect.Rect().Center(), 0))));
    const Graphic* hit = Canvas::Hit(pixels);
    // A hit on a child counts, such as the label of a button.
    if (!hit || !hit->GetTransform().IsChildOf(&object.GetTransform())) return {};
    return pixels / ScreenSize();
}

bool Play::TapObject(const std::string& path, int clicks) { return TapObject(Find(path), clicks); }

bool Play::TapObject(const SceneObject* object, int clicks) {
    const std::optional<Vector2> place = object ? PlaceOf(*object) : std::nullopt;
    // The place is determined once, so further clicks go to the same spot even if the object has
    // moved or closed. The result says that there was a place to tap, not that anything reacted.
    for (int i = 0; place && i < clicks; ++i) Tap(*place);
    return place.has_value();
}

GameStateType Play::State() {
    // Asks for an existing manager, because scenes without one must not get it from this query.
    const GameManager* manager = GameManager::InstanceIfExist();
    return manager ? manager->GameState() : GameStateType::None;
}

static GrindingController* Grinding() {
    LevelController* level = ServicesHub::Instance().LevelService().ActiveLevel();
    return level ? level->GrindingController() : nullptr;
}

bool Play::WaitForGrinding() {
    // Gives a wheel that opens by itself about two seconds to appear and be closed, before the
    // longer wait.
    for (int i = 0; i < 20 && State() != GameStateType::Grinding; ++i) {
        TapObject("Gui_Screens_Roulette/Close");  // may open by itself before a level
        Run(0.1);
    }
    const bool isThere = RunUntil([] { return State() == GameStateType::Grinding && Grinding() && Grinding()->ActiveGrindable(); });
    EXPECT_TRUE(isThere) << "No object reached the grinder; the game is in state " << EnumName(State());
    return isThere;
}

/// Detects whether an event is raised during its lifetime.
template <class... Args>
class EventWatcher {
public:
    explicit EventWatcher(Event<Args...>& event) : event(event), handler([this](Args...) { wasRaised = true; }) { event.Add(handler); }
    ~EventWatcher() { event.Remove(handler); }
    bool wasRaised = false;

private:
    Event<Args...>& event;
    // Kept because Remove needs the delegate that was added. It refers to this object, so a
    // watcher must stay where it was created.
    Delegate<void(Args...)> handler;
};

// Holds the button until the condition is met, the grinding finishes or the state changes, then
// releases it. Without an object to grind, it returns after the failed expectation.
void Play::GrindUntil(const std::function<bool()>& condition) {
    if (!WaitForGrinding()) return;
    Run(0.5);  // until the object has reached the grinder
    RunUntil([] { return !Find("Gui_Screens_Grinding/BossIntro/Panel"); });
    // Subscribed before the press, so that an early end isn't missed.
    EventWatcher finished(ServicesHub::Instance().GameEventService().GrindEvents().GrindFinished);
    Press(Middle);
    // The condition comes last: Grind looks at the active object there, which may be gone once the
    // state has changed.
    EXPECT_TRUE(RunUntil([&] { return finished.wasRaised || State() != GameStateType::Grinding || condition(); }))
        << "Grinding makes no progress";
    Release();
}

void Play::Grind(float progress) {
    GrindUntil([&] { return GrindableRootExtension::GetProgress(*Grinding()->ActiveGrindable())->CorrectProgress() >= progress; });
}

void Play::GrindTo(float angle) {
    float tilt = 0;
    auto& changed = ServicesHub::Instance().GameEventService().GrindEvents().GrindAutoAttackAngleChanged;
    // The angle is known only from the event, so it's remembered here. The handler refers to a
    // local variable and must be removed before the method returns.
    const Delegate<void(float)> hear = [&](float value) { tilt = value; };
    changed.Add(hear);
    GrindUntil([&] { return tilt >= angle; });
    changed.Remove(hear);
}

/// Whether the cannon waits for a touch.
static bool IsReadyToShoot() {
    for (const char* screen : {"Gui_Screens_ShootingGallery", "Gui_Screens_ShootingGalleryMinigun"}) {
        // Each kind of gallery has its own touch zone, and its trigger being enabled shows that a
        // touch is accepted.
        const SceneObject* zone = Play::Find(std::string(screen) + "/Touch");
        if (zone && zone->GetComponent<EventTrigger>()->IsEnabled()) return Play::State() == GameStateType::ShootingGallery;
    }
    return false;
}

void Play::Shoot(AimZone zone) {
    // Fetched at each use, since the controller belongs to whichever level is active.
    const auto gallery = [] { return ServicesHub::Instance().LevelService().ActiveLevel()->ShootingGalleryController(); };
    if (!RunUntil(IsReadyToShoot)) FAIL() << "The cannon never becomes ready";
    const auto* data = Data::DataHub::Instance().ShootingGallery();
    const auto isInZone = [&] {
        const CannonAngle* angle = gallery()->CannonAngle();
        // A cannon with an angle knows its zone; for one without, the zone follows from the
        // current power.
        return (angle ? angle->AimZone() : data->GetAimZoneByPower(gallery()->CannonPower()->Power())) == zone;
    };
    EXPECT_TRUE(RunUntil([&] { return !isInZone(); }));  // so that the aim has just entered the zone
    EXPECT_TRUE(RunUntil(isInZone));
    // Subscribed before the tap, as the tap itself already runs two frames.
    EventWatcher finished(ServicesHub::Instance().GameEventService().ShootEvents().ShootFinished);
    Tap(Middle);
    EXPECT_TRUE(RunUntil([&] { return finished.wasRaised; }, 15)) << "The shot doesn't end";
}

void Play::PlayLevel() {
    const auto level = [] { return ServicesHub::Instance().LevelService().ActiveLevel(); };
    // Each round does what the current state asks for, so levels with several objects or shots
    // need no special path. Twenty rounds are the limit for a level that gets stuck.
    for (int i = 0; i < 20 && State() != GameStateType::Result; ++i) {
        if (State() == GameStateType::Grinding && Grinding()->ActiveGrindable()) {
            GrindTo(46);
            Run(0.1);
        } else if (State() == GameStateType::ShootingGallery && level()->MinigunShotModeController()) {
            RunUntil(IsReadyToShoot);
            // The minigun fires as long as the button is held, so one press has to finish the
            // level.
            Press(Middle);
            EXPECT_TRUE(RunUntil([] { return State() == GameStateType::Result; })) << "Firing all the time doesn't finish the level";
            Release();
        } else if (State() == GameStateType::ShootingGallery && level()->ShootingGalleryController()->IsCannonLoaded()) {
            Shoot();
        } else {
            // Nothing to play at the moment: declines an extra try if it's offered, and otherwise
            // lets the game go on.
            TapObject("Gui_Screens_ShootingGallery/BossExtraTry/Panel/Video/NoThanks");
            Run(0.5);
        }
    }
    EXPECT_EQ(State(), GameStateType::Result) << "The level doesn't end";
}

void Play::OpenChests() {
    if (!Find("Gui_Screens_Chests/KeysPanel")) return;
    // The chests are looked up again for each tap, because a tap runs two frames and the screen
    // may have closed meanwhile.
    for (int i = 0; i < 9; ++i)
        if (const SceneObject* chests = Find("Gui_Screens_Chests/Chests"); chests && chests->GetTransform().ChildCount() > i)
            TapObject(&chests->GetTransform().Child(i)->Owner());
}

void Play::TapExit(int clicks, std::string_view room) {
    static const char* const waysOn[] = {"Gui_Screens_PowerMeter/Close",  // first, so that it isn't closed right after opening
                                         "Gui_Screens_Result/Buttons/GetTicketsVideo/NoThanks",
                                         "Gui_Screens_Result/Buttons/Continue",
                                         "Gui_Screens_Result/Buttons/Fair",
                                         "Gui_Screens_Result_bonus/Buttons/GetTicketsVideo/NoThanks",
                                         "Gui_Screens_Result_bonus/Buttons/Continue",
                                         "Gui_Screens_Result_bonus/Buttons/Fair",
                                         "RateUs/Panel/Later",
                                         "Gui_Screens_Shop/Close",
                                         "Gui_Common_NewItemUnlockPanel/Close/CloseButton",
                                         "Gui_Common_RewardTicketsPanel/Front/Get/ButtonGet",
                                         "Gui_Screens_SingleChest/GuiSingleChest/Buttons/Claim",
                                         "Gui_Screens_SingleChest/GuiSingleChest/Buttons/Reward/NoThanks",
                                         "Gui_Screens_Chests/AskPanel/RewardVideoButton/NoThanks",
                                         "Gui_Screens_MetaShop/ButtonClose",
                                         "Gui_Screens_Roulette/Close",
                                         "Gui_Common_NewTrophyUnlockPanel/Continue",
                                         "Gui_Screens_FunFair/UnlockPanel/Cells/Gui_Screens_FunFair_VariantCell_Hammers/Action/Button",
                                         "Gui_Screens_FunFair/UnlockPanel/Cells/Gui_Screens_FunFair_VariantCell_Hammers/Card",
                                         "Gui_Screens_FunFair/Continue"};
    // Tries the ways in the order of the list, and ways that aren't on the screen do nothing. The
    // room is a prefix: "Gui_Screens_Result" also matches the bonus result, and an empty one
    // matches the whole list.
    for (const std::string_view way : waysOn)
        if (way.starts_with(room)) TapObject(std::string(way), clicks);
}

void Play::NextLevel() {
    EXPECT_TRUE(RunUntil([] { return State() == GameStateType::Result; })) << "There is no result";
    // The pauses add up to 120 seconds, within which the screens between two levels have to be
    // left.
    for (int i = 0; i < 480 && State() != GameStateType::Grinding; ++i) {
        TapExit();
        OpenChests();
        Run(0.25);
    }
    WaitForGrinding();
}

void Play::SavePicture(const std::string& name) {
    const std::filesystem::path folder = std::filesystem::path(SOURCE_DIR) / "build/pictures";
    std::filesystem::create_directories(folder);
    Graphics::SavePicture(folder / (name + ".png"));
}

void Play::StartFilmstrip(double seconds) {
    pictures.clear();
    pictureEvery = seconds;
    // Zero makes the next frame the first picture.
    untilPicture = 0;
}

// Stores the screen at half its size, averaging blocks of two by two pixels. An odd last column or
// row is dropped.
void Play::TakePicture() {
    int width = 0, height = 0;
    const std::vector<uint8_t> pixels = Graphics::RenderPixels(width, height);
    const size_t halfWidth = static_cast<size_t>(width) / 2, halfHeight = static_cast<size_t>(height) / 2,
                 row = static_cast<size_t>(width) * 4;
    std::vector<uint8_t>& half = pictures.emplace_back(halfWidth * halfHeight * 4);
    for (size_t i = 0; i < half.size(); ++i) {
        // i / 4 is the pixel and i % 4 its channel. With a screen 4 pixels wide, row is 16 and
        // halfWidth 2, so i = 13 is channel 1 of pixel 3, in column 1 of row 1. It starts at byte
        // 2 * 16 + 8 + 1 = 41.
        const uint8_t* from = &pixels[i / 4 / halfWidth * 2 * row + i / 4 % halfWidth * 8 + i % 4];
        half[i] = static_cast<uint8_t>((from[0] + from[4] + from[row] + from[row + 4]) / 4);
    }
}

void Play::SaveFilmstrip(const std::string& name) {
    constexpr size_t Columns = 10;
    // Ends the recording; frames after this add no pictures.
    pictureEvery = 0;
    // Taken from the current screen, so its size must not have changed since the pictures were
    // taken.
    const size_t width = static_cast<size_t>(Screen::Width()) / 2, height = static_cast<size_t>(Screen::Height()) / 2;
    // The rows are rounded up: 23 pictures give 10 columns and 3 rows, and the last 7 places stay
    // empty.
    const size_t columns = std::min(pictures.size(), Columns), rows = (pictures.size() + Columns - 1) / Columns;
    const size_t sheetWidth = columns * width;
    std::vector<uint8_t> sheet(sheetWidth * rows * height * 4);
    // Picture 12 of these 23 goes to column 2 of the second row from the top, which is row 3 - 1 -
    // 1 = 1 counted from the bottom.
    for (size_t i = 0; i < pictures.size(); ++i)
        for (size_t y = 0; y < height; ++y)  // rows are stored from bottom to top
            std::copy_n(&pictures[i][y * width * 4], width * 4,
                        &sheet[(((rows - 1 - i / Columns) * height + y) * sheetWidth + i % Columns * width) * 4]);
    WritePng(std::filesystem::path(SOURCE_DIR) / "build/pictures" / (name + ".png"), static_cast<int>(sheetWidth),
             static_cast<int>(rows * height), sheet.data());
    pictures.clear();
}

// Real time since the start of the constructor, independent of how much game time was played.
double Play::RealSeconds() const { return RealNow() - realStart; }
