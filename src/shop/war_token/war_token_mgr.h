// The war tokens: passes of which each has grades, and each grade a row of rewards, with a second, luxury row
// for those who bought it.
#pragma once

#include <cstdint>
#include <vector>

#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

class WarTokenEntity;
class WarTokenGradeEntity;
class WarTokenWelfareEntity;

namespace lordward {

struct WarTokenType {
    enum Edition : int { Normal = 0, Luxury = 1 };
};

// How far the player has come with a token.
struct WarTokenData {
    int warTokenType = 0;
    int currValue = 0;
    int boughtCount = 0;  // luxury tokens on this server
    int grade = 0;        // later ones aren't shown yet
};

class WarTokenMgr : public ISingletonManager<WarTokenMgr>, public IBaseManager {
  public:
    using Rows = std::vector<const WarTokenEntity*>;
    using Welfare = std::vector<const WarTokenWelfareEntity*>;

    void Init() override;
    void Clear() override;

    // The login's data. How far the tokens are comes with an answer.
    void LoadInfo(const JsonValue& userData);
    void LoadTokenInfoNet(SystemDelegate::NetDelegate success = nullptr) const;

    std::vector<int> GetAllWarToken() const;
    // Up to the one that the player has reached, and the next once he has taken all that this one has for
    // everybody.
    std::vector<int> GetOpenGrades(int type) const;
    const Rows& GetWarTokenList(int type, int grade, int edition) const;
    // The luxury row beside a standard one, at the same place with the same target; none where they differ.
    const WarTokenEntity* GetLuxuryOf(const WarTokenEntity& row, std::size_t place) const;
    const WarTokenGradeEntity* GetWarTokenGrade(int type, int grade) const;
    const WarTokenData* GetWarTokenData(int type) const;
    const Welfare& GetWelfareList(int type) const;

    bool IsRecv(int id) const;
    bool IsRecvWelfare(int id) const;
    bool IsBuyLuxury(int type, int grade) const;
    // Whether the player has the luxury edition of any grade that is open: the gifts for owners are his.
    bool IsOwner(int type) const;
    // Whether a reward can be taken now.
    bool CanTake(const WarTokenEntity& row) const;
    bool CanTake(const WarTokenWelfareEntity& row) const;

    bool IsWartokenRed(int type, int grade) const;
    bool IsWelfareRed(int type) const;
    bool IsWarTokenRed(int type) const;
    bool IsWarTokenRed() const;

  private:
    void AddInfo(const JsonValue& info);
    void OnLevel();
    void LoadWarTokenData(const JsonValue& push);

    RowIndex<int, RowIndex<int, RowIndex<int, Rows>>> tokens_;  // by type, grade and edition
    std::vector<const WarTokenGradeEntity*> grades_;
    RowIndex<int, Welfare> welfare_;
    std::vector<int> taken_, bought_, takenWelfare_;
    RowIndex<int, WarTokenData> data_;
};

}  // namespace lordward
