#include "uikit/flow/FlowSample.h"

#include <cmath>

#include "ads/manager/AdsNecessaryInfoServiceImplementation.h"
#include "ads/manager/AdvertisingManager.h"
#include "framework/Services.h"
#include "framework/startup/InitializationQueue.h"
#include "framework/statistics/StatisticsManager.h"
#include "uikit/flow/FlowKitBuilder.h"
#include "uikit/flow/FlowSequencer.h"
#include "uikit/flow/MirovaneFlowAbTestData.h"

namespace Modules::UiKit::FlowKit {

using namespace Engine;
using General::Services;

void FlowSample::OnStart() {
    UiManager* manager = Instantiate(uiManagerPrefab.Get());
    manager->Initialize(nullptr);
    manager->Register(Services::Container(), {}, {});

    const auto advertising = std::make_shared<Advertising::AdvertisingManagerSettings>();
    advertising->AdvertisingInfo = std::make_shared<Advertising::AdsNecessaryInfoServiceImplementation>();
    advertising->AbTestData = {std::make_shared<MirovaneFlowAbTestData>(), std::make_shared<Advertising::DefaultAdvertisingTestData>()};
    Services::CreateServiceSingleton<General::IAdvertisingManagerSettings, Advertising::AdvertisingManagerSettings>(advertising);
    General::InitializationQueue::Instance().AddService<General::StatisticsManager>().AddService<Advertising::AdvertisingManager>();

    FlowSequencer& sequencer = FlowSequencer::Instance();
    FlowKitBuilder::BuildMirovane(sequencer);
    sequencer.SetState(State::Loader);
}

void FlowSampleRoom::OnEnable() {
    for (const auto& each : std::exchange(buttons, {}))
        if (each) Destroy(&each->Owner());
    FlowSequencer& sequencer = FlowSequencer::Instance();
    const ISequencerState* state = sequencer.CurrentState();
    if (!state) return;
    title->text = state->StateAlias;
    // Neighbours differ, so that one sees a change.
    const auto id = static_cast<float>(state->StateId());
    background->color = Color(0.35f + 0.1f * std::fmod(id, 4.0f), 0.45f + 0.1f * std::fmod(id, 3.0f), 0.85f).WithAlpha(background->color.a);
    for (const auto& way : state->Transitions())
        if (!way->Alias.empty()) AddButton(way->Alias, [&sequencer, alias = way->Alias] { sequencer.ExecuteTransition(alias); });
    AddButton("close", [id = state->PrefabAlias] { UiManager::Instance()->Hide(id); });
}

void FlowSampleRoom::AddButton(const std::string& text, Action action) {
    auto* button = Instantiate(buttonPrefab.Get(), buttonsRoot);
    button->GetComponentInChildren<Label>()->text = text;
    button->Click.Add(std::move(action));
    buttons.emplace_back(button);
}

}  // namespace Modules::UiKit::FlowKit
