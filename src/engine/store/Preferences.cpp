/*
 * Keeps typed values in memory, loads them from a text file at the first access and writes them
 * back some time after a change. Getters and setters go through Open, which returns the store
 * locked. A change raises a counter and sets a save time; once that has passed, SaveWhenDue copies
 * the data into a Snapshot under the lock and leaves the slow part to Write. Flush and the
 * handlers that Open registers use Save, which does both in the calling thread.
 */
#include "engine/store/Preferences.h"

#include <cstdlib>
#include <limits>
#include <map>
#include <mutex>
#include <variant>

#include "engine/base/Log.h"
#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/base/Workers.h"
#include "engine/store/Files.h"
#include "engine/store/PreferencesFile.h"

namespace Engine {

namespace {

constexpr double SaveDelay = 2, RetryDelay = 10;  // seconds
// Later than any real time, so comparisons and std::min need no special case for it.
constexpr double Never = std::numeric_limits<double>::infinity();

using Value = std::variant<int, float, std::string>;

struct KeyHash {
    using is_transparent = void;
    size_t operator()(std::string_view key) const { return std::hash<std::string_view>()(key); }
};

struct Store {
    std::mutex mutex;  // protects everything below
    std::unordered_map<std::string, Value, KeyHash, std::equal_to<>> values;
    std::string name = "preferences.txt";
    std::filesystem::path file;  // empty until a value is first requested
    // Counters instead of a flag, so that changes made while a snapshot is being written still
    // count as unsaved.
    uint64_t changes = 0, savedChanges = 0;
    double saveTime = Never;
    bool isReadOnly = false;  // the file couldn't be read, so it must not be overwritten

    std::mutex writing;  // locked before `mutex`; ensures one writer at a time, in order
};

Store& TheStore() {
    // Not deleted, because Save still uses it while the program exits.
    static auto* store = new Store();
    return *store;
}

// The file has one value per line: type, key, tab, text. Only characters that would break this are escaped.

std::string Escape(std::string_view text) {
    // Backslashes first, or those added for line breaks and tabs would be doubled.
    return ReplaceAll(ReplaceAll(ReplaceAll(std::string(text), "\\", "\\\\"), "\n", "\\n"), "\t", "\\t");
}

std::string Unescape(std::string_view text) {
    std::string result;
    for (size_t i = 0; i < text.size(); ++i) {
        const bool isEscaped = text[i] == '\\' && i + 1 < text.size();
        // ++i moves to the character after the backslash; if it is neither n nor t, it stands for
        // itself. A backslash at the very end is kept.
        result += !isEscaped ? text[i] : text[++i] == 'n' ? '\n' : text[i] == 't' ? '\t' : text[i];
    }
    return result;
}

std::string ToText(const Store& store) {
    // Sorted, so that equal values give equal text. The views point into the store, so its lock
    // must be held.
    std::map<std::string_view, const Value*> sorted;
    for (const auto& [key, value] : store.values) sorted[key] = &value;
    std::string text;
    for (const auto& [key, value] : sorted) {
        // The letters follow the order of types in Value. The int 5 under "coins" gives "i coins",
        // a tab and "5".
        text += "ifs"[value->index()];
        text += " " + Escape(key) + "\t";
        if (const int* whole = std::get_if<int>(value)) text += std::to_string(*whole);
        else if (const float* number = std::get_if<float>(value)) text += FormatRoundTrip(*number);
        else text += Escape(std::get<std::string>(*value));
        text += '\n';
    }
    return text;
}

std::optional<Value> ParseValue(char kind, std::string_view text) {
    if (kind == 's') return Unescape(text);
    if (kind == 'i') return ParseInt(text);
    if (kind == 'f') return ParseFloat(text);
    return std::nullopt;
}

void Load(Store& store) {
    const std::optional<std::string> text = Files::ReadText(store.file);
    if (!text) return;
    int broken = 0;
    std::vector<std::string> lines = Split(*text, '\n');
    if (!lines.back().empty()) ++broken;  // its end is missing, so the value may be incomplete
    lines.pop_back();
    for (const std::string& stored : lines) {
        std::string line;  // strings must be valid UTF-8
        for (const char32_t letter : DecodeUtf8(stored)) AppendUtf8(line, letter);
        const size_t tab = line.find('\t');
        // In "i coins", tab, "5" the tab is at 7, and the key is the 5 characters from 2. An empty
        // key has its tab at 2.
        const bool isEntry = tab != std::string::npos && tab >= 2 && line[1] == ' ';
        std::optional<Value> value = isEntry ? ParseValue(line[0], std::string_view(line).substr(tab + 1)) : std::nullopt;
        // A line with invalid UTF-8 is still used if it parses, but it counts as broken so that
        // the original text is kept.
        if (!value || line != stored) ++broken;
        if (value) store.values[Unescape(std::string_view(line).substr(2, tab - 2))] = std::move(*value);
    }
    if (broken == 0) return;
    std::filesystem::path backup = store.file;
    backup += ".broken";
    // The next save would drop the broken lines, so the copy is made first.
    Files::WriteText(backup, *text);
    Log::Error("{} entries of the preferences cannot be read; the file is kept as {}", broken, backup.string());
}

/// What to write, taken when the data was consistent.
struct Snapshot {
    std::string text;
    std::filesystem::path file;
    uint64_t changes = 0;
};

/// nullopt if the file is up to date.
std::optional<Snapshot> TakeSnapshot() {
    Store& store = TheStore();
    std::lock_guard lock(store.mutex);
    // MarkChanged sets a time only if there is none, so clearing it lets the next change schedule
    // a save.
    store.saveTime = Never;
    if (store.savedChanges == store.changes || store.isReadOnly) return std::nullopt;
    return Snapshot{ToText(store), store.file, store.changes};
}

void Write(const Snapshot& snapshot) {
    Store& store = TheStore();
    // Held during the whole write, so that two threads can't fill the same temporary file. The
    // other mutex is taken only briefly, so getters don't wait for the disk.
    std::lock_guard writing(store.writing);
    const auto locked = [&store] { return std::unique_lock(store.mutex); };
    if (auto lock = locked(); store.savedChanges >= snapshot.changes) return;  // a later snapshot was written first
    try {
        Files::SaveText(snapshot.file, snapshot.text);
        const auto lock = locked();
        // The snapshot's count, not the current one, which may have grown during the write.
        store.savedChanges = snapshot.changes;
    } catch (...) {
        LogCurrentException("preferences");
        const auto lock = locked();
        store.saveTime = std::min(store.saveTime, Time::RealSinceStart() + RetryDelay);
    }
}

void Save() {
    if (const auto snapshot = TakeSnapshot()) Write(*snapshot);
}

/// The locked store, with the last run's values loaded.
std::pair<Store&, std::unique_lock<std::mutex>> Open() {
    Store& store = TheStore();
    std::unique_lock lock(store.mutex);
    if (store.file.empty()) {
        // Set before loading, so that a failed load isn't repeated at the next access.
        store.file = Program::DataFolder() / store.name;
        store.isReadOnly = !Guarded("preferences (the file stays as it is, and this run isn't saved)", nullptr, [&] { Load(store); });
        Program::Saving().Remove(&Save);  // added for the previous file
        Program::Saving().Add(&Save);
        // Static, since this branch runs again after a ResetTo, but one handler is enough.
        static const int atExit = std::atexit(&Save);  // for changes made during the shutdown
        (void)atExit;
    }
    return {store, std::move(lock)};
}

template <class T, class D>
T Get(std::string_view key, D defaultValue) {
    // The lock lasts until the return, so the value is copied out. Types aren't converted: GetInt
    // for a stored float gives the default.
    const auto [store, lock] = Open();
    const auto found = store.values.find(key);
    const T* value = found == store.values.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : T(defaultValue);
}

void MarkChanged(Store& store) {
    ++store.changes;
    // Later changes don't postpone the save: after changes at 10 and 11 seconds it is due at 12.
    if (store.saveTime == Never) store.saveTime = Time::RealSinceStart() + SaveDelay;
}

void Set(std::string_view key, Value value) {
    const auto [store, lock] = Open();
    // An equal value causes no save, but the type counts too: float 1 replaces int 1.
    const auto found = store.values.find(key);
    if (found == store.values.end()) store.values.emplace(key, std::move(value));
    else if (found->second == value) return;
    else found->second = std::move(value);
    MarkChanged(store);
}

/// Discards everything; the next access reads the file with that name.
void ResetTo(const std::string& name) {
    Store& store = TheStore();
    // Waits for a running write, which would otherwise set savedChanges after the reset.
    std::scoped_lock lock(store.writing, store.mutex);
    store.name = name;
    store.values.clear();
    store.file.clear();
    store.changes = store.savedChanges = 0;
    store.saveTime = Never;
    store.isReadOnly = false;
}

const Statics::Reset reset{[] { ResetTo("preferences.txt"); }};

}  // namespace

int Preferences::GetInt(std::string_view key, int defaultValue) { return Get<int>(key, defaultValue); }
float Preferences::GetFloat(std::string_view key, float defaultValue) { return Get<float>(key, defaultValue); }
std::string Preferences::GetString(std::string_view key, std::string_view defaultValue) { return Get<std::string>(key, defaultValue); }

void Preferences::SetInt(std::string_view key, int value) { Set(key, value); }
void Preferences::SetFloat(std::string_view key, float value) { Set(key, value); }
void Preferences::SetString(std::string_view key, std::string value) { Set(key, std::move(value)); }

bool Preferences::Has(std::string_view key) {
    const auto [store, lock] = Open();
    return store.values.contains(key);
}

void Preferences::Delete(std::string_view key) {
    const auto [store, lock] = Open();
    const auto found = store.values.find(key);
    if (found == store.values.end()) return;
    store.values.erase(found);
    MarkChanged(store);
}

void Preferences::DeleteAll() {
    const auto [store, lock] = Open();
    if (store.values.empty()) return;
    // The file isn't removed; the next save empties it.
    store.values.clear();
    MarkChanged(store);
}

void Preferences::SaveWhenDue() {
    {
        // The block releases the lock before TakeSnapshot, which locks the same mutex.
        Store& store = TheStore();
        std::lock_guard lock(store.mutex);
        if (Time::RealSinceStart() < store.saveTime) return;
    }
    // Take the snapshot here, between two steps of a frame, when the data is consistent.
    auto snapshot = TakeSnapshot();
    if (!snapshot) return;
    if (Time::IsDriven()) Write(*snapshot);
    else Workers::Add([snapshot = std::move(*snapshot)] { Write(snapshot); });  // a slow disk must not delay the frame
}

// If a worker is still writing, this waits for it, since Write locks `writing` first.
void Preferences::Flush() { Save(); }

void PreferencesFile::Open(const std::string& name) {
    // Must come before the reset, which discards unsaved changes.
    Save();
    ResetTo(name);
}

}  // namespace Engine
