#pragma once
#include "meta/ShopView.h"

namespace Modules::UiKit {

/// The counter behind the cards.
class ThreeItemShopView final : public Meta::ShopView {
    REFLECT(ThreeItemShopView, Meta::ShopView)
};

}  // namespace Modules::UiKit
