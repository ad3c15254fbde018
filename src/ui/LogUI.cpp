/*
 * Hands the given text to a label among the window's children.
 */
#include "LogUI.h"

#include "engine/Label.h"

static const RegisterWindow<LogUI> registered;

void LogUI::Init(std::string_view text) { m_go->GetInChildren<Label>()->SetText(text); }
