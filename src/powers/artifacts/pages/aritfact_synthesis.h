/*
 * Sets the rules by which the shared give-up page turns several artifacts of one quality into a
 * better one.
 */
#pragma once

#include "powers/artifacts/pages/artifact_give_up_page.h"

namespace lordward {

// Makes an artifact of the next quality out of several.
class AritfactSynthesis : public ArtifactGiveUpPage {
  public:
    Ref<ItemCell> nextItem;
    Ref<SceneObject> nextObj;
    Ref<Label> countLab;
    FIELDS(ArtifactGiveUpPage, nextItem, nextObj, countLab)

  protected:
    const char* HelpKey() const override { return "artifact_synthesis_desc"; }
    const char* HintKey() const override { return "artifact_synthesis_no_main_uuid"; }
    bool CanProfit(const ArtifactInfo& artifact) const override { return !artifact.IsLimiQuality(); }
    // Compares the quality alone, so different artifacts can be combined.
    bool CanBeGiven(const ArtifactInfo& artifact, const ArtifactInfo& main) const override {
        return artifact.GetQuality() == main.GetQuality();
    }
    // The least and the most are the same number, so the button works just with a full set: if the
    // main artifact needs 3, then 2 are too few and a fourth can't be chosen.
    int LeastGiven(const ArtifactInfo& main) const override { return MostGiven(main); }
    int MostGiven(const ArtifactInfo& main) const override { return main.GetArtifactSynthesisMaxCount(); }
    const char* ShortageKey() const override { return "artifact_synthesis_material_not_enough"; }
    void GiveUp(const ArtifactInfo& main) override;
    void ShowChoice() override;
};

}  // namespace lordward
