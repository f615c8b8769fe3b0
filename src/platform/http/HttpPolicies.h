/*
 * Wraps an HTTP operation so that a request is repeated or held back without its caller noticing.
 * The repeaters share one loop in BaseRepeater: it sends, looks at the status, and asks the
 * subclass through GetNextDelayTime how long to wait or whether to give up. Subclasses differ only
 * in that answer, which they derive from an attempt counter cleared by Reset at the start of a
 * send. InternetReachabilityWaiter has no loop of its own: it waits for a connection, then sends
 * once.
 */
#pragma once
#include "engine/base/Log.h"
#include "platform/http/HttpOperation.h"
#include "platform/http/TaskExtensions.h"

namespace Http {

/// Repeats the request until the status is below 400 or no attempts are left, then returns the last response. If
/// there is no response at all, it doesn't retry.
template <class T>
class BaseRepeater : public IHttpPolicy<T> {
public:
    explicit BaseRepeater(typename IHttpOperation<T>::Ptr operation) : operation(std::move(operation)) {}

    // The policy must already be owned by a shared_ptr, since shared_from_this needs an owner.
    Engine::Task<T> SendAsync(Engine::CancellationToken cancellationToken = {}) override {
        return Repeat(std::static_pointer_cast<BaseRepeater>(this->shared_from_this()), std::move(cancellationToken));
    }

protected:
    /// Milliseconds until the next attempt; negative to stop.
    virtual int GetNextDelayTime() = 0;
    virtual void Reset() = 0;

private:
    // Static, with the owner passed by value: the coroutine's own reference keeps the repeater,
    // its settings and its counter alive while the request or the delay is pending.
    static Engine::Task<T> Repeat(std::shared_ptr<BaseRepeater> self, Engine::CancellationToken token) {
        self->Reset();
        for (;;) {
            T response = co_await self->operation->SendAsync(token);
            if (response.ResponseCode < HttpResponseCode::BadRequest) co_return response;
            const int delay = self->GetNextDelayTime();
            // Giving up isn't an error here. The caller gets the last failed response and must
            // check its status.
            if (delay < 0) co_return response;
            Engine::Log::Info("[BaseRepeater] Retry to perform operation in {} milliseconds.", delay);
            // The same token covers the request and the pause, so a cancellation also ends a long
            // wait between attempts.
            co_await Engine::Delay(delay, token);
        }
    }

    const typename IHttpOperation<T>::Ptr operation;
};

template <class T>
class UniformRepeater final : public BaseRepeater<T> {
public:
    using BaseRepeater<T>::BaseRepeater;

    int Delay = 1000;     // milliseconds
    int MaxAttempts = 2;  // 0: no limit

    std::shared_ptr<UniformRepeater> SetDelay(int value) { return Delay = value, Self(); }
    std::shared_ptr<UniformRepeater> SetMaxAttempts(int value) { return MaxAttempts = value, Self(); }
    std::shared_ptr<UniformRepeater> MakeInfinity() { return SetMaxAttempts(0); }

protected:
    // The limit counts requests, not retries. With MaxAttempts 2, the first failure makes attempt
    // 1 and returns Delay; the second makes it 2 and returns -1, so there is one retry. With 0 the
    // counter isn't even touched.
    int GetNextDelayTime() override { return MaxAttempts > 0 && ++attempt >= MaxAttempts ? -1 : Delay; }
    void Reset() override { attempt = 0; }

private:
    std::shared_ptr<UniformRepeater> Self() { return std::static_pointer_cast<UniformRepeater>(this->shared_from_this()); }

    int attempt = 0;
};

template <class T>
class IncrementalRepeater final : public BaseRepeater<T> {
public:
    using BaseRepeater<T>::BaseRepeater;

    int BaseDelay = 1000;  // milliseconds by which the delay grows with each attempt
    int MaxDelay = 0;      // 0: no limit
    int MaxAttempts = 3;   // 0: no limit

    std::shared_ptr<IncrementalRepeater> SetBaseDelay(int value) { return BaseDelay = value, Self(); }
    std::shared_ptr<IncrementalRepeater> SetMaxDelay(int value) { return MaxDelay = value, Self(); }
    std::shared_ptr<IncrementalRepeater> SetMaxAttempts(int value) { return MaxAttempts = value, Self(); }
    std::shared_ptr<IncrementalRepeater> MakeInfinity() { return SetMaxAttempts(0); }

protected:
    int GetNextDelayTime() override {
        ++attempt;
        if (MaxAttempts > 0 && attempt >= MaxAttempts) return -1;
        // Grows linearly: with the defaults, failures 1 and 2 wait 1000 and 2000 ms, and the third
        // stops. A MaxDelay of 1500 would shorten the second wait to 1500.
        const int delay = BaseDelay * attempt;
        return MaxDelay > 0 ? std::min(delay, MaxDelay) : delay;
    }
    void Reset() override { attempt = 0; }

private:
    std::shared_ptr<IncrementalRepeater> Self() { return std::static_pointer_cast<IncrementalRepeater>(this->shared_from_this()); }

    int attempt = 0;
};

template <class T>
class InternetReachabilityWaiter final : public IHttpPolicy<T> {
public:
    explicit InternetReachabilityWaiter(typename IHttpOperation<T>::Ptr operation) : operation(std::move(operation)) {}
    Engine::Task<T> SendAsync(Engine::CancellationToken cancellationToken = {}) override {
        return WaitAndSend(operation, std::move(cancellationToken));
    }

private:
    // Takes the operation itself rather than the waiter, so the waiter may be destroyed while the
    // task is still running.
    static Engine::Task<T> WaitAndSend(typename IHttpOperation<T>::Ptr operation, Engine::CancellationToken token) {
        co_await TaskExtensions::WaitForInternetReachableAsync(token);
        T response = co_await operation->SendAsync(token);
        co_return response;
    }

    const typename IHttpOperation<T>::Ptr operation;
};

}  // namespace Http
