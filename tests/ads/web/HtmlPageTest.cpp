/*
 * Checks that harmless pages can be laid out and that pages which would cost too much are refused
 * with an Engine::Error. Text first goes through Prepare(), which strips scripts and large
 * pictures and refuses some pages by itself; the constructor then does the layout for a given
 * size.
 */
#include "ads/web/HtmlPage.h"

#include "ads/AdsTest.h"
#include "engine/store/Files.h"

#include "Places.h"  // written by the build

using Web::HtmlPage;

static std::string Repeat(int times, const std::string& text) {
    std::string all;
    for (int i = 0; i < times; ++i) all += text;
    return all;
}

/// Pages come from untrusted servers, and are laid out on the main thread.
class HtmlPageTest : public AdsTest {};

TEST_F(HtmlPageTest, HandlesUniversalSelectorOnRootElement) {
    EXPECT_GT(HtmlPage("<style>* { display: table-row }</style>One", 540, 960).Height(), 0);
}

TEST_F(HtmlPageTest, RejectsPagesWhoseNestingTakesTooLong) {
    for (const char* style : {"float: left", "display: inline-block", "display: table-cell"}) {
        // The div is left open on purpose, so that repeating it nests the elements: 8 levels must
        // still work, 17 must be refused.
        const std::string part = std::string("<div style='") + style + "'>word ";
        EXPECT_GT(HtmlPage(HtmlPage::Prepare(Repeat(8, part)), 540, 960).Height(), 0) << style;
        EXPECT_THROW(HtmlPage(HtmlPage::Prepare(Repeat(17, part)), 540, 960), Engine::Error) << style;
    }
}

TEST_F(HtmlPageTest, RemovesScriptsAndRejectsExpensivePages) {
    // The tags differ in case, and the body contains a "<" that doesn't start a tag. All 1.8
    // million characters have to go, as must the 400,000 of the picture below.
    const std::string script = "<Script>" + Repeat(100'000, "if (a < b) run(); ") + "</SCRIPT>";
    const std::string picture = "<img src='data:image/png;base64," + Repeat(100'000, "QUJD") + "'>";
    EXPECT_LT(HtmlPage::Prepare("<p>One" + script + picture + "<p>two" + script).size(), 100u);
    for (const char* page : {"promo", "terms"}) {
        const std::string text = *Engine::Files::ReadText(std::string(SOURCE_DIR "/content/Pages/") + page + ".html");
        // The game's own pages must pass through unchanged.
        EXPECT_EQ(HtmlPage::Prepare(text), text);
    }
    // Too much text, too deep nesting, a huge column span, and a negative one that doesn't fit
    // into 32 bits.
    for (const std::string& text :
         {Repeat(100'000, "word "), Repeat(200, "<div>"), std::string("<table><tr><td colspan=10000000>x</table>"),
          std::string("<table><tr><td colspan=-99999999999>x</table>")})
        EXPECT_THROW(HtmlPage::Prepare(text), Engine::Error) << text.substr(0, 50);
}
