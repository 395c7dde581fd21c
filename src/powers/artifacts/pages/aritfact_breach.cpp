/*
 * Works out the chance of lifting an artifact's highest level from the artifacts chosen as the
 * price, and sends the attempt. The base page handles the choice and calls ShowChoice whenever it
 * changes, so the ring follows it; GiveUp then reports success or failure from the reply.
 */
#include "powers/artifacts/pages/aritfact_breach.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "net/ask.h"
#include "net/codes/powers.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(AritfactBreach);

int AritfactBreach::MostGiven(const ArtifactInfo& main) const {
    // Without a quality row the limit is 0, so nothing can be chosen.
    return main.q_config ? main.q_config->SurmountCostMaxCount() : 0;
}

void AritfactBreach::ShowChoice() {
    ArtifactGiveUpPage::ShowChoice();
    successRate->Show(GetSuccessRate());
}

// The chance is 1 once the value of the given artifacts reaches the target.
float AritfactBreach::GetSuccessRate() const {
    const ArtifactInfo* main = Main();
    // Also keeps the division below from meeting a target of 0.
    if (!main || !main->q_config || main->q_config->SurmountTarget() < 1) return 0;
    float score = 0;
    for (const std::string& uuid : Chosen()) {
        const ArtifactInfo* given = ArtifactManager::Instance().GetArtifact(uuid);
        if (given && given->q_config) score += static_cast<float>(given->q_config->SurmountScore());
    }
    // The result is in percent and stops at 100: scores of 50 and 30 against a target of 200 give
    // 40.
    return std::min(100.0f, score / static_cast<float>(main->q_config->SurmountTarget()) * 100);
}

void AritfactBreach::GiveUp(const ArtifactInfo& main) {
    // The uuid and the old level are copied, because the artifact is updated in place and would no
    // longer show the old level when the reply is handled.
    const auto tell = [uuid = main.uuId, old = main.maxLevel](const JsonValue& reply) {
        const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::ON_ARTIFACT_BREACH);
        const ArtifactInfo* now = ArtifactManager::Instance().GetArtifact(uuid);
        if (data.IsNull() || !now) return;
        if (data.Get("result").GetInt() != 1) return (void)WeakTipCtrl::CreateTip("artifact_breach_fail");
        GrowShowTipsCtr::CreateByAttr(FormatText(
            "{0} {1} → {2}", LanguageTool::GetText("artifact_breach_success"), old, now->maxLevel));
    };
    // Keeps the main artifact chosen, so the player can try again at once.
    Send(NetProtocol::ON_ARTIFACT_BREACH, true, tell);
}

}  // namespace lordward
