// The altar's prices and rewards, and the player's record there. The server draws, and its reply brings the
// results.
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

// An item or a hero that was drawn.
struct DrawResult {
    int itemType = 0;
    int itemNum = 0;
    int quality = 1;
    const HeroEntity* hero = nullptr;  // the hero who appears, or none for an item
    bool isNew = false;
    bool isDebris = false;  // the player has the hero already: the item is the hero's fragments
};

class CallAltarManager : public ISingletonManager<CallAltarManager>, public IBaseManager {
  public:
    CallAltarManager();
    void Init() override;
    void Clear() override;

    // Reads the login data, and later changes of some kinds.
    void InitCallAltarInfo(const JsonValue& data);

    // The price of a draw now: scrolls if the player has enough of them, otherwise the currency.
    struct Cost {
        int type = 0;
        int num = 0;
        bool isReel = false;
    };
    Cost GetCallCost(int kind, int count) const;
    // Whether the draw costs diamonds, although the last such draw since the login cost something else, or
    // nothing.
    bool TurnsToDiamonds(int kind, int count) const;

    int GetMaxFreeCount(int kind) const;
    // How many free draws are left; may be negative.
    int GetHaveCallFreeCount(int kind) const;
    // When the next free draw can be taken; 0 if it can be taken now.
    std::int64_t GetCallTimeSpan(int kind) const;
    bool IsFree(int kind) const { return GetHaveCallFreeCount(kind) > 0 && GetCallTimeSpan(kind) == 0; }
    // How many draws there are until a rare result is certain.
    int GetDiamondMustGetCount(int kind) const;
    // The heroes that a kind of draw can bring, the best first.
    std::vector<const HeroEntity*> GetCallAltarRewardHeroList(int kind) const;

    // Whether the button that leads to the altar has a red dot, and whether a tab of the altar has one.
    bool ShowRed() const;
    bool ShowRed(int tab) const;

    // Draws. Until the reply has come, further calls are ignored.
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
    RowIndex<std::pair<int, int>, int> lastCosts_;  // currency of the last draw, by kind and count; 0: free
    bool isDrawing_ = false;
};

}  // namespace lordward
