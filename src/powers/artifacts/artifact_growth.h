// The notes that tell what has become of an artifact.
#pragma once

namespace lordward {

struct ArtifactInfo;

// What its own attributes have gained, and what the new level has woken.
void ShowArtifactGrowth(const char* titleKey, const ArtifactInfo& old, const ArtifactInfo& now);

}  // namespace lordward
