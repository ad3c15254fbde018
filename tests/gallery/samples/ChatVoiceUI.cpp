/*
 * Lets the voice window run for seven seconds, or sends it the events for turning speech into text
 * and for giving up.
 */
#include "social/ChatVoiceUI.h"

#include "Support.h"
#include "core/GameEvent.h"
#include "events/IChatUI.h"
#include "gallery/Sample.h"

static const gallery::Sample<ChatVoiceUI> voice({
    {"", [](ChatVoiceUI&) { test::StepSeconds(7); }},
    {"send", [](ChatVoiceUI&) { GameEvent::Get<IChatUI>()->TransformVoice(); }},
    {"cancel", [](ChatVoiceUI&) { GameEvent::Get<IChatUI>()->CancelVoice(); }},
});
