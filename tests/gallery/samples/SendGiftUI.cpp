/*
 * Shows the gift window for the contact with number 4.
 */
#include "social/SendGiftUI.h"

#include "gallery/Sample.h"
#include "social/SampleFriends.h"

static const gallery::Sample<SendGiftUI> gifts({{"", [](SendGiftUI& window) { window.Init(sample::Contact(4).RoleBaseData); }}});
