// Texts of other players: whatever they hold, they end, and every piece has the room that it needs.
#include <cstdlib>

#include "Fuzz.h"
#include "core/BaseConfigInfo.h"
#include "engine/Loop.h"
#include "ui/RichTextCfgHelper.h"
#include "ui/RichTextItem.h"
#include "ui/VyxHyperlinkText.h"

using namespace engine;

namespace {

// Gives the token back inside a colour tag, so whatever bytes stand in a link go through the
// parsing of rich text a second time.
struct TokenLink : IVyxLinkParam {
    std::string m_token;
    void InitParam(std::string_view token, const std::any&) override { m_token = token; }
    std::string GetText() const override { return "<color=#F2B84B>" + m_token + "</color>"; }
    void LinkOnClick() override {}
};
struct TokenLinks : IVyxLinkParamCreator {
    std::shared_ptr<IVyxLinkParam> CreateParam() override { return std::make_shared<TokenLink>(); }
};

Ref<Node> Make() {
    RichTextCfgHelper::m_iconPrefix = "[icon_";
    RichTextCfgHelper::AddExpressData("[happy]", "", "emo_1", 1);
    RichTextCfgHelper::SetCreateLinkParamFunc(std::make_shared<TokenLinks>());
    Ref<Node> node = Node::Create("text");
    node->SetAnchors({.sizeDelta = {200, 100}});
    return node;
}

void ReadRichText(std::span<const std::uint8_t> bytes) {
    // One item serves all inputs of a run, so each input also meets the children that the one
    // before it left behind.
    static const Ref<RichTextItem> item = Make()->Add<RichTextItem>();
    item->m_oneLineWidth = 200;
    for (LocalAreaType area : {LocalAreaType::US, LocalAreaType::CN}) {  // with and without whole words
        BaseConfigInfo::LocalAreaType = area;
        item->UpdateLabel(std::string_view(reinterpret_cast<const char*>(bytes.data()), bytes.size()));
        for (const auto& piece : item->Owner().ChildNodes()) {
            Ref<Label> label = piece->Get<Label>();
            // A text may be up to 2 wider than its node. Pieces without a label are passed over,
            // and abort is the crash that a fuzzer reports.
            if (label && label->PreferredWidth() > piece->Width() + 2) std::abort();
        }
    }
    Loop::Instance().Frame(1.0 / 60);
}
const test::FuzzTarget richTexts{"rich-texts", ReadRichText};

void ReadLinks(std::span<const std::uint8_t> bytes) {
    static const Ref<VyxHyperlinkText> label = Make()->Add<VyxHyperlinkText>();
    label->SetWrap(true);
    label->SetText({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
    // The mesh itself is dropped. The call has the text laid out before the boxes of its links are
    // read.
    label->GetMesh();
    // The check below is a negated range, so a width that is not a number fails as well. Its limit
    // of 400 is twice the width of the node.
    for (const HyperlinkInfo& link : label->HrefInfos())
        for (const Rect& box : link.boxes)
            if (!(box.width >= 0 && box.width <= 400)) std::abort();
}
const test::FuzzTarget links{"links", ReadLinks};

}  // namespace
