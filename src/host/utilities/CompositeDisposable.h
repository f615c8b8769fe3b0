#pragma once
#include "framework/ioc/IServiceProvider.h"

namespace Modules::Vessik {

/// Things that are given back together. Once that has happened it takes and tells nothing more.
class CompositeDisposable final : public Foundation::Ioc::IDisposable {
public:
    using Item = std::shared_ptr<IDisposable>;

    CompositeDisposable() = default;
    explicit CompositeDisposable(std::vector<Item> items) : disposables(std::move(items)) {}

    int Count() const { return static_cast<int>(Items().size()); }
    void Add(Item item);
    bool Remove(const Item& item);
    bool Contains(const Item& item) const;
    void Clear() { Items().clear(); }
    const std::vector<Item>& All() const { return Items(); }

    /// In the order in which they came. An error ends it, and it may be tried again.
    void Dispose() override;

private:
    const std::vector<Item>& Items() const;
    std::vector<Item>& Items() { return const_cast<std::vector<Item>&>(std::as_const(*this).Items()); }

    std::vector<Item> disposables;
    bool isDisposed = false;
};

}  // namespace Modules::Vessik
