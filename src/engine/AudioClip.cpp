/*
 * Registers clips and mixers, so that bundles can load them by type name.
 */
#include "AudioClip.h"

namespace engine {
namespace {
const RegisterAsset<AudioClip> registeredClip;
const RegisterAsset<AudioMixer> registeredMixer;
}  // namespace
}  // namespace engine
