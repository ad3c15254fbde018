// The own mails.
#pragma once
#include "core/DataCenterModule.h"

class MailDataMgr : public DataCenterModule<MailDataMgr> {
public:
    bool CheckRedNode() const { return false; }  // something to read or to take
};
