// Two atlases that make all heroes stronger.
//
// In the atlas of heroes every hero has an entry, which can be raised up to the number of the hero's stars;
// each level brings star rating. Star rating lights positions in the atlases of stars. The server decides; a
// state is replaced as a whole when it changes.
#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "ui/display/attribute_sum.h"

class HeroAtlasEntity;
class StarAtlasEntity;
class StarPositionEntity;

namespace lordward {

class JsonValue;

// An atlas that is open.
struct StarAtlasInfo {
    int starAtlasId = 0;
    std::vector<int> positionsList;  // the lit positions, the origin included
    int ratingNum = 0;               // star rating spent on its positions

    bool IsLit(int positionId) const;
};

class StarAtlasMgr : public ISingletonManager<StarAtlasMgr>, public IBaseManager {
  public:
    // The kinds of positions.
    enum StarBollType { orgin = 0, normal = 1, senior = 2 };

    std::int64_t resetAtlasCdTime = 0;  // time from which an atlas can be reset again
    int starPositionCost = 0;           // star rating spent on all positions

    void Init() override;
    void Clear() override;

    void LoadHeroStarAtlas(const JsonValue& login);
    void UpdateHeroStarAtlas(const JsonValue& changes);

    // The atlas of heroes. Level -1 stands for a hero without an entry.
    static constexpr int notActive = -1;
    const HeroAtlasEntity* GetHeroAtlasEntity(int heroId, int atlasLevel) const;
    int HeroAtlasLevel(int heroId) const;
    bool IsHeroActive(int heroId) const { return HeroAtlasLevel(heroId) > notActive; }
    bool IsHeroCanStarUp(int heroId) const;
    // The attributes that all entries give together.
    AttributeSum GetHeroAtlasProp() const;

    // The atlases of stars, in the order of their table. None for an atlas that isn't open or doesn't exist.
    const std::vector<const StarAtlasEntity*>& GetStarAtlasList() const { return atlases_; }
    const StarAtlasEntity* GetStarAtlasEntity(int atlasId) const;
    const StarAtlasInfo* GetStarAtlasInfo(int atlasId) const;
    const std::map<int, StarAtlasInfo>& GetAllStarAtlasInfo() const { return infos_; }
    using Positions = std::vector<const StarPositionEntity*>;
    using PositionIndex = RowIndex<int, const StarPositionEntity*>;
    const PositionIndex& GetStarPositions(int atlasId) const;
    const StarPositionEntity* GetStarPositionEntity(int atlasId, int positionId) const;
    // The star rating for all positions of an atlas.
    int GetStarAltasTotalRatingNum(int atlasId) const;
    // A position and the dark ones between it and the origin, in this order.
    Positions GetDarkChain(const StarPositionEntity& position) const;
    bool IsOpenTab(const StarAtlasEntity& atlas) const;

    bool IsStarAtlasRedById(int atlasId) const;
    bool IsStarAtlasRed() const;
    bool IsCallAtlasRed() const;
    bool ShowRed() const { return IsCallAtlasRed() || IsStarAtlasRed(); }

  private:
    void UpdateHeroAtlas(const JsonValue& push);
    void AddNewStarAtlas(const JsonValue& push);
    void UpdateStarAtlas(const JsonValue& push);
    void DeleteStarAtlas(const JsonValue& push);
    void TakeHeroes(const JsonValue& list);
    void TakeAtlases(const JsonValue& list);

    std::map<int, RowIndex<int, const HeroAtlasEntity*>> heroAtlas_;
    std::vector<const StarAtlasEntity*> atlases_;
    std::map<int, PositionIndex> positions_;
    std::map<int, int> heroLevels_;
    std::map<int, StarAtlasInfo> infos_;
};

}  // namespace lordward
