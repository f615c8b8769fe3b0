#pragma once
#include <filesystem>

#include "ads/crosspromo/ApiClient.h"
#include "engine/base/DateTime.h"
#include "engine/base/Workers.h"

namespace CrossPromo {

/// A cached file. If a newer version has replaced it, it is deleted with its last reference.
class ContentFileDescriptor {
public:
    ContentFileDescriptor(std::filesystem::path path, std::optional<std::string> eTag) : Path(std::move(path)), ETag(std::move(eTag)) {}
    ContentFileDescriptor(const ContentFileDescriptor&) = delete;
    ~ContentFileDescriptor();

    const std::filesystem::path Path;
    const std::optional<std::string> ETag;
    bool isReplaced = false;
};
using ContentFilePtr = std::shared_ptr<ContentFileDescriptor>;

enum class ContentProviderItemStatus { Empty, Downloading, Ready, Expired };
REFLECT_ENUM(ContentProviderItemStatus, Empty, Downloading, Ready, Expired)

/// The disk cache for promotions' files. Each file is downloaded once, checked for a newer version after two days,
/// and deleted if unused for five days.
class ContentProvider final : public Engine::Object {
public:
    static constexpr double FileExpirationTime = 2, FileInUseTimeThreshold = 5;  // days
    static constexpr double AutoSaveInterval = 5;                                // minutes

    /// Replaceable, so that tests can simulate a full disk.
    using MakeFolder = Engine::Delegate<void(const std::filesystem::path&)>;
    ContentProvider(std::filesystem::path rootPath, std::shared_ptr<ApiClient::IApiClient> apiClient, MakeFolder makeFolder = {});

    /// False if the disk is full.
    bool IsReady() const { return isReady; }
    const std::filesystem::path& RootPath() const { return rootPath; }
    /// The file for a URL; null if the server doesn't have it. Simultaneous requests share one download.
    Engine::Task<ContentFilePtr> RequestFileAsync(std::string url, std::string extension, std::string promoType,
                                                  Engine::CancellationToken cancellationToken);
    /// Saves the index; unless forced, only every few minutes.
    Engine::Task<> SaveContext(bool force);
    /// For a new download.
    std::string GetUniqueTempFilePath(const std::string& extension) const;

private:
    struct Item {
        Item();  // used now, and valid for two days
        ContentFilePtr file;
        Engine::DateTime expirationDate, lastUseTime;
        std::optional<Engine::TaskSource<ContentFilePtr>> download;
    };

    void Initialize();
    void Program_OnSaving() { saving.Finish(); }
    void LoadContext();
    void DeleteJunkFiles();
    void DeleteCacheFiles(double days);
    ContentProviderItemStatus StatusOf(const Item& item) const;
    Engine::Task<> Download(std::string url, std::string extension, std::string promoType, Engine::CancellationToken cancellationToken);
    void UpdateItem(Item& item, const Http::DownloadFileResponse& response, const std::filesystem::path& folder);

    std::filesystem::path TempPath() const { return rootPath / "temp"; }
    std::filesystem::path DataPath() const { return rootPath / "data"; }
    std::filesystem::path ContextFilePath() const { return rootPath / "context.json"; }

    const std::filesystem::path rootPath;
    const std::shared_ptr<ApiClient::IApiClient> apiClient;
    const MakeFolder makeFolder;
    Engine::OrderedMap<std::string, Item> cachedItems;  // keyed by URL
    std::vector<std::string> junkFiles;                 // replaced while still in use
    Engine::DateTime lastSaveTime;
    Engine::WorkerQueue saving;
    bool isReady = false;
};

}  // namespace CrossPromo
