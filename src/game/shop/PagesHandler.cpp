#include "game/shop/PagesHandler.h"

#include <algorithm>

namespace Mirovane {

void PageDot::SetState(PageDotState state) {
    currentState = state;
    icon->sprite = state == PageDotState::Active ? activeStateIcon : inactiveStateIcon;
}

void PagesHandler::Init(int pagesNum, int currentPage) {
    while (static_cast<int>(dots.size()) < pagesNum) dots.emplace_back(Instantiate(pageDotPrefab.Get(), &GetTransform()));
    pagesCount = pagesNum;
    for (int i = 0; i < static_cast<int>(dots.size()); ++i) {
        dots[static_cast<size_t>(i)]->SetState(PageDotState::Inactive);
        dots[static_cast<size_t>(i)]->Owner().SetActive(i < pagesNum);
    }
    SwitchPage(currentPage);
    Owner().SetActive(pagesNum > 1);
}

void PagesHandler::SwitchPage(int pageIndex) {
    const int last = currentPageIndex;
    currentPageIndex = std::clamp(pageIndex, 0, std::max(pagesCount - 1, 0));
    if (last >= 0 && last < pagesCount) dots[static_cast<size_t>(last)]->SetState(PageDotState::Inactive);
    if (pagesCount > 0) dots[static_cast<size_t>(currentPageIndex)]->SetState(PageDotState::Active);
}

}  // namespace Mirovane
