#pragma once
#include "engine/scene/RectTransform.h"

namespace Engine {

/// Makes its rectangle as large as fits into the parent while keeping its aspect ratio: for videos and photos.
/// With `covers` it fills the parent instead; use a mask to cut off the excess.
class AspectRatioFitter final : public Component {
public:
    float Ratio() const { return ratio; }
    /// Width divided by height.
    void SetRatio(float value);

protected:
    void OnEnable() override;

private:
    void Fit();

    float ratio = 1;
    bool covers = false;
    REFLECT(AspectRatioFitter, Component, ratio, covers)
};

}  // namespace Engine
