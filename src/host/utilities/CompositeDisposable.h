#pragma once
#include <span>

#include "framework/ioc/IServiceProvider.h"

namespace Modules::Vessik {

/// Disposes of several objects together. After that, all other methods throw an object-disposed error.
class CompositeDisposable final : public Foundation::Ioc::IDisposable {
public:
    using Item = std::shared_ptr<IDisposable>;

    explicit CompositeDisposable(size_t capacity = 0) { disposables.reserve(capacity); }
    explicit CompositeDisposable(std::vector<Item> items) : disposables(std::move(items)) {}

    int Count() const { return static_cast<int>(Items().size()); }
    bool IsReadOnly() const { return false; }
    void Add(Item item);
    bool Remove(const Item& item);
    bool Contains(const Item& item) const;
    void Clear() { Items().clear(); }
    void CopyTo(std::span<Item> array, size_t arrayIndex) const;
    auto begin() const { return Items().begin(); }
    auto end() const { return Items().end(); }

    /// Disposes of the objects in the order they were added. After an exception it can be called again.
    void Dispose() override;

private:
    const std::vector<Item>& Items() const;
    std::vector<Item>& Items() { return const_cast<std::vector<Item>&>(std::as_const(*this).Items()); }

    std::vector<Item> disposables;
    bool isDisposed = false;
};

}  // namespace Modules::Vessik
