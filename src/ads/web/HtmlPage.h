#pragma once
#include <litehtml/litehtml.h>

#include "engine/base/Color.h"
#include "engine/base/Event.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextBlock.h"

namespace Web {

/// Renders an HTML page with the game's fonts and graphics. Scripts don't run and nothing is downloaded. Images (PNG, JPEG,
/// GIF, WebP) are embedded in the page as "data:image/png;base64,...", or come from the game's content. Lay out pages with
/// blocks, floats and tables: "flex" and "grid" have no effect.
class HtmlPage final : public litehtml::document_container {
public:
    struct Content {
        std::string markup;
        std::vector<std::shared_ptr<Engine::Texture>> images = {};
    };
    /// Removes everything that isn't displayed, and decodes embedded images. Throws if the page is too long or too complex.
    /// Meant for a worker thread.
    static Content Prepare(const std::string& text);

    /// Throws if laying out the page would take so long that the game freezes.
    HtmlPage(const Content& content, int width, int height);

    int Height() const { return document->height(); }
    /// Creates the page's graphics as children of an object that has the page's size and its pivot in the upper left corner.
    void Draw(Engine::Transform& parentObject);
    /// Relative to the upper left corner.
    void Click(int x, int y);
    Engine::Event<const std::string&> LinkClicked;

protected:
    using S = litehtml::tchar_t;

    litehtml::uint_ptr create_font(const S* name, int size, int, litehtml::font_style, unsigned, litehtml::font_metrics* metrics) override;
    void delete_font(litehtml::uint_ptr) override {}
    litehtml::tstring resolve_color(const litehtml::tstring& color) const override;
    int text_width(const S* text, litehtml::uint_ptr font) override;
    void draw_text(litehtml::uint_ptr, const S* text, litehtml::uint_ptr font, litehtml::web_color color,
                   const litehtml::position& at) override;
    int pt_to_px(int pt) const override { return pt * 4 / 3; }
    int get_default_font_size() const override { return 16; }
    const S* get_default_font_name() const override { return "Manrope"; }
    void draw_list_marker(litehtml::uint_ptr, const litehtml::list_marker& marker) override;
    void load_image(const S*, const S*, bool) override {}
    void get_image_size(const S* source, const S*, litehtml::size& result) override;
    void draw_background(litehtml::uint_ptr, const litehtml::background_paint& paint) override;
    void draw_borders(litehtml::uint_ptr, const litehtml::borders& lines, const litehtml::position& at, bool) override;
    void set_caption(const S*) override {}
    void set_base_url(const S*) override {}
    void link(const std::shared_ptr<litehtml::document>&, const litehtml::element::ptr&) override {}
    void on_anchor_click(const S* url, const litehtml::element::ptr&) override { LinkClicked.Raise(url); }
    void set_cursor(const S*) override {}
    void transform_text(litehtml::tstring&, litehtml::text_transform) override {}
    void import_css(litehtml::tstring&, const litehtml::tstring&, litehtml::tstring&) override {}
    void set_clip(const litehtml::position&, const litehtml::border_radiuses&, bool, bool) override {}
    void del_clip() override {}
    void get_client_rect(litehtml::position& client) const override { client = {0, 0, width, height}; }
    std::shared_ptr<litehtml::element> create_element(const S*, const litehtml::string_map&,
                                                      const std::shared_ptr<litehtml::document>&) override {
        return nullptr;
    }
    void get_media_features(litehtml::media_features& media) const override;
    void get_language(litehtml::tstring& language, litehtml::tstring& culture) const override { language = "en", culture = ""; }

private:
    template <class T>
    T& Add(const litehtml::position& at);
    void AddBox(const litehtml::position& at, const litehtml::web_color& color, int radius, int borderWidth);

    Engine::Sprite* FindImage(const std::string& source) const;

    const int width, height;
    const std::vector<std::shared_ptr<Engine::Texture>> images;
    std::vector<std::unique_ptr<Engine::TextStyle>> fonts;
    std::vector<std::unique_ptr<Engine::Sprite>> boxes;
    Engine::Ref<Engine::Transform> parent;  // of the graphics, set by Draw
    litehtml::context context;
    std::shared_ptr<litehtml::document> document;
};

}  // namespace Web
