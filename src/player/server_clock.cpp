/*
 * Writes the server's date and time into a label once a second, or hides its object for QA
 * sessions and for any social switch other than 1.
 */
#include "player/server_clock.h"

#include "config/global_config.h"
#include "config/language_tool.h"
#include "net/game_manager.h"
#include "net/session_manager.h"

namespace lordward {

REGISTER_COMPONENT(ServerClock);

void ServerClock::OnStart() {
    const bool isShown =
        !SessionManager::GetInstance().IsForQA() && GlobalConfig::Instance().quorinSocialSwitch == 1;
    Owner()->SetActive(isShown);
    if (!isShown) return;
    // Written once directly, since the timer's first call comes later.
    ShowTime();
    CallLater(Bind<&ServerClock::ShowTime>(this), 1, 1);
}

void ServerClock::ShowTime() {
    timeLab->SetText(LanguageTool::GetText("server_time_lab") +
                     GameManager::Instance().GetNetTimeDate().Text(" yyyy/MM/dd HH:mm:ss"));
}

}  // namespace lordward
