#include "powers/artifacts/pages/artifact_page_info.h"

#include "net/net_protocol.h"
#include "powers/artifacts/artifact_choose_ctr.h"
#include "ui/controls/red_point.h"

namespace lordward {

REGISTER_COMPONENT(ArtifactPageInfo);

void ArtifactPageInfo::OnCreate() {
    BindClick(changeBtn, Bind<&ArtifactPageInfo::OnChange>(this));
    BindClick(offEquipBtn, Bind<&ArtifactPageInfo::OnOffEquip>(this));
}

void ArtifactPageInfo::HideButtons() {
    changeBtn->SetActive(false);
    offEquipBtn->SetActive(false);
}

void ArtifactPageInfo::Refresh() {
    const ArtifactInfo& artifact = *Artifact();
    attrs->ShowAll(artifact);
    GameUtil::SetRedPoint(
        changeBtn.Get(),
        artifact.heroId > 0 && ArtifactManager::Instance().GetArtifactHasBetter(artifact.heroId));
}

void ArtifactPageInfo::OnChange() {
    ArtifactChooseCtr::Create(Artifact()->heroId, Bind(this, [this] { onChange(); }));
}

void ArtifactPageInfo::OnOffEquip() {
    Request(NetProtocol::ON_ARTIFACT_DOWN, {{"heroId", Artifact()->heroId}});
}

}  // namespace lordward
