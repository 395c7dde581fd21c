// A request to the game server, in one statement:
//
//     Ask(NetProtocol::ON_GET_MAIL, {{"msgId", id}}, Bind<&MailPanel::OnGot>(this));
//
// Either callback gets the whole reply, and both may be left out. A callback whose receiver is gone isn't
// called. Text that a player typed passes through WireText.
#pragma once

#include <initializer_list>
#include <string_view>
#include <utility>

#include "foundation/json_value.h"
#include "foundation/system_delegate.h"

namespace lordward {

// A request's fields: names and values in braces, or a JSON object.
struct RequestFields {
    RequestFields(std::initializer_list<std::pair<std::string_view, JsonValue>> fields) {
        for (const auto& [key, value] : fields) object.Add(key, value);
    }
    RequestFields(const JsonValue& fields) : object(fields) {}
    JsonValue object;
};

void Ask(int code, const RequestFields& fields = {}, SystemDelegate::NetDelegate success = nullptr,
         SystemDelegate::NetDelegate fail = nullptr);
// Sends the request and shows the wait mask over the screen until the reply is there.
void AskWithMask(int code, const RequestFields& fields = {}, SystemDelegate::NetDelegate success = nullptr,
                 SystemDelegate::NetDelegate fail = nullptr);

namespace GameUtil {
// The data of one command's entry in a reply; no value when it is missing.
JsonValue GetServerJsonToData(const JsonValue& reply, int command);
}  // namespace GameUtil

}  // namespace lordward
