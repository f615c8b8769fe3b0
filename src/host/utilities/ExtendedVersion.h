#pragma once
#include "engine/base/Reflect.h"

namespace Modules::Vessik {

/// A version of any number of parts: 1.2 < 1.10. Parts of one value go by their letters, so 1.01 < 1.1, and of two that
/// begin alike the shorter one is less.
class ExtendedVersion final : public Engine::Object {
public:
    static constexpr char VersionSeparator = '.';

    /// An argument error when there are none, and an out-of-range one for negative numbers.
    explicit ExtendedVersion(std::vector<int> versionNumbers);
    explicit ExtendedVersion(const std::string& version);

    std::string ToString() const;
    const std::vector<int>& Numbers() const { return numbers; }
    /// From the numbers alone: that of 1.01 is 1.1.
    ExtendedVersion Clone() const { return ExtendedVersion(numbers); }
    size_t GetHashCode() const;

    int CompareTo(const ExtendedVersion& other) const;
    /// Everything comes after none; what is no version is an argument error.
    int CompareTo(const Engine::Object* other) const;
    bool Equals(const Engine::Object* other) const;
    bool operator==(const ExtendedVersion& other) const { return parts == other.parts; }

    /// Versions that may be none. Two of those are equal, and no order holds for them: an argument-null error.
    static bool AreEqual(const ExtendedVersion* v1, const ExtendedVersion* v2);
    static bool IsLess(const ExtendedVersion* v1, const ExtendedVersion* v2);

private:
    std::vector<std::string> parts;  // as they were written
    std::vector<int> numbers;

    REFLECT(ExtendedVersion, Engine::Object)
};

inline bool operator<(const ExtendedVersion& v1, const ExtendedVersion& v2) { return v1.CompareTo(v2) < 0; }
inline bool operator<=(const ExtendedVersion& v1, const ExtendedVersion& v2) { return v1.CompareTo(v2) <= 0; }
inline bool operator>(const ExtendedVersion& v1, const ExtendedVersion& v2) { return v2 < v1; }
inline bool operator>=(const ExtendedVersion& v1, const ExtendedVersion& v2) { return v2 <= v1; }

}  // namespace Modules::Vessik
