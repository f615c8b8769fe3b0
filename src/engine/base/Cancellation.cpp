#include "engine/base/Cancellation.h"

#include "engine/base/Log.h"

namespace Engine {

struct CancellationState {
    std::mutex mutex;
    bool isCancelled = false;
    uint64_t lastNumber = 0;
    std::vector<std::pair<uint64_t, Action>> callbacks;
    std::vector<CancellationCallback> links;  // to the sources that also cancel this one

    void Cancel() {
        std::vector<std::pair<uint64_t, Action>> waiting;
        {
            std::lock_guard lock(mutex);
            if (std::exchange(isCancelled, true)) return;
            waiting.swap(callbacks);
        }
        for (const auto& [number, callback] : waiting) Guarded("callback of a cancellation", nullptr, [&] { callback(); });
    }
};

CancellationCallback& CancellationCallback::operator=(CancellationCallback&& other) noexcept {
    Remove();
    state = std::move(other.state);
    number = other.number;
    return *this;
}

void CancellationCallback::Remove() {
    const auto waiting = std::exchange(state, {}).lock();
    if (!waiting) return;
    Action removed;  // destroyed after the lock is released, since it may hold anything
    std::lock_guard lock(waiting->mutex);
    for (auto& [each, callback] : waiting->callbacks)
        if (each == number) removed = std::move(callback);
    std::erase_if(waiting->callbacks, [this](const auto& each) { return each.first == number; });
}

bool CancellationToken::IsCancelled() const {
    if (!state) return false;
    std::lock_guard lock(state->mutex);
    return state->isCancelled;
}

void CancellationToken::ThrowIfCancelled() const {
    if (IsCancelled()) throw CancelledError("The work is no longer wanted");
}

CancellationCallback CancellationToken::WhenCancelled(Action callback) const {
    CancellationCallback waiting;
    if (!state) return waiting;
    {
        std::lock_guard lock(state->mutex);
        if (!state->isCancelled) {
            waiting.state = state;
            waiting.number = ++state->lastNumber;
            state->callbacks.emplace_back(waiting.number, std::move(callback));
            return waiting;
        }
    }
    callback();
    return waiting;
}

CancellationSource::CancellationSource(int limit) : state(std::make_shared<CancellationState>()) {
    if (limit <= 0) return;
    MainThread::PostLater(limit / 1000.0, [weak = std::weak_ptr(state)] {
        if (const auto late = weak.lock()) late->Cancel();
    });
}

CancellationSource CancellationSource::Linked(const std::vector<CancellationToken>& tokens, int limit) {
    CancellationSource source(limit);
    for (const CancellationToken& token : tokens) {
        source.state->links.push_back(token.WhenCancelled([weak = std::weak_ptr(source.state)] {
            if (const auto linked = weak.lock()) linked->Cancel();
        }));
    }
    return source;
}

CancellationSource& CancellationSource::operator=(CancellationSource&& other) noexcept {
    Cancel();
    state = std::move(other.state);
    return *this;
}

CancellationToken CancellationSource::Token() const {
    CancellationToken token;
    token.state = state;
    return token;
}

void CancellationSource::Cancel() {
    if (state) state->Cancel();
}

/// The timer and the token own the source; if the coroutine owned it, it would keep itself alive.
static Task<> StartDelay(int milliseconds, const CancellationToken& token, CancellationCallback& cancelled) {
    const TaskSource<> source;
    MainThread::PostLater(milliseconds / 1000.0, [source] { source.SetResult(); });
    cancelled = token.WhenCancelled([source] { source.SetCancelled(); });
    return source.GetTask();
}

Task<> Delay(int milliseconds, CancellationToken token) {
    token.ThrowIfCancelled();
    CancellationCallback cancelled;
    const Task<> end = StartDelay(milliseconds, token, cancelled);
    co_await end;
}

}  // namespace Engine
