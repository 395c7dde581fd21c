/*
 * Sends a page's request and, on success, fires onChange before the caller's callback runs.
 */
#include "powers/artifacts/pages/artifact_page.h"

namespace lordward {

void ArtifactPage::Request(int code, const RequestFields& fields, Done done) {
    const ArtifactInfo* artifact = Artifact();
    if (!artifact) return;
    // The artifact is copied because the stored one may change or vanish with the reply; if it has
    // vanished, the callback is skipped.
    const auto succeed = [this, done = std::move(done), old = *artifact] {
        onChange();
        const ArtifactInfo* now = ArtifactManager::Instance().GetArtifact(old.uuId);
        if (done && now) done(old, *now);
    };
    Ask(code, fields, Bind(this, succeed));
}

}  // namespace lordward
