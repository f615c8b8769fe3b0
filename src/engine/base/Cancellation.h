#pragma once
#include <memory>
#include <vector>

#include "engine/base/Task.h"

namespace Engine {

/// A callback that waits for a cancellation, for as long as this lives.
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

/// Tells work whether it is still wanted. Handed on by value; one made from nothing is never cancelled.
class CancellationToken {
public:
    CancellationToken() = default;

    bool IsCancelled() const;
    void ThrowIfCancelled() const;
    /// Calls back on the thread that cancels, at once when that has happened already.
    [[nodiscard]] CancellationCallback WhenCancelled(Action callback) const;

private:
    friend class CancellationSource;
    std::shared_ptr<CancellationState> state;
};

/// Ends work that is no longer wanted: by hand, by a time limit, or by going itself. So whoever keeps it as
/// a member takes the work along when it goes, and a new one in its place ends what ran by the old.
///
///     CancellationSource limit(3000);
///     const Answer answer = co_await client.Send(request, limit.Token());
class CancellationSource {
public:
    /// Milliseconds on the real clock; no limit when 0 or less.
    explicit CancellationSource(int limit = 0);
    /// One that is cancelled with the first of these, too.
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

/// Waits so many milliseconds on the real clock, whether the game stands still or not, a frame at least.
/// Cancelled with the token.
Task<> Delay(int milliseconds, CancellationToken token = {});

}  // namespace Engine
