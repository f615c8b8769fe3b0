/*
 * Runs web requests on one background thread through curl's multi interface. Other threads only
 * append to a mutex-guarded queue and wake the loop, which turns queued requests into transfers,
 * drives them all together and ends those that finished or were cancelled. Received bytes go into
 * the request's text, or into a temporary file that is renamed to the target on success. The
 * transfers and the set of temporary names are touched by the network thread alone, so they need
 * no lock.
 */
#include "engine/net/WebThread.h"

#include <curl/curl.h>

#include <cstdlib>
#include <fstream>
#include <set>
#include <thread>

#include "engine/base/Text.h"
#include "engine/net/WebAddress.h"

namespace Engine {

namespace {

constexpr long ConnectTimeout = 15;        // seconds
constexpr long IdleTimeout = 30;           // seconds without data after which a transfer is aborted
// 512 << 20 is 536,870,912 and fits the int in which it is computed; 2048 << 20 would not.
constexpr size_t MaxFileSize = 512 << 20;  // an endless response must not fill the disk
constexpr size_t MaxTextSize = 64 << 20;   // nor the memory

}  // namespace

/// A running request.
struct WebThread::Transfer {
    // Curl copies plain string options, so `url` may end with the constructor. It only keeps
    // pointers to this object, `errorText`, the header list and the body, so a transfer must stay
    // at its address and hold its request until the handle is cleaned up.
    explicit Transfer(std::shared_ptr<WebRequest> newRequest) : request(std::move(newRequest)), easy(curl_easy_init()) {
        const WebRequest::Message& message = request->message;
        const std::string url = ReplaceAll(message.url, " ", "%20");
        Set(CURLOPT_PRIVATE, this);
        Set(CURLOPT_ERRORBUFFER, errorText);
        // Signals affect the whole process, so curl must not use them for timeouts on a secondary
        // thread.
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_URL, url.c_str());
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        const WebAddress address(url);
        Set(CURLOPT_REDIR_PROTOCOLS_STR, address.scheme == "https" ? "https" : "http,https");  // stay encrypted
        Set(CURLOPT_FOLLOWLOCATION, 1L);  // without credentials if redirected to another host
        Set(CURLOPT_MAXREDIRS, 10L);
        Set(CURLOPT_ACCEPT_ENCODING, "identity");  // still decodes responses that are compressed regardless
        Set(CURLOPT_QUICK_EXIT, 1L);               // don't wait for a name server after a cancellation
        Set(CURLOPT_CONNECTTIMEOUT, ConnectTimeout);
        // Together with the next option: below 1 byte per second for 30 seconds aborts. There is
        // no limit on the total time, so a slow but steady download goes on.
        Set(CURLOPT_LOW_SPEED_LIMIT, 1L);
        Set(CURLOPT_LOW_SPEED_TIME, IdleTimeout);
        if (address.IsLocalhost()) Set(CURLOPT_PROXY, "");
        Set(CURLOPT_HEADERFUNCTION, &Transfer::ReceiveHeader);
        Set(CURLOPT_HEADERDATA, this);
        Set(CURLOPT_WRITEFUNCTION, &Transfer::ReceiveBody);
        Set(CURLOPT_WRITEDATA, this);
        // Curl takes "Name;" as a header to be sent without a value, whereas "Name:" would remove
        // the header.
        for (const auto& [name, value] : message.headers) AddHeader(value.empty() ? name + ";" : name + ": " + value);
        if (message.body) {
            // Removes the header that curl may add to larger bodies, which would make it wait for
            // the server's consent before sending.
            AddHeader("Expect:");
            // The explicit size lets the body contain zero bytes; without it curl would measure
            // the data as a C string.
            Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(message.body->size()));
            Set(CURLOPT_POSTFIELDS, message.body->data());
        }
        Set(CURLOPT_HTTPHEADER, headers);
        const bool isFile = !message.outputFile.empty();
        if (isFile) OpenFile();
        remainingSize = isFile ? MaxFileSize : MaxTextSize;
    }
    // The handle goes first because it still refers to the header list. Network::End must have
    // taken it out of the multi handle before.
    ~Transfer() {
        curl_easy_cleanup(easy);
        curl_slist_free_all(headers);
    }

    /// Delivers the result.
    void End(CURLcode result) {
        if (result != CURLE_OK) {
            // ReceiveBody may have stored a more precise reason already; curl itself would only
            // report a failed write.
            if (request->error.empty()) request->error = *errorText ? errorText : curl_easy_strerror(result);
            request->text.clear();  // never deliver an incomplete response
        }
        const bool isCancelled = request->isCancelled;  // read once, so that file and result agree
        long code = 0;
        curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &code);
        const bool hasContent = code != 304 && code <= 400;
        // Must come before the code is stored: a failed rename sets an error, and a request with
        // an error gets no code.
        CloseFile(result == CURLE_OK && !isCancelled && hasContent);
        if (request->error.empty()) request->code = static_cast<int>(code);
        request->End(isCancelled);
    }

    std::shared_ptr<WebRequest> request;
    CURL* easy;

private:
    template <class T>
    void Set(CURLoption option, T value) {
        curl_easy_setopt(easy, option, value);
    }
    void AddHeader(const std::string& line) { headers = curl_slist_append(headers, line.c_str()); }

    void OpenFile() {
        const std::filesystem::path& target = request->message.outputFile;
        std::error_code ignored;
        std::filesystem::create_directories(target.parent_path(), ignored);
        // Several requests may download the same file at once. Always count from 1, to replace what a killed program left.
        int number = 0;
        do {
            // For the target a.zip this tries a.zip.1.part, then a.zip.2.part if a running
            // transfer has the first. Lying next to the target, the file can be renamed without
            // copying it to another volume.
            temporaryFile = target;
            temporaryFile += "." + std::to_string(++number) + ".part";
        } while (!temporaryFiles.insert(temporaryFile).second);
        // A failure isn't reported here. The stream stays in its failed state, so the first write
        // aborts the transfer, or CloseFile notices it if no data came.
        file.open(temporaryFile, std::ios::binary);
    }

    /// Renames the temporary file if it is to be kept, otherwise deletes it.
    void CloseFile(bool isKept) {
        if (temporaryFile.empty()) return;
        temporaryFiles.erase(temporaryFile);
        // Closing flushes the last buffered bytes and can fail, so the stream is tested only
        // afterwards.
        file.close();
        std::error_code failure;
        if (isKept && file) std::filesystem::rename(temporaryFile, request->message.outputFile, failure);
        if (isKept && file && !failure) return;
        if (isKept) request->error = "Cannot write " + request->message.outputFile.string();
        std::filesystem::remove(temporaryFile, failure);
    }

    // Curl calls this once per header line, and `data` isn't null-terminated. The first colon
    // splits the line, so "X: 1:2" becomes "X" and "1:2"; lines without a colon are skipped.
    static size_t ReceiveHeader(const char* data, size_t, size_t size, Transfer* self) {
        const std::string_view line = Trim({data, size});
        WebRequest::Headers& received = self->request->responseHeaders;
        if (line.starts_with("HTTP/")) received.clear();  // those before were of a redirect
        const size_t colon = line.find(':');
        if (colon != std::string_view::npos) received[std::string(line.substr(0, colon))] = Trim(line.substr(colon + 1));
        return size;
    }

    /// Aborts the transfer by returning another number than `size`.
    static size_t ReceiveBody(const char* data, size_t, size_t size, Transfer* self) {
        // Compared before subtracting, as the unsigned counter would wrap around. With 10 bytes
        // left, a chunk of 10 is accepted and one of 11 aborts.
        if (size > self->remainingSize) {
            self->request->error = "The response is too long";
            return 0;
        }
        self->remainingSize -= size;
        if (!self->temporaryFile.empty()) return self->file.write(data, static_cast<std::streamsize>(size)) ? size : 0;
        self->request->text.append(data, size);
        return size;
    }

    static inline std::set<std::filesystem::path> temporaryFiles;  // of all transfers

    curl_slist* headers = nullptr;
    char errorText[CURL_ERROR_SIZE] = {};
    std::filesystem::path temporaryFile;
    std::ofstream file;
    size_t remainingSize;  // bytes that may still be received
};

struct WebThread::Network {
    static Network& Instance() {
        static auto* network = new Network();
        return *network;
    }

    Network() {
        curl_global_init(CURL_GLOBAL_ALL);
        multi = curl_multi_init();
        curl_multi_setopt(multi, CURLMOPT_MAX_TOTAL_CONNECTIONS, 64L);
        curl_multi_setopt(multi, CURLMOPT_MAX_HOST_CONNECTIONS, 16L);
        // Started last, since Loop uses `multi` at once.
        thread = std::thread([this] { Loop(); });
        // At exit, end the thread before the libraries it uses are unloaded, and delete incomplete files.
        std::atexit([] {
            // Set before waking; otherwise the thread could see the old value and sleep again
            // while join waits.
            Instance().isEnding = true;
            Wake();
            Instance().thread.join();
        });
    }

    void Loop() {
        while (!isEnding) {
            Begin();
            // Runs after Begin, so a request cancelled while still queued is ended before any of
            // its data is transferred. The predicate ends a transfer just before it is erased; Add
            // only touches `waiting`, so it can't disturb this iteration.
            std::erase_if(transfers, [this](const auto& transfer) {
                return transfer->request->isCancelled && End(*transfer, CURLE_ABORTED_BY_CALLBACK);
            });
            int running = 0;
            curl_multi_perform(multi, &running);
            EndFinished();
            // A wakeup that arrives before this call isn't lost: it makes the poll return at once.
            // Curl also returns earlier than 60 seconds when one of its own timers is due.
            curl_multi_poll(multi, nullptr, 0, 60'000, nullptr);
        }
        for (const auto& transfer : transfers) End(*transfer, CURLE_ABORTED_BY_CALLBACK);
    }

    void Begin() {
        std::vector<std::shared_ptr<WebRequest>> starting;
        {
            std::lock_guard lock(mutex);
            // Only the swap needs the lock, so callers of Add don't wait while files and handles
            // are created.
            starting.swap(waiting);
        }
        for (auto& request : starting) {
            transfers.push_back(std::make_unique<Transfer>(std::move(request)));
            curl_multi_add_handle(multi, transfers.back()->easy);
        }
    }

    bool End(Transfer& transfer, CURLcode result) {
        // The handle must leave the multi handle before the Transfer's destructor cleans it up.
        curl_multi_remove_handle(multi, transfer.easy);
        transfer.End(result);
        return true;
    }

    void EndFinished() {
        int left = 0;
        while (const CURLMsg* message = curl_multi_info_read(multi, &left)) {
            if (message->msg != CURLMSG_DONE) continue;
            // Copied now, because removing the handle in End invalidates the message.
            const CURLcode result = message->data.result;
            Transfer* finished = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &finished);
            std::erase_if(transfers, [&](const auto& each) { return each.get() == finished && End(*each, result); });
        }
    }

    std::mutex mutex;
    std::vector<std::shared_ptr<WebRequest>> waiting;  // protected by the mutex
    std::vector<std::unique_ptr<Transfer>> transfers;  // only used by the network thread
    std::atomic<bool> isEnding{false};
    CURLM* multi = nullptr;
    std::thread thread;
};

void WebThread::Add(std::shared_ptr<WebRequest> request) {
    Network& network = Network::Instance();
    {
        std::lock_guard lock(network.mutex);
        network.waiting.push_back(std::move(request));
    }
    Wake();
}

// curl_multi_wakeup may be called from any thread, even while another one is polling.
void WebThread::Wake() { curl_multi_wakeup(Network::Instance().multi); }

}  // namespace Engine
