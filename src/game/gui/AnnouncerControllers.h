#pragma once
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/gui/Announcer.h"

namespace Mirovane {

/// Winces when the part to save is cut, and gives the verdict at the end.
class GrindAnnouncerController final : public Component {
public:
    static constexpr float ReactionSeconds = 2;  // until it may wince again

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void GrindEvents_OnIncorrectProgressChanged(float);
    void GrindEvents_OnGrindFinished(const GrindFinishEventInfo& info);
    void ShowReaction();

    Ref<AnnouncerPanel> GrindIncorrectPanel, GrindFinishPanel;
    IGameEventService* gameEvents = nullptr;
    Tween reaction;  // the wait until the next one
    size_t emotionIndex = 0;
    std::unique_ptr<Announcer> grindIncorrectAnnouncer, grindFinishAnnouncer;
    REFLECT(GrindAnnouncerController, Component, GrindIncorrectPanel, GrindFinishPanel)
};

/// Says how well the shot was aimed.
class ShootingGalleryAnnouncerController final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void ShootEvents_OnAimFinished(const AimFinishEventInfo& info);
    void ShootEvents_OnIntroTargetShown() { announcer->ShowRandomEmotion(false, ToastType::None); }

    std::vector<Ref<AnnouncerPanel>> panels;
    IGameEventService* gameEvents = nullptr;
    std::unique_ptr<Announcer> announcer;
    REFLECT(ShootingGalleryAnnouncerController, Component, panels)
};

}  // namespace Mirovane
