// The remembered login of the own account system. It holds a password: it's enciphered in every build.
#pragma once

#include <memory>

#include "foundation/future.h"

class VornAccountEntity;

namespace lordward {

// The remembered login, or none.
std::unique_ptr<VornAccountEntity> LoadAccountRecord();
// Tells whether the record was written; asking for that waits for the disk.
Executors::Future<bool> SaveAccountRecord(const VornAccountEntity& record);

}  // namespace lordward
