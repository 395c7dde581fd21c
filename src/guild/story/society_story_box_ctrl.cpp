/*
 * Shows the guild's boxes and lets a member open one with a key. OnShow asks for the boxes; they
 * come as a push to CreateItems, which stores them in boxes_ by index, and ShowBoxes draws the
 * cells from there. A tap goes from the cell's OnClick through Open to the server, and OnOpened
 * then replaces that one box and draws the cells again.
 */
#include "guild/story/society_story_box_ctrl.h"

#include <algorithm>

#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "net/net_receive_manager.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(SocietyStoryBoxItem);
REGISTER_COMPONENT(SocietyStoryBoxCtrl);

SocietyStoryBoxConfig::SocietyStoryBoxConfig(const JsonValue& json)
    : index(json.Get("index").GetInt()),
      isOpened(json.Get("closed").GetInt() > 0),
      gpName(PlayerText(json.Get("gpName"))),
      rewardList(ReadRewards(json.Get("rewardInfo"))) {}

void SocietyStoryBoxItem::OnCreate() { BindClick(Owner(), Bind<&SocietyStoryBoxItem::OnClick>(this)); }

void SocietyStoryBoxItem::Init(const SocietyStoryBoxConfig& box, SystemDelegate::IntDelegate onOpen) {
    index_ = box.index;
    isOpened_ = box.isOpened;
    onOpen_ = std::move(onOpen);
    // The cell shows one reward, the first; front() needs a list that isn't empty, so an opened
    // box without rewards hides the reward.
    const bool hasReward = box.isOpened && !box.rewardList.empty();
    boxIcon->SetSprite(box.isOpened ? "TY_bx_fb_open" : "TY_bx_gb");
    reward->Owner()->SetActive(hasReward);
    if (hasReward) reward->Init(box.rewardList.front().type, box.rewardList.front().num, 0.73f);
    nameObj->SetActive(box.isOpened);
    nameLab->SetText(box.gpName);
}

void SocietyStoryBoxItem::OnClick() {
    // An opened box ignores the tap, and without a key no request is sent.
    if (isOpened_) return;
    if (KnapsackManager::Instance().IsItemEnoughWithTip(KnapsackType::SocietyBoxKey, 1, true))
        onOpen_(index_);
}

void SocietyStoryBoxCtrl::OnCreate() {
    NetReceiveManager::Instance().AddHandler(NetCall::ON_SOCIETY_STORY_LOAD_BOX,
                                             Bind<&SocietyStoryBoxCtrl::CreateItems>(this));
}

void SocietyStoryBoxCtrl::OnShow() {
    PanelPart::OnShow();
    LoadBoxInfo();
}

void SocietyStoryBoxCtrl::ShowData() {
    keyNumLab->SetText(std::to_string(KnapsackManager::Instance().GetItemNum(KnapsackType::SocietyBoxKey)));
}

void SocietyStoryBoxCtrl::LoadBoxInfo() { Ask(NetProtocol::ON_SOCIETY_STORY_LOAD_BOX); }

void SocietyStoryBoxCtrl::CreateItems(const JsonValue& push) {
    // Data that isn't a list leaves the boxes on screen as they are.
    if (!push.Get("data").IsArray()) return;
    Refill(boxes_, push.Get("data"), [](auto& boxes, const JsonValue& json) {
        const SocietyStoryBoxConfig box(json);
        // Keyed by the server's index, so that OnOpened can replace a single box.
        boxes[box.index] = box;
    });
    ShowBoxes();
}

void SocietyStoryBoxCtrl::ShowBoxes() {
    FillCells(grid, cell, boxes_, [this](SocietyStoryBoxItem& item, const auto& entry) {
        item.Init(entry.second, Bind<&SocietyStoryBoxCtrl::Open>(this));
    });
}

// If the server refuses, another member may have opened the box before.
void SocietyStoryBoxCtrl::Open(int index) {
    Ask(NetProtocol::ON_SOCIETY_STORY_OPEN_BOX, {{"index", index}},
        Bind<&SocietyStoryBoxCtrl::OnOpened>(this), Bind<&SocietyStoryBoxCtrl::LoadBoxInfo>(this));
}

void SocietyStoryBoxCtrl::OnOpened(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::ON_SOCIETY_STORY_OPEN_BOX);
    if (data.IsNull()) return;
    const SocietyStoryBoxConfig box(data);
    boxes_[box.index] = box;
    ShowBoxes();
    // With three boxes of which one is still closed, opening it makes all_of true and the list is
    // asked for again; with two closed it isn't.
    if (std::ranges::all_of(boxes_, [](const auto& entry) { return entry.second.isOpened; })) LoadBoxInfo();
}

}  // namespace lordward
