// The player's artifacts, the points with which they are strengthened, and the rules about them.
//
// The artifacts are loaded after the login, with a request of their own. Unknown ids and rows give none.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/records.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "powers/artifacts/artifact_info.h"

class ArtifactAmuletEntity;

namespace lordward {

// Amulets that raise an artifact to a level, that change its level at random, and that keep the level when
// strengthening fails.
struct ArtifactAmuletType {
    enum Id : int { StrengthLev = 1, StrengthRand = 2, StrengthMin = 3 };
};

// The tabs of the artifact window.
enum class ArtifactTab { Info, Strength, Change, Breach, Synthesis, StrengthLev, StrengthRand, Grade, Star };

class ArtifactManager : public ISingletonManager<ArtifactManager>, public IBaseManager {
  public:
    using List = std::vector<ArtifactInfo*>;
    using Amulets = std::vector<const ArtifactAmuletEntity*>;

    // Which questions the player still wants to be asked, until the program ends.
    bool strengthTipsShow = true;
    bool strengthTipsShowByBuyPoint = true;
    // Talents can be drawn again, and the player hasn't looked at them since.
    bool IsArtifactChangeRed = true;
    int mStrengthPoint = 0;
    std::int64_t mStrengthRecoveryTime = 0;  // when the next strengthening point began to grow

    void Init() override;
    void Clear() override;
    void LoadArtifactInfo();
    void LoadArtifaceStrengthPoint(SystemDelegate::NetDelegate successFun = nullptr,
                                   SystemDelegate::NetDelegate failureFun = nullptr);

    ArtifactInfo* GetArtifact(const std::string& uuid) const;
    ArtifactInfo* GetArtifactByHeroId(int heroId) const;
    // All artifacts, and those that no hero wears: the lowest quality and grade first, or the highest.
    List GetArtifactList(bool upSort) const;
    List GetArtifactIdleList(bool upSort) const;
    List GetArtifactByHero(bool upSort) const;
    // Whether a free artifact is better than the one that a hero wears.
    bool GetArtifactHasBetter(int heroId) const;

    const ArtifactEntity* GetArtifactConfig(int id) const;
    const ArtifactGradeEntity* GetArtifactGradeConfig(int grade) const;
    const ArtifactLevelEntity* GetArtifactLevelConfig(int level) const;
    const ArtifactQualityEntity* GetArtifactQualityConfig(int quality) const;
    const ArtifactTalentEntity* GetArtifactTalentConfig(int talent) const;
    const ArtifactAmuletEntity* GetArtifactAmulet(int itemId) const;
    const ArtifactStarEntity* GetArtifactStarEntity(int id, int star) const;
    // The stars that bring an extra bonus besides a share of the attributes.
    std::vector<const ArtifactStarEntity*> GetArtifactStarActiveList(int id) const;
    int maxLevel() const;
    int MaxGrade() const;
    // The level at which the talent at a place awakes.
    int GetUnlockLevel(int place) const;

    // Whether the player has enough fragments to make the artifact.
    bool IsCostInfoEnough(int id) const;
    // The cost of a change of grade: an item and how many.
    std::pair<int, int> GetGradeCost(const ArtifactInfo& artifact) const;
    // The player's amulets of a type that work at a level, the strongest first.
    Amulets GetArtifactAmuleByType(int amuletType, int level) const;
    bool IsShowRed(ArtifactTab page, const ArtifactInfo& artifact) const;

  private:
    void InitArtifactInfo(const JsonValue& reply);
    void UpdateArtifactInfo(const JsonValue& push);
    void DecomposeArtifact(const JsonValue& push);
    void UpdateStrengthPoint(const JsonValue& push);
    void SetArtifactInfo(const JsonValue& list);
    List Sorted(bool upSort, auto isShown) const;

    RowIndex<int, const ArtifactEntity*> artifacts_;
    RowIndex<int, const ArtifactGradeEntity*> grades_;
    RowIndex<int, const ArtifactLevelEntity*> levels_;
    RowIndex<int, const ArtifactQualityEntity*> qualities_;
    RowIndex<int, const ArtifactTalentEntity*> talents_;
    Amulets amulets_;
    using Stars = RowIndex<int, const ArtifactStarEntity*>;
    RowIndex<int, Stars> stars_;
    std::vector<int> unlockLevels_;
    // In the order in which the server has sent them.
    Records<ArtifactInfo> owned_;
};

}  // namespace lordward
