/*
 * Builds a help page from the small or the large template and fills it with a fixed title and the
 * text of the given key. The close button and the mask behind the page both end it.
 */
#include "ui/controls/help_controller.h"

#include "config/language_manager.h"

namespace lordward {

REGISTER_COMPONENT(HelpController);

HelpController* HelpController::Create(const std::string& languageKey, bool isSmall) {
    auto* help = UIComponent::Create<HelpController>(isSmall ? SMALL_PATH : PATH);
    help->Init(languageKey);
    return help;
}

void HelpController::Init(const std::string& languageKey) {
    BindClick(close, Bind<&HelpController::End>(this));
    BindClick(maskBg, Bind<&HelpController::End>(this));
    const LanguageManager& texts = LanguageManager::GetInstance();
    title->SetText(texts.GetText("help_desc_title"));
    desc->SetText(texts.GetText(languageKey));
}

}  // namespace lordward
