/*
 * Starts the ready-made flow in a scene: it creates the UI manager, registers the advertising
 * settings, queues the statistics and advertising services, and then fills the shared sequencer.
 * Setting the first state comes last, because that sets the flow going.
 */
#include "uikit/flow/FlowSample.h"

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
    // Registered directly, with empty callbacks, since the manager isn't among the services added
    // to the queue below.
    manager->Register(Services::Container(), {}, {});

    const auto advertising = std::make_shared<Advertising::AdvertisingManagerSettings>();
    advertising->AdvertisingInfo = std::make_shared<Advertising::AdsNecessaryInfoServiceImplementation>();
    advertising->AbTestData = {std::make_shared<MirovaneFlowAbTestData>(), std::make_shared<Advertising::DefaultAdvertisingTestData>()};
    // The settings go into the container before the advertising manager is queued, so they are
    // already there when it is.
    Services::CreateServiceSingleton<General::IAdvertisingManagerSettings, Advertising::AdvertisingManagerSettings>(advertising);
    General::InitializationQueue::Instance().AddService<General::StatisticsManager>().AddService<Advertising::AdvertisingManager>();

    FlowSequencer& sequencer = FlowSequencer::Instance();
    FlowKitBuilder::BuildMirovane(sequencer);
    // The loader state exists only once BuildMirovane has created it.
    sequencer.SetState(State::Loader);
}

}  // namespace Modules::UiKit::FlowKit
