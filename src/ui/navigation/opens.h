// Lets buttons, tasks and tips lead to a panel by its number (see GotoFucManager), in a line beside its
// REGISTER_COMPONENT. Arguments of the panel's Create may follow; `values` is what the caller gave:
//
//     OPENS(Mail, MailController);
//     OPENS(Rank, RankPanelCtrl, At(values, 0));
//
// A panel that only its number opens needs no Create of its own: its PATH is enough.
#pragma once

#include <functional>
#include <map>
#include <string>

#include "ui/navigation/goto_fuc_manager.h"
#include "ui/panels/ui_component.h"

namespace lordward {

template <class T, class... Args>
void OpenPanel(Args&&... args) {
    if constexpr (sizeof...(Args) == 0 && !requires { T::Create(); }) {
        UIComponent::Create<T>(T::PATH);
    } else {
        T::Create(std::forward<Args>(args)...);
    }
}

template <class T, class Open>
bool RegisterPanel(int function, Open open) {
    GotoFucManager::Registered().functions.emplace(typeid(T), function);
    return GotoFucManager::Register(function, open);
}

#define OPENS(Function, Type, ...)                                                        \
    [[maybe_unused]] static const bool opens##Function = ::lordward::RegisterPanel<Type>( \
        ::lordward::WndType::Function,                                                    \
        []([[maybe_unused]] const ::lordward::GotoFucManager::Values& values) {           \
            ::lordward::OpenPanel<Type>(__VA_ARGS__);                                     \
        })

// Functions that open panels which need data, with samples, by the names of their templates. Only development
// sets them.
std::map<std::string, std::function<void()>>& SampleOpeners();

// Opens a panel by its template, for runs that a script drives: as the panel's function does, whatever the
// player's level, or as the template describes it. All other panels close. Cells and parts are shown on a
// page of their own.
void OpenPanelByName(const std::string& templateName);

}  // namespace lordward
