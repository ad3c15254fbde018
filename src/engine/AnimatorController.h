// Which clips a figure has, and which parameters choose them.
//
// A source file looks like this. Layers play at once, each the first of its states whose condition holds:
//
//     <controller units="128">                                 lengths in units of the pictures
//       <clip name="run" length="0.4" loop="true">
//         <track node="all/stand" y="0:0 0.1:7 0.2:0" angle="0:-4"/>
//         <event time="0.1" value="3"/>
//       </clip>
//       <layer>
//         <state clip="strike" when="Skill=1"/>
//         <state clip="run" when="Run" speed="MoveSpeed"/>     the parameter multiplies the speed
//         <state clip="rest"/>
//       </layer>
//     </controller>
//
// `when` holds conditions separated by blanks: "Run" and "!Run" for switches, "Die=1" for numbers, "Jump^" for a trigger,
// which is used up when its state begins; that state lasts until its clip is over.
#pragma once
#include "AnimationClip.h"

namespace engine {

class AnimatorController final : public Asset {
public:
    struct Condition {
        enum class Kind { On, Off, Equals, Trigger };
        std::string parameter;
        Kind kind = Kind::On;
        float value = 0;
        std::int32_t id = 0;  // the parameter's number
        static void Fields(auto field) {
            field("parameter", &Condition::parameter);
            field("kind", &Condition::kind);
            field("value", &Condition::value);
        }
    };
    struct State {
        std::string clip, speed;
        std::vector<Condition> when;
        std::int32_t speedId = 0;
        static void Fields(auto field) {
            field("clip", &State::clip);
            field("speed", &State::speed);
            field("when", &State::when);
        }
    };
    struct Layer {
        std::vector<State> states;
        static void Fields(auto field) { field("states", &Layer::states); }
    };

    std::vector<AnimationClip> m_clips;
    std::vector<Layer> m_layers;
    static void Fields(auto field) {
        field("clips", &AnimatorController::m_clips);
        field("layers", &AnimatorController::m_layers);
    }

    bool Loaded();  // fills the numbers of its parameters

    const AnimationClip* FindClip(std::string_view name) const;
    bool HasParameter(std::string_view name) const;

    // None and `error` for a faulty source.
    static std::shared_ptr<AnimatorController> FromSource(std::string_view xml, std::string& error);
};

}  // namespace engine
