/*
 * Turns the names in a loaded controller into indices, so that a running animator needs no
 * lookups. Conditions are first read from their short text form; once everything is loaded, each
 * transition is matched to its state and parameters, and those that refer to unknown names are
 * logged and removed.
 */
#include "engine/animation/AnimatorController.h"

#include <nlohmann/json.hpp>

#include "engine/base/Text.h"
#include "engine/resources/Resources.h"

namespace Engine {

// Returns false for anything but a string. In "Speed > 0.5" the sign splits the text into the
// parameter "Speed" and the value 0.5. Text without a sign, such as "!IsWalking", tests whether
// the parameter is set.
bool AnimatorCondition::ReadShorthand(const Json& json, AnimatorCondition& condition) {
    if (!json.is_string()) return false;
    const auto text = json.get<std::string>();
    static constexpr std::pair<std::string_view, Test> tests[] = {
        {"==", Test::Equal}, {"!=", Test::NotEqual}, {">", Test::Greater}, {"<", Test::Less}};
    for (const auto& [sign, test] : tests) {
        const size_t at = text.find(sign);
        if (at == std::string::npos) continue;
        const std::optional<float> value = ParseFloat(std::string_view(text).substr(at + sign.size()));
        if (!value) throw FormatError(": a number is expected after " + std::string(sign));
        condition = {std::string(Trim(std::string_view(text).substr(0, at))), test, *value};
        return true;
    }
    if (text.starts_with('!')) condition = {text.substr(1), Test::IsNotSet};
    else condition = {text, Test::IsSet};
    return true;
}

void AnimatorController::Resolve(std::vector<AnimatorTransition>& transitions, const std::string& location) {
    const auto indexOf = [](const auto& map, const std::string& name) {
        int index = 0;
        for (const auto& [key, value] : map) {
            if (key == name) return index;
            ++index;
        }
        return -1;
    };
    for (AnimatorTransition& transition : transitions) {
        transition.index = indexOf(states, transition.to);
        if (transition.index < 0) LogContentError(Path(), location, FormatError(": there is no state " + transition.to));
        // Without this, a transition with no conditions would be possible at once and its state
        // would be left as soon as it is entered.
        if (transition.when.empty() && !transition.exitTime) transition.exitTime = 1;
        for (AnimatorCondition& condition : transition.when) {
            condition.index = indexOf(parameters, condition.parameter);
            if (condition.index < 0) LogContentError(Path(), location, FormatError(": there is no parameter " + condition.parameter));
        }
    }
    // Dropped as a whole: removing just the unknown condition would let the transition happen too
    // easily.
    std::erase_if(transitions, [](const AnimatorTransition& each) {
        return each.index < 0 || std::any_of(each.when.begin(), each.when.end(), [](auto& condition) { return condition.index < 0; });
    });
}

void AnimatorController::OnLoaded() {
    // Playback starts at index 0 without checking.
    if (states.empty()) throw FormatError("states: at least one is expected");
    for (auto& [name, state] : states) {
        std::erase(state.behaviours, nullptr);  // those that couldn't be read
        Resolve(state.transitions, "states." + name + ".transitions");
        if (state.ownClip) state.ownClip->Prepare(Path(), "states." + name + ".ownClip.");
    }
    Resolve(anyState, "anyState");
}

}  // namespace Engine
