/*
 * Shows one opponent on an arena column and passes on a challenge to him. Refresh keeps a copy of
 * the enemy in data_ and fills the labels, the badge and the model from it. The click handlers are
 * bound once in OnCreate and read data_ when the click comes, so a column that is filled again
 * acts on the opponent it shows now.
 */
#include "arena/arena/arena_mode_item_ctr.h"

#include "campaign/line_up/line_up_pit.h"
#include "config/language_tool.h"
#include "foundation/player_text.h"
#include "player/player_manager.h"
#include "social/players/player_info_panel_controller.h"

namespace lordward {

REGISTER_COMPONENT(ArenaModeItemCtr);

void ArenaEnemyData::SetInfo(const JsonValue& json) {
    if (json.HasKey("rank")) Rank = json.Get("rank").GetInt();
    if (json.HasKey("level")) Level = json.Get("level").GetInt();
    if (json.HasKey("battleSword")) BattleSword = json.Get("battleSword").GetLong();
    if (json.HasKey("name")) PlayerName = PlayerText(json.Get("name"));
    if (json.HasKey("gpId")) GpId = json.Get("gpId").GetString();
    if (json.HasKey("vipLevel")) VipLevel = json.Get("vipLevel").GetInt();
    if (json.HasKey("icon")) Icon = json.Get("icon").GetInt();
    if (json.HasKey("qqAccountInfo")) hall = HallMembership::Of(json.Get("qqAccountInfo"));
}

void ArenaModeItemCtr::OnCreate() {
    BindClick(battleBtn, Bind(this, [this] { onChallenge(data_.GpId); }));
    BindClick(background, Bind(this, [this] { PlayerInfoPanelController::CreateByGpId(data_.GpId, true); }));
}

void ArenaModeItemCtr::Refresh(const ArenaEnemyData& enemy, std::int64_t ownPower) {
    const Color weaker(0.525f, 0.918f, 0.455f), stronger(1, 0.56f, 0.5f);
    data_ = enemy;
    levelLab->SetText(LanguageTool::GetText("level_format", enemy.Level));
    nameLab->SetText(enemy.PlayerName);
    hallBadge->Show(enemy.hall);
    rankLab->SetText(std::to_string(enemy.Rank));
    swordLab->SetText(std::to_string(enemy.BattleSword));
    // Equal power takes the weaker colour: against an own power of 5000, an enemy with 5000 is
    // green and one with 5001 is red.
    swordLab->SetColor(enemy.BattleSword > ownPower ? stronger : weaker);
    const int model = PlayerManager::Instance().GetModelIdFromIcon(enemy.Icon);
    // The exchange stores the new id and returns the old one, so the fighter is rebuilt only when
    // the model changes.
    if (model == std::exchange(modelId_, model)) return;
    modelPos->DestroyChildren(true);
    ShowFighter(model, modelPos.Get());
}

void ArenaModeItemCtr::SetRecommended(bool isRecommended) {
    rays->SetActive(isRecommended);
    column->SetSprite(isRecommended ? "arena_column_best" : "arena_column");
    battleBtn->Get<Sprite>()->SetSprite(isRecommended ? "button_gold" : "button_blue");
    battleLab->SetColor(isRecommended ? Rgb(0x4a2c05) : Rgb(0xf4f1e6));
}

}  // namespace lordward
