#include "audio/older/StreamingSoundObject.h"

#include "audio/older/SoundsManager.h"

namespace Modules::General {

void StreamingSoundObject::Play(float delay, float fadeIn) {
    SoundObject::Play(delay, fadeIn);
    waitForLoading = true;
    const AssetLink& link = SubItem()->clipref;
    const auto onLoaded = [this, requested = SubItem()](const std::shared_ptr<Engine::AudioClip>& loaded) {
        // The object may play another sound by now.
        if (waitForLoading && SubItem() == requested) SetClip(loaded);
    };
    SoundsManager::Instance()->StreamingBuffer().LoadClip(link.FullPath(), link.FullPath(), {this, onLoaded});
}

void StreamingSoundObject::SetClip(const std::shared_ptr<Engine::AudioClip>& loaded) {
    waitForLoading = false;
    clip = loaded;
    Source().clip = clip.get();
    if (clip) return;
    CustomDebug::LogWarning("Loaded audio clip is null. Name : " + SubItem()->Name());
    StopImmediately();
}

}  // namespace Modules::General
