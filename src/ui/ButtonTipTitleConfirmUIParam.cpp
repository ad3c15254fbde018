/*
 * Captions the first two buttons with the common cancel and confirm texts; the third name stays
 * empty.
 */
#include "ButtonTipTitleConfirmUIParam.h"

#include "core/TextConfigMgr.h"

ButtonTipTitleConfirmUIParam::ButtonTipTitleConfirmUIParam()
    : m_arrBtnName{TextConfigMgr::Instance().GetText(ID_LABEL_COMM_CANCEL), TextConfigMgr::Instance().GetText(ID_LABEL_COMM_CONFIRM)} {}
