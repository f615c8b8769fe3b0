/*
 * Builds the sample's view of the flow whenever the object is enabled, reading title, colour and
 * buttons from the sequencer's current state. Named transitions become buttons that execute them,
 * and one more button hides the state's own screen.
 */
#include "uikit/flow/FlowSampleRoom.h"

#include <cmath>

#include "uikit/UiManager.h"
#include "uikit/flow/FlowSequencer.h"

namespace Modules::UiKit::FlowKit {

using namespace Engine;

void FlowSampleRoom::OnEnable() {
    for (const auto& each : std::exchange(buttons, {}))
        if (each) Destroy(&each->Owner());
    FlowSequencer& sequencer = FlowSequencer::Instance();
    const ISequencerState* state = sequencer.CurrentState();
    if (!state) return;
    title->text = state->StateAlias;
    // Neighbouring states get different colours, so that changes are visible.
    const auto id = static_cast<float>(state->StateId());
    // State 5 gives red 0.35 + 0.1 * 1 = 0.45 and green 0.45 + 0.1 * 2 = 0.65. A combination comes
    // back only after 12 ids.
    background->color = Color(0.35f + 0.1f * std::fmod(id, 4.0f), 0.45f + 0.1f * std::fmod(id, 3.0f), 0.85f).WithAlpha(background->color.a);
    for (const auto& transition : state->Transitions())
        if (const std::string& alias = transition->Alias; !alias.empty())
            AddButton(alias, [&sequencer, alias] { sequencer.ExecuteTransition(alias); });
    AddButton("close", [id = state->PrefabAlias] { UiManager::Instance()->Hide(id); });
}

void FlowSampleRoom::AddButton(const std::string& text, Action action) {
    auto* button = Instantiate(buttonPrefab.Get(), buttonsRoot);
    button->GetComponentInChildren<Label>()->text = text;
    button->Click.Add(std::move(action));
    buttons.emplace_back(button);
}

}  // namespace Modules::UiKit::FlowKit
