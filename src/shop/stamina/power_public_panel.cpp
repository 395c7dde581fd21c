/*
 * Shows a window with a list of ways to get something, each row with its own texts and, where
 * there is somewhere to go, a button. The three public creators differ in title and list of kinds
 * and share Open, which stores the list in the panel; ShowData then makes a row of each kind. A
 * row derives its icon, its texts, the state of its button and the action of OnGo from its kind,
 * so whoever adds a kind must check the helpers below, Init and OnGo together.
 */
#include "shop/stamina/power_public_panel.h"

#include "config/global_config.h"
#include "config/language_tool.h"
#include "guild/sign_in/society_sign_in_controller.h"
#include "guild/society_manager.h"
#include "guild/story/society_story_ctrl.h"
#include "guild/technology/society_technology_controller.h"
#include "guild/war/society_war_ctrl.h"
#include "items/knapsack_manager.h"
#include "player/player_info.h"
#include "shop/stamina/power_repertory_panel.h"
#include "shop/stamina/stamina_purchase.h"
#include "ui/display/item_texts.h"
#include "ui/display/short_number.h"
#include "ui/lists/cells.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(PowerPublicItem);
REGISTER_COMPONENT(PowerPublicPanel);

namespace {

constexpr int smallPack = 60001, largePack = 60002;

// The pack of stamina that a way uses up; 0 for other ways.
int PackOf(PowerPublicItem::Kind kind) {
    if (kind == PowerPublicItem::SmallPack) return smallPack;
    return kind == PowerPublicItem::LargePack ? largePack : 0;
}

// These two kinds have no button, so their texts get the full width.
bool OnlyTells(PowerPublicItem::Kind kind) {
    return kind == PowerPublicItem::Tasks || kind == PowerPublicItem::Campaign;
}

// Whether the button can be used: a pack needs at least one in the bag, the sign-in a donation
// count below the limit, the war a reward to claim. The other kinds are open at all times.
bool IsOpen(PowerPublicItem::Kind kind) {
    const SocietyManager& guild = SocietyManager::Instance();
    switch (kind) {
        case PowerPublicItem::SmallPack:
        case PowerPublicItem::LargePack:
            return KnapsackManager::Instance().GetItemNum(PackOf(kind)) > 0;
        case PowerPublicItem::GuildSignIn:
            return PlayerInfo::Instance().SocietyDonationCount <
                   GlobalConfig::Instance().societyDonationMaxCount;
        case PowerPublicItem::GuildWar:
            return guild.war.SocietyBattleRankReward == SocietyManager::CanClaim ||
                   guild.war.JoinSocietyBattleReward == SocietyManager::CanClaim;
        default:
            return true;
    }
}

}  // namespace

void PowerPublicItem::OnCreate() { BindClick(goBtn, Bind<&PowerPublicItem::OnGo>(this)); }

void PowerPublicItem::Init(Kind kind) {
    kind_ = kind;
    const int pack = PackOf(kind);
    // The texts reach up to the button or the count beside them.
    const float room = OnlyTells(kind) ? 562 : pack == 0 ? 414 : 286;
    itemName->SetWidth(room);
    itemDesc->SetWidth(room);
    // The kind's number is part of the sprite name and the text keys, so StaminaStore uses
    // public_power_1 and power_public_item_name_1. Reordering the enum would give rows the wrong
    // pictures and texts.
    const std::string number = std::to_string(kind);
    itemIcon->SetSprite("public_power_" + number);
    itemName->SetText(pack != 0 ? GameUtil::GetItemNameById(pack)
                                : LanguageTool::GetText("power_public_item_name_" + number));
    itemDesc->SetText(pack != 0 ? GameUtil::GetItemDesById(pack)
                                : LanguageTool::GetText("power_public_item_desc_" + number));
    hasObj->SetActive(pack != 0);
    itemHasNum->SetText(GameUtil::GetShortNumber(KnapsackManager::Instance().GetItemNum(pack)));
    goLab->SetText(LanguageTool::GetText(pack != 0 ? "knapsack_use" : "goto_lab"));
    goBtn->Owner()->SetActive(!OnlyTells(kind));
    // IsOpen is asked once here, so the button's state is that of the last Init.
    goBtn->SetUsable(IsOpen(kind));
}

void PowerPublicItem::OnGo() const {
    switch (kind_) {
        case StaminaStore:
            return PowerRepertoryPanel::Create();
        case Purchase:
            return SellStamina();
        case SmallPack:
        case LargePack:
            return KnapsackManager::Instance().KnapsackGet(PackOf(kind_), 1);
        case GuildStory:
            return (void)SocietyStoryCtrl::Create();
        case GuildSignIn:
            return (void)SocietySignInController::Create();
        case GuildWar:
            return (void)SocietyWarCtrl::Create();
        case GuildTechnology:
            return (void)SocietyTechnologyController::Create();
        // Tasks and Campaign lead nowhere; Init hides their button.
        default:
            return;
    }
}

void PowerPublicPanel::Create() {
    Open(LanguageTool::GetText("power_public_title"),
         {PowerPublicItem::StaminaStore, PowerPublicItem::Purchase, PowerPublicItem::SmallPack,
          PowerPublicItem::LargePack});
}

// The level goes into the title alone; the rows are the same for each level.
void PowerPublicPanel::CreateWithLevelUp(int openLevel) {
    Open(LanguageTool::GetText("story_chapter_open_level_title", openLevel),
         {PowerPublicItem::Tasks, PowerPublicItem::Campaign});
}

void PowerPublicPanel::CreateWithSocietyBadge() {
    Open(LanguageTool::GetText("society_badge_get_title"),
         {PowerPublicItem::GuildStory, PowerPublicItem::GuildSignIn, PowerPublicItem::GuildWar,
          PowerPublicItem::GuildTechnology});
}

void PowerPublicPanel::Open(const std::string& title, Kinds kinds) {
    // All three creators use the same PATH, so an open window keeps its title and rows, and the
    // new request is dropped.
    if (UIManager::GetInstance().IsHaveUIComponentByName(PATH)) return;
    auto* panel = UIComponent::Create<PowerPublicPanel>(PATH);
    panel->title->SetText(title);
    // The list arrives after Create has returned, so a ShowData that ran inside Create would find
    // no kinds.
    panel->kinds_ = std::move(kinds);
}

void PowerPublicPanel::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&PowerPublicPanel::End>(this));
}

void PowerPublicPanel::ShowData() {
    FillCells(ContentGrid, powerPublicItem, kinds_,
              [](PowerPublicItem& item, PowerPublicItem::Kind kind) { item.Init(kind); });
}

}  // namespace lordward
