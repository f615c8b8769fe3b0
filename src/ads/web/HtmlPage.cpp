/*
 * Turns HTML into the game's own labels and images, with gumbo to check the markup and litehtml to
 * lay it out. Prepare strips and checks the text and decodes its images; the constructor parses
 * the result and lays it out; Draw makes the library call back for the texts, backgrounds, borders
 * and markers, which become scene objects. The page owns the sprites it makes for boxes and dots,
 * and the scene objects only point to them, so they must not be displayed after the page is gone.
 */
#include "ads/web/HtmlPage.h"

#include <gumbo.h>

#include <cmath>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Font.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/video/VideoReader.h"

namespace Web {

using namespace Engine;
using namespace litehtml;

/// The default style sheet. The root element must remain a block: if a page made it part of a table, the library
/// would look for the surrounding table and crash.
static constexpr const char* DefaultStyles = R"(
html { display: block !important; } head, style, title, script, link, meta { display: none; } body { display: block; margin: 8px; }
div, p, h1, h2, h3, h4, h5, h6, section, article, header, main, footer, nav, ul, ol, center, hr, form { display: block; }
p, ul, ol, hr { margin: 1em 0; } ul, ol { padding-left: 1.5em; } li { display: list-item; } ol { list-style-type: decimal; }
hr { border: 1px solid #808080; } center { text-align: center; } br { display: inline-block; }
h1 { font-size: 2em; font-weight: bold; } h2 { font-size: 1.5em; font-weight: bold; } h3 { font-size: 1.2em; font-weight: bold; }
b, strong { font-weight: bold; } i, em { font-style: italic; } a { color: #0000ee; text-decoration: underline; }
table { display: table; border-spacing: 2px; border-collapse: separate; } tr { display: table-row; }
tbody { display: table-row-group; } td, th { display: table-cell; vertical-align: middle; padding: 1px; } img { display: inline-block; })";

// With these limits, even the slowest page only delays the game by about two frames.
static constexpr size_t MaxPageSize = 16'000;
static constexpr int MaxDepth = 40, MaxSpan = 50;
static constexpr double MaxLayoutCost = 200'000;
static constexpr int MaxImagePixels = 4096 * 2048;  // of all embedded images

static const std::string EmbeddedImage = "embedded:";  // followed by its index

/// Removes scripts, which don't run but can be long.
static std::string RemoveScripts(const std::string& text) {
    // Positions found in the lower-case copy are used in the original text, so ToLower must not
    // change the length. A script without an end tag removes the rest of the page.
    const std::string lowerCase = ToLower(text);
    std::string result;
    for (size_t at = 0; at < text.size();) {
        const size_t script = std::min(lowerCase.find("<script", at), text.size());
        result.append(text, at, script - at);
        at = std::min(lowerCase.find("</script", script), text.size());  // the end tag remains, but the parser ignores it
    }
    return result;
}

/// Replaces embedded images with their index, and adds their addresses to the list. Other embedded files are removed.
static std::string TakeImages(const std::string& text, std::vector<std::string>& addresses) {
    std::string result;
    for (size_t at = 0; at < text.size();) {
        // For src="data:image/png;base64,AAAA", data is the semicolon, start is just after the
        // opening quote, and at becomes the closing quote. The result gets src="embedded:0" and
        // the list gets the whole address. Without a further match, data and start are the text's
        // end, and the rest is copied.
        const size_t data = std::min(text.find(";base64,", at), text.size());
        const std::string_view before = std::string_view(text).substr(at, data - at);
        const size_t start = data < text.size() ? at + before.find_last_of("\"'(=") + 1 : data;
        result.append(text, at, start - at);
        at = std::min(text.find_first_of("\"') >", data), text.size());
        if (text.compare(start, 11, "data:image/") != 0) continue;
        result += EmbeddedImage + std::to_string(addresses.size());
        addresses.push_back(text.substr(start, at - start));
    }
    return result;
}

static std::vector<std::shared_ptr<Texture>> DecodeImages(const std::vector<std::string>& addresses) {
    std::vector<std::shared_ptr<Texture>> images;
    int pixels = 0;
    for (const std::string& address : addresses) {
        // The entry is added before decoding, so an image that fails leaves a null and the later
        // ones keep the indices written into the markup.
        auto& image = images.emplace_back();
        try {
            image = VideoReader::ReadImage(address);
            pixels += image->Width() * image->Height();
        } catch (const std::exception& error) {
            Log::Warning("An image of the page cannot be shown: {}", error.what());
        }
        // Outside the try block, so that this error rejects the page instead of being logged like
        // a broken image. Two images of 2048x2048 are just within the limit.
        if (pixels > MaxImagePixels) throw Error("The page's images are too large");
    }
    return images;
}

static bool IsSimple(const GumboNode& node, int depth) {
    if (node.type != GUMBO_NODE_ELEMENT) return true;
    if (depth > MaxDepth) return false;
    for (const char* name : {"colspan", "rowspan"}) {
        const GumboAttribute* span = gumbo_get_attribute(&node.v.element.attributes, name);
        const int cells = span ? std::atoi(span->value) : 1;
        if (cells < 0 || cells > MaxSpan) return false;
    }
    const GumboVector& children = node.v.element.children;
    return std::all_of(children.data, children.data + children.length,
                       [&](const void* child) { return IsSimple(*static_cast<const GumboNode*>(child), depth + 1); });
}

HtmlPage::Content HtmlPage::Prepare(const std::string& text) {
    std::vector<std::string> images;
    // Scripts go first, so images inside them are not decoded. Images are taken out before the
    // length is checked, so their data doesn't count towards MaxPageSize.
    const std::string markup = TakeImages(RemoveScripts(text), images);
    bool isSimple = markup.size() <= MaxPageSize;
    if (isSimple) {
        GumboOutput* tree = gumbo_parse(markup.c_str());
        isSimple = IsSimple(*tree->root, 0);
        gumbo_destroy_output(&kGumboDefaultOptions, tree);
    }
    if (!isSimple) throw Error("The page is too long or too complex");
    return {markup, DecodeImages(images)};
}

/// Estimates how many elements have to be laid out. Shrink-to-fit elements lay out their content twice, table cells
/// three times, so the cost grows exponentially with their nesting.
static double LayoutCost(const element& root) {
    // A table cell with ten plain children costs (1 + 10) * 3 = 33, and a float with only that
    // inside costs (1 + 33) * 2 = 68.
    double cost = 1;
    for (size_t i = 0; i < root.get_children_count(); ++i) cost += LayoutCost(*root.get_child(static_cast<int>(i)));
    if (root.get_display() == display_table_cell) return cost * 3;
    return root.get_display() == display_inline_block || root.get_float() != float_none ? cost * 2 : cost;
}

HtmlPage::HtmlPage(const Content& content, int width, int height) : width(width), height(height), images(content.images) {
    context.load_master_stylesheet(DefaultStyles);
    // The style sheet has to be loaded before this, as the library applies it while creating the
    // document. The document keeps pointers to this object and to the context, which is declared
    // before it and so is destroyed after it.
    document = document::createFromUTF8(content.markup.c_str(), this, &context);
    // By now the display types and floats are known, which the estimate needs, but the expensive
    // layout hasn't begun.
    if (LayoutCost(*document->root()) > MaxLayoutCost) throw Error("The page's layout is too complex");
    document->render(width);
}

void HtmlPage::Draw(Transform& parentObject) {
    parent = &parentObject;
    // The clip rectangle covers the whole page, not just the visible part, because the objects are
    // created once and then scrolled.
    const litehtml::position all(0, 0, width, std::max(height, Height()));
    document->draw(0, 0, 0, &all);
}

void HtmlPage::Click(int x, int y) {
    litehtml::position::vector changed;
    // The library acts on the element under the pointer, so the pointer has to move there before
    // the button goes down and up. LinkClicked is raised within these calls, so its listeners must
    // not destroy the page.
    document->on_mouse_over(x, y, x, y, changed);
    document->on_lbutton_down(x, y, x, y, changed);
    document->on_lbutton_up(x, y, x, y, changed);
}

// ---- text

uint_ptr HtmlPage::create_font(const S* name, int size, int, font_style, unsigned, font_metrics* metrics) {
    const bool isPlain = std::string_view(name).find("Comfortaa") == std::string_view::npos;
    // The style's address is the library's handle for the font. Each style is allocated on its
    // own, so the handle stays valid when the vector grows.
    TextStyle& style = *fonts.emplace_back(std::make_unique<TextStyle>());
    style.size = static_cast<float>(size);
    style.wraps = false;
    style.outline = style.drop = 0;
    style.thickness = 0.015f;
    style.plain = isPlain;
    const Font& font = isPlain ? Font::Plain() : Font::Default();
    metrics->ascent = static_cast<int>(font.Ascent() * static_cast<float>(size) + 0.5f);
    metrics->descent = static_cast<int>(font.Descent() * static_cast<float>(size) + 0.5f);
    metrics->height = metrics->ascent + metrics->descent;
    metrics->x_height = size / 2;
    metrics->draw_spaces = false;
    return reinterpret_cast<uint_ptr>(&style);
}

int HtmlPage::text_width(const S* text, uint_ptr font) {
    TextBlock block;
    block.Arrange(text, *reinterpret_cast<TextStyle*>(font), 0);
    // Rounded up because the library counts in whole pixels: a text 41.2 wide has to reserve 42,
    // or it would not fit its rectangle.
    return static_cast<int>(std::ceil(block.Size().x));
}

// ---- graphics

static Color ColorOf(const web_color& color) {
    return {static_cast<float>(color.red) / 255, static_cast<float>(color.green) / 255, static_cast<float>(color.blue) / 255,
            static_cast<float>(color.alpha) / 255};
}

/// Gradients aren't supported: they are shown in their first colour, instead of black.
tstring HtmlPage::resolve_color(const tstring& color) const {
    if (color.find("gradient(") == tstring::npos) return {};
    // "linear-gradient(#ff0000, #0000ff)" gives "#ff0000". If one kind is missing, its position is
    // npos, which is greater than any other, so it loses the comparison. A gradient with only
    // named colours becomes transparent.
    const size_t hex = color.find('#'), rgb = color.find("rgb");
    if (hex < rgb) return color.substr(hex, color.find_first_of(" ,)", hex) - hex);
    return rgb < color.size() ? color.substr(rgb, color.find(')', rgb) + 1 - rgb) : "transparent";
}

template <class T>
T& HtmlPage::Add(const litehtml::position& at) {
    SceneObject* object = SceneObject::CreateRect("Part", parent);
    object->SetLayer(parent->Owner().Layer());
    RectTransform& rect = *object->GetRectTransform();
    rect.SetAnchors({0, 1}, {0, 1});
    rect.SetPivot({0, 1});
    // The page's y runs downwards and the scene's upwards, so a part 30 below the top gets -30.
    rect.SetAnchoredPosition(Vector2(at.x, -at.y));
    rect.SetSizeDelta(Vector2(at.width, at.height));
    T* graphic = object->AddComponent<T>();
    // Touches are meant for the view, which passes their position to Click.
    graphic->receivesTouches = false;
    return *graphic;
}

void HtmlPage::draw_text(uint_ptr, const S* text, uint_ptr font, web_color color, const litehtml::position& at) {
    Label& label = Add<Label>(at);
    label.text = text;
    label.color = ColorOf(color);
    label.style = *reinterpret_cast<TextStyle*>(font);
}

/// A rectangle with rounded corners. If there is a border width, only the border is drawn.
void HtmlPage::AddBox(const litehtml::position& at, const web_color& color, int radius, int borderWidth) {
    Image& image = Add<Image>(at);
    image.color = ColorOf(color);
    if (radius <= 0 && borderWidth <= 0) return;
    // The sprite's borders take radius + 2 on each side, which leaves 4 in the middle. Radius 6
    // gives size 20 and borders of 8; with a border width of 2, a box of size 16 and radius 4 is
    // cut out.
    const int size = 2 * radius + 8;
    std::string shape = fmt::format("box 0 0 {0} {0} {1}", size, radius);
    if (borderWidth > 0) shape += fmt::format(" - box 0 0 {0} {0} {1}", size - 2 * borderWidth, std::max(radius - borderWidth, 1));
    auto sprite = std::make_unique<Sprite>();
    sprite->size = Vector2(size);
    sprite->border = Vector4(radius + 2);
    sprite->layers = {{.shape = shape}};
    image.sprite = sprite.get();
    boxes.push_back(std::move(sprite));
}

/// Finds an embedded image, or one in the game's content. Returns null for anything but a plain file name.
Sprite* HtmlPage::FindImage(const std::string& source) const {
    if (source.starts_with(EmbeddedImage)) {
        const auto index = static_cast<size_t>(ParseInt(source.substr(EmbeddedImage.size())).value_or(-1));
        return index < images.size() ? Sprite::Of(images[index].get()) : nullptr;
    }
    if (source.empty() || source.find_first_of("/\\:") != std::string::npos) return nullptr;
    return Resources::Load<Sprite>("Pages/" + source.substr(0, source.find('.')));
}

void HtmlPage::get_image_size(const S* source, const S*, litehtml::size& result) {
    const Sprite* image = FindImage(source);
    result.width = image ? static_cast<int>(image->size.x) : 0;
    result.height = image ? static_cast<int>(image->size.y) : 0;
}

void HtmlPage::draw_background(uint_ptr, const background_paint& paint) {
    // The root's background fills the view even if the page is shorter: for a view 480 high and a
    // page of 300, it is 480 high.
    const litehtml::position area = paint.is_root ? litehtml::position(0, 0, width, std::max(height, Height())) : paint.border_box;
    if (paint.color.alpha > 0) AddBox(area, paint.color, paint.border_radius.top_left_x, 0);
    // The library also paints img elements through this function. The image gets the whole area;
    // its position and repetition are ignored.
    if (Sprite* image = FindImage(paint.image)) Add<Image>(area).sprite = image;
}

void HtmlPage::draw_borders(uint_ptr, const borders& lines, const litehtml::position& at, bool) {
    // The top line stands for all four sides, so a box without one gets no border.
    if (lines.top.width > 0 && lines.top.style != border_style_none) AddBox(at, lines.top.color, lines.radius.top_left_x, lines.top.width);
}

/// The dot before a list's item. Numbers are drawn as text.
void HtmlPage::draw_list_marker(uint_ptr, const list_marker& marker) {
    auto& dot = boxes.emplace_back(std::make_unique<Sprite>());
    dot->layers = {{.shape = "circle 0 0 50"}};
    Image& image = Add<Image>(marker.pos);
    image.color = ColorOf(marker.color);
    image.sprite = dot.get();
}

void HtmlPage::get_media_features(media_features& media) const {
    media.type = media_type_screen;
    media.width = media.device_width = width;
    media.height = media.device_height = height;
    media.color = 8;
    media.resolution = 96;
}

}  // namespace Web
