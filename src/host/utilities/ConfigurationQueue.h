#pragma once
#include <deque>
#include <functional>

#include "engine/base/Task.h"

namespace Modules::Vessik {

/// Configuration steps applied one after another; some may be asynchronous.
template <class T>
class ConfigurationQueue final : public Engine::Object {
public:
    using Step = std::function<Engine::Task<>(T&)>;

    /// The step returns a task, or void if it is synchronous.
    template <class F>
    void Add(F step) {
        if constexpr (std::is_void_v<std::invoke_result_t<F, T&>>)
            queue.push_back([step = std::move(step)](T& config) { return step(config), Engine::Task<>::Completed(); });
        else queue.push_back(std::move(step));
    }

    /// Runs all steps, including those added meanwhile. After an error the remaining ones stay queued.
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
