#pragma once
#include "engine/resources/Asset.h"

namespace Engine {

/// A text file among the content, ending in .txt or .csv.
class TextAsset final : public Asset {
public:
    std::string text;

    /// The text at a path; a format error when there is none.
    static const std::string& LoadText(std::string_view path);

    REFLECT(TextAsset, Asset, text)
};

}  // namespace Engine
