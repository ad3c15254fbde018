/*
 * Runs a lock whose wheels must show a random code. BindMemberProperty makes a widget for each
 * wheel, rolls a digit for each and writes them on the note. A wheel that comes to rest raises an
 * event, on which CheckGameState compares all wheels with the code and, when they agree, shows the
 * open book and completes the task.
 */
#include "tasks/UnlockDiaryGameUI.h"

#include <algorithm>

#include "engine/Label.h"
#include "engine/Random.h"
#include "events/IMiniGameUI.h"
#include "tasks/Feedback.h"
#include "ui/AudioSys.h"

static const RegisterWindow<UnlockDiaryGameUI> registered;

void UnlockDiaryGameUI::BindMemberProperty() {
    for (const Ref<Node>& wheel : FindChild("BG/BookNode/Mask")->Children()) {
        m_itemList.push_back(CreateWidget<UnlockDiaryGameUIItem>(wheel));
        m_itemList.back()->InitRectTrans(node());
    }
    // The wheels begin at 0, so a code of zeros alone would be open from the start and is rolled
    // again.
    do {
        m_randomNumberList.clear();
        for (std::size_t i = 0; i < m_itemList.size(); ++i) m_randomNumberList.push_back(engine::RandomInt(0, 10));
    } while (IsOpen());
    std::string code;
    for (std::int32_t digit : m_randomNumberList) code += std::to_string(digit);
    FindChildComponent<Label>("BG/Note/Code/m_textTip")->SetText(code);
    // The hand goes to the first wheel that has to turn: for the code 042 that is the second. The
    // loop above leaves at least one digit that is not 0, so the search finds a place.
    const std::size_t turned = code.find_first_not_of('0');
    FindChild("BG/Hint")->SetPosition(m_itemList[turned]->node()->Position());
}

void UnlockDiaryGameUI::RegisterEvent() { AddUIEvent(IMiniGameUI_Event::OnUnlockDiaryNumberChange, {this, &UnlockDiaryGameUI::CheckGameState}); }

void UnlockDiaryGameUI::OnInitDataAction() {
    if (const auto config = Config()) m_autoCloseTime = config->Param[0];
}

bool UnlockDiaryGameUI::IsOpen() const {
    // Both lists have the same order and length, as one digit was rolled for each wheel.
    for (std::size_t i = 0; i < m_itemList.size(); ++i)
        if (m_itemList[i]->CurShowIndex() != m_randomNumberList[i]) return false;
    return true;
}

void UnlockDiaryGameUI::CheckGameState() {
    // A mere touch turns nothing: who tries that still needs the hand.
    if (std::ranges::any_of(m_itemList, [](const auto& wheel) { return wheel->CurShowIndex() != 0; })) FindChild("BG/Hint")->SetActive(false);
    if (!IsOpen()) return;
    // Locked wheels neither turn nor report any more, so they do not complete the task a second
    // time.
    for (const auto& wheel : m_itemList) wheel->SetDragState(false);
    for (const char* covered : {"BG/BookNode/m_goLockBook", "BG/BookNode/Mask", "BG/Note"}) FindChild(covered)->SetActive(false);
    const Ref<Node> openBook = FindChild("BG/BookNode/m_goUnlockBook");
    openBook->SetActive(true);
    Feedback::Pop(openBook);
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameUnlockDaiyBook);
    TaskComplete(true, m_autoCloseTime, true);
}
