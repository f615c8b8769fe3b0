#pragma once

namespace Modules::UiKit::FlowKit {

class ISequencer;

/// Names of the ready-made flow's states.
struct State {
    static constexpr const char *Loader = "loader", *Main = "main", *Game = "gameplay", *Settings = "settings", *ResultWin = "win",
                                *SingleChest = "single_chest", *NineChest = "nine_chest", *Roulette = "roulette",
                                *PowerMeter = "powermeter", *ItemStore = "item_store", *Collection = "collection",
                                *BuilderFreeLook = "builder_free_look", *BuilderUnlock = "builder_unlock", *RateUs = "rate_us";
};

/// Names of transitions for ISequencer::ExecuteTransition.
struct Transition {
    static constexpr const char *ToMain = "to_main", *ToGameplay = "to_gameplay", *ToResult = "to_result", *ToShop = "to_shop",
                                *ToRoulette = "to_roulette", *ToBuilder = "to_builder_free_look", *ToBuilderUnlock = "to_builder_unlock",
                                *ToSettings = "to_settings";
};

/// The ready-made flow: loader, menu, level, result, a chain of rewards, and back to the menu.
/// To change it, add conditions to the transitions from GetTransitionsToState, or add your own transitions with
/// TransitionPriority::High, which are tried first.
class FlowKitBuilder {
public:
    /// Fills an empty sequencer. Before you start it with the state "loader", set the settings of the two chest screens,
    /// the strength tester and the shop: without them the flow stops there. The wheel and the collection open, but empty.
    static void BuildMirovane(ISequencer& sequencer);
};

}  // namespace Modules::UiKit::FlowKit
