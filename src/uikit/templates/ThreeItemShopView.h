#pragma once
#include "meta/ShopView.h"

namespace Modules::UiKit {

/// The shop counter behind the offers.
class ThreeItemShopView : public Meta::ShopView {
    REFLECT(ThreeItemShopView, Meta::ShopView)
};

}  // namespace Modules::UiKit
