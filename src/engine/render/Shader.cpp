/*
 * Turns a .glsl file into one source text plus lists of properties and keywords. Read starts
 * ReadFile, which goes through the lines, calls itself for includes and replaces each property
 * line by a uniform declaration. Every file gets a number, its index in the list of files, which
 * #line directives carry into the text. ExplainErrors later uses the same index to turn a
 * compiler's numbers back into paths, so the list must keep its order.
 */
#include "engine/render/Shader.h"

#include <filesystem>
#include <fstream>

#include "engine/base/Text.h"
#include "engine/resources/Resources.h"

namespace Engine {

namespace {

std::unique_ptr<Asset> ReadShaderFile(const std::filesystem::path& file) {
    auto shader = std::make_unique<Shader>();
    shader->Read(file);
    return shader;
}

const Resources::Reader reader{".glsl", &ReadShaderFile};

std::vector<std::string> Words(std::string_view line) {
    std::vector<std::string> words = Split(ReplaceAll(std::string(Trim(line)), "\t", " "), ' ');
    // Several spaces in a row leave empty words, which would shift the positions that the callers
    // rely on.
    std::erase(words, "");
    return words;
}

}  // namespace

Shader* Shader::Find(std::string_view name) {
    std::string path = "Shaders/";
    path += name;
    return Resources::Load<Shader>(path);
}

const Shader::Property* Shader::FindProperty(std::string_view name) const {
    for (const Property& property : properties)
        if (property.name == name) return &property;
    return nullptr;
}

void Shader::Read(const std::filesystem::path& file) {
    // Nothing is cleared first, so this expects a fresh object. The hash and the search for main
    // come afterwards because they cover the included files, too.
    ReadFile(file);
    textHash = std::hash<std::string>()(text);
    isSkipped = text.find("void main") == std::string::npos;
}

void Shader::ReadFile(const std::filesystem::path& file) {
    if (std::find(files.begin(), files.end(), file) != files.end()) return;  // include each file only once
    std::ifstream stream(file);
    if (!stream) throw IoError(file.string() + " cannot be read");
    const size_t number = files.size();
    // Entered before its lines are read, so that files including each other end the recursion.
    files.push_back(file);
    text += fmt::format("#line 1 {}\n", number);
    int lineNumber = 0;
    for (std::string line; std::getline(stream, line);) {
        ++lineNumber;
        const std::string_view content = Trim(line);
        try {
            if (content.starts_with("#include")) {
                const std::vector<std::string> parts = Split(content, '"');
                // A well-formed line splits into three parts: the directive, the file name and the
                // empty rest after the closing quote.
                if (parts.size() != 3) throw FormatError("#include \"File.glsl\" is expected");
                std::filesystem::path next = file.parent_path() / parts[1];
                if (!std::filesystem::exists(next)) {
                    // The extension is removed because the search takes resource paths without
                    // one, as in Find.
                    const auto found = Resources::FindFile("Shaders/" + std::filesystem::path(parts[1]).replace_extension().string());
                    if (!found) throw FormatError("There is no file " + parts[1]);
                    next = *found;
                }
                ReadFile(next);
                text += fmt::format("#line {} {}\n", lineNumber + 1, number);
                continue;
            }
            if (content.starts_with("property ")) {
                ReadProperty(content);
            } else if (content.starts_with("keywords ")) {
                const std::vector<std::string> words = Words(content);
                keywords.insert(keywords.end(), words.begin() + 1, words.end());
                // Included files add to the same list, so the limit applies to their sum.
                if (keywords.size() > 32) throw FormatError("A shader has at most 32 keywords");
                // An empty line takes the place of the keywords, which keeps the following line
                // numbers right.
                text += '\n';
            } else {
                text += line + '\n';
            }
        } catch (const FormatError& error) {
            // Each level of inclusion adds its own position in front, so an error in a nested file
            // reads like "A.glsl:3: B.glsl:7: ...".
            throw FormatError(fmt::format("{}:{}: {}", file.string(), lineNumber, error.Message()));
        }
    }
}

void Shader::ReadProperty(std::string_view line) {
    const std::vector<std::string> words = Words(line);  // property KIND NAME [= VALUE...]
    if (words.size() < 3 || (words.size() > 3 && words[3] != "=")) throw FormatError("\"property KIND NAME = VALUE\" is expected");
    const std::string& kind = words[1];
    Property property{words[2], Kind::Vector, Vector4(0)};
    const auto number = [&](size_t index) {
        // A missing number counts as 0: "property vector _Offset = 1 2" gives (1, 2, 0, 0). A word
        // that is present but can't be parsed is an error.
        if (const auto value = index < words.size() ? ParseFloat(words[index]) : 0) return *value;
        throw FormatError("\"" + words[index] + "\" is not a number");
    };
    if (kind == "color") {
        property.kind = Kind::Color;
        // Without a value the colour is white, which leaves a product unchanged.
        const auto color = words.size() > 4 ? Color::Parse(words[4]) : White;
        if (!color) throw FormatError("\"" + words[4] + "\" is not a colour");
        property.defaultValue = {color->r, color->g, color->b, color->a};
    } else if (kind == "float") {
        property.kind = Kind::Float;
        property.defaultValue.x = number(4);
    } else if (kind == "vector") {
        property.defaultValue = {number(4), number(5), number(6), number(7)};
    } else if (kind == "texture") {
        property.kind = Kind::Texture;
        const std::string value = words.size() > 4 ? words[4] : "white";
        // Any word other than white and black, such as clear, gives transparent black.
        property.defaultValue = value == "white" ? Vector4(1) : value == "black" ? Vector4(0, 0, 0, 1) : Vector4(0);
    } else {
        throw FormatError("\"" + kind + "\" is not a type of property");
    }
    // Exactly one line replaces one line, so compiler messages still point to the right place.
    text += std::string("uniform ") +
            (property.kind == Kind::Float     ? "float "
             : property.kind == Kind::Texture ? "sampler2D "
                                              : "vec4 ") +
            property.name + ";\n";
    properties.push_back(std::move(property));
}

std::string Shader::ExplainErrors(std::string_view message) const {
    std::string result;
    for (const std::string& line : Split(message, '\n')) {
        // "0:12(5): error: ..." or "ERROR: 0:12: ..."
        const size_t begin = line.starts_with("ERROR: ") ? 7 : 0;
        const size_t colon = line.find(':', begin);
        // For "0:12(5): error" the number is 0, and the rest from the colon on is appended to the
        // path of file 0. Lines without a valid file number get -1 or fail the range check and
        // stay as they are.
        const int number = colon == std::string::npos ? -1 : ParseInt(line.substr(begin, colon - begin)).value_or(-1);
        if (!result.empty()) result += '\n';
        if (number >= 0 && static_cast<size_t>(number) < files.size())
            result += files[static_cast<size_t>(number)].string() + line.substr(colon);
        else result += line;
    }
    return result;
}

}  // namespace Engine
