/*
 * Plays clips through a pool of audio sources on one object: a source that isn't playing is used
 * again, and one is added only when all are busy.
 */
#include "unused/mirel/tools/soundable_object.h"

#include <algorithm>

#include "engine/audio/audio_source.h"

namespace lordward::Mirel::Tools {

bool SoundableObject::IsPlaying() const {
    return std::ranges::any_of(sources_, [](const auto& source) { return source->IsPlaying(); });
}

void SoundableObject::Stop() {
    for (const auto& source : sources_) source->SetClip(nullptr);
}

void SoundableObject::PlaySound(std::shared_ptr<AudioClip> clip, float pitch, bool abortBefore, bool loop,
                                float dimension) {
    // A null clip returns before Stop, so it doesn't cut off other sounds even with abortBefore.
    if (!clip) return;
    if (abortBefore) Stop();
    auto free = std::ranges::find_if(sources_, [](const auto& source) { return !source->IsPlaying(); });
    // The iterator is taken anew from insert, since growth may move the vector and leave the old
    // one dangling.
    if (free == sources_.end()) free = sources_.insert(free, object_->Add<AudioSource>());
    AudioSource& source = **free;
    source.SetClip(std::move(clip));
    source.pitch = pitch;
    source.loop = loop;
    source.spatialBlend = dimension;
    source.Play();
}

}  // namespace lordward::Mirel::Tools
