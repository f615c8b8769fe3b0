#pragma once
#include <string>
#include <vector>

#include "engine/resources/ReadAhead.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"

namespace Mirovane {

/// Preloads upcoming rooms, so that they open without a hitch: the fun fair and everything else that follows a level
/// while the player grinds, and the next level during the result. In the first level, the fair waits for the result.
/// Loads a few files per frame, large ones on a worker thread.
class RoomPreloader final : public Engine::Component {
protected:
    void OnEnable() override;
    void OnUpdate() override;

private:
    void AddNextRooms();
    void AddNextLevel();
    void AddFunFair();
    /// The last folder is loaded first, so list folders after those that depend on them.
    void AddFolders(std::initializer_list<const char*> folders);
    void AddSprites(const Engine::SceneObject& screen);
    void PaintNext();
    void LoadFiles();
    void ReadNextFiles();

    std::vector<std::string> paths;  // a stack: what was added last is loaded first
    std::unique_ptr<Engine::ReadAhead> ahead;
    size_t loaded = 0;                                                   // number of files in `ahead` already loaded
    std::vector<std::pair<Engine::Ref<Engine::Sprite>, float>> sprites;  // with the resolution to paint them at
    bool hasNextRooms = false, hasFunFair = false;

    REFLECT(RoomPreloader, Engine::Component)
};

}  // namespace Mirovane
