/*
 * Counts attachments per thread, so that nested calls balance: after two attaches and one detach
 * the count is 1, and the thread still counts as attached.
 */
#include "platform/desktop/JavaMachine.h"

#include "engine/base/MainThread.h"
#include "platform/desktop/PluginThread.h"

namespace Ostrakit {

static thread_local int attachments = 0;

void JavaMachine::AttachCurrentThread() { ++attachments; }
void JavaMachine::DetachCurrentThread() { --attachments; }
bool JavaMachine::IsCurrentThreadAttached() { return attachments > 0 || Engine::MainThread::IsCurrent() || PluginThread::IsCurrent(); }

}  // namespace Ostrakit
