#pragma once
#include "game/shop/PageDot.h"

namespace Mirovane {

/// A row of dots that indicates the current page. Hidden if there is only one.
class PagesHandler final : public Component {
public:
    void Init(int pagesNum, int currentPage);
    /// -1 until set.
    int CurrentPage() const { return currentPageIndex; }
    /// Limited to the last page.
    void SwitchPage(int pageIndex);

private:
    Ref<PageDot> pageDotPrefab;
    std::vector<Ref<PageDot>> dots;  // surplus ones are hidden and reused
    int pagesCount = 0;
    int currentPageIndex = -1;
    REFLECT(PagesHandler, Component, pageDotPrefab)
};

}  // namespace Mirovane
