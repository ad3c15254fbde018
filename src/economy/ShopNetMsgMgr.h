// Requests of the shop.
#pragma once
#include "core/DataCenterModule.h"

class ShopNetMsgMgr : public DataCenterModule<ShopNetMsgMgr> {};
