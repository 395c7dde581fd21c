// World boss, guild boss and wild boss.
#include "battle/battle_manager.h"
#include "battle/modes/mode_hooks.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/units/agent_hero.h"
#include "config/language_tool.h"
#include "net/codes/bosses.h"
#include "net/codes/guild.h"
#include "society_boss_entity.pb.h"
#include "wild_boss_entity.pb.h"
#include "world_boss_entity.pb.h"

namespace lordward {
namespace {

// Gives the battle windows their title and their two requests, line-up report and start, for three
// kinds of boss fight. The views hold no fields: they ask modeHooks for the boss when a title or
// an id is needed, so one object can serve battle after battle. The guild and wild boss send the
// team both with the report and with the start, while the world boss sends it with the report
// alone. AddBossViews files the views under their battle types.
class WorldBossView : public ModeView {
  public:
    std::string Title() const override {
        const WorldBossEntity& boss = Need(modeHooks.worldBoss.boss());
        return LanguageTool::GetText("function_name_52") + " " + LanguageTool::GetText(boss.Name());
    }
    std::optional<Request> LineUpReport(const JsonValue& team) const override {
        const auto& lent = BattleManager::Instance().assistHeroAgent;
        Request request{NetProtocol::WORLD_BOSS_EMBATTLE, {}};
        // The lent hero's towerBottomId goes out while that hero is in battle. With no lent hero,
        // or one that isn't fighting, index is -1, as in {"team":[0,7],"index":-1}.
        request.fields.Add("team", team).Add("index", lent && lent->isBattle ? lent->towerBottomId : -1);
        return request;
    }
    Request StartRequest(const JsonValue&) const override { return {NetProtocol::WORLD_BOSS_BATTLE, {}}; }
};

class GuildBossView : public ModeView {
  public:
    std::string Title() const override {
        return LanguageTool::GetText(Need(modeHooks.guildBoss.boss()).Name());
    }
    std::optional<Request> LineUpReport(const JsonValue& team) const override {
        return TeamRequest(NetProtocol::ON_SOCIETY_BOSS_EMBATTLE, team);
    }
    Request StartRequest(const JsonValue& team) const override {
        return TeamRequest(NetProtocol::ON_SOCIETY_BATTLE_START, team);
    }

  private:
    // Report and start have the same body and differ in the code alone. The key is "teams" here,
    // while the reports of the other two bosses use "team".
    static Request TeamRequest(int code, const JsonValue& team) {
        Request request{code, {}};
        request.fields.Add("teams", team);
        return request;
    }
};

class WildBossView : public ModeView {
  public:
    std::string Title() const override {
        return LanguageTool::GetText(Need(modeHooks.wildBoss.boss()).Name());
    }
    std::optional<Request> LineUpReport(const JsonValue& team) const override {
        Request request{NetProtocol::ON_WILD_BOSS_EMBATTLE, {}};
        request.fields.Add("team", team);
        return request;
    }
    Request StartRequest(const JsonValue& team) const override {
        Request request{NetProtocol::ON_WILD_BOSS_BATTLE, {}};
        // The start names the boss and calls the line-up battleArray, whereas the report says
        // "team" and gives no boss. For boss b-1 the fields are
        // {"bossId":"b-1","battleArray":[0,7]}.
        request.fields.Add("bossId", modeHooks.wildBoss.id()).Add("battleArray", team);
        return request;
    }
};

}  // namespace

void AddBossViews(ModeViewMap& views) {
    views[BattleType::PveWorldBoss] = std::make_unique<WorldBossView>();
    views[BattleType::PveGuildInstance] = std::make_unique<GuildBossView>();
    views[BattleType::PveWildBoss] = std::make_unique<WildBossView>();
}

}  // namespace lordward
