/*
 * Shows the settings window after ActivityDataMgr has heard of one open activity, the channel
 * gift. The window itself is left as it opens.
 */
#include "progression/SettingUI.h"
#include "economy/ActivityDataMgr.h"
#include "gallery/Sample.h"
#include "protocol/Bag.h"
#include "resources/Progress.h"

static const gallery::Sample<SettingUI> settings({{"", [](SettingUI&) {},
                                                   [] {
                                                       auto open = std::make_shared<net::CSNotifyActivityOpenConfig>();
                                                       // Must equal the number of entries filled below; a
                                                       // second activity needs a 2 here.
                                                       open->ActivityCount = 1;
                                                       open->ActivityList[0].ActivityType = ResDef::ACTIVITY_TYPE_CHANNEL_GIFT;
                                                       ActivityDataMgr::Instance().OnActivityOpenConfig(CSMsgResult::NoError, open);
                                                   }}});
