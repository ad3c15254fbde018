/*
 * Displays the small map in its normal, event and admin forms. The normal and admin states start a
 * match; the event state has no data step of its own. The countdown text is allowed to be empty.
 */
#include "meeting/MiniMapUI.h"

#include "gallery/Sample.h"
#include "meeting/SampleMatch.h"

namespace {

void Start() { sample::Match::Start(); }

const gallery::Sample<MiniMapUI> map(
    {
        {"", [](MiniMapUI& map) { map.Init(MiniMapType::NormalMap, false); }, Start},
        {"wolf", [](MiniMapUI& map) { map.Init(MiniMapType::EventMap, false); }},
    },
    {.mayBeEmpty = {{"m_btnEvent/m_textCountDown", "it counts while the trick has to rest"}}});
const gallery::Sample<MiniMapUIAdmin> admin({{"", [](MiniMapUIAdmin& map) { map.Init(MiniMapType::AdminMap, false); }, Start}});

}  // namespace
