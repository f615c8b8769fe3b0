/*
 * Shares one mutex-guarded state between a source, its tokens and its callback registrations. A
 * source and its tokens own the state, while registrations, timers and links to other sources
 * refer to it weakly, so none of them keeps it alive. Cancelling sets a flag once and then runs
 * the callbacks registered so far. Delay builds on this by letting a timer or a cancellation end
 * the same task.
 */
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
            // Only the first call gets past this, so a timeout, a link and a destructor may all
            // cancel the same state.
            if (std::exchange(isCancelled, true)) return;
            waiting.swap(callbacks);
        }
        // Runs with the mutex released, because it isn't recursive and a callback may use a token
        // or registration of this same state.
        for (const auto& [number, callback] : waiting) Guarded("cancellation callback", nullptr, [&] { callback(); });
    }
};

CancellationCallback& CancellationCallback::operator=(CancellationCallback&& other) noexcept {
    Remove();
    state = std::move(other.state);
    number = other.number;
    return *this;
}

void CancellationCallback::Remove() {
    // Emptying the state first makes a second Remove do nothing.
    const auto cancellation = std::exchange(state, {}).lock();
    if (!cancellation) return;
    Action removed;  // destroyed after the lock is released, since its captures may do anything
    std::lock_guard lock(cancellation->mutex);
    for (auto& [each, callback] : cancellation->callbacks)
        if (each == number) removed = std::move(callback);
    std::erase_if(cancellation->callbacks, [this](const auto& each) { return each.first == number; });
}

bool CancellationToken::IsCancelled() const {
    if (!state) return false;
    std::lock_guard lock(state->mutex);
    return state->isCancelled;
}

void CancellationToken::ThrowIfCancelled() const {
    if (IsCancelled()) throw CancelledError("The operation was cancelled");
}

CancellationCallback CancellationToken::WhenCancelled(Action callback) const {
    CancellationCallback registration;
    if (!state) return registration;
    {
        std::lock_guard lock(state->mutex);
        // Checked under the same lock that adds the callback; otherwise a Cancel in between would
        // miss it, and it would never run.
        if (!state->isCancelled) {
            registration.state = state;
            registration.number = ++state->lastNumber;
            state->callbacks.emplace_back(registration.number, std::move(callback));
            return registration;
        }
    }
    callback();
    return registration;
}

CancellationSource::CancellationSource(int timeout) : state(std::make_shared<CancellationState>()) {
    if (timeout <= 0) return;
    // Dividing by 1000.0 keeps fractions of a second: 1500 becomes 1.5.
    MainThread::PostLater(timeout / 1000.0, [weak = std::weak_ptr(state)] {
        if (const auto state = weak.lock()) state->Cancel();
    });
}

CancellationSource CancellationSource::Linked(const std::vector<CancellationToken>& tokens, int timeout) {
    CancellationSource source(timeout);
    for (const CancellationToken& token : tokens) {
        // The new state owns these registrations, so they're removed with it. A token that is
        // already cancelled cancels the new source right here.
        source.state->links.push_back(token.WhenCancelled([weak = std::weak_ptr(source.state)] {
            if (const auto linked = weak.lock()) linked->Cancel();
        }));
    }
    return source;
}

CancellationSource& CancellationSource::operator=(CancellationSource&& other) noexcept {
    // Must come before the state is replaced, or work holding the old tokens would go on
    // uncancelled.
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

/// A separate function, so that the coroutine doesn't own the source: they would keep each other alive.
static Task<> StartDelay(int milliseconds, const CancellationToken& token, CancellationCallback& cancelled) {
    const TaskSource<> source;
    MainThread::PostLater(milliseconds / 1000.0, [source] { source.SetResult(); });
    cancelled = token.WhenCancelled([source] { source.SetCancelled(); });
    return source.GetTask();
}

Task<> Delay(int milliseconds, CancellationToken token) {
    token.ThrowIfCancelled();
    // Lives in the coroutine's frame, so the callback stays registered during the wait and is
    // removed when the delay ends.
    CancellationCallback cancelled;
    const Task<> end = StartDelay(milliseconds, token, cancelled);
    co_await end;
}

}  // namespace Engine
