#pragma once
#include "game/shop/PageDot.h"

namespace Mirovane {

/// A row of dots that says which page one looks at. A single page needs none.
class PagesHandler final : public Component {
public:
    void Init(int pagesNum, int currentPage);
    /// -1 before the first.
    int CurrentPage() const { return currentPageIndex; }
    /// Beyond the last one is the last one.
    void SwitchPage(int pageIndex);

private:
    Ref<PageDot> pageDotPrefab;
    std::vector<Ref<PageDot>> dots;  // those beyond the number of pages are hidden, and wait for more
    int pagesCount = 0;
    int currentPageIndex = -1;
    REFLECT(PagesHandler, Component, pageDotPrefab)
};

}  // namespace Mirovane
