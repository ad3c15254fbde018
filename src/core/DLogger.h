// The log of the game's logic.
#pragma once
#include "Logger.h"

// An editor assertion does nothing while its condition holds and otherwise ends in EditorFatal.
class DLogger : public Logger<DLogger> {
public:
    static void SetEditorMode(bool editor) { m_editorMode = editor; }
    static void EditorAssert(bool expr) {
        if (!expr) EditorFatal("{0}", AssertText(""));
    }
    template <class... Args> static void EditorAssert(bool expr, std::string_view errFormat, const Args&... args) {
        // errFormat is filled in only on failure; the result goes in as an argument, so its braces
        // stay plain text.
        if (!expr) EditorFatal("{0}", AssertText(engine::Format(errFormat, args...)));
    }

private:
    friend Logger<DLogger>;
    static std::string Prefix();
    static float Time();
    static std::string FatalText(const std::string& message) { return message; }
};
