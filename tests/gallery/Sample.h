// What the gallery shows of a window: its states, each with data to the limits. A window without a sample is opened as
// it is.
//
//     static const gallery::Sample<TipUI> sample({
//         {"", [](TipUI& tip) { tip.ShowNewTip("You already sent this friend coins today"); }},
//         {"long", [](TipUI& tip) { tip.ShowNewTip(kLongestTip); }},
//     });
//
// What the window reads while it opens is set by a state's third function, before that. A role is always logged in.
#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "ui/UIWindow.h"

namespace gallery {

// Why a check spares the window; empty: it does not.
struct Spared {
    std::string cutTexts = {}, touchAreas = {}, lostTouches = {}, textsOnTexts = {}, missingNodes = {};
    std::map<std::string, std::string> mayBeEmpty = {};  // why, by the end of the place's path
};

struct WindowSample {
    struct State {
        std::string name;
        std::function<void(UIWindow&)> fill;
        std::function<void()> before;
    };
    std::vector<State> states;
    Spared spared;

    static std::map<std::string_view, WindowSample>& All() {
        static std::map<std::string_view, WindowSample> all;
        return all;
    }
};

template <class T> struct Sample {
    struct State {
        std::string name;
        std::function<void(T&)> fill;
        std::function<void()> before = [] {};
    };
    explicit Sample(std::vector<State> states, Spared spared = {}) {
        WindowSample& sample = WindowSample::All()[engine::ClassName<T>()];
        sample.spared = std::move(spared);
        for (State& state : states)
            sample.states.push_back({state.name, [fill = state.fill](UIWindow& window) { fill(static_cast<T&>(window)); }, state.before});
    }
};

}  // namespace gallery
