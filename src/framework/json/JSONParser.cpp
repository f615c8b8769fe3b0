/*
 * Reads JSON text by recursive descent, with the wanted type steering how each token is
 * interpreted. NextToken classifies what stands at the position, ParseValue picks a converter or a
 * method for the token, and the container methods call ParseValue again for their contents and put
 * the results in place with Store. The methods share one position in the text, so each must leave
 * it just behind what it has read. Malformed structure mostly yields an empty Any, which callers
 * treat like null, while bad escapes, names, keys and too much nesting throw.
 */
#include "framework/json/JSONParser.h"

#include <charconv>
#include <nlohmann/json.hpp>

#include "engine/base/Guid.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "framework/json/JSONCustomConverter.h"

namespace Quillon {

using namespace Engine;

namespace {

/// Length in bytes of the whitespace at the start of the text; 0 if there is none.
size_t WhitespaceAt(std::string_view text) {
    // Reads past the end as 0, so a sequence cut off by the end of the text fails the tests below
    // instead of reading outside it.
    const auto byte = [&](size_t i) { return i < text.size() ? static_cast<unsigned char>(text[i]) : 0; };
    const unsigned char first = byte(0);
    if (first == ' ' || (first >= '\t' && first <= '\r')) return 1;
    // The two-byte spaces are U+0085 and U+00A0.
    if (first == 0xC2) return byte(1) == 0x85 || byte(1) == 0xA0 ? 2 : 0;
    // The lead bytes E1 to E3 cover all the three-byte code points compared below.
    if (first < 0xE1 || first > 0xE3 || byte(1) < 0x80 || byte(2) < 0x80) return 0;
    // Joins the payload bits of the three bytes: E2 80 83 gives 0x2000, 0 and 3, so U+2003.
    const int code = (first & 15) << 12 | (byte(1) & 63) << 6 | (byte(2) & 63);
    const bool isSpace = code == 0x1680 || (code >= 0x2000 && code <= 0x200A) || code == 0x2028 || code == 0x2029 || code == 0x202F ||
                         code == 0x205F || code == 0x3000;
    return isSpace ? 3 : 0;
}

/// Not standard JSON, but curves with steps have such tangents.
bool IsNotFinite(std::string_view word) { return word == "NaN" || word == "Infinity" || word == "-Infinity"; }

template <class T>
T NumberIn(std::string_view text) {
    T value{};
    const char* end = text.data() + text.size();
    const auto [rest, error] = std::from_chars(text.data(), end, value);
    // The whole text has to be a number: from_chars stops at the a in 12a, so that gives 0 and not
    // 12.
    return error == std::errc() && rest == end ? value : T{};
}

/// Numbers out of range are read as 0, like any text that isn't a number.
void ReadInteger(std::string_view text, ValueRef value) {
    const size_t bits = value.type->size * 8;
    if (value.type->isSigned) {
        const auto number = NumberIn<int64_t>(text);
        // A number fits if its bits from the sign bit of the target upwards are all equal. For 8
        // bits, -128 >> 7 is -1 like its sign and is kept, while 200 >> 7 is 1 and not 0, so 200
        // becomes 0.
        WriteInteger(value, bits == 64 || number >> (bits - 1) == number >> 63 ? number : 0);
    } else {
        const auto number = NumberIn<uint64_t>(text);
        // The 64-bit case is tested first because shifting a 64-bit number by 64 is undefined. For
        // 8 bits, 256 >> 8 is 1, so 256 becomes 0. A minus sign already fails in NumberIn.
        WriteInteger(value, bits == 64 || number >> bits == 0 ? static_cast<int64_t>(number) : 0);
    }
}

/// Moves a value into a field or an entry of a list or dictionary; null resets it to its default.
void Store(const TypeInfo& type, void* target, Any& value) {
    // The order of the cases matters: an Any takes whatever comes, even null, and null must be
    // handled before the optional case, which would otherwise create an element.
    if (type.kind == TypeKind::Any) {
        *static_cast<Any*>(target) = std::move(value);
    } else if (value.IsEmpty()) {
        type.move(target, Any::Make(type).Data());
    } else if (value.Type() == &type) {
        type.move(target, value.Data());
    } else if (type.kind == TypeKind::Optional) {
        // Creates the element inside the optional, then stores into it, so nested optionals are
        // filled level by level.
        Store(type.optional->element(), type.optional->emplace(target), value);
    } else {
        throw InvalidCastError("The JSON text contains a " + value.Type()->FullName() + " instead of a " + type.FullName());
    }
}

// Accepts the same types as Store. ParseClass asks first and leaves the field alone on a mismatch;
// lists and dictionaries don't ask, so there Store throws.
bool Fits(const Any& value, const TypeInfo& type) {
    return value.Type() == &type || type.kind == TypeKind::Any ||
           (type.kind == TypeKind::Optional && Fits(value, type.optional->element()));
}

/// Keys that aren't strings can be written with or without quotes.
Any ConvertKey(const Any& key, const TypeInfo& type) {
    // The key is brought to text first, so that 1 and "1" take the same path to the key type.
    std::string text;
    if (const std::string* string = key.As<std::string>()) text = *string;
    else if (const bool* flag = key.As<bool>()) text = *flag ? "True" : "False";
    else if (const int* whole = key.As<int>()) text = std::to_string(*whole);
    else if (const float* number = key.As<float>()) text = FormatRoundTrip(*number);
    else throw InvalidCastError("A " + key.Type()->FullName() + " cannot be a key");

    if (type.kind == TypeKind::Text || type.kind == TypeKind::Any) return text;
    Any converted = Any::Make(type);
    const bool isCharacter = Json::IsCharacter(type);
    // Characters are tested before integers, so the key "7" becomes the character 7 with code 55,
    // not the number 7.
    if (isCharacter && DecodeUtf8(text).size() == 1) WriteInteger({&type, converted.Data()}, DecodeUtf8(text)[0]);
    else if (type.kind == TypeKind::Bool) ReadJsonLeniently(Engine::Json(text), {&type, converted.Data()});
    else if (type.kind == TypeKind::Integer && !isCharacter && ParseLong(text)) ReadInteger(Trim(text), {&type, converted.Data()});
    else if (type.kind == TypeKind::Real && ParseDouble(text)) WriteReal({&type, converted.Data()}, *ParseDouble(text));
    else throw FormatError("\"" + text + "\" cannot be a key of type " + type.FullName());
    return converted;
}

}  // namespace

/// Limits the nesting depth of objects and arrays.
class JSONParser::DepthGuard {
public:
    explicit DepthGuard(JSONParser& parser) : parser(parser) {
        // Throws before counting: the destructor doesn't run for a guard whose constructor failed,
        // so the count stays balanced.
        if (parser.depth >= MaxJsonDepth) throw FormatError("The JSON text is nested too deeply");
        ++parser.depth;
    }
    ~DepthGuard() { --parser.depth; }

private:
    JSONParser& parser;
};

Any JSONParser::Parse(std::string_view jsonString, const TypeInfo& type) { return JSONParser(jsonString).ParseValue(type); }

void JSONParser::EatWhitespace() {
    while (const size_t length = WhitespaceAt(json.substr(at))) at += length;
}

// Takes everything up to a delimiter or whitespace, without judging it. The result is a view into
// the text, not a copy.
std::string_view JSONParser::NextWord() {
    const size_t begin = at;
    while (at < json.size() && WORD_BREAK.find(json[at]) == std::string_view::npos && WhitespaceAt(json.substr(at)) == 0) ++at;
    return json.substr(begin, at - begin);
}

// Closing brackets, commas and bare words are consumed here. Opening brackets, quotes, colons and
// numbers stay at the position, so the caller has to step over them or read them.
JSONParser::TOKEN JSONParser::NextToken() {
    EatWhitespace();
    if (at == json.size()) throw FormatError("The JSON text ends too early");
    if (json[at] == '-' || (json[at] >= '0' && json[at] <= '9')) return TOKEN::NUMBER;
    switch (json[at]) {
        case '{':
            return TOKEN::CURLY_OPEN;
        case '}':
            ++at;
            return TOKEN::CURLY_CLOSE;
        case '[':
            return TOKEN::SQUARED_OPEN;
        case ']':
            ++at;
            return TOKEN::SQUARED_CLOSE;
        case ',':
            ++at;
            return TOKEN::COMMA;
        case '"':
            return TOKEN::STRING;
        case ':':
            return TOKEN::COLON;
    }
    const size_t begin = at;
    // The characters that end a word all have a case above and whitespace is already skipped, so
    // the word has at least one character and the position advances.
    const std::string_view word = NextWord();
    if (word == "false") return TOKEN::FALSE;
    if (word == "true") return TOKEN::TRUE;
    if (word == "null") return TOKEN::NULL_;
    if (!IsNotFinite(word)) return TOKEN::NONE;
    // Goes back to the start of the word, since ParseNumber reads it again.
    at = begin;
    return TOKEN::NUMBER;
}

// Makes repeated and trailing commas harmless: [1,,2,] has two elements.
JSONParser::TOKEN JSONParser::NextTokenAfterCommas() {
    TOKEN token = NextToken();
    while (token == TOKEN::COMMA) token = NextToken();
    return token;
}

Any JSONParser::ParseValue(TOKEN token, const TypeInfo& type) {
    // The result has the element's type or is empty; Store later wraps it in the optional or
    // clears that.
    if (type.kind == TypeKind::Optional) return ParseValue(token, type.optional->element());
    // Converters only take objects. For other tokens, such as a string where a date is wanted, the
    // plain rules apply.
    const JSONCustomConverter* converter = token == TOKEN::CURLY_OPEN ? Json::ConverterOf(type) : nullptr;
    if (!converter) return ParseByToken(token, type);
    // ParseDictionary converts objects with a tag; key frames don't have one.
    Any value = ParseDictionary(TypeOf<Dictionary>());
    // An empty result, left by malformed text, isn't a dictionary either and passes through
    // unconverted.
    return value.As<Dictionary>() ? converter->Deserialize(value) : value;
}

Any JSONParser::ParseByToken(TOKEN token, const TypeInfo& type) {
    switch (token) {
        case TOKEN::CURLY_OPEN:
            return ParseObject(type);
        case TOKEN::SQUARED_OPEN:
            return ParseArray(type);
        case TOKEN::STRING:
            return ParseString(type);
        case TOKEN::NUMBER:
            return ParseNumber(type);
        case TOKEN::TRUE:
            return true;
        case TOKEN::FALSE:
            return false;
        // null ends up here, as do tokens that can't start a value.
        default:
            return {};
    }
}

Any JSONParser::ParseObject(const TypeInfo& type) {
    if (type.kind == TypeKind::Map) return ParseDictionary(type);
    // A list has no members, so this gives an empty one.
    if (type.kind == TypeKind::Record || type.kind == TypeKind::Owned || type.kind == TypeKind::List) return ParseClass(type);
    return ParseDictionary(TypeOf<Dictionary>());
}

Any JSONParser::ParseDictionary(const TypeInfo& type) {
    const DepthGuard guard(*this);
    Any result = Any::Make(type);
    const TypeInfo& keyType = type.map->key();
    const TypeInfo& valueType = type.map->value();
    ++at;  // the opening brace
    for (;;) {
        const TOKEN token = NextTokenAfterCommas();
        if (token == TOKEN::NONE) return {};
        if (token == TOKEN::CURLY_CLOSE) break;
        // Keys may be bare numbers or words as well as strings, so they are parsed like values,
        // but without converters. A null key ends the parse.
        Any key = ParseByToken(token, keyType);
        if (key.IsEmpty() || NextToken() != TOKEN::COLON) return {};
        ++at;
        Any value = ParseValue(valueType);
        if (key.Type() != &keyType) key = ConvertKey(key, keyType);
        Store(valueType, type.map->insert(result.Data(), key.Data()), value);
    }
    // Only the general dictionary type is searched for a tag. This restores tagged values even
    // where the wanted type is unknown; an unknown tag remains an ordinary member.
    if (const Dictionary* members = result.As<Dictionary>()) {
        const Any* tag = members->Find("__type");
        const std::string* name = tag ? tag->As<std::string>() : nullptr;
        if (const auto* converter = name ? Json::JsonConvertersString().Find(*name) : nullptr) return (*converter)->Deserialize(result);
    }
    return result;
}

Any JSONParser::ParseClass(const TypeInfo& type) {
    const DepthGuard guard(*this);
    Any result = Any::Make(type);
    const TypeInfo* members = &type;
    void* object = result.Data();
    // The result stays the owning pointer, while the members are filled in the object it now
    // holds.
    if (type.kind == TypeKind::Owned) {
        members = &type.owned->target();
        if (!type.owned->create(object, *members)) throw InvalidOperationError("A " + members->FullName() + " cannot be created");
        object = type.owned->get(object);
    }
    for (;;) {
        const TOKEN token = NextToken();
        if (token == TOKEN::COMMA) continue;
        if (token == TOKEN::CURLY_OPEN) {  // the opening brace
            ++at;
            continue;
        }
        if (token == TOKEN::CURLY_CLOSE) {
            // Runs only once the closing brace is reached, when all the members are in place.
            if (members->afterRead) members->afterRead(object);
            return result;
        }
        // Unlike in ParseDictionary, member names must be quoted.
        if (token != TOKEN::STRING) return {};
        const std::string name = ReadText();
        if (NextToken() != TOKEN::COLON) return {};
        ++at;
        const TypeInfo::Found found = members->FindMember(object, name);
        if (!found || !found.member->isPublic || !found.member->field) {
            // The value is parsed just to move the position behind it; the result is dropped.
            ParseValue(TypeOf<Any>());
            continue;
        }
        const TypeInfo& fieldType = found.member->type();
        Any value = ParseValue(fieldType);
        // A null doesn't reset a field here, so the field keeps the default it got when the object
        // was made. Text for an int field is likewise ignored.
        if (!value.IsEmpty() && Fits(value, fieldType)) Store(fieldType, found.member->field(found.owner), value);
    }
}

Any JSONParser::ParseArray(const TypeInfo& type) {
    const DepthGuard guard(*this);
    const TypeInfo& listType = type.kind == TypeKind::List ? type : TypeOf<List>();
    const ListOps& list = *listType.list;
    const TypeInfo& element = list.element();
    Any result = Any::Make(listType);
    ++at;  // the opening bracket
    for (size_t index = 0;; ++index) {
        const TOKEN token = NextTokenAfterCommas();
        // NextToken doesn't consume a colon, so going on with one would meet it again without end.
        if (token == TOKEN::NONE || token == TOKEN::COLON) return {};
        if (token == TOKEN::SQUARED_CLOSE) return result;
        Any value = ParseValue(token, element);
        // A list that already has elements is overwritten from the front. The count is checked
        // again after resize, so a list that doesn't grow drops the surplus elements.
        if (index >= list.count(result.Data())) list.resize(result.Data(), index + 1);
        if (index < list.count(result.Data())) Store(element, list.at(result.Data(), index), value);
    }
}

Any JSONParser::ParseString(const TypeInfo& type) {
    std::string text = ReadText();
    if (type.kind == TypeKind::Enum) {
        const std::optional<int64_t> number = type.enumInfo ? type.enumInfo->Parse(text) : std::nullopt;
        if (!number) throw FormatError("\"" + text + "\" is not a " + type.FullName());
        Any value = Any::Make(type);
        WriteInteger({&type, value.Data()}, *number);
        return value;
    }
    // A GUID is recognised by its type's identity, since its kind alone wouldn't tell. Other types
    // get the plain text, and the caller decides whether it fits.
    if (&type == &TypeOf<Guid>()) {
        const std::optional<Guid> guid = Guid::Parse(text);
        if (!guid) throw FormatError("\"" + text + "\" is not a GUID");
        return *guid;
    }
    return text;
}

std::string JSONParser::ReadText() {
    ++at;  // the opening quote
    std::string text;
    for (;;) {
        const size_t plain = json.find_first_of("\"\\", at);
        // When no quote or backslash follows, plain is npos and substr takes the rest, so an
        // unterminated string runs to the end of the text.
        text += json.substr(at, plain - at);
        if (plain == std::string_view::npos) {
            at = json.size();
            return text;
        }
        at = plain + 1;
        if (json[plain] == '"') return text;
        ReadEscape(text);
    }
}

void JSONParser::ReadEscape(std::string& text) {
    if (at == json.size()) return;
    // The two strings run in parallel: n is at index 5 in both, as the letter and as the line
    // feed.
    static constexpr std::string_view escapes = "\"/\\bfnrt", characters = "\"/\\\b\f\n\r\t";
    const char kind = json[at++];
    if (const size_t index = escapes.find(kind); index != std::string_view::npos) {
        text += characters[index];
    } else if (kind == 'u') {  // characters above U+FFFF consist of two escapes
        // Adjacent escapes are collected before converting, because the halves of a surrogate pair
        // mean nothing alone: D83D and DE00 together give U+1F600.
        std::u16string units(1, ReadCodeUnit());
        while (json.substr(at).starts_with("\\u")) {
            at += 2;
            units += ReadCodeUnit();
        }
        text += FromUtf16(units);
    } else {  // dropped, with all its bytes
        while (at < json.size() && (json[at] & 0xC0) == 0x80) ++at;
    }
}

char16_t JSONParser::ReadCodeUnit() {
    uint16_t unit = 0;
    const std::string_view digits = json.substr(at, 4);
    // from_chars stops at the first character that isn't a hex digit, so the pointer shows whether
    // all four were read. Four digits fit 16 bits, so overflow can't occur.
    if (digits.size() < 4 || std::from_chars(digits.data(), digits.data() + 4, unit, 16).ptr != digits.data() + 4)
        throw FormatError("\"\\u" + std::string(digits) + "\" is not a character");
    at += 4;
    return unit;
}

Any JSONParser::ParseNumber(const TypeInfo& type) {
    const std::string_view word = NextWord();
    switch (type.kind) {
        case TypeKind::Enum: {
            Any value = Any::Make(type);
            // The number isn't compared with the named values of the enum.
            WriteInteger({&type, value.Data()}, NumberIn<int32_t>(word));
            return value;
        }
        case TypeKind::Integer: {
            Any value = Any::Make(type);
            ReadInteger(word, {&type, value.Data()});
            return value;
        }
        case TypeKind::Real:
            if (&type == &TypeOf<double>()) return NumberIn<double>(word);
            return NumberIn<float>(word);
        default:
            // Without a numeric target the spelling decides: 2.0 becomes a float and 2 an int.
            if (word.find('.') != std::string_view::npos || IsNotFinite(word)) return NumberIn<float>(word);
            return NumberIn<int>(word);
    }
}

}  // namespace Quillon
