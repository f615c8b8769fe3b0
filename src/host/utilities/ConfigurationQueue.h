#pragma once
#include <deque>
#include <functional>

#include "engine/base/Task.h"

namespace Modules::Vessik {

/// Steps that are applied to a configuration one after another, some of which take their time.
template <class T>
class ConfigurationQueue final : public Engine::Object {
public:
    using Step = std::function<Engine::Task<>(T&)>;

    /// A step gives a task, or nothing when it is done at once.
    template <class F>
    void Add(F step) {
        if constexpr (std::is_void_v<std::invoke_result_t<F, T&>>)
            queue.push_back([step = std::move(step)](T& config) { return step(config), Engine::Task<>::Completed(); });
        else queue.push_back(std::move(step));
    }

    /// Runs every step, those too that come meanwhile. After an error the others stay for the next time.
    Engine::Task<> Process(T& config) {
        while (!queue.empty()) {
            const Step step = std::move(queue.front());
            queue.pop_front();
            co_await step(config);
        }
    }

private:
    std::deque<Step> queue;
};

}  // namespace Modules::Vessik
