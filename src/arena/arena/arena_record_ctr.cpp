/*
 * Lists the arena battles and lets the player watch one again or look up the other side. ShowData
 * takes the entries from ArenaManager and gives the list a callback that has Init fill each cell.
 * An entry is stored from the attacker's view, so Init first finds out whether the player was the
 * attacker and turns result, text and opponent round if he wasn't.
 */
#include "arena/arena/arena_record_ctr.h"

#include "arena/arena/arena_manager.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/time_utility.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "player/player_info.h"
#include "social/players/player_info_panel_controller.h"
#include "vorn_arena_record_datas.pb.h"

namespace lordward {

REGISTER_COMPONENT(ArenaRecordItemCtr);
REGISTER_COMPONENT(ArenaRecordCtr);

namespace {

constexpr float replayPause = 2;  // seconds; a second replay would replace the first one while that loads

std::string Tell(const VornArenaRecordEntity& entry, bool isAttack) {
    const bool isAttackWin = entry.iswin() == 1;
    // Positive if the attacker stood behind his target: rank 50 against rank 40 gives 10 places.
    // The number decides the text only when the attack was won; a lost attack has one text for
    // each side.
    const int places = entry.battlerank() - entry.targetrank();
    const char* key = isAttack       ? !isAttackWin ? "arena_battle_log_4"
                                       : places > 0 ? "arena_battle_log_1"
                                                    : "arena_battle_log_3"
                      : !isAttackWin ? "arena_battle_log_5"
                      : places > 0   ? "arena_battle_log_7"
                                     : "arena_battle_log_6";
    return LanguageTool::GetText(key, isAttack ? entry.targetname() : entry.battlename(), places) +
           LanguageTool::GetText("battle_id_format", entry.id());
}

}  // namespace

void ArenaRecordItemCtr::Init(const VornArenaRecordEntity& entry) {
    const bool isAttack = entry.battlegpid() == PlayerInfo::Instance().GpId;
    // The defender wins when the attack fails: false == false gives true.
    const bool isWon = isAttack == (entry.iswin() == 1);
    messageLab->SetText(Tell(entry, isAttack));
    timeLab->SetText(TimeUtility::GetTimeShortText(entry.createdat()));
    resultIcon->SetSprite(isWon ? "achievements" : "skull");
    // The id is copied, so the handler doesn't depend on the entry staying alive.
    BindClick(background, [other = isAttack ? entry.targetgpid() : entry.battlegpid()] {
        PlayerInfoPanelController::CreateByGpId(other, true);
    });
    BindClick(
        replayBtn,
        [id = entry.id()] {
            AskWithMask(NetProtocol::ON_GET_ARENA_RECORD, {{"id", id}});
        },
        replayPause);
}

void ArenaRecordCtr::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&ArenaRecordCtr::End>(this));
    if (ArenaManager::Instance().arenaRankDecRedPoint == 1) Ask(NetProtocol::ON_ARENA_BATTLE_RED_CANCEL);
}

void ArenaRecordCtr::ShowData() {
    const auto& entries = ArenaManager::Instance().GetRecordDatas().arenalogs();
    noneObj->SetActive(entries.empty());
    const auto fill = [](SceneObject* cell, int index) {
        // Reads the entries from the manager again instead of holding a reference to the local
        // one.
        cell->Get<ArenaRecordItemCtr>()->Init(
            At(ArenaManager::Instance().GetRecordDatas().arenalogs(), index));
    };
    list->Show(fill, entries.size());
}

}  // namespace lordward
