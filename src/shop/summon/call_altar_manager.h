// What the altar costs and gives, and where the player stands with it. The server draws; a draw's results
// come with its reply.
#pragma once

#include <cstdint>
#include <vector>

#include "config/row_index.h"
#include "engine/core/callback.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

class DrawInfoEntity;
class DrawRewardEntity;
class HeroEntity;

namespace lordward {

class JsonValue;

// The kinds of draws: a plain and a precious one on each tab of the altar.
struct CallAltarType {
    enum Id : int {
        CoinCall = 1,
        DiamondCall = 2,
        CoinMake = 3,
        DiamondMake = 4,
        CoinArtifact = 5,
        DiamondArtifact = 6,
    };
};

struct DrawCountType {
    enum Id : int { Once = 1, Ten = 10 };
};

// A thing that was drawn.
struct DrawResult {
    int itemType = 0;
    int itemNum = 0;
    int quality = 1;
    const HeroEntity* hero = nullptr;  // who appears for it, if it is a hero
    bool isNew = false;
    bool isDebris = false;  // the hero was there already: the item is his fragments
};

class CallAltarManager : public ISingletonManager<CallAltarManager>, public IBaseManager {
  public:
    CallAltarManager();
    void Init() override;
    void Clear() override;

    // The player's data: the login's, and later changes of some kinds.
    void InitCallAltarInfo(const JsonValue& data);

    // What a draw takes now: scrolls if the player has enough of them, else the currency.
    struct Cost {
        int type = 0;
        int num = 0;
        bool isReel = false;
    };
    Cost GetCallCost(int kind, int count) const;
    // Whether it takes diamonds, although the last such draw since the login took something else, or nothing.
    bool TurnsToDiamonds(int kind, int count) const;

    int GetMaxFreeCount(int kind) const;
    // May be negative.
    int GetHaveCallFreeCount(int kind) const;
    // When the next free draw may be taken; 0 once that has come.
    std::int64_t GetCallTimeSpan(int kind) const;
    bool IsFree(int kind) const { return GetHaveCallFreeCount(kind) > 0 && GetCallTimeSpan(kind) == 0; }
    // Draws until a rare result is certain.
    int GetDiamondMustGetCount(int kind) const;
    // The heroes that a kind can bring, the best first.
    std::vector<const HeroEntity*> GetCallAltarRewardHeroList(int kind) const;

    // Red dots: of the way to the altar, and of its tabs.
    bool ShowRed() const;
    bool ShowRed(int tab) const;

    // One at a time: until the reply is there, further ones are ignored.
    using Show = Callback<void(const std::vector<DrawResult>&)>;
    void Draw(int kind, int count, bool isFree, Show show);

  private:
    struct Info {
        std::int64_t nextFreeTime = 0;
        int usedFreeCount = 0;
        int nextRareCount = 0;
    };

    static std::vector<DrawResult> ReadResults(const JsonValue& reply);
    bool HasReels(int kind) const;
    bool IsTabRed(int function, int coinKind) const;

    RowIndex<int, const DrawInfoEntity*> rows_;
    RowIndex<int, std::vector<const DrawRewardEntity*>> rewards_;
    RowIndex<int, Info> infos_;
    RowIndex<std::pair<int, int>, int> lastCosts_;  // what a kind and count cost at the last draw; 0: nothing
    bool isDrawing_ = false;
};

}  // namespace lordward
