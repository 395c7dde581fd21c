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
    attrs->Clear();
    attrs->AddTitle("artifact_info_base_attr");
    attrs->AddBase(artifact.curAttrList);
    if (!artifact.talentList.empty()) attrs->AddTitle("artifact_info_strength_attr");
    for (const ArtifactTalenInfo& talent : artifact.talentList) attrs->AddTalent(talent, artifact.level);
    const bool hasMore = artifact.a_config && !artifact.a_config->ExclusiveBattleProp().empty();
    if (hasMore || !artifact.GetExclusiveSkill().empty()) {
        attrs->AddTitle("artifact_info_exclusive_attr");
        attrs->AddExclusive(artifact, ArtifactManager::Instance().maxLevel());
    }
    if (artifact.s_config && artifact.isExclusive()) {
        attrs->AddTitle("star_active");
        attrs->AddStars(artifact);
    }
    attrs->Finish();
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
