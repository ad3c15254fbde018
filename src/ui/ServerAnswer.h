// What every handler of a server's answer does first.
#pragma once
#include "core/VyxUtil.h"
#include "ui/UISys.h"

// Whether there is nothing to do but to tell the player why, which is done.
template <class Res> bool IsRefused(CSMsgResult result, const std::shared_ptr<const Res>& msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return true;
    if (msg->Result.Ret == 0) return false;
    UISys::Mgr().ShowTipMsg(msg->Result);
    return true;
}
