/*
 * Displays the log window with a short error and with a text long enough to wrap and scroll.
 */
#include "ui/LogUI.h"
#include "gallery/Sample.h"

static const gallery::Sample<LogUI> sample({
    {"", [](LogUI& log) { log.Init("[error] connection lost\nno route to host"); }},
    {"long",
     [](LogUI& log) {
         std::string text;
         // Numbered lines, 1 to 60, make it visible which part is in view.
         for (int line = 1; line <= 60; ++line)
             text += std::to_string(line) + " a line of the log that is long enough to be wrapped when the window is as narrow as the window of a tablet is\n";
         log.Init(text);
     }},
});
