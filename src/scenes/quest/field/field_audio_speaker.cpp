/*
 * Turns a sound's number into the text of its Cue, which names the clip.
 */
#include "scenes/quest/field/field_audio_speaker.hpp"

std::string FieldAudioSpeaker::NameOfClip(Number, Number idx) const { return ToText(static_cast<Cue>(idx.value)); }
