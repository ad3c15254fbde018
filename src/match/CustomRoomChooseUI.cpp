/*
 * Offers the two ways into a custom room and passes the choice on as an event.
 * CustomRoomUIController listens for it and decides whether the next window may open.
 */
#include "match/CustomRoomChooseUI.h"

#include "engine/Button.h"
#include "events/ICommUI.h"
#include "events/ICustomRoomUI.h"
#include "ui/CommonExplainParam.h"

static const RegisterWindow<CustomRoomChooseUI> registered;

void CustomRoomChooseUI::ScriptGenerator() {
    BindClick("m_btnClose", &CustomRoomChooseUI::Close);
    BindClick("m_btnHome", &CustomRoomChooseUI::Close);
    BindClick("m_btnDesc", &CustomRoomChooseUI::OnClickDesc);
    Bind(m_goSelect, "m_goSelect");
    BindClick("m_goSelect/m_btnCreateRoom", &CustomRoomChooseUI::OnClickCreateRoom);
    BindClick("m_goSelect/m_btnSearchRoom", &CustomRoomChooseUI::OnClickSearchRoom);
}

void CustomRoomChooseUI::OnClickDesc() {
    constexpr std::int32_t kTextTitle = 20580022, kTextRules = 20510037;
    GameEvent::Get<ICommUI>()->ShowExplainUI(std::make_shared<CommonExplainParam>(kTextTitle, kTextRules));
}
// Neither this handler nor the one for searching closes the window, so it is still open when the
// next one shows.
void CustomRoomChooseUI::OnClickCreateRoom() { GameEvent::Get<ICustomRoomUI>()->ShowCreateRoomSettingUI(); }
void CustomRoomChooseUI::OnClickSearchRoom() { GameEvent::Get<ICustomRoomUI>()->ShowSearchRoomUI(); }
