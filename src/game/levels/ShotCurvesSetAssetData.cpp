/*
 * Turns the stored curve paths into resource paths, and checks the set against the angle bar and
 * the resources as it loads.
 */
#include "game/levels/ShotCurvesSetAssetData.h"

#include "engine/base/Log.h"
#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"
#include "game/base/Paths.h"
#include "game/shooting/CannonAngle.h"

namespace Mirovane::Data {

std::vector<std::string> ShotCurvesSetAssetData::CurvePathsLeftToRight() const {
    std::vector<std::string> paths;
    for (const std::string& path : curvePathsLeftToRight) {
        // A dot marks an extension only after the last slash: "set/left.obj" becomes "set/left",
        // while "a.b/left" stays whole.
        const size_t name = path.rfind('/') == std::string::npos ? 0 : path.rfind('/');
        const size_t dot = path.rfind('.');
        paths.push_back(Paths::Levels::ShotCurvesRoot + path.substr(0, dot != std::string::npos && dot > name ? dot : path.size()));
    }
    return paths;
}

void ShotCurvesSetAssetData::OnLoaded() {
    const auto* bar = Resources::Load<SceneObject>(Paths::Levels::CannonAngleBar);
    // A bar that can't be loaded counts as 0 zones. A mismatch is only logged, whereas a missing
    // curve below stops the loading.
    const size_t zones = bar ? bar->RequireComponent<CannonAngle>().ZoneCount() : 0;
    if (curvePathsLeftToRight.size() != zones)
        Log::Warning("{}: perfect shots may miss, since the angle bar has {} zones for {} curves", Path(), zones,
                     curvePathsLeftToRight.size());
    for (const std::string& path : CurvePathsLeftToRight())
        if (!Resources::Load<SceneObject>(path)) throw KeyNotFoundError("There is no curve " + path);
}

}  // namespace Mirovane::Data
