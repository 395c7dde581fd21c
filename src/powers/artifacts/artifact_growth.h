// The notes that show how an artifact has grown.
#pragma once

namespace lordward {

struct ArtifactInfo;

// Shows the growth of the artifact's own attributes, and the talents that the new level has awakened.
void ShowArtifactGrowth(const char* titleKey, const ArtifactInfo& old, const ArtifactInfo& now);

}  // namespace lordward
