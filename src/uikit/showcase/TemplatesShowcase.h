#pragma once
#include "framework/startup/InitializationQueue.h"
#include "uikit/showcase/ShowcaseData.h"
#include "uikit/templates/GallerySettings.h"

namespace Modules::UiKit::Builder {
class BuilderDecorService;
}
namespace Modules::UiKit::FlowKit {
class FlowSequencer;
}

namespace Modules::UiKit::Showcase {

/// A program around the ready-made meta game: ./play --scene Templates. It starts the services, leads through the
/// kit's flow, and tells each room what it asks. Its progress stands in preferences of its own.
class TemplatesShowcase final : public Engine::Component {
public:
    static constexpr const char* PreferencesName = "templates.txt";
    /// What happened, in the order of the rooms' callbacks; for tests.
    Event<const std::string&> Happened;

protected:
    void OnWake() override;
    void OnStart() override;

private:
    void Say(const std::string& what) { Happened.Raise(what); }
    void PrepareAdvertising();
    void PrepareServices();
    /// The settings are made anew whenever the state is entered.
    template <class Make>
    void Tell(const char* state, Make make);

    ScreenSettings MakeMenu();
    ScreenSettings MakeLevel();
    ScreenSettings MakeResult();
    ScreenSettings MakeSingleChest();
    ScreenSettings MakeChestRoom();
    ScreenSettings MakeRoulette();
    ScreenSettings MakePowerMeter();
    ScreenSettings MakeShop();
    ScreenSettings MakeGallery();
    ScreenSettings MakeBuilder();
    RouletteRewardList MakeWheel();
    void FinishLevel(int stars);
    void WatchDecorations();

    std::vector<General::InitializationQueueConfiguration::ServiceBinding> services;
    Ref<ShowcaseData> data;
    Ref<Transform> world;
    FlowKit::FlowSequencer* flow = nullptr;
    GalleryTabs tabs;  // the collection as it is
    int levelStars = 0;
    Engine::LifeToken watchedDecorations;

    REFLECT(TemplatesShowcase, Engine::Component, services, data, world)
};

}  // namespace Modules::UiKit::Showcase
