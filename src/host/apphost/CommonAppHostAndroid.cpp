/*
 * Calls the static Java method and returns a completed task, so the plug-ins follow without
 * further waiting.
 */
#include "host/apphost/CommonAppHostAndroid.h"

namespace Modules::Vessik {

Engine::Task<> CommonAppHostAndroid::RunAsyncImpl() {
    appHostClass.emplace("org.vessik.foundation.apphost.AppHost");
    appHostClass->CallStatic("run");
    return Engine::Task<>::Completed();
}

}  // namespace Modules::Vessik
