/*
 * Renders a recipe of voices into 16-bit samples. RenderSound splits the text into lines,
 * ReadVoice turns each into a Voice, and Mix::Play places its notes in time while PlayNote adds
 * their samples to two buffers, one heard directly and one that feeds the echo. Finish must come
 * last: it adds the echo, checks and limits the peak, and converts. Mistakes in a recipe are
 * thrown as std::runtime_error. The voices share one noise generator, so their order affects the
 * result where chance plays a part.
 */
#include "Sound.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>
#include <stdexcept>
#include <string>

#include "engine/Text.h"

namespace packer {
namespace {

struct Voice {
    std::string instrument;
    std::map<std::string, float, std::less<>> options{{"every", 0.1f}, {"len", 0.3f},      {"level", 0.5f}, {"rise", 1}, {"loose", 0}, {"wave", 0},
                                                      {"at", 0},       {"attack", 0.003f}, {"times", 1},    {"fade", 1}, {"shake", 0}, {"room", 0}};
    std::vector<std::string> notes;
    // The name must be one from the table above, as the result of find is not checked.
    float operator[](std::string_view option) const { return options.find(option)->second; }
};

float Number(const std::string& text) {
    std::size_t end = 0;
    float number = 0;
    try {
        number = std::stof(text, &end);
    } catch (const std::exception&) {}
    // The end stays 0 when stof throws, and falls short of the size when something follows the
    // number, as in "12x".
    if (end == 0 || end != text.size()) throw std::runtime_error("no number in a sound: " + text);
    return number;
}

std::vector<std::string> Words(std::string_view text) {
    std::vector<std::string> words;
    for (std::string& word : engine::Split(text, " "))
        if (!word.empty()) words.push_back(std::move(word));
    return words;
}

Voice ReadVoice(std::string_view line) {
    std::size_t colon = line.find(':');
    if (colon == line.npos) throw std::runtime_error("a voice needs notes behind a colon: " + std::string(line));
    Voice voice;
    std::vector<std::string> words = Words(line.substr(0, colon));
    // One instrument and pairs make an odd count: "harp len 1.4" has three words. No words at all
    // is even and refused too, so words[0] exists.
    if (words.size() % 2 == 0) throw std::runtime_error("a voice needs an instrument and pairs of words: " + std::string(line));
    voice.instrument = words[0];
    for (std::size_t i = 1; i < words.size(); i += 2) {
        auto option = voice.options.find(words[i]);
        if (option == voice.options.end()) throw std::runtime_error("unknown word in a sound: " + words[i]);
        option->second = Number(words[i + 1]);
    }
    voice.notes = Words(line.substr(colon + 1));
    std::erase(voice.notes, "|");
    return voice;
}

float Pitch(const std::string& note) {
    static constexpr int kSteps[] = {9, 11, 0, 2, 4, 5, 7};  // A to G, above C
    if (note.empty() || note[0] < 'A' || note[0] > 'G') return Number(note);
    bool sharp = note.size() > 1 && note[1] == '#';
    float octave = Number(note.substr(sharp ? 2 : 1));
    // Equal temperament around A4 = 440 Hz: for C4 the exponent is (0 - 9) / 12, which gives about
    // 261.6. A sharp adds one step.
    return 440 * std::exp2(octave - 4 + static_cast<float>(kSteps[note[0] - 'A'] + sharp - 9) / 12);
}

// The same on every machine.
struct Noise {
    std::uint32_t state = 0x9E3779B9;
    float operator()() {  // -1 to 1
        // These shifts never turn a state other than 0 into 0, so the noise does not die out.
        state ^= state << 13, state ^= state >> 17, state ^= state << 5;
        return static_cast<float>(static_cast<std::int32_t>(state)) / 2147483648.0f;
    }
};

struct Partial {
    float ratio, level, length;
};  // length: part of the note's
const std::map<std::string, std::vector<Partial>, std::less<>> kPartials{
    {"sine", {{1, 1, 1}}},
    {"triangle", {{1, 0.85f, 1}, {3, 0.095f, 1}, {5, 0.034f, 1}, {7, 0.017f, 1}}},
    {"reed", {{1, 0.5f, 1}, {2, 0.25f, 1}, {3, 0.16f, 1}, {4, 0.1f, 1}, {5, 0.06f, 1}, {6, 0.03f, 1}}},
    {"bell", {{1, 0.6f, 1}, {2.01f, 0.22f, 0.7f}, {3.02f, 0.1f, 0.5f}, {4.17f, 0.08f, 0.35f}, {5.43f, 0.04f, 0.22f}, {6.8f, 0.02f, 0.15f}}},
    {"wood", {{1, 0.8f, 1}, {3.93f, 0.18f, 0.3f}, {9.2f, 0.07f, 0.12f}}},
    {"harp", {{1, 0.62f, 1}, {2, 0.25f, 0.75f}, {3, 0.11f, 0.55f}, {4, 0.06f, 0.4f}, {5, 0.03f, 0.3f}, {6, 0.02f, 0.22f}}},
    {"drum", {{1, 0.9f, 1}, {1.59f, 0.12f, 0.4f}}},
    {"pad", {{1, 0.7f, 1}, {1.003f, 0.15f, 1}, {0.997f, 0.15f, 1}, {2.002f, 0.08f, 1}}},
};

class Mix {
public:
    Mix(float seconds, bool loop) : m_loop(loop), m_length(static_cast<std::size_t>(std::lround(seconds * kSoundRate))) {
        m_dry.resize(m_length), m_wet.resize(m_length);
    }

    // Time, pitch and level run on from round to round: with rise 2 and two notes, the second
    // round starts at four times the pitch. A rest takes its time and its step of rise and fade as
    // well.
    void Play(const Voice& voice) {
        float start = voice["at"], pitch = 1, level = voice["level"];
        for (int round = 0; round < static_cast<int>(voice["times"]); ++round)
            for (const std::string& note : voice.notes) {
                // The noise runs from -1 to 1, so a note comes between 0 and loose * every late,
                // not early. The delay is not added to start, so delays do not pile up, and the
                // notes of a chord share it.
                float late = voice["loose"] * voice["every"] * 0.5f * (m_noise() + 1);
                if (note != "-")
                    for (const std::string& one : engine::Split(note, "+")) PlayNote(voice, one, start + late, pitch, level);
                start += voice["every"], pitch *= voice["rise"], level *= voice["fade"];
            }
    }

    std::vector<std::int16_t> Finish() {
        Echo();
        float peak = 0;
        for (float sample : m_dry) peak = std::max(peak, std::abs(sample));
        if (peak < 0.02f) throw std::runtime_error("nothing is heard");
        // Loud mixes are scaled down, a peak of 1.9 by half, and quiet ones stay as they are. With
        // at most 0.95 the product below fits into 16 bits.
        float gain = peak > 0.95f ? 0.95f / peak : 1;
        std::vector<std::int16_t> samples(m_length);
        std::ranges::transform(m_dry, samples.begin(), [&](float sample) { return static_cast<std::int16_t>(std::lround(sample * gain * 32767)); });
        return samples;
    }

private:
    void PlayNote(const Voice& voice, const std::string& note, float start, float rise, float level) {
        std::size_t glide = note.find('>');
        float from = Pitch(note.substr(0, glide)) * rise, to = glide == note.npos ? from : Pitch(note.substr(glide + 1)) * rise;
        float length = voice["len"], attack = voice["attack"];
        std::size_t first = static_cast<std::size_t>(start * kSoundRate), count = static_cast<std::size_t>(length * kSoundRate);
        // One millisecond, 32 samples, is let pass. A loop may run over, as its samples wrap
        // round.
        if (!m_loop && first + count > m_length + kSoundRate / 1000) throw std::runtime_error("the sound takes longer than its row says");

        bool held = voice.instrument == "pad", noise = voice.instrument == "wind" || voice.instrument == "tick";
        auto partials = kPartials.find(voice.instrument);
        if (!noise && partials == kPartials.end()) throw std::runtime_error("unknown instrument: " + voice.instrument);
        std::vector<float> phases(noise ? 0 : partials->second.size());
        float low = 0, band = 0;  // of the noise's filter
        for (std::size_t i = 0; i < count; ++i) {
            float time = static_cast<float>(i) / kSoundRate, part = time / length;
            // Glides by equal ratios rather than equal steps in Hz: 600>2000 passes about 1095
            // halfway. Without a glide the ratio is 1.
            float pitch = from * std::pow(to / from, part);
            if (voice["wave"] > 0) pitch *= 1 + 0.012f * std::sin(2 * std::numbers::pi_v<float> * voice["wave"] * time);
            float loud = std::min(time / attack, 1.0f) * std::min((length - time) / 0.006f, 1.0f);
            if (held) loud = std::min(time / attack, 1.0f) * std::min((length - time) / attack, 1.0f);
            float sound = 0;
            if (noise) {
                float width = voice.instrument == "wind" ? 0.7f : 0.35f;
                // The limit, about 4923 Hz, keeps the filter below the pitches at which its
                // feedback could run away.
                float turn = 2 * std::sin(std::numbers::pi_v<float> * std::min(pitch, kSoundRate / 6.5f) / kSoundRate);
                low += turn * band;
                band += turn * (m_noise() - low - width * band);
                sound = band * (voice.instrument == "wind" ? std::min(1.0f, 3 * (1 - part)) : 1.5f * std::exp(-4 * part));
            } else {
                for (std::size_t p = 0; p < phases.size(); ++p) {
                    const Partial& partial = partials->second[p];
                    // Left out near half the rate, here above 14400 Hz, as a partial beyond that
                    // half would fold back to a wrong pitch.
                    if (pitch * partial.ratio > kSoundRate * 0.45f) continue;
                    // Summed up step by step, because the pitch may change within the note; taken
                    // from the time and the current pitch, the phase would run wrong.
                    phases[p] += pitch * partial.ratio / kSoundRate;
                    phases[p] -= std::floor(phases[p]);
                    // At length 1 this falls to exp(-5), under 1 %, at the note's end; a partial
                    // of length 0.5 gets there halfway.
                    float ring = held ? 1 : std::exp(-5 * part / partial.length);
                    sound += partial.level * ring * std::sin(2 * std::numbers::pi_v<float> * phases[p]);
                }
            }
            if (voice["shake"] > 0) loud *= 0.65f + 0.35f * std::sin(2 * std::numbers::pi_v<float> * voice["shake"] * time);
            std::size_t at = m_loop ? (first + i) % m_length : first + i;
            // Cuts off what the millisecond let pass above puts behind the end.
            if (at >= m_length) break;
            m_dry[at] += sound * loud * level;
            m_wet[at] += sound * loud * level * voice["room"];
        }
    }

    // A small room: four echoes that run in circles, blurred twice. A loop goes round twice, so that its start rings too.
    void Echo() {
        if (std::ranges::all_of(m_wet, [](float sample) { return sample == 0; })) return;
        struct Delay {
            std::vector<float> line;
            std::size_t at = 0;
            float damped = 0;
        };
        std::vector<Delay> combs, blurs;
        for (int length : {1129, 1277, 1409, 1523}) combs.push_back({std::vector<float>(static_cast<std::size_t>(length))});
        for (int length : {397, 131}) blurs.push_back({std::vector<float>(static_cast<std::size_t>(length))});
        // For a loop, round 0 just fills the delay lines, so that the tail of the end is in them
        // when round 1 adds to the mix; otherwise one round is run.
        for (int round = m_loop ? 0 : 1; round < 2; ++round)
            for (std::size_t i = 0; i < m_length; ++i) {
                float sum = 0;
                for (Delay& comb : combs) {
                    float out = comb.line[comb.at];
                    // Smooths what goes round, so that high tones die sooner; the factor 0.8,
                    // being below 1, makes each echo weaker.
                    comb.damped += 0.6f * (out - comb.damped);
                    comb.line[comb.at] = m_wet[i] + comb.damped * 0.8f;
                    comb.at = (comb.at + 1) % comb.line.size();
                    sum += out * 0.25f;
                }
                for (Delay& blur : blurs) {
                    float out = blur.line[blur.at];
                    blur.line[blur.at] = sum + out * 0.5f;
                    blur.at = (blur.at + 1) % blur.line.size();
                    sum = out - sum * 0.5f;
                }
                // Fades the echo out over the last 50 ms, 1600 samples; a loop goes on into its
                // start and is not faded.
                if (round == 1) m_dry[i] += sum * (m_loop ? 1 : std::min(1.0f, static_cast<float>(m_length - i) / (0.05f * kSoundRate)));
            }
    }

    bool m_loop;
    std::size_t m_length;
    std::vector<float> m_dry, m_wet;
    Noise m_noise;
};

}  // namespace

std::vector<std::int16_t> RenderSound(std::string_view recipe, float seconds, bool loop) {
    if (seconds <= 0) throw std::runtime_error("the sound has no length");
    Mix mix(seconds, loop);
    for (const std::string& line : engine::Split(engine::ReplaceAll(recipe, ";", "\n"), "\n"))
        if (!engine::Trim(line).empty()) mix.Play(ReadVoice(engine::Trim(line)));
    return mix.Finish();
}

}  // namespace packer
