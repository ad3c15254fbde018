/*
 * Fills the two windows for developers: a panel with lines of text, and a viewer that is given its
 * numbers and told to run.
 */
#include "devtools/GMPanel.h"
#include "devtools/ShowModelUI.h"
#include "engine/Button.h"
#include "engine/InputField.h"
#include "gallery/Sample.h"

namespace {

// The same long line twelve times, to see both how it wraps and how the list grows.
const gallery::Sample<GMPanel> panel({{"", [](GMPanel& panel) {
                                           for (int i = 0; i < 12; ++i)
                                               panel.ShowText("The server's time is 2026-12-23 04:05:06, a day later than the clock of this phone");
                                       }}});

const gallery::Sample<ShowModelUI> viewer({{"", [](ShowModelUI& viewer) {
                                                // Both fields are filled before the button is
                                                // pressed, so that the run finds them.
                                                viewer.FindChildComponent<engine::InputField>("Content/m_inputName")->SetText("10003");
                                                viewer.FindChildComponent<engine::InputField>("Content/m_inputColor")->SetText("3");
                                                viewer.FindChildComponent<engine::Button>("Content/BtnGrid/m_btnRun")->OnClick().Send();
                                            }}});

}  // namespace
