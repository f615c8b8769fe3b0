/*
 * Parses, prints, compares and hashes versions made of number parts. Both constructors fill two
 * lists of equal length, the texts and their numbers, and CompareTo relies on matching indexes.
 * Equality and hashing use only the texts, while ordering looks at the number first and then at
 * the text, so the two agree on which versions are equal.
 */
#include "host/utilities/ExtendedVersion.h"

#include "engine/base/Text.h"

namespace Modules::Vessik {

using namespace Engine;

static void CheckNumber(int number, const std::string& text, const char* parameter) {
    if (number < 0) throw ArgumentOutOfRangeError(parameter, "Negative version numbers like " + text + " are not allowed!");
}

ExtendedVersion::ExtendedVersion(std::vector<int> versionNumbers) : numbers(std::move(versionNumbers)) {
    if (numbers.empty()) throw ArgumentError("At least one version number must be specified!");
    for (const int number : numbers) {
        parts.push_back(std::to_string(number));
        CheckNumber(number, parts.back(), "versionNumbers");
    }
}

ExtendedVersion::ExtendedVersion(const std::string& version) {
    if (Trim(version).empty()) throw ArgumentError("Empty version string is not allowed!");
    parts = Split(version, VersionSeparator);
    for (const std::string& part : parts) {
        const std::optional<int> number = ParseInt(part);
        if (!number) throw ArgumentError("Can't parse version " + part + "!");
        CheckNumber(*number, part, "subversion");
        numbers.push_back(*number);
    }
}

std::string ExtendedVersion::ToString() const { return Join(parts, std::string(1, VersionSeparator)); }

uint32_t ExtendedVersion::GetHashCode() const {
    uint32_t hash = 0;
    // A sum ignores the order, so 1.2 and 2.1 share a hash; equal versions still get equal hashes,
    // as both use the texts.
    for (const std::string& part : parts) hash += static_cast<uint32_t>(std::hash<std::string>()(part));
    return hash;
}

int ExtendedVersion::CompareTo(const ExtendedVersion& other) const {
    const auto order = [](const auto& a, const auto& b) { return a < b ? -1 : b < a ? 1 : 0; };
    for (size_t i = 0; i < std::min(parts.size(), other.parts.size()); ++i) {
        if (const int result = order(numbers[i], other.numbers[i])) return result;
        // Reached only if the numbers match: 1.2 against 1.10 is settled by 2 < 10, whereas 01 and
        // 1 need the text, where 0 sorts before 1.
        if (const int result = order(parts[i], other.parts[i])) return result;
    }
    return order(parts.size(), other.parts.size());
}

int ExtendedVersion::CompareTo(const Object* other) const {
    if (!other) return 1;
    if (const auto* version = dynamic_cast<const ExtendedVersion*>(other)) return CompareTo(*version);
    throw ArgumentError("Argument must be " + TypeOf<ExtendedVersion>().FullName() + " instance!");
}

bool ExtendedVersion::Equals(const Object* other) const {
    const auto* version = dynamic_cast<const ExtendedVersion*>(other);
    return version && *version == *this;
}

bool ExtendedVersion::AreEqual(const ExtendedVersion* v1, const ExtendedVersion* v2) { return v1 ? v1->Equals(v2) : !v2; }

bool ExtendedVersion::IsLess(const ExtendedVersion* v1, const ExtendedVersion* v2) {
    if (!v1) throw ArgumentNullError("v1");
    // A null v2 makes CompareTo return 1, so no version is less than null.
    return v1->CompareTo(v2) < 0;
}

}  // namespace Modules::Vessik
