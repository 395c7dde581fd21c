/*
 * Sets the rules by which the shared give-up page lifts an artifact's highest level: which
 * artifacts qualify, how many may be given and what stops the attempt.
 */
#pragma once

#include "powers/artifacts/pages/artifact_give_up_page.h"
#include "ui/controls/chance_ring.h"

namespace lordward {

// Lifts the highest level of an artifact. The chance depends on the artifacts that the player gives up for
// it.
class AritfactBreach : public ArtifactGiveUpPage {
  public:
    Ref<ChanceRing> successRate;
    FIELDS(ArtifactGiveUpPage, successRate)

  protected:
    const char* HelpKey() const override { return "artifact_breach_desc"; }
    const char* HintKey() const override { return "artifact_breach_no_main_uuid"; }
    bool CanProfit(const ArtifactInfo& artifact) const override { return !artifact.IsMaxLevelFull(); }
    // The page itself already leaves out the main artifact and those that heroes wear.
    bool CanBeGiven(const ArtifactInfo&, const ArtifactInfo&) const override { return true; }
    // One is enough to try; more of them raise the chance.
    int LeastGiven(const ArtifactInfo&) const override { return 1; }
    int MostGiven(const ArtifactInfo& main) const override;
    const char* ShortageKey() const override { return "artifact_breach_material_not_enough"; }
    // The main artifact stays chosen after a success, so it can become full while it is on the
    // page.
    const char* Obstacle(const ArtifactInfo& main) const override {
        return main.IsMaxLevelFull() ? "artifact_breach_level_full" : nullptr;
    }
    void GiveUp(const ArtifactInfo& main) override;
    void ShowChoice() override;

  private:
    float GetSuccessRate() const;
};

}  // namespace lordward
