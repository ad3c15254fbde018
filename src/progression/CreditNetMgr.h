// Requests for the credit score.
#pragma once
#include "core/DataCenterModule.h"

class CreditNetMgr : public DataCenterModule<CreditNetMgr> {};
