/*
 * Keeps a list of shared objects and disposes of them in one go. The other methods reach the list
 * through Items(), which checks whether the collection is already disposed. Dispose bypasses that
 * check, so a second call simply returns.
 */
#include "host/utilities/CompositeDisposable.h"

#include <algorithm>

namespace Modules::Vessik {

const std::vector<CompositeDisposable::Item>& CompositeDisposable::Items() const {
    if (isDisposed) throw Engine::ObjectDisposedError("CompositeDisposable");
    return disposables;
}

void CompositeDisposable::Add(Item item) {
    if (item) Items().push_back(std::move(item));
    else Items();
}

bool CompositeDisposable::Remove(const Item& item) {
    const auto found = std::find(Items().begin(), Items().end(), item);
    if (!item || found == Items().end()) return false;
    Items().erase(found);
    return true;
}

bool CompositeDisposable::Contains(const Item& item) const {
    return std::find(Items().begin(), Items().end(), item) != Items().end() && item;
}

void CompositeDisposable::CopyTo(std::span<Item> array, size_t arrayIndex) const {
    // Subtracting only after the first test keeps the unsigned difference from wrapping; 3 items
    // at index 3 of 5 fail, as 3 > 2.
    if (arrayIndex > array.size() || Items().size() > array.size() - arrayIndex) throw Engine::ArgumentError("The array is too small");
    std::copy(begin(), end(), array.begin() + static_cast<ptrdiff_t>(arrayIndex));
}

void CompositeDisposable::Dispose() {
    if (isDisposed) return;
    for (const Item& item : std::vector(disposables))  // an item may remove itself
        if (item) item->Dispose();
    disposables.clear();
    // Set last, since Items() must not throw while items remove themselves in the loop.
    isDisposed = true;
}

}  // namespace Modules::Vessik
