#pragma once
#include "engine/resources/Asset.h"

namespace Engine {

/// A .txt or .csv file in the content.
class TextAsset final : public Asset {
public:
    std::string text;

    /// The text at a path; throws a format error if there is none.
    static const std::string& LoadText(std::string_view path);

    REFLECT(TextAsset, Asset, text)
};

}  // namespace Engine
