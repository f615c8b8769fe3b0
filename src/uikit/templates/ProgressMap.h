#pragma once
#include "meta/LevelsMap.h"
#include "uikit/templates/ProgressMapDataDelegate.h"

namespace Modules::UiKit::ProgressMap {

using namespace Engine;
using Meta::ProgressMapItem;

/// The next levels, with an icon each. ProgressData from its template takes precedence over the delegate from Init.
class ProgressMap : public Meta::LevelsMap {
public:
    int VisibleItemsCount = 10;
    float ItemAppearDelay = 0.025f;  // between two icons
    Ref<ProgressMapDataDelegate> ProgressData;
    bool IsAutoplayOn = true;

    void Init(std::shared_ptr<IProgressMapDelegate> newDelegate) { dataDelegate = std::move(newDelegate); }
    IProgressMapDelegate* Delegate() const { return ProgressData ? ProgressData.Get() : dataDelegate.get(); }
    /// Plays the appear animation from the beginning.
    void Play();
    void AddItems(int currentLevelIndex, int firstLevelIndex);
    void AddItemByLevelIndex(int levelIndex, int currentLevelIndex, float animationDelay);

protected:
    void OnStart() override;
    virtual void OnAnimationComplete();

private:
    std::shared_ptr<IProgressMapDelegate> dataDelegate;

    REFLECT(ProgressMap, Meta::LevelsMap, VisibleItemsCount, ItemAppearDelay, ProgressData, IsAutoplayOn)
};

}  // namespace Modules::UiKit::ProgressMap
