// What the plain confirm dialog asks. Text ids, where given, win over the texts.
#pragma once
#include <string>

#include "engine/Handler.h"
#include "engine/Math.h"
#include "engine/Node.h"

class ConfirmUI;

struct ConfirmParam {
    std::string m_title, m_content;
    engine::Handler<> m_cancelCallback, m_confirmCallback;
    std::int32_t m_MedalID = 0;                   // text id of the title
    std::int32_t m_contenId = 0;                  // text id of the content
    std::int32_t m_cost = 0, m_currencyType = 0;  // on the confirm button when it has no label
    std::string BtnText;
    // Called at the end with the dialog and a node for the caller's own content.
    engine::Handler<engine::Ref<ConfirmUI>, engine::Ref<engine::Node>> CreateExtraAction;
    bool CloseWhenClickConfirm = true;
    engine::Vec2 m_bgSize;  // zero: the dialog's own
    bool ShowCloseBtn = true, HideConfirmBtn = false;
};
