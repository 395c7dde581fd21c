/*
 * Shows one code: its attributes under a filter, its skills, its points and its main bonuses, with
 * a button to reset it. Create sets the code before it fills the filter, since all display methods
 * read code_. A change of the filter rebuilds only the attribute list, in a fresh order; a change
 * in a cell runs ShowData, which refreshes everything but keeps the order in places_.
 */
#include "powers/codes/ui/avalon_code_info_ctrl.h"

#include <algorithm>
#include <array>
#include <tuple>

#include "avalon_code_entity.pb.h"
#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "items/bag/knapsack_controller.h"
#include "net/codes/powers.h"
#include "powers/codes/avalon_code_mgr.h"
#include "powers/codes/ui/code_display.h"
#include "ui/dialogs/attribute_ctrl.h"
#include "ui/display/attribute_texts.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(AvalonCodeInfoCtrl);

namespace {

// Shares its range with the kinds of attributes and with allKinds, which is 0, so no kind may have
// the value -1.
constexpr int wishList = -1;

std::string OptionText(int option) {
    return option == wishList                  ? LanguageTool::GetText("wish_list")
           : option == AvalonCodeMgr::allKinds ? LanguageTool::GetText("show_all_entry")
                                               : GameUtil::GetAttributeText(option);
}

}  // namespace

void AvalonCodeInfoCtrl::Create(const AvalonCodeEntity& code) {
    auto* panel = UIComponent::Create<AvalonCodeInfoCtrl>(PATH);
    panel->code_ = &code;
    panel->titleLab->SetText(LanguageTool::GetText(code.Name()));
    panel->icon->SetSprite(FormatText("avalon_code_{0}", code.Id()));
    panel->ShowFilter();
}

void AvalonCodeInfoCtrl::OnCreate() {
    UIRootComponent::OnCreate();
    filter->onChange.Add(Bind(this, [this] {
        // Without this, ShownAttrs would put the attributes back into the order of the former
        // filter.
        places_.clear();
        ShowAttrs();
    }));
    BindClick(knapsackBtn, [] { KnapsackController::Create(BagType::LifeSoul); });
    BindClick(detailBtn, Bind(this, [this] {
                  AttributeCtrl::Create(LanguageTool::GetText("hreo_attr_info"),
                                        AvalonCodeMgr::Instance().GetAttrTotalProp(code_->Id()), 1);
              }));
    BindClick(resetBtn, Bind<&AvalonCodeInfoCtrl::OnReset>(this));
}

void AvalonCodeInfoCtrl::ShowFilter() {
    options_ = GlobalConfig::Instance().avalonCodeOption;
    // The fallback also makes sure that there is a first text to select below. It starts with 0,
    // so all attributes are shown at first.
    if (options_.empty()) options_ = {0, -1, 31, 32, 33, 34, 35, 36, 41, 42, 43, 44, 45, 46};
    std::vector<std::string> texts;
    // Texts and options_ must keep the same order, as ChosenOption turns the filter's place back
    // into an option.
    for (int option : options_) texts.push_back(OptionText(option));
    filter->SetItems(texts);
    filter->SetValue(texts.front());
}

void AvalonCodeInfoCtrl::ShowData() {
    ShowAttrs();
    ShowBonuses();
    ShowCodePoints(code_->Id(), *bar, *pointLab);
    FillCells(skillGrid, skillPre, AvalonCodeMgr::Instance().GetSkillList(*code_),
              [this](AvalonCodeSkillItem& item, int skillId) {
                  item.Init(code_->Id(), skillId);
                  item.onChange.Set(Bind<&AvalonCodeInfoCtrl::ShowData>(this));
              });
}

void AvalonCodeInfoCtrl::ShowAttrs() {
    const std::vector<int> attrs = ShownAttrs();
    noneLab->Owner()->SetActive(attrs.empty());
    noneLab->SetTextKey(ChosenOption() == wishList ? "code_none_marked" : "code_none_of_kind");
    FillCells(attrGrid, attrPre, attrs, [this](AvalonCodeInfoItem& item, int attrId) {
        item.Init(code_->Id(), attrId);
        // Runs the whole ShowData and not just ShowAttrs: a raised attribute brings points, which
        // skills need, and changes the bonuses.
        item.onChange.Set(Bind<&AvalonCodeInfoCtrl::ShowData>(this));
    });
}

int AvalonCodeInfoCtrl::ChosenOption() const { return At(options_, filter->Place()); }

// Attributes that can be raised now come first, then those that lack material, then those at their highest
// star. The order stays until the player chooses another filter: otherwise the button of the next attribute
// could come under his finger.
std::vector<int> AvalonCodeInfoCtrl::ShownAttrs() {
    const AvalonCodeMgr& codes = AvalonCodeMgr::Instance();
    const int option = ChosenOption();
    std::vector<int> attrs =
        option == wishList ? codes.GetLikeAvalonCode(*code_) : codes.GetAllAvalonCode(*code_, option);
    // False sorts before true, and the id settles ties. If 7 can be raised, 3 lacks material and 1
    // is at its top, the keys (false, false, 7), (false, true, 3) and (true, true, 1) give 7, 3,
    // 1.
    std::ranges::sort(attrs, {}, [&](int attrId) {
        const int codeId = code_->Id();
        const bool isTop = !codes.GetAttrEntity(attrId, codes.AttrStar(codeId, attrId) + 1);
        return std::tuple(isTop, !codes.IsAttrRed(codeId, attrId), attrId);
    });
    // Restores the former places. If 7 now reaches its top, the first sort gives 3, 1, 7, and
    // places_ with 7, 3, 1 brings back 7, 3, 1. Attributes not in places_ all get its end as key,
    // so they come last, and the stable sort keeps them in the order of the first sort; with
    // places_ empty, that holds for the whole list.
    std::ranges::stable_sort(attrs, {}, [&](int attrId) { return std::ranges::find(places_, attrId); });
    // Keeps only what is shown now: an attribute that left the wish list and returns goes to the
    // end.
    places_ = attrs;
    return attrs;
}

void AvalonCodeInfoCtrl::ShowBonuses() {
    // Pairs of a kind and its number of decimals, matched to attrList by index, so attrList can't
    // have more than four entries.
    constexpr std::array<std::pair<int, int>, 4> shown = {{{BaseEntity::MaxHp, 0},
                                                           {BaseEntity::MaxHpPer, 1},
                                                           {BaseEntity::Attack, 0},
                                                           {BaseEntity::AttackPer, 1}}};
    const AttributeSum sum = AvalonCodeMgr::Instance().GetAttrTotalProp(code_->Id());
    for (std::size_t i = 0; i < attrList.size(); ++i) {
        const auto [kind, decimals] = At(shown, i);
        attrList[i]->SetData(kind, sum.Of(kind), "", decimals);
    }
}

void AvalonCodeInfoCtrl::OnReset() {
    const AvalonCodeMgr& codes = AvalonCodeMgr::Instance();
    const AvalonCodeInfo* info = codes.GetAvalonCodeInfo(code_->Id());
    // Without an info there is no waiting time to pass on, so 0 is given. ShowFilter is handed
    // over rather than ShowData, as it also sets the filter back to its first option.
    AskCodeReset(
        codes.IsCanReset(code_->Id()), info ? info->resetCdTime : 0,
        LanguageTool::GetText("reset_code_content_format", GlobalConfig::Instance().resetAvalonCodeCdTime),
        NetProtocol::ON_AVALON_CODE_RESET, {{"avalonCodeId", code_->Id()}},
        Bind<&AvalonCodeInfoCtrl::ShowFilter>(this));
}

}  // namespace lordward
