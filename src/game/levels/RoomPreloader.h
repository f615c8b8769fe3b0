#pragma once
#include <string>
#include <vector>

#include "engine/resources/ReadAhead.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"

namespace Mirovane {

/// Preloads upcoming rooms, so that they open without a hitch: the fun fair, everything else that follows a level, and
/// objects for later levels while the player grinds; the next level during the result. In the first level, the fair waits
/// for the result. Loads a few files per frame, large ones on a worker thread.
class RoomPreloader final : public Engine::Component {
protected:
    void OnEnable() override;
    void OnUpdate() override;

private:
    void AddNextRooms();
    void AddNextLevel();
    void AddFunFair();
    void AddFilesIn(const std::string& folder);
    void AddSprites(const Engine::SceneObject& screen);
    void PaintNext();
    void LoadFiles();
    void ReadNextFiles();

    /// Files, and folders with a slash at the end. A stack: what was added last is loaded first, so add folders after
    /// those that depend on them.
    std::vector<std::string> paths;
    std::unique_ptr<Engine::ReadAhead> ahead;
    size_t loaded = 0;                                                   // number of files in `ahead` already loaded
    std::vector<std::pair<Engine::Ref<Engine::Sprite>, float>> sprites;  // with the resolution to paint them at
    bool hasNextRooms = false, hasFunFair = false;

    REFLECT(RoomPreloader, Engine::Component)
};

}  // namespace Mirovane
