/*
 * Keeps one dot per page and moves the active mark between them.
 */
#include "game/shop/PagesHandler.h"

#include <algorithm>

#include "uikit/widgets/Copies.h"

namespace Mirovane {

void PagesHandler::Init(int pagesNum, int currentPage) {
    Modules::UiKit::ShowCopies(dots, pageDotPrefab, GetTransform(), pagesNum);
    pagesCount = pagesNum;
    // Reused dots may still be active from an earlier call.
    for (PageDot* dot : dots) dot->SetState(PageDotState::Inactive);
    SwitchPage(currentPage);
    Owner().SetActive(pagesNum > 1);
}

void PagesHandler::SwitchPage(int pageIndex) {
    const int last = currentPageIndex;
    // With 3 pages, 5 becomes 2. The inner max keeps the upper limit at 0 if there are no pages.
    currentPageIndex = std::clamp(pageIndex, 0, std::max(pagesCount - 1, 0));
    // The last index may be -1 or come from a longer row.
    if (last >= 0 && last < pagesCount) dots[static_cast<size_t>(last)]->SetState(PageDotState::Inactive);
    if (pagesCount > 0) dots[static_cast<size_t>(currentPageIndex)]->SetState(PageDotState::Active);
}

}  // namespace Mirovane
