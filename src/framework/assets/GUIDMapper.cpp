/*
 * Loads a JSON object of ids and paths into a static map and answers lookups from it.
 * RuntimeInitialize is registered with Program::AtLoad and is also called by each lookup, so
 * whichever comes first reads the map. The isParse flag prevents a second read until a statics
 * reset clears it together with the map.
 */
#include "framework/assets/GUIDMapper.h"

#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/net/WebRequest.h"
#include "engine/store/Files.h"
#include "framework/extensions/PathUtils.h"
#include "framework/json/Json.h"
#include "framework/log/CustomDebug.h"

namespace Modules::General {

using namespace Engine;

namespace {

const Program::AtLoad atLoad(&GUIDMapper::RuntimeInitialize);

std::optional<std::string> ReadMap(const std::string& path) {
    if (path.find(PathUtils::WWW_FILE_PREFIX) == std::string::npos) return Files::ReadText(path);
    const auto request = WebRequest::Get(path);
    // Blocks until the response is there, because GUIDToAssetPath has to return its path
    // synchronously.
    request->Wait();
    return request->Error().empty() ? std::optional(request->Text()) : std::nullopt;
}

}  // namespace

OrderedMap<std::string, std::string>& GUIDMapper::guidMap() {
    // Created on first use and never deleted, so the map can be used while other statics are being
    // constructed or destroyed.
    static auto* map = new OrderedMap<std::string, std::string>();
    static const Statics::Reset reset{[] {
        map->clear();
        isParse = false;
    }};
    return *map;
}

void GUIDMapper::RuntimeInitialize() {
    if (!isParse) Parse();
}

void GUIDMapper::Parse() {
    // Set before reading, so that a failed read isn't repeated by each lookup. The map then stays
    // empty and lookups return an empty string.
    isParse = true;
    guidMap().clear();
    const std::string path = PathUtils::GetStreamingAssetsFile("guids");
    const double start = Time::RealSinceStart();
    try {
        const std::optional<std::string> text = ReadMap(path);
        auto read = text ? Quillon::Json::Deserialize<OrderedMap<std::string, std::string>>(text) : std::nullopt;
        // Sends a missing map to the handler below, which logs the path and lets the program
        // continue.
        if (!read) throw FormatError("The map is missing");
        guidMap() = std::move(*read);
    } catch (const Error&) {  // missing or damaged: continue without it
        return CustomDebug::LogError("GUIDMapper.Error can't find file : " + path);
    }
    CustomDebug::Log("GUIDMapper.Parse by : " + FormatFixed((Time::RealSinceStart() - start) * 1000, 10) + " milliseconds for " +
                     std::to_string(guidMap().size()));
}

std::string GUIDMapper::GUIDToAssetPath(const std::string& guid) {
    RuntimeInitialize();
    if (const std::string* path = guidMap().Find(guid)) return *path;
    CustomDebug::Log("GUIDMapper.Log can't find path for Guid : " + guid);
    return {};
}

}  // namespace Modules::General
