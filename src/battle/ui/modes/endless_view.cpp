// The lost cloister.
#include "battle/battle_constants.h"
#include "battle/map/game_mgr.h"
#include "battle/modes/mode_hooks.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/ui/view_hooks.h"
#include "config/language_tool.h"
#include "net/codes/campaign.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

// Supplies the title and the requests of the endless battle and decides whether the player may go
// on to another wave. The line-up travels in the report, as the start request has no fields.
// GetResult offers a next battle after every fight, so MayGoOn is the place where the floor limit
// and the opening time hold the player back.
class EndlessView : public ModeView {
  public:
    std::string Title() const override {
        return LanguageTool::GetText("endless_title", modeHooks.endless.waveNumber());
    }
    bool HasAutoBattle() const override { return false; }
    std::optional<Request> LineUpReport(const JsonValue& team) const override {
        // Building the report has a side effect: the heroes now on the field are handed to
        // setLineUp, even if the caller drops the request.
        battleViewHooks.endless.setLineUp(GameMgr::Instance()->battleHeros);
        Request request{NetProtocol::LOST_CLOISTER_BATTLE_ARRAY, {}};
        request.fields.Add("heroIds", team);
        return request;
    }
    Request StartRequest(const JsonValue&) const override {
        return {NetProtocol::LOST_CLOISTER_BATTLE_START, {}};
    }
    bool StartsByItself() const override { return true; }

    Result GetResult() const override { return {.hasNext = true}; }
    bool MayGoOn() const override {
        const int last = battleViewHooks.endless.lastFloor();
        // A last floor of 0 sets no limit. If it is 50, wave number 50 passes this check and 51
        // gets the tip.
        if (last > 0 && last < modeHooks.endless.waveNumber()) {
            WeakTipCtrl::CreateTip("cloister_reach_max_floor");
            return false;
        }
        return battleViewHooks.endless.isOpenTime();
    }
};

}  // namespace

void AddEndlessView(ModeViewMap& views) { views[BattleType::PveEndless] = std::make_unique<EndlessView>(); }

}  // namespace lordward
