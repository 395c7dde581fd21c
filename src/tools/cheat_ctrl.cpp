/*
 * Runs the testers' panel from a table that pairs the names of buttons with handlers. OnStart
 * binds each entry to the object of that name; a press then reads its input fields, checks them
 * and usually sends a request through Ask. Some presses stay on this device: they change settings
 * in BattleManager, open windows or replay a battle log. Stages are opened by reporting a win for
 * each one not yet passed, so these handlers walk the wave table and may send many requests at
 * once.
 */
#include "tools/cheat_ctrl.h"

#include <string>

#include "activities/task_manager.h"
#include "arena/peak/peak_game_manager.h"
#include "battle/battle_manager.h"
#include "campaign/checkpoint/random_checkpoint_panel.h"
#include "campaign/story/story_manager.h"
#include "config/load_table.h"
#include "config/vorn_data_manager.h"
#include "engine/core/guard.h"
#include "engine/ui/touch_listener.h"
#include "foundation/number_text.h"
#include "foundation/qz_debug.h"
#include "game_config_chapter_wave.pb.h"
#include "guild/society_manager.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "net/codes/guild.h"
#include "net/codes/player.h"
#include "net/codes/shop.h"
#include "net/net_receive_manager.h"
#include "player/player_info.h"
#include "powers/atlases/ui/star_atlas_ctrl.h"
#include "social/players/change_name_panel_ctrl.h"
#include "tools/file_tool.h"
#include "tools/pvp_test_battle_log_manager.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(CheatCtrl);

namespace {

constexpr const char* addBag = "addBag";
constexpr int joinSociety = 24705, jumpStarBattlefield = 26307;  // requests that only testers send

// For commands that need nothing but their name.
void Command(const char* module) { Ask(NetProtocol::ON_CHEAT, {{"module", module}}); }

// The whole number in a field; none, with a tip, for any other text.
std::optional<int> Strict(const Input& input, std::string_view tip) {
    const auto number = ParseInteger<int>(input.Text());
    if (!number) WeakTipCtrl::CreateTip(tip);
    return number;
}

// Shows no tip: text that is no whole number becomes 0, and the caller's table lookup has to turn
// down what doesn't exist.
int Lenient(const Input& input) { return ParseInteger<int>(input.Text()).value_or(0); }

// True means that the tip has been shown and the caller should stop.
bool IsEmpty(const Input& input, std::string_view tip) {
    if (!input.Text().empty()) return false;
    WeakTipCtrl::CreateTip(tip);
    return true;
}

// Fills the bag with plenty of each item in a range.
void FillUp(int firstItem, int lastItem) {
    constexpr int enough = 100;
    // Both ends are included, and ids without an item are skipped. Only the shortfall is asked
    // for, with one request per item: holding 30 sends 70, holding 100 or more sends nothing.
    for (int id = firstItem; id <= lastItem; ++id) {
        if (!KnapsackManager::Instance().GetItem_tab(id)) continue;
        const std::int64_t held = KnapsackManager::Instance().GetItemNum(id);
        if (held < enough) CheatCtrl::OnNet(addBag, id, enough - held);
    }
}

// Takes the hundreds digit of a chapter's composed id: 2310 % 1000 is 310, and 310 / 100 is 3.
int DifficultyOf(int parentId) { return parentId % 1000 / 100; }

// Tells the server that a stage was won without a scratch.
void Win(const StoryChapterWaveEntity& wave) {
    // A wave's Id counts within its chapter, so the parent id must go along to name one stage.
    Ask(NetProtocol::ON_SERVER_BATTLE_CHECK,
        {{"id", wave.Id()}, {"parentId", wave.ParentId()}, {"remainHp", 100}});
}

bool IsPassed(const StoryChapterWaveEntity& wave) {
    return StoryManager::Instance().IsPass(DifficultyOf(wave.ParentId()), wave.ParentId(), wave.Id());
}

// The client doesn't know the guild's boss before the guild's window has asked for it.
void FightGuildBoss() {
    Ask(NetProtocol::ON_SOCIETY_STORY_LOAD_BOSS_INFO, {}, [](const JsonValue& reply) {
        const JsonValue boss =
            NetReceiveManager::ExtractCommand(NetCall::ON_SOCIETY_STORY_LOAD_BOSS_INFO, reply);
        // The boss must be stored before the battle opens, and both wait for the reply; calling
        // the battle right after Ask would find no boss yet.
        SocietyManager::Instance().InitSocietyBossInfo(boss.Get("data"));
        SocietyManager::Instance().OnSocietyBossBattle();
    });
}

// Ties an object's name to what its press does. The handlers are plain function pointers, so the
// lambdas in the table can't capture anything and get the panel as an argument.
struct CheatButton {
    const char* name;
    void (*press)(CheatCtrl& panel);
};

// To add a button, add a line here and an object of the same name to the panel. The handlers named
// here must be public, since the table stands outside the class.
constexpr CheatButton buttons[] = {
    {"closeBtn", [](CheatCtrl& panel) { panel.End(); }},

    {"addCoinBtn", [](CheatCtrl&) { CheatCtrl::OnNet(addBag, KnapsackType::Coin, 100000); }},
    {"addDiamondBtn", [](CheatCtrl&) { CheatCtrl::OnNet(addBag, KnapsackType::Diamond, 10000); }},
    {"addExpBtn", [](CheatCtrl& panel) { panel.OnAddExp(); }},
    {"addItemObj", [](CheatCtrl& panel) { panel.OnAddItem(); }},
    {"superGift", [](CheatCtrl&) { CheatCtrl::OnNet(addBag, 300000, 1); }},
    {"oneGetHeraldyBtn", [](CheatCtrl&) { FillUp(30000, 30049); }},
    {"oneGetEmblemBtn", [](CheatCtrl&) { FillUp(40000, 40026); }},
    {"addMainHeroExpBtn", [](CheatCtrl& panel) { panel.OnAddMainHeroExp(); }},
    {"dropBtn", [](CheatCtrl& panel) { panel.OnDrop(); }},
    {"maxSQBtn", [](CheatCtrl& panel) { panel.OnArtifact(); }},
    {"fullCodeBtn", [](CheatCtrl&) { Command("fullAvalonCode"); }},
    {"allHeroBtn", [](CheatCtrl&) { Command("heroMax"); }},

    {"storyBtn", [](CheatCtrl& panel) { panel.OnOpenStory(); }},
    {"storyLevelBtn", [](CheatCtrl& panel) { panel.OnStoryLevel(); }},
    {"mainLineBtn", [](CheatCtrl& panel) { panel.OnMainLine(); }},
    {"timeTempleLvBtn", [](CheatCtrl& panel) { panel.OnTimeTemple(); }},
    {"jumpStarBattlefieldBtn", [](CheatCtrl& panel) { panel.OnJumpStarBattlefield(); }},
    {"openAllChaosBtn", [](CheatCtrl&) { Command("chaotic"); }},
    {"lostCBtn", [](CheatCtrl&) { Command("endlessCloisterReward"); }},
    {"wildBossBtn", [](CheatCtrl&) { Command("resetWildBoss"); }},
    {"heroTrialBtn",
     [](CheatCtrl&) {
         // Both trial buttons send the same module and differ only in resetSeason: 0 here, 1 for
         // the season's button.
         Ask(NetProtocol::ON_CHEAT, {{"module", "resetHeroTrial"}, {"resetSeason", 0}});
     }},
    {"heroTrialSeasonBtn",
     [](CheatCtrl&) {
         Ask(NetProtocol::ON_CHEAT, {{"module", "resetHeroTrial"}, {"resetSeason", 1}});
     }},
    {"scoreArenaResultBtn", [](CheatCtrl&) { Command("resetScoreMatch"); }},
    {"sevenDayBtn", [](CheatCtrl&) { Command("settleServerRank"); }},
    {"societyAddBtn", [](CheatCtrl&) { Ask(joinSociety); }},
    {"societyBossBtn", [](CheatCtrl&) { FightGuildBoss(); }},
    {"peakGameBtn", [](CheatCtrl& panel) { panel.OnPeakGame(); }},

    {"heroLvBtn", [](CheatCtrl& panel) { panel.OnExperiment(); }},
    {"endlessBtn", [](CheatCtrl& panel) { panel.OnEndless(); }},
    {"angerBtn", [](CheatCtrl& panel) { panel.OnAnger(); }},

    {"passGuideBtn", [](CheatCtrl& panel) { panel.OnPassGuide(); }},
    {"gotoGuideBtn", [](CheatCtrl& panel) { panel.OnGoToGuide(); }},
    {"resetGuideBtn", [](CheatCtrl& panel) { panel.OnResetGuide(); }},

    {"battleLogFileBtn", [](CheatCtrl& panel) { panel.OnBattleLogFile(); }},
    {"battleLogBtn", [](CheatCtrl& panel) { panel.OnBattleLog(panel.battleLogInput->Text()); }},
    {"pass8GuideBtn", [](CheatCtrl& panel) { panel.OnPass8Guide(); }},
    {"refreshConfigBtn", [](CheatCtrl&) { Command("refreshConfig"); }},
    {"simulationBtn", [](CheatCtrl&) { Command("mock1Day"); }},
    {"randomCheckpointBtn",
     [](CheatCtrl&) { UIComponent::Create<RandomCheckpointPanel>(RandomCheckpointPanel::PATH); }},
    {"funcTestBtn", [](CheatCtrl&) { UIComponent::Create<StarAtlasCtrl>(StarAtlasCtrl::PATH); }},
    {"logoutBtn", [](CheatCtrl&) { KXSceneManager::GetInstance().Logout(); }},
};

}  // namespace

void CheatCtrl::OnStart() {
    for (const CheatButton& button : buttons) {
        // A name without an object below the panel is passed over, so a layout may leave buttons
        // out.
        if (SceneObject* object = Owner()->Descendant(button.name)) {
            BindClick(object, Bind(this, [this, press = button.press] { press(*this); }));
        }
    }
    // The fields and the mark show the settings in force, which live in BattleManager and so
    // outlast the panel.
    const BattleManager& battle = BattleManager::Instance();
    heroExperimentInput->SetText(std::to_string(battle.experimentLv));
    endlessLvInput->SetText(std::to_string(battle.endlessLv));
    angerTip->Owner()->SetActive(battle.pveUseAnger);
}

void CheatCtrl::OnNet(std::string_view module, int type, std::int64_t num) {
    // An item without an id or a count is dropped here. Callers rely on this: OnAddItem passes 0
    // for text it couldn't read.
    if (module == addBag && (type == 0 || num == 0)) return;
    JsonValue fields = JsonValue::Object();
    fields.Add("module", module);
    // Type and number go only with the two bag modules; for any other module they are ignored.
    if (module == addBag || module == "societyBag") fields.Add("type", type).Add("num", num);
    Ask(NetProtocol::ON_CHEAT, fields);
}

// A player without a name first has to choose one.
void CheatCtrl::OnAddExp() {
    if (PlayerInfo::Instance().Name.empty()) {
        auto* rename = ChangeNamePanelCtrl::Create();
        // With the cancel button hidden, the remaining one moves to x = 0 and keeps its height and
        // depth.
        rename->cancelBtn->SetActive(false);
        const Vector3 position = rename->sureBtn->LocalPosition();
        rename->sureBtn->SetLocalPosition({0, position.y, position.z});
    }
    OnNet(addBag, KnapsackType::PlayerExp, 10000);
}

void CheatCtrl::OnAddItem() {
    // The second field is looked at only if the first is filled, so an empty form gives one tip,
    // not two.
    if (IsEmpty(*idInput, "cheat_enter_id") || IsEmpty(*numInput, "cheat_enter_count")) return;
    // For "12x" Strict shows its tip and the id becomes 0, which OnNet doesn't send.
    const int id = Strict(*idInput, "cheat_id_number").value_or(0);
    const int num = Strict(*numInput, "cheat_count_number").value_or(0);
    OnNet(addBag, id, num);
}

// Needs no separate check for an empty field: Strict turns that down as well, and nothing is sent.
void CheatCtrl::OnAddMainHeroExp() {
    const auto num = Strict(*mainHeroExpInput, "cheat_id_number");
    if (num) Ask(NetProtocol::ON_CHEAT, {{"module", "addMainHeroExp"}, {"num", *num}});
}

void CheatCtrl::OnDrop() {
    const auto type = Strict(*dropInput, "cheat_id_number");
    if (type) Ask(NetProtocol::ON_CHEAT, {{"module", "dropTest"}, {"type", *type}});
}

void CheatCtrl::OnStoryLevel() {
    if (IsEmpty(*storyLevelInput, "cheat_enter_difficulty")) return;
    // Unlike in OnDrop, unreadable text doesn't stop the request: after the tip, level 0 is sent.
    const int level = Strict(*storyLevelInput, "cheat_number").value_or(0);
    Ask(NetProtocol::ON_CHEAT, {{"module", "chapterCheat"}, {"level", level}});
}

void CheatCtrl::OnArtifact() {
    if (IsEmpty(*maxSQInput, "cheat_enter_artifact")) return;
    // Here too, text that is no number is sent as 0 after its tip.
    const int id = Strict(*maxSQInput, "cheat_number").value_or(0);
    Ask(NetProtocol::ON_CHEAT, {{"module", "artifact"}, {"artifactId", id}});
}

void CheatCtrl::OnTimeTemple() {
    const auto wave = Strict(*timeTempleLvInput, "cheat_id_number");
    if (!wave) return;
    // The tip that the stage is set waits for the answer to the request.
    Ask(NetProtocol::ON_CHEAT, {{"module", "setTimeWave"}, {"waveId", *wave}},
        [] { WeakTipCtrl::CreateTip("cheat_stage_set"); });
}

void CheatCtrl::OnMainLine() {
    if (IsEmpty(*mainLineInput, "cheat_enter_id")) return;
    const int id = Lenient(*mainLineInput);
    // Checked against the task table before sending, so an unknown id gets a tip and no request.
    if (!TaskManager::Instance().GetMainLineConfigOfId(id)) {
        WeakTipCtrl::CreateTip("cheat_no_main_line");
        return;
    }
    Ask(NetProtocol::ON_CHEAT, {{"module", "setMainlineId"}, {"mainlineId", id}});
}

// Opens all stages of the same difficulty, up to this one.
void CheatCtrl::OnOpenStory() {
    if (IsEmpty(*storyInput, "cheat_enter_id")) return;
    // The typed number is the full id of a wave, chapter included: 110509 is wave 9 of chapter
    // 1105.
    const StoryChapterWaveEntity* last = StoryManager::Instance().GetWaveById(Lenient(*storyInput));
    if (!last) {
        WeakTipCtrl::CreateTip("cheat_no_stage");
        return;
    }
    OnNet(addBag, KnapsackType::Power, 1000);
    OnNet(addBag, KnapsackType::Sweep, 100);
    // Later chapters are behind, and so are later waves of the same chapter. With 1105 and wave 9
    // as the last, wave 10 of 1105 and wave 1 of 1106 are behind; 1104 is not, whatever its wave.
    const auto isBehind = [&](const StoryChapterWaveEntity& wave) {
        return wave.ParentId() > last->ParentId() ||
               (wave.ParentId() == last->ParentId() && wave.Id() > last->Id());
    };
    for (const StoryChapterWaveEntity& wave : LoadTable<GameConfigChapterWave>().root()) {
        // The difficulty sits in the middle of the parent id, so comparing ids isn't enough: with
        // 2105 as the last chapter, 1205 is smaller but belongs to difficulty 2.
        if (DifficultyOf(wave.ParentId()) != DifficultyOf(last->ParentId())) continue;
        // Stages already passed aren't reported again.
        if (!isBehind(wave) && !IsPassed(wave)) Win(wave);
    }
}

// "3=7" leads to the seventh wave of the third chapter.
void CheatCtrl::OnJumpStarBattlefield() {
    if (IsEmpty(*jumpStarBattlefieldInput, "cheat_enter_chapter_wave")) return;
    const std::string& text = jumpStarBattlefieldInput->Text();
    const auto split = text.find('=');
    // Without "=" split is npos, and substr then takes the whole text as the chapter.
    const auto chapter = ParseInteger<int>(std::string_view(text).substr(0, split));
    // Read only if the chapter was readable and "=" is there, so an empty wave stands for every
    // kind of bad input and one tip covers them all.
    const auto wave = chapter && split != text.npos
                          ? ParseInteger<int>(std::string_view(text).substr(split + 1))
                          : std::nullopt;
    if (!wave) WeakTipCtrl::CreateTip("cheat_two_numbers");
    // The request goes out even after the tip, with 0 for what is missing: "5" sends chapter 5 and
    // wave 0, "x=7" sends 0 for both.
    const int chapterId = chapter.value_or(0), waveId = wave.value_or(0);
    QZDebug::LogFormat("chapterId:{0}   waveId:{1}", chapterId, waveId);
    Ask(jumpStarBattlefield, {{"chapterId", chapterId}, {"waveId", waveId}});
}

// Jumps to the typed stage, or to the next one.
void CheatCtrl::OnPeakGame() {
    // Typing 2 sends betStatus 2 and processStatus -1. An empty or unreadable field sends
    // betStatus -1 with the current gameState; a typed 0 sends betStatus 0, also with gameState.
    const int bet = ParseInteger<int>(betStateInput->Text()).value_or(-1);
    const int process = bet < 1 ? PeakGameManager::Instance().gameState : -1;
    Ask(NetProtocol::ON_CHEAT, {{"module", "summitBattle"}, {"processStatus", process}, {"betStatus", bet}});
}

// Changes a setting on this device and sends nothing. Text that is no number leaves the old level
// in force.
void CheatCtrl::OnExperiment() {
    const auto level = Strict(*heroExperimentInput, "cheat_id_number");
    if (level) BattleManager::Instance().experimentLv = *level;
}

void CheatCtrl::OnEndless() {
    const auto wave = Strict(*endlessLvInput, "cheat_id_number");
    if (wave) BattleManager::Instance().endlessLv = *wave;
}

void CheatCtrl::OnAnger() {
    // A reference into BattleManager: flipping it changes the setting itself, and the mark
    // follows.
    bool& isKept = BattleManager::Instance().pveUseAnger;
    isKept = !isKept;
    angerTip->Owner()->SetActive(isKept);
}

void CheatCtrl::OnBattleLog(const std::string& name) {
    // The log is played inside Guard, whose result decides whether the tip is shown.
    const bool isThere = Guard("battle log", [&] { PvpTestBattleLogManager::Play(name); });
    if (!isThere) WeakTipCtrl::CreateTip("cheat_no_battle_log");
}

void CheatCtrl::OnBattleLogFile() {
    // The chosen file goes to the same OnBattleLog that the button for a typed name calls, so both
    // ways share its handling of failure.
    FileTool::OnEditorAddFile(VornDataManager::GetWritablePath(""), "json",
                              Bind<&CheatCtrl::OnBattleLog>(this));
}

void CheatCtrl::OnPass8Guide() {
    // 1102 is a composed parent id: page 1, difficulty 1, chapter 2. Of that page, the waves of
    // 1101 and 1102 are won.
    constexpr int lastChapter = 1102, lastGuide = 640;
    for (const StoryChapterWaveEntity& wave : LoadTable<GameConfigChapterWave>().root()) {
        // Skipping what is already passed means that pressing again reports only what is still
        // open.
        if (DifficultyOf(wave.ParentId()) != 1 || wave.ParentId() > lastChapter || IsPassed(wave)) continue;
        Win(wave);
    }
    Ask(NetProtocol::ON_CALL_ALTAR, {{"drawType", 2}, {"isFree", 1}, {"count", 1}, {"useItem", 0}});
    // The guide steps are finished last, after the wins and the draw have been requested.
    FinishGuidesUpTo(lastGuide);
}

}  // namespace lordward
