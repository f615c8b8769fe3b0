#include "game/levels/ShotCurvesSetAssetData.h"

#include "game/base/Paths.h"

namespace Mirovane::Data {

std::vector<std::string> ShotCurvesSetAssetData::CurvePathsLeftToRight() const {
    std::vector<std::string> paths;
    for (const std::string& path : curvePathsLeftToRight) {
        const size_t name = path.rfind('/') == std::string::npos ? 0 : path.rfind('/');
        const size_t dot = path.rfind('.');
        paths.push_back(Paths::Levels::ShotCurvesRoot + path.substr(0, dot != std::string::npos && dot > name ? dot : path.size()));
    }
    return paths;
}

}  // namespace Mirovane::Data
