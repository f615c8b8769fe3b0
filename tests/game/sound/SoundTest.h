#pragma once
#include "audio/SoundManager.h"
#include "engine/resources/Resources.h"
#include "game/GameTest.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/sound/SoundsService.h"

/// The game's services and its sound manager.
class SoundTest : public GameTest {
protected:
    SoundTest() {
        Folder();  // now, since creating it unloads all assets
        manager = Engine::Instantiate(Engine::Resources::Load<Modules::General::SoundManager>("Prefabs/Managers/SoundManager"));
    }

    Mirovane::IGameEventService& Events() { return hub.GameEventService(); }

    /// The names of all sounds being played, muted or not, in the order in which they started.
    std::vector<std::string> Playing() const {
        std::vector<std::string> names;
        for (const auto* source : manager->GetComponentsInChildren<Engine::AudioSource>())
            if (source->IsPlaying()) names.push_back(source->clip->Name());
        return names;
    }
    /// The sounds that an action starts immediately.
    template <class Action>
    std::vector<std::string> StartedBy(Action&& action) {
        manager->StopAll();
        RunFrames(1);
        action();
        return Playing();
    }
    Engine::AudioSource* Source(const std::string& name) const {
        for (auto* source : manager->GetComponentsInChildren<Engine::AudioSource>())
            if (source->clip->Name() == name) return source;
        return nullptr;
    }

    Modules::General::SoundManager* manager;
    Hc::Services::ServicesHub& hub = Hc::Services::ServicesHub::Instance();
    Hc::Services::ISoundsService& sounds = hub.Sounds();
};
