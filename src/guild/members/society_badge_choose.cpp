/*
 * Puts a badge together from four layers, with a grid of cells for each. OnStart builds the cells
 * and picks the starting badge; after that a click goes to Choose, which stores the place in
 * chosen_, moves the check mark and redraws the preview. Places count from 1, so place 3 is child
 * 2 of its grid, and 0 stands for nothing chosen. OnSave sends the badge, calls the callback, or
 * does both.
 */
#include "guild/members/society_badge_choose.h"

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "ui/display/game_texts.h"
#include "ui/panels/ui_component.h"

namespace lordward {

REGISTER_COMPONENT(BadgePartCell);
REGISTER_COMPONENT(SocietyBadgeChoose);

namespace {

using GameUtil::societyLogoType;

// The layers, from 0: each shape stands before its colour.
constexpr int layers = 4;
bool IsShape(int layer) { return layer % 2 == 0; }
// Layers count from 0 but types from 1, hence the layer + 1 in the calls for logo lists too.
societyLogoType TypeOf(int layer) { return societyLogoType(layer + 1); }

// The colours in which shapes are shown in the cells to choose from.
Color ColorOf(int layer) { return layer == 0 ? Rgb(0xdfe8f8) : Rgb(0xdfab00); }

std::array<int, layers> Start() {
    const auto* guild = SocietyManager::Instance().GetInfo();
    // In the order of chosen_. The colours start as 1 and 2 because Choose refuses equal ones.
    if (!SocietyManager::Instance().hasSociety() || !guild) return {1, 1, 1, 2};
    const SocietyBadge& badge = guild->badge;
    return {badge.icon, badge.iconBg, badge.frame, badge.frameBg};
}

}  // namespace

void SocietyBadgeChoose::OnStart() {
    BindClick(saveBtn, Bind<&SocietyBadgeChoose::OnSave>(this));
    for (int layer = 0; layer < layers; ++layer) BuildLayer(layer);
}

void SocietyBadgeChoose::OnShow() {
    if (addObj) addObj->SetActive(false);
    if (captionLab) captionLab->SetText(LanguageTool::GetText("society_create_icon_desc_1"));
}

void SocietyBadgeChoose::OnHide() {
    if (addObj) addObj->SetActive(true);
    if (captionLab) captionLab->SetText(LanguageTool::GetText("society_create_icon_desc_0"));
}

void SocietyBadgeChoose::BuildLayer(int layer) {
    const auto& rows = SocietyManager::Instance().GetSocietyLogoListByType(layer + 1);
    Grid& grid = *At(grids, layer);
    for (int place = 1; std::cmp_less_equal(place, rows.size()); ++place) {
        SceneObject* object = (IsShape(layer) ? shapeCell : colorCell)->Owner()->Copy(grid.Owner());
        object->SetActive(true);
        auto* cell = object->Get<BadgePartCell>();
        GameUtil::SetIcon(cell->icon.Get(), TypeOf(layer), place, IsShape(layer));
        if (IsShape(layer)) cell->icon->SetColor(ColorOf(layer));
        cell->gou->SetActive(false);
        BindClick(object, Bind(this, [this, layer, place] { Choose(layer, place); }));
    }
    grid.Reposition();
    // Must follow the loop, since choosing sets the check mark on a cell that has to exist.
    ChooseStart(layer);
}

void SocietyBadgeChoose::ChooseStart(int layer) {
    const int start = Start()[std::size_t(layer)];
    // The list counts from 0. A starting place that it lacks leaves the layer unchosen.
    if (SocietyManager::Instance().GetSocietyLogoList(layer + 1, start - 1)) Choose(layer, start);
}

void SocietyBadgeChoose::Reset() {
    // All layers are cleared before any is chosen again. Otherwise, going back from colours 2 and
    // 1 to 1 and 2, the first 1 would be refused because the other layer still held it.
    const std::array<int, layers> before = std::exchange(chosen_, {});
    for (int layer = 0; layer < layers; ++layer) ShowCell(layer, before[std::size_t(layer)]);
    for (int layer = 0; layer < layers; ++layer) ChooseStart(layer);
}

void SocietyBadgeChoose::Choose(int layer, int place) {
    constexpr int iconColor = 1, framColor = 3;
    // A colour that the other colour layer holds is refused, and the click changes nothing.
    if (!IsShape(layer) && place == chosen_[std::size_t(layer == iconColor ? framColor : iconColor)]) return;
    // Stored before the cells are drawn, because ShowCell compares with chosen_: the old cell
    // loses its mark and the new one gets it.
    const int before = std::exchange(chosen_[std::size_t(layer)], place);
    ShowCell(layer, before);
    ShowCell(layer, place);
    ShowPreview(layer);
}

void SocietyBadgeChoose::ShowCell(int layer, int place) {
    if (place < 1) return;
    SceneObject* cell = At(At(grids, layer)->Owner()->Children(), place - 1);
    cell->Get<BadgePartCell>()->gou->SetActive(place == chosen_[std::size_t(layer)]);
}

void SocietyBadgeChoose::ShowPreview(int layer) {
    // Layers 0 and 1 are the sign's shape and colour, 2 and 3 the ground's, so layer 3 recolours
    // badgeFram.
    Sprite* sprite = (layer < 2 ? badgeIcon : badgeFram).Get();
    GameUtil::SetIcon(sprite, TypeOf(layer), chosen_[std::size_t(layer)], IsShape(layer));
}

void SocietyBadgeChoose::OnSave() {
    // An incomplete badge is neither sent nor handed on.
    if (std::ranges::find(chosen_, 0) != chosen_.end()) return;
    // A member whose page isn't in setting mode sends the badge and closes the window around it.
    // In setting mode it is sent and the callback follows; without a guild the callback alone
    // runs, and Badge() has the choice.
    if (SocietyManager::Instance().hasSociety() && !isSetting_) {
        Send();
        if (auto* window = Owner()->GetAbove<UIComponent>()) window->End();
        return;
    }
    if (isSetting_) Send();
    backFun_();
}

void SocietyBadgeChoose::Send() const {
    Ask(NetProtocol::ON_SOCIETY_CHANGE,
        {{"icon", chosen_[0]}, {"iconBg", chosen_[1]}, {"frame", chosen_[2]}, {"frameBg", chosen_[3]}});
}

}  // namespace lordward
