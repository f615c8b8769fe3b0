#pragma once
#include "engine/scene/RectTransform.h"

namespace Engine {

/// Makes its rectangle as large as it fits into the one above without losing its shape: for films and photos. One that
/// covers leaves nothing of it free; a mask cuts off what is over.
class AspectRatioFitter final : public Component {
public:
    float Ratio() const { return ratio; }
    /// Width by height.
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
