/*
 * Rethrows the error being handled to sort it by type, so it must be called from within a catch
 * block.
 */
#include "engine/core/guard.h"

#include <string>

#include "engine/core/log.h"

namespace lordward {

void LogCurrentError(const char* handler) noexcept {
    try {
        throw;
    } catch (const std::exception& error) {
        Log::Exception(std::string(handler) + ": " + error.what());
    } catch (...) {
        Log::Exception(std::string(handler) + ": unknown error");
    }
}

}  // namespace lordward
