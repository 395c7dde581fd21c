// The lost cloister: a run through numbered waves that never ends. The server keeps the run; this manager has
// a copy of it, the rows of the waves, and the rules of what can be claimed.
//
// A page of the ranking comes with ON_LOST_CLOISTER_BATTLE_RANKING.
#pragma once

#include <optional>
#include <vector>

#include "campaign/cloister/lost_cloister_data.h"
#include "config/value_lists.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "ui/items/reward.h"

class EndlessBuffCardEntity;
class EndlessCloisterDropEntity;
class EndlessCloisterWaveEntity;

namespace lordward {

class LostCloisterManager : public ISingletonManager<LostCloisterManager>, public IBaseManager {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;

    void Init() override;
    void Clear() override;

    // The player's run; none until the server has sent it.
    std::optional<LostCloisterData> lostCloisterData;
    JsonValue cloisterJson = nullptr;  // the run as the server has sent it last
    // The player has reached a new band of idle rewards, and hasn't looked at it yet.
    bool isNewStage = false;

    void LoadInfo();
    void RequestRank(int page, int pageNum, NetDelegate fail = nullptr);
    void Sweep(NetDelegate success);
    void TakeSweep(const JsonValue& entry) { UpdateCloisterInfo(entry); }
    // Claims the rewards of all first visits up to a wave.
    void ClaimFirstVisits(int wave, NetDelegate success);
    void ClaimIdleRewards(NetDelegate success);
    // Enters the battle of the next wave, or of the same one again.
    void EnterBattle();

    // The row of a wave. Behind the last row the rows begin anew, without those that are fought only once.
    const EndlessCloisterWaveEntity* GetCurWaveEntity(int wave) const;
    const EndlessCloisterWaveEntity* GetCurWaveEntity() const;
    // The rewards of a wave. They grow each time that the rows begin anew.
    std::vector<Reward> GetRewardInfoList(int wave) const;

    // The first visit to every so many waves brings a reward. These give the next wave with a reward, whether
    // its reward can be claimed, whether enough rewards wait to claim all at once, and the last wave whose
    // reward can be claimed; 0 for none.
    int GetNextRewardWave() const;
    bool CanRecvedFristReward() const;
    bool CanOneKeyGetReward() const;
    int GetMaxRewardWave() const;

    // The bands of idle rewards: the band of a wave (0: of the best wave), a band's place from 1, and the
    // last band.
    const std::vector<const EndlessCloisterDropEntity*>& GetEndlessCloisterDropEntityList() const {
        return drops_;
    }
    const EndlessCloisterDropEntity* GetHangUpRewardConfig(int wave = 0) const;
    int GetEndLessDropStage(const EndlessCloisterDropEntity* band) const;
    const EndlessCloisterDropEntity* GetLastCloisterDropEntity() const;
    // Whether the player has won all waves.
    bool IsAtTheEnd() const;

    const std::vector<int>& GetEndlessBuffCardIdList() const { return cardIds_; }

    // The cloister is closed for some hours every day; with `isTips` the player is told.
    bool IsOpenTime(bool isTips) const;

  private:
    void RecvLoadInfo(const JsonValue& push);
    void UpdateCloisterInfo(const JsonValue& push);
    void UpdateRankingInfo(const JsonValue& push);
    void UpdateRecvedWaves(const JsonValue& push);

    std::vector<const EndlessCloisterWaveEntity*> waves_;
    std::vector<const EndlessCloisterDropEntity*> drops_;
    std::vector<int> cardIds_;
};

}  // namespace lordward
