/*
 * Connects the kit's ready-made screens into a runnable demo. Start-up opens the preferences,
 * binds the services, builds the flow and attaches a factory to each state that needs one, so that
 * entering the state creates new settings from the data asset and the current statistics. The
 * settings carry callbacks through which the screens change stars, currency and stored flags, and
 * report what happened. The end of a level updates the statistics and the builder, keeps the stars
 * for the result screen, and moves the flow on.
 */
#include "uikit/showcase/TemplatesShowcase.h"

#include "ads/manager/AdsNecessaryInfoServiceImplementation.h"
#include "ads/manager/AdvertisingManager.h"
#include "ads/mediation/MoPubAdvertisingServiceImplementor.h"
#include "engine/store/PreferencesFile.h"
#include "framework/Services.h"
#include "framework/abstraction/IStatisticsManager.h"
#include "framework/prefs/CustomPrefStore.h"
#include "uikit/IUiManager.h"
#include "uikit/flow/FlowKitBuilder.h"
#include "uikit/flow/FlowSequencer.h"
#include "uikit/flow/MirovaneFlowAbTestData.h"
#include "uikit/showcase/ShowcaseLevelScreen.h"
#include "uikit/templates/MainMenuSettings.h"
#include "uikit/templates/RouletteSettings.h"
#include "uikit/templates/SingleChestSettings.h"
#include "uikit/templates/builder/BuilderDecorService.h"
#include "uikit/templates/builder/BuilderUnlockService.h"
#include "uikit/templates/builder/IBuilderService.h"
#include "uikit/templates/builder/TrophiesService.h"

namespace Modules::UiKit::Showcase {

using FlowKit::State;
using FlowKit::Transition;
using General::CustomPrefStore;
using General::Services;

// Needs a registered statistics manager, as the pointer is dereferenced at once.
static General::IStatisticsManager& Statistics() { return *Services::StatisticsManager(); }
static int Stars() { return Statistics().CurrentStarsCount(); }
// The amount may be negative: the builder spends stars this way.
static void AddStars(int amount) { Statistics().SetCurrentStarsCount(Stars() + amount); }

// ---- start-up

void TemplatesShowcase::OnWake() { Engine::PreferencesFile::Open(PreferencesName); }

void TemplatesShowcase::OnStart() {
    PrepareAdvertising();
    PrepareServices();
    flow = &FlowKit::FlowSequencer::Instance();
    FlowKit::FlowKitBuilder::BuildMirovane(*flow);
    CreateSettingsOnEnter(State::Main, &TemplatesShowcase::MakeMenu);
    CreateSettingsOnEnter(State::Game, &TemplatesShowcase::MakeLevel);
    CreateSettingsOnEnter(State::ResultWin, &TemplatesShowcase::MakeResult);
    CreateSettingsOnEnter(State::SingleChest, &TemplatesShowcase::MakeSingleChest);
    CreateSettingsOnEnter(State::NineChest, &TemplatesShowcase::MakeChestRoom);
    CreateSettingsOnEnter(State::Roulette, &TemplatesShowcase::MakeRoulette);
    CreateSettingsOnEnter(State::PowerMeter, &TemplatesShowcase::MakePowerMeter);
    CreateSettingsOnEnter(State::ItemStore, &TemplatesShowcase::MakeShop);
    CreateSettingsOnEnter(State::Collection, &TemplatesShowcase::MakeGallery);
    CreateSettingsOnEnter(State::BuilderFreeLook, &TemplatesShowcase::MakeBuilder);
    CreateSettingsOnEnter(State::BuilderUnlock, &TemplatesShowcase::MakeBuilder);
    // Otherwise Settings would be filled only by the enter handler, which is too late for
    // conditions checked before the state is entered. Each entry replaces this object with a new
    // one.
    flow->GetState(State::SingleChest)->Settings = MakeSingleChest();  // used by the transition's conditions
    // This comes last, because a handler attached after a state was entered would miss that entry.
    flow->SetState(State::Loader);
}

// Here make is a pointer to a member function, called on this component. The handler keeps the
// state's pointer, so the state must live as long as the subscription.
template <class Make>
void TemplatesShowcase::CreateSettingsOnEnter(const char* alias, Make make) {
    FlowKit::ISequencerState* state = flow->GetState(alias);
    state->OnEnterEvent.Add({this, [this, state, make] {
                                 // Reported before the factory runs, so listeners to Happened hear
                                 // the state's name ahead of anything its factory causes, and
                                 // Settings has not been replaced yet.
                                 Report(state->StateAlias);
                                 state->Settings = (this->*make)();
                             }});
}

void TemplatesShowcase::PrepareAdvertising() {
    const auto advertising = std::make_shared<Advertising::AdvertisingManagerSettings>();
    advertising->AdvertisingInfo = std::make_shared<Advertising::AdsNecessaryInfoServiceImplementation>();
    advertising->AdServices = {std::make_shared<Advertising::MoPubAdvertisingServiceImplementor>()};
    advertising->AbTestData = {std::make_shared<FlowKit::MirovaneFlowAbTestData>(),
                               std::make_shared<Advertising::DefaultAdvertisingTestData>()};
    // Registered under the interface only after all fields are filled, so that whoever looks the
    // settings up finds them complete.
    Services::CreateServiceSingleton<General::IAdvertisingManagerSettings, Advertising::AdvertisingManagerSettings>(advertising);
}

// Turns the class names listed in the scene into types by reflection, and binds each to its prefab
// and asset for the initialization queue.
void TemplatesShowcase::PrepareServices() {
    auto& configuration = General::InitializationQueueConfiguration::Instance();
    for (const auto& service : services) {
        const Engine::TypeInfo* type = Engine::Types::Find(service.serviceClass);
        // An unknown class name ends start-up here, before the flow is built. Bindings made
        // earlier in the loop remain.
        if (!type) throw Engine::InvalidOperationError("There is no service " + service.serviceClass);
        configuration.AddBinding(*type, service.servicePrefab, service.serviceAsset);
    }
}

// ---- menu, level, result

namespace {

/// Shows the current group of ten levels.
class TenLevels final : public ProgressMap::IProgressMapDelegate {
public:
    explicit TenLevels(const ShowcaseData& data) : data(data) {}
    // Returns the types from the very first level up to the end of the current group, not just
    // ten. At index 23 the group starts at 20, so there are 30 entries. With 7 types in the asset,
    // entry 23 takes type number 23 % 7 = 2. The asset's list must not be empty, since its size is
    // the divisor.
    std::vector<int> Levels() const override {
        std::vector<int> types;
        for (int i = 0; i < FirstLevelIndex() + 10; ++i) types.push_back(data.levels.at(static_cast<size_t>(i) % data.levels.size()));
        return types;
    }
    std::vector<ProgressMap::ProgressMapData> LevelStates() const override { return data.levelStates; }
    // Integer division rounds down to the start of the group: 27 / 10 * 10 is 20.
    int FirstLevelIndex() const override { return CurrentLevelIndex() / 10 * 10; }
    // Level numbers count from 1, indices from 0.
    int CurrentLevelIndex() const override { return Statistics().CurrentLevelNumber() - 1; }

private:
    // Only a reference, so the asset must outlive this delegate, which the menu's settings hold.
    const ShowcaseData& data;
};

}  // namespace

ScreenSettings TemplatesShowcase::MakeMenu() {
    auto settings = std::make_shared<MainMenuSettings>();
    // Makes a click handler for a transition. It keeps the pointer to the name and not the text,
    // so pass only strings that outlive the settings, such as the Transition constants.
    const auto execute = [this](const char* transition) {
        return Action(this, [this, transition] { flow->ExecuteTransition(transition); });
    };
    settings->SetOnPlayClicked(execute(Transition::ToGameplay));
    settings->SetOnRouletteClicked(execute(Transition::ToRoulette));
    settings->SetOnBuilderClicked(execute(Transition::ToBuilder));
    settings->SetOnSettingsClicked(execute(Transition::ToSettings));
    settings->SetOnShopClicked(execute(Transition::ToShop));
    // A function, so the level number is read when the menu asks and not when the settings are
    // made. Type 1 marks a bonus level. With 5 types in the asset, level 8 has index 7 and takes
    // entry 7 % 5 = 2, the same wrapping as in TenLevels.
    settings->SetIsBonusLevel(
        [this] { return data->levels.at(static_cast<size_t>(Statistics().CurrentLevelNumber() - 1) % data->levels.size()) == 1; });
    settings->SetProgressMapDelegate(std::make_shared<TenLevels>(*data));
    return settings;
}

ScreenSettings TemplatesShowcase::MakeLevel() {
    auto settings = std::make_shared<LevelSettings>();
    // A snapshot: the key for finishing this level is added later, in FinishLevel, and shows from
    // the next level on.
    settings->keys = Statistics().CurrentKeysCount();
    settings->onFinished = {this, &TemplatesShowcase::FinishLevel};
    settings->onSettingsClicked = {this, [] { General::Services::GetRequiredService<IUiManager>()->Show(UiPopupType::Settings); }};
    return settings;
}

// Called by the level screen shortly after its object breaks. The transition must stay last,
// because MakeResult reads levelStars and the statistics when the result state is entered.
void TemplatesShowcase::FinishLevel(int stars) {
    levelStars = stars;
    // Kept from before the increment, so that the rules below count the level just finished.
    const int level = Statistics().CurrentLevelNumber();
    Statistics().SetCurrentKeysCount(Statistics().CurrentKeysCount() + 1);
    Statistics().SetCurrentLevelNumber(level + 1);
    // Occasionally there is something new in the builder.
    Builder::IBuilderService& builder = Builder::IBuilderService::Get();
    const std::vector<std::string> trophies = Builder::BuilderData::Instance().TrophyTypes();
    // Every fourth level advances one trophy, each type in turn: level 4 uses index 0, level 8
    // index 1, and with three types level 16 is back at 0.
    if (level % 4 == 0) builder.TrophiesService().IncrementLevelTrophy(trophies.at(static_cast<size_t>(level / 4 - 1) % trophies.size()));
    for (const std::string& id : Builder::BuilderData::Instance().LocationIds()) {
        // On every sixth level, the first location still locked is queued, and the break limits it
        // to one. On other levels each id is skipped, and if all are unlocked nothing is queued.
        // Level 12 brings both a trophy and a location.
        if (level % 6 != 0 || builder.UnlockService().IsLocationUnlocked(id)) continue;
        builder.UnlockService().QueueLocationUnlock(id);
        break;
    }
    flow->ExecuteTransition(Transition::ToResult);
}

ScreenSettings TemplatesShowcase::MakeResult() {
    // A negative price from the unlock service is shown as 0.
    const auto price = [] { return std::max(Builder::IBuilderService::Get().UnlockService().GetNextUnlockPrice(), 0); };
    auto settings = std::make_shared<ResultUnlockSettings>();
    // The total without this level's reward. FinishLevel doesn't add the stars either; they are
    // added once the screen calls OnGetStars.
    settings->SetCurrentStarsCount(Stars());
    settings->SetStarsReward(levelStars);
    settings->SetCurrentShapeStarsCount(price());
    // Passed as a function, unlike the current price above, so it is worked out when the screen
    // asks and can reflect an unlock made since.
    settings->SetNextShapeStarsCount(price);
    settings->SetCoinsReward(data->coinsReward);
    settings->SetCoinsRewardMultiplier(data->coinsRewardMultiplier);
    settings->SetOnGetStars({this, [this](int amount) {
                                 AddStars(amount);
                                 Report(fmt::format("stars {}", amount));
                             }});
    // The amount is credited as the screen passes it, so any multiplier must already be applied.
    settings->SetOnGetCoins({this, [this](int amount) {
                                 TemplateServices::AddSoftCurrency(amount);
                                 Report(fmt::format("coins {}", amount));
                             }});
    settings->SetOnHide({this, [this] { Report("result hidden"); }});
    return settings;
}

// ---- prizes

ScreenSettings TemplatesShowcase::MakeSingleChest() {
    auto settings = std::make_shared<SingleChestSettings>();
    settings->SetGiftSprite(data->giftSprite);
    settings->SetGiftName(data->giftName);
    settings->SetOnGiftOpenStart({this, [this] { Report("gift opens"); }});
    // Claiming grants and stores nothing in this demo; it is only reported.
    settings->SetOnClaimedCallback({this, [this] { Report("gift claimed"); }});
    settings->SetOnScreenHide({this, [this](bool isReceived) { Report(isReceived ? "chest hidden with gift" : "chest hidden"); }});
    return settings;
}

ScreenSettings TemplatesShowcase::MakeChestRoom() {
    auto settings = std::make_shared<ChestRoomSettings>();
    settings->SetChestPrizes(data->chestPrizes);
    settings->SetBestPrizeOpenIndex(data->bestPrizeOpenIndex);
    // A function and not a number, because the balance changes while the screen is open, as prizes
    // are claimed below.
    settings->SetGetMoney(&TemplateServices::SoftCurrency);
    settings->SetOnClaimedCallback({this, [this](const ChestPrize& prize) {
                                        TemplateServices::AddSoftCurrency(prize.prizeValue);
                                        Report(fmt::format("chest {}", prize.prizeValue));
                                    }});
    settings->SetOnScreenHide({this, [this] { Report("chests hidden"); }});
    return settings;
}

// Builds a wheel from copies of the rewards, so that switching one off doesn't change the shared
// asset.
RouletteRewardList TemplatesShowcase::MakeWheel() {
    RouletteRewardList wheel;
    for (const RouletteReward& reward : data->rouletteRewards) {
        wheel.push_back(std::make_shared<RouletteReward>(reward));
        // A prize can be won only once: the flag stored when it is claimed turns it off in later
        // wheels. Other rewards keep the asset's isActive.
        if (reward.rewardType == RouletteRewardType::Prize) wheel.back()->isActive = !CustomPrefStore::GetBool("won_" + reward.id);
    }
    return wheel;
}

ScreenSettings TemplatesShowcase::MakeRoulette() {
    auto settings = std::make_shared<RouletteSettings>();
    settings->SetRouletteRewards(MakeWheel());
    // Later wheels come from the same function, so a prize claimed on this wheel is inactive on
    // the next.
    settings->SetNextRouletteRewards({this, &TemplatesShowcase::MakeWheel});
    // The asset gives hours: 12 becomes 43200 seconds. Converting to double first avoids rounding
    // the product to a float.
    settings->SetRouletteUpdateInterval(Engine::TimeSpan::FromSeconds(static_cast<double>(data->rouletteHours) * 3600));
    settings->SetOnRewardClaimed({this, [this](RouletteReward& reward) {
                                      // Money can be won repeatedly and is added to the balance.
                                      // Anything else is remembered under the key that MakeWheel
                                      // reads, so the two prefixes must stay the same.
                                      if (reward.rewardType == RouletteRewardType::Money)
                                          TemplateServices::AddSoftCurrency(reward.rewardAmount);
                                      else CustomPrefStore::SetBool("won_" + reward.id, true);
                                      Report("wheel " + reward.id);
                                  }});
    settings->SetOnScreenHide({this, [this] { Report("wheel hidden"); }});
    return settings;
}

ScreenSettings TemplatesShowcase::MakePowerMeter() {
    auto settings = std::make_shared<PowerMeterSettings>();
    settings->SetRewards(data->powerMeterRewards);
    // The index must lie within powerMeterObjects, otherwise at throws. That list is separate from
    // the rewards, so keep the two in step when editing the asset.
    settings->SetGetRewardObject({this, [this](int index) { return data->powerMeterObjects.at(static_cast<size_t>(index)).Get(); }});
    settings->SetGetMoney(&TemplateServices::SoftCurrency);
    settings->SetOnRewardGet({this, [this](const PowerMeterReward& reward) {
                                  // Rewards of other types are reported but not credited.
                                  if (reward.rewardType == PowerMeterRewardType::Money)
                                      TemplateServices::AddSoftCurrency(reward.rewardAmount);
                                  Report("hit " + reward.id);
                              }});
    settings->SetOnScreenHide({this, [this] { Report("meter hidden"); }});
    return settings;
}

ScreenSettings TemplatesShowcase::MakeShop() {
    auto settings = std::make_shared<ThreeItemShopScreenSettings>();
    settings->SetRoot(world);
    // The screen reads and changes the balance through these two functions. OnOpen below must not
    // charge or credit anything itself; it only reports.
    settings->SetGetMoney(&TemplateServices::SoftCurrency);
    settings->SetAddMoney(&TemplateServices::AddSoftCurrency);
    // Returns a copy of the asset's list at each request.
    settings->SetGetRewards({this, [this] { return data->shopRewards; }});
    settings->SetOnOpen({this, [this](const ThreeItemShopRewardInfo& reward) { Report("bought " + reward.id); }});
    settings->SetOnClose({this, [this] { Report("shop closed"); }});
    return settings;
}

// ---- the collection

ScreenSettings TemplatesShowcase::MakeGallery() {
    // The tabs are built on the first visit and kept, so later visits share the same objects and
    // don't read the store again. The callbacks below write to the store for the next run.
    if (tabs.empty()) {
        for (size_t t = 0; t < data->tabs.size(); ++t) {
            const ShowcaseTab& from = data->tabs[t];
            auto tab = std::make_shared<GalleryTabData>();
            // Keys contain positions, not names: the third item of the second tab is
            // collected_1_2. Reordering tabs or items in the asset would therefore assign saved
            // progress to different ones.
            const int selected = CustomPrefStore::GetInt(fmt::format("selected_{}", t));
            tab->icon = from.icon;
            tab->randomUnlockPrice = from.price;
            for (size_t k = 0; k < from.items.size(); ++k) {
                auto item = std::make_shared<GalleryItemData>();
                item->icon = from.items[k];
                // Open from the start, or collected earlier. With openedItems at 2, items 0 and 1
                // need no stored flag.
                item->isOpened = static_cast<int>(k) < from.openedItems || CustomPrefStore::GetBool(fmt::format("collected_{}_{}", t, k));
                item->isSelected = static_cast<int>(k) == selected;
                tab->itemsData.push_back(item);
            }
            tabs.push_back(tab);
        }
    }
    auto settings = std::make_shared<GallerySettings>();
    settings->SetData(tabs);
    settings->SetReward(data->galleryReward);
    // The indices arrive as int here and were size_t above, but both print the same digits, so the
    // keys match.
    settings->SetOnItemOpened({this, [this](int tab, int item, const Engine::Any&) {
                                   CustomPrefStore::SetBool(fmt::format("collected_{}_{}", tab, item), true);
                                   Report("collected");
                               }});
    settings->SetOnItemSelected({this, [this](int tab, int item, const Engine::Any&) {
                                     CustomPrefStore::SetInt(fmt::format("selected_{}", tab), item);
                                     Report("selected");
                                 }});
    return settings;
}

// ---- the builder

ScreenSettings TemplatesShowcase::MakeBuilder() {
    auto settings = std::make_shared<Builder::BuilderSettings>();
    settings->SetRoot(world);
    // The builder's currency is stars. The total is read at each call, and a price equal to it is
    // affordable.
    settings->SetIsEnoughCurrency([](int price) { return Stars() >= price; });
    // Doesn't check the total itself, so the check above must come first. With 10 stars, a price
    // of 4 leaves 6.
    settings->SetSpendMoney({this, [this](int price) {
                                 AddStars(-price);
                                 Report(fmt::format("built for {}", price));
                             }});
    settings->SetBuildingPreviewSoundKey("build_choose");
    settings->SetBuildingUnlockSoundKey("building_completed");
    settings->SetDecorUnlockSoundKey("building_completed");
    auto& showed = Builder::IBuilderService::Get().Events().BuilderShowed;
    // Two states use this factory, and each entry runs it again. Without the removal, the handler
    // would be added once more per visit and called several times for one event.
    showed.Remove(this, &TemplatesShowcase::WatchDecorations);
    showed.Add(this, &TemplatesShowcase::WatchDecorations);
    return settings;
}

/// Subscribes again if the builder has a new list, which it creates for each park.
void TemplatesShowcase::WatchDecorations() {
    Builder::BuilderDecorService& decorations = Builder::IBuilderService::Get().DecorService();
    // The event can come repeatedly for the same list. An equal token means that it is already
    // being watched, and starting again would repeat the subscription.
    if (watchedDecorations == decorations.Life()) return;
    // Stored before the calls below, so that a repeated event raised during them returns at the
    // check above.
    watchedDecorations = decorations.Life();
    decorations.StartListeningSubscriptionRequests();
    decorations.SetIsNewObjects();
}

}  // namespace Modules::UiKit::Showcase
