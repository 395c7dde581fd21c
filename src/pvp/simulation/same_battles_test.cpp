// Two players who watch a battle compute it for themselves, on different machines.
#include <gtest/gtest.h>

#include <bit>

#include "pvp/random_battles.h"

namespace lordward {
namespace {

// A digest of all that the playback shows.
class Digest {
  public:
    // The numbers of fighters and actions and the kind of each fighter's action go in beside the
    // contents. So a frame in which a fighter does nothing still changes the digest, though Put()
    // adds nothing for it.
    explicit Digest(const PvpBattleRecord& record) {
        Add(record.isAttackWin, record.totalTime, record.fighters.size());
        for (const PvpRoundFrame& frame : record.frames) {
            Add(frame.index, frame.actions.size());
            for (const PvpBattleFrame& battle : frame.frames) {
                Add(battle.player, battle.action.index());
                std::visit([this](const auto& action) { Put(action); }, battle.action);
            }
        }
    }
    std::uint64_t Value() const { return value_; }

  private:
    // Each number is mixed into the value left by the one before, from left to right, so the order
    // counts as well. The unsigned product wraps around at 64 bits, the same on every machine.
    template <class... Numbers>
    void Add(Numbers... numbers) {
        ((value_ = (value_ ^ std::uint64_t(numbers)) * 1099511628211u), ...);
    }
    // Converting a float to an integer would drop its decimals. The bit pattern shows even a
    // difference in the last binary digit.
    static std::uint32_t Bits(float number) { return std::bit_cast<std::uint32_t>(number); }

    void Put(const PvpNoneFrame&) {}
    void Put(const PvpMoveFrame& move) { Add(Bits(move.targetPos.x), Bits(move.targetPos.z)); }
    void Put(const PvpSkillFrame& skill) {
        Add(skill.skillId, skill.target, Bits(skill.intervalTime));
        for (const PvpDamagePlayerInfo& damage : skill.damages) {
            Add(damage.player, Bits(damage.curHp));
            for (const PvpHit& hit : damage.hits) Add(hit.damage, int(hit.type));
        }
    }
    void Put(const PvpBuffFrame& buff) {
        Add(buff.buffId, int(buff.type), buff.value, buff.isEnd, Bits(buff.curHp), Bits(buff.cureHp));
    }

    std::uint64_t value_ = 14695981039346656037u;
};

TEST(SameBattles, ComeOutTheSameOnEveryMachine) {
    // These values pin the whole course of six battles. A change of the rules or of what is
    // recorded can alter them; they may be replaced only if that change is intended.
    constexpr std::uint64_t digests[] = {5514436268989124225u,  1084662423271134097u,  2124631982382970925u,
                                         12964023561591540645u, 10261198279480988596u, 16110998379496096387u};
    for (unsigned number = 0; number < std::size(digests); ++number) {
        EXPECT_EQ(Digest(RandomBattles().Compute(number)).Value(), digests[number]) << number;
    }
}

}  // namespace
}  // namespace lordward
