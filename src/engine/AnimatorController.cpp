/*
 * Builds a controller from XML and works out the values of its tracks. FromSource reads all clips
 * first, then the layers with their states, whose clip names can thus be checked at once. Names of
 * parameters are turned into numbers at the end by Loaded, so that an animator need not compare
 * text each frame. The helpers report bad input by throwing; FromSource catches this, hands out
 * the message and returns null instead of a half-built controller.
 */
#include "AnimatorController.h"

#include <algorithm>
#include <pugixml.hpp>
#include <stdexcept>

#include "Text.h"

namespace engine {
namespace {

const RegisterAsset<AnimatorController> registered;

// Cuts the next word off the front of the text. An empty word means that nothing but blanks was
// left, and ends the callers' loops.
std::string_view TakeWord(std::string_view& text) {
    text.remove_prefix(std::min(text.find_first_not_of(" \n"), text.size()));
    std::string_view word = text.substr(0, text.find_first_of(" \n"));
    text.remove_prefix(word.size());
    return word;
}

float Number(std::string_view text) {
    float value = 0;
    if (!ReadValue(text, value)) throw std::runtime_error("not a number: \"" + std::string(text) + "\"");
    return value;
}

// Reads "0:0 0.5:10" as two keys; with factor 0.5 their values become 0 and 5. Times may not go
// back, since At searches by halves. Two keys may share a time, which makes the value jump there.
std::vector<AnimationClip::Key> Keys(std::string_view text, float factor) {
    std::vector<AnimationClip::Key> keys;
    while (true) {
        std::string_view word = TakeWord(text);
        if (word.empty()) return keys;
        std::size_t colon = word.find(':');
        if (colon == word.npos) throw std::runtime_error("a key is written time:value, not " + std::string(word));
        keys.push_back({Number(word.substr(0, colon)), Number(word.substr(colon + 1)) * factor});
        if (keys.size() > 1 && keys.back().time < keys[keys.size() - 2].time) throw std::runtime_error("keys out of order: " + std::string(word));
    }
}

AnimationClip Clip(const pugi::xml_node& source, float units) {
    AnimationClip clip;
    clip.name = source.attribute("name").value();
    clip.length = source.attribute("length").as_float();
    clip.loop = source.attribute("loop").as_bool();
    if (clip.name.empty() || clip.length <= 0) throw std::runtime_error("a clip needs a name and a length");
    for (const pugi::xml_node& part : source.children()) {
        if (std::string_view(part.name()) == "event") {
            clip.events.push_back({part.attribute("time").as_float(), part.attribute("value").as_int()});
            continue;
        }
        // Each attribute except node and linear becomes a track of its own, so an element with x
        // and alpha yields two tracks for the same node.
        for (const pugi::xml_attribute& attribute : part.attributes()) {
            std::string_view name = attribute.name();
            if (name == "node" || name == "linear") continue;
            AnimationClip::Track track;
            if (!ReadValue(name, track.property)) throw std::runtime_error("unknown property " + std::string(name));
            // Only places are lengths and are divided by the controller's units; angles, scales
            // and alpha stay as written.
            bool isLength = track.property == TrackProperty::X || track.property == TrackProperty::Y;
            track.node = part.attribute("node").value();
            track.linear = part.attribute("linear").as_bool();
            track.keys = Keys(attribute.value(), isLength ? 1 / units : 1);
            // At reads the first key without asking whether there is one.
            if (track.keys.empty()) throw std::runtime_error("a track without keys in clip " + clip.name);
            clip.tracks.push_back(std::move(track));
        }
    }
    // Events of the same time keep their order in the source, and are sent in that order.
    std::stable_sort(clip.events.begin(), clip.events.end(), [](const auto& a, const auto& b) { return a.time < b.time; });
    return clip;
}

// Reads "!a" as Off, "a^" as Trigger, "a=2" as Equals with value 2 and a bare "a" as On. The word
// must not be empty, because its first and last characters are looked at. The id is left for
// Loaded to fill.
AnimatorController::Condition ReadCondition(std::string_view word) {
    using Kind = AnimatorController::Condition::Kind;
    if (word[0] == '!') return {std::string(word.substr(1)), Kind::Off};
    if (word.back() == '^') return {std::string(word.substr(0, word.size() - 1)), Kind::Trigger};
    std::size_t equals = word.find('=');
    if (equals == word.npos) return {std::string(word), Kind::On};
    return {std::string(word.substr(0, equals)), Kind::Equals, Number(word.substr(equals + 1))};
}

}  // namespace

// The way from one key to the next, held before the first and behind the last.
float AnimationClip::Track::At(float time) const {
    // Finds the first key later than the time. Of several keys at exactly this time the last one
    // counts, and the division below never meets a gap of zero.
    auto next = std::upper_bound(keys.begin(), keys.end(), time, [](float t, const Key& key) { return t < key.time; });
    if (next == keys.begin()) return keys.front().value;
    if (next == keys.end()) return keys.back().value;
    const Key& from = *std::prev(next);
    // Visibility has no halfway, so it keeps the earlier key's value until the next key is
    // reached.
    if (property == TrackProperty::Shown) return from.value;
    float part = (time - from.time) / (next->time - from.time);
    // Slow at both ends: between values 0 and 10, a quarter of the way gives about 1.56 instead of
    // 2.5.
    if (!linear) part = part * part * (3 - 2 * part);
    return from.value + (next->value - from.value) * part;
}

// Uses the same hash as Animator::StringToHash, otherwise no parameter would match its conditions.
// An empty speed is hashed as well, but the animator then takes 1 without looking the number up.
bool AnimatorController::Loaded() {
    for (Layer& layer : m_layers)
        for (State& state : layer.states) {
            state.speedId = TextHash(state.speed);
            for (Condition& condition : state.when) condition.id = TextHash(condition.parameter);
        }
    return true;
}

// Points into m_clips, so the result holds only as long as the controller lives and its clips are
// not changed.
const AnimationClip* AnimatorController::FindClip(std::string_view name) const {
    auto found = std::find_if(m_clips.begin(), m_clips.end(), [&](const AnimationClip& clip) { return clip.name == name; });
    return found == m_clips.end() ? nullptr : &*found;
}

bool AnimatorController::HasParameter(std::string_view name) const {
    for (const Layer& layer : m_layers)
        for (const State& state : layer.states) {
            // A parameter may serve just to scale a state's speed, without appearing in any
            // condition.
            if (state.speed == name) return true;
            for (const Condition& condition : state.when)
                if (condition.parameter == name) return true;
        }
    return false;
}

std::shared_ptr<AnimatorController> AnimatorController::FromSource(std::string_view xml, std::string& error) {
    pugi::xml_document document;
    pugi::xml_parse_result parsed = document.load_buffer(xml.data(), xml.size());
    if (!parsed) return error = parsed.description(), nullptr;
    auto controller = std::make_shared<AnimatorController>();
    try {
        const pugi::xml_node root = document.child("controller");
        // With units of 100, a written x of 50 becomes 0.5; without the attribute places stay as
        // they are.
        float units = root.attribute("units").as_float(1);
        for (const pugi::xml_node& clip : root.children("clip")) controller->m_clips.push_back(Clip(clip, units));
        for (const pugi::xml_node& layer : root.children("layer")) {
            Layer& made = controller->m_layers.emplace_back();
            for (const pugi::xml_node& state : layer.children("state")) {
                State& entry = made.states.emplace_back();
                entry.clip = state.attribute("clip").value();
                entry.speed = state.attribute("speed").value();
                // A wrong name fails here, at loading, rather than leaving a state without a clip
                // during play.
                if (!controller->FindClip(entry.clip)) throw std::runtime_error("no clip " + entry.clip);
                std::string_view when = state.attribute("when").value();
                for (std::string_view word = TakeWord(when); !word.empty(); word = TakeWord(when)) entry.when.push_back(ReadCondition(word));
            }
        }
    } catch (const std::exception& fault) {
        return error = fault.what(), nullptr;
    }
    controller->Loaded();
    return controller;
}

}  // namespace engine
