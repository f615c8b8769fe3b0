/*
 * Holds the one event shared by registration and the phone's callback, created on first use and
 * emptied on reset.
 */
#include "platform/native/KxMemoryWarningManager.h"

#include "engine/base/Statics.h"

namespace Modules::General {

Engine::Event<>& KxMemoryWarningManager::OnMemoryWarning() {
    static auto* event = new Engine::Event<>();
    static const Engine::Statics::Reset reset{[] { event->Clear(); }};
    return *event;
}

}  // namespace Modules::General
