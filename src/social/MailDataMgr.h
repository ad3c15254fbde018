// The own mails.
#pragma once
#include "core/DataCenterModule.h"

class MailDataMgr : public DataCenterModule<MailDataMgr> {};
