#include "powers/artifacts/pages/artifact_page.h"

namespace lordward {

void ArtifactPage::Request(int code, const RequestFields& fields, Done done) {
    const ArtifactInfo* artifact = Artifact();
    if (isBusy_ || !artifact) return;
    isBusy_ = true;
    const auto succeed = [this, done = std::move(done), old = *artifact] {
        isBusy_ = false;
        onChange();
        const ArtifactInfo* now = ArtifactManager::Instance().GetArtifact(old.uuId);
        if (done && now) done(old, *now);
    };
    Ask(code, fields, Bind(this, succeed), Bind(this, [this] { isBusy_ = false; }));
}

}  // namespace lordward
