#include "audio/older/StreamingSoundObject.h"

#include "audio/older/SoundsManager.h"

namespace Modules::General {

void StreamingSoundObject::Play(float delay, float fadeIn) {
    SoundObject::Play(delay, fadeIn);
    waitForLoading = true;
    const AssetLink& link = SubItem()->clipref;
    const auto takeIfStillWanted = [this, wanted = SubItem()](const std::shared_ptr<Engine::AudioClip>& loaded) {
        if (waitForLoading && SubItem() == wanted) TakeClip(loaded);
    };
    SoundsManager::Instance()->StreamingBuffer().LoadClip(link.Name(), link.FullPath(), {this, takeIfStillWanted});
}

void StreamingSoundObject::TakeClip(const std::shared_ptr<Engine::AudioClip>& loaded) {
    waitForLoading = false;
    clip = loaded;
    Source().clip = clip.get();
    if (clip) return;
    CustomDebug::LogWarning("Loaded audio clip is null. Name : " + SubItem()->Name());
    StopAtOnce();
}

}  // namespace Modules::General
