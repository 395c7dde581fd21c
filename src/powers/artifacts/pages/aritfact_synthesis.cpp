/*
 * Adds a preview of the next quality and a count of the chosen artifacts to the shared page, and
 * sends the synthesis.
 */
#include "powers/artifacts/pages/aritfact_synthesis.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "net/codes/powers.h"

namespace lordward {

REGISTER_COMPONENT(AritfactSynthesis);

void AritfactSynthesis::ShowChoice() {
    ArtifactGiveUpPage::ShowChoice();
    const ArtifactInfo* main = Main();
    nextObj->SetActive(main && !main->IsMaxQuality());
    if (main) nextItem->Init(main->GetNextQualityId(), 1, 1);
    countLab->SetText(main ? FormatText("{0}/{1}", Chosen().size(), MostGiven(*main)) : "");
}

void AritfactSynthesis::GiveUp(const ArtifactInfo&) {
    // Passing false clears the main artifact after a success, so the next synthesis starts with a
    // new choice.
    Send(NetProtocol::ON_ARTIFACT_SYNTHESIS, false, [](const JsonValue&) {
        GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText("artifact_synthesis_success"));
    });
}

}  // namespace lordward
