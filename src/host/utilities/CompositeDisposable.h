#pragma once
#include "framework/ioc/IServiceProvider.h"

namespace Modules::Vessik {

/// Disposes of several objects together. After that, all other methods throw an object-disposed error.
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

    /// Disposes of the objects in the order they were added. After an exception it can be called again.
    void Dispose() override;

private:
    const std::vector<Item>& Items() const;
    std::vector<Item>& Items() { return const_cast<std::vector<Item>&>(std::as_const(*this).Items()); }

    std::vector<Item> disposables;
    bool isDisposed = false;
};

}  // namespace Modules::Vessik
