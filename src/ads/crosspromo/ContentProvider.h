#pragma once
#include <filesystem>

#include "ads/crosspromo/ApiClient.h"
#include "engine/base/DateTime.h"
#include "engine/base/Workers.h"

namespace CrossPromo {

/// A creative on the disk. One that was replaced goes with the last who holds it.
class ContentFile {
public:
    ContentFile(std::filesystem::path path, std::optional<std::string> eTag) : Path(std::move(path)), ETag(std::move(eTag)) {}
    ContentFile(const ContentFile&) = delete;
    ~ContentFile();

    const std::filesystem::path Path;
    const std::optional<std::string> ETag;
    bool isReplaced = false;
};
using ContentFilePtr = std::shared_ptr<ContentFile>;

enum class ContentProviderItemStatus { Empty, Downloading, Ready, Expired };
REFLECT_ENUM(ContentProviderItemStatus, Empty, Downloading, Ready, Expired)

/// Keeps the creatives of promotions on the disk: each is downloaded once, asked for anew after two days, and goes
/// when nobody has wanted it for five.
class ContentProvider final : public Engine::Object {
public:
    static constexpr double FileExpirationTime = 2, FileInUseTimeThreshold = 5;  // days
    static constexpr double AutoSaveInterval = 5;                                // minutes

    /// For tests, which have no disk that is full.
    using MakeFolder = Engine::Delegate<void(const std::filesystem::path&)>;
    ContentProvider(std::filesystem::path rootPath, std::shared_ptr<ApiClient::IApiClient> apiClient, MakeFolder makeFolder = {});

    /// False when the disk has no room.
    bool IsReady() const { return isReady; }
    /// The file behind an address; none when the server has none. Whoever asks while it is on its way gets the same.
    Engine::Task<ContentFilePtr> RequestFileAsync(std::string url, std::string extension, std::string promoType,
                                                  Engine::CancellationToken cancellationToken);
    /// Writes down what is there, without force now and then only.
    void SaveContext(bool force);
    /// Until all of it is on the disk.
    void FinishSaving() { saving.Finish(); }

private:
    struct Item {
        ContentFilePtr file;
        Engine::DateTime expirationDate, lastUseTime;
        std::optional<Engine::TaskSource<ContentFilePtr>> download;
    };

    void Initialize();
    void LoadContext();
    void DeleteJunkFiles();
    void DeleteCacheFiles(double days);
    ContentProviderItemStatus StatusOf(const Item& item) const;
    Engine::Task<> Download(std::string url, std::string extension, std::string promoType, Engine::CancellationToken cancellationToken);
    void Take(Item& item, const Http::DownloadFileResponse& response, const std::filesystem::path& folder);

    std::filesystem::path TempPath() const { return rootPath / "temp"; }
    std::filesystem::path DataPath() const { return rootPath / "data"; }
    std::filesystem::path ContextFilePath() const { return rootPath / "context.json"; }

    const std::filesystem::path rootPath;
    const std::shared_ptr<ApiClient::IApiClient> apiClient;
    const MakeFolder makeFolder;
    Engine::OrderedMap<std::string, Item> cachedItems;  // by their addresses
    std::vector<std::string> junkFiles;                 // replaced while somebody held them
    Engine::DateTime lastSaveTime;
    Engine::WorkerQueue saving;
    bool isReady = false;
};

}  // namespace CrossPromo
