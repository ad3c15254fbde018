/*
 * Reads a room number that the player types, asks to join that room and closes the window. The
 * field is activated on opening, so that he can type at once.
 */
#include "match/SearchRoomUI.h"

#include "engine/Button.h"
#include "engine/InputField.h"
#include "engine/Number.h"
#include "match/MatchNetMgr.h"

static const RegisterWindow<SearchRoomUI> registered;

void SearchRoomUI::ScriptGenerator() {
    Bind(m_textTitle, "m_textTitle");
    BindClick("m_btnEnter", &SearchRoomUI::OnClickEnter);
    Bind(m_inputField, "InputField");
}

void SearchRoomUI::OnCreate() { m_inputField->Activate(); }

void SearchRoomUI::OnClickEnter() {
    constexpr std::int32_t kTextEnterNumber = 20580002;
    std::uint32_t roomNo = 0;
    // Whatever cannot be read as a number leaves the window open for another try.
    if (!engine::ReadNumber(m_inputField->Text(), roomNo)) return UISys::Mgr().ShowTipMsg(kTextEnterNumber);
    MatchNetMgr::Instance().JoinRoomByRoomNoReq(roomNo);
    Close();
}
