/*
 * Taps on links inside a text and checks which address is handed on. The text is parsed into links
 * with one box for each line they cover, and the test aims at the middle of such a box. Page
 * records what the widget reports: the address first, then the click.
 */
#include "engine/Canvas.h"
#include "engine/Window.h"
#include "ui/VyxHyperlinkText.h"

using namespace engine;

namespace {

struct Page : IVyxLinkParam {
    std::string m_url;
    int m_opened = 0;
    void InitParam(std::string_view url, const std::any&) override { m_url = url; }
    std::string GetText() const override { return ""; }
    void LinkOnClick() override { ++m_opened; }
};

}  // namespace

TEST(HyperlinkText, OpensWhatIsTapped) {
    Ref<Node> window =
        test::ShowWindow(R"(<Canvas name="Mail"><VyxHyperlinkText name="body" x="0" y="0" width="200" height="200" align="UpperLeft" wrap="true"/></Canvas>)");
    Ref<VyxHyperlinkText> body = window->Get<VyxHyperlinkText>("body");
    auto page = std::make_shared<Page>();
    // The tag with more behind its address is not taken as a link, so three tags give two links.
    // The long one wraps and gets several boxes.
    body->SetLinkInfo("<a href=one>One</a>\n<a href=two x>typed</a>\n<a href=two>a link that goes on in the next line</a>", page);
    test::Frames(1);

    const auto& links = body->HrefInfos();
    ASSERT_EQ(links.size(), 2u);
    ASSERT_EQ(links[0].boxes.size(), 1u);
    ASSERT_GE(links[1].boxes.size(), 2u);
    // Boxes are in the label's own space, so a place goes through world space to the screen before
    // it is clicked.
    auto tap = [&](Vec2 place) { test::Click(Canvas::Of(*window)->WorldToScreen(body->Owner().ToWorld(Vec3(place)))); };
    tap(links[0].boxes[0].Middle());
    EXPECT_EQ(page->m_url, "one");
    tap(links[1].boxes[1].Middle());
    EXPECT_EQ(page->m_url, "two");
    // The count stays at 2, one for each tap that hit.
    tap(links[0].boxes[0].Middle() + Vec2{100, 0});  // beside it
    EXPECT_EQ(page->m_opened, 2);
    EXPECT_EQ(body->Text().find("<a"), 0u);
}
