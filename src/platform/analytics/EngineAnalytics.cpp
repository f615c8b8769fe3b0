/*
 * Logs the names of custom events and keeps the latest ones in memory for RecentEvents. Recording
 * is switched off at load and does nothing until SetEnabled(true). Switching it off again stops
 * new events but keeps those already recorded.
 */
#include "platform/analytics/EngineAnalytics.h"

#include <deque>

#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "framework/log/CustomDebug.h"

namespace Modules::General {

static constexpr size_t MaxEvents = 64;

static bool isEnabled = true;
static std::deque<std::string>& Events() {
    static auto* events = new std::deque<std::string>();
    return *events;
}
static const Engine::Statics::Reset reset{[] {
    isEnabled = true;
    Events().clear();
}};
/// Nothing is recorded before the player's decision.
static const Engine::Program::AtLoad atLoad{[] { EngineAnalytics::SetEnabled(false); }};

void EngineAnalytics::SetEnabled(bool value) { isEnabled = value; }
bool EngineAnalytics::IsEnabled() { return isEnabled; }

void EngineAnalytics::CustomEvent(const std::string& name) {
    if (!isEnabled) return;
    CustomDebug::Log("Analytics event " + name);
    // Drops the oldest event to make room, so the 65th pushes out the first.
    if (Events().size() == MaxEvents) Events().pop_front();
    Events().push_back(name);
}

std::vector<std::string> EngineAnalytics::RecentEvents() { return {Events().begin(), Events().end()}; }

}  // namespace Modules::General
