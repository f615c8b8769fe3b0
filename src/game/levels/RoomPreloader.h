#pragma once
#include <string>
#include <vector>

#include "engine/resources/ReadAhead.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"

namespace Mirovane {

/// Reads the files of the rooms to come while the last one is still to be seen, a few in each frame, so that
/// they open without a stop, the heavy ones on a worker: what follows a level while one grinds, the next level and the fun fair during the
/// result.
class RoomPreloader final : public Engine::Component {
protected:
    void OnEnable() override;
    void OnUpdate() override;

private:
    void AddWaysOn();
    void AddNextLevel();
    void AddFunFair();
    void AddFolders(std::initializer_list<const char*> folders);
    void AddSprites(const Engine::SceneObject& screen);
    void PaintNext();

    std::vector<std::string> paths;  // the next one is the last
    std::unique_ptr<Engine::ReadAhead> ahead;
    size_t loaded = 0;                                                   // of those
    std::vector<std::pair<Engine::Ref<Engine::Sprite>, float>> sprites;  // with their pixels per unit
    bool hasWaysOn = false, hasFunFair = false;

    REFLECT(RoomPreloader, Engine::Component)
};

}  // namespace Mirovane
