// Asks for the history of the credit score.
#pragma once
#include <memory>

#include "core/DataCenterModule.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSGetCreditRecordRes;
}

class CreditNetMgr : public DataCenterModule<CreditNetMgr> {
public:
    void ReqCreditRecord();

private:
    void HandleCreditRecord(CSMsgResult result, std::shared_ptr<const net::CSGetCreditRecordRes> msg);
};
