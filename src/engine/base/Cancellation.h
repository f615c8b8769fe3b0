#pragma once
#include <memory>
#include <vector>

#include "engine/base/Task.h"

namespace Engine {

/// A callback registered for a cancellation; unregistered when this is destroyed.
class CancellationCallback {
public:
    CancellationCallback() = default;
    CancellationCallback(CancellationCallback&&) = default;
    CancellationCallback& operator=(CancellationCallback&& other) noexcept;
    ~CancellationCallback() { Remove(); }

private:
    friend class CancellationToken;
    void Remove();
    std::weak_ptr<struct CancellationState> state;
    uint64_t number = 0;
};

/// Tells work whether it is still wanted. Passed by value; a default-constructed token is never cancelled.
class CancellationToken {
public:
    CancellationToken() = default;

    bool IsCancelled() const;
    void ThrowIfCancelled() const;
    /// Called on the cancelling thread, or immediately if already cancelled.
    [[nodiscard]] CancellationCallback WhenCancelled(Action callback) const;

private:
    friend class CancellationSource;
    std::shared_ptr<CancellationState> state;
};

/// Cancels work: explicitly, after a time limit, or on destruction. So a member cancels its work along with its
/// owner, and assigning a new source cancels the old one's work.
///
///     CancellationSource limit(3000);
///     const Answer answer = co_await client.Send(request, limit.Token());
class CancellationSource {
public:
    /// Limit in milliseconds of real time; none if 0 or less.
    explicit CancellationSource(int limit = 0);
    /// Also cancelled as soon as any of these tokens is.
    static CancellationSource Linked(const std::vector<CancellationToken>& tokens, int limit = 0);
    CancellationSource(CancellationSource&&) = default;
    CancellationSource& operator=(CancellationSource&& other) noexcept;
    ~CancellationSource() { Cancel(); }

    CancellationToken Token() const;
    bool IsCancelled() const { return Token().IsCancelled(); }
    void Cancel();

private:
    std::shared_ptr<CancellationState> state;
};

/// Waits that many milliseconds of real time, at
/// least one frame, even while the game is paused.
Task<> Delay(int milliseconds, CancellationToken token = {});

}  // namespace Engine
