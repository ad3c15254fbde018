// What the titled dialog with one to three buttons asks.
#pragma once
#include <array>
#include <string>

#include "core/ActorSaveData.h"
#include "engine/Handler.h"

struct ButtonTipTitleConfirmUIParam {
    ButtonTipTitleConfirmUIParam();

    // One a button. Empty sprites and tips are hidden; without a background the button keeps its own.
    std::array<std::string, 3> m_arrBtnName, m_arrBtnIcon, m_arrBtnCostIcon, m_arrBtnTip, m_arrExtraIcon;
    std::array<bool, 3> m_clickNoClose{};
    std::array<engine::Handler<>, 3> m_arrBtnAction;
    std::int32_t m_btnNum = 2;

    std::string m_content, m_title;  // the content may hold rich text
    bool m_showCloseButton = true;
    std::int32_t m_oneLineWidth = 0, m_iconSize = 0;  // 0: the content's own
    std::int32_t m_pivotType = 0;

    // "Do not ask again". Without a tag it is not offered.
    std::string m_showOnceTag, m_showOnceText;
    bool m_defaultIsOn = true;
    bool m_todayShowOnce = false;                            // for the rest of the day and this role, else until the program ends
    CommonSkipType m_commonSkipType = CommonSkipType::None;  // which day-long skip it belongs to
};
