// Movements of the nodes below an animated one, relative to how they stand in the template.
#pragma once
#include <string>
#include <vector>

#include "Asset.h"

namespace engine {

enum class TrackProperty { X, Y, Angle, Scale, ScaleX, ScaleY, Alpha, Shown };
constexpr std::array<std::string_view, 8> EnumNames(TrackProperty) { return {"x", "y", "angle", "scale", "scaleX", "scaleY", "alpha", "shown"}; }

struct AnimationClip {
    struct Key {
        float time = 0, value = 0;
        static void Fields(auto field) {
            field("time", &Key::time);
            field("value", &Key::value);
        }
    };
    // Offsets are added to the node's place and angle, the others multiplied with its own; 0 hides, 1 shows.
    struct Track {
        std::string node;  // path below the animated node, empty for itself
        TrackProperty property = TrackProperty::X;
        bool linear = false;  // otherwise it starts and ends each way gently
        std::vector<Key> keys;
        float At(float time) const;
        static void Fields(auto field) {
            field("node", &Track::node);
            field("property", &Track::property);
            field("linear", &Track::linear);
            field("keys", &Track::keys);
        }
    };
    struct Event {
        float time = 0;
        std::int32_t value = 0;
        static void Fields(auto field) {
            field("time", &Event::time);
            field("value", &Event::value);
        }
    };

    std::string name;
    float length = 0;  // seconds
    bool loop = false;
    std::vector<Track> tracks;
    std::vector<Event> events;
    // Shows one pose all the time.
    bool IsStill() const {
        for (const Track& track : tracks)
            if (track.keys.size() > 1) return false;
        return events.empty();
    }
    static void Fields(auto field) {
        field("name", &AnimationClip::name);
        field("length", &AnimationClip::length);
        field("loop", &AnimationClip::loop);
        field("tracks", &AnimationClip::tracks);
        field("events", &AnimationClip::events);
    }
};

}  // namespace engine
