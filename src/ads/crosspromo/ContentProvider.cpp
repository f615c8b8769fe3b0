/*
 * Keeps downloaded promotion files on disk, with an index that maps each URL to its file, expiry
 * and last use. At start it loads the index, removes leftovers and old files, and creates its
 * folders. A request returns a valid file at once; otherwise it starts a download or joins the one
 * in progress. A download goes to the temp folder and is moved to the data folder when complete,
 * after which the index is saved. A replaced file stays until its last user lets go, with
 * junkFiles as the fallback for the next start.
 */
#include "ads/crosspromo/ContentProvider.h"

#include <nlohmann/json.hpp>

#include "ads/crosspromo/CrossPromoSettings.h"
#include "engine/base/Json.h"
#include "engine/base/Program.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/store/Files.h"

namespace CrossPromo {

using namespace Engine;
namespace fs = std::filesystem;
using Tags = CrossPromoDebug::Tags;

namespace {

// The JSON format of the index.

struct SavedFile {
    std::string Path;
    std::optional<std::string> ETag;
    REFLECT_RECORD(SavedFile, Path, ETag)
};
struct SavedItem {
    std::optional<SavedFile> FileDescriptor;
    DateTime ExpirationDate, LastUseTime;
    REFLECT_RECORD(SavedItem, FileDescriptor, ExpirationDate, LastUseTime)
};
struct ContentProviderContext {
    int Version = 1;
    OrderedMap<std::string, SavedItem> CachedItems;
    std::vector<std::string> JunkFiles;
    REFLECT_RECORD(ContentProviderContext, Version, CachedItems, JunkFiles)
};

// Errors are ignored because a missing file is fine here, and because a destructor calls this,
// where an exception would end the program.
void DeleteFile(const fs::path& file) {
    std::error_code ignored;
    fs::remove(file, ignored);
}

bool IsDiskFull(const std::error_code& code) {
    // std::errc has no constant for an exceeded quota, so that code is compared by its number.
    return code == std::errc::no_space_on_device || code == std::error_code(EDQUOT, std::generic_category());
}

/// The index could contain any path, but nothing outside the cache may be read or deleted.
bool IsInside(const fs::path& folder, const fs::path& file) {
    // This works on the path's text: for the folder /c/data, the file /c/data/../x becomes /c/x,
    // then ../x, and is refused. An empty result, as between an absolute and a relative path, is
    // refused too.
    const fs::path relative = file.lexically_normal().lexically_relative(folder.lexically_normal());
    return !relative.empty() && *relative.begin() != "..";
}

}  // namespace

ContentFileDescriptor::~ContentFileDescriptor() {
    if (isReplaced) DeleteFile(Path);
}

// ---- initialisation

ContentProvider::ContentProvider(fs::path root, std::shared_ptr<ApiClient::IApiClient> client, MakeFolder folderMaker)
    : rootPath(std::move(root)),
      apiClient(std::move(client)),
      makeFolder(folderMaker ? std::move(folderMaker) : MakeFolder([](const fs::path& path) { fs::create_directories(path); })),
      lastSaveTime(Time::UtcNow()) {
    Program::Saving().Add(this, &ContentProvider::Program_OnSaving);
    try {
        Initialize();
    } catch (const fs::filesystem_error& error) {
        if (!IsDiskFull(error.code())) throw;
        Log::Error("Not enough disk space! {}", error.what());
        // Zero days drops the entries last used before this moment. The index on disk still lists
        // them, but the second Initialize finds their files missing and drops them again.
        DeleteCacheFiles(0);
        try {
            Initialize();
        } catch (const fs::filesystem_error& secondError) {
            // A disk that is still full is accepted: the object is constructed, but isReady stays
            // false.
            if (!IsDiskFull(secondError.code())) throw;
            Log::Error("Not enough disk space! {}", secondError.what());
        }
    }
}

void ContentProvider::Initialize() {
    LoadContext();
    // Leftovers of downloads that were interrupted.
    fs::remove_all(TempPath());
    DeleteJunkFiles();
    DeleteCacheFiles(FileInUseTimeThreshold);
    makeFolder(DataPath());
    makeFolder(TempPath());
    isReady = true;
}

void ContentProvider::LoadContext() {
    // Needed because the constructor may run Initialize twice.
    cachedItems.clear();
    junkFiles.clear();
    try {
        ContentProviderContext context;
        // value() throws if there is no text, so a first start also goes through the handler
        // below.
        ReadJson(ParseJson(Files::ReadText(ContextFilePath()).value()), context);
        for (const auto& [url, saved] : context.CachedItems) {
            Item& item = cachedItems[url];
            item.expirationDate = saved.ExpirationDate;
            item.lastUseTime = saved.LastUseTime;
            // An entry with a path outside the data folder is kept without a file, so the next
            // request downloads it again.
            if (saved.FileDescriptor && IsInside(DataPath(), saved.FileDescriptor->Path))
                item.file = std::make_shared<ContentFileDescriptor>(saved.FileDescriptor->Path, saved.FileDescriptor->ETag);
        }
        junkFiles = context.JunkFiles;
    } catch (const std::exception&) {  // missing or damaged, so the files can't be identified
        cachedItems.clear();
        fs::remove_all(rootPath);
    }
}

/// They stay listed: if one can't be deleted, the next start tries again.
void ContentProvider::DeleteJunkFiles() {
    for (const std::string& file : junkFiles)
        if (IsInside(DataPath(), file)) DeleteFile(file);
}

void ContentProvider::DeleteCacheFiles(double days) {
    const DateTime now = Time::UtcNow();
    // Collected first, as removing entries inside the loop would disturb the iteration.
    std::vector<std::string> old;
    for (const auto& [url, item] : cachedItems) {
        const bool isMissing = item.file && !fs::exists(item.file->Path);
        if (isMissing || (now - item.lastUseTime).TotalDays() > days) old.push_back(url);
    }
    for (const std::string& url : old) {
        if (const ContentFilePtr& file = cachedItems[url].file) DeleteFile(file->Path);
        cachedItems.Remove(url);
    }
}

// ---- files

ContentProvider::Item::Item() : expirationDate(Time::UtcNow().AddDays(FileExpirationTime)), lastUseTime(Time::UtcNow()) {}

// The download is tested first, because an expired item keeps its old file while a newer one is
// fetched.
ContentProviderItemStatus ContentProvider::StatusOf(const Item& item) const {
    if (item.download) return ContentProviderItemStatus::Downloading;
    if (!item.file) return ContentProviderItemStatus::Empty;
    return Time::UtcNow() > item.expirationDate ? ContentProviderItemStatus::Expired : ContentProviderItemStatus::Ready;
}

Task<ContentFilePtr> ContentProvider::RequestFileAsync(std::string url, std::string extension, std::string promoType,
                                                       CancellationToken cancellationToken) {
    Item& item = cachedItems[url];
    if (item.file && !fs::exists(item.file->Path)) item.file = nullptr;  // the player or the phone has emptied the cache
    const ContentProviderItemStatus status = StatusOf(item);
    const bool isLoadedNow = status == ContentProviderItemStatus::Empty || status == ContentProviderItemStatus::Expired;
    CrossPromoDebug::Log(Tags::ContentProvider,
                         fmt::format("{}{} requested cache item with status: {}", isLoadedNow ? "URL: " : "", url, EnumName(status)));
    if (status == ContentProviderItemStatus::Ready) {
        item.lastUseTime = Time::UtcNow();
        const ContentFilePtr file = item.file;
        SaveContext(false);
        co_return file;
    }
    if (isLoadedNow) item.download.emplace();
    // Taken before Download starts: that may finish without suspending, for instance when the
    // client isn't connected, and item.download would then already be empty.
    const Task<ContentFilePtr> waiting = item.download->GetTask();
    if (isLoadedNow) Download(url, extension, promoType, cancellationToken);
    co_return co_await waiting;
}

std::string ContentProvider::GetUniqueTempFilePath(const std::string& extension) const {
    return TempPath() / (Random::NewGuid() + (extension.empty() ? "" : "." + extension));
}

// Errors from the download or from storing the file don't leave this method: they reach the
// waiting requests through the item's source.
Task<> ContentProvider::Download(std::string url, std::string extension, std::string promoType, CancellationToken cancellationToken) {
    ContentFilePtr result;
    std::exception_ptr error;
    try {
        const fs::path folder = DataPath() / promoType / extension;
        makeFolder(TempPath());
        std::optional<std::string> eTag;
        // With the old file's tag, the server can answer NotModified instead of sending the same
        // content again.
        if (const ContentFilePtr& oldFile = cachedItems[url].file) eTag = oldFile->ETag;
        const Http::DownloadFileResponse response =
            co_await apiClient->DownloadFileAsync(url, GetUniqueTempFilePath(extension), eTag, cancellationToken);
        CrossPromoDebug::Log(Tags::ContentProvider, fmt::format("URL: '{}' downloading complete with code {}", url, response.ResponseCode));
        // Looked up again rather than kept across the await, since other requests may have changed
        // the map meanwhile.
        Item& item = cachedItems[url];
        UpdateItem(item, response, folder);
        result = item.file;
    } catch (const CancelledError&) {
        CrossPromoDebug::Log(Tags::ContentProvider, "URL: '" + url + "' downloading canceled.");
        error = std::current_exception();
    } catch (const std::exception&) {
        CrossPromoDebug::Log(Tags::ContentProvider, "URL: '" + url + "' downloading aborted.");
        error = std::current_exception();
    }
    // The source leaves the item before it is completed, so a waiter that resumes and requests the
    // URL again doesn't join a finished download.
    const auto source = *std::exchange(cachedItems[url].download, std::nullopt);
    if (error) {
        source.SetError(error);
        co_return;
    }
    SaveContext(true);
    source.SetResult(result);
}

// NotModified keeps the file for two more days: if checked on day 3, it is valid until day 5. Ok
// replaces it. Other codes leave the file and its expiry as they are, so an expired file is still
// returned now and checked again at the next request.
void ContentProvider::UpdateItem(Item& item, const Http::DownloadFileResponse& response, const fs::path& folder) {
    const DateTime now = Time::UtcNow();
    item.lastUseTime = now;
    if (response.ResponseCode == Http::HttpResponseCode::NotModified) item.expirationDate = now.AddDays(FileExpirationTime);
    if (response.ResponseCode != Http::HttpResponseCode::Ok) return;
    makeFolder(folder);
    const fs::path target = folder / fs::path(response.Path).filename();
    // The file keeps its random name from the temp folder, so it doesn't overwrite the old one,
    // which may be in use. The item changes after the move; if the move throws, it still has its
    // old file.
    fs::rename(response.Path, target);
    const ContentFilePtr old = std::exchange(item.file, std::make_shared<ContentFileDescriptor>(target, response.ETag));
    item.expirationDate = now.AddDays(FileExpirationTime);
    if (!old) return;
    old->isReplaced = true;
    // It is deleted with its last reference, or at the next start if the game is killed before.
    if (old.use_count() > 1) junkFiles.push_back(old->Path.string());
}

Task<> ContentProvider::SaveContext(bool force) {
    const DateTime now = Time::UtcNow();
    if (!force && (now - lastSaveTime).TotalMinutes() < AutoSaveInterval) return Task<>::Completed();
    lastSaveTime = now;
    ContentProviderContext context;
    context.JunkFiles = junkFiles;
    for (const auto& [url, item] : cachedItems) {
        SavedItem& saved = context.CachedItems[url];
        saved = {std::nullopt, item.expirationDate, item.lastUseTime};
        if (item.file) saved.FileDescriptor = SavedFile{item.file->Path.string(), item.file->ETag};
    }
    // The text is made here, before the work is queued, so the worker never touches cachedItems.
    return saving.Run([file = ContextFilePath(), text = FormatJson(WriteJson(context))] { Files::WriteText(file, text); });
}

}  // namespace CrossPromo
