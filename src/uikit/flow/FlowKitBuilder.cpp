/*
 * Builds a ready-made flow as a graph: it creates the states first, since transitions refer to
 * them, and then connects them. GoesTo returns the state it was called on, so a chain lists the
 * exits of one state, and their order matters: a conditional exit must come before the one to fall
 * back on. Some exits have a name instead and are taken through ExecuteTransition, as the menu's
 * buttons do.
 */
#include "uikit/flow/FlowKitBuilder.h"

#include "uikit/RateUsSettings.h"
#include "uikit/SettingsPopupBase.h"
#include "uikit/flow/BuilderStates.h"
#include "uikit/flow/DataStateService.h"
#include "uikit/flow/FlowStates.h"
#include "uikit/flow/ISequencer.h"
#include "uikit/templates/GallerySettings.h"
#include "uikit/templates/MainMenuSettings.h"
#include "uikit/templates/PowerMeterSettings.h"
#include "uikit/templates/ResultUnlockSettings.h"
#include "uikit/templates/RouletteSettings.h"
#include "uikit/templates/ThreeItemShopSettings.h"

namespace Modules::UiKit::FlowKit {

static std::shared_ptr<MainMenuSettings> CreateMainMenuSettings(ISequencer& sequencer) {
    // The callbacks end up in the settings and refer to the sequencer, so it must outlive them.
    // The names are kept as pointers, which is fine for the constants of Transition.
    const auto execute = [&sequencer](const char* transition) {
        return [&sequencer, transition] { sequencer.ExecuteTransition(transition); };
    };
    auto settings = std::make_shared<MainMenuSettings>();
    settings->SetOnPlayClicked(execute(Transition::ToGameplay));
    settings->SetOnRouletteClicked(execute(Transition::ToRoulette));
    settings->SetOnBuilderClicked(execute(Transition::ToBuilder));
    settings->SetOnSettingsClicked(execute(Transition::ToSettings));
    settings->SetOnShopClicked(execute(Transition::ToShop));
    return settings;
}

static std::shared_ptr<GallerySettings> CreateGallerySettings() {
    auto settings = std::make_shared<GallerySettings>();
    // These callbacks do nothing: the balance reads 0 and added currency is dropped. A game with
    // its own currency has to set its own.
    settings->SetAddCurrency([](int) {});
    settings->SetGetCurrency([] { return 0; });
    settings->SetAdvertisingRewardCallback([](const std::string&, int) {});
    settings->SetOnItemOpened([](int, int, const Engine::Any&) {});
    settings->SetOnItemSelected([](int, int, const Engine::Any&) {});
    settings->SetReward(4);
    settings->SetScrollDirection(GalleryScrollDirection::Horizontal);
    return settings;
}

void FlowKitBuilder::BuildMirovane(ISequencer& sequencer) {
    // A constant expression, so the lambda below can use it without a capture.
    constexpr int keysOfNineChests = 3;
    // Both conditions are functions, so they look at the keys and the rating when a transition is
    // tried, not when the flow is built. Three keys are enough, two are not.
    const Predicate hasKeys = [] { return TemplateServices::Keys() >= keysOfNineChests; };
    const Predicate isUnrated = [] { return !RateUsSettings::Instance().WasGameRateShown(); };

    auto& loader = sequencer.CreateState<LoaderState>(State::Loader, "LoaderScreen");
    auto& runs = sequencer.CreateState<RunsCounterState>("rc", "$runs");
    // Must be set before the flow starts, because the condition for leaving this state reads the
    // counter through it.
    runs.data = &DataStateService::Instance();
    auto& main = sequencer.CreateState(State::Main, UiScreenType::Main, CreateMainMenuSettings(sequencer));
    auto& game = sequencer.CreateState(State::Game, UiScreenType::Ingame);
    const auto resultSettings = std::make_shared<ResultUnlockSettings>();
    resultSettings->SetStarsReward(2);
    auto& win = sequencer.CreateState(State::ResultWin, UiScreenType::ResultUnlock, resultSettings);
    auto& singleChest = sequencer.CreateState(State::SingleChest, UiScreenType::SingleChest);
    auto& nineChest = sequencer.CreateState(State::NineChest, UiScreenType::ChestRoom);
    auto& roulette = sequencer.CreateState(State::Roulette, UiScreenType::Roulette, std::make_shared<RouletteSettings>());
    auto& powerMeter = sequencer.CreateState(State::PowerMeter, UiScreenType::PowerMeter, std::make_shared<PowerMeterSettings>());
    auto& collection = sequencer.CreateState(State::Collection, UiScreenType::Gallery, CreateGallerySettings());
    auto& freeLook = sequencer.CreateState<BuilderFreeLookState>(State::BuilderFreeLook);
    auto& unlock = sequencer.CreateState<BuilderUnlockState>(State::BuilderUnlock);
    auto& store = sequencer.CreateState(State::ItemStore, UiScreenType::ThreeItemShop, std::make_shared<ThreeItemShopScreenSettings>());
    auto& rateUs = sequencer.CreateState<RateUsState>(State::RateUs);
    auto& settings = sequencer.CreateState(State::Settings, UiPopupType::Settings, std::make_shared<PopupSettingsSettings>());
    rateUs.IsExclusiveUI = settings.IsExclusiveUI = false;

    loader.GoesTo(runs);
    // A count of 1 fails the condition, so the player goes straight into a level; from 2 on the
    // menu comes first. The lambda refers to the state itself, which must therefore live as long
    // as its transitions.
    const Predicate isNotFirstRun = [&runs] { return runs.data->Get<int>(RunsCounterState::RUNS_KEY) > 1; };
    runs.GoesTo(main, {isNotFirstRun}).GoesTo(game);
    // These exits wait for a button of the menu. The free look and the settings get no exits of
    // their own below, so they depend on Rollback to return here.
    main.GoesTo(game, Transition::ToGameplay)
        .GoesTo(roulette, Transition::ToRoulette, StateExitType::Rollback)
        .GoesTo(freeLook, Transition::ToBuilder, StateExitType::Rollback)
        .GoesTo(collection, Transition::ToShop, StateExitType::Rollback)
        .GoesTo(settings, Transition::ToSettings, StateExitType::Rollback);
    collection.GoesTo(main);
    // The only way out of a level. No menu button triggers it, so the game has to execute ToResult
    // when a level ends.
    game.GoesTo(win, Transition::ToResult);

    // After a result, each of these screens leads to the next one that has something to offer.
    const auto continueAfterPowerMeter = [&](ISequencerState& state) { state.GoesTo(roulette).GoesTo(store).GoesTo(main); };
    // Each of these helpers adds its own exits and then calls the one before it, so a state gets
    // the whole remaining chain in order: here the strength tester, the wheel, the shop and the
    // menu.
    const auto continueAfterChest = [&](ISequencerState& state) { continueAfterPowerMeter(state.GoesTo(powerMeter)); };
    const auto continueWithChest = [&](ISequencerState& state) {
        // The room with nine chests needs the keys, so it is listed first; the single chest is the
        // fallback. In the opposite order the unconditional exit would come first.
        continueAfterChest(state.GoesTo(nineChest, {hasKeys}).GoesTo(singleChest));
    };
    // In a game already rated and with 3 keys, the condition for rateUs fails and the room with
    // nine chests comes before the single one.
    continueWithChest(win.GoesTo(rateUs, {isUnrated}).GoesTo(unlock, Transition::ToBuilderUnlock));
    continueWithChest(rateUs.GoesTo(unlock, Transition::ToBuilderUnlock));
    continueWithChest(unlock);
    // Neither chest screen leads to the other, so one result gives at most one of them.
    continueAfterChest(nineChest);
    continueAfterChest(singleChest);
    continueAfterPowerMeter(powerMeter);
    // From here on each screen leads only to later ones, so the chain can't loop before it reaches
    // the menu.
    roulette.GoesTo(store).GoesTo(main);
    store.GoesTo(main);
}

}  // namespace Modules::UiKit::FlowKit
