/*
 * Connects the phone's static callbacks to the delegates that were handed to Init.
 */
#include "platform/native/KxTextureManager.h"

#include "engine/base/Statics.h"

namespace Modules::General {

using Loader = KxTextureManager::KxTextureLoader;

// Shared by all loader objects, because the phone's calls carry no object. Deinit clears both by
// calling Init with empty delegates.
static struct { ITextureLoader::Callback callbackTextureLoad, callbackTextureFail; } callbacks;
static const Engine::Statics::Reset reset{[] { callbacks = {}; }};

void Loader::Init(Callback callbackLoad, Callback callbackFail) { callbacks = {std::move(callbackLoad), std::move(callbackFail)}; }

void Loader::OnTextureLoad(TextureManager::Pixels texture, TextureManager::Pixels newTexture) {
    callbacks.callbackTextureLoad.Call(texture, newTexture);
}
void Loader::OnTextureFail(TextureManager::Pixels texture, TextureManager::Pixels newTexture) {
    callbacks.callbackTextureFail.Call(texture, newTexture);
}

}  // namespace Modules::General
