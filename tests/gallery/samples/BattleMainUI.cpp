/*
 * Opens the battle screen with no match behind it, so one pattern spares both of its text places.
 */
#include "meeting/BattleMainUI.h"

#include "gallery/Sample.h"

static const gallery::Sample<BattleMainUI> screen({{"", [](BattleMainUI&) {}}},
                                                  {.mayBeEmpty = {{"m_textArea|m_textNormal", "no match runs; tests/battle/MatchPictures.cpp looks at some"}}});
