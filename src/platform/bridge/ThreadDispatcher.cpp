/*
 * Records the main thread's id when its component wakes, and gives a guarded call an attachment
 * that lasts as long as its scope. Threads other than the main one are attached by the constructor
 * and detached by the destructor, so an exception from the action releases them too.
 */
#include "platform/bridge/ThreadDispatcher.h"

#include "engine/base/MainThread.h"
#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "platform/desktop/JavaMachine.h"

namespace Modules::General {

using namespace Engine;

/// Set once, before other threads read it.
static std::atomic<std::thread::id> mainThread;
static const Statics::Reset reset{[] { mainThread = std::thread::id(); }};

static const Program::AtLoad initialize{[] { SceneObject::Create("ThreadDispatcher")->AddComponent<ThreadDispatcher>(); }};

void ThreadDispatcher::OnWake() { mainThread = std::this_thread::get_id(); }

bool ThreadDispatcher::IsMainThread(std::thread::id thread) {
    const std::thread::id mainId = mainThread;
    return mainId == std::thread::id() || mainId == thread;
}

// The decision is kept in isNeeded so that the destructor undoes exactly what was done here.
ThreadDispatcher::Attachment::Attachment() : isNeeded(!MainThread::IsCurrent()) {
    if (isNeeded) Ostrakit::JavaMachine::AttachCurrentThread();
}
ThreadDispatcher::Attachment::~Attachment() {
    if (isNeeded) Ostrakit::JavaMachine::DetachCurrentThread();
}

}  // namespace Modules::General
