/*
 * Opens a panel that marks the language in use and lets the player pick another one. Create sets
 * the three markers and keeps the callback, and OnStart binds a button to each language. A press
 * runs Choose, which switches the language, refreshes the labels and templates, closes the panel
 * and calls back last.
 */
#include "home/settings/language_ctrl.h"

#include "config/language_manager.h"
#include "engine/templates/templates.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(LanguageCtrl);

LanguageCtrl* LanguageCtrl::Create(SystemDelegate::VoidDelegate callback) {
    auto* panel = UIComponent::Create<LanguageCtrl>("LanguagePanel");
    panel->mCallback = std::move(callback);
    const std::string& current = LanguageManager::GetInstance().GetLanguageSuffix();
    panel->chSelectObj->SetActive(current == LanguageManager::LANGUAGE_SUFFIX_ZH_CN);
    panel->enSelectObj->SetActive(current == LanguageManager::LANGUAGE_SUFFIX_EN);
    panel->twSelectObj->SetActive(current == LanguageManager::LANGUAGE_SUFFIX_TW);
    return panel;
}

void LanguageCtrl::OnStart() {
    UIComponent::OnStart();
    // The inner lambda copies the suffix pointer, because the parameter of choose is gone by the
    // time that a button is pressed.
    const auto choose = [this](const char* suffix) { return Bind(this, [=, this] { Choose(suffix); }); };
    BindClick(closeBtn, Bind<&LanguageCtrl::End>(this));
    BindClick(chBtn, choose(LanguageManager::LANGUAGE_SUFFIX_ZH_CN));
    BindClick(enBtn, choose(LanguageManager::LANGUAGE_SUFFIX_EN));
    BindClick(twBtn, choose(LanguageManager::LANGUAGE_SUFFIX_TW));
}

void LanguageCtrl::Choose(const std::string& suffix) {
    LanguageManager& language = LanguageManager::GetInstance();
    language.SetLanguage(suffix);
    language.Init();
    Label::Retranslate();
    Templates::Reload();  // the rows in the templates have the length of the old language's words
    WeakTipCtrl::CreateTip("set_success");
    End();
    mCallback();
}

}  // namespace lordward
