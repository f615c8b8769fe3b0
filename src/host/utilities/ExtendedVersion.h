#pragma once
#include "engine/base/Reflect.h"

namespace Modules::Vessik {

/// A version with any number of parts: 1.2 < 1.10. Parts with the same value are compared as text, so 1.01 <
/// 1.1; if one version is a prefix of the other, the shorter one is less.
class ExtendedVersion final : public Engine::Object {
public:
    static constexpr char VersionSeparator = '.';

    /// Throws an argument error if empty, and an out-of-range error for negative numbers.
    explicit ExtendedVersion(std::vector<int> versionNumbers);
    explicit ExtendedVersion(const std::string& version);

    std::string StringRepresentation() const { return ToString(); }
    std::string ToString() const;
    const std::vector<int>& Numbers() const { return numbers; }
    /// Copies only the numbers: 1.01 becomes 1.1.
    ExtendedVersion Clone() const { return ExtendedVersion(numbers); }
    uint32_t GetHashCode() const;

    int CompareTo(const ExtendedVersion& other) const;
    /// Everything is greater than null; throws an argument error if it isn't a version.
    int CompareTo(const Engine::Object* other) const;
    bool Equals(const Engine::Object* other) const;
    bool operator==(const ExtendedVersion& other) const { return parts == other.parts; }

    /// For versions that may be null. Two nulls are equal; IsLess throws an argument-null error if the first is null.
    static bool AreEqual(const ExtendedVersion* v1, const ExtendedVersion* v2);
    static bool IsLess(const ExtendedVersion* v1, const ExtendedVersion* v2);

private:
    std::vector<std::string> parts;  // as originally written
    std::vector<int> numbers;

    REFLECT(ExtendedVersion, Engine::Object)
};

inline bool operator<(const ExtendedVersion& v1, const ExtendedVersion& v2) { return v1.CompareTo(v2) < 0; }
inline bool operator<=(const ExtendedVersion& v1, const ExtendedVersion& v2) { return v1.CompareTo(v2) <= 0; }
inline bool operator>(const ExtendedVersion& v1, const ExtendedVersion& v2) { return v2 < v1; }
inline bool operator>=(const ExtendedVersion& v1, const ExtendedVersion& v2) { return v2 <= v1; }

}  // namespace Modules::Vessik
