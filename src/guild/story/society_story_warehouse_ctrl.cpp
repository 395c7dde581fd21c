/*
 * Shows the guild's stock beside one of two views: the log of gifts or, for officers, the members
 * who can receive some. Pushes fill items_ and members_; the officer's taps fill chosen_ and
 * receiver_, and OnAllot sends both to the server. OnAllotted then takes the given pieces off the
 * local stock, while a refusal loads the stock again. isInLogPage_ decides whether items can be
 * chosen.
 */
#include "guild/story/society_story_warehouse_ctrl.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/entries.h"
#include "foundation/time_utility.h"
#include "guild/society_manager.h"
#include "guild/story/society_story_warehouse_allot_ctrl.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "net/net_receive_manager.h"
#include "ui/display/item_texts.h"
#include "ui/lists/cells.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SocietyStoryWarehouseKnapsackItem);
REGISTER_COMPONENT(SocietyStoryWarehouseLogItem);
REGISTER_COMPONENT(SocietyStoryWarehouseCtrl);

namespace {
SocietyManager& Guild() { return SocietyManager::Instance(); }
}  // namespace

void SocietyStoryWarehouseKnapsackItem::Init(const KnapsackItem& stock, int chosen,
                                             SystemDelegate::IntDelegate onChoose) {
    const bool canChoose = onChoose != nullptr;
    item->Init(stock, 0.9f, [onChoose](KnapsackItemCtr* cell) { onChoose(cell->ItemType()); });
    item->SetClickShowDes(!canChoose, false);
    item->SetSelectState(false);
    item->SetNumLab(GameUtil::GetCustomUnit(stock.num));
    selectFlagObj->SetActive(chosen > 0);
    allotNumLab->SetText(chosen > 0 ? std::to_string(chosen) : "");
}

void SocietyStoryWarehouseCtrl::OnCreate() {
    BindClick(switchBtn, Bind(this, [this] { ShowView(!isInLogPage_); }));
    BindClick(clearRankBtn, [] { Ask(NetProtocol::ON_SOCIETY_STORY_CLEAR_BOSS_DAMAGE_RANK); });
    BindClick(allotBtn, Bind<&SocietyStoryWarehouseCtrl::OnAllot>(this));
    // Both handlers are in place before OnShow asks for the stock, so the answers find them.
    NetReceiveManager::Instance().AddHandler(NetCall::ON_SOCIETY_STORY_LOAD_BOSS_DAMAGE_RANK,
                                             Bind<&SocietyStoryWarehouseCtrl::ShowMembers>(this));
    NetReceiveManager::Instance().AddHandler(NetCall::ON_SOCIETY_STORY_LOAD_WAREHOUSE,
                                             Bind<&SocietyStoryWarehouseCtrl::RecvItems>(this));
}

void SocietyStoryWarehouseCtrl::OnShow() {
    PanelPart::OnShow();
    ShowView(true);
    LoadItems();
}

// A player who has lost his duty sees the log again.
void SocietyStoryWarehouseCtrl::ShowData() {
    switchObj->SetActive(Guild().IsOfficer());
    if (!Guild().IsOfficer() && !isInLogPage_) ShowView(true);
}

void SocietyStoryWarehouseCtrl::ShowView(bool isLog) {
    // ShowItems reads the flag, so it is set first; otherwise the cells would be drawn for the
    // view that was left.
    isInLogPage_ = isLog;
    switchLab->SetText(LanguageTool::GetText(isLog ? "switch_allot_page" : "switch_log_page"));
    logObj->SetActive(isLog);
    memberObj->SetActive(!isLog);
    ShowItems();
    if (isLog) {
        // The log that the guild manager already holds is drawn at once, and again when the new
        // one has come.
        ShowLog();
        return Guild().LoadSocietyLog(Bind<&SocietyStoryWarehouseCtrl::ShowLog>(this));
    }
    Ask(NetProtocol::ON_SOCIETY_STORY_LOAD_BOSS_DAMAGE_RANK);
}

void SocietyStoryWarehouseCtrl::LoadItems() { Ask(NetProtocol::ON_SOCIETY_STORY_LOAD_WAREHOUSE); }

void SocietyStoryWarehouseCtrl::RecvItems(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    if (!data.IsArray()) return;
    Refill(items_, data, [](auto& items, const JsonValue& json) {
        items.push_back(std::make_shared<KnapsackItem>(json.Get("type").GetInt(), json.Get("num").GetLong()));
    });
    // Stable, so items that the comparison holds equal stay in the order the server sent.
    std::ranges::stable_sort(
        items_, [](const auto& a, const auto& b) { return KnapsackManager::KnapsackContainsSort(*a, *b); });
    // Another officer may have given away items that were chosen here.
    RowIndex<int, int> left;
    // A choice is cut to what is left: 5 chosen of a stock that is now 3 becomes 3, and an item
    // that is gone loses its choice.
    for (const auto& item : items_) {
        if (const int chosen = chosen_.Get(item->id))
            left[item->id] = int(std::min<std::int64_t>(chosen, item->num));
    }
    chosen_ = std::move(left);
    ShowItems();
    if (isInLogPage_) Guild().LoadSocietyLog(Bind<&SocietyStoryWarehouseCtrl::ShowLog>(this));
}

void SocietyStoryWarehouseCtrl::ShowItems() {
    noItemObj->SetActive(items_.empty());
    FillCells(itemGrid, itemCell, items_, [this](SocietyStoryWarehouseKnapsackItem& cell, const auto& item) {
        SystemDelegate::IntDelegate choose;
        // The lambda keeps its own shared pointer to the item, so a tap still finds it alive after
        // items_ has been filled anew. In the log the delegate stays null.
        if (!isInLogPage_) choose = Bind(this, [this, item] { ChooseCount(*item); });
        cell.Init(*item, isInLogPage_ ? 0 : chosen_.Get(item->id), choose);
    });
}

void SocietyStoryWarehouseCtrl::ShowLog() {
    const auto& log = Guild().GetSocietyStoryLogList();
    noLogObj->SetActive(log.empty());
    FillCells(logGrid, logCell, log, [](SocietyStoryWarehouseLogItem& row, const SocietyLogInfo& entry) {
        // A line shows just the first reward of an entry; an entry without rewards uses a default
        // Reward.
        const Reward gift = entry.rewardInfoList.empty() ? Reward() : entry.rewardInfoList.front();
        row.dateLab->SetText(TimeUtility::ConvertIntDateTime(entry.time).Text("yyyy.M.d"));
        row.contentLab->SetText(
            LanguageTool::GetText("society_warehouse_log_format", entry.name,
                                  GameUtil::GetQualityColorStr(GameUtil::GetItemQuality(gift.type)),
                                  GameUtil::GetItemNameById(gift.type), entry.targetName, gift.num));
    });
}

void SocietyStoryWarehouseCtrl::ShowMembers(const JsonValue& push) {
    if (!push.Get("data").IsArray()) return;
    members_ = ReadBossDamages(push.Get("data"));
    ChooseMember("");
}

void SocietyStoryWarehouseCtrl::ChooseMember(const std::string& gpId) {
    receiver_ = gpId;
    noMemberObj->SetActive(members_.empty());
    // The rows are all drawn again, since the mark has to leave the old receiver as well as reach
    // the new one.
    FillCells(memberGrid, memberCell, members_, [this](auto& row, const BossDamage& member) {
        row.Init(member, member.gpId == receiver_, Bind<&SocietyStoryWarehouseCtrl::ChooseMember>(this));
    });
}

void SocietyStoryWarehouseCtrl::ChooseCount(const KnapsackItem& item) {
    // The id is copied into the callback because the item itself may be gone when the officer
    // confirms. A count of 0 erases the entry, so OnAllot can tell by an empty chosen_ that
    // nothing is to be given.
    SocietyStoryWarehouseAllotCtrl::Create(chosen_.Get(item.id), item,
                                           Bind(this, [this, id = item.id](int count) {
                                               count > 0 ? void(chosen_[id] = count) : chosen_.erase(id);
                                               ShowItems();
                                           }));
}

void SocietyStoryWarehouseCtrl::OnAllot() {
    if (receiver_.empty()) return (void)WeakTipCtrl::CreateTip("choose_one_to_allot");
    if (chosen_.empty()) return (void)WeakTipCtrl::CreateTip("knapsack_choose_no_id");
    JsonValue gifts = JsonValue::Array();
    for (const auto& [type, num] : chosen_) gifts.Add(JsonValue().Add("type", type).Add("num", num));
    // chosen_ stays until the server has agreed; after a refusal LoadItems asks for the real stock
    // and RecvItems cuts the choices to it.
    Ask(NetProtocol::ON_SOCIETY_STORY_ALLOT_TO_MENBER, {{"targetId", receiver_}, {"rewardInfo", gifts}},
        Bind<&SocietyStoryWarehouseCtrl::OnAllotted>(this),
        Bind<&SocietyStoryWarehouseCtrl::LoadItems>(this));
}

void SocietyStoryWarehouseCtrl::OnAllotted(const JsonValue& reply) {
    const JsonValue given = GameUtil::GetServerJsonToData(reply, NetCall::ON_SOCIETY_STORY_ALLOT_TO_MENBER);
    if (!given.IsArray()) return;
    chosen_.clear();
    ForEachEntry(given, [this](const JsonValue& gift) {
        // Pieces are taken off by what the server reports, not by what was chosen: 10 in stock and
        // 4 given leave 6, and an item down to 0 leaves the list below.
        for (const auto& item : items_) {
            if (item->id == gift.Get("type").GetInt()) item->num -= gift.Get("num").GetLong();
        }
    });
    std::erase_if(items_, [](const auto& item) { return item->num <= 0; });
    ShowItems();
}

}  // namespace lordward
