// One failing handler never stops the client: everything that the loop calls goes through Guard.
#pragma once

#include <exception>

namespace lordward {

// Logs the error that is being handled, with the name of the handler that raised it.
void LogCurrentError(const char* handler) noexcept;

// Calls the function; an error that leaves it is logged and the caller goes on. Tells whether all went well.
template <class Function>
bool Guard(const char* handler, Function&& function) {
    try {
        function();
        return true;
    } catch (...) {
        LogCurrentError(handler);
        return false;
    }
}

}  // namespace lordward
