// The war tokens: passes with several grades. Each grade has a row of rewards, and a second, luxury row for
// players who have bought it.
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

// The player's progress with a token.
struct WarTokenData {
    int warTokenType = 0;
    int currValue = 0;
    int boughtCount = 0;  // luxury tokens bought on this server
    int grade = 0;        // the player's grade; later ones aren't shown yet
};

class WarTokenMgr : public ISingletonManager<WarTokenMgr>, public IBaseManager {
  public:
    using Rows = std::vector<const WarTokenEntity*>;
    using Welfare = std::vector<const WarTokenWelfareEntity*>;

    void Init() override;
    void Clear() override;

    // Reads the login's data. The progress of the tokens comes as the answer to LoadTokenInfoNet.
    void LoadInfo(const JsonValue& userData);
    void LoadTokenInfoNet(SystemDelegate::NetDelegate success = nullptr) const;

    std::vector<int> GetAllWarToken() const;
    // The grades up to the player's own. Once he has taken all its rewards for everybody, the next one is
    // there, too.
    std::vector<int> GetOpenGrades(int type) const;
    const Rows& GetWarTokenList(int type, int grade, int edition) const;
    // The luxury row at the same place as a standard one; none where their targets differ.
    const WarTokenEntity* GetLuxuryOf(const WarTokenEntity& row, std::size_t place) const;
    const WarTokenGradeEntity* GetWarTokenGrade(int type, int grade) const;
    const WarTokenData* GetWarTokenData(int type) const;
    const Welfare& GetWelfareList(int type) const;

    bool IsRecv(int id) const;
    bool IsRecvWelfare(int id) const;
    bool IsBuyLuxury(int type, int grade) const;
    // Whether the player has bought the luxury row of any open grade: then the gifts for owners are for him,
    // too.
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
