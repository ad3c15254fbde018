/*
 * Queues broadcast messages and lets their texts pass over the screen one by one, in a single
 * routine that runs until the queue is empty and then closes the window. AddMessage first plays a
 * message's effect, then queues its text and starts the routine if none is running. The routine
 * takes the first message that is not held back by a covering window or a match, lays it out and
 * moves it. A message without text starts no routine, so a timer can close the window after its
 * effect.
 */
#include "GameWorldTip.h"

#include "battle/BattleContext.h"
#include "core/GameTime.h"
#include "core/GameTimerMgr.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "engine/Text.h"
#include "engine/Tween.h"
#include "login/DataCenterSys.h"
#include "login/GameMainUI.h"
#include "progression/PlayerHeadItem.h"
#include "protocol/Chat.h"
#include "ui/UIEffectHelper.h"
#include "ui/UIEffectSortingLayer.h"
#include "ui/UISys.h"
#include "ui/WaitingUI.h"

static const RegisterWindow<GameWorldTip> registered;

void GameWorldTip::ScriptGenerator() {
    Bind(m_tfTipPanel, "m_tfTipPanel");
    Bind(m_textTip, "m_tfTipPanel/tipNode/m_textTip");
    Bind(m_hlayHeadTip, "m_tfTipPanel/tipNode/m_hlayHeadTip");
    Bind(m_textTip1, "m_tfTipPanel/tipNode/m_hlayHeadTip/m_textTip1");
    Bind(m_tfHeadIcon1, "m_tfTipPanel/tipNode/m_hlayHeadTip/m_tfHeadIcon1");
    Bind(m_textTip2, "m_tfTipPanel/tipNode/m_hlayHeadTip/m_textTip2");
    Bind(m_tfHeadIcon2, "m_tfTipPanel/tipNode/m_hlayHeadTip/m_tfHeadIcon2");
    Bind(m_textTip3, "m_tfTipPanel/tipNode/m_hlayHeadTip/m_textTip3");
    Bind(m_tfEff, "m_tfEff");
}

void GameWorldTip::BindMemberProperty() { m_sortingLayer = m_tfEff->Get<UIEffectSortingLayer>(); }

void GameWorldTip::AddMessage(Message msg) {
    // Effects run at once, even while texts wait. This comes before the queueing, so the timer it
    // may start can find a queue that was empty then and is filled by now; AutoClose therefore
    // checks again.
    ShowExtraInfo(*msg);
    if (msg->Msg.empty()) {
        // With nothing passing, the panel would stand empty behind the effect.
        if (!IsScrolling()) m_tfTipPanel->SetActive(false);
        return;
    }
    // The match is noted on arrival, because IsHeldBack later compares it with the state at that
    // time.
    m_msgQueue.push_back({std::move(msg), static_cast<bool>(BattleContext::CurBattle())});
    if (IsScrolling()) return;  // or waiting, without the panel
    m_tfTipPanel->SetActive(true);
    m_cortScrolling = StartRoutine("Scrolling", [this] { return Scrolling(); });
}

// News from a match is not held back when the match is over; it just waits for a free screen like
// the rest.
bool GameWorldTip::IsHeldBack(const News& news) { return IsCovered() || (!news.inMatch && BattleContext::CurBattle()); }
// Finds the topmost window that counts and tests it alone. No such window means not covered; this
// tip does not count itself, since it is only seen.
bool GameWorldTip::IsCovered() {
    Ref<UIWindow> top;
    const auto open = UISys::Mgr().GetAllWindowList();
    for (const Ref<UIWindow>& window : *open) {
        // The wait screen opens for a moment with each request.
        const bool counts = window && window->Visible() && !window->IsOnlySeen() && window->ClassName() != engine::ClassName<WaitingUI>();
        // With equal sorting orders the later window in the list wins, because of >=.
        if (counts && (!top || window->SortingOrder() >= top->SortingOrder())) top = window;
    }
    const auto lobby = UISys::Mgr().GetWindow<GameMainUI>();
    return top && (!top->IsFixedUI() || (top == lobby && lobby->IsMenuOpen()));
}
// Skips what is held back instead of stopping at it. If A came before a match and B during it, B
// passes in the match while A keeps its place for afterwards.
std::deque<GameWorldTip::News>::iterator GameWorldTip::Next() { return std::ranges::find_if_not(m_msgQueue, &GameWorldTip::IsHeldBack); }

// ---- effects

void GameWorldTip::ShowExtraInfo(const net::CSBroadcastNotifyRes& res) {
    constexpr std::uint8_t kSpecial = 1;
    enum For : std::int32_t { One = 1, Two, Everybody };
    // All four parameters are read below, so a message with fewer is ignored.
    if (res.Type != kSpecial || res.SpecParamCnt < 4) return;
    // The binding copies the four values in order: the effect, whom it concerns, and up to two
    // role ids.
    const auto [effect, who, first, second] = res.SpecParam;
    const Ref<PlayerData> player = DataCenterSys::Instance().CurPlayerData();
    const auto self = player ? static_cast<std::int32_t>(player->roleid) : 0;
    // Without a player, or with role id 0, no comparison can hold, so no effect plays and only the
    // closing is arranged.
    if (self == 0) return DelayAutoClose();
    if (who == Everybody) return PlayEffect(effect);
    // One looks at the first id alone, Two at both. For ids 7 and 9, player 9 gets the effect with
    // Two but not with One.
    if ((who == One || who == Two) && (first == self || (who == Two && second == self))) {
        PlayEffect(effect);
        DelayAutoClose();
    }
}

void GameWorldTip::PlayEffect(std::int32_t effectId) {
    // One effect is kept at a time; the old one goes before its reference is overwritten.
    UIEffectHelper::DestroyGoUiEffect(m_goEff);
    m_goEff = UIEffectHelper::CreateUIEffectGoById(static_cast<std::uint32_t>(effectId), m_tfEff, true);
    // Done after the effect is created, so that its parts are included in the layering.
    if (m_sortingLayer) m_sortingLayer->ResetLayer();
}

void GameWorldTip::DelayAutoClose() {
    // A queued or passing text ends with Scrolling closing the window, so no timer is needed.
    if (!m_msgQueue.empty() || IsScrolling()) return;
    // Replacing the timer starts the wait anew, so a second effect is not cut short by the timer
    // of the first.
    GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
    m_gameTimer = GameTimerMgr::Instance().CreateOnceTimer("GameWorldTip", 5, {this, &GameWorldTip::AutoClose});
}

// A text that came meanwhile closes the window itself when it has passed.
void GameWorldTip::AutoClose() {
    // Both tests are needed, because the message that is passing has already left the queue.
    if (m_msgQueue.empty() && !IsScrolling()) Close();
}

// ---- texts

engine::Routine GameWorldTip::Scrolling() {
    constexpr float kSpeed = 150, kPanel = 490;
    constexpr int kLoops = 2;
    while (!m_msgQueue.empty()) {
        // The queue is not empty, but all of it is held back. The panel hides until one message
        // may pass; the routine counts as running meanwhile, so AddMessage starts no second one.
        if (Next() == m_msgQueue.end()) {
            m_tfTipPanel->SetActive(false);
            co_await engine::Until([this] { return Next() != m_msgQueue.end(); });
            m_tfTipPanel->SetActive(true);
        }
        // Copied before the erase, which would leave a reference dangling. Nothing changes between
        // the two calls of Next, so both find the same entry.
        const News news = *Next();
        m_msgQueue.erase(Next());
        const Ref<Node> moving = LayOut(*news.msg);
        const float width = moving ? moving->Width() : 0;
        // A message that cannot be laid out or has no width is dropped here, as it has left the
        // queue already.
        if (width <= 0) continue;
        // Half the text plus half the panel puts a centred text just outside the edge. A width of
        // 310 gives begin = (310 + 490) / 2 = 400 and seconds = (310 + 800) / 150 = 7.4 for the
        // way from 400 to -400.
        const float begin = (width + kPanel) / 2, seconds = (width + 2 * begin) / kSpeed;
        bool wasRead = false;
        for (int loop = 0; loop < kLoops && !IsHeldBack(news); ++loop) {
            moving->SetLocalPosition({begin, moving->LocalPosition().y, moving->LocalPosition().z});
            // The tween of the last pass is cancelled first, so that two do not move the same
            // node.
            engine::Tween::Cancel(m_tweenId);
            m_tweenId = engine::Tween::MoveLocalX(moving, -begin, seconds).Id();
            const float end = GameTime::time + seconds;
            // Ends with the pass or as soon as the message is held back, whichever comes first.
            co_await engine::Until([end, news] { return GameTime::time >= end || IsHeldBack(news); });
            // One full pass is enough: a text interrupted in its second pass counts as read.
            wasRead |= GameTime::time >= end;
        }
        // A text cut off in its first pass goes back to the front and starts again from the
        // beginning later.
        if (!wasRead) m_msgQueue.push_front(news);
        co_await engine::NextFrame();
    }
    Close();
}

engine::Ref<engine::Node> GameWorldTip::LayOut(const net::CSBroadcastNotifyRes& msg) {
    // Bounded by the array as well as by the count in the message, so the span cannot reach past
    // the parameters.
    const auto count = std::min<std::size_t>(msg.FormatMsg.ParamCnt, msg.FormatMsg.Params.size());
    std::string text = msg.Msg;
    // If the formatting fails, the text is shown as it came.
    if (count > 0) text = engine::TryFormat(text, std::span(msg.FormatMsg.Params).first(count)).value_or(text);
    const bool withHeads = msg.RoleDataCnt > 1;
    // Only one of the two layouts is active; the node returned is the one that Scrolling measures
    // and moves.
    m_textTip->Owner().SetActive(!withHeads);
    m_hlayHeadTip->SetActive(withHeads);
    if (withHeads) return LayOutWithHeads(msg, text) ? m_hlayHeadTip : nullptr;
    m_textTip->SetText(text);
    // Rebuilt at once, because Scrolling reads the width right after the return.
    engine::Layout::Rebuild(&m_textTip->Owner());
    return &m_textTip->Owner();
}

// The pieces of the text stand round the heads.
bool GameWorldTip::LayOutWithHeads(const net::CSBroadcastNotifyRes& msg, const std::string& text) {
    std::vector<std::string> pieces = engine::Split(text, "|");
    // Empty pieces are removed before the counting, so "|A|B" counts as two. With fewer than two
    // the result is false, and the message is dropped.
    std::erase(pieces, "");
    if (pieces.size() < 2) return false;
    if (pieces.size() == 2) {
        m_textTip2->SetText(pieces[0]);
        m_textTip3->SetText(pieces[1]);
    } else if (pieces.size() == 3) {
        m_textTip1->SetText(pieces[0]);
        m_textTip2->SetText(pieces[1]);
        m_textTip3->SetText(pieces[2]);
    }
    // The head items are made at the first use and then filled anew for later messages.
    if (!m_headItem1) m_headItem1 = CreateWidgetByType<PlayerHeadItem>(m_tfHeadIcon1);
    if (!m_headItem2) m_headItem2 = CreateWidgetByType<PlayerHeadItem>(m_tfHeadIcon2);
    // Indices 0 and 1 are covered by the caller, which comes here only with more than one role.
    m_headItem1->SetValue(msg.RoleDataList[0]);
    m_headItem2->SetValue(msg.RoleDataList[1]);
    engine::Layout::Rebuild(m_hlayHeadTip);
    return true;
}

void GameWorldTip::OnDestroy() {
    // The routine is stopped first, since it works on the queue and nodes of this window; the
    // timer and the tween are ended too, so that neither acts on it afterwards.
    StopRoutine(m_cortScrolling);
    m_msgQueue.clear();
    UIEffectHelper::DestroyGoUiEffect(m_goEff);
    GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
    engine::Tween::Cancel(m_tweenId);
}
