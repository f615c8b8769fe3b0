#pragma once
#include <string_view>

#include "framework/json/Json.h"

namespace Quillon {

/// Parses a text into a value of the requested type. It is lenient: extra whitespace and commas are allowed,
/// unknown members are skipped, a field keeps its value if the text has another type, and anything after the
/// first value is ignored.
class JSONParser {
public:
    enum class TOKEN {
        NONE,
        CURLY_OPEN,
        CURLY_CLOSE,
        SQUARED_OPEN,
        SQUARED_CLOSE,
        COLON,
        COMMA,
        STRING,
        NUMBER,
        TRUE,
        FALSE,
        NULL_,  // NULL is a macro
    };

    static Engine::Any Parse(std::string_view jsonString, const Engine::TypeInfo& type);

private:
    static constexpr std::string_view WORD_BREAK = "{}[],:\"";  // these and whitespace end a bare word

    class DepthGuard;

    explicit JSONParser(std::string_view json) : json(json) {}

    void EatWhitespace();
    std::string_view NextWord();
    TOKEN NextToken();
    TOKEN NextTokenAfterCommas();

    Engine::Any ParseValue(const Engine::TypeInfo& type) { return ParseValue(NextToken(), type); }
    Engine::Any ParseValue(TOKEN token, const Engine::TypeInfo& type);
    Engine::Any ParseByToken(TOKEN token, const Engine::TypeInfo& type);
    Engine::Any ParseObject(const Engine::TypeInfo& type);
    Engine::Any ParseDictionary(const Engine::TypeInfo& type);
    Engine::Any ParseClass(const Engine::TypeInfo& type);
    Engine::Any ParseArray(const Engine::TypeInfo& type);
    Engine::Any ParseString(const Engine::TypeInfo& type);
    Engine::Any ParseNumber(const Engine::TypeInfo& type);
    std::string ReadText();
    void ReadEscape(std::string& text);
    char16_t ReadCodeUnit();

    std::string_view json;
    size_t at = 0;
    int depth = 0;
};

}  // namespace Quillon
