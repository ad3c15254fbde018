/*
 * Shows rich texts, links, a colour gradient, an erasable mask and a click counter in one window
 * made for the purpose. OnCreate sets up the text helper, then the labels and the mask. The sample
 * afterwards plays two fingers: Wipe draws through the mask and Hold presses the button.
 */
#include "Support.h"
#include "engine/Canvas.h"
#include "gallery/Sample.h"
#include "ui/DScriptBehaviour.h"
#include "ui/RichTextCfgHelper.h"
#include "ui/RichTextItem.h"
#include "ui/UIEraseMask.h"
#include "ui/UISimpleSorting.h"
#include "ui/VyxButton.h"
#include "ui/VyxHyperlinkText.h"

using namespace engine;

namespace {

// Stands in for a real link: it keeps the token but shows the same words for any, and a click does
// nothing.
struct SampleLink : IVyxLinkParam {
    std::string m_token;
    void InitParam(std::string_view token, const std::any&) override { m_token = token; }
    std::string GetText() const override { return "<color=#83D6FF>[Golden cloak]</color>"; }
    void LinkOnClick() override {}
};
// Makes a new object at each call, so links don't share a token.
struct SampleLinks : IVyxLinkParamCreator {
    std::shared_ptr<IVyxLinkParam> CreateParam() override { return std::make_shared<SampleLink>(); }
};

// Rich texts, links, text effects and the helpers of mini-games.
struct TextSampleUI : UIWindow {
    bool IsFullScreen() const override { return true; }
    ModalType GetModalType() const override { return ModalType::NoneType; }

    void OnCreate() override {
        // The prefix, the link maker and the expressions must be in place before the first call to
        // Rich, whose texts use them.
        RichTextCfgHelper::m_iconPrefix = "[icon_";
        RichTextCfgHelper::SetCreateLinkParamFunc(std::make_shared<SampleLinks>());
        // Twelve expressions with two frames each: [3] gets emo_3 as frame 1 and emo_3_2 as frame
        // 2.
        for (int n = 1; n <= 12; ++n)
            for (int frame = 1; frame <= 2; ++frame)
                RichTextCfgHelper::AddExpressData("[" + std::to_string(n) + "]", "meeting", "emo_" + std::to_string(n) + (frame == 2 ? "_2" : ""), frame);
        // Mixes what a chat line can hold: expressions, an icon, colours, a link in brackets, a
        // line break, Thai and Chinese. The name [unknown] isn't registered, and the <b> at the
        // end is never closed.
        Rich("chat",
             "<color=#F2B84B>Moonlight</color>: [1][2][3] I saw [icon_tp_icon_4] at the bell, then "
             "<color=#FF7A6B>nobody</color>. "
             "He wears the [1|cloak|1|2|3|4]!\n<color=#75EBDD>Anna</color>: [4]พี่น้อง 天黑请闭眼 [unknown] <b>");
        Rich("bubble", "Vote [icon_tp_icon_7] [6]\nor sleep [8][12]");
        Rich("right", "Outlined\nand to the right [icon_tp_icon_2]");
        m_go->GetInChildren<VyxHyperlinkText>()->SetLinkInfo(
            "Dear villager, <color=#F2B84B><a href=https://example.org/news>read the long news of this "
            "week</a></color> before dusk, or "
            "<color=#F2B84B><a href=https://example.org/map>look at the map</a></color>.",
            nullptr);
        m_go->GetInChildren<UISimpleSorting>()->ForceSorting();
        Ref<IProText> name = DScriptBehaviour::GetProText(m_go->FindDeep("name"));
        name->SetShowText("Moonlight");
        name->SetColorGradient({}, {}, {1, 0.5f, 0.4f, 1}, {0.5f, 0.8f, 1, 1});

        Ref<VyxButton> hold = m_go->GetInChildren<VyxButton>();
        // Count writes the number of clicks on the button, so one can see how often a press has
        // fired.
        hold->OnClick().Add({this, &TextSampleUI::Count});
        Ref<Node> mud = m_go->FindDeep("mud");
        // Kept for Wipe, which converts its points through this mask's node.
        m_mask = mud->GetOrAdd<UIEraseMask>();
        m_mask->InitMaskParam(mud->Parent(), 280, 320, {}, 24, 50, {});
    }
    void Rich(std::string_view name, std::string_view text) { m_go->FindDeep(name)->Get<RichTextItem>()->UpdateLabel(text); }
    void Count() { m_go->FindDeep("hold")->Get<Label>()->SetText(std::to_string(++m_clicks)); }

    // A finger that wipes a curve through the mud.
    void Wipe() {
        Ref<Canvas> canvas = Canvas::Of(*m_go);
        // Twenty-one points from x = -110 to 110 in steps of 11, with y swinging up to 50 around
        // 60.
        for (int i = 0; i <= 20; ++i) {
            Vec2 place{-110 + 11.f * static_cast<float>(i), 60 + 50 * std::sin(static_cast<float>(i) / 3)};
            // The curve is in the mask's own coordinates, while a finger needs screen points, so
            // each point goes through the world first.
            Vec2 screen = canvas->WorldToScreen(m_mask->Owner().ToWorld(Vec3(place)));
            // The same finger, number 3, presses once, moves through the rest and is lifted after
            // the loop, which makes it a single stroke.
            if (i == 0) test::Press(screen, 3);
            else test::Move(screen, 3);
        }
        test::Release(3);
    }
    void Hold() {
        // Finger 4 isn't lifted, so the button is still held down when this returns, one second
        // later.
        test::Press(test::ScreenPoint(*m_go->FindDeep("hold")), 4);
        test::StepSeconds(1);
    }
    Ref<UIEraseMask> m_mask;
    int m_clicks = 0;
};
const RegisterWindow<TextSampleUI> registered;

const gallery::Sample<TextSampleUI> sample({{"", [](TextSampleUI& window) {
                                                 window.Wipe();
                                                 window.Hold();
                                             }}});

}  // namespace
