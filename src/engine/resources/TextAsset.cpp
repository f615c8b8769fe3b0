/*
 * Loads .txt and .csv files as one unparsed string. The two static readers register ReadTextFile
 * for these extensions, and LoadText gets the asset from Resources.
 */
#include "engine/resources/TextAsset.h"

#include <fstream>
#include <sstream>

#include "engine/resources/Resources.h"

namespace Engine {

namespace {

std::unique_ptr<Asset> ReadTextFile(const std::filesystem::path& file) {
    // Binary mode keeps line ends as they are in the file, so text with Windows line ends still
    // contains "\r".
    std::ifstream stream(file, std::ios::binary);
    if (!stream) throw IoError("The file cannot be read");
    std::ostringstream text;
    text << stream.rdbuf();
    auto asset = std::make_unique<TextAsset>();
    asset->text = text.str();
    if (asset->text.starts_with("\xEF\xBB\xBF")) asset->text.erase(0, 3);  // byte-order mark, which spreadsheets write
    return asset;
}

const Resources::Reader txt(".txt", &ReadTextFile);
const Resources::Reader csv(".csv", &ReadTextFile);

}  // namespace

const std::string& TextAsset::LoadText(std::string_view path) {
    const auto* asset = Resources::Load<TextAsset>(path);
    if (!asset) throw FormatError("There is no text file at " + std::string(path));
    // A reference into the asset, not a copy: it must not outlive the asset.
    return asset->text;
}

}  // namespace Engine
