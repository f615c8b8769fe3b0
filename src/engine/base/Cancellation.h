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

/// Passed to work that can be cancelled, by value. A default-constructed token is never cancelled.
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

/// Cancels the work that has its token: with Cancel(), after a timeout, or when destroyed. So work is cancelled
/// with the object that has the source as a member, and when that member is assigned a new source.
///
///     const CancellationSource source(3000);
///     const Response response = co_await client.Send(request, source.Token());
class CancellationSource {
public:
    /// The timeout is in milliseconds of real time; 0 or less means no timeout.
    explicit CancellationSource(int timeout = 0);
    /// Also cancelled when any of these tokens is.
    static CancellationSource Linked(const std::vector<CancellationToken>& tokens, int timeout = 0);
    CancellationSource(CancellationSource&&) = default;
    CancellationSource& operator=(CancellationSource&& other) noexcept;
    ~CancellationSource() { Cancel(); }

    CancellationToken Token() const;
    bool IsCancelled() const { return Token().IsCancelled(); }
    void Cancel();

private:
    std::shared_ptr<CancellationState> state;
};

/// Finishes after a duration in real time, also while the game is paused, but not before the next frame.
Task<> Delay(int milliseconds, CancellationToken token = {});

}  // namespace Engine
