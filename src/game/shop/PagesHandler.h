#pragma once
#include "engine/ui/Image.h"
#include "game/base/Game.h"

namespace Mirovane {

enum class PageDotState { Inactive, Active };
REFLECT_ENUM(PageDotState, Inactive, Active)

/// Stands for one page.
class PageDot final : public Component {
public:
    PageDotState State() const { return currentState; }
    void SetState(PageDotState state);

protected:
    void OnWake() override { SetState(PageDotState::Inactive); }

private:
    Ref<Image> icon;
    Ref<Sprite> activeStateIcon, inactiveStateIcon;
    PageDotState currentState = PageDotState::Inactive;
    REFLECT(PageDot, Component, icon, activeStateIcon, inactiveStateIcon)
};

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
